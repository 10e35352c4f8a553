import type { AgentPreOrder } from '@/api/records/zezeva/agentPreOrders';
import type { OrderLine } from '@/api/records/ordering/orders';
import { math } from '@/core/unit/money';
import { billNumber, daysAgo } from '../dates';
import { findGoods, goods } from '../goods';
import { lineOf, nextId } from '../ordering/orders';
import { customers, type PartnerRecord, suppliers } from '../partners';
import { priceOrder } from '../ordering/pricing';

/** Orders that the company's staff place for customers who have authorised them. */

export const preOrders: AgentPreOrder[] = [];

const totalOf = (lines: OrderLine[]): number => math.add(0, ...lines.map(({ dealTotalPrice }) => Number(dealTotalPrice)));

/** A line with its calculated price. */
function priced(line: object, { relationId }: PartnerRecord): OrderLine {
  const body = { customerId: relationId, orderMerchandiseDTO: [line] };
  return priceOrder(body, 'Purchase', 'openPacking')['orderMerchandiseDTO'][0];
}

export function changeLine({ id, orderQuantity }: OrderLine): void {
  const order = preOrders.find(({ productList }) => productList?.some((line) => line.id === id));
  const company = suppliers.find(({ companyId }) => companyId === order?.authCompanyId);
  if (!order || !company) throw '预订单不存在或已被删除';
  if (order.orderStatus !== 'SUBMIT') throw '预订单已提交，不能修改';
  order.productList = order.productList!.map((line) => {
    if (line.id !== id) return line;
    const { lowVolume } = line;
    const packingUnitDTOList = JSON.parse(line.packageJsonValue || '[]');
    return { ...priced({ ...line, orderQuantity, packingUnitDTOList }, company), lowVolume };
  });
  order.dealTotalPrice = totalOf(order.productList);
}

type Entered = readonly [productId: string, quantity: number];

let age = 40;
function enter(company: PartnerRecord, customer: PartnerRecord, lines: Entered[], more: AgentPreOrder = {}): AgentPreOrder {
  age -= 1;
  const id = nextId();
  const date = daysAgo(age, '10:20');
  const productList = lines.map(([productId, quantity]) => ({ ...priced(lineOf(findGoods(productId)!, quantity), company), id: nextId() }));
  const order: AgentPreOrder = {
    id,
    businessNo: billNumber('YD', id.slice(-4), date),
    orderStatus: 'SUBMIT',
    createDate: date.getTime(),
    authCompanyId: company.companyId,
    authCompany: company.shortname,
    customerName: customer.shortname,
    productList,
    dealTotalPrice: totalOf(productList),
    ...more,
  };
  preOrders.unshift(order);
  return order;
}

const sold = goods.filter(({ isForbidden }) => !isForbidden);
const [tiles, paint, knife]: Entered[] = [
  ['7001', 12],
  ['7003', 2.5],
  ['7004', 6],
];

for (let index = 0; index < 30; index += 1) {
  const lines = [index, index + 7].map((place): Entered => [sold[place]!.productId, 10 + index]);
  enter(suppliers[index % 6]!, customers[index]!, lines, { orderStatus: index % 3 ? 'SUBMIT' : 'EFFECTIVE' });
}
const [qinghe, shiqiao, yunling] = suppliers as [PartnerRecord, PartnerRecord, PartnerRecord];
const [chunhui, beian, jiangwan] = customers as [PartnerRecord, PartnerRecord, PartnerRecord];
// For some companies, the platform only knows the id.
enter(suppliers[20]!, beian, [knife!], { orderStatus: 'EFFECTIVE', authCompany: undefined, createDate: undefined });
// An order for a whole shop
enter(
  qinghe,
  jiangwan,
  Array.from({ length: 300 }, (_, index): Entered => [sold[index % sold.length]!.productId, 10 + (index % 9)]),
);
// The platform leaves out unknown values.
enter(yunling, chunhui, [], {
  businessNo: undefined,
  customerName: undefined,
  createDate: undefined,
  dealTotalPrice: undefined,
  productList: undefined,
});
// The customer of this order is unknown.
enter(shiqiao, beian, [knife!, paint!], { customerName: undefined });
// The minimum is 42 tiles, which fill ten and a half boxes.
Object.assign(enter(qinghe, chunhui, [tiles!, paint!, knife!]).productList![0]!, { lowVolume: 42 });
