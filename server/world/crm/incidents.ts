/*
 * Brings complaints, repairs, returns, services and grumbles into one row shape, so that
 * `incidents` can filter and sort them alike. Each call runs `documents` again, which makes one
 * row per line or per document, so changes to the source lists show at once. `earlier` adds
 * made-up rows for the months from two months ago back. They aren't stored: they follow from the
 * kind, the month and the position, and so come out the same in the next call as long as the month
 * and the goods don't change.
 */
import { complaints } from '../afterSale/complaints';
import { crmCustomers } from './customers';
import { grumbles } from './market';
import { billNumber } from '../dates';
import { goods } from '../goods';
import { services } from '../afterSale/installation';
import { findPartner } from '../partners';
import { at } from '../record';
import { repairs } from '../afterSale/repairs';
import { returns } from '../afterSale/returns';

/** Problems with sold goods: the documents of all modules, and made-up ones of earlier months. */

export type IncidentKind = 'REPAIR' | 'RETURN' | 'SERVICE' | 'COMPLAINT' | 'GRUMBLE';

export interface Incident {
  kind: IncidentKind;
  /**
   * Milliseconds. A repair, service or grumble without a date gets NaN or 0 here, which the range
   * check in `incidents` sorts out.
   */
  createDate: number;
  billNo: string;
  customerId: string;
  customerName: string;
  /**
   * Empty for grumbles, which are not tied to a product, and '其它' when no product has the name in
   * the document.
   */
  className: string;
  /** The fault, or the type of a service. */
  item: string;
  /**
   * Real complaints, services and grumbles count as 1, whatever the document says.
   */
  quantity: number;
  /** The amount in yuan. */
  money: number;
}

const items = ['功能故障', '外观缺陷', '配件松动', '尺寸偏差', '包装破损', '色差', '数量短缺', '掉毛'];
const serviceTypes = ['安装', '测量', '保养', '培训', '送货上门', '清洁', '咨询'];

/** The number of incidents in each past month, the latest first. */
const numbers = [3, 5, 4, 7, 0, 12, 25, 6, 9, 2, 5, 8, 11, 3, 4, 6, 7, 2, 5, 3, 8, 4, 6, 5];

/** The first customers. They are kept, so that past incidents don't move to others when a customer is added. */
const firstCustomers = crmCustomers();

/**
 * Documents carry only the product's name, so the class is found by an exact match. If two
 * products share a name, the first one decides.
 */
const classNameOf = (name: string): string => goods.find(({ productName }) => productName === name)?.className ?? '其它';

/**
 * Makes the rows of one month. The kind changes only the kind itself, the start of the number and,
 * for services, the list of items; dates, customers and amounts are the same for each kind.
 */
function earlier(kind: IncidentKind, monthsAgo: number): Incident[] {
  const today = new Date();
  // The last two months have real documents. For grumbles, there are documents of all months.
  const number = monthsAgo < 2 || kind === 'GRUMBLE' ? 0 : at(numbers, monthsAgo);
  return Array.from({ length: number }, (_incident, index) => {
    // The remainder keeps the day between 1 and 27, which exists in any month: index 5 gives the
    // 26th, index 6 the 4th. A month below zero rolls back into earlier years.
    const date = new Date(today.getFullYear(), today.getMonth() - monthsAgo, 1 + ((index * 5) % 27), 10);
    const { companyId: customerId, companyName: customerName } = at(firstCustomers, monthsAgo * 3 + index * 2);
    const product = at(goods, index * 7 + monthsAgo);
    const quantity = 1 + (index % 4);
    // The amount is rounded to cents after 0.56 yuan is added: 2 pieces at 10 yuan give (2000 +
    // 56) / 100 = 20.56.
    return {
      kind,
      createDate: date.getTime(),
      billNo: billNumber(kind.slice(0, 2), index + 1, date),
      customerId,
      customerName,
      className: product.className,
      item: at(kind === 'SERVICE' ? serviceTypes : items, index + monthsAgo),
      quantity,
      money: Math.round(quantity * Number(product.unitPrice) * 100 + 56) / 100,
    };
  }).filter(({ createDate }) => createDate <= Date.now());
}

