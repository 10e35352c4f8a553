import type { ExchangeDocument, ExchangeItem, ReturnedStock, ReturnSource } from '@/api/records/issuing/exchanges';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices, offeredIn, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { Amount } from '@/core/unit/money';
import type { Kind, Tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { openOf } from '../../receiving/stockInTabs';
import { customer, withCompanies } from '../stockOutTabs';
import { counts, exchangeLine, itemsOf } from './exchangeLines';
import type { BillNumber, NumberOf } from './exchangeNumbers';

/** Which goods a screen is about. */
export interface Returns {
  /** Bought ones go back to a supplier, sold ones come back from a customer. */
  source: ReturnSource;
  returnType: 'Purchase' | 'Sale';
  stock: ReturnedStock;
}

/** Returned goods in one state. Besides what all documents have: their numbers, how they are counted, and how they travel. */
export interface ExchangeTab extends Pick<
  Tab<ExchangeDocument>,
  'title' | 'value' | 'list' | 'detail' | 'operations' | 'picksLines' | 'searchNames'
> {
  numberOf: NumberOf;
  /** The number at the head of a detail. */
  headOf: NumberOf;
  quantityOf: (item: ExchangeItem) => Amount;
  /** The quantity in a row of the list, if it isn't the one that the detail shows beside its other figures. */
  rowQuantityOf?: (item: ExchangeItem) => Amount;
  /** Figures under each line of a detail. */
  countsOf?: (typeof counts)[keyof typeof counts][];
  /** Figures under a line of the list: how much of a plan has moved, or is still to. It looks untouched otherwise. */
  cardCountsOf?: (item: ExchangeItem) => ProductLine['expandList'];
  Extra: NonNullable<Tab<ExchangeDocument>['onDetail']>['Extra'];
  /** The partners whose goods are in this state. */
  partnersOf: () => ChoiceLoader;
}

const textOf = (number: BillNumber): string => number.filter(Boolean).join('：');

function exchangeTab(partner: string, entry: ExchangeTab): Tab<ExchangeDocument> {
  const { numberOf, headOf, quantityOf, rowQuantityOf = quantityOf, countsOf = [], cardCountsOf, Extra, partnersOf, ...tab } = entry;
  const line = (item: ExchangeItem) => exchangeLine(item, quantityOf(item));
  return {
    picksLines: true,
    ...tab,
    complete: withCompanies,
    owner: (doc) => ({ company: { ...customer(doc).company, staffName: doc.staff?.staffName } }),
    search: (): FormField[] => [offeredIn(tab.title, select(`${partner}名称`, 'customerId', 'customerName', partnersOf())), periodField],
    caption: (doc) => ({ left: textOf(numberOf(doc)) }),
    lines: (doc) => itemsOf(doc).map((item) => ({ ...exchangeLine(item, rowQuantityOf(item)), expandList: cardCountsOf?.(item) })),
    onDetail: {
      complete: withMakers,
      Extra,
      caption: (doc) => ({ left: textOf(headOf(doc)) }),
      lines: (doc) => itemsOf(doc).map((item) => ({ ...line(item), expandList: countsOf.map((countOf) => countOf(item)) })),
    },
  };
}

/** Returned goods for which nothing is given, or other goods. `partner` is what the customer or supplier is called. */
export const exchangeKind = (partner: string, title: string, value: string, tabs: ExchangeTab[]): Kind<ExchangeDocument> => ({
  title,
  subject: { value },
  tabs: tabs.map((tab) => exchangeTab(partner, tab)),
});

// What the tabs of both sides are made from

const planType = 'RETURN_GOODS';
const outSearch = { searchNames: { date: ['startDate', 'endDate'] as const } };

/** Plans to issue returned goods, or the goods that replace them. */
export function outPlans({ source: sourceType, stock: storageStock }: Returns, consignType?: string) {
  const query = { planType, storageStock, sourceType, ...(consignType && { consignType }) } as const;
  return {
    ...outSearch,
    list: call(vodidiStorage.selectStorageOutPlanPage, query),
    partnersOf: () => choices(vodidiStorage.selectStorageOutPlanCustomers, 'customerName', 'customerId', query),
    detail: ({ storageOutPlanId }: ExchangeDocument) => call(vodidiStorage.storageOutPlanListDetail, { storageOutPlanId, planType }),
  };
}

/** Records of issued or closed plans. */
export function outRecords({ source: sourceType, stock: storageStock }: Returns, outType: 'OUT_OF_STORAGE' | 'CASE_CLOSED') {
  const query = { planType, outType, storageStock, sourceType } as const;
  return {
    ...outSearch,
    list: call(vodidiStorage.storageOutList, query),
    partnersOf: () => choices(vodidiStorage.selectStorageOutCustomerList, 'customerName', 'customerId', query),
    detail: ({ storageOutPlanId, storageOutId }: ExchangeDocument) =>
      call(vodidiStorage.stockOutAndProductListSearchByCompanyIdDetail, { ...query, storageOutPlanId, storageOutId }),
  };
}

const partnersIn = ({ stock: inboundCategory, returnType }: Returns, tabType: string) => ({
  partnersOf: () => choices(vodidiStorage.getReturnCustomerSelect, 'customerName', 'customerId', { tabType, inboundCategory, returnType }),
});

/** Plans for goods to come in, by how far they are. */
export const inPlans = (returns: Returns, status: 'INTEND' | 'ARRIVED' | 'CLOSED') => ({
  ...partnersIn(returns, status === 'INTEND' ? 'PLAN' : status),
  list: call(vodidiStorage.warehousingPlanListSearch, { inboundCategory: returns.stock, status, returnType: returns.returnType }),
  detail: ({ storageInputPlanId }: ExchangeDocument) => call(vodidiStorage.storageInputPlanListDetail, { storageInputPlanId }),
});

/** Goods in the yard. A row shows the planned quantity: nothing of it may be in the warehouse yet. */
export const arrivals = (returns: Returns) => ({
  ...inPlans(returns, 'ARRIVED'),
  title: '已到货',
  quantityOf: ({ inboundQuantity }: ExchangeItem) => inboundQuantity,
  rowQuantityOf: ({ planQuantity }: ExchangeItem) => planQuantity,
  cardCountsOf: openOf,
});

export const closedPlans = (returns: Returns) => ({
  ...inPlans(returns, 'CLOSED'),
  title: '已结案',
  quantityOf: ({ inboundQuantity }: ExchangeItem) => inboundQuantity,
  countsOf: [counts.planned, counts.returned],
});

/** What the inspectors have found of returned goods. */
export const inspections = (returns: Returns) => ({
  ...partnersIn(returns, 'RETURN_INSPECTED'),
  title: '已检验',
  list: call(vodidiStorage.productInspectionList, { inboundCategory: returns.stock, returnType: returns.returnType }),
  detail: ({ storageInspectionId }: ExchangeDocument) => call(vodidiStorage.returnInspectionListDetail, { storageInspectionId }),
  quantityOf: ({ stockQuantity }: ExchangeItem) => stockQuantity,
  countsOf: [counts.result],
});

export const receipts = (returns: Returns) => ({
  ...partnersIn(returns, 'WAREHOUSING'),
  title: '已入库',
  list: call(vodidiStorage.inboundOrderListSearch, { inboundCategory: returns.stock, returnType: returns.returnType }),
  detail: ({ storageInputId }: ExchangeDocument) => call(vodidiStorage.storageInputListDetail, { storageInputId }),
  quantityOf: ({ quantity }: ExchangeItem) => quantity,
});

/** Goods that went back once more after their inspection. */
export const returnOrders = (returns: Returns) => ({
  ...partnersIn(returns, 'RETURNED'),
  title: '已退回',
  list: call(vodidiStorage.returnOrderListSearch, { status: 'RETURNED', inboundCategory: returns.stock, returnType: returns.returnType }),
  detail: ({ storageReturnOrderId }: ExchangeDocument) =>
    call(vodidiStorage.returnOrderListSearchDetail, {
      planType,
      sourceType: returns.returnType,
      inboundCategory: returns.stock,
      storageReturnOrderId,
    }),
  quantityOf: ({ returnQuantity }: ExchangeItem) => returnQuantity,
});
