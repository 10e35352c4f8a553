/*
 * Keeps requests to change sales orders and moves them from draft through approval to an end
 * state. A check per type of change looks at the order and returns a function that carries the
 * change out. Creating, editing and submitting a request run the check and drop that function, and
 * only an approval calls it. A request starts in Wait_Submit, goes to Wait_Audit when submitted,
 * and ends in Already_Ratify or Already_Fail, while a rejection leads back to Wait_Submit. The
 * requests stand in one shared list, which is filled with examples when the module loads.
 */
import { dateText } from '@/core/unit/dates';
import type {
  ChangeableLine,
  ChangedGoods,
  ChangeState,
  ChangeSubject,
  OrderChange,
  OrderChangeEntry,
  StateQuantity,
} from '@/api/records/saleProjects/orderChanges';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { addUp, agree, changeableOrder, changeableQuantity, isHere, lineIn, quantitiesOf, toChangeableOrder } from './changeableOrders';
import { billNumber, daysAgo, inDays } from '../dates';
import { nextId, orders, placeOrder, setState, type StoredOrder } from '../ordering/orders';
import { priceOrder } from '../ordering/pricing';
import { type Body, refuse } from '../record';
import { findStaff } from '../staff';

/** Requests to change sales orders. The order is changed after the approval. */

export interface StoredChange extends OrderChange {
  businessNo: string;
  tabValue: ChangeState;
  subject: ChangeSubject;
  orderNo: string;
  /**
   * Milliseconds since the epoch, as Date.now() gives them.
   */
  createDate: number;
  productList?: OrderChangeEntry['productList'];
  /** A remark that the author sees when changing the request. */
  exceptionRemarks?: string;
}

/**
 * A new request goes to the front, so the list runs from the last entered to the first.
 */
export const changes: StoredChange[] = [];

/**
 * Changes of the order's data and of its products share one approval type, while delivery dates
 * have their own.
 */
export const approvalTypes: Record<ChangeSubject, string> = {
  Order_Change: 'Order_Info_Change_Approval',
  Product_Change: 'Order_Info_Change_Approval',
  Delivery_Change: 'ORDER_DELIVERY_TIME_CHANGE',
};

export function findChange(businessNo: unknown): StoredChange {
  return changes.find((change) => change.businessNo === businessNo) ?? refuse('单据不存在或已被处理');
}

/**
 * Guards the steps of a request against a page that shows an old state. It throws before the
 * caller has altered anything.
 */
function inState(businessNo: unknown, ...states: ChangeState[]): StoredChange {
  const change = findChange(businessNo);
  if (!states.includes(change.tabValue)) throw '单据已被处理，请刷新后再操作';
  return change;
}

/**
 * The product list mixes two shapes: whole new lines, and cancelled parts of existing lines. The
 * casts to ChangeableLine and StateQuantity below rely on this mark and its counterpart DELETE.
 */
const isNew = ({ operateStatus }: StateQuantity | ChangeableLine): boolean => operateStatus === 'ADD';
const isCancelled = ({ operateStatus }: StateQuantity | ChangeableLine): boolean => operateStatus === 'DELETE';

/**
 * Quantity, price and payment changes count as Order_Change, and so does a type without a function
 * in kinds, such as Design_Change.
 */
const subjectOf = ({ changeType }: OrderChangeEntry): ChangeSubject =>
  changeType === 'Product_Change' || changeType === 'Delivery_Change' ? changeType : 'Order_Change';

/** The data of an order's line in a request. */
const goodsOf = (order: StoredOrder, line: Body): Omit<ChangedGoods, 'orderNo'> => ({
  itemId: line['itemId'],
  productId: line['materialId'],
  productName: line['productName'],
  unitType: line['unitType'],
  diameterRangeStr: line['diameterRangeStr'],
  lengthRangeStr: line['lengthRangeStr'],
  orderQuantity: line['businessQuantity'],
  businessQuantity: line['businessQuantity'],
  unitName: line['smallestUnitName'],
  smallestUnitName: line['smallestUnitName'],
  statusQuantityMap: quantitiesOf(order, line),
});

/** The goods that a request adds or cancels. */
const movedGoods = (order: StoredOrder, { productList = [] }: OrderChangeEntry): ChangedGoods[] =>
  productList
    .filter((entry) => isNew(entry) || isCancelled(entry))
    .map((entry) => ({ ...(isNew(entry) ? (entry as ChangeableLine) : goodsOf(order, lineIn(order, entry.itemId))), ...moved(entry) }));

