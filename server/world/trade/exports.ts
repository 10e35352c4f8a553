/*
 * Keeps export orders and moves their goods from approval through shipping to packing. The state
 * belongs to the order line and not to the order, so one order can be in several stages at once,
 * and a partial move splits a line. Transports and packings don't hold goods: the lines point to
 * them, and the documents for the client are put together from the lines on each request. The
 * example orders at the end pass through the same functions, which also fills the lists that other
 * modules read.
 */
import type {
  ExportDocument,
  ExportItem,
  ExportShipmentEntry,
  ExportState,
  ExportVerdict,
  PackingCorrection,
  PackingEntry,
} from '@/api/records/trade/exportOrders';
import type { TradeOrderEntry } from '@/api/records/trade/foreignTrade';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, requireAsked, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter, refuse } from '../record';
import { packed, partnerAt, tradeEntry } from './parties';

/** A transport or a packing of an order. Its goods are in the order. */
interface Move {
  id: string;
  order: StoredExport;
  /**
   * The fields that differ from the order. They are laid over the order's own fields when a
   * document is built.
   */
  facts: ExportDocument;
}

interface StoredItem extends ExportItem {
  itemId: string;
  exportOrderStatus: ExportState;
  /**
   * Stays set when the goods are packed, so a packed line belongs to its transport and its packing
   * at the same time.
   */
  transport?: Move;
  packing?: Move;
}

/** An export order. */
export interface StoredExport extends ExportDocument {
  exportOrderId: string;
  billNo: string;
  orderItems: StoredItem[];
}

export const exportOrders: StoredExport[] = [];
const transports: Move[] = [];
const packings: Move[] = [];
const nextId = idsAfter(75_000);
const nextItemId = idsAfter(750_000);
const nextTransportId = idsAfter(76_000);
const nextPackingId = idsAfter(77_000);

/**
 * The line takes the base quantity as its quantity and the foreign price as its price. The entry's
 * total is dropped, since amounts are computed from the lines when a document is built. Each line
 * starts as PENGING, and the order waits for approveExport.
 */
export function placeExport({ items, ...entry }: TradeOrderEntry, createUser: string, date = new Date()): StoredExport {
  const exportOrderId = nextId();
  const billNo = billNumber('CK', exportOrderId.slice(-4), date);
  const order: StoredExport = {
    ...entry,
    exportOrderId,
    billNo,
    createUser,
    createDate: date.getTime(),
    orderItems: items.map(({ baseQuantity: quantity, foreignPrice, total: _total, packingUnitDTO, ...product }) => ({
      ...product,
      packingUnitDTO,
      itemId: nextItemId(),
      billNo,
      customerId: entry.customerId,
      exportOrderStatus: 'PENGING',
      ...packed(packingUnitDTO),
      quantity,
      price: foreignPrice,
      goodUnit: entry.currencyMark,
      pic: product.pic1,
    })),
  };
  askFor(order.billNo);
  exportOrders.unshift(tellAsked(order, order.billNo));
  return order;
}

/** A document with its goods, as the client gets it. Undefined if it has no goods in the given state. */
function withItems(facts: ExportDocument, items: StoredItem[]): ExportDocument | undefined {
  // The links have to go, because a line points to its transport, which points to the order and so
  // back to the line. Such a circle can't be turned into JSON.
  const orderItems = items.map(({ transport: _transport, packing: _packing, ...item }) => item);
  // Sums just the given lines, so a document filtered by state shows the amount of that part.
  // Lines of 1200 at 2.35 and 260.5 at 5.8 give 2820 + 1510.9 = 4330.9, but the first one alone
  // gives 2820.
  const foreignAmount = math.add(...orderItems.map(({ price, quantity }) => math.multiply(price, quantity)));
  return items.length ? { ...facts, orderItems, foreignAmount } : undefined;
}

const ordersIn = (order: StoredExport, status?: string): ExportDocument | undefined =>
  withItems(
    order,
    order.orderItems.filter(({ exportOrderStatus }) => !status || exportOrderStatus === status),
  );

