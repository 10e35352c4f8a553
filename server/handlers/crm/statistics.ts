/*
 * Calculates the statistics lists afresh from the stored world records at each request, and
 * changes none of those records. The usual path is to narrow rows by period and conditions,
 * collect them with `groups`, total them with `sum`, and hand the result to `page` together with
 * what is left of the request. Since `groups` keeps the order of first appearance, a sort before
 * it decides both the order of the groups and which row `own[0]` is. Several requests carry a
 * `type`, where '1' asks for single rows and other values for totals; `participations` reads its
 * `type` differently.
 */
import type { TaskType } from '@/api/records/crm/tasks';
import type { AttributeSales, BudgetArea, DateType, StatisticsView } from '@/api/records/crm/statistics';
import { type Incident, incidents } from '../../world/crm/incidents';
import { type Sale, sales } from '../../world/crm/sales';
import { costs, retentions, worths } from '../../world/crm/customerValues';
import { type StoredTask, taskExpenses, taskLeads, taskPurchases, tasks } from '../../world/crm/tasks';
import { type StoredVisit, visitRecords, visits } from '../../world/crm/visits';
import { goods } from '../../world/goods';
import { staff } from '../../world/staff';
import { currentClaims, currentTrips } from '../../world/people/trips';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';
import { groups, sum } from './sums';

/**
 * Dates are compared as numbers, so the later one comes first: 300 against 200 gives a negative
 * result for the row with 300.
 */
const newestFirst = (one: { createDate?: unknown }, other: { createDate?: unknown }): number =>
  Number(other.createDate) - Number(one.createDate);

/** The conditions of a request without its period. */
const conditions = ({ startTime: _start, endTime: _end, type: _type, rel: _rel, ...asked }: Body): Body => asked;

// After the sale

const repairNames = {
  // Each function returns an object with exactly one field. `repairCounts` uses its value as the
  // group key and spreads the object itself into the row, so a second field here would be shown
  // but not grouped by.
  CUSTOMER: (repair: Incident) => ({ customerName: repair.customerName }),
  CATEGORY: (repair: Incident) => ({ className: repair.className }),
  COMPLAINT: (repair: Incident) => ({ complaintItem: repair.item }),
};

/**
 * Counts repairs per customer, category or complaint. `repairEnum` has to be a key of
 * `repairNames` and is taken out of the request, because it is not a field to search by.
 */
const repairCounts = ({ repairEnum, ...asked }: Body & { repairEnum: keyof typeof repairNames }) => {
  const nameOf = repairNames[repairEnum];
  // `lastTime` is the date of the first repair in the group. Nothing is sorted here, so it follows
  // the order in which `incidents` returns the repairs.
  const counted = groups(incidents('REPAIR', asked), (repair) => Object.values(nameOf(repair))[0]!).map(([, own]) => ({
    ...nameOf(own[0]!),
    repairTimes: own.length,
    lastTime: own[0]!.createDate,
    repairQuantity: sum(own.map(({ quantity }) => quantity)),
  }));
  // The search runs on the counted rows, so a condition has to fit their fields, such as
  // `customerName`. The period is taken off first, as these rows have no fields for it.
  return page(
    search(
      counted.sort((one, other) => other.repairTimes - one.repairTimes),
      conditions(asked),
    ),
    asked,
  );
};

/**
 * Lists single complaints for `type` '1', and otherwise counts them per customer.
 */
const complaintCounts = ({ type, ...asked }: Body & { type: StatisticsView }) => {
  const found = search(incidents('COMPLAINT', asked), conditions(asked));
  // The stored `billNo` and `item` go out as `complaintBillNo` and `complaintItem`.
  if (type === '1')
    return page(
      found.map(({ customerName, billNo: complaintBillNo, className, item: complaintItem, createDate }) => ({
        customerName,
        complaintBillNo,
        className,
        complaintItem,
        createDate,
      })),
      asked,
    );
  // `complaintRate` is the customer's share of the complaints found, as a fraction: 3 out of 12
  // gives 0.25. With no complaints there are no groups, so nothing is divided by zero.
  const counted = groups(found, ({ customerName }) => customerName).map(([customerName, own]) => ({
    customerName,
    returnTimes: own.length,
    complaintRate: own.length / found.length,
  }));
  return page(
    counted.sort((one, other) => other.returnTimes - one.returnTimes),
    asked,
  );
};

