import { call } from '@/api/endpoint';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import type { Member, MemberLevel } from '@/api/records/crm/loyalty';
import { unit } from '@/core/unit';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { amountOf } from '../kit/amount';

/** The levels of members, the highest first. */
export const memberLevels: { label: string; value: MemberLevel }[] = [
  { label: '钻石客户', value: 'DIAMOND_CUSTOMER' },
  { label: '黄金客户', value: 'GOLD_CUSTOMER' },
  { label: '白银客户', value: 'SILVER_CUSTOMER' },
  { label: '青铜客户', value: 'BRONZE_CUSTOMER' },
];

export const members: Kind<Member> = {
  title: '会员管理',
  tabs: memberLevels.map(({ label, value }) =>
    tab<Member>({
      title: label,
      value,
      detail: noDetail,
      list: call(crmSatisfaction.getMemberPage, { memberLevel: value }),
      owner: ({ customerName, logoUrl, phone, createDate }) => ({
        company: { name: customerName, avatar: logoUrl, tel: phone, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
      }),
      facts: ({ points, yearAmount }) => [
        ['会员积分', String(points ?? '')],
        ['本年成交额', amountOf(yearAmount)],
      ],
    }),
  ),
};
