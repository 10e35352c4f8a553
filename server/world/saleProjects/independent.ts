/*
 * Takes sales orders with typed prices from application to acceptance. applyFor makes an order
 * that can be changed until it is submitted; decideOn then rejects it back to that state, makes it
 * invalid or accepts it. From a total of 100,000 on, an agreement by anyone but the approver needs
 * a second one from the approver. Acceptance moves the order from the shared `applications` array
 * to `orders`, and until then orderStatus and isApprovedOnce carry its progress. Sample orders go
 * through these functions when the module loads.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { PricingSubject } from '@/api/records/saleProjects/independentOrders';
import { toPayTerm } from '@/vocabulary/orders';
import { approver, askFor, decide, passOn, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo, inDays, midnightIn } from '../dates';
import { findGoods, packingText } from '../goods';
import { awaitGoods } from '../ordering/consignments';
import { applications, createOrder, orders, repriceOrder, setState, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import { type Body, refuse } from '../record';
import { findStaff } from '../staff';

/** Sales orders with typed prices. Large orders also need the general manager's approval. */

const large = 100_000;
/**
 * Accepted orders share `orders` with other sales, and independentOrders picks them out by this
 * value.
 */
const typedPrices = 'OrderCategory_Autonomous_Pricing_Order';

/**
 * applyFor looks its subject up here, so a new PricingSubject needs an entry too.
 */
export const approvalTypes = { GENERAL_ORDER: 'AUTONOMOUS_PRICING_ORDER', GRADE_GROUP: 'GRADE_PRICING_ORDER' } as const;

interface Applying {
  createUser: string;
  createDate?: WrittenDate;
}

/**
 * The order has to be created first, because its application number takes the last four characters
 * of the new orderId. An explicit createDate dates both the order and that number.
 */
export function applyFor(subject: PricingSubject, body: Body, { createUser, createDate = Date.now() }: Applying): StoredOrder {
  const order = createOrder(body, 'Sale', { createUser, createDate, pricing: 'typed' });
  const sourceBillNo = billNumber('ZZ', order.orderId.slice(-4), new Date(createDate));
  // The creator stands first, since staffName below comes from the first entry. An unknown user
  // gives an undefined name instead of an error.
  const managers = [createUser, 'zhaomingxuan'].map((userName) => ({ staffName: findStaff(userName)?.staffName }));
  Object.assign(order, {
    sourceBillNo,
    pageType: subject,
    sourceOrderEnum: typedPrices,
    approvalType: approvalTypes[subject],
    deleteSign: true,
    purchaseEnterpriseName: findPartner(body['customerId'])?.companyName,
    staffDTOS: managers,
    staffName: managers[0]?.staffName,
  });
  setState(order, 'Wait_Submit');
  withhold(sourceBillNo);
  // acceptOrder later searches this array for the order by identity, so the entry has to stay the
  // same object and not become a copy.
  applications.unshift(tellAsked(order, sourceBillNo));
  return order;
}

/**
 * A caller that sends one number can put either kind in orderNo, because it then stands in for
 * sourceBillNo as well. Accepted orders have left the array and are refused like unknown ones.
 */
function findApplication({ orderNo, sourceBillNo = orderNo }: Body): StoredOrder {
  return (
    applications.find((order) => order.orderNo === orderNo || order['sourceBillNo'] === sourceBillNo) ?? refuse('订单不存在或已被处理')
  );
}

/**
 * A rejected order is in Wait_Submit again, so it can be repriced here and then submitted once
 * more.
 */
export function changeApplication(body: Body): void {
  const order = findApplication(body);
  if (order.orderStatus !== 'Wait_Submit') throw '订单已提交，不能修改';
  repriceOrder(order, body);
}

export function submitApplication(asked: Body): void {
  const order = findApplication(asked);
  if (order.orderStatus !== 'Wait_Submit') throw '订单已经提交过了';
  setState(order, 'PENDING_REVIEW_ORDER_STATUS');
  askFor(order['sourceBillNo']);
}

/**
 * Replaces all terms together: if payDetailList is absent, earlier instalments give way to an
 * empty list. Terms can be set while the order is under approval, so an approver stopped by
 * 'UnKnown' in decideOn can have them added and try again.
 */
export function defineTerms({ orderNo, paymentTerms }: Body): void {
  const { payTerm, payDetailList = [], maxPayDayAfterReceipt } = paymentTerms as Body;
  Object.assign(findApplication({ orderNo }), { payTerm: toPayTerm(payTerm), maxPayDayAfterReceipt, paymentTerms: { payDetailList } });
}

/** Whether an order waits for this user. After the first approval, it waits for the general manager. */
const waitsFor = (order: StoredOrder, userName: string): boolean => !order['isApprovedOnce'] || userName === approver;

/**
 * A verdict other than 'Already_Ratify' and 'Reject' makes the order invalid. A total of 99,999 is
 * accepted at the first agreement, while 100,000 needs the approver.
 */
