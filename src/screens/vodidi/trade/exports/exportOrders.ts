import { type Call, call } from '@/api/endpoint';
import type { ExportDetailQuery, ExportDocument, ExportState } from '@/api/records/trade/exportOrders';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { withUnitName } from '@/vocabulary/quantities';
import { foreignMoney } from '../kit/exchangeRates';
import { partyOwner } from '../kit/partyOwner';
import { paymentFacts } from '../kit/paymentFacts';
import {
  approveExport,
  approvePacking,
  approvePapers,
  changeLadingNumber,
  changeSchedule,
  changeShip,
  changeTerms,
  enterExport,
  packExport,
  shipExport,
} from './exportOperations';
import { searchFields, stateQuery } from './exportSearch';
import { exportStates, formatItem, formatItemDetail, isPacking, isTransport, namesOrders, packingId, stateOf } from './exportStates';

/** The details of an export. The same method also reads imports. */
const read = (asked: ExportDetailQuery) => call(vodidiInternational.orderDetailsApp, asked) as Call<ExportDocument | undefined>;

/** Orders, transports and packings are each read by an id of their own. Approvals know an order by its number. */
export function detail(named: ExportDocument & RouteParams & { aId?: string }): Call<ExportDocument | undefined> {
  const { tabValue, dispatchNo, _sourceType, exportOrderId, exportTransportId, aId, batch, internationalEncasementId } = named;
  const orderId = exportOrderId ?? exportTransportId ?? aId;
  const asked = { orderType: 'EXPORT', choiceType: 'Single' } as const;
  if (tabValue === 'PACKING_FOR_APPROVAL') return call(vodidiInternational.getInternationalEncasementItem, { internationalEncasementId });
  if (_sourceType === 'approval' || (!orderId && !batch)) {
    const isStateKnown = tabValue && tabValue !== 'total';
    return isStateKnown
      ? read({ ...asked, orderNo: dispatchNo, exportOrderStatus: tabValue })
      : call(vodidiInternational.getExportOrderByJump, { ...asked, orderNo: dispatchNo });
  }
  const exportOrderStatus = stateOf(named) ?? '';
  if (tabValue === 'ENCASEMENT') return read({ orderType: 'EXPORT', batch, orderId, exportOrderStatus });
  return read({ ...asked, ...(tabValue === 'all' && { choiceType: 'Multiple' }), orderId, exportOrderStatus });
}

const shipOf = ({ ferryName, transportationInstrument, voyageNumber }: ExportDocument): string =>
  [ferryName || transportationInstrument, voyageNumber].filter(Boolean).join(' / ');

const voyageFacts = (shipped: ExportDocument, page: Page): Fact[] => [
  { label: '提单号', value: shipped.billOfLadingNumber || '-', ...changedBy(changeLadingNumber, shipped, page) },
  { label: '船期', value: unit.formatDate(shipped.schedule) || '-', ...changedBy(changeSchedule, shipped, page) },
  { label: '船名/航次', value: shipOf(shipped) || '-', ...changedBy(changeShip, shipped, page) },
  ...sizeFacts(shipped),
];

/** The measured weight and volume of a packing. */
function sizeFacts(document: ExportDocument): Fact[] {
  const { weight, volume } = document;
  if (!packingId(document)) return [];
  return [
    ['净重', withUnitName(weight, 'Kg')],
    ['体积', withUnitName(volume, 'm³')],
  ];
}

/** Whether the document is about goods that have left. For an order itself this is false, wherever its goods are. */
const hasLeft = (document: ExportDocument): boolean => Boolean(document.exportTransportId ?? packingId(document));

const isMoving = (state?: string): boolean => isTransport(state) || isPacking(state);

const facts = (document: ExportDocument, page: Page): Fact[] => [
  { label: '交易条件', value: document.transactionTerms, ...changedBy(changeTerms, document, page) },
  ...paymentFacts(document),
  ...(hasLeft(document) ? voyageFacts(document, page) : []),
];

const listIn = (state?: ExportState) => {
  if (isPacking(state)) return call(vodidiInternational.internationalEncasementPage, { status: state });
  return call(isTransport(state) ? vodidiInternational.exportTransportPage : vodidiInternational.exportOrderPage, stateQuery(state));
};

const inState = (title: string, state?: ExportState, more?: Partial<Tab<ExportDocument>>) =>
  tab<ExportDocument>({
    title,
    value: state ?? 'all',
    holds: state ? [state] : [],
    list: listIn(state),
    detail,
    search: searchFields(state),
    searchNames: { customer: 'customerId', product: 'productId' },
    owner: partyOwner,
    caption: (document) => {
      const right = exportStates[stateOf(document)!];
      if (state === 'ENCASEMENT') return { left: `装箱批次：${document.batch || '-'}`, right };
      return namesOrders(state) ? undefined : { left: `订单号：${document.billNo || '-'}`, right };
    },
    lines: (document) =>
      (document.orderItems ?? []).map((line) => ({
        ...formatItem(line, document, state),
        statusText:
          line.exportOrderStatus && line.exportOrderStatus !== stateOf(document) ? exportStates[line.exportOrderStatus] : undefined,
      })),
    sum: (document) => `订单金额：${foreignMoney(document.foreignAmount, document)}`,
    facts: (document) => [
      ['交易条件', document.transactionTerms],
      ...(hasLeft(document) ? ([['船名/航次', shipOf(document)]] as Fact[]) : []),
      ...sizeFacts(document),
    ],
    onDetail: {
      complete: withMakers,
      headFacts: (document) => [['制单人', document.staff?.staffName]],
      lines: (document) => (document.orderItems ?? []).map((line) => formatItemDetail(line, document, state)),
      facts,
    },
    approvals: (document) => (isMoving(stateOf(document)) ? undefined : { billNo: document.billNo, approvalType: 'EXPORT_ORDER_APPROVAL' }),
    operations: [approveExport, shipExport, packExport, approvePacking],
    ...more,
  });

/** Sales abroad: orders, the goods that have left the warehouse for them, and their packings. */
export const exportOrders: Kind<ExportDocument> = {
  title: '出口订单',
  stateName: 'status',
  keepsTab: true,
  add: enterExport,
  tabCount: 5,
  tabs: [inState('全部'), ...(Object.entries(exportStates) as [ExportState, string][]).map(([state, title]) => inState(title, state))],
};

/** The packings of export orders, with the invoices that go with them. */
export const packingApprovals: Kind<ExportDocument> = {
  title: '装箱/商业发票审批',
  stateName: 'status',
  tabs: [
    inState('待审批', 'PACKING_FOR_APPROVAL', { value: 'WAIT', detail: noDetail, operations: [approvePapers] }),
    inState('已审批', 'ENCASEMENT', { value: 'PASS', detail: noDetail, operations: [] }),
  ],
};
