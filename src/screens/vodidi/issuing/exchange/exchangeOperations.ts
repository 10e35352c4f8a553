import { call } from '@/api/endpoint';
import type { DispatchRecord, Worker } from '@/api/records/receiving/dispatch';
import type { ExchangeDocument, ReturnShipping, ReturnSource } from '@/api/records/issuing/exchanges';
import type { ReturnLogistics } from '@/api/records/receiving/stockIn';
import type { StockMove } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import { dialog } from '@/documents/ask';
import { type Operation, operation } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { transportChoice } from '@/orders/shipping/shipmentBody';
import { isPlatformLogistics } from '@/vocabulary/orders';
import type { Received } from '../../receiving/StockInDialog';
import { chosenItems, needed, receive } from '../../receiving/stockInOperations';
import { issue, openItems } from '../stockOutOperations';
import { openInspected } from './exchangeLines';
import { exchangePlacing } from './exchangePlacing';
import { ExchangeOutDialog } from './ExchangeOutDialog';
import { SendBackDialog } from './SendBackDialog';
import { ShippingDialog, type ShippingMode, type Way } from './ShippingDialog';

/** What the server calls the drivers and the loaders of returned goods. */
const staffTypes: Record<string, string | undefined> = { FORKLIFT: 'SCRAPER', LOADER: 'STEVEDORING' };
const withType = <Staff extends DispatchRecord | Worker>(staff: Staff): Staff => ({ ...staff, type: staffTypes[staff.dispatchType ?? ''] });

/** Takes goods out of the warehouses: back to their supplier, or to a customer in place of others. */
export const issueReturn = (inputOutType: ReturnSource) => ({
  ...issue({
    planType: 'RETURN_GOODS',
    Dialog: ExchangeOutDialog,
    settings: { showBatch: false },
    prepare: async (items) => openItems(items),
    isGreyWhenDone: true,
  }),
  send: (_plan: ExchangeDocument, { sendStaffList, ...move }: StockMove) =>
    call(vodidiStorage.storageOutAll, { ...move, inputOutType, sendStaffList: sendStaffList.map(withType) }),
});

/** Puts inspected goods into the warehouses. The server takes all of them as an exchange, even if the customer gets nothing in return. */
export const receiveReturn = (inputOutType: ReturnSource, occasion: string) => ({
  ...receive({ inboundCategory: 'EXCHANGE_WAREHOUSE' }, exchangePlacing(inputOutType, occasion)),
  send: (_inspection: ExchangeDocument, { workers, items }: Received) =>
    call(vodidiStorage.stockInput, { inputOutType, items, sendWorkers: workers.map(withType), inboundCategory: 'EXCHANGE_WAREHOUSE' }),
});

/** Sends inspected goods back that are not wanted. On the details, the user ticks which ones. */
export const sendBack = operation({
  point: '修改',
  needed,
  title: '退回',
  // All that is left of the lines goes back, and nobody enters how much that is.
  isVerdict: true,
  isFor: (_inspection: ExchangeDocument, { isDetail }) => isDetail,
  ask: (inspection, page) => {
    const items = openInspected(chosenItems(inspection, page));
    return dialog(SendBackDialog, { title: '退回', rel: page.permissions, order: { ...inspection, items } });
  },
  send: (inspection, { orderList: _orders, ...logistics }: ReturnLogistics, page) =>
    call(vodidiStorage.assistReturning, {
      ...logistics,
      ...(isPlatformLogistics(logistics.logisticsCompanyType) && { transType: logistics.transType === transportChoice(1) ? 1 : 2 }),
      storageInspectionId: inspection.storageInspectionId,
      items: openInspected(chosenItems(inspection, page)).map(({ storageInputPlanItemId, stockQuantity }) => ({
        storageInputPlanItemId,
        returnQuantity: Number(stockQuantity),
      })),
    }),
});

type Method = typeof vodidiStorage.outPlanByConsign;

/** Between whom goods travel, and the methods that take this: for a first entry, and for a change. */
export interface Arranging {
  way: Way;
  methods: readonly [add: Method, change: Method];
}

/** Enters from where, to where and how the goods of a plan travel, or only one of these. */
export const arrange = ({ way, methods: [add, change] }: Arranging, mode: ShippingMode, title: string): Operation<ExchangeDocument> =>
  editing({
    needed,
    ask: (doc: ExchangeDocument, page) => dialog(ShippingDialog, { title, doc, mode, way, rel: page.permissions }),
    send: (_doc, body: ReturnShipping) => call(body.updateType ? change : add, body),
  });