// Categories and brands

const periodOf = ({ createDate }: Sale, type: DateType): string => {
  // The parts of the date are read in the server's time zone. A sale in May 2024 gives 2024年 for
  // YEAR and 2024年5月 for MONTH. Other types give the quarter: the month index is 4, and floor(4 /
  // 3) + 1 = 2, so 2024年第2季度.
  const date = new Date(createDate);
  const year = `${date.getFullYear()}年`;
  if (type === 'YEAR') return year;
  return type === 'MONTH' ? `${year}${date.getMonth() + 1}月` : `${year}第${Math.floor(date.getMonth() / 3) + 1}季度`;
};

/**
 * The product fields that hold the id and the name for each attribute type. `attributeSales` and
 * `getSearchDown` use the same pairs, so both return the same field names. `as const` keeps the
 * literal names, which lets them index a product.
 */
const attributes = { CATEGORY: ['classId', 'className'], BRAND: ['brandId', 'brandName'] } as const;

/**
 * Totals sales per period and category or brand. Without an `attributeId` all of them are
 * included; with one, it is compared as text.
 */
function attributeSales({ dateTypeEnum, attributeTypeEnum, attributeId, ...asked }: Body): AttributeSales[] {
  const [id, name] = attributes[attributeTypeEnum as keyof typeof attributes];
  const found = sales(asked)
    .filter(({ product }) => !attributeId || product[id] === String(attributeId))
    .sort(newestFirst);
  // The key joins period and id, so a brand has one row for each period. The sales are already
  // sorted, so the newest period comes first. Five orders from two customers give 5 for
  // `orderTimes` but 2 for `customerNumber`.
  return groups(found, (sale) => `${periodOf(sale, dateTypeEnum)} ${sale.product[id]}`).map(([, own]) => ({
    [id]: own[0]!.product[id],
    [name]: own[0]!.product[name],
    statisticsTime: periodOf(own[0]!, dateTypeEnum),
    orderTimes: own.length,
    customerNumber: unique(own, 'customerId').length,
    money: sum(own.map(({ money }) => money)),
  }));
}

// Values

const typeOf = (): Map<string, string> => new Map(worths().map(({ customer, rfmType }) => [customer.companyId, rfmType]));

/** The rows within a period, with the value type of each customer. */
function valued<Row extends { customerId: string; createDate: number }>(rows: Row[], { customerId, ...asked }: Body) {
  // The map is built once per call and not once per row. A customer who is missing in it gets an
  // undefined `rfmType`, but the row stays.
  const types = typeOf();
  return rows
    .filter((row) => (!customerId || row.customerId === String(customerId)) && isWithin(asked)(row))
    .map((row) => ({ ...row, rfmType: types.get(row.customerId) }))
    .sort(newestFirst);
}

/** The sum of each customer's rows, the largest first. */
function ranked<Row extends { customerId: string; money?: unknown }>(rows: Row[]) {
  // The first row supplies the fields that are not summed, which is the newest one when the rows
  // come from `valued`. `createDate` is cleared, because a total over several dates has none of
  // its own.
  const summed = groups(rows, ({ customerId }) => customerId).map(([, own]) => ({
    ...own[0]!,
    number: own.length,
    money: sum(own.map(({ money }) => money)),
    createDate: undefined,
  }));
  // With equal money, the customer with more rows comes first. Ranks are plain positions, so even
  // a complete tie gets two different numbers.
  return summed
    .sort((one, other) => other.money - one.money || other.number - one.number)
    .map((row, index) => ({ ...row, ranking: index + 1 }));
}

/** The sum of a customer's rows for each value of the field `kind`. */
const byKind = <Row extends { createDate: number; money?: unknown }>(rows: Row[], kind: keyof Row) =>
  groups(rows, (row) => String(row[kind])).map(([, own]) => ({
    ...own[0]!,
    number: own.length,
    money: sum(own.map(({ money }) => money)),
  }));

/**
 * Shows the value of each customer for `type` '1', and otherwise a summary per value type.
 * `ranking` is the position among the rows left after filtering, in the order `worths` gives.
 */
