import { inDays } from '../dates';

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

export function couponsFor(companyId: string, total: number) {
  const usable = coupons.filter((coupon) => coupon.companyId === companyId && total >= coupon.from);
  return usable.map((coupon) => ({ ...coupon, enableQuantity: usable.length }));
}

export const redEnvelopesOf = (companyId: string): Voucher[] => redEnvelopes.filter((packet) => packet.companyId === companyId);
