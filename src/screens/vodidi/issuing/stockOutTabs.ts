import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type {
  StockOutDocument,
  StockOutItem,
  StockOutPlanQuery,
  StockOutPlanType,
  StockOutQuery,
  StockOutState,
} from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choices, offeredIn, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { Tab } from '@/documents/kind';
import { productLabel } from '@/stock/productLabel';
import { countToday } from '../receiving/stockInTabs';
import { Movement } from './Movement';
import { counts, itemsOf, movedSoFar, stockOutLine, totalText } from './stockOutLines';

/** Documents of one source in one state. Besides what all documents have: how their goods are counted. */
export interface StockOutTab extends Omit<Tab<StockOutDocument>, 'caption' | 'lines' | 'sum'> {
  /** The document's number, and what that is called. */
  documentOf: (doc: StockOutDocument) => [caption?: string, number?: string];
  /** How much of a line counts in this state. */
  quantityOf?: (item: StockOutItem) => Amount;
  /** What a line shows beside its names and quantity. */
  lineOf?: (item: StockOutItem) => ProductLine;
  /** Figures under each line of a detail. */
  countsOf?: ((item: StockOutItem) => NonNullable<ProductLine['expandList']>[number])[];
}

const plannedQuantity = ({ planCount }: StockOutItem): Amount => planCount;

function toTab(entry: StockOutTab): Tab<StockOutDocument> {
  const { documentOf, quantityOf = plannedQuantity, lineOf, countsOf = [], onDetail, ...tab } = entry;
  /** What has come back of goods that have left: they look as if all were still out otherwise. */
  const cameBack = (item: StockOutItem) => (tab.value === 'OUT_OF_STORAGE' && Number(item.untreadCount) > 0 ? [counts.cameBack(item)] : []);
  const line = (item: StockOutItem): ProductLine => ({
    ...stockOutLine(item, quantityOf(item)),
    expandList: cameBack(item),
    ...lineOf?.(item),
  });
  return {
    picksLines: true,
    ...tab,
    caption: (doc) => ({
      left: documentOf(doc)
        .map((text) => text ?? '')
        .join('：'),
    }),
    lines: (doc) => itemsOf(doc).map(line),
    sum: (doc) => totalText(doc, quantityOf),
    showsRow: true,
    onDetail: {
      Extra: Movement,
      lines: (doc) =>
        itemsOf(doc).map((item) => ({
          ...line(item),
          expandList: [...countsOf.map((countOf) => countOf(item)), ...(countsOf.includes(counts.cameBack) ? [] : cameBack(item))],
        })),
      ...onDetail,
    },
  };
}

/** The tabs of one source of goods. What holds for all of them stands in `source`; a tab may have something of its own instead. */
export const stockOutTabs = <Shared extends keyof StockOutTab>(
  source: Pick<StockOutTab, Shared> & Partial<StockOutTab>,
  tabs: (Partial<StockOutTab> & Omit<StockOutTab, Shared>)[],
): Tab<StockOutDocument>[] => tabs.map((own) => toTab({ ...source, ...own } as StockOutTab));

// What the tabs of all sources are made from

/** The source's plans. A work task knows a plan by an id of its own. */
export const plansOf = (planType: StockOutPlanType, query: Omit<StockOutPlanQuery, 'planType'> = {}) => ({
  value: 'PLAN',
  title: '计划',
  list: call(vodidiStorage.selectStorageOutPlanPage, { planType, ...query }),
  figure: countToday(() => vodidiStorage.storageOutCountToday({ planType, ...query })),
  detail: ({ storageOutPlanId, ...named }: Parameters<Tab<StockOutDocument>['detail']>[0]) =>
    call(vodidiStorage.storageOutPlanListDetail, {
      storageOutPlanId: named._sourceType === 'workTasks' ? named.sourceFromId : storageOutPlanId,
      planType,
    }),
  lineOf: movedSoFar,
});

const titles: Record<StockOutState, string> = { OUT_OF_STORAGE: '已出库', RETURNED: '已退回', CASE_CLOSED: '已结案', DEFUNCT: '已失效' };

/** The source's records in one state: issued, closed or lapsed. */
export const recordsOf = (planType: StockOutPlanType, outType: StockOutState, query: Partial<StockOutQuery> = {}) => ({
  value: outType,
  title: titles[outType],
  list: call(vodidiStorage.storageOutList, { planType, outType, ...query }),
  figure: countToday(() => vodidiStorage.storageOutCountToday({ planType, outType, ...query })),
  detail: ({ storageOutId }: StockOutDocument) => call(vodidiStorage.storageOutListDetail, { storageOutId, planType, outType }),
});

/** Adds their customers' companies to documents. The helper leaves out what it cannot find. */
export const withCompanies = (docs: StockOutDocument[]): Promise<StockOutDocument[]> =>
  accountHelpers.company.getCompanyListByIds(docs, 'customerId');

export const customer = ({ customerName, companyInfo, createDate }: StockOutDocument) => ({
  company: {
    name: customerName || companyInfo?.companyName,
    avatar: companyInfo?.logoUrl,
    tel: companyInfo?.phone,
    date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm'),
  },
});

/** Plans, or records in one state, are searched by their goods and by time. */
export const goodsSearch = (planType: StockOutPlanType, outType?: StockOutState, query?: Partial<StockOutPlanQuery>) => ({
  searchNames: { date: ['startDate', 'endDate'] as const },
  search: (): FormField[] => {
    const goods = goodsField(planType, outType, query);
    return [outType ? goods : offeredIn('计划', goods), periodField];
  },
});

export const goodsField = (
  planType: StockOutPlanType,
  documentState: StockOutState | undefined,
  query?: Partial<StockOutPlanQuery>,
): FormField =>
  select(
    '商品信息',
    'sourceProductId',
    'goodsName',
    choices(vodidiStorage.selectStorageOutGoodsNames, productLabel, 'sourceProductId', { planType, documentState, ...query }),
  );

/** The source's records in one state, searched by goods and time. */
export const searchedRecords = (planType: StockOutPlanType) => (outType: StockOutState) => ({
  ...recordsOf(planType, outType),
  ...goodsSearch(planType, outType),
});

/** Shows the record's own number, if it matters more than that of the plan. */
export const recordNumber =
  (name: '出库单号' | '入库单号') =>
  ({ billNo }: StockOutDocument): [string, string] => [name, billNo ?? ''];