const rfmValues = ({ type, customerId, rfmType, ...asked }: Body) => {
  const rows = search(worths(), { rfmType })
    .filter(({ customer }) => !customerId || customer.companyId === String(customerId))
    .map(({ customer: { companyId, companyName: customerName, logoUrl }, ...worth }, index) => ({
      customerId: companyId,
      customerName,
      logoUrl,
      ranking: index + 1,
      ...worth,
    }));
  if (type === '1') return page(rows, asked);
  // `rfmValue` becomes the mean with one decimal: 7, 8 and 8 add up to 23, and 23 / 3 = 7.67 is
  // rounded to 7.7. A group has at least one row, so the division is defined.
  const summed = groups(rows, ({ rfmType }) => rfmType).map(([, own]) => ({
    rfmType: own[0]!.rfmType,
    customerNumber: own.length,
    money: sum(own.map(({ money }) => money)),
    rfmValue: Math.round((sum(own.map(({ rfmValue }) => rfmValue)) / own.length) * 10) / 10,
  }));
  return page(summed, asked);
};

// Marketing

const policyNames = { quantity: '数量折扣', gift: '买赠商品', cashBack: '返利政策', tying: '搭售政策', points: '积分政策' };

/**
 * Splits customers by whether they bought promoted products. `type` '0' gives those who did, and
 * other values those who did not.
 */
const participations = ({ type, customerName = '', ...asked }: Body) => {
  const all = groups(
    sales(asked).filter((sale) => sale.customerName.includes(customerName)),
    ({ customerId }) => customerId,
  );
  // Returning an empty array inside `flatMap` leaves the customer out.
  const rows = all.flatMap(([customerId, own]) => {
    const promoted = own.filter(({ product }) => product.policies);
    // For participants only the promoted sales count. Of five sales with two promoted, `number` is
    // 2 and `money` covers those two.
    const counted = type === '0' ? promoted : own;
    // Keeps a customer only if having promoted sales agrees with the requested type. After this
    // line `counted` has at least one sale, which `Math.max` below needs, as it gives -Infinity
    // for no arguments.
    if (promoted.length > 0 !== (type === '0')) return [];
    // A product can have several policies, and several sales can share one. The `Set` below leaves
    // each name once.
    const names = promoted.flatMap(({ product }) => Object.keys(product.policies ?? {}) as (keyof typeof policyNames)[]);
    return {
      customerId,
      customerName: own[0]!.customerName,
      logoUrl: own[0]!.logoUrl,
      number: counted.length,
      money: sum(counted.map(({ money }) => money)),
      policyNames: [...new Set(names)].map((name) => policyNames[name]),
      createDate: Math.max(...counted.map(({ createDate }) => createDate)),
    };
  });
  return page(
    rows.sort((one, other) => other.money - one.money),
    asked,
  );
};

/** The costs of a task. There are no claims for marketing tasks, so their leads are counted instead. */
const spentOn = ({ taskId, type }: StoredTask): number =>
  budgeted.MARKETING_MANAGEMENT.includes(type)
    ? 860 * taskLeads.filter((lead) => lead.taskId === taskId).length
    : sum([...taskExpenses, ...taskPurchases].filter((bill) => bill.taskId === taskId).map(({ money }) => money));

/**
 * Decides which task types belong to a budget area. `spentOn` reads it too, but only when it is
 * called, so the later declaration does no harm.
 */
const budgeted: Record<BudgetArea, TaskType[]> = {
  MARKET_MANAGEMENT: ['MARKET_ACTIVITY', 'CUSTOMER_ACTIVITY', 'MEMBER_ACTIVITY', 'MARKET_SURVEY'],
  MARKETING_MANAGEMENT: ['MARKETING_ACTIVITY', 'MARKET_DEVELOPMENT'],
};

/**
 * Compares the budget of each task with what `spentOn` finds. `budgetArea` has to be a key of
 * `budgeted`. `taskName` matches any part of the name, and leaving it out matches all tasks. For a
 * marketing task with three leads, `usedMoney` is 3 * 860 = 2580.
 */
