import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TextRow } from '@/components/card/KtTextItem';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { counted, planRow, plansIn, receivedOrders, type StockInTab, warehousingPlan } from '../stockInTabs';

const inboundCategory = 'COMMODITY_STORAGE';

/** Types of plans for goods that change hands without being sold. */
const consignments = ['IN_FOREIGN_CONSIGNMENT_RECEIPT', 'IN_CONSIGNMENT_RECEIPT'];

export const isConsignment = ({ type = '' }: StockInPlan): boolean => consignments.includes(type);
export const travelsWithoutVehicle = ({ logisticsCompanyType = '' }: StockInPlan): boolean =>
  ['NO_VEHICLE', 'EXPRESS_DELIVERY'].includes(logisticsCompanyType);

type DocumentOf = StockInTab['documentOf'];

/** A plan whose vehicle has yet to be named is known by its stock-in number only. */
const plannedDocument: DocumentOf = (plan) =>
  plan.carSn || isConsignment(plan) || plan.type === 'IN_RENTAL_RECOVERY' || travelsWithoutVehicle(plan)
    ? warehousingPlan(plan)
    : [plan.inStockPlanSnHead, plan.inStockPlanSn];

const supplier = ({ customerName }: StockInPlan): TextRow => ({ label: '供应商名称', value: customerName });
const arrival = (label: string, { arrivalTime }: StockInPlan): TextRow => ({
  label,
  value: arrivalTime ? unit.formatDate(arrivalTime, 'YYYY-MM-DD') : '待定',
});
const expected = (plan: StockInPlan): TextRow[] => [supplier(plan), arrival('预计到达时间', plan)];

type Field = 'planQuantity' | 'pendingQuantity' | 'noInboundQuantity' | 'returnQuantity' | 'defectiveQuantity' | 'scrapQuantity';
const count = (label: string, field: Field) => (item: StockInItem) => ({ label, value: item[field] ?? 0 });
const planned = count('计划量', 'planQuantity');
const open = count('未入库量', 'noInboundQuantity');
const returned = count('退回量', 'returnQuantity');
const defective = count('次品', 'defectiveQuantity');
const scrapped = count('废品', 'scrapQuantity');
const batch = ({ batch: number }: StockInItem) => ({ label: '批号', value: number ?? '' });

function receivedCounts(item: StockInItem) {
  const hasScrap = Number(item.scrapQuantity) > 0;
  const made = { label: '生产日期', value: item.inboundDate && unit.formatDate(item.inboundDate, 'YYYY.MM.DD') };
  return [
    { label: '仓库', value: `${item.warehouseName ?? ''}${hasScrap ? '、废品仓' : ''}` },
    batch(item),
    defective(item),
    scrapped(item),
    ...(made.value ? [made] : []),
  ];
}

const returnsIn = (status: string, more: Params = {}) => ({
  value: status,
  tabType: 'RETURNED',
  list: vodidiStorage.returnOrderListSearch,
  filter: { status, ...more },
  withUsers: true,
  countToday: () => vodidiStorage.getReturnOrderCountToday({ status }),
  headerTotal: counted('本日有', '个协助退回事项'),
  documentOf: (({ returnOrderSnName, returnOrderSn }) => [returnOrderSnName, returnOrderSn]) as DocumentOf,
  quantityOf: ({ returnQuantity }: StockInItem) => returnQuantity,
  detail: vodidiStorage.returnOrderListSearchDetail,
  detailQuery: ({ storageReturnOrderId }: RouteParams) => ({ storageReturnOrderId }),
  countsOf: (item: StockInItem) => [batch(item)],
});

/** The way of goods that customers and suppliers send in. */
export const commodityTabs: StockInTab[] = [
  {
    ...plansIn(inboundCategory, 'INTEND'),
    title: '计划',
    tabType: 'PLAN',
    headerTotal: counted('本日共有', '个托运单计划办理入库'),
    documentOf: plannedDocument,
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '结案'],
    factsOf: expected,
  },
  {
    ...plansIn(inboundCategory, 'ARRIVED'),
    title: '已到货',
    tabType: 'ARRIVED',
    headerTotal: counted('本日共有', '个托运单待办理入库'),
    documentOf: warehousingPlan,
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '结案', '派工'],
    factsOf: expected,
    countsOf: (item) => [
      count('待检量', 'pendingQuantity')(item),
      { label: '入库量', value: unit.math.subtract(item.inboundQuantity, item.scrapQuantity) },
      returned(item),
      open(item),
    ],
  },
  {
    title: '已检验',
    value: '已检验',
    tabType: 'PRODUCTION_INSPECTED',
    list: vodidiStorage.productInspectionList,
    withUsers: true,
    countToday: () => vodidiStorage.productInspectionCount({ inboundCategory }),
    headerTotal: counted('本日共有', '个托运单待办理入库'),
    documentOf: warehousingPlan,
    quantityOf: ({ canInboundQuantity }) => canInboundQuantity,
    buttons: ['入库'],
    detail: vodidiStorage.productInspectionListDetail,
    detailQuery: ({ storageInspectionId }) => ({ storageInspectionId }),
    factsOf: (plan) => [supplier(plan)],
    countsOf: (item) => [returned(item)],
  },
  {
    ...receivedOrders(inboundCategory),
    quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
    buttons: ['退库'],
    factsOf: (plan) => [planRow(plan), supplier(plan)],
    countsOf: receivedCounts,
  },
  {
    ...plansIn(inboundCategory, 'CLOSED'),
    title: '已结案',
    tabType: 'CLOSED',
    headerTotal: counted('本日共有', '个托运单已办理结案'),
    documentOf: warehousingPlan,
    quantityOf: ({ inboundQuantity }) => inboundQuantity,
    buttons: [],
    factsOf: (plan) => [supplier(plan), arrival('到达时间', plan)],
    countsOf: (item) => [planned(item), open(item), returned(item)],
  },
  {
    ...returnsIn('RETURNED', { excludeChildrenStatus: 'RETURN_RETURNED' }),
    title: '已退回',
    buttons: ['退回'],
    factsOf: (plan) => [supplier(plan)],
  },
  { ...returnsIn('NOT_RETURNED'), title: '未退回', buttons: [], factsOf: expected },
  {
    ...plansIn(inboundCategory, 'INVALID'),
    title: '已失效',
    tabType: 'EXPIRED',
    headerTotal: counted('本日有', '个托运单入库计划已失效'),
    documentOf: plannedDocument,
    quantityOf: ({ expirationQuantity }) => expirationQuantity,
    buttons: ['删除'],
    factsOf: expected,
    countsOf: (item) => [planned(item)],
  },
];
