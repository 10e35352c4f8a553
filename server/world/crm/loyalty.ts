/*
 * Derives the loyalty of customers from their ids and sets up gifts, points and exchanges.
 * `memberOf` computes a member on each call from `scoreOf`, so nothing about levels or totals is
 * stored, and the points of a member aren't the sum of the records in `points`. Gifts are stored:
 * `welfareWith` numbers each one and starts it as pending, and the decided ones at the start also
 * get an entry in the approvals.
 */
import type { Member, MemberLevel, MemberWelfare, PointExchange, PointRecord } from '@/api/records/crm/loyalty';
import { approver, decide } from '../approvals';
import { crmCustomers, type CrmRecord, sellers } from './customers';
import { offeredGoods, peopleOf } from './lifeCycle';
import { billNumber, daysAgo } from '../dates';
import { goods } from '../goods';

const levels: MemberLevel[] = ['DIAMOND_CUSTOMER', 'GOLD_CUSTOMER', 'SILVER_CUSTOMER', 'BRONZE_CUSTOMER'];

/** The loyalty of a customer, from 0 to 100. */
export const scoreOf = ({ companyId }: CrmRecord): number => 40 + ((Number(companyId) * 17) % 60);

export const memberOf = (customer: CrmRecord): Member & { customerId: string } => {
  const { companyId: customerId, companyName: customerName, logoUrl, phone, createDate } = customer;
  // From 40 to 99, as the remainder is at most 59. Id 12 gives 204 % 60 = 24, so a score of 64 and
  // 64 * 120 = 7680 points.
  const score = scoreOf(customer);
  // The level follows from the id alone and says nothing about the score. A score that 7 divides,
  // such as 70, leaves the year's amount unknown.
  return {
    customerId,
    customerName,
    logoUrl,
    phone,
    createDate,
    memberLevel: levels[Number(customerId) % 4],
    points: score * 120,
    yearAmount: score % 7 ? score * 5310.5 : undefined,
  };
};

export interface StoredWelfare extends MemberWelfare {
  id: string;
  welfareNo: string;
  status: NonNullable<MemberWelfare['status']>;
}

let serial = 9600;

/**
 * The entry is spread first, so that its sender can't choose the id, number or status. `days`
 * dates a gift back.
 */
export function welfareWith(entry: MemberWelfare, days = 0): StoredWelfare {
  // Increased before use, so the first id is 9601.
  const id = String(++serial);
  const date = daysAgo(days);
  return { ...entry, id, welfareNo: billNumber('HYFL', id, date), createDate: date.getTime(), status: 'APPROVAL_PENDING' };
}

const states = ['APPROVAL_PENDING', 'APPROVAL_PENDING', 'APPROVED', 'INVALID'] as const;

export const welfares: StoredWelfare[] = crmCustomers()
  .slice(0, 12)
  .map((customer, index) => {
    const { customerId, customerName, logoUrl, memberLevel: memberCategory } = memberOf(customer);
    const people = peopleOf(customer).slice(0, 1 + (index % 3));
    // The product comes from every second place in the goods. Twelve customers reach index 22, so
    // there must be at least 23 goods.
    const welfare = welfareWith(
      {
        customerId,
        customerName,
        logoUrl,
        memberCategory,
        ...offeredGoods(goods[index * 2]!),
        memberWelfareDetailDTOS: people.map(({ staffId, staffName }) => ({
          employeeId: staffId,
          employeeName: staffName,
          productQuantity: '2',
        })),
      },
      index,
    );
    const status = states[index % states.length]!;
    // The decision is filed under the gift's number, dated yesterday. The first decided gift is
    // two days old, so none is decided before it was made.
    if (status !== 'APPROVAL_PENDING')
      decide(welfare.welfareNo, approver, status === 'APPROVED' ? 'Already_Ratify' : 'Already_Fail', daysAgo(1));
    // Another user has to approve the second record.
    return { ...welfare, status, ...(index === 1 && { isAudit: false }) };
  });

/**
 * Three records for each customer, about twelve days apart. The first customer gets 100, 200 and
 * 300 points, 12, 24 and 36 days ago; the third record is a gift and has no order.
 */
export const points: (PointRecord & { purchaserId: string; staffId: string })[] = crmCustomers().flatMap((customer, place) =>
  [1, 2, 3].map((count) => {
    const { companyId, companyName: purchaserName, logoUrl } = customer;
    const { staffId, staffName } = sellers[place % sellers.length]!;
    const date = daysAgo(count * 12 + place);
    return {
      id: `${companyId}${count}`,
      purchaserId: companyId,
      purchaserName,
      logoUrl,
      staffId,
      staffName,
      createDate: date.getTime(),
      points: 100 * count + place,
      reason: count === 3 ? '活动赠送' : '订单积分',
      orderNo: count === 3 ? undefined : billNumber('XSDD', Number(companyId) + count, date),
    };
  }),
);

/**
 * Customers at even places have both exchanges, those at odd places only the second. The index is
 * counted after the cut, so that one then has quantity 1 and 200 points.
 */
export const exchanges: (PointExchange & { purchaserId: string })[] = crmCustomers().flatMap(
  ({ companyId, companyName: purchaserName, logoUrl }, place) =>
    ['工地手套', '保温水壶']
      .slice(place % 2)
      .map((exchangeName, index) => ({
        id: `${companyId}${index}`,
        purchaserId: companyId,
        purchaserName,
        logoUrl,
        createDate: daysAgo(place + index * 9).getTime(),
        exchangeName,
        quantity: index + 1,
        unitName: index ? '个' : '箱',
        points: 200 + index * 50,
      })),
);