/**
 * Spread last in movedGoods, so the quantity that is added or cancelled replaces the full quantity
 * of the line. A missing quantity becomes 0.
 */
const moved = ({ operateStatus, businessQuantity }: StateQuantity | ChangeableLine): ChangedGoods => ({
  operateStatus,
  businessQuantity: businessQuantity ?? 0,
});

// The changes by type: each function throws an error if the change is impossible, and carries it out after the approval

function changeQuantity(order: StoredOrder, { itemId, sufChangeQuantity }: OrderChangeEntry): () => void {
  const line = lineIn(order, itemId);
  const quantity = Number(sufChangeQuantity);
  // The part of the line that can no longer change is the lower limit. If 300 of 480 can still
  // change, the limit is 180: a new quantity of 180 passes, and 179 is refused.
  const least = math.subtract(line['businessQuantity'], changeableQuantity(order, line, 'Quantity_Change').changeQuantity);
  if (quantity === line['businessQuantity']) throw '新数量与原数量相同';
  if (quantity < least) throw `${line['productName']}已有${least}${line['smallestUnitName']}在制或在库，不能少于该数量`;
  return () => agree(line, { quantity });
}

function changePrice(order: StoredOrder, { itemId, sufChangePrice }: OrderChangeEntry): () => void {
  const line = lineIn(order, itemId);
  // The input may be text, so it is converted before the comparison: "6.40" equals a price of 6.4
  // and is refused as unchanged.
  const price = Number(sufChangePrice);
  if (price === line['unitPrice']) throw '新单价与原单价相同';
  return () => agree(line, { price });
}

function changePayment(order: StoredOrder, { sufChangePayment: payTerm, maxPayDayAfterReceipt }: OrderChangeEntry): () => void {
  if (payTerm === order['payTerm']) throw '当前付款条件与变更结果不能相同';
  // The payment term belongs to the whole order, so no line is looked up. The stored paymentTerms
  // are emptied, or details of the former term would stay beside the new one.
  return () => void Object.assign(order, { payTerm, maxPayDayAfterReceipt, paymentTerms: {} });
}

function changeProducts(order: StoredOrder, { productList = [] }: OrderChangeEntry): () => void {
  const lines = order.orderMerchandiseDTO;
  // Lines are found and their state is checked here, before the approval function exists, so a
  // refused entry leaves the order untouched.
  const cancelled = (productList as StateQuantity[]).filter(isCancelled).map(({ itemId, orderStatus, businessQuantity }) => {
    const line = lineIn(order, itemId);
    if (!isHere(orderStatus)) throw `${line['productName']}已发货，不能取消`;
    return { line, quantity: Number(businessQuantity) };
  });
  const added = (productList as ChangeableLine[]).filter(isNew);
  // Sums up all lines less the cancelled parts. With lines of 480, 300 and 120, cancelling all 900
  // leaves 0 and is refused, unless the same request adds goods.
  const rest = math.add(...lines.map(({ businessQuantity }) => businessQuantity), ...cancelled.map(({ quantity }) => -quantity));
  if (!added.length && rest <= 0) throw '订单的商品不能全部取消';
  return () => {
    for (const { line, quantity } of cancelled) {
      // Reads the line's quantity at the time of the approval, not of the check, because several
      // entries can cancel parts of one line in different states. A line with nothing left is
      // taken out of the order.
      const left = math.subtract(line['businessQuantity'], quantity);
      if (left > 0) agree(line, { quantity: left });
      else lines.splice(lines.indexOf(line), 1);
    }
    // Pricing runs only if there are new goods. Otherwise the empty object makes the loop below
    // run zero times.
    const priced = added.length
      ? priceOrder({ customerId: order['customerId'], orderMerchandiseDTO: added.map(toOrderLine) }, 'Sale', 'typed')
      : {};
    for (const line of (priced['orderMerchandiseDTO'] ?? []) as Body[]) {
      // The new ids and the state stand after the spread, so they win over values from pricing.
      // The added line takes the state that the order has at the approval.
      lines.push({ ...line, id: nextId(), itemId: nextId(), orderStatus: order.orderStatus });
    }
  };
}

/**
 * Translates the field names of a request into those of an order, as pricing expects them. The
 * packing units arrive as JSON text, and a missing or empty text becomes an empty list.
 */
