import type { ImportItem, ImportOrder, ImportState, ShipmentEntry, TradeOrderEntry } from '@/api/records/trade/foreignTrade';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter, refuse } from '../record';
import { packed, partnerAt, tradeEntry } from './parties';

/** An import order. Each line has its own state, since a part of an order may be shipped first. */
export interface StoredImport extends ImportOrder {
  orderId: string;
  billNo: string;
  items: (ImportItem & { status: ImportState })[];
}

export const importOrders: StoredImport[] = [];
const nextId = idsAfter(71_000);
const nextItemId = idsAfter(710_000);

const amountOf = (items: ImportItem[]): number =>
  math.add(...items.map(({ foreignPrice, quantity }) => math.multiply(foreignPrice, quantity)));

export function placeImport({ items, ...entry }: TradeOrderEntry, createUser: string, date = new Date()): StoredImport {
  const orderId = nextId();
  const billNo = billNumber('JK', orderId.slice(-4), date);
  const order: StoredImport = {
    ...entry,
    orderId,
    billNo,
    createUser,
    createDate: date.getTime(),
    approveNo: '',
    logisticsNo: `HY${orderId}`,
    items: items.map(({ baseQuantity: quantity, foreignPrice, packingUnitDTO, ...product }) => ({
      orderId,
      billNo,
      orderItemId: nextItemId(),
      status: 'PENGING',
      productName: product.productName,
      baseUnitName: product.baseUnitName,
      pic: product.pic1,
      ...packed(packingUnitDTO),
      quantity,
      planQuantity: quantity,
      price: foreignPrice,
      foreignPrice,
      goodUnit: entry.currencyMark,
      productOutDTO: product,
    })),
  };
  withhold(billNo);
  importOrders.unshift(tellAsked(order, billNo));
  return order;
}

/** The state of an order. If a part can still be shipped, this part counts. */
const stateOf = ({ items }: StoredImport): ImportState => (items.find(({ status }) => status === 'SUBSCRIBED') ?? items[0]!).status;

/** An order with its lines in one state, or with all lines. */
export function inState(order: StoredImport, status?: ImportState | ''): ImportOrder | undefined {
  const items = order.items.filter((item) => !status || item.status === status).map((item) => ({ ...item, tabValue: item.status }));
  return items.length ? { ...order, status: status || stateOf(order), items, foreignAmount: amountOf(items) } : undefined;
}

export function findImport(id: unknown, state?: ImportState): StoredImport {
  const found =
    importOrders.find(({ orderId, billNo, logisticsNo }) => [orderId, billNo, logisticsNo].includes(String(id))) ??
    refuse('订单不存在或已被删除');
  if (state && stateOf(found) !== state) throw '订单的状态已变更，请刷新后重试';
  return found;
}

const moveTo = (order: StoredImport, status: ImportState): void => order.items.forEach((item) => void (item.status = status));

export function submitImport(id: unknown): void {
  const order = findImport(id, 'PENGING');
  if (order.approveNo) throw '该订单已提交审批';
  order.approveNo = order.billNo;
  askFor(order.billNo);
}