/** A transport or a packing as a document. It has its own id instead of the order's. */
function moved({ id, order, facts }: Move, kind: 'transport' | 'packing', status?: string): ExportDocument | undefined {
  const items = order.orderItems.filter((item) => item[kind]?.id === id && (!status || item.exportOrderStatus === status));
  const { exportOrderId: _exportOrderId, ...about } = order;
  // The first matching line speaks for the whole document. Without a filter, the other lines may
  // be in another state, for example when a part of a transport is already packed.
  const state = items[0]?.exportOrderStatus;
  const isPacked = kind === 'packing';
  // The facts come after the order's fields, so the data of the voyage or the packing win.
  return withItems({ ...about, ...facts, ...(isPacked ? { status: state } : { transportStatus: state }) }, items);
}

const filled = <Row>(rows: (Row | undefined)[]): Row[] => rows.filter((row) => row !== undefined);

export const ordersWith = (status?: string): ExportDocument[] => filled(exportOrders.map((order) => ordersIn(order, status)));
export const transportsWith = (status?: string): ExportDocument[] => filled(transports.map((move) => moved(move, 'transport', status)));
/**
 * Lines of a refused packing are OUTBOUND again but still point to it until they are packed anew.
 * Such packings are left out unless a state is asked for.
 */
export const packingsWith = (status?: string): ExportDocument[] =>
  filled(packings.map((move) => moved(move, 'packing', status))).filter(({ status: state }) => status || state !== 'OUTBOUND');

const gone = '单据不存在或已被删除';
const outdated = '单据的状态已变更，请刷新后重试';

export function findExport(id: unknown): StoredExport {
  return exportOrders.find(({ exportOrderId, billNo }) => [exportOrderId, billNo].includes(String(id))) ?? refuse(gone);
}

function findMove(moves: Move[], given: unknown): Move {
  // A packing can also be found by its batch, which approvePacking sets. A transport made by
  // shipExport has none and is found by its id.
  return moves.find(({ id, facts }) => [id, facts.batch].includes(String(given))) ?? refuse(gone);
}

/** Finds a document by the id of the order or the transport. */
export function exportDocument(id: unknown, status?: string): ExportDocument | undefined {
  // Transports are tried first, so an id found among them never reaches the orders. The state
  // filters the goods of an order, not those of a transport.
  const transport = transports.find((move) => move.id === String(id));
  if (transport) return moved(transport, 'transport');
  const found = ordersIn(findExport(id), status);
  return found && { ...found, id: found.exportOrderId };
}

export function packingDocument(given: unknown): ExportDocument | undefined {
  const packing = findMove(packings, given);
  const found = moved(packing, 'packing');
  return found && { ...found, id: packing.id };
}

