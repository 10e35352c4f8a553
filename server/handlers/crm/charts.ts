/*
 * Answers chart requests about customer relations by adding up sales, incidents and surveys.
 * Incident charts send their range through daysOf, which turns loosely written months into full
 * times, and then go through byMonth for a course over time or through grouped for a comparison by
 * name. Charts that compare sales with a plan build points of planned and sold values, and yearOf
 * adds up those same points, so the totals agree with the chart. The handlers then rename the
 * results to the fields that the chart reads.
 */
import type { KeyFigures, MonthRange, Period, SalesPoint, TargetSales } from '@/api/records/crm/statistics';
import { readRegions } from '@/core/regions';
import { regionData } from '@/core/regionData';
import { type Incident, type IncidentKind, incidents } from '../../world/crm/incidents';
import { inTenThousands, monthlyPlan, monthsBetween, type Sale, sales } from '../../world/crm/sales';
import { crmCustomers } from '../../world/crm/customers';
import { surveys, surveyedClasses, surveyShares } from '../../world/crm/surveys';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';
import { groups, sum } from './sums';

/** The days of a range of months. Without one, it begins a year ago. */
function daysOf({ startMonth, endMonth }: MonthRange): Required<Period> {
  // The lookahead in written leaves the second dash for the next match, so 2024-3-1 becomes
  // 2024-03-01 in one pass. With a time, 2024-3-01 00:00:00 is cut after ten characters to
  // 2024-3-01 and a space, which trim has to remove before the digits are padded.
  const today = new Date();
  // getMonth counts from 0, so 1 is added, and March is written as 03.
  const month = (year: number): string => `${year}-${String(today.getMonth() + 1).padStart(2, '0')}`;
  // Some charts send a month with one digit, and with a time.
  const written = (day: string): string =>
    day
      .slice(0, 10)
      .trim()
      .replace(/-(\d)(?=-|$)/g, '-0$1');
  // Day 0 of the next month is the last day of this one. In February 2024 this is 29. In December
  // the month number 12 rolls over into January, and day 0 leads back to 31 December.
  const last = new Date(today.getFullYear(), today.getMonth() + 1, 0).getDate();
  return {
    startTime: `${written(startMonth ?? `${month(today.getFullYear() - 1)}-01`)} 00:00:00`,
    endTime: `${written(endMonth ?? `${month(today.getFullYear())}-${last}`)} 23:59:59`,
  };
}

/**
 * The Swedish locale writes dates as 2024-03-01, so seven characters give the month in the form
 * that monthsBetween is compared with. The local time zone counts here. In UTC, an incident from
 * just after midnight on the first could fall into the previous month.
 */
const monthOf = ({ createDate }: { createDate: number }): string => new Date(createDate).toLocaleDateString('sv').slice(0, 7);

/** Groups the rows by name. The largest group comes first. */
const grouped = <Row>(rows: Row[], nameOf: (row: Row) => string): [name: string, rows: Row[]][] =>
  groups(rows, nameOf).sort(([, one], [, other]) => other.length - one.length);

/** One point for each month, also for months without any incident. */
function byMonth<Point>(kind: IncidentKind, range: MonthRange, pointOf: (month: string, found: Incident[]) => Point): Point[] {
  const days = daysOf(range);
  // The incidents are fetched once for the whole range and then divided by month. A month without
  // a match still calls pointOf, with an empty list.
  const found = incidents(kind, days);
  return monthsBetween(days.startTime, days.endTime).map((month) =>
    pointOf(
      month,
      found.filter((each) => monthOf(each) === month),
    ),
  );
}

/**
 * An empty list gives 0 for the maximum, minimum and average, where Math.max and Math.min alone
 * would give infinite values and the division NaN. The average is rounded to two decimals: 1, 2
 * and 2 give 1.67.
 */
const figuresOf = (numbers: number[]): KeyFigures => ({
  maxValue: Math.max(0, ...numbers),
  minValue: numbers.length ? Math.min(...numbers) : 0,
  sumValue: sum(numbers),
  averageValue: numbers.length ? Math.round((sum(numbers) / numbers.length) * 100) / 100 : 0,
});

/** The number of incidents, or undefined instead of 0. */
const countOf = (found: Incident[]): number | undefined => found.length || undefined;

/**
 * Shares are fractions of 1 with four decimals, and the name with the most complaints comes first.
 * As each share is rounded by itself, they need not add up to 1: three equal groups give 0.3333
 * each, together 0.9999.
 */