const budgets = ({ budgetArea, taskName = '', ...asked }: Body) =>
  page(
    tasks
      .filter(({ type }) => budgeted[budgetArea as BudgetArea].includes(type))
      .filter((task) => task.activityName.includes(taskName) && isWithin(asked)(task))
      .map((task) => ({
        taskNo: task.activityNo,
        taskName: task.activityName,
        budgetMoney: task.budget,
        usedMoney: spentOn(task),
        createDate: task.createDate,
      })),
    asked,
  );

// Visits, trips and expenses

const finished = ({ startTime, endTime, staffId, customerId }: Body): StoredVisit[] =>
  search(visits, { status: 'FINISH', staffId, customerId }).filter(({ signOutTime }) =>
    isWithin({ startTime, endTime })({ createDate: signOutTime }),
  );

/**
 * One row for each pair of visitor and customer, from finished visits only. The period of a visit
 * is judged by its sign-out time.
 */
const efficiencies = (asked: Body) => {
  const sold = sales(asked);
  // The key holds the customer's name and not the id, because some visited customers have no id.
  const rows = groups(finished(asked), ({ staffId, customerName }) => `${staffId} ${customerName}`).map(([, own]) => {
    const { staffId, staffName, customerId, customerName } = own[0]!;
    // Milliseconds become minutes. Visits of 45 and 30 minutes have a mean of 37.5, which is shown
    // as 38.
    const minutes = own.map(({ signInTime, signOutTime }) => (Number(signOutTime) - Number(signInTime)) / 60_000);
    // `some` counts a visit once, even if several of its records have the result ALL_CONCLUDE.
    const concluded = own.filter(({ id }) => visitRecords.some(({ visitId, result }) => visitId === id && result === 'ALL_CONCLUDE'));
    return {
      staffId,
      staffName,
      customerId,
      customerName,
      visitTimes: own.length,
      concludeTimes: concluded.length,
      visitMinutes: Math.round(sum(minutes) / own.length),
      orderMoney: sum(sold.filter((sale) => sale.customerId === String(customerId)).map(({ money }) => money)),
    };
  });
  return page(rows, asked);
};

/**
 * Gives the records of finished visits, each with the names from its visit. A visit with several
 * records gives several rows, and one without records gives none. The details are left out of the
 * list.
 */
const recorded = (asked: Body) => {
  const rows = finished(asked).flatMap(({ id, staffName, customerName }) =>
    visitRecords
      .filter(({ visitId }) => visitId === id)
      .map(({ visitDetailDTOS: _details, ...record }) => ({ ...record, staffName, customerName })),
  );
  return page(rows, asked);
};

const day = 24 * 3600 * 1000;
const departmentOf = (id: unknown): string | undefined => staff.find(({ staffId }) => staffId === id)?.departmentName;

/** Claims for trips and for tasks. */
const claimed = () => [
  ...currentClaims()
    .filter(({ status }) => status !== 'ABATE')
    .map(({ staffId, staffName, billNo, reimbursementMoney: money, createDate }) => ({ staffId, staffName, billNo, money, createDate })),
  ...taskExpenses.map(({ staffName, approveNo: billNo, money, createDate }) => ({
    staffId: staff.find((person) => person.staffName === staffName)?.staffId,
    staffName,
    billNo,
    money: Number(money),
    createDate: Number(createDate),
  })),
];

/**
 * Lists single claims for `type` '1', and otherwise totals them per person.
 */
const expenses = ({ type, staffId, ...asked }: Body) => {
  const found = search(claimed(), { staffId })
    .filter(isWithin(asked))
    .sort((one, other) => Number(other.createDate) - Number(one.createDate))
    .map((claim) => ({ ...claim, departmentName: departmentOf(claim.staffId) }));
  if (type === '1') return page(found, asked);
  // Task expenses carry only a name, so `staffId` is undefined if no member of staff has that
  // name. The default gives `groups` a text as key in that case.
  const summed = groups(found, ({ staffId: id = '' }) => id).map(([, own]) => {
    // The bill number and date belong to a single claim, so they are dropped from the total.
    const { billNo: _bill, createDate: _date, ...who } = own[0]!;
    return { ...who, number: own.length, money: sum(own.map(({ money }) => money)) };
  });
  return page(summed, asked);
};

/**
 * Counts trips, days away and claimed money per person.
 */
