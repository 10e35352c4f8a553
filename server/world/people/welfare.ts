/*
 * Assembles the vouchers shown to a user, grouped by type, from two sources: the coupons and red
 * envelopes of the ordering module, renamed to the fields used here, and fixed entries for cases
 * those lack. The mapping runs once on loading, so entries added to the source lists later do not
 * appear here. Dates are relative to the loading day.
 */
import type { Welfare, WelfareType } from '@/api/records/people/welfare';
import { billNumber, daysAgo, inDays } from '../dates';
import { coupons, redEnvelopes } from '../ordering/vouchers';

/** The company's coupons, points and gifts from suppliers, with those that are used up or can be exchanged. */

const year = { startDate: inDays(-176), endDate: inDays(188) };

/**
 * In the mapped coupons endDate follows the spread of year and so replaces its end, while the
 * start 176 days ago remains. A name that starts with 涂料 gets the paint class and picture, any
 * other the tile class. Envelope numbers count from 1 by position. Entries with disabled set also
 * have an end in the past, and some entries leave out dates or values on purpose, so readers must
 * cope with undefined.
 */
export const welfare: Record<WelfareType, Welfare[]> = {
  COUPON: [
    // A coupon without an end or conditions
    { id: 'c9', couponName: '周年庆抵用券', couponPrice: 20 },
    ...coupons.map(({ id, name, money, from, endDate }) => ({
      id,
      couponName: name,
      couponPrice: money,
      couponNeedPrice: from,
      singleNumber: 1,
      ...year,
      endDate,
      ...(name.startsWith('涂料')
        ? { className: '涂料', brandName: '云彩', pic: 'goods/paint.png' }
        : { className: '瓷砖', brandName: '禾砖' }),
    })),
    {
      id: 'c8',
      couponName: '工具满减券',
      couponPrice: 10,
      couponNeedPrice: 200,
      singleNumber: 2,
      className: '工具',
      pic: 'goods/tools.png',
      ...year,
    },
    {
      id: 'c7',
      couponName: '春季满减券',
      couponPrice: 30,
      couponNeedPrice: 500,
      singleNumber: 1,
      className: '瓷砖',
      disabled: true,
      startDate: inDays(-298),
      endDate: inDays(-207),
    },
  ],
  RED_ENVELOPE: [
    ...redEnvelopes.map(({ id, money, endDate }, index) => ({
      id,
      couponPrice: money,
      exchangeNumber: billNumber('HB', index + 1, daysAgo(23)),
      startDate: inDays(-23),
      endDate,
    })),
    { id: 'r8', couponPrice: 5, exchangeNumber: billNumber('HB', 1, daysAgo(237)) },
    {
      id: 'r9',
      couponPrice: 6.6,
      exchangeNumber: billNumber('HB', 88, daysAgo(338)),
      disabled: true,
      startDate: inDays(-338),
      endDate: inDays(-307),
    },
  ],
  EXCHANGE_VOUCHER: [
    {
      id: 'e1',
      goodsName: '瓷砖切割机',
      couponPrice: 299,
      exchangeNumber: billNumber('DH', 1, daysAgo(53)),
      pic: 'goods/tools.png',
      ...year,
    },
    // Gifts without a picture, and one without a value
    {
      id: 'e2',
      goodsName: '环保内墙涂料 5千克装体验装（含滚筒与托盘）',
      couponPrice: 68.5,
      exchangeNumber: billNumber('DH', 7, daysAgo(47)),
      pic: undefined,
      ...year,
    },
    {
      id: 'e3',
      goodsName: '新品样砖',
      couponPrice: undefined,
      exchangeNumber: billNumber('DH', 3, daysAgo(21)),
      pic: 'goods/tiles.png',
      startDate: undefined,
      endDate: undefined,
    },
  ],
};
