import { vodidiStorage } from '@/api/vodidiStorage';
import type { StockInPlan } from '../stockInRecords';
import { counted, receivedOrders, plansIn, type StockInTab } from '../stockInTabs';
import { withMaker } from '../transfer/withMaker';

const warehousingPlan: StockInTab['documentOf'] = (plan) => [plan.warehousingPlanSnHead, plan.warehousingPlanSn];
const warehouse = ({ inputWarehouseName }: StockInPlan) => ({ label: '仓库名称', value: inputWarehouseName });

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
    factsOf: (plan) => [{ label: plan.warehousingPlanSnHead ?? '', value: plan.warehousingPlanSn }, warehouse(plan)],
    countsOf: ({ warehouseName }) => [{ label: '仓库', value: warehouseName || '-' }],
  },
];

export const defectiveTabs = reworkTabs('DEFECTIVE_REWORK', '返修单', ['入库', '派工']);
export const dismantlingTabs = reworkTabs('DISMANTLING', '拆解单', ['入库/退回']);
