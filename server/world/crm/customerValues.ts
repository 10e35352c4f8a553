/*
 * Works out what customers are worth, what they cost and how they were contacted, from sales,
 * tasks, visits, incidents and trackings. Nothing is stored: each call reads the sources again and
 * so follows their changes. Rows from the different sources are brought into one shape with a
 * customer id and a date in milliseconds, and they come grouped by source, not sorted by date.
 */
import type { CustomerCost, Retention, RfmType } from '@/api/records/crm/statistics';
import { crmCustomers, type CrmRecord } from './customers';
import { incidents } from './incidents';
import { sales } from './sales';
import { taskCustomers, taskExpenses, tasks } from './tasks';
import { visits } from './visits';

/** The values and costs of customers, and the efforts to keep them. */

export interface Worth {
  customer: CrmRecord;
  rfmType: RfmType;
  /** The number of days since the last order. The other two are the orders and their amount in a year. */
  recency: number;
  frequency: number;
  money: number;
  /**
   * A score with one decimal, by which the customers are ranked.
   */
  rfmValue: number;
}

const day = 24 * 3600 * 1000;

/** The type of a customer, by three digits: whether it has ordered lately, often, and much. */
const types: Record<string, RfmType> = {
  '111': 'IMPORTANT_VALUE',
  '101': 'IMPORTANT_DEVELOP',
  '011': 'IMPORTANT_DEEP',
  '001': 'IMPORTANT_RETAIN',
  '110': 'POTENTIAL_CUSTOMER',
  '100': 'NEW_CUSTOMER',
  '010': 'GENERAL_CUSTOMER',
  '000': 'OUTFLOW_CUSTOMER',
};

/** The value of each customer, the highest first. */
export function worths(): Worth[] {
  // Fetched once for all customers, then divided among them below.
  const lately = sales({ startTime: new Date(Date.now() - 365 * day).toISOString() });
  return crmCustomers()
    .map((customer) => {
      const own = lately.filter(({ customerId }) => customerId === customer.companyId);
      // The 0 keeps the maximum of an empty list from being -Infinity. A customer without orders
      // then gets a recency of 365.
      const last = Math.max(0, ...own.map(({ createDate }) => createDate));
      const recency = last ? Math.floor((Date.now() - last) / day) : 365;
      const money = Math.round(own.reduce((sum, sale) => sum + sale.money, 0) * 100) / 100;
      // The order must match the digits of the types: at most 31 days, at least 12 orders, more
      // than 550,000.
      const answers = [recency <= 31, own.length > 11, money > 550_000];
      // With 20 days, 12 orders and 600,000, this is (190 + 120 + 300) / 10 = 61, and the type is
      // 111. Without orders it is 1.8, and the type is 000.
      const rfmValue = Math.round((100 - recency / 4) * 2 + own.length * 10 + money / 2000) / 10;
      return { customer, rfmType: types[answers.map(Number).join('')]!, recency, frequency: own.length, money, rfmValue };
    })
    .sort((one, other) => other.rfmValue - one.rfmValue);
}

/**
 * Expenses and task customers are matched by name here, so the first customer wins if two share
 * one.
 */
const called = (name: unknown): CrmRecord | undefined => crmCustomers().find(({ companyName }) => companyName === name);

type Dated<Row> = Row & { customerId: string; createDate: number };

/** Costs that were paid for a customer, or deducted from its debts. */
export const costs = (): Dated<CustomerCost>[] => [
  ...taskExpenses.flatMap(({ customerName, approveNo: billNo, money, createDate }) => {
    const customerId = called(customerName)?.companyId;
    // An expense whose customer is unknown gives an empty list, which flatMap drops.
    return customerId ? [{ customerId, customerName, dealType: 'REIMBURSEMENT', billNo, money, createDate: Number(createDate) }] : [];
  }),
  ...incidents('RETURN').map(({ customerId, customerName, billNo, money, createDate, quantity }) => ({
    customerId,
    customerName,
    dealType: quantity === 4 ? 'OFFSET' : 'CUT_BILL',
    billNo,
    money,
    createDate,
  })),
];

/**
 * Takes only trackings made by telephone; those with other methods are left out. Visits come from
 * their own list.
 */
const telephone = (): Dated<Retention>[] =>
  crmCustomers().flatMap(({ companyId: customerId, companyName: customerName, trackings }) =>
    trackings
      .filter(({ clueMethod }) => clueMethod === '电话')
      .map(({ saleSupervisor: staffName, clueResult: content, createDate }) => ({
        customerId,
        customerName,
        retentionType: 'TELEPHONE',
        staffName,
        content,
        createDate: Number(createDate),
      })),
  );

/** All contacts with customers. */
export const retentions = (): Dated<Retention>[] => [
  ...telephone(),
  ...visits
    .filter(({ status }) => status === 'FINISH')
    .map(({ customerId, customerName, staffName, purpose: content, createDate }) => ({
      customerId: String(customerId),
      customerName,
      retentionType: 'CUSTOMER_VISIT',
      staffName,
      content,
      createDate,
    })),
  ...taskCustomers.flatMap(({ customerName, signinType, taskId }) => {
    const task = tasks.find((each) => each.taskId === taskId);
    const customerId = called(customerName)?.companyId;
    // Only customers who signed in count as contacted, and only if both their task and their
    // record are found. The contact is dated by the start of the task.
    if (signinType !== 'signed_in' || !task || !customerId) return [];
    const { staffName, activityName: content, startTime } = task;
    return [{ customerId, customerName, retentionType: 'MARKET_ACTIVITIES', staffName, content, createDate: Number(startTime) }];
  }),
  ...(['COMPLAINT', 'RETURN'] as const).flatMap((kind) =>
    incidents(kind).map(({ customerId, customerName, className, item, createDate }) => ({
      customerId,
      customerName,
      retentionType: kind === 'RETURN' ? 'RETURN_GOODS' : kind,
      staffName: undefined,
      content: `${className} ${item}`,
      createDate,
    })),
  ),
];
