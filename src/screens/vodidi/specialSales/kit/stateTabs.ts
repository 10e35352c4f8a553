import type { OrderLine } from '@/api/records/ordering/orders';
import type { SpecialQuery } from '@/api/records/specialSales/specialOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Operation } from '@/documents/operation';
import { consignmentStates, type OrderState, orderStates } from '@/vocabulary/orders';

/** The orders in one state, or in several, and their operations. */
export interface StateTab {
  title: string;
  /** The tab's name in routes, which mostly is the state. */
  value: string;
  /** The query that finds the orders of this tab, if it isn't the state in `value`. */
  query?: Partial<SpecialQuery>;
  /** The title and the field of the number, which also tells what the documents are: orders, consignments or returns. */
  number: readonly [label: string, name: 'orderNo' | 'saleProcessNo' | 'deliveryApplyNo' | 'returnApplyNo'];
  /** The goods are still to be made, so it is shown when they are wanted. */
  isToMake?: boolean;
  operations?: readonly Operation<any>[];
  /** Further fields of a line, which replace the usual ones. */
  line?: (line: OrderLine) => ProductLine;
}

const titles = { ...orderStates, Wait_Submit: '待提交', PENDING_REVIEW_ORDER_STATUS: '待审批' } as const;
const toMake: string[] = ['Wait_Submit', 'PENDING_REVIEW_ORDER_STATUS', 'PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS'];

/** The states of orders for work on goods, from their acceptance until the goods leave. They share a tab. */
export const inWork = [
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'In_Local_Warehouse',
];
export const shipped = ['ON_THE_WAY_ORDER_STATUS', 'THE_ARRIVAL_ORDER_STATUS', 'STORAGE_ORDER_STATUS'];

function numberIn(state: string): StateTab['number'] {
  if (state === 'RETURN_ORDER_STATUS') return ['退货单号', 'returnApplyNo'];
  return consignmentStates.includes(state) ? ['托运单号', 'deliveryApplyNo'] : ['订单号', 'orderNo'];
}

/** The tab of a state. */
export const inState = (state: OrderState | 'Wait_Submit', operations: StateTab['operations'] = []): StateTab => ({
  title: titles[state],
  value: state,
  number: numberIn(state),
  isToMake: toMake.includes(state),
  operations,
});

/** The tabs from the making of the goods to their arrival in stock. `leaving`: operations of a consignment that waits for its vehicle. */
export const tabsFromMaking = (ship: Operation<any>, leaving?: StateTab['operations']): StateTab[] => [
  inState('PENDING_ORDER_STATUS'),
  inState('MAKING_ORDER_STATUS'),
  inState('IN_THE_WAREHOUSE_ORDER_STATUS', [ship]),
  inState('TO_BE_DELIVERED_ORDER_STATUS', leaving),
  inState('LOADING_ORDER_STATUS'),
  inState('ON_THE_WAY_ORDER_STATUS'),
  inState('THE_ARRIVAL_ORDER_STATUS'),
  inState('STORAGE_ORDER_STATUS'),
];

/** The tabs of accepted orders: without and with a decision on how they are made. `values` are the names of the two tabs in routes. */
export const technologyTabs = (values: readonly [open: string, settled: string], operations?: StateTab['operations']): StateTab[] =>
  (['Wait_Submit', 'Submit_Complete'] as const).map((businessStatus, index) => ({
    ...inState('ACCEPT_ORDER_STATUS', operations),
    title: index ? '技术已确认' : '技术待确认',
    value: values[index]!,
    query: { orderStatus: 'ACCEPT_ORDER_STATUS', businessStatus },
    isToMake: true,
  }));

export const isConsigned = ({ number: [, name] }: StateTab): boolean => name === 'deliveryApplyNo' || name === 'returnApplyNo';

export const queryOf = ({ value, query }: StateTab): Partial<SpecialQuery> => ({
  ...(!query?.orderStatusArray && { orderStatus: value }),
  ...query,
});

type Standing = Pick<SpecialQuery, 'orderStatus' | 'businessStatus'> & { deliveryApplyNo?: string; returnApplyNo?: string };

/** The tab of a document. Undefined for an order whose goods have all left. */
export const tabOf = (
  tabs: readonly StateTab[],
  { orderStatus = '', businessStatus, deliveryApplyNo, returnApplyNo }: Standing,
): StateTab | undefined =>
  tabs.find((tab) => {
    const asked = queryOf(tab);
    return (
      (asked.orderStatusArray ?? [asked.orderStatus]).includes(orderStatus) &&
      (!asked.businessStatus || !businessStatus || asked.businessStatus === businessStatus) &&
      (!isConsigned(tab) || Boolean(deliveryApplyNo ?? returnApplyNo))
    );
  });
