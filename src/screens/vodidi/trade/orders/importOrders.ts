import { type Call, call } from '@/api/endpoint';
import type { ImportDetailQuery, ImportOrder, ImportState } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { productLabel } from '../entry/entrySides';
import { partyOwner } from '../kit/partyOwner';
import { paymentFacts } from '../kit/paymentFacts';
import { foreignMoney } from '../kit/exchangeRates';
import { approveImport, changeLadingNumber, changeSchedule, changeTerms, enterImport, shipImport, submitImport } from './importOperations';
import { formatItem, formatItemDetail, importStates, stateText } from './importStates';

const searchFields = (status: ImportState | '') => (): FormField[] => {
  const more = () => ({ status });
  const suppliers = choices(vodidiInternational.importOrderGetCustomers, 'supplierName', 'supplierId', more);
  const products = choices(vodidiInternational.importOrderGetProducts, productLabel, 'productId', more);
  return [choiceField('供应商名称', 'supplier', 'supplierName', suppliers), choiceField('商品信息', 'product', 'productName', products)];
};

/** The details of an import. The same method also reads exports. */
const detailOf = (asked: ImportDetailQuery) => call(vodidiInternational.orderDetailsApp, asked) as Call<ImportOrder | undefined>;

/** Approvals know an order by its number, and may not know its state. */
function detail({ aId, orderId = aId, items, dispatchNo, _sourceType, tabValue }: ImportOrder & RouteParams & { aId?: string }) {
  const asked = { choiceType: 'Single', orderType: 'IMPORT' } as const;
  if (_sourceType === 'approval' || !orderId) {
    const isStateKnown = tabValue && tabValue !== 'total';
    return isStateKnown
      ? detailOf({ ...asked, orderNo: dispatchNo, importOrderStatus: tabValue })
      : call(vodidiInternational.getImportOrderByJump, { ...asked, orderNo: dispatchNo });
  }
  if (tabValue === 'all') return call(vodidiInternational.orderInDetailsAppAll, { orderId });
  return detailOf({ ...asked, orderId, importOrderStatus: items?.[0]?.status ?? tabValue });
}

const facts = (order: ImportOrder, page: Page): Fact[] => [
  { label: '交易条件', value: order.transactionTerms, ...changedBy(changeTerms, order, page) },
  ...paymentFacts(order),
  { label: '提单号', value: order.billOfLadingNumber || '-', ...changedBy(changeLadingNumber, order, page) },
  { label: '船期', value: unit.formatDate(order.schedule) || '-', ...changedBy(changeSchedule, order, page) },
];

const inState = (title: string, value: ImportState | 'all') => {
  const status = value === 'all' ? '' : value;
  return tab<ImportOrder>({
    title,
    value,
    list: call(vodidiInternational.importOrderPage, { status }),
    detail,
    search: searchFields(status),
    searchNames: { supplier: 'customerId', product: 'productId' },
    owner: partyOwner,
    caption: (order) => ({ left: `订单号：${order.billNo || '-'}`, right: stateText(order) }),
    lines: (order) =>
      (order.items ?? []).map((line) => ({
        ...formatItem(line, order),
        statusText: line.status && line.status !== order.status ? importStates[line.status] : undefined,
      })),
    sum: (order) => `订单金额：${foreignMoney(order.foreignAmount, order)}`,
    facts: ({ transactionTerms, paymentType }) => [
      ['交易条件', transactionTerms],
      ['付款条件', paymentType],
    ],
    onDetail: {
      // Details always tell whether the order was submitted: an empty number means that it wasn't.
      complete: (orders) => withMakers(orders.map((order) => ({ ...order, approveNo: order.approveNo ?? '' }))),
      headFacts: (order) => [['制单人', order.staff?.staffName]],
      lines: (order) => (order.items ?? []).map((line) => formatItemDetail(line, order)),
      facts,
    },
    approvals: ({ approveNo, billNo }) => ({ billNo: approveNo || billNo, approvalType: 'IMPORT_ORDER_APPROVAL' }),
    operations: [submitImport, approveImport, shipImport],
  });
};

/** Purchases abroad, from the order to the arrival of the goods. */
export const importOrders: Kind<ImportOrder> = {
  title: '进口订单',
  stateName: 'status',
  keepsTab: true,
  add: enterImport,
  tabCount: 5,
  tabs: [
    inState('全部', 'all'),
    ...(Object.entries(importStates) as [ImportState, string][]).map(([state, title]) => inState(title, state)),
  ],
};