const complaintShares = (range: MonthRange, nameOf: (incident: Incident) => string) => {
  const found = incidents('COMPLAINT', daysOf(range));
  return grouped(found, nameOf).map(([name, own]) => ({ name, complaintRate: Math.round((own.length / found.length) * 10_000) / 10_000 }));
};

/**
 * Takes the planned and sold values of a chart and adds how far the period and the plan have come.
 * The rate isn't rounded, and it is undefined when the plan is 0, which avoids a division by zero.
 */
function yearOf(points: { planned: number; sold: number }[], { startTime, endTime }: Required<Period>): Omit<TargetSales, 'objectList'> {
  const [planValue, trueValue] = [sum(points.map(({ planned }) => planned)), sum(points.map(({ sold }) => sold))];
  const [from, to] = [Date.parse(startTime), Date.parse(endTime)];
  // The part of the period that has passed, kept between 0 and 1. After 25 of 100 days it is 0.25.
  // A period in the future would give a negative number and becomes 0, and one in the past stays
  // at 1.
  const over = Math.min(1, Math.max(0, (Date.now() - from) / (to - from)));
  return { planValue, trueValue, timeRate: Math.round(over * 10_000) / 10_000, rate: planValue ? trueValue / planValue : undefined };
}

/**
 * Counted once when the module loads. It divides the total plan when a chart asks for a single
 * class.
 */
const classCount = surveyedClasses(undefined).length;
/**
 * The plan of one customer for a month, or the sum over the customers when no id is given.
 */
const plannedEachMonth = (customerId?: unknown): number =>
  customerId ? monthlyPlan(customerId) : sum(crmCustomers().map(({ companyId }) => monthlyPlan(companyId)));

/** Planned and actual sales to one customer or to all, by category or by brand. */
function ofCustomer(
  { customerId, ...period }: Required<Period> & { customerId?: string },
  nameOf: (sale: Sale) => string,
  pointOf: (name: string, planned: number, sold: number) => SalesPoint,
): TargetSales {
  // Ids in sales are strings, so the asked one is converted before the strict comparison.
  const found = sales(period).filter((sale) => !customerId || sale.customerId === String(customerId));
  const months = monthsBetween(period.startTime, period.endTime).length;
  // The names come from the sales to all customers in the period, not from found. A category that
  // this customer never bought therefore still gets a point, which shows the gap to the plan.
  const names = [...new Set(sales(period).map(nameOf))];
  // The plan is spread evenly over the names. With 10 a month, 3 months and 4 names, each gets 30
  // / 4 = 7.5. Without any sales this divides by zero, but then there is no point that would use
  // the result.
  const planned = Math.round(((plannedEachMonth(customerId) * months) / names.length) * 100) / 100;
  const points = names.map((name) => ({ name, planned, sold: inTenThousands(found.filter((sale) => nameOf(sale) === name)) }));
  return { objectList: points.map(({ name, sold }) => pointOf(name, planned, sold)), ...yearOf(points, period) };
}

/** The regions of a list of sales, with the amount or the number of customers of each. */
function byArea(sold: Sale[], codeOf: (sale: Sale) => string, isNumber: boolean) {
  // The order follows the number of sales in a region, not their amount. A customer with several
  // sales in one region counts once there, thanks to the set.
  const areas = grouped(sold, codeOf).map(([code, own]) => ({
    code,
    money: inTenThousands(own),
    customerNumber: new Set(own.map(({ customerId }) => customerId)).size,
  }));
  // The key figures describe what the chart shows, either customers or money. For customers, the
  // sum counts someone who bought in two regions twice.
  return { areas, ...figuresOf(areas.map(({ money, customerNumber }) => (isNumber ? customerNumber : money))) };
}

/** The client searches for regions by codes without the zeros at their end. */
const provinces = readRegions(regionData)
  .filter(({ level }) => level === 'PROVINCE')
  .map(({ adCode, name: provinceName }) => ({ provinceCode: adCode.slice(0, 3), provinceName }));

