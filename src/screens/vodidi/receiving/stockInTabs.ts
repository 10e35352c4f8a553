import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TextRow } from '@/components/card/KtTextItem';
import type { CardPerson } from '@/components/card/KtUserCard';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import type { SearchNames } from '@/components/list/searchParams';
import type { PermissionRecord } from '@/components/page/permissions';
import type { RouteParams } from '@/components/page/pageProps';
import type { Amount } from '@/core/unit/money';
import type { StockInItem, StockInPlan } from './stockInRecords';

export type Call = (params: Params) => Promise<unknown>;

/** One state of a source's records: what its list and its details show, and what can be done there. */
export interface StockInTab {
  title: string;
  /** As the server writes the state. */
  value: string;
  /** The same state, as the look-ups of the search sheet call it. */
  tabType: string;
  /** Loads a page of records. */
  list: Call;
  filter?: Params;
  /** The records name their makers by login name only. */
  withUsers?: boolean;
  countToday: () => Promise<unknown>;
  /** The line above the list, with today's count or with that of a search. */
  headerTotal: (count: number, isToday: boolean) => string;
  /** The document that a record stands for: what its number is called, and the number. */
  documentOf: (plan: StockInPlan) => [caption?: string | null, number?: string | null];
  /** How much of a line counts in this state. */
  quantityOf: (item: StockInItem) => Amount;
  /** The same for the total, where it differs. */
  summandOf?: (item: StockInItem) => Amount;
  /** Titles of the operations, which `StockInPage.operations` has under them. */
  buttons: string[];

  /** Loads one record. */
  detail: Call;
  /** What names it, of all that the list has handed on. */
  detailQuery: (row: RouteParams) => Params;
  detailQuantityOf?: (item: StockInItem) => Amount;
  /** The rows of a detail's head. */
  factsOf?: (plan: StockInPlan) => TextRow[];
  /** Further counts under each line of a detail. */
  countsOf?: (item: StockInItem) => { label: string; value?: React.ReactNode }[];
}

/** Where goods come from. A table of this kind is all that tells the stock-in screens from each other, besides their own operations. */
export interface StockInSource {
  inboundCategory: string;
  tabs: StockInTab[];
  /** Who stands at the top of a record. */
  personOf: (plan: StockInPlan) => CardPerson;
  /** What stands to the right of the document's number. */
  remarkOf?: (plan: StockInPlan, tab: StockInTab) => string;
  /** What a line shows beside its names and quantity. */
  lineOf?: (item: StockInItem, plan: StockInPlan, tab: StockInTab) => Partial<ProductLine>;
  /** Details show the receiving warehouse and who works there. */
  showsEntrance?: boolean;
  search?: (tab: StockInTab, rel: PermissionRecord) => FormField[];
  searchNames?: SearchNames;
}

export const findTab = ({ tabs }: StockInSource, value: unknown): StockInTab | undefined => tabs.find((tab) => tab.value === value);

/** The plan, by the name and number under which its source knows it. */
export const warehousingPlan = (plan: StockInPlan): ReturnType<StockInTab['documentOf']> => [
  plan.warehousingPlanSnHead,
  plan.warehousingPlanSn,
];

/** The same as a row, on documents that have a number of their own. */
export const planRow = (plan: StockInPlan): TextRow => ({ label: plan.warehousingPlanSnHead ?? '', value: plan.warehousingPlanSn });

export const warehouseRow = ({ inputWarehouseName }: StockInPlan): TextRow => ({ label: '仓库名称', value: inputWarehouseName });

/** "本日共有3个…" today, "共有3个…" after a search. */
export const counted =
  (today: string, things: string) =>
  (count: number, isToday: boolean): string =>
    `${isToday ? today : '共有'}${count}${things}`;

/** The source's plans in one state. */
export const plansIn = (inboundCategory: string, status: string) => ({
  value: status,
  list: vodidiStorage.warehousingPlanListSearch,
  filter: { inboundCategory, status },
  countToday: () => vodidiStorage.getWarehousingCount({ status, inboundCategory }),
  detail: vodidiStorage.storageInputPlanListDetail,
  detailQuery: ({ storageInputPlanId }: RouteParams): Params => ({ status, storageInputPlanId }),
});

/** The source's stock-in orders. */
export const ordersOf = (inboundCategory: string) => ({
  list: vodidiStorage.inboundOrderListSearch,
  filter: { inboundCategory },
  withUsers: true,
  countToday: () => vodidiStorage.getInboundOrderCountToday({ inboundCategory }),
  detail: vodidiStorage.storageInputListDetail,
  detailQuery: ({ storageInputId }: RouteParams): Params => ({ storageInputId }),
});

/** What has been received of the source, as its list calls it. */
export const receivedOrders = (inboundCategory: string) => ({
  ...ordersOf(inboundCategory),
  title: '已入库',
  value: '已入库',
  tabType: 'WAREHOUSING',
  headerTotal: (orders: number, isToday: boolean) => `${isToday ? '本日' : ''}入库${orders}次产生${orders}个入库单`,
  documentOf: ({ inboundOrderSn }: StockInPlan): ReturnType<StockInTab['documentOf']> => ['入库单号', inboundOrderSn],
});