/**
 * Gives empty texts for an unknown partner, so its documents still count as incidents.
 */
const named = (id: unknown) => {
  const { companyId: customerId = '', companyName: customerName = '' } = findPartner(id) ?? {};
  return { customerId, customerName };
};

/**
 * Complaints, repairs and returns give a row per line, services and grumbles a row per document.
 * Complaints and returns also cover purchases, so these are filtered by order type.
 */
const documents = (): Incident[] => [
  ...complaints
    .filter(({ orderType }) => orderType === 'Sale')
    .flatMap(({ purchaseEnterpriseId, complaintBillNo: billNo, createDate, complaintBillDetailDTOList: lines }) =>
      lines.map(({ productName, complaintItem }): Incident => ({
        kind: 'COMPLAINT',
        createDate,
        billNo,
        ...named(purchaseEnterpriseId),
        quantity: 1,
        money: 0,
        className: classNameOf(productName ?? ''),
        item: complaintItem ?? '',
      })),
    ),
  ...repairs.flatMap(({ purchaseEnterpriseId, repairBillNo: billNo = '', createDate, repairBillDetailDTOList: lines }) =>
    (lines ?? []).map(({ productName, complaintItem, plannedRepairQuantity }): Incident => ({
      kind: 'REPAIR',
      createDate: Number(createDate),
      billNo,
      ...named(purchaseEnterpriseId),
      money: 0,
      className: classNameOf(productName ?? ''),
      item: complaintItem ?? '',
      quantity: Number(plannedRepairQuantity),
    })),
  ),
  ...returns
    .filter(({ orderType, state }) => orderType === 'Sale' && !/_(Expired|Remove)$/.test(state))
    .flatMap(({ partnerId, returnNo: billNo, createDate, lines }) =>
      lines.map(({ product, price, quantity }): Incident => ({
        kind: 'RETURN',
        createDate,
        billNo,
        ...named(partnerId),
        quantity,
        money: price * quantity,
        className: classNameOf(String(product['productName'])),
        item: '退货',
      })),
    ),
  ...services.map(({ customerId, billNo, createDate, productList }): Incident => ({
    kind: 'SERVICE',
    createDate: Number(createDate),
    billNo,
    ...named(customerId),
    quantity: 1,
    money: 0,
    className: classNameOf(productList?.[0]?.productName ?? ''),
    item: '安装',
  })),
  ...grumbles.map(({ id, purchaserId: customerId, purchaserName, complainObject, createDate }): Incident => ({
    kind: 'GRUMBLE',
    createDate: Number(createDate),
    billNo: String(id),
    customerId,
    customerName: purchaserName ?? '',
    className: '',
    item: complainObject ?? '',
    quantity: 1,
    money: 0,
  })),
];

/** The incidents in a period, the latest first. Documents without a date are left out. */
export function incidents(kind: IncidentKind, { startTime, endTime }: { startTime?: string; endTime?: string } = {}): Incident[] {
  // The start defaults to 1 and not 0, because a date of null becomes 0 in `Number` and has to
  // fall out. A missing date becomes NaN, which fails both comparisons. A text that can't be
  // parsed also gives NaN and leaves the result empty.
  const [from, to] = [startTime ? Date.parse(startTime) : 1, endTime ? Date.parse(endTime) : Infinity];
  const past = numbers.flatMap((_number, monthsAgo) => earlier(kind, monthsAgo));
  return [...documents().filter((each) => each.kind === kind), ...past]
    .filter(({ createDate }) => createDate >= from && createDate <= to)
    .sort((one, other) => other.createDate - one.createDate);
}