export function decideOn(asked: Body, userName: string, verdict: string, remark?: string): void {
  const order = findApplication(asked);
  if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS' || !waitsFor(order, userName)) throw '订单已经审批过了';
  // Applies to the first decision; for the second, waitsFor has already let through the approver
  // alone.
  if (!order['isApprovedOnce']) requireAsked(order);
  const isAgreed = verdict === 'Already_Ratify';
  // Stands before decide, so an agreement without payment terms leaves no recorded decision
  // behind. The other verdicts need no terms.
  if (isAgreed && order['payTerm'] === 'UnKnown') throw '未设置付款条件';
  decide(order['sourceBillNo'], userName, verdict === 'Reject' ? 'ALREADY_REJECT' : verdict, new Date(), remark);
  if (verdict === 'Reject') setState(order, 'Wait_Submit');
  else if (!isAgreed) setState(order, 'INVALID_ORDER_STATUS');
  else if (order['orderDealTotalPrice'] >= large && userName !== approver) {
    // orderStatus stays the same after the first agreement, so this flag is what tells the second
    // step from the first.
    order['isApprovedOnce'] = true;
    passOn(order['sourceBillNo']);
  } else {
    acceptOrder(order, 'ACCEPT_ORDER_STATUS', userName);
    awaitGoods(order);
  }
}

/** Accepts an order, which then continues like all sales orders, and can't be deleted any more. */
function acceptOrder(order: StoredOrder, state: StoredOrder['orderStatus'], userName: string): void {
  // Decisions so far were recorded under sourceBillNo; the accepted order gets one under its own
  // orderNo as well.
  decide(order.orderNo, userName, 'Already_Ratify');
  // The order must still be in the array, as splice with an index of -1 would take out the last
  // entry instead.
  applications.splice(applications.indexOf(order), 1);
  order['deleteSign'] = false;
  setState(order, state);
  orders.unshift(order);
}

/** An order as a user sees it. */
export function seenBy(userName: string): (order: StoredOrder) => Body {
  // Returns a copy, so one user's view leaves the stored order unchanged. After a first agreement,
  // the approver still sees the pending state and everyone else sees 'In_Approval'.
  return (order) => ({
    ...order,
    isAudit: order['isApprovedOnce'] ? undefined : order['isAudit'],
    orderStatus: order.orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && !waitsFor(order, userName) ? 'In_Approval' : order.orderStatus,
    discountTotalPrice: order['orderDealTotalPrice'],
  });
}

export const independentOrders = (): StoredOrder[] => [
  ...applications,
  ...orders.filter(({ sourceOrderEnum }) => sourceOrderEnum === typedPrices),
];

// The first records

interface Entered {
  productId: string;
  quantity: number;
  unitPrice: number;
  warehouse?: [warehouseId: string, warehouseName: string];
  /**
   * Spread last in lineOf, so these fields win over the ones set there.
   */
  grade?: Body;
}

function lineOf({ productId, quantity, unitPrice, warehouse, grade }: Entered): Body {
  // The product must exist. Its first packing is used, and goods without packings get no packing
  // fields at all.
  const [packing] = findGoods(productId)!.packings;
  return {
    materialId: productId,
    orderQuantity: quantity,
    unitPrice,
    ...(packing && { packageValueList: packingText(packing), packingUnitDTOList: [packing] }),
    ...(warehouse
      ? { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: warehouse[0], warehouseName: warehouse[1] }
      : { warehouseType: 'LOCAL_WAREHOUSE' }),
    demandDeliveryTime: midnightIn(20),
    ...grade,
  };
}

/**
 * Counted down before use, so the order of the calls sets the dates: the first order is 12 days
 * old and the 13th, the last in fill, is from today. Further samples need a higher start.
 */
let age = 13;
function enter(subject: PricingSubject, customerId: string, lines: Entered[], createUser = 'wangfang'): StoredOrder {
  age -= 1;
  const createDate = daysAgo(age, '10:20').getTime();
  return applyFor(subject, { customerId, orderMerchandiseDTO: lines.map(lineOf) }, { createUser, createDate });
}

/**
 * The terms are assigned directly after submission, so they can also hold fields such as
 * deleteSign that defineTerms doesn't take.
 */
function submitted(order: StoredOrder, terms: Body = {}): StoredOrder {
  submitApplication(order);
  return Object.assign(order, terms);
}

/**
 * Skips the checks of decideOn and the call of awaitGoods, so a sample can start in a later state
 * such as 'MAKING_ORDER_STATUS'.
 */
function approved(order: StoredOrder, state: StoredOrder['orderStatus']): void {
  decide(order['sourceBillNo'], approver, 'Already_Ratify');
  acceptOrder(order, state, approver);
}

const onDelivery = { payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: 15 };
const eastern: [string, string] = ['8101', '华东中转仓'];