const results = { APPROVAL: 'Already_Ratify', CANCEL: 'Already_Fail', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

/** Approves or refuses an order. The goods are in stock at once, since there is no production for exports. */
export function approveExport(id: unknown, userName: string, verdict: ExportVerdict, remark = '', date?: Date): void {
  const order = findExport(id);
  // The verdict covers the whole order, so a single line that has left PENGING stops it before
  // anything is changed.
  if (order.orderItems.some(({ exportOrderStatus }) => exportOrderStatus !== 'PENGING')) throw outdated;
  requireAsked(order);
  // CANCEL and ALREADY_REJECT both cancel the goods. They differ in the result that is recorded
  // with the decision.
  const next = verdict === 'APPROVAL' ? 'INSTOCK' : 'CANCEL';
  order.orderItems.forEach((item) => void (item.exportOrderStatus = next));
  decide(order.billNo, userName, results[verdict], date, remark);
}

/** Moves goods to the next state, completely or in part. */
function move(order: StoredExport, from: ExportState, items: PackingEntry['items'], next: Partial<StoredItem>): void {
  // Checks all lines before the first one is changed, so a wrong state or too large a quantity
  // leaves the order as it was.
  const moving = items.map(({ itemId, quantity }) => {
    const item = order.orderItems.find((line) => line.itemId === String(itemId) && line.exportOrderStatus === from) ?? refuse(outdated);
    const rest = math.subtract(item.quantity, quantity);
    if (rest < 0) throw '数量不能大于订单量';
    return { item, quantity, rest };
  });
  // Taking 100 from a line of 260.5 puts a new line of 100 with the next state in front of it and
  // leaves 160.5 in the old state. If nothing is left over, the line itself changes and keeps its
  // id.
  for (const { item, quantity, rest } of moving) {
    const leaving = { ...next, quantity };
    // The rest keeps the line's id.
    if (rest) order.orderItems.splice(order.orderItems.indexOf(item), 0, { ...item, itemId: nextItemId(), ...leaving });
    Object.assign(item, rest ? { quantity: rest } : leaving);
  }
}

/** Ships goods. The warehouse issues them at once. */
export function shipExport(
  { exportOrderId, items, ...facts }: ExportShipmentEntry,
  exportOrderStatus: ExportState = 'OUTBOUND',
): StoredExport {
  const order = findExport(exportOrderId);
  const id = nextTransportId();
  const { schedule, transportationInstrument, voyageNumber, weight, volume } = facts;
  // Just the voyage and the measures are kept. Other fields of the entry aren't stored with the
  // transport.
  const about = { exportTransportId: id, schedule, transportationInstrument, voyageNumber, weight, volume };
  const transport: Move = { id, order, facts: about };
  // Runs before the transport is listed, so a refused move leaves no transport without goods.
  move(order, 'INSTOCK', items, { exportOrderStatus, transport });
  transports.unshift(transport);
  return order;
}

export function packExport({ exportTransportId, items, ...facts }: PackingEntry): string {
  const { order, facts: shipment } = findMove(transports, exportTransportId);
  const id = nextPackingId();
  // The packing inherits the voyage but not the transport's id. Its own entry can then replace
  // inherited fields such as the weight.
  const { exportTransportId: _exportTransportId, ...voyage } = shipment;
  const packing: Move = { id, order, facts: { ...voyage, ...facts, internationalEncasementId: id } };
  move(order, 'OUTBOUND', items, { exportOrderStatus: 'PACKING_FOR_APPROVAL', packing });
  packings.unshift(packing);
  return id;
}

/** Approves a packing. After a refusal, the goods have to be packed again. */
export function approvePacking(given: unknown, verdict: ExportVerdict): void {
  const { id, order, facts } = findMove(packings, given);
  const items = order.orderItems.filter(({ packing }) => packing?.id === id);
  if (items.some(({ exportOrderStatus }) => exportOrderStatus !== 'PACKING_FOR_APPROVAL')) throw outdated;
  // The batch is made from the packing's id, so 77003 would become ZX77003. After a refusal there
  // is none, and the goods return to OUTBOUND, the state from which packExport takes them.
  if (verdict === 'APPROVAL') facts.batch = `ZX${id}`;
  for (const item of items) item.exportOrderStatus = verdict === 'APPROVAL' ? 'ENCASEMENT' : 'OUTBOUND';
}

/**
 * The id serves to find the packing and isn't written. A corrected field that is present but
 * undefined overwrites the old value.
 */
export const correctPacking = ({ internationalEncasementId, ...corrected }: PackingCorrection): void =>
  void Object.assign(findMove(packings, internationalEncasementId).facts, corrected);

interface Seed {
  state: ExportState;
  customer?: number;
  terms?: string;
  /** "product quantity price" of each line, with commas in between. */
  goods: string;
  days: number;
  more?: Partial<ExportDocument>;
}

/**
 * These states need a transport, so enter reaches them through shipExport. The remaining ones
 * after approval are set on the lines directly.
 */
const shipped: ExportState[] = ['WAITGO', 'OUTBOUND', 'PACKING_FOR_APPROVAL', 'ENCASEMENT'];

function enter({ state, customer = 0, terms = 'FOB', goods, days, more }: Seed): void {
  const entry = tradeEntry({ partner: partnerAt(customer, 'CUSTOMER'), currency: -1, terms, goods });
  const order = placeExport(entry, 'linjianjun', daysAgo(days, '11:05'));
  Object.assign(order, more);
  if (state === 'PENGING') return;
  approveExport(order.exportOrderId, approver, state === 'CANCEL' ? 'CANCEL' : 'APPROVAL', '', daysAgo(days - 1));
  if (state === 'CANCEL') return;
  if (!shipped.includes(state)) {
    order.orderItems.forEach((item) => void (item.exportOrderStatus = state));
    return;
  }
  // A function, because the lines are read again for the packing after shipExport has changed
  // them.
  const moving = () => order.orderItems.map(({ itemId, quantity }) => ({ itemId, quantity: Number(quantity) }));
  // The ship leaves 12 days after the order, so an order of 44 days ago has a schedule of 32 days
  // ago.
  const voyage = { schedule: dateTime(daysAgo(days - 12)), transportationInstrument: '远帆一号', voyageNumber: `V${days}E` };
  const weighed = { weight: '860.50', volume: '3.20' };
  shipExport({ exportOrderId: order.exportOrderId, ...voyage, ...weighed, items: moving() }, state === 'WAITGO' ? state : 'OUTBOUND');
  if (state === 'WAITGO' || state === 'OUTBOUND') return;
  // New transports go to the front, so the first one is the transport just made.
  const packing = packExport({ exportTransportId: transports[0]!.id, billOfLadingNumber: '', ...weighed, items: moving() });
  if (state === 'ENCASEMENT') approvePacking(packing, 'APPROVAL');
}

// The orders are entered from the oldest to the newest. The costs and deposits refer to them by
// their place in this sequence, so an order put in between would shift those references.
enter({ state: 'CANCEL', goods: '7004 20 98', days: 52 });
enter({ state: 'ENCASEMENT', customer: 1, terms: 'CIF', goods: '7001 800 2.4, 7002 90 4.6', days: 44 });
// The ship's name is in another field, and the packing has few other data.
enter({ state: 'PACKING_FOR_APPROVAL', goods: '7005 600 1.6', days: 30 });
// Changes the packing made by the line above, which is still the first in the list.
Object.assign(packings[0]!.facts, {
  transportationInstrument: undefined,
  ferryName: '海雁号',
  schedule: undefined,
  billOfLadingNumber: undefined,
});
enter({ state: 'OUTBOUND', customer: 1, terms: 'CFR', goods: '7001 1200 2.35, 7003 260.5 5.8', days: 21 });
enter({ state: 'WAITGO', goods: '7002 180 4.55', days: 15 });
enter({ state: 'INSTOCK', terms: 'CIF', goods: '7001 400 2.45, 7003 120 5.75', days: 12 });
enter({ state: 'INSTOCK', customer: 1, terms: 'FOB', goods: '7004 36 101.5', days: 10 });
enter({ state: 'PRODUCE', goods: '7002 270 4.5', days: 9 });
enter({ state: 'WAITPRODUCE', customer: 1, goods: '7005 1200 1.55', days: 7 });
// Has to stay the latest order here, since the next statement adds the finished part to the first
// one in the list.
enter({ state: 'SUBSCRIBED', goods: '7001 2000 2.3', days: 5 });
// A part of this order is already made.
exportOrders[0]!.orderItems.push({ ...exportOrders[0]!.orderItems[0]!, itemId: '750900', quantity: 400, exportOrderStatus: 'INSTOCK' });
enter({ state: 'PENGING', customer: 1, terms: 'CIF', goods: '7001 600 2.42, 7002 30 4.7', days: 2 });
// The platform leaves out empty fields.
enter({
  state: 'PENGING',
  goods: '7003 200 5.6',
  days: 1,
  more: { exchangeRate: undefined, paymentName: undefined, createUser: undefined },
});
// Strips the first line of the order entered just above.
Object.assign(exportOrders[0]!.orderItems[0]!, {
  pic: undefined,
  pic1: undefined,
  packageValueList: undefined,
  packingUnitDTO: undefined,
  goodUnit: undefined,
});
