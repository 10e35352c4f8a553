/*
 * Answers requests about markets, expenses, promotions and complaints. Promotion figures are not
 * stored: they are derived from the sales at each request, with customers assigned to a policy or
 * activity mostly by arithmetic on their id. The detail handlers compute the figures again without
 * the request's conditions, pick the one asked for and hand it to ordersOf, which labels the
 * orders with it. Expenses are looked up through the name of the current user.
 */
import type { PromotedOrder, PromotionFigure } from '@/api/records/crm/markets';
import { recall } from '../../world/approvals';
import { addMarket, costSubjects, decideOnExpense, expensesFor, findWaiting, geographicMarkets, grumbles } from '../../world/crm/market';
import { byCustomer, grouped, soldIn, toCents } from '../../world/crm/marketSales';
import { at } from '../../world/record';
import { collection, isWithin, search, unique } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const markets = collection(geographicMarkets, 'id');

// Orders by promotion

const policyTypes = ['Buy_Gifts', 'Quantity', 'Tying', 'Integral', 'Buy_Rebate', 'Commission'];

/** The policy under which each customer orders. The client doesn't know the type of one of them. */
const policies = (asked: Body): (PromotionFigure & { customerId: string })[] =>
  byCustomer(asked).map(({ first: { customerId, customerName }, orderTimes, saleMoney }, index) => ({
    rank: index + 1,
    basePolicyId: `68${customerId}`,
    policyType: index === 4 ? 'Check_In' : at(policyTypes, Number(customerId)),
    customerId,
    customerName,
    orderTimes,
    saleMoney,
  }));

const activities = ['春季工程节', '老客户答谢会', '新品涂料体验日', '瓷砖清仓周', '南翔建材市场开业促销'];

/** The place of the activity in which a customer has taken part. Nobody came to the last activity. */
const activityOf = (customerId: string): number => Number(customerId) % 4;

function activityFigures(asked: Body): PromotionFigure[] {
  // Sales are grouped by the place of their activity: customer 10 gives 10 % 4 = 2, the activity
  // with id 912.
  const groups = grouped(soldIn(asked), ({ customerId }) => String(activityOf(customerId)));
  return activities
    .map((activityName, index) => {
      const own = groups.find(({ first }) => activityOf(first.customerId) === index);
      // Activities without sales stay in the list with zeros. The id is built from the place in
      // activities, so it must be set before the sort, and rank after it.
      return { marketActivityId: `91${index}`, activityName, orderTimes: own?.orderTimes ?? 0, saleMoney: own?.saleMoney ?? 0 };
    })
    .sort((one, other) => other.saleMoney - one.saleMoney)
    .map((figure, index) => ({ ...figure, rank: index + 1 }));
}

/**
 * Gives one row for each order, with a discount of 3 percent: 200 gives 6. soldIn gets no request
 * here, so no period is applied. The default figure also steps in when the caller found none,
 * which leaves rank and labels undefined.
 */
const ordersOf = (isOwn: (customerId: string) => boolean, figure: Partial<PromotedOrder> = {}): PromotedOrder[] =>
  grouped(
    soldIn().filter(({ customerId }) => isOwn(customerId)),
    ({ orderNo }) => orderNo,
  ).map(({ first: { orderNo, customerName, createDate }, saleMoney }) => ({
    orderNo,
    customerName,
    createDate,
    saleMoney,
    discountMoney: toCents(saleMoney * 0.03),
    rank: figure.rank,
    policyType: figure.policyType,
    activityName: figure.activityName,
  }));

/** Markets and promotions, and the customers' feedback. */
export const crmMarketRecords = {
  crmMarket: {
    getGeographicMarketForPage: markets.list(),
    addGeographicMarket: (entry) => {
      // Must run before addMarket, or the new market would be stored under a name already in use.
      if (geographicMarkets.some(({ marketName }) => marketName === entry.marketName)) refuse('市场名称已存在');
      addMarket(entryOf(entry));
    },
    // updateDate stands after the spread, so the server's time wins over a date sent with the
    // form.
    updateGeographicMarket: (entry) => markets.change({ ...entryOf(entry), updateDate: Date.now() }),
    changeGeographicMarket: ({ id, status }) => markets.change({ id, status, updateDate: Date.now() }),

    getCostSubjectDown: (asked) => page(search(costSubjects, asked), asked),
    getSupervise: (asked, userName) => page(search(expensesFor(userName).filter(isWithin(asked)), asked), asked),
    getSuperviseDetails: ({ detailsId }, userName) => expensesFor(userName).find(({ id }) => id === String(detailsId)),
    updateCost: (entry, userName) =>
      void Object.assign(
        findWaiting(userName, ({ id }) => id === entry.id),
        entryOf(entry),
      ),
    approvalCost: ({ approvals }, userName) => {
      for (const { approvalNo, auditStateEnum } of approvals) decideOnExpense(approvalNo, userName, auditStateEnum);
    },
    cancelCost: ({ id }, userName) => {
      const expense = findWaiting(userName, (each) => each.id === id);
      expense.status = 'DISABLED';
      // The approval is addressed by applyNo, not by the id of the expense, and is recalled in
      // addition to the new status.
      recall(expense.applyNo);
    },

    getPolicyCompeteAnalysisToCrm: (asked) => page(search(policies(asked), asked), asked),
    getPolicyCompeteAnalysisToCrmDetails: ({ basePolicyId, customerId, ...asked }) => {
      // The empty request keeps rank and type independent of the conditions sent, which serve for
      // paging alone. Customer 12 has the basePolicyId 6812.
      const figure = policies({}).find((each) => each.basePolicyId === basePolicyId);
      return page(
        ordersOf((id) => id === String(customerId), figure),
        asked,
      );
    },
    getActivityAnalysisPageList: (asked) => page(search(activityFigures(asked), asked), asked),
    getActivityAnalysisPageListDetails: ({ marketActivityId, ...asked }) => {
      const figure = activityFigures({}).find((each) => each.marketActivityId === marketActivityId);
      return page(
        ordersOf((id) => `91${activityOf(id)}` === marketActivityId, figure),
        asked,
      );
    },
  },
  vodidiOrder: {
    // customerName carries a purchaser's id here and is compared with purchaserId. The dates are
    // renamed to the startTime and endTime that isWithin is given.
    queryComplaintInformationComplain: ({ startDate: startTime, endDate: endTime, customerName: customer, ...asked }) => {
      const found = grumbles.filter(isWithin({ startTime, endTime }));
      return page(customer ? found.filter(({ purchaserId }) => purchaserId === String(customer)) : found, asked);
    },
    queryComplainCustomerName: ({ condition = '', ...asked }) => {
      const customers = unique(grumbles, 'purchaserId').map(({ purchaserId: costomerId, purchaserName: costomerName }) => ({
        costomerId,
        costomerName,
      }));
      // An empty condition matches each name, while purchasers without a name are left out.
      return page(
        customers.filter(({ costomerName }) => costomerName?.includes(condition)),
        asked,
      );
    },
    addCustomerComplainReply: ({ customerComplainId, content }) => {
      const grumble = grumbles.find(({ id }) => id === customerComplainId) ?? refuse('该记录不存在或已被删除');
      // The reply goes to the end of a new list; the fallback covers a complaint with no replies
      // yet.
      grumble.contentList = [...(grumble.contentList ?? []), { content }];
    },
  },
} satisfies Handlers;
