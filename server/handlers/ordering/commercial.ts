import type { CommercialQuery } from '@/api/vodidiCommercial';
import { goods } from '../../world/goods';
import { customers } from '../../world/partners';
import type { Handlers } from '../handler';
import { page } from '../page';

const day = 24 * 3600 * 1000;
const isoDay = (time: number): string => new Date(time).toLocaleDateString('sv');

/** A made-up number that is always the same for one `seed`. */
const figure = (seed: number, most: number): number => Math.round(((Math.sin(seed * 12.9898) + 1) / 2) * most * 100) / 100;

interface Row {
  id: string;
  billNo: string;
  customerId: string;
  customerName: string;
  date: string;
  money: number;
  status: string;
  subjectId: string;
  productId: string;
}

function history(prefix: string, statuses: string[], most: number): Row[] {
  const now = Date.now();
  return Array.from({ length: 90 }, (_row, index) => {
    const customer = customers[index % customers.length]!;
    const date = isoDay(now - Math.floor(index / 3) * day);
    return {
      id: `${prefix}${index}`,
      billNo: `${prefix}${date.replaceAll('-', '')}${String(index).padStart(3, '0')}`,
      customerId: customer.companyId,
      customerName: customer.shortname,
      date,
      money: figure(index + prefix.length, most),
      status: statuses[index % statuses.length]!,
      subjectId: String(1 + (index % 2)),
      productId: goods[index % 5]!.productId,
    };
  });
}

const list = (rows: Row[]) => (body: CommercialQuery) => {
  const { startTime = '', endTime = '9', customerIds = [], customerId, subjectId, productIds = [] } = body;
  const asked = customerId ? [customerId] : customerIds;
  const isAsked = (ids: unknown[], id: string): boolean => !ids.length || ids.map(String).includes(id);
  const found = rows.filter(
    (row) =>
      row.date >= startTime.slice(0, 10) &&
      `${row.date} 00:00:00` <= endTime &&
      isAsked(asked, row.customerId) &&
      isAsked(productIds, row.productId) &&
      isAsked(subjectId ? [subjectId] : [], row.subjectId),
  );
  return { ...page(found, body), totalMoney: found.reduce((sum, { money }) => sum + money, 0) };
};

const leads = ['绿洲装修', '江湾酒店', '星河地产'].map((customerName, index) => ({
  customerId: `29${index}`,
  customerName,
  phone: `1380013800${index}`,
  createDate: isoDay(Date.now() - index * 5 * day),
}));

/** The additional tabs of the commercial edition. */
export const commercial = {
  vodidiCommercial: {
    querySubjectList: () => [
      { subjectId: '1', subjectName: '总公司' },
      { subjectId: '2', subjectName: '华东分公司' },
    ],
    queryCustomerOrderList: list(history('XS', ['待发货', '已发货', '已完成'], 60_000)),
    queryCustomerSendList: list(history('FH', ['运输中', '已签收'], 40_000)),
    queryCustomerPaymentList: list(history('SK', ['已到账'], 50_000)),
    queryCustomerList: (body) => {
      const { customerType, customerName = '', condition = customerName } = body;
      const partners = customers.map(({ companyId, shortname, phone }, index) => ({
        customerId: companyId,
        customerName: shortname,
        phone,
        createDate: isoDay(Date.now() - (40 + index * 9) * day),
      }));
      const rows = customerType === 'CLUE' ? leads : partners;
      return page(
        rows.filter((row) => row.customerName.includes(condition)),
        body,
      );
    },
    queryDailyAmounts: ({ startTime, endTime }) => {
      const [first, last] = [startTime, endTime].map((time) => new Date(time).getTime());
      return Array.from({ length: Math.round((last! - first!) / day) }, (_day, index) => {
        const orderDate = isoDay(first! + index * day);
        const seed = Math.floor(new Date(orderDate).getTime() / day);
        // There are no orders on Sundays.
        if (new Date(orderDate).getDay() === 0) return { orderDate };
        return {
          orderDate,
          orderMoney: figure(seed, 80_000),
          orderSendMoney: figure(seed + 1, 60_000),
          paymentMoney: figure(seed + 2, 70_000),
        };
      });
    },
  },
} satisfies Handlers;