/** Charts of sales, returns and complaints. */
export const crmMarketCharts = {
  common: { getProvinceList: () => provinces },
  crmCustomerVisit: {
    getOtherServiceAppForChart: (range) =>
      byMonth('SERVICE', range, (month, found) => ({ monthStr: `${month}-01`, serviceTimes: countOf(found) })),
    getOtherServiceAppForPieChart: (range) =>
      grouped(incidents('SERVICE', daysOf(range)), ({ item }) => item).map(([serviceType, { length: serviceTimes }]) => ({
        serviceType,
        serviceTimes,
      })),
    // The period already has both of its times here, so it doesn't pass through daysOf.
    getCompanyClassSalesByCondition: ({ classId, ...period }) => {
      const found = sales(period).filter(({ product }) => !classId || product.classId === String(classId));
      // One class gets an equal part of the total plan: with a total of 120 and 8 classes it is
      // 15. Without a class the whole plan applies.
      const planned = Math.round((plannedEachMonth() / (classId ? classCount : 1)) * 100) / 100;
      // Each month carries the same plan, so that yearOf can add it up. Twelve months at 15 make
      // 180.
      const points = monthsBetween(period.startTime, period.endTime).map((month) => ({
        month,
        planned,
        sold: inTenThousands(found.filter((sale) => monthOf(sale) === month)),
      }));
      const objectList = points.map(({ month, sold }) => ({ monthTime: `${month}-01`, monthPlanSales: planned, monthRealitySales: sold }));
      return { objectList, ...yearOf(points, period) };
    },
    getCustomerClassSalesByCustomer: (asked) =>
      ofCustomer(
        asked,
        ({ product }) => product.className,
        (className, classPlanSales, classRealitySales) => ({ className, classPlanSales, classRealitySales }),
      ),
    getCustomerBrandSalesByCustomer: (asked) =>
      ofCustomer(
        asked,
        ({ product }) => product.brandName,
        (brandName, brandPlanSales, brandRealitySales) => ({ brandName, brandPlanSales, brandRealitySales }),
      ),
  },
  crmMarket: {
    getSurveyManagementDown: (asked) => page(search(surveys, asked), asked),
    getSurveyClassDown: ({ surveyManagementId, ...asked }) => page(search(surveyedClasses(surveyManagementId), asked), asked),
    getSurveyInfoMarketChart: surveyShares,
  },
  vodidiOrder: {
    getRepairListForChart: (range) =>
      byMonth('REPAIR', range, (month, found) => ({ monthStr: `${month}-01`, repairTimes: countOf(found) })),
    getRepairClassNameForPieChart: (range) =>
      grouped(incidents('REPAIR', daysOf(range)), ({ className }) => className).map(([className, { length: repairTimes }]) => ({
        className,
        repairTimes,
      })),
    getReturnListForChart: (range) =>
      byMonth('RETURN', range, (month, found) => ({
        monthStr: `${month}-01`,
        sumPrice: sum(found.map(({ money }) => money)) || undefined,
      })),
    // Sorted by the number of returns, while the value is the returned quantity. The first class
    // need not have the largest value.
    getReturnClassNameForPieChart: (range) =>
      grouped(incidents('RETURN', daysOf(range)), ({ className }) => className).map(([className, own]) => ({
        className,
        actualAllQuantity: sum(own.map(({ quantity }) => quantity)),
      })),
    // Months without complaints count as 0 here instead of undefined, because figuresOf needs
    // numbers. Counts of 0, 0 and 3 give a minimum of 0 and an average of 1.
    queryComplaintInformationByMonth: (range) => {
      const returnCrmDTOList = byMonth('COMPLAINT', range, (monthStr, found) => ({ monthStr, returnTimes: found.length }));
      return { returnCrmDTOList, ...figuresOf(returnCrmDTOList.map(({ returnTimes }) => returnTimes)) };
    },
    overviewComplainByMonth: (range) => {
      const overviewCrmDTOList = byMonth('GRUMBLE', range, (time, found) => ({ time, frequency: found.length }));
      return { overviewCrmDTOList, ...figuresOf(overviewCrmDTOList.map(({ frequency }) => frequency)) };
    },
    queryComplaintClassChart: (range) =>
      complaintShares(range, ({ className }) => className).map(({ name: className, complaintRate }) => ({ className, complaintRate })),
    queryComplaintItemChart: (range) =>
      complaintShares(range, ({ item }) => item).map(({ name: complaintItem, complaintRate }) => ({ complaintItem, complaintRate })),
    // There is no range in this request, so daysOf falls back to the default one that begins a
    // year ago.
    getSaleOrderByArea: ({ provinceCode, type }) => {
      const isCountry = provinceCode === '100000';
      // For the whole country the sales stay unfiltered and are grouped by province. Any other
      // code keeps the sales of that province and groups them by city.
      const found = sales(daysOf({})).filter(({ province }) => isCountry || province === provinceCode);
      const { areas, ...figures } = byArea(found, ({ province, city }) => (isCountry ? province : city), type === 'number');
      return {
        objectList: areas.map(({ code, ...area }) =>
          isCountry ? { province: code, city: undefined, ...area } : { province: provinceCode, city: code, ...area },
        ),
        ...figures,
      };
    },
  },
} satisfies Handlers;
