/*
 * Keeps the extra costs and the deposits of trade orders in two lists and takes them through
 * approval. A new bill enters at the front of its list with the state WAIT_SUBMIT, submit asks for
 * a decision, and approve records the outcome together with the state that follows from it. When
 * the module loads, it also enters example bills for the import and export orders. These are
 * looked up by their place in the order lists, so the modules that fill those lists have to run
 * first.
 */
import type {
  CostEntry,
  CostState,
  DepositEntry,
  DepositState,
  ForeignAmount,
  ShipmentEntry,
  TradeCost,
  TradeDeposit,
  TradeDirection,
} from '@/api/records/trade/foreignTrade';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo, midnightIn } from '../dates';
import { exportOrders } from './exports';
import { importOrders } from './orders';
import { idsAfter, refuse } from '../record';
import { findParty } from './parties';

/** The additional costs of foreign trade, and the deposits for its orders. */

interface StoredCost extends TradeCost {
  costId: string;
  billNo: string;
  status: CostState;
}

interface StoredDeposit extends TradeDeposit {
  depositId: string;
  billNo: string;
  status: DepositState;
}

export const costs: StoredCost[] = [];
export const deposits: StoredDeposit[] = [];
/**
 * Costs and deposits draw from this one counter, so the two kinds don't reuse each other's ids.
 */
const nextId = idsAfter(73_000);

export function addCost(entry: CostEntry, createUser: string, date = new Date()): StoredCost {
  const costId = nextId();
  const billNo = billNumber('FY', costId.slice(-4), date);
  // The entry is spread first, so an id, number or state that it happens to carry can't replace
  // the new ones.
  const cost: StoredCost = { ...entry, costId, billNo, status: 'WAIT_SUBMIT', createUser, createDate: date.getTime() };
  withhold(billNo);
  costs.unshift(tellAsked(cost, billNo));
  return cost;
}

/** Adds the costs of a shipment, which are submitted at once. */
export function addShippingCosts(
  order: { orderId: string; billNo: string },
  shipment: Omit<ShipmentEntry, 'items' | 'billOfLadingNumber' | 'schedule'>,
  createUser: string,
  internationalType: TradeDirection = 'IMPORTTYPE',
): void {
  const { shipCompanyId, shipCompanyName, forwarderId, forwarderName, insurerId, insurerName } = shipment;
  // A charge that the shipment lacks is skipped. The test looks at the amount object and not at
  // its value, so an object with an amount of zero still makes a cost.
  const add = (costType: string, amount: ForeignAmount | undefined, unitId?: string, unitName?: string): void => {
    const entry = { documentId: order.orderId, documentNo: order.billNo, costType, unitId, unitName, internationalType };
    if (amount) addCost({ ...entry, ...amount }, createUser);
  };
  add('海运费', shipment.freight, shipCompanyId, shipCompanyName);
  add('货代费', shipment.forwarding, forwarderId, forwarderName);
  add('保险费', shipment.insurance, insurerId, insurerName);
}

/**
 * A deposit may fill just one of the two amounts, as the ones entered below do, so this relies on
 * math.add accepting a missing value.
 */
const moneyOf = ({ localAmount, foreignAmount }: DepositEntry): number => math.add(localAmount, foreignAmount);

export function addDeposit(entry: DepositEntry, createUser: string, date = new Date()): StoredDeposit {
  const depositId = nextId();
  // Any type other than Deposit gets the prefix YJ.
  const billNo = billNumber(entry.type === 'Deposit' ? 'DJ' : 'YJ', depositId.slice(-4), date);
  const deposit: StoredDeposit = {
    ...entry,
    depositId,
    billNo,
    money: moneyOf(entry),
    status: 'WAIT_SUBMIT',
    createUser,
    createDate: date.getTime(),
  };
  withhold(billNo);
  deposits.unshift(tellAsked(deposit, billNo));
  return deposit;
}

/**
 * Both amounts are cleared before the entry is laid over them. If a deposit of 250 in
 * foreignAmount is changed to 1800 in localAmount, the old 250 would otherwise stay beside a money
 * of 1800. A deposit that has left WAIT_SUBMIT is refused.
 */
