import { type Consignment, sendAway } from '../ordering/consignments';
import { billNumber, daysAgo, midnightIn } from '../dates';
import type { StoredOrder } from '../ordering/orders';
import type { Body } from '../record';
import { decideOn, enterSpecial, type SpecialGoods, submitSpecial } from './specialOrders';

/** Cupboards, doors and floors that customers have configured. */

export const configuredKinds = [
  { orderCategory: 'CONFIGURED_ORDER', approvalType: 'CONFIGURED_ORDER_APPROVAL' },
  { orderCategory: 'SENIOR_CONFIGURED_ORDER', approvalType: 'SENIOR_CONFIGURED_ORDER_APPROVAL' },
] as const;

const cupboard: readonly SpecialGoods[] = [
  ['7701', 24, 196, { stardName: '2400×600', modelName: 'YG-24', customMateriaName: '胡桃木饰面', demandDeliveryTime: midnightIn(18) }],
  ['7202', 96, 4.5, { modelName: '缓冲型', demandDeliveryTime: midnightIn(16) }],
  ['7203', 48, 18.6],
];
const door: readonly SpecialGoods[] = [
  ['7700', 12, 268, { stardName: '2100×900', customMateriaName: '白橡木', demandDeliveryTime: midnightIn(25) }],
  ['7205', 12, 128],
  ['7506', 6.5, 32, { colorName: '哑光' }],
];
/** Goods with a total of 300.30. */
const sample: readonly SpecialGoods[] = [
  ['7701', 1, 240.3],
  ['7200', 10, 6],
];

const onDelivery = { payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: 15 };
const inTwo = (total: number): Body => {
  const first = Math.round(total / 3);
  const terms = {
    firstPayTime: midnightIn(10),
    firstPayMoney: first,
    secondPayTime: midnightIn(40),
    secondPayMoney: Number((total - first).toFixed(2)),
  };
  return { payTerm: 'Installment', paymentTerms: terms, ...terms };
};

const signed = {
  contractEditDTO: { contractName: '整装供货合同', contractNo: billNumber('HT', 31, daysAgo(36)), wordPath: 'contracts/signed.pdf' },
};
const withoutFile = { contractEditDTO: { contractName: '样板间合同', contractNo: billNumber('HT', 7, daysAgo(22)), wordPath: undefined } };

/** Adds orders of one kind in all states. */
function fill({ orderCategory, approvalType }: (typeof configuredKinds)[number]): void {
  let age = 30;
  const enter = (customerId: string, lines: readonly (readonly SpecialGoods[])[], more: Body = {}): StoredOrder => {
    age -= 1;
    const order = enterSpecial({ orderCategory, approvalType, customerId, lines, createDate: daysAgo(age, '14:05').getTime() });
    return Object.assign(order, more);
  };
  const submitted = (...given: Parameters<typeof enter>): StoredOrder => {
    const order = enter(...given);
    submitSpecial({ orderNoList: [order.orderNo] });
    return order;
  };
  const decided = (state: StoredOrder['orderStatus'], ...given: Parameters<typeof enter>): StoredOrder => {
    const order = submitted(...given);
    decideOn(order, state, daysAgo(age, '16:30'));
    return order;
  };
  const sent = (state: Consignment['orderStatus'], ...given: Parameters<typeof enter>): Consignment =>
    sendAway(decided('IN_THE_WAREHOUSE_ORDER_STATUS', ...given), state, age);

  decided('INVALID_ORDER_STATUS', '3114', [sample]);
  const returned = sent('RETURN_ORDER_STATUS', '3109', [door], onDelivery);
  returned['returnApplyNo'] = billNumber('TH', orderCategory.length);
  sent('STORAGE_ORDER_STATUS', '3106', [cupboard], onDelivery);
  sent('THE_ARRIVAL_ORDER_STATUS', '3110', [door], onDelivery);
  // The carrier has weighed this consignment.
  Object.assign(sent('ON_THE_WAY_ORDER_STATUS', '3106', [cupboard], onDelivery), {
    lgsCompany: '顺达物流',
    sumVolume: 3.2,
    sumWeight: 861,
  });
  sent('LOADING_ORDER_STATUS', '3108', [door], onDelivery);
  // This customer's own system is connected.
  sent('TO_BE_DELIVERED_ORDER_STATUS', '3101', [sample], { connectionFlag: 'connect', payTerm: 'CashShip' });
  sent('TO_BE_DELIVERED_ORDER_STATUS', '3106', [cupboard, door], onDelivery);
  decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3108', [door], onDelivery);
  decided('IN_THE_WAREHOUSE_ORDER_STATUS', '3106', [cupboard, door], { ...onDelivery, ...signed });
  decided('MAKING_ORDER_STATUS', '3112', [cupboard], onDelivery);
  decided('PENDING_ORDER_STATUS', '3109', [door], onDelivery);
  decided('ACCEPT_ORDER_STATUS', '3110', [cupboard], { ...onDelivery, earnestMoney: 1000 });
  const planned = submitted('3112', [door], { ...signed, isPayed: true });
  Object.assign(planned, inTwo(planned['orderDealTotalPrice']));
  submitted('3106', [cupboard, sample], { ...onDelivery, ...withoutFile });
  // The second line waits for another approver.
  const partly = submitted('3108', [cupboard, door], onDelivery);
  partly.orderMerchandiseDTO[1]!['approvalFlag'] = false;
  enter('3109', [door], { ...onDelivery, ...signed, earnestMoney: 500 });
  enter('3106', [sample]);
  // A draft with hardly any data
  Object.assign(enter('3110', [cupboard]), {
    contractEditDTO: undefined,
    earnestMoney: undefined,
    staffDTOS: undefined,
    isPayed: undefined,
    tax: undefined,
  });
}

configuredKinds.forEach(fill);
