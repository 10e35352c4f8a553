import { crmCustomers, type CrmRecord } from './customers';
import { sumOf, taskOrders } from './tasks';
import { billNumber, daysAgo } from '../dates';
import { findGoods, type Goods, goods } from '../goods';
import { findOrder, orders } from '../ordering/orders';
import { findPartner } from '../partners';
import { at } from '../record';

/** All sales for the statistics: the existing orders, and made-up amounts for earlier ones. */

export interface Sale {
  createDate: number;
  orderNo: string;
  customerId: string;
  customerName: string;
  logoUrl?: string;
  /** The codes of the customer's region. */
  province: string;
  city: string;
  product: Goods;
  /** The amount in yuan. */
  money: number;
}

const products = goods.filter(({ isForbidden }) => !isForbidden);
const classes = [...new Set(products.map(({ classId }) => classId))].map((classId) =>
  products.filter((product) => product.classId === classId),
);

const buyerOf = ({ companyId: customerId, companyName: customerName, logoUrl, province, city }: CrmRecord) => ({
  customerId,
  customerName,
  logoUrl,
  province: String(province),
  city: String(city),
});

/** The third day of the month that is this many months ago. */
const dayIn = (monthsAgo: number): number => {
  const today = new Date();
  return new Date(today.getFullYear(), today.getMonth() - monthsAgo, 3, 10).getTime();
};

/** The made-up sales to a customer in a month. In some months there are none. */
function usual(customer: CrmRecord, monthsAgo: number): Sale[] {
  const number = Number(customer.companyId);
  const createDate = dayIn(monthsAgo);
  const month = new Date(createDate).getMonth() + 1;
  // New customers have no earlier sales.
  if ((number + month) % 6 === 0 || createDate > Date.now() || number > 4900) return [];
  const product = at(at(classes, number + month), number);
  const orderNo = billNumber('XS', number, new Date(createDate));
  return [{ ...buyerOf(customer), createDate, orderNo, product, money: Math.round(((number * 37 + month * 53) % 900) + 60) * 100 }];
}

const cities = `110000 110100 北京, 350000 350200 厦门, 360000 360100 南昌, 370000 370200 青岛, 410000 410100 郑州, 420000 420100 武汉,
  430000 430100 长沙, 440000 440300 深圳, 510000 510100 成都, 990000 990100 海外`;

/** Buyers in provinces without other customers. The last one has an unknown region code. */
const elsewhere: Sale[] = cities.split(/,\s*/).map((entry, index) => {
  const [province = '', city = '', name = ''] = entry.split(' ');
  const buyer = { customerId: String(9901 + index), customerName: `${name}零售客户`, province, city };
  const createDate = daysAgo(20 + index).getTime();
  return {
    ...buyer,
    createDate,
    orderNo: billNumber('LS', index + 1, daysAgo(20 + index)),
    product: at(products, index),
    money: 18_000 + 7350 * index,
  };
});

/** The lines of an order. Lines with an unknown customer or product are left out. */
function soldBy<Line extends { materialId?: unknown }>(
  { companyId, orderNo = '', createDate }: { companyId: unknown; orderNo?: string; createDate: number },
  lines: Line[],
  priceOf: (line: Line) => number,
): Sale[] {
  const customer = crmCustomers().find((each) => each.companyId === companyId);
  return lines.flatMap((line) => {
    const product = findGoods(line.materialId);
    return customer && product ? [{ ...buyerOf(customer), createDate, orderNo, product, money: priceOf(line) || 0 }] : [];
  });
}

/** All accepted orders, and older orders that were only saved in tasks. */
const ordered = (): Sale[] => [
  ...orders
    .filter(({ orderType, orderStatus }) => orderType === 'Sale' && !/^(PENDING_REVIEW|INVALID)/.test(orderStatus))
    .flatMap(({ customerId, orderNo, createDate, orderMerchandiseDTO }) =>
      soldBy({ companyId: findPartner(customerId)?.companyId, orderNo, createDate }, orderMerchandiseDTO, (line) =>
        Number(line['dealTotalPrice']),
      ),
    ),
  ...taskOrders
    .filter(({ orderNo }) => !findOrder({ orderNo }))
    .flatMap(({ customerId: companyId, orderNo, createDate, orderMerchandiseDTO }) =>
      soldBy({ companyId, orderNo, createDate: Number(createDate) }, orderMerchandiseDTO ?? [], (line) => sumOf([line])),
    ),
];

/** All sales of the last two years, or those in a period. */
export function sales({ startTime, endTime }: { startTime?: string; endTime?: string } = {}): Sale[] {
  const months = Array.from({ length: 25 }, (_month, index) => index);
  const earlier = crmCustomers().flatMap((customer) => months.flatMap((monthsAgo) => usual(customer, monthsAgo)));
  const [from, to] = [startTime ? Date.parse(startTime) : 0, endTime ? Date.parse(endTime) : Infinity];
  return [...ordered(), ...elsewhere, ...earlier].filter(({ createDate }) => createDate >= from && createDate <= to);
}

/** The total amount in units of ten thousand yuan. */
export const inTenThousands = (sold: Pick<Sale, 'money'>[]): number =>
  Math.round(sold.reduce((sum, { money }) => sum + money, 0) / 100) / 100;

/** The planned sales to a customer in a month, in units of ten thousand yuan. A fifth of the customers has no plan. */
export const monthlyPlan = (customerId: unknown): number => (Number(customerId) % 5 ? 5 : 0);

/** The months in a period, as "YYYY-MM". */
export function monthsBetween(from: string, to: string): string[] {
  const [first, last] = [from, to].map((day) => 12 * Number(day.slice(0, 4)) + Number(day.split('-')[1]) - 1) as [number, number];
  const written = (month: number): string => `${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, '0')}`;
  return Array.from({ length: Math.max(0, last - first + 1) }, (_month, index) => written(first + index));
}