/** Five instalments. The last one includes the remaining cents. */
function fiveInstalments(total: number): Body {
  // Rounding down keeps the first four parts from exceeding the total: 1003.55 gives four parts of
  // 200 and a last one of 203.55. The last part is rounded to cents because the subtraction can
  // leave a floating-point remainder.
  const fifth = Math.floor(total / 5);
  const payDetailList = [1, 2, 3, 4, 5].map((payNumber) => ({
    payNumber,
    payTime: inDays(30 * payNumber),
    payMoney: payNumber < 5 ? fifth : Math.round((total - 4 * fifth) * 100) / 100,
  }));
  return { payTerm: 'Installment', paymentTerms: { payDetailList } };
}

/**
 * The diameter range is written out in both the numbers and the text, so a change has to be made
 * in both.
 */
const pipes = (from: number, to: number): Body => ({
  orderProductGradeDTOS: [{ groupId: 'G5061', groupName: '管材一级', lengthMin: from, lengthMax: to, diameterMin: 25, diameterMax: 32 }],
  lengthRangeStr: `长度${from}m~${to}m`,
  diameterRangeStr: '直径25mm~32mm',
});

function fill(): void {
  const tiles = { productId: '7001', quantity: 480, unitPrice: 17.8 };
  const hinges = { productId: '7200', quantity: 300, unitPrice: 6.5 };
  const pipe = { productId: '7301', quantity: 200, unitPrice: 15.9 };

  enter('GENERAL_ORDER', '3106', [tiles, hinges]);
  // This order has a markup, since its goods come from a warehouse elsewhere.
  Object.assign(enter('GENERAL_ORDER', '3108', [{ ...tiles, warehouse: eastern }]), {
    orderRemarks: '分两车送货',
    orderAccessory: 'goods/tiles.png',
    orderAccessoryName: '样砖照片',
    ...onDelivery,
  });
  submitted(enter('GENERAL_ORDER', '3109', [hinges], 'zhaomingxuan'));
  const planned = submitted(enter('GENERAL_ORDER', '3110', [tiles, { productId: '7003', quantity: 600, unitPrice: 12.35 }]));
  // Needs the total of the finished order. Goods for 480 × 17.8 + 600 × 12.35 = 15,954 give four
  // parts of 3,190 and a last one of 3,194.
  Object.assign(planned, fiveInstalments(planned['orderDealTotalPrice']));
  // Two orders that another user has to approve, and only their author can cancel
  for (const author of ['wangfang', 'zhaomingxuan']) {
    // 8,000 × 17.8 is 142,400, above `large`, so the agreement below is just the first of two.
    const order = submitted(enter('GENERAL_ORDER', '3103', [{ ...tiles, quantity: 8000 }], author), onDelivery);
    decideOn(order, 'linjianjun', 'Already_Ratify');
  }
  // An order with one product on two lines, five instalments, and a part that is already paid
  const accepted = submitted(enter('GENERAL_ORDER', '3112', [hinges, tiles, { ...tiles, quantity: 120, unitPrice: 18.2 }]));
  // ordercutbillTotalPrice is the sum of the two bills, 600 and 260.5, written by hand, so they
  // have to change together.
  Object.assign(accepted, fiveInstalments(accepted['orderDealTotalPrice']), {
    useCutBillFlag: 'UseCutBill',
    ordercutbillTotalPrice: 860.5,
    orderCutbillDTOS: [
      { orderNo: billNumber('GZ', 12, daysAgo(48)), cutbillPrice: 600 },
      { orderNo: billNumber('GZ', 7, daysAgo(35)), cutbillPrice: 260.5 },
    ],
  });
  approved(accepted, 'ACCEPT_ORDER_STATUS');
  // The second one belongs to a closed period, so it can't be deleted.
  for (const deleteSign of [true, false]) {
    const refused = submitted(enter('GENERAL_ORDER', '3114', [hinges]), { deleteSign });
    decideOn(refused, approver, 'Already_Fail');
  }

  // One product in two lengths
  enter('GRADE_GROUP', '3108', [
    { ...pipe, grade: pipes(3, 4) },
    { ...pipe, quantity: 80, unitPrice: 21.5, grade: pipes(4, 6) },
  ]);
  submitted(enter('GRADE_GROUP', '3106', [{ ...pipe, grade: pipes(3, 6) }]), onDelivery);
  approved(submitted(enter('GRADE_GROUP', '3108', [{ ...pipe, grade: pipes(3, 6) }]), onDelivery), 'ACCEPT_ORDER_STATUS');
  approved(submitted(enter('GRADE_GROUP', '3107', [{ ...pipe, grade: pipes(3, 4) }]), onDelivery), 'MAKING_ORDER_STATUS');
}

// Has to follow the constants above, since fill reads `age`, `onDelivery` and others that don't
// exist before their lines have run.
fill();
