import { vodidiStorage } from '@/api/vodidiStorage';
import { counted, planRow, plansIn, receivedOrders, type StockInTab, warehouseRow, warehousingPlan } from '../stockInTabs';
import { withMaker } from '../withMaker';

/** Goods that have arrived, and what was made of them. `things` is what the lists count. */
const reworkTabs = (inboundCategory: string, things: string, buttons: string[]): StockInTab[] => [
  {
    ...plansIn(inboundCategory, 'ARRIVED'),
    title: '待入库',
    value: '0',
    tabType: 'ARRIVED',
    withUsers: true,
    detail: withMaker(vodidiStorage.storageInputPlanListDetail),
    headerTotal: counted('本日共有', `个${things}待办理入库`),
    documentOf: warehousingPlan,
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons,
    countsOf: ({ noInboundQuantity }) => [{ label: '未入库量', value: noInboundQuantity || 0 }],
  },
  {
    ...receivedOrders(inboundCategory),
    value: '1',
    detail: withMaker(vodidiStorage.storageInputListDetail),
    quantityOf: ({ quantity }) => quantity,
    buttons: [],
    factsOf: (plan) => [planRow(plan), warehouseRow(plan)],
    countsOf: ({ warehouseName }) => [{ label: '仓库', value: warehouseName || '-' }],
  },
];

export const defectiveTabs = reworkTabs('DEFECTIVE_REWORK', '返修单', ['入库', '派工']);
export const dismantlingTabs = reworkTabs('DISMANTLING', '拆解单', ['入库/退回']);
