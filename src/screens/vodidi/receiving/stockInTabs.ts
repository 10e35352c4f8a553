import { call } from '@/api/endpoint';
import type { StockInDocument, StockInItem, StockInQuery } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import { type Amount, isKnown } from '@/core/unit/money';
import { tellUnread } from '@/core/overlay/unread';
import { type Fact, type Tab, valueOf } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { inBothUnits } from '@/stock/BothUnits';
import { itemsOf, stockInLine, totalText } from '@/stock/stockInLines';
import { shownQuantity } from '@/vocabulary/quantities';

/** Documents of one source in one state. Besides what all documents have: how their goods are counted, and what a detail adds. */
export interface StockInTab extends Omit<Tab<StockInDocument>, 'caption' | 'lines' | 'sum' | 'search' | 'onDetail' | 'picksLines'> {
  /** The state, as the look-ups of the search sheet call it. */
  tabType: string;
  fieldsOf: (tabType: string) => FormField[];

  /** The document's number, and what that is called. */
  documentOf: (doc: StockInDocument) => [caption?: string, number?: string];
  /** At the right of the number. */
  remarkOf?: (doc: StockInDocument) => string;
  /** How much of a line counts in this state. */
  quantityOf: (item: StockInItem) => Amount;
  /** `quantityOf` in the second unit of goods that have one. */
  convertedOf?: (item: StockInItem) => Amount;
  /** How much of a line counts for the total, if that isn't `quantityOf`. */
  summandOf?: (item: StockInItem) => Amount;
  /** The quantity of a line on a detail, if that isn't `quantityOf`. */
  detailQuantityOf?: (item: StockInItem) => Amount;
  /** What a line shows beside its names and quantity. */
  lineOf?: (item: StockInItem, doc: StockInDocument, page: Page) => ProductLine;

  /** Rows at the head of a detail. */
  headFacts?: (doc: StockInDocument) => Fact[];
  /** Counts under each line of a detail. */
  countsOf?: (item: StockInItem) => { label: string; value?: React.ReactNode }[];
  /** The same on cards. */
  cardCountsOf?: StockInTab['countsOf'];
  /** Drawn between the head and the goods of a detail. */
  Extra?: React.ComponentType<{ doc: StockInDocument; page: Page }>;
  onDetail?: Pick<NonNullable<Tab<StockInDocument>['onDetail']>, 'complete'>;
  /** What names the document of a work task, which knows it by ids of its own. */
  taskQuery?: (task: RouteParams, status?: string) => StockInQuery;
}

const planOfTask = ({ sourceFromId }: RouteParams, status?: string): StockInQuery => ({ status, storageInputPlanId: sourceFromId });

function toTab(entry: StockInTab): Tab<StockInDocument> {
  const { tabType, fieldsOf, documentOf, remarkOf, quantityOf, convertedOf, summandOf = quantityOf, lineOf, ...more } = entry;
  const { detailQuantityOf, headFacts, countsOf, cardCountsOf, Extra, onDetail, taskQuery = planOfTask, ...tab } = more;
  const line = (item: StockInItem, doc: StockInDocument, page: Page, quantity = quantityOf): ProductLine => ({
    ...stockInLine(item, quantity),
    ...lineOf?.(item, doc, page),
  });
  return {
    // Only plans say in which state they were asked for.
    holds: [],
    lineRight: convertedOf && ((doc, index) => inBothUnits(itemsOf(doc)[index], quantityOf, convertedOf)),
    ...tab,
    detail: (named) => {
      const { method, body } = tab.detail(named);
      return { method, body: { ...body, ...(named._sourceType === 'workTasks' && taskQuery(named, valueOf(entry))) } };
    },
    search: () => fieldsOf(tabType),
    caption: (doc) => {
      const [caption, number] = documentOf(doc);
      return { left: `${caption ?? ''}:  ${number ?? ''}`, right: remarkOf?.(doc) };
    },
    lines: (doc, page) => itemsOf(doc).map((item) => ({ ...line(item, doc, page), expandList: cardCountsOf?.(item) })),
    sum: (doc) => totalText(doc, summandOf),
    picksLines: true,
    onDetail: {
      Extra,
      headFacts,
      lines: (doc, page) => itemsOf(doc).map((item) => ({ ...line(item, doc, page, detailQuantityOf), expandList: countsOf?.(item) })),
      sum: (doc) => totalText(doc, detailQuantityOf ?? summandOf),
      ...onDetail,
    },
  };
}