const toOrderLine = ({ productId, gradeList, packageRelationName, packageRelationJson, ...line }: ChangeableLine): Body => ({
  ...line,
  materialId: productId,
  orderProductGradeDTOS: gradeList,
  packageValueList: packageRelationName,
  packingUnitDTOList: JSON.parse(packageRelationJson || '[]'),
});

function changeDates(order: StoredOrder, { orderChangeDeliveryList = [] }: OrderChangeEntry): () => void {
  // The lines are found during the check, and the dates are written only when the returned
  // function runs. The time of midnight is added because demandDeliveryTime holds a date with a
  // time.
  const dates = orderChangeDeliveryList.map(({ itemId, sufDeliveryDate }) => ({ line: lineIn(order, itemId), sufDeliveryDate }));
  return () => dates.forEach(({ line, sufDeliveryDate }) => void (line['demandDeliveryTime'] = `${dateText(sufDeliveryDate)} 00:00:00`));
}

/**
 * A type that is absent here passes without a check, and its approval leaves the order's lines as
 * they are.
 */
const kinds: Record<string, ((order: StoredOrder, entry: OrderChangeEntry) => () => void) | undefined> = {
  Quantity_Change: changeQuantity,
  Price_Change: changePrice,
  Payment_Change: changePayment,
  Product_Change: changeProducts,
  Delivery_Change: changeDates,
};

/**
 * Throws if the change is impossible at present. For a type without a function the optional call
 * stops early, so not even the order is looked up, and the result is undefined.
 */
const prepare = (entry: OrderChangeEntry): (() => void) | undefined =>
  kinds[entry.changeType ?? '']?.(changeableOrder(entry.orderNo), entry);

/** The data that a request takes from the order's present state. */
function describe(entry: OrderChangeEntry): Partial<OrderChange> {
  // The result is laid over the entry by the callers, so data from the order wins over what the
  // user sent.
  const order = changeableOrder(entry.orderNo);
  const { customerName, purchaseEnterpriseId: customerId, orderMerchandiseDTO: lines } = order;
  const parties = { customerName, customerId };
  if (entry.changeType === 'Product_Change') return { ...parties, merchandiseList: movedGoods(order, entry) };
  if (entry.changeType === 'Delivery_Change') {
    const moving = (entry.orderChangeDeliveryList ?? []).map(({ itemId }) => goodsOf(order, lineIn(order, itemId)));
    return { ...parties, merchandiseList: moving };
  }
  // Payment changes come here too, so they need an itemId although changePayment ignores it.
  const line = lineIn(order, entry.itemId);
  const { changeQuantity: changeable } = changeableQuantity(order, line, entry.changeType);
  const goods = goodsOf(order, line);
  const isPayment = entry.changeType === 'Payment_Change';
  return {
    ...parties,
    ...goods,
    changeQuantity: changeable,
    preChangePrice: line['unitPrice'],
    sufChangePrice: entry.sufChangePrice ?? line['unitPrice'],
    merchandiseList: isPayment ? lines.map((each) => goodsOf(order, each)) : [goods],
  };
}

let serial = 0;

export function request(entry: OrderChangeEntry, createUser: string, createDate = Date.now()): StoredChange {
  // Comes first, so a refused request uses up no serial number and never enters the list.
  prepare(entry);
  serial += 1;
  const change = {
    ...entry,
    ...describe(entry),
    businessNo: billNumber('BG', serial, new Date(createDate)),
    subject: subjectOf(entry),
    tabValue: 'Wait_Submit',
    userId: findStaff(createUser)?.userAccountId,
    createDate,
  } as StoredChange;
  withhold(change.businessNo);
  changes.unshift(tellAsked(change, change.businessNo));
  return change;
}

/**
 * The number is split off to find the request, and the rest is checked before anything is stored.
 * Fields that neither the new entry nor describe supplies keep their former values. The remark is
 * cleared because it concerned the former content.
 */
export function change({ businessNo, ...entry }: OrderChangeEntry & { businessNo?: string }): void {
  const found = inState(businessNo, 'Wait_Submit');
  prepare(entry);
  Object.assign(found, entry, describe(entry), { exceptionRemarks: undefined });
}

export function submit(businessNo: unknown): void {
  const found = inState(businessNo, 'Wait_Submit');
  // Checks again, since the order may have changed after the draft was written. If this throws,
  // the request remains a draft.
  prepare(found as OrderChangeEntry);
  found.tabValue = 'Wait_Audit';
  askFor(found.businessNo);
}

