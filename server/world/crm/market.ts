/*
 * Holds what marketing records about customers: preferences, markets, advertising expenses and
 * complaints, all filled when the module loads. The expenses have a flow of their own.
 * `expensesFor` shows a user the list with the states as they look to that user, while
 * `findWaiting` and `decideOnExpense` work on the stored records. An amount above the limit passes
 * through two approvals, first the person asked and then the general manager; other amounts need
 * one.
 */
import type { BuyPreference } from '@/api/records/crm/behaviour';
import type { Grumble } from '@/api/records/crm/grumbles';
import type { AdvertisingExpense, ExpenseState, GeographicMarket } from '@/api/records/crm/markets';
import { addressIn } from '../cities';
import { companies } from '../companies';
import { crmCustomers, industries, markets, sellers } from './customers';
import { approver, decide, leaderOf, passOn, requireAsked, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { goods } from '../goods';
import { at, idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

const nextId = idsAfter(9800);

// Preferences of customers

const likings: Record<string, string[]> = {
  瓷砖: ['大规格', '哑光面', '防滑', '浅色系', '仿石纹理'],
  涂料: ['低气味', '耐擦洗', '环保认证', '快干'],
};

/**
 * A missing class and one without its own list both get the general preferences.
 */
export const likingsIn = (className?: string): string[] => likings[className ?? ''] ?? ['经久耐用', '价格优先', '小包装'];

/**
 * The map keeps one entry per class id, in the order in which the goods first name them.
 */
export const classes = [...new Map(goods.map(({ classId, className }) => [classId, { classId, className }])).values()];

/** The preferences of customers. One has none yet, and one has no date. */
export const preferences: BuyPreference[] = crmCustomers()
  .slice(0, 26)
  .map(({ companyId: customerId, companyName: customerName, logoUrl }, index) => {
    const { classId, className } = at(classes, index);
    const time = daysAgo(index, '14:30').getTime();
    // Except at index 3, odd places have `time` and even ones only `createDate`, so readers have
    // to cope with either. The number of preferences goes from 1 to 3 in turn.
    return {
      customerId,
      customerName,
      logoUrl,
      classId,
      className,
      customerPreferencesList:
        index === 2
          ? undefined
          : likingsIn(className)
              .slice(0, 1 + (index % 3))
              .map((text) => ({ preferences: text })),
      ...(index === 3 ? { time: undefined, createDate: undefined } : index % 2 ? { time } : { time: undefined, createDate: time }),
    };
  });

// Markets

export const industryIds = industries.map((industryName, index) => ({ industryName, industrySubdivisionId: '301' + index }));

/**
 * One city for each market, in the same order. The three names added below leave room for four in
 * `markets`; more would have no city.
 */
const cities = ['上海市', '上海市', '苏州市', '杭州市', '宁波市', '合肥市', '南京市'];

export const geographicMarkets: GeographicMarket[] = [...markets, '宁波钢材城', '合肥五里庙装饰城', '金盛国际家居'].map(
  (marketName, index) => {
    const { provinceName, provinceCode, cityName, cityCode, areaName, areaCode, address, longitude, latitude } = addressIn(
      cities[index]!,
      index,
    );
    // One market covers a whole city. Its record lacks the district fields altogether.
    const isWhole = index !== 4;
    return {
      id: nextId(),
      marketName,
      status: index > 5 ? 'invalid' : 'open',
      logoUrl: undefined,
      createDate: daysAgo(90 - index).getTime(),
      geographicIndustryRelationDTOS: index === 5 ? undefined : [at(industryIds, index), at(industryIds, index + 1)],
      province: provinceName,
      provinceCode,
      city: cityName,
      cityCode,
      ...(isWhole && { district: areaName, districtCode: areaCode }),
      fullAddress: address,
      longitude,
      latitude,
      updateDate: index % 2 ? daysAgo(index).getTime() : undefined,
    };
  },
);

/**
 * A new market is open from the start, whatever status, id or date comes with it.
 */
export const addMarket = (market: GeographicMarket): void =>
  void geographicMarkets.unshift({ ...market, id: nextId(), status: 'open', createDate: Date.now() });

// Costs of advertising

export const costSubjects = ['户外广告费', '展会费', '宣传品制作费', '网络推广费', '门店形象费'].map((subjectName, index) => ({
  subjectName,
  subjectId: '660101' + index,
}));

export interface StoredExpense extends AdvertisingExpense {
  id: string;
  /**
   * The key under which the approvals know this expense.
   */
  applyNo: string;
  status: ExpenseState;
  createUser: string;
  isAudit?: boolean;
}

/**
 * 'APPROVED' is the state between two approvals, and 'APPROVAL' the one after the last. They are
 * easy to mix up.
 */
const states: ExpenseState[] = ['WAIT_APPROVAL', 'APPROVED', 'APPROVAL', 'PAY_WAIT_APPROVAL', 'DISABLED', 'WAIT_APPROVAL'];

/**
 * A negative number of days ago lies ahead, so `paidOn(10)` is ten days from now, at ten o'clock.
 */
const paidOn = (days: number): string => dateTime(daysAgo(-days, '10:00'));

const nameOf = (userName: string): string | undefined => findStaff(userName)?.staffName;

/** Expenses for marketing. Some have no approver yet, some are paid at once, and one has no number for the payment. */
export const expenses: StoredExpense[] = Array.from({ length: 36 }, (_expense, index) => {
  const id = nextId();
  const date = daysAgo(index, '10:15');
  const [customer, other] = [at(crmCustomers(), index), at(crmCustomers(), index + 5)];
  const status = at(states, index);
  // Between 8000 and 97,999, so that some amounts lie above the limit for one approval: index 7
  // gives 8000 + 55,433 = 63,433.
  const money = 8000 + ((index * 7919) % 90_000);
  // These put the whole amount into the first payment and 0 into the second. The others pay 3000
  // and 5000, which together don't exceed the smallest amount.
  const isAtOnce = index % 4 === 1;
  const { staffName: addUser, userName: createUser } = at(sellers, index);
  const applyNo = billNumber('GGFY', id, date);
  const expense: StoredExpense = {
    id,
    status,
    applyNo,
    ...(index % 7 === 2 ? {} : at(costSubjects, index)),
    payApplyNo: status === 'PAY_WAIT_APPROVAL' && index > 5 ? billNumber('FKSQ', id, date) : undefined,
    customerId: customer.companyId,
    customerName: customer.companyName,
    money,
    ...(index % 3
      ? { relevancyId: other.companyId, relevancyName: other.companyName }
      : { relevancyId: undefined, relevancyName: undefined }),
    onePayTime: paidOn(10),
    onePayMoney: isAtOnce ? money : 3e3,
    twoPayTime: isAtOnce ? undefined : paidOn(40),
    twoPayMoney: isAtOnce ? 0 : 5e3,
    threePayTime: undefined,
    threePayMoney: undefined,
    approvalStaff: index % 6 === 5 ? undefined : nameOf(status === 'WAIT_APPROVAL' ? leaderOf(createUser) : approver),
    addUser,
    createUser,
    time: index % 5 === 4 ? undefined : date.getTime(),
    createDate: date.getTime(),
  };
  return tellAsked(expense, applyNo);
});

/** Whether an expense waits for this user. After the head's approval, it can still wait for the general manager. */
const waitsFor = (userName: string, { status }: StoredExpense): boolean =>
  status === 'WAIT_APPROVAL' || (status === 'APPROVED' && userName === approver);

/** All expenses, in the states that this user sees. Of one that waits for the general manager, `isAudit` still names who was asked first. */
export const expensesFor = (userName: string): StoredExpense[] =>
  expenses.map((expense) => {
    if (!waitsFor(userName, expense)) return expense;
    // A copy, so the stored state stays as it is. The general manager sees 'APPROVED' as waiting,
    // just as others see the first step.
    return { ...expense, status: 'WAIT_APPROVAL', isAudit: expense.status === 'APPROVED' || expense.isAudit };
  });

/** Finds an expense that waits for this user. */
export function findWaiting(userName: string, isMeant: (expense: StoredExpense) => boolean): StoredExpense {
  const expense = expenses.find(isMeant) ?? refuse('单据不存在或已被删除');
  // Checks the stored state, not the one shown. The stored record itself is returned, and changes
  // to it show in the list.
  return waitsFor(userName, expense) ? expense : refuse('单据状态已变更，请刷新后重试');
}

/** Above this amount, the general manager has to approve, too. */
const large = 50_000;

/**
 * Settles one step of an approval. A leader who agrees to 63,433 yuan only moves it to 'APPROVED';
 * the general manager's call then brings it to 'APPROVAL'. A refusal ends it at either step.
 */
export function decideOnExpense(applyNo: string, userName: string, result: 'Already_Ratify' | 'Already_Fail'): void {
  const expense = findWaiting(userName, (each) => each.applyNo === applyNo);
  // Comes before any change. In the second step it isn't needed, as `findWaiting` lets only the
  // general manager through.
  if (expense.status === 'WAIT_APPROVAL') requireAsked(expense);
  expense.approvalStaff = nameOf(userName);
  // Exactly 50,000 still needs one approval. If the general manager decides the first step, there
  // is nobody left to ask and the approval is final.
  if (result === 'Already_Ratify' && Number(expense.money) > large && userName !== approver) {
    Object.assign(expense, { status: 'APPROVED', approvalStaff: nameOf(approver) });
    // Hands the approval on instead of closing it. The return keeps `decide` for the last step.
    passOn(applyNo);
    return;
  }
  expense.status = result === 'Already_Ratify' ? 'APPROVAL' : 'DISABLED';
  decide(applyNo, userName, result);
}

// Complaints of customers

const complaints = [
  ['PRODUCT', '同一批次的瓷砖有明显色差，铺了一半才发现，工人只好停工等货。'],
  ['DELIVERY', '说好周三到，周五下午才到，工地白等了两天。希望以后改期能提前打个电话。'],
  ['SERVICE', '电话打了三次都说在开会'],
  ['PRICE', '涨价没有提前通知'],
  ['INVOICE', '发票抬头开错了，重开等了半个月'],
  ['售后服务态度', '报修三天才有人回电话'],
];

/** The complaints of a year. Most are recent. */
export const grumbles: (Grumble & { purchaserId: string })[] = Array.from({ length: 24 }, (_grumble, index) => {
  const { companyId: purchaserId, companyName: purchaserName, concatName } = at(crmCustomers(), index * 2);
  const [complainObject, content] = at(complaints, index);
  // The days grow with the square of the index: index 2 is 3 days ago, index 10 is 70 and index 23
  // is 370. A customer without a contact's name appears under the company's name.
  return {
    id: nextId(),
    purchaserId,
    purchaserName,
    customerName: concatName || purchaserName,
    supplierLogo: undefined,
    supplierName: companies[0]!.shortname,
    complainObject,
    content,
    createDate: daysAgo(Math.round(index ** 2 * 0.7), '16:05').getTime(),
    pictureAddress: index % 5 ? '' : 'goods/tiles.png;goods/tools.png',
    contentList:
      index % 4 === 1 ? [{ content: '非常抱歉，已联系物流核实，补偿方案今天发给您。' }, { content: '补偿已入账，请查收。' }] : undefined,
  };
});