export const changeDeposit = (entry: DepositEntry): void => {
  const amounts = { localAmount: undefined, foreignAmount: undefined };
  Object.assign(findDeposit(entry.depositId, 'WAIT_SUBMIT'), amounts, entry, { money: moneyOf(entry) });
};

/**
 * Binds a list and its id field, and returns a lookup that takes an id or a bill number. The given
 * value is turned into a string, so a numeric id matches too. Without states the state isn't
 * checked; with states, a row in another one throws a plain string and not an Error.
 */
const find =
  <Row extends { billNo: string; status: string }>(rows: Row[], id: keyof Row) =>
  (given: unknown, ...states: Row['status'][]): Row => {
    const found = rows.find((row) => [row[id], row.billNo].includes(String(given))) ?? refuse('单据不存在或已被删除');
    if (states.length && !states.includes(found.status)) throw '单据的状态已变更，请刷新后重试';
    return found;
  };

export const findCost = find(costs, 'costId');
export const findDeposit = find(deposits, 'depositId');

/** Submits a cost or a deposit for approval. */
export function submit(bill: StoredCost | StoredDeposit): void {
  // The present state isn't checked here, so a caller has to look the bill up with the state it
  // expects.
  bill.status = 'Wait_Audit';
  askFor(bill.billNo);
}

export function approve(bill: StoredCost | StoredDeposit, userName: string, next: CostState, remark = '', date?: Date): void {
  // requireAsked runs before the assignment, so if it throws, the bill keeps its state.
  requireAsked(bill).status = next;
  // Going back to WAIT_SUBMIT counts as a rejection after which the bill can be submitted again,
  // while Invalid is recorded as a failure.
  const result = { Already_Audit: 'Already_Ratify', Invalid: 'Already_Fail', WAIT_SUBMIT: 'ALREADY_REJECT', Wait_Audit: '' }[next];
  decide(bill.billNo, userName, result, date, remark);
}

/**
 * Brings an example bill to its state by the same steps as a real one, so that the approval
 * records exist as well. States beyond approval have no step here: Tack_Back is submitted,
 * approved as Already_Audit and then overwritten by the last line.
 */
const settle = (bill: StoredCost | StoredDeposit, state: DepositState, days: number): void => {
  if (state === 'WAIT_SUBMIT') return;
  submit(bill);
  if (state !== 'Wait_Audit') approve(bill, approver, state === 'Invalid' ? 'Invalid' : 'Already_Audit', '', daysAgo(days));
  bill.status = state as CostState;
};

const dollars = { currencyId: '1', currencyUnit: '美元', currencyMark: '$' };
const yuan = { currencyId: '0', currencyUnit: '人民币', currencyMark: '¥' };
/** The orders from the oldest on, since the first ones are all shipped. */
const orders = [...importOrders].reverse();
/**
 * Renames the id, so that export orders fit the same functions as import orders.
 */
const sold = [...exportOrders].reverse().map(({ exportOrderId: orderId, ...order }) => ({ ...order, orderId }));

type PaidCost = [state: CostState, place: number, costType: string, unitName: string, money: string, days: number];

/** Enters the first transport costs of these orders. */
function enterCosts(internationalType: TradeDirection, from: { orderId: string; billNo: string }[], time: string, paid: PaidCost[]): void {
  for (const [state, place, costType, unitName, money, days] of paid) {
    // The place counts from the oldest order, starting at 0, and has to exist in the list.
    const { orderId: documentId, billNo: documentNo } = from[place]!;
    const entry = { documentId, documentNo, costType, unitName, money, ...dollars, exchangeRate: '7.1235', internationalType };
    settle(addCost(entry, 'linjianjun', daysAgo(days, time)), state, days);
  }
}

