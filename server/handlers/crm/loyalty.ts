/*
 * Answers requests about members, their welfare bills, points and loyalty. A welfare bill runs
 * through course, which finds it by id and moves it between the statuses named there; the form is
 * written onto an existing bill only while that bill is pending. Ranks and monthly scores are
 * worked out from the customers at each request and not stored.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { MemberWelfare, RecordView } from '@/api/records/crm/loyalty';
import { crmCustomers, findCrmCustomer } from '../../world/crm/customers';
import { peopleOf } from '../../world/crm/lifeCycle';
import { exchanges, memberOf, points, scoreOf, welfares, welfareWith } from '../../world/crm/loyalty';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: welfares,
  id: 'id',
  billNo: 'welfareNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'APPROVAL_PENDING', passed: 'APPROVED', failed: 'INVALID' },
  kind: { type: 'CrmMemberWelfare', name: '会员福利', path: 'CrmLoyaltyMemberWelfare' },
});

/** The form data without the labels of its choices. */
const entryOf = ({ rel: _rel, label: _label, value: _value, ...entry }: MemberWelfare & Body): MemberWelfare => entry;

interface Scored {
  purchaserId: string;
  points?: string | number;
  createDate?: WrittenDate;
}

/** The single records, or the sum for each customer. */
function summed<Row extends Scored>(rows: Row[], type: RecordView): (Row & { times?: number })[] {
  // With no type the rows pass through as they are. Otherwise records of 5 and '10' for one
  // purchaser become one row with points 15 and times 2; without Number, text would be joined
  // instead of added.
  if (!type) return rows;
  return unique(rows, 'purchaserId').map((row) => {
    const own = rows.filter(({ purchaserId }) => purchaserId === row.purchaserId);
    return { ...row, points: own.reduce((sum, each) => sum + Number(each.points), 0), times: own.length };
  });
}

/**
 * A sort key rather than a count of days. On 06-15 the birthday 1990-06-20 gives 620, while
 * 1985-03-02, already past this year, gives 10302 and sorts behind. A birthday today comes first.
 * The sv locale writes YYYY-MM-DD, so month and day can be compared as text.
 */
const daysTo = (birthday: string): number => {
  const day = birthday.slice(5);
  const today = new Date().toLocaleDateString('sv').slice(5);
  return Number(day < today) * 10_000 + Number(day.replace('-', ''));
};

/**
 * Lists the first day of each month between both bounds, these included, up to 36: 2024-11 to
 * 2025-01 gives 2024-11-01, 2024-12-01 and 2025-01-01. The upper bound is compared as text and
 * needs a two-digit month.
 */
const months = (from: string, to: string): string[] => {
  const [year = 0, month = 1] = from.split('-').map(Number);
  const all = Array.from({ length: 36 }, (_, index) => new Date(year, month - 1 + index, 1, 12));
  return all.map((date) => date.toLocaleDateString('sv')).filter((date) => date.slice(0, 7) <= to.slice(0, 7));
};

/**
 * Pads a single-digit month that is followed by a day: 2024-3-05 becomes 2024-03-05.
 */
const twoDigits = (day: string): string => day.replace(/-(\d)(?=-)/, '-0$1');

