import type { Welfare, WelfareType } from '@/api/welfare';
import { coupons, redEnvelopes } from './vouchers';

/** What users hold: all that suppliers have given the company, and what of it is used up or can be exchanged. */

const year = { startDate: '2026-07-01', endDate: '2027-06-30' };

export const welfare: Record<WelfareType, Welfare[]> = {
  COUPON: [
    // Nobody says until when, nor for what.
    { id: 'c9', couponName: '周年庆抵用券', couponPrice: 20 },
    ...coupons.map(({ id, name, money, from, endDate }) => ({
      ...{ id, couponName: name, couponPrice: money, couponNeedPrice: from, singleNumber: 1, startDate: '2026-07-01', endDate },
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
      startDate: '2026-03-01',
      endDate: '2026-05-31',
    },
  ],
  RED_ENVELOPE: [
    ...redEnvelopes.map(({ id, money, endDate }, index) => ({
      id,
      couponPrice: money,
      exchangeNumber: `HB2026120${index + 1}`,
      startDate: '2026-12-01',
      endDate,
    })),
    { id: 'r8', couponPrice: 5, exchangeNumber: 'HB20260501' },
    { id: 'r9', couponPrice: 6.6, exchangeNumber: 'HB20260188', disabled: true, startDate: '2026-01-20', endDate: '2026-02-20' },
  ],
  EXCHANGE_VOUCHER: [
    { id: 'e1', goodsName: '瓷砖切割机', couponPrice: 299, exchangeNumber: 'DH20261101', pic: 'goods/tools.png', ...year },
    // Without a picture, and one without a value.
    {
      id: 'e2',
      goodsName: '环保内墙涂料 5千克装体验装（含滚筒与托盘）',
      couponPrice: 68.5,
      exchangeNumber: 'DH20261107',
      pic: null,
      ...year,
    },
    {
      id: 'e3',
      goodsName: '新品样砖',
      couponPrice: null,
      exchangeNumber: 'DH20261203',
      pic: 'goods/tiles.png',
      startDate: null,
      endDate: null,
    },
  ],
};