export const cancel = (businessNo: unknown): void =>
  void Object.assign(inState(businessNo, 'Wait_Submit', 'Wait_Audit'), { tabValue: 'Already_Fail', deleteSign: true });

/**
 * The state check throws for an unknown number, so indexOf finds the request. With -1, splice
 * would remove the last one instead.
 */
export const remove = (businessNo: unknown): void => void changes.splice(changes.indexOf(inState(businessNo, 'Already_Fail')), 1);

export function decideOn(businessNo: unknown, userName: string, verdict: string, remark?: string): void {
  const found = requireAsked(inState(businessNo, 'Wait_Audit'));
  if (verdict === 'Already_Ratify') {
    // The change is checked against the order as it is now and carried out before the verdict is
    // recorded. If the check throws, the request still waits for a decision.
    prepare(found as OrderChangeEntry)?.();
    const order = orders.find(({ orderNo }) => orderNo === found.orderNo);
    if (order) addUp(order);
  }
  decide(found.businessNo, userName, verdict, new Date(), remark);
  // A rejected request becomes a draft again, which its author can edit and resubmit. Any other
  // verdict is stored as the state itself, so it has to be a valid ChangeState.
  if (verdict === 'ALREADY_REJECT') found.tabValue = 'Wait_Submit';
  else Object.assign(found, { tabValue: verdict, deleteSign: verdict === 'Already_Fail' });
}

/** The lines of an order with the changes of a request, and the added lines. */
export function linesOf({ orderNo, productList = [] }: StoredChange): ChangeableLine[] {
  const { orderItemList } = toChangeableOrder(changeableOrder(orderNo));
  // Compares the state as well as the item, because a line is split by state and a request may
  // cancel just one part of it.
  const isGoing = ({ itemId, orderStatus }: StateQuantity): boolean =>
    (productList as StateQuantity[]).some((entry) => isCancelled(entry) && entry.itemId === itemId && entry.orderStatus === orderStatus);
  const held = orderItemList.map((line) => ({
    ...line,
    itemStatusList: line.itemStatusList?.map((part) => ({ ...part, operateStatus: isGoing(part) ? 'DELETE' : 'UNKNOWN' })),
  }));
  const added = (productList as ChangeableLine[]).filter(isNew);
  // Added lines follow the existing ones. Their total is computed here: 40 pieces at 14.5 give
  // 580.
  return [...held, ...added.map((line) => ({ ...line, dealTotalPrice: math.multiply(line.unitPrice, line.businessQuantity) }))];
}

// The first requests

/** An accepted order with one product on two lines. A part of it is already in production. */
function enterOrder(customerId: string, days: number): StoredOrder {
  const line = (materialId: string, orderQuantity: number, wanted: number): Body => ({
    materialId,
    orderQuantity,
    warehouseType: 'LOCAL_WAREHOUSE',
    demandDeliveryTime: `${inDays(wanted)} 00:00:00`,
  });
  const body = { customerId, orderMerchandiseDTO: [line('7001', 480, 20), line('7200', 300, 20), line('7001', 120, 45)] };
  const order = placeOrder(body, 'Sale', { createUser: 'wangfang', createDate: daysAgo(days, '15:40').getTime() });
  decide(order.orderNo, approver, 'Already_Ratify', daysAgo(days, '16:40'));
  // Lists begin with the newest order.
  orders.splice(orders.indexOf(order), 1);
  // Puts the order behind the last one that is newer. If none is newer, findLastIndex gives -1 and
  // the order goes to the front.
  orders.splice(orders.findLastIndex(({ createDate }) => createDate > order['createDate']) + 1, 0, order);
  setState(order, 'ACCEPT_ORDER_STATUS');
  // Of the 480 pieces on the first line, 120 are marked as in production and 60 as in the
  // warehouse. The example that cancels 120 in MAKING_ORDER_STATUS depends on this.
  order.orderMerchandiseDTO[0]!['ahead'] = { MAKING_ORDER_STATUS: 120, IN_THE_WAREHOUSE_ORDER_STATUS: 60 };
  return order;
}

/**
 * Counts down once per example. The 16 calls of enter use 15 to 0, where 15 means four days ago at
 * 13:25. A further call would give -1 and a malformed time, so raise the start when adding
 * examples.
 */