/** Members, their benefits, and their loyalty. */
export const crmLoyalty = {
  crmSatisfaction: {
    getMemberPage: (asked) => page(search(crmCustomers().map(memberOf), asked), asked),
    getMemberStaffPage: ({ customerId, ...asked }) => {
      const customer = findCrmCustomer(customerId);
      return page(customer ? search(peopleOf(customer), asked) : [], asked);
    },
    getMemberWelfarePage: (asked) => page(search(welfares.filter(isWithin(asked)), asked), asked),
    getMemberWelfareDetail: (asked) => search(welfares, asked)[0] ?? refuse('单据不存在或已被删除'),
    addMemberWelfare: (entry) => {
      const welfare = welfareWith(entryOf(entry));
      // The bill has to be added before submit can find it by id.
      course.add(welfare);
      course.submit(welfare.id);
    },
    updateMemberWelfare: (entry) => {
      const welfare = course.find(entry.id);
      if (welfare.status !== 'APPROVAL_PENDING') refuse('单据状态已变更，请刷新后重试');
      // status comes last so that the form cannot overwrite the state of the bill.
      Object.assign(welfare, entryOf(entry), { status: welfare.status });
    },
    cancelMemberWelfare: ({ id }) => course.cancel(id),
    approveMemberWelfare: ({ id, status, approvalRemark }, userName) => course.decide(id, status, userName, approvalRemark),
    deleteMemberWelfare: ({ id }) => course.remove(id),

    getCustomerBirthdayPage: (asked) => {
      const people = crmCustomers().flatMap((customer) =>
        peopleOf(customer).map(({ staffId: id, ...person }) => ({ ...person, id, customerName: customer.companyName })),
      );
      const known = people.filter(({ birthday }) => birthday).sort((one, other) => daysTo(one.birthday!) - daysTo(other.birthday!));
      return page(search(known, asked), asked);
    },
    // The period and the search are applied before summing, so points and times cover only the
    // matching records.
    getLoyaltyPointPage: ({ type, ...asked }) => page(summed(search(points.filter(isWithin(asked)), asked), type), asked),
    getLoyaltyPointExchangePage: ({ type, ...asked }) => page(summed(search(exchanges.filter(isWithin(asked)), asked), type), asked),

    getLoyaltyRankPage: (asked) => {
      const ranked = crmCustomers()
        .sort((one, other) => scoreOf(other) - scoreOf(one))
        .map((customer, index) => {
          const { customerId, customerName, yearAmount: orderAmount } = memberOf(customer);
          const loyaltyScore = scoreOf(customer);
          // rank is set before the search, so a customer looked up by name keeps the place held
          // among all. A score of 80 gives floor(80 / 6) = 13 order times.
          return { rank: index + 1, customerId, customerName, loyaltyScore, orderTimes: Math.floor(loyaltyScore / 6), orderAmount };
        });
      return page(search(ranked, asked), asked);
    },
    getComprehensiveValueCustomerPage: (asked) => page(search(crmCustomers().map(memberOf), asked), asked),
    getLoyaltyCustomerComplainProportion: ({ monthTime }) => {
      const month = Number(monthTime.split('-')[1]);
      // The rates add up to 100 in each month, as the first gains what the third loses: March
      // gives 48, 35, 17 and 0.
      return [
        { rankEnum: '高忠诚度', rate: 45 + month },
        { rankEnum: '中忠诚度', rate: 35 },
        { rankEnum: '低忠诚度', rate: 20 - month },
        { rankEnum: '待评估', rate: 0 },
      ];
    },
    getCustomerComprehensiveValue: ({ customerId, startMonth, endMonth, startTime = startMonth, endTime = endMonth }) => {
      const customer = findCrmCustomer(customerId);
      if (!customer) return [];
      const score = scoreOf(customer);
      // Keeps the months that lie in both ranges. The offsets start 0, 7, 3 by position, so a
      // score of 95 gives 95, 100 (capped) and 98.
      return {
        customerComprehensiveValueDTOS: months(twoDigits(startTime), twoDigits(endTime))
          .filter((month) => months(twoDigits(startMonth), twoDigits(endMonth)).includes(month))
          .map((monthTime, index) => ({ monthTime, loyaltyScore: Math.min(100, score + ((index * 7) % 11)) })),
        loyaltyRank: score > 70 ? '高' : '中',
      };
    },
  },
  crmCustomerVisit: { getCostStaffName: (asked) => page(search(unique(points, 'staffId'), asked), asked) },
  vodidiOrder: {
    getCustomerPointForPageToCrm: ({ type, ...asked }) => page(search(summed(unique(exchanges, 'purchaserId'), type), asked), asked),
  },
} satisfies Handlers;
