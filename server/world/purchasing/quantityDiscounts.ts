import type { DiscountState, QuantityDiscount, QuantityDiscountEntry } from '@/api/records/purchasing/quantityDiscounts';
import { daysAgo } from '../dates';
import { findGoods, plainGoods } from '../goods';
import { findPartner, suppliers } from '../partners';
import { idsAfter, refuse } from '../record';

/** Suppliers' discounts for large quantities. */
export const quantityDiscounts: (QuantityDiscount & { id: string })[] = [];
const nextId = idsAfter(69_000);

const day = (date: unknown): string => new Date(date as string).toLocaleDateString('sv');

/** The state of a policy. It is valid until the end of its last day, or without a limit. */
export const stateOf = ({ endDate }: QuantityDiscount): DiscountState => (endDate && day(endDate) < day(Date.now()) ? 'EXPIRED' : 'ENABLE');

function toDiscount({ customer, productList, startDate, endDate, rebate }: QuantityDiscountEntry): Partial<QuantityDiscount> {
  const supplier = findPartner(customer.customerId) ?? refuse('供应商不存在');
  return {
    supplierId: supplier.companyId,
    supplierName: supplier.companyName,
    productSelectDTOList: productList,
    startDate,
    endDate,
    rebate,
  };
}

export const enterDiscount = (entry: QuantityDiscountEntry): void =>
  void quantityDiscounts.unshift({ ...toDiscount(entry), id: nextId(), createDate: Date.now() });

export function changeDiscount(entry: QuantityDiscountEntry): void {
  const discount = quantityDiscounts.find(({ id }) => id === String(entry.id)) ?? refuse('政策不存在或已被删除');
  Object.assign(discount, toDiscount(entry));
}

function seed(place: number, ids: string, rebate: string, [from, to]: [number, number]): void {
  const productList = ids.split(' ').map((id) => plainGoods(findGoods(id)!));
  const [startDate, endDate] = [daysAgo(from), daysAgo(to)].map(day);
  enterDiscount({ customer: { customerId: suppliers[place]!.companyId }, productList, startDate, endDate, rebate });
  quantityDiscounts[0]!.createDate = daysAgo(from).getTime();
}

seed(5, '7001', '500,0.9800;1000,0.9500', [400, 35]);
seed(0, '7001 7002', '100,0.9800;500,0.9500;1000,0.9200;5000,0.8800', [30, -150]);
// Counted and measured goods in one policy
seed(2, '7003 7005', '50,0.9700', [10, -80]);
// The platform leaves out empty fields.
quantityDiscounts.unshift({
  id: nextId(),
  supplierId: suppliers[3]!.companyId,
  supplierName: suppliers[3]!.companyName,
  productSelectDTOList: undefined,
  startDate: undefined,
  endDate: undefined,
  rebate: undefined,
  createDate: undefined,
});