let age = 16;
function enter(order: StoredOrder, entry: OrderChangeEntry, createUser = 'wangfang'): StoredChange {
  age -= 1;
  return request({ orderNo: order.orderNo, ...entry }, createUser, daysAgo(Math.ceil(age / 4), `1${age % 4}:25`).getTime());
}

function waiting(...given: Parameters<typeof enter>): StoredChange {
  const entered = enter(...given);
  submit(entered.businessNo);
  return entered;
}

function fill(): void {
  const order = enterOrder('3106', 5);
  const other = enterOrder('3112', 5);
  const ids = ({ orderMerchandiseDTO }: StoredOrder) =>
    orderMerchandiseDTO.map(({ itemId, materialId: productId, productName }) => ({ itemId, productId, productName }));
  // The names follow the order of the lines in enterOrder: 480, 300 and 120 pieces.
  const [tiles, hinges, later] = ids(order);
  const [otherTiles, otherHinges] = ids(other);
  const quantity = (sufChangeQuantity: string) => ({ changeType: 'Quantity_Change', preChangeQuantity: 480, sufChangeQuantity }) as const;
  const price = (sufChangePrice: string) => ({ changeType: 'Price_Change', preChangeQuantity: 300, sufChangePrice }) as const;
  const payment = { changeType: 'Payment_Change', preChangePayment: 'CashOnDelivery', sufChangePayment: 'CashShip' } as const;
  const delivery = (line: typeof tiles, days: number) => ({
    ...line,
    preDeliveryDate: `${inDays(20)} 00:00:00`,
    sufDeliveryDate: inDays(days),
  });
  const dates = (...orderChangeDeliveryList: ReturnType<typeof delivery>[]) =>
    ({ changeType: 'Delivery_Change', orderChangeDeliveryList }) as const;
  const part = (line: typeof tiles, orderStatus: string, businessQuantity: number) => ({
    itemId: line?.itemId,
    orderStatus,
    businessQuantity,
    smallestUnitName: '片',
    operateStatus: 'DELETE',
  });
  const rollers = {
    productId: '7005',
    productCode: 'GJ-02',
    productName: '滚筒刷',
    unitName: '把',
    unitPrice: 14.5,
    orderQuantity: 40,
    businessQuantity: 40,
    dealTotalPrice: 580,
    operateStatus: 'ADD',
  };
  const products = (...productList: NonNullable<OrderChangeEntry['productList']>) =>
    ({ changeType: 'Product_Change', productList }) as const;

  // The second one belongs to a closed period, so it can't be deleted.
  for (const deleteSign of [true, false]) {
    // Both requests can ask for the same price, since a refusal leaves the line unchanged.
    const refused = waiting(order, { ...hinges, ...price('3') });
    decideOn(refused.businessNo, approver, 'Already_Fail');
    refused.deleteSign = deleteSign;
  }
  for (const entry of [{ ...otherHinges, ...price('6.2') }, dates(delivery(otherHinges, 30)), products(rollers)]) {
    // Approved at once, so these three really alter the second order before the later examples use
    // it.
    decideOn(waiting(other, entry).businessNo, approver, 'Already_Ratify');
  }

  waiting(order, { ...hinges, ...price('6.4') });
  waiting(other, { ...otherTiles, ...payment, sufChangePayment: 'CashShip' });
  waiting(order, { ...tiles, changeType: 'Design_Change' });
  // A request that another user has to approve, and only its author can cancel
  Object.assign(waiting(order, { ...tiles, ...quantity('600') }, 'zhaomingxuan'), { isStart: false, isAudit: false });
  waiting(order, products(part(later, 'ACCEPT_ORDER_STATUS', 120)));
  waiting(order, dates(delivery(tiles, 35)));

  enter(order, { ...tiles, ...quantity('400') });
  // The former payment terms are unknown.
  enter(order, { ...tiles, ...payment, preChangePayment: undefined });
  enter(order, products(part(tiles, 'MAKING_ORDER_STATUS', 120), rollers)).exceptionRemarks = '滚筒刷的单价已调整，请核对后再提交';
  enter(order, dates(delivery(tiles, 28), delivery(hinges, 28)));
  // The fields are emptied afterwards because request fills them from the order.
  Object.assign(enter(other, { ...otherTiles, ...quantity('500') }), {
    customerName: undefined,
    productName: undefined,
    merchandiseList: undefined,
    userId: undefined,
  });
}

// Stands last because it uses constants and counters from the whole module, which must be
// initialised first.
fill();