const results = { AGREE: 'Already_Ratify', REFUSE: 'Already_Fail', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

export function approveImport(id: unknown, userName: string, result: keyof typeof results, remark = '', date?: Date): void {
  const order = findImport(id, 'PENGING');
  if (!order.approveNo) throw '该订单尚未提交审批';
  requireAsked(order);
  if (result === 'ALREADY_REJECT') order.approveNo = '';
  else moveTo(order, result === 'AGREE' ? 'SUBSCRIBED' : 'FAIL');
  decide(order.billNo, userName, results[result], date, remark);
}

/** Ships lines of an order. The rest of a line waits for the next ship. */
export function shipImport({ orderId, items, billOfLadingNumber, schedule }: ShipmentEntry): StoredImport {
  const order = findImport(orderId, 'SUBSCRIBED');
  for (const { orderItemId, quantity } of items) {
    const item = order.items.find((line) => line.orderItemId === String(orderItemId) && line.status === 'SUBSCRIBED');
    const rest = math.subtract(item?.quantity, quantity);
    if (!item || rest < 0) throw '发货量不能大于订单量';
    const shipped = { quantity, status: 'ONTHEWAY' } as const;
    // The rest keeps the line's id.
    if (rest) order.items.splice(order.items.indexOf(item), 0, { ...item, orderItemId: nextItemId(), ...shipped });
    Object.assign(item, rest ? { quantity: rest } : shipped);
  }
  Object.assign(order, { billOfLadingNumber, ...(schedule && { schedule }) });
  return order;
}

interface Seed {
  state: ImportState;
  supplier: number;
  currency?: number;
  terms: string;
  condition?: number;
  /** "product quantity price" of each line, with commas in between. */
  goods: string;
  days: number;
  more?: Partial<ImportOrder>;
}

function enter({ state, supplier, currency = 0, days, more, ...agreed }: Seed): void {
  const entry = tradeEntry({ partner: partnerAt(supplier, 'SUPPLIER'), currency, ...agreed });
  const order = placeImport(entry, 'linjianjun', daysAgo(days, '10:20'));
  if (state !== 'PENGING') {
    submitImport(order.orderId);
    approveImport(order.orderId, approver, state === 'FAIL' ? 'REFUSE' : 'AGREE', '', daysAgo(days - 1));
    moveTo(order, state);
  }
  Object.assign(order, more);
}

const sailed = (days: number, billOfLadingNumber: string) => ({ schedule: dateTime(daysAgo(days)), billOfLadingNumber });

enter({ state: 'FAIL', supplier: 1, terms: 'FOB', goods: '7004 50 610', days: 60 });
enter({ state: 'ARRIVAL', supplier: 0, terms: 'CIF', currency: 2, goods: '7001 4000 1.85', days: 48, more: sailed(40, 'BL-2207-114') });
enter({
  state: 'ARRIVALHARBOUR',
  supplier: 0,
  terms: 'FOB',
  currency: 1,
  goods: '7002 900 4.2',
  days: 35,
  more: sailed(26, 'BL-2209-031'),
});
enter({
  state: 'ONTHEWAY',
  supplier: 1,
  terms: 'CFR',
  currency: 1,
  goods: '7004 120 4.5, 7005 600 1.15',
  days: 24,
  more: sailed(9, 'BL-2210-078'),
});
enter({ state: 'ONTHEWAY', supplier: 0, terms: 'FOB', currency: 2, goods: '7001 1200 1.9', days: 20, more: sailed(5, 'BL-2210-092') });
enter({ state: 'SUBSCRIBED', supplier: 0, terms: 'CIF', currency: 2, goods: '7002 360 3.95', days: 12 });
enter({
  state: 'SUBSCRIBED',
  supplier: 0,
  terms: 'CFR',
  currency: 1,
  condition: 1,
  goods: '7001 800 1.99, 7002 90 4.15',
  days: 8,
  more: {
    arrSale: [0.3, 0.7].map((paymentRatio, index) => ({
      paymentRatio,
      paymentTermNo: index + 1,
      payDate: dateTime(daysAgo(8 - 30 * index)),
    })),
  },
});
enter({ state: 'SUBSCRIBED', supplier: 1, terms: 'FOB', currency: 1, goods: '7003 1500.5 1.2345, 7004 3 19.9', days: 6 });
enter({ state: 'PENGING', supplier: 0, terms: 'FOB', currency: 1, condition: 2, goods: '7005 300 1.3', days: 3 });
submitImport(importOrders[0]!.orderId);
// The platform leaves out empty fields.
enter({
  state: 'PENGING',
  supplier: 2,
  terms: 'FOB',
  goods: '7003 200 45',
  days: 1,
  more: { exchangeRate: undefined, paymentName: undefined, createUser: undefined },
});
Object.assign(importOrders[0]!.items[0]!, { pic: undefined, packageValueList: undefined, productOutDTO: undefined });
