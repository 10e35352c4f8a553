import { inDays } from '../dates';
import type { Body } from '../record';

/** Coupons and red packets that suppliers have given to the company. */

interface Voucher {
  id: string;
  companyId: string;
  name: string;
  money: number;
  description: string;
  endDate: string;
  /** The lowest total for which the coupon can be used. */
  from: number;
}

export const coupons: Voucher[] = [
  { id: 'c1', companyId: '2001', name: '瓷砖满减券', money: 50, description: '满1000元可用', endDate: inDays(188), from: 1000 },
  { id: 'c2', companyId: '2001', name: '大单满减券', money: 600, description: '满10000元可用', endDate: inDays(97), from: 10_000 },
  { id: 'c3', companyId: '2003', name: '涂料满减券', money: 80, description: '满2000元可用', endDate: inDays(188), from: 2000 },
];

export const redEnvelopes: Voucher[] = [
  { id: 'r1', companyId: '2001', name: '新春红包', money: 8.8, description: '下单立减', endDate: inDays(66), from: 0 },
  { id: 'r2', companyId: '2001', name: '回馈红包', money: 18, description: '下单立减', endDate: inDays(66), from: 0 },
];

/** The orders that were placed. Each voucher pays for one of them. */
const placed: Body[] = [];

const vouchersOf = ({ policyCouponInfoDTOList, promoPolicyGetDTOS }: Body): Body[] => [
  ...(policyCouponInfoDTOList ?? []),
  ...(promoPolicyGetDTOS ?? []),
];

const isSpent = ({ id }: Body): boolean =>
  placed.some((order) => order['orderStatus'] !== 'INVALID_ORDER_STATUS' && vouchersOf(order).some((voucher) => voucher['id'] === id));

/** Pays a new order with its vouchers. It is refused if another order has used one meanwhile. */
export function spendVouchers(order: Body): void {
  const spent = vouchersOf(order).find(isSpent);
  if (spent) throw `${coupons.some(({ id }) => id === spent['id']) ? '优惠劵' : '红包'}“${spent['name']}”已被使用`;
  placed.push(order);
}

/** The vouchers that can still be chosen, and those that an order has already. */
export const unspent = <Each extends Voucher>(vouchers: Each[], chosen: Body[] = []): Each[] =>
  vouchers.filter((voucher) => !isSpent(voucher) || chosen.some(({ id }) => id === voucher.id));

export const couponsFor = (companyId: string, total: number): Voucher[] =>
  coupons.filter((coupon) => coupon.companyId === companyId && total >= coupon.from);

export const redEnvelopesOf = (companyId: string): Voucher[] => redEnvelopes.filter((packet) => packet.companyId === companyId);