const tripCounts = ({ staffId, ...asked }: Body) => {
  const begun = search(currentTrips(), { staffId }).filter(
    (trip) => ['BUSINESSTRIP', 'CLOSING', 'ACHIEVE'].includes(trip.status) && isWithin(asked)(trip),
  );
  const rows = groups(begun, (trip) => trip.staffId).map(([id, own]) => {
    const legs = own.flatMap(({ businessTripDeteilList }) => businessTripDeteilList);
    // Days run from the start of the first leg to the end of the last one, both included: 3 to 5
    // March is a difference of 2, plus 1, so 3 days. A single leg is first and last at once, and a
    // trip without legs counts 0. A missing date gives NaN, which `sum` adds as 0.
    const away = own.map(({ businessTripDeteilList: [first, ...others] }) => {
      const last = others.at(-1) ?? first;
      return first ? Math.round((Date.parse(last!.endDate ?? '') - Date.parse(first.staDate ?? '')) / day) + 1 : 0;
    });
    // Several legs can share a bill. With the set, a claim of 300 for two legs adds 300 and not
    // 600.
    const bills = new Set(legs.map((leg) => leg.billBxNo));
    const money = sum(currentClaims().flatMap(({ billNo, reimbursementMoney }) => (bills.has(billNo) ? [reimbursementMoney] : [])));
    return {
      staffId: id,
      staffName: own[0]!.staffName,
      departmentName: departmentOf(id),
      tripTimes: own.length,
      tripDays: sum(away),
      money,
    };
  });
  return page(rows, asked);
};

/** Statistics as lists, calculated from the records of the other screens. */
export const crmMarketLists = {
  crmCustomerVisit: {
    // Customers are told apart by name here, so those without an id are listed as well.
    getAnalyzeCustomerName: ({ customerName, ...asked }) =>
      page(
        search(unique(visits, 'customerName'), { customerName }).map(({ customerId, customerName: name }) => ({
          customerId,
          customerName: name,
        })),
        asked,
      ),
    // `condition` is used only when the request has no `staffName` of its own.
    getAnalyzeStaffName: ({ condition, staffName = condition, ...asked }) =>
      page(
        search(unique(visits, 'staffId'), { staffName }).map(({ staffId, staffName: name }) => ({ staffId, staffName: name })),
        asked,
      ),
    getAnalyzeVisitRecordPage: recorded,
    getVisitEfficiencyPage: efficiencies,
    // Offers the categories or brands that occur among the goods. Entries without a name are
    // dropped by the filter, even without a condition.
    getSearchDown: ({ attributeTypeEnum, condition = '', ...asked }) => {
      const [id, name] = attributes[attributeTypeEnum];
      const rows = unique(goods, id).map((product) => ({ [id]: product[id], [name]: product[name] }));
      return page(
        rows.filter((row) => row[name]?.includes(condition)),
        asked,
      );
    },
    getBrandClassStatisticsPage: (asked) => page(attributeSales(asked), asked),
    // `valued` has to run first, since `ranked` expects rows that are already narrowed and sorted.
    getCostListAll: (asked) => page(ranked(valued(costs(), asked)), asked),
    getCostListDetail: (asked) => page(valued(costs(), asked), asked),
    // Adds up the costs by `dealType`. A `customerId` in the request limits them to one customer;
    // without it the sums cover all customers.
    getCostListAllDetail: (asked) => page(byKind(valued(costs(), asked), 'dealType'), asked),
    getCostListDetailDetail: (asked) => page(valued(costs(), asked), asked),
    getRetentionListAll: (asked) => page(ranked(valued(retentions(), asked)), asked),
    getRetentionListDetail: (asked) => page(valued(retentions(), asked), asked),
    // Works like the costs above, but with one sum for each `retentionType`.
    getRetentionListAllDetail: (asked) => page(byKind(valued(retentions(), asked), 'retentionType'), asked),
    getRetentionListDetailDetail: (asked) => page(valued(retentions(), asked), asked),
    getRfmValuePage: rfmValues,
    getExpenseStatisticsPage: expenses,
    getTripStatisticsPage: tripCounts,
  },
  crmMarket: { getPromotionParticipationPage: participations, getBudgetExecutionPage: budgets },
  vodidiOrder: { getRepairStatisticsPage: repairCounts, getComplaintStatisticsPage: complaintCounts },
} satisfies Handlers;
