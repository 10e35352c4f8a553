import { call } from '@/api/endpoint';
import { reckoned } from '@/core/unit/money';
import type { ReturnsQuery, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import type { Fact, Kind } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { madeAt, manager, sourceOrder } from '@/stock/stockInLines';
import { deletePlan, dispatch, receive } from '../stockInOperations';
import { productField } from '../stockInSearch';
import {
  closedPlans,
  counted,
  planFact,
  plansIn,
  receivedOrders,
  type StockInTab,
  stockInTabs,
  countToday,
  warehousingPlan,
} from '../stockInTabs';
import { isConsignment, namesOf, type OpenedWith, sourceOrderText, travelsWithoutVehicle } from './commodityLines';
import { close, sendBack, takeBack } from './commodityOperations';
import { commodityPlacing } from './commodityPlacing';
import { withLabelButton } from './labelling';
import { shownQuantity } from '@/vocabulary/quantities';

const inboundCategory = 'COMMODITY_STORAGE';

const inputField = (title: string, name: string): FormField => ({ type: 'input', title, name, attr: { placeholder: `请填写${title}` } });

/** The customers and suppliers of a tab's documents. */
const senderField = (tabType: string): FormField =>
  select(
    '供应商名称',
    'customerName',
    'customerName',
    choices(vodidiStorage.getReturnCustomerSelect, 'customerName', 'customerId', { tabType, inboundCategory }),
  );

/** A plan whose vehicle has yet to be named is known by its stock-in number only. */
const plannedDocument: StockInTab['documentOf'] = (plan) =>
  plan.carSn || isConsignment(plan) || plan.type === 'IN_RENTAL_RECOVERY' || travelsWithoutVehicle(plan)
    ? warehousingPlan(plan)
    : [plan.inStockPlanSnHead, plan.inStockPlanSn];

const supplier = ({ customerName }: StockInDocument): Fact => ['供应商名称', customerName];
const arrival = (label: string, { arrivalTime }: StockInDocument): Fact => [
  label,
  arrivalTime ? unit.formatDate(arrivalTime, 'YYYY-MM-DD') : '待定',
];
const expected = (doc: StockInDocument): Fact[] => [supplier(doc), arrival('预计到达时间', doc)];

type Field = 'planQuantity' | 'pendingQuantity' | 'noInboundQuantity' | 'returnQuantity' | 'defectiveQuantity' | 'scrapQuantity';
const count = (label: string, field: Field) => (item: StockInItem) => ({ label, value: shownQuantity(item[field]) });
const planned = count('计划量', 'planQuantity');
const open = count('未入库量', 'noInboundQuantity');
const returned = count('退回量', 'returnQuantity');
const defective = count('次品', 'defectiveQuantity');
const scrapped = count('废品', 'scrapQuantity');
const batch = ({ batch: number }: StockInItem) => ({ label: '批号', value: number ?? '' });

function receivedCounts(item: StockInItem) {
  const hasScrap = Number(item.scrapQuantity) > 0;
  const made = item.inboundDate && { label: '生产日期', value: unit.formatDate(item.inboundDate, 'YYYY.MM.DD') };
  return [
    { label: '仓库', value: `${item.warehouseName ?? ''}${hasScrap ? '、废品仓' : ''}` },
    batch(item),
    defective(item),
    scrapped(item),
    ...(made ? [made] : []),
  ];
}

const returnsIn = (query: ReturnsQuery) => ({
  value: query.status,
  tabType: 'RETURNED',
  list: call(vodidiStorage.returnOrderListSearch, query),
  complete: withMakers,
  figure: countToday(() => vodidiStorage.getReturnOrderCountToday({ status: query.status })),
  total: counted('本日有', '个协助退回事项'),
  documentOf: ({ returnOrderSnName, returnOrderSn }: StockInDocument): ReturnType<StockInTab['documentOf']> => [
    returnOrderSnName,
    returnOrderSn,
  ],
  quantityOf: ({ returnQuantity }: StockInItem) => returnQuantity,
  detail: ({ storageReturnOrderId }: StockInDocument) => call(vodidiStorage.returnOrderListSearchDetail, { storageReturnOrderId }),
  countsOf: (item: StockInItem) => [batch(item)],
});

const source = {
  owner: (doc: StockInDocument) => ({ person: { staffName: doc.customerName, departmentName: doc.staff?.staffName, date: madeAt(doc) } }),
  remarkOf: manager,
  lineOf: (item: StockInItem, _doc: StockInDocument, { isDetail, routeParams }: Page) => ({
    billNo: isDetail ? sourceOrderText(item, routeParams as OpenedWith) : sourceOrder(item),
    productExtendList: namesOf(item),
  }),
  fieldsOf: (tabType: string) => [
    periodField,
    inputField('车牌号', 'carSn'),
    inputField('单号', 'planSn'),
    senderField(tabType),
    productField(tabType),
  ],
  searchNames: { carSn: 'plateNumber', planSn: 'planNumber', customerName: 'customerId', productName: 'productId' },
};

const stockIn = receive({ inboundCategory }, commodityPlacing);
/** Of inspected goods as much comes in as the inspectors have let through, whatever their plan has left. */
const inspectedStockIn = receive(
  { inboundCategory },
  { ...commodityPlacing, toReceive: async (items) => items.map((item) => ({ ...item, noInboundQuantity: item.canInboundQuantity })) },
);

/** Goods that customers and suppliers send in. */
export const commodity: Kind<StockInDocument> = {
  title: '商品入库',
  stateName: 'status',
  keepsTab: true,
  tabs: stockInTabs(source, [
    {
      ...plansIn(inboundCategory, 'INTEND'),
      title: '计划',
      tabType: 'PLAN',
      total: counted('本日共有', '个托运单计划办理入库'),
      documentOf: plannedDocument,
      quantityOf: ({ planQuantity }) => planQuantity,
      headFacts: expected,
      // Before its vehicle has come, only a plan that needs none can be closed.
      operations: [stockIn, { ...close, allows: (plan) => plan.status === 'INTEND' && travelsWithoutVehicle(plan) }],
    },
    {
      ...plansIn(inboundCategory, 'ARRIVED'),
      title: '已到货',
      tabType: 'ARRIVED',
      total: counted('本日共有', '个托运单待办理入库'),
      documentOf: warehousingPlan,
      quantityOf: ({ planQuantity }) => planQuantity,
      headFacts: expected,
      countsOf: (item) => [
        count('待检量', 'pendingQuantity')(item),
        { label: '入库量', value: shownQuantity(reckoned(unit.math.subtract, item.inboundQuantity, item.scrapQuantity)) },
        returned(item),
        open(item),
      ],
      operations: [stockIn, close, dispatch()],
    },
    {
      title: '已检验',
      tabType: 'PRODUCTION_INSPECTED',
      list: call(vodidiStorage.productInspectionList, {}),
      complete: withMakers,
      figure: countToday(() => vodidiStorage.productInspectionCount({ inboundCategory })),
      total: counted('本日共有', '个托运单待办理入库'),
      documentOf: warehousingPlan,
      quantityOf: ({ canInboundQuantity }) => canInboundQuantity,
      detail: ({ storageInspectionId }) => call(vodidiStorage.productInspectionListDetail, { storageInspectionId }),
      headFacts: (doc) => [supplier(doc)],
      countsOf: (item) => [returned(item)],
      operations: [inspectedStockIn],
    },
    {
      ...receivedOrders(inboundCategory),
      quantityOf: ({ qualifiedQuantity }) => qualifiedQuantity,
      lineRight: withLabelButton,
      headFacts: (doc) => [planFact(doc), supplier(doc)],
      countsOf: receivedCounts,
      operations: [takeBack],
    },
    {
      ...closedPlans(inboundCategory),
      total: counted('本日共有', '个托运单已办理结案'),
      documentOf: warehousingPlan,
      quantityOf: ({ inboundQuantity }) => inboundQuantity,
      headFacts: (doc) => [supplier(doc), arrival('到达时间', doc)],
      countsOf: (item) => [planned(item), open(item), returned(item)],
    },
    {
      ...returnsIn({ status: 'RETURNED', excludeChildrenStatus: 'RETURN_RETURNED' }),
      title: '已退回',
      headFacts: (doc) => [supplier(doc)],
      operations: [sendBack],
    },
    { ...returnsIn({ status: 'NOT_RETURNED' }), title: '未退回', headFacts: expected },
    {
      ...plansIn(inboundCategory, 'INVALID'),
      title: '已失效',
      tabType: 'EXPIRED',
      total: counted('本日有', '个托运单入库计划已失效'),
      documentOf: plannedDocument,
      quantityOf: ({ expirationQuantity }) => expirationQuantity,
      headFacts: expected,
      countsOf: (item) => [planned(item)],
      operations: [deletePlan],
    },
  ]),
};