enterCosts('IMPORTTYPE', orders, '14:10', [
  ['Invalid', 1, '货代费', '通洋货代', '260', 46],
  ['Already_Audit', 2, '海运费', '远帆航运', '1850.5', 25],
  ['Already_Audit', 3, '保险费', '安航保险', '96.4', 9],
  ['Wait_Audit', 4, '海运费', '东海船务', '1420', 5],
  ['WAIT_SUBMIT', 4, '货代费', '捷达国际货代', '310.25', 4],
]);
// The last row becomes costs[0], from which the next statement takes two fields. A row added after
// it would change which cost that is.
enterCosts('EXPORTTYPE', sold, '16:20', [
  ['Already_Audit', 1, '海运费', '远帆航运', '960', 38],
  ['Wait_Audit', 2, '货代费', '捷达国际货代', '145.5', 18],
  ['WAIT_SUBMIT', 3, '保险费', '安航保险', '72.25', 11],
]);
// The platform leaves out empty fields.
Object.assign(costs[0]!, { unitName: undefined, currencyMark: undefined });

/**
 * The amount is spread over the defaults and can replace any of them, such as the currency, the
 * type or the whole order reference.
 */
function enter(state: DepositState, place: number, amount: Partial<DepositEntry>, days: number, more: Partial<TradeDeposit> = {}): void {
  const { orderId, billNo, customerId } = orders[place]!;
  const entry: DepositEntry = {
    customerId,
    customerName: findParty(customerId).customerName,
    documentId: orderId,
    saleNo: orderId,
    documentNo: billNo,
    type: 'Deposit',
    billTypeId: '51',
    billName: '订金申请单',
    internationalType: 'IMPORTTYPE',
    staffId: '',
    staffName: '',
    contractTime: midnightIn(60),
    remark: '',
    rate: '7.1235',
    ...dollars,
    ...amount,
  };
  const deposit = addDeposit(entry, 'linjianjun', daysAgo(days, '15:40'));
  settle(deposit, state, days);
  // Comes after settle, so these fields have the last word, even over the computed money.
  Object.assign(deposit, more);
}

enter('Invalid', 0, { foreignAmount: 500, remark: '订单已取消' }, 58);
// This deposit was returned in the local currency.
enter('Tack_Back', 1, { ...yuan, localAmount: 8200, rate: '1.0000', type: 'Cash_Pledge' }, 47, {
  receivableNo: billNumber('FK', 17, daysAgo(45)),
  money: undefined,
  foreignAmount: 0,
});
enter('Already_Receivable', 2, { foreignAmount: 1200 }, 34);
enter('Already_Audit', 3, { foreignAmount: 300 }, 20);
enter('Wait_Audit', 6, { foreignAmount: 450.5, remark: '按合同预付' }, 6);
// A record that another user has to approve
enter('Wait_Audit', 5, { foreignAmount: 900 }, 5, { isAudit: false, isStart: false });
enter('WAIT_SUBMIT', 7, { foreignAmount: 250 }, 2);
// The supplier no longer accepts this currency.
enter(
  'WAIT_SUBMIT',
  6,
  { foreignAmount: 5000, rate: '0.2011', currencyId: '4', currencyUnit: '泰铢', currencyMark: '฿', type: 'Cash_Pledge' },
  1,
  { remark: undefined },
);

/** Enters a deposit for a sale. Here customers have the ids of the catalogue. */
function enterSold(state: DepositState, place: number, amount: Partial<DepositEntry>, days: number): void {
  const { orderId: id, billNo: documentNo, customerId } = sold[place]!;
  const { sourceId, customerName } = findParty(customerId);
  // Place 0 merely supplies defaults. The customer and the document of that import order are
  // replaced by those of the sale.
  enter(
    state,
    0,
    { customerId: sourceId!, customerName, documentId: id, saleNo: id, documentNo, internationalType: 'EXPORTTYPE', ...amount },
    days,
  );
}

enterSold('Already_Receivable', 1, { foreignAmount: 600 }, 43);
enterSold('Wait_Audit', 5, { foreignAmount: 280.5 }, 11);
enterSold('WAIT_SUBMIT', 6, { foreignAmount: 350, type: 'Cash_Pledge', billTypeId: '63', billName: '押金申请单' }, 4);