/** The tabs of one source of goods. What holds for all of them stands in `source`; a tab may have something of its own instead. */
export const stockInTabs = <Shared extends keyof StockInTab>(
  source: Pick<StockInTab, Shared> & Partial<StockInTab>,
  tabs: (Partial<StockInTab> & Omit<StockInTab, Shared>)[],
): Tab<StockInDocument>[] => tabs.map((own) => toTab({ ...source, ...own } as StockInTab));

// What the tabs of all sources are made from

/** The plan, by the name and number under which its source knows it. */
export const warehousingPlan = (doc: StockInDocument): ReturnType<StockInTab['documentOf']> => [
  doc.warehousingPlanSnHead,
  doc.warehousingPlanSn,
];

/** The plan as a row, on documents that have a number of their own. */
export const planFact = (doc: StockInDocument): Fact => [doc.warehousingPlanSnHead ?? '', doc.warehousingPlanSn];
export const warehouseFact = ({ inputWarehouseName }: StockInDocument): Fact => ['仓库名称', inputWarehouseName];

/** "本日共有3个…" today, "共有3个…" after a search. */
export const counted =
  (today: string, things: string) =>
  (found: number, todays: number, isSearched: boolean): string =>
    isSearched ? `共有${found}${things}` : `${today}${todays}${things}`;

/** How many documents came into a state today. The list is complete without that number, but the user is told why it is missing. */
export const countToday = (count: () => Promise<Amount>) => async (): Promise<number> => {
  try {
    return Number(await count()) || 0;
  } catch (message) {
    tellUnread(message);
    throw message;
  }
};

/** What is still to come in, once that isn't all of it any more: the plan looks untouched otherwise. */
export const openOf = ({ planQuantity, noInboundQuantity }: StockInItem) =>
  isKnown(noInboundQuantity) && Number(noInboundQuantity) < Number(planQuantity)
    ? [{ label: '未入库量', value: shownQuantity(noInboundQuantity) }]
    : [];

/** The source's plans in one state. */
export const plansIn = (inboundCategory: string, status: string) => ({
  value: status,
  cardCountsOf: ['INTEND', 'ARRIVED'].includes(status) ? openOf : undefined,
  holds: [status],
  list: call(vodidiStorage.warehousingPlanListSearch, { inboundCategory, status }),
  figure: countToday(() => vodidiStorage.getWarehousingCount({ status, inboundCategory })),
  detail: ({ storageInputPlanId }: StockInDocument) => call(vodidiStorage.storageInputPlanListDetail, { status, storageInputPlanId }),
});

export const closedPlans = (inboundCategory: string) => ({
  ...plansIn(inboundCategory, 'CLOSED'),
  title: '已结案',
  tabType: 'CLOSED',
  taskQuery: (task: RouteParams, status?: string) => ({ ...planOfTask(task, status), businessNo: task.dispatchNo }),
});

/** The source's stock-in orders. */
export const ordersOf = (inboundCategory: string) => ({
  title: '已入库',
  tabType: 'WAREHOUSING',
  list: call(vodidiStorage.inboundOrderListSearch, { inboundCategory }),
  complete: withMakers,
  figure: countToday(() => vodidiStorage.getInboundOrderCountToday({ inboundCategory })),
  detail: ({ storageInputId }: StockInDocument) => call(vodidiStorage.storageInputListDetail, { storageInputId }),
});

/** What has been received of the source, as its list calls it. */
export const receivedOrders = (inboundCategory: string) => ({
  ...ordersOf(inboundCategory),
  total: (found: number, received: number, isSearched: boolean) =>
    isSearched ? `入库${found}次产生${found}个入库单` : `本日入库${received}次产生${received}个入库单`,
  documentOf: ({ inboundOrderSn }: StockInDocument): ReturnType<StockInTab['documentOf']> => ['入库单号', inboundOrderSn],
});
