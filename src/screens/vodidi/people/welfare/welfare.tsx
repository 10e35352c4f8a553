import React from 'react';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { Welfare, WelfareType } from '@/api/records/people/welfare';
import type { PictureSource } from '@/components/base/KtImage';
import { pictures } from '@/components/pictures';
import { unit } from '@/core/unit';
import { type CardProps, type Kind, noDetail, tab } from '@/documents/kind';
import { WelfareCard, type WelfareLook } from './WelfareCard';

const pictureOf = ({ pic }: Welfare): PictureSource | undefined => (pic ? { uri: unit.getUploadUrl(pic) } : undefined);

const periodOf = ({ startDate, endDate }: Welfare): string => [startDate, endDate].map((date) => unit.formatDate(date)).join('-');

const coupon: WelfareLook = {
  ground: pictures.coupon,
  picture: pictureOf,
  name: ({ couponName }) => couponName,
  lines: (item) => [
    `满${item.couponNeedPrice ?? 0}元使用1张`,
    `单次可用${item.singleNumber ?? 0}张`,
    ...(item.startDate && item.endDate ? [periodOf(item)] : []),
  ],
  foot: ({ className, brandName }) => `抵用商品：${unit.getFormatShowName([className, brandName])}`,
};

const redEnvelope: WelfareLook = {
  ground: pictures.couponRed,
  picture: () => pictures.redEnvelope,
  name: () => '现金红包',
  lines: (item) => [`红包编号：${item.exchangeNumber ?? ''}`, periodOf(item)],
};

const exchangeVoucher: WelfareLook = {
  ground: pictures.coupon,
  picture: (item) => pictureOf(item) ?? pictures.defaultProduct,
  name: ({ goodsName }) => goodsName,
  lines: (item) => [`兑换券编号：${item.exchangeNumber ?? ''}`, periodOf(item)],
};

const welfareOf = (title: string, welfareType: WelfareType, look: WelfareLook) =>
  tab({
    title,
    value: welfareType,
    list: call(account.getWelfarePage, { welfareType }),
    detail: noDetail,
    total: (count) => `共有${count}项福利`,
    Card: ({ doc }: CardProps<Welfare>) => <WelfareCard item={doc} look={look} />,
  });

/** Coupons, red envelopes and vouchers with which the user can buy something. */
export const welfare: Kind<Welfare> = {
  title: '我的福利',
  tabs: [
    welfareOf('抵用券', 'COUPON', coupon),
    welfareOf('红包', 'RED_ENVELOPE', redEnvelope),
    welfareOf('兑换券', 'EXCHANGE_VOUCHER', exchangeVoucher),
  ],
};
