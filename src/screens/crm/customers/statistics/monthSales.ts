import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { Endpoint, PageOf } from '@/api/endpoint';
import type { CustomerSales } from '@/api/records/crm/customerRecords';
import { readAll } from '@/components/list/readAll';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { periodWith } from '../salePlans/planPeriods';
import type { Figure } from './StatisticsPanel';

/** This month's rows of 客户销售计划. Undefined if they could not be read. */
export interface MonthSales {
  plans?: CustomerSales[];
  sales?: CustomerSales[];
  invoices?: CustomerSales[];
}

type Read = (permission: PermissionRecord) => Promise<CustomerSales[]>;

const ofMonth =
  (method: Endpoint<any, PageOf<CustomerSales>>): Read =>
  (permission) => {
    const [page, size] = method.pageNames ?? ['current', 'size'];
    // Thousands of customers come page after page, so the pages are large.
    return readAll((number) => method(withRel({ ...periodWith('month'), [page]: number, [size]: 500 }, permission)));
  };

export const monthReaders: Record<keyof MonthSales, Read> = {
  plans: ofMonth(crmCustomerVisit.getCustomerSalesMonthPlanPage),
  sales: ofMonth(crmCustomerVisit.getSaleCustomerDataList),
  invoices: ofMonth(crmCustomerVisit.getSaleCustomerInvoiceDataList),
};

type Money = 'planMoney' | 'realityMoney' | 'recMoney' | 'saleTotalMoney';

/** The sum of a field. Undefined if no row has a value. */
function sumOf(rows: CustomerSales[] | undefined, field: Money): number | undefined {
  const known = rows?.filter((row) => isKnown(row[field]));
  return known && (known.length || !rows?.length) ? unit.math.add(...known.map((row) => row[field])) : undefined;
}

const written = (money: Amount): string | undefined => knownCurrency(money, { prefix: '', fixed: 2 });

/** The planned sales of the month, the actual sales to customers with a plan, and the rate. */
export function planFigures({ plans }: MonthSales): Figure[] {
  const [plan, reality] = [sumOf(plans, 'planMoney'), sumOf(plans, 'realityMoney')];
  const rate = plan && reality !== undefined ? unit.percent(reality / plan) : undefined;
  return [
    ['计划销售额', written(plan)],
    ['计划内实际销售额', written(reality)],
    ['完成率', rate],
  ];
}

export const salesFigures = ({ sales, invoices }: MonthSales): Figure[] => [
  ['销售额', written(sumOf(sales, 'recMoney'))],
  ['开票金额', written(sumOf(invoices, 'saleTotalMoney'))],
];

/** The customers behind the sums, the largest buyer first. The lists only have names, so customers of one name share a row. */
export function customersOf({ plans = [], sales = [], invoices = [] }: MonthSales): CustomerSales[] {
  const customers = new Map<string, CustomerSales>();
  const add = (rows: CustomerSales[], field: Money): void => {
    for (const row of rows) {
      const customerName = row.customerName ?? '';
      const customer = customers.get(customerName) ?? { customerName };
      customers.set(customerName, { ...customer, [field]: sumOf([customer, row], field) });
    }
  };
  add(plans, 'planMoney');
  add(sales, 'recMoney');
  add(invoices, 'saleTotalMoney');
  return [...customers.values()]
    .filter((customer) => [customer.planMoney, customer.recMoney, customer.saleTotalMoney].some(Number))
    .sort((one, other) => Number(other.recMoney ?? 0) - Number(one.recMoney ?? 0));
}

export const customerFigures = ({ planMoney, recMoney, saleTotalMoney }: CustomerSales): Figure[] => [
  ['计划销售额', written(planMoney)],
  ['销售额', written(recMoney)],
  ['开票金额', written(saleTotalMoney)],
];
