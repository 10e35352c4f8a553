import type { Order } from '@/api/records/ordering/orders';
import { goodsOf, linesOf } from '../orderGoods';

/** What must be the same for all orders of one shipment, and the refusal where it is not. */
export type BatchRule = readonly [field: keyof Order, refusal: string];

const sameConnection: BatchRule = ['zezevaDemandConnection', '有链无链不能同时进行申请发货'];

/** What a buyer's orders must have in common, and what a seller's. */
export const ofOneSupplier: readonly BatchRule[] = [['supplierId', '不同供应商不能同时进行申请发货'], sameConnection];
export const ofOneCustomer: readonly BatchRule[] = [
  ['purchaseEnterpriseId', '不同供应商不能同时进行申请发货'],
  ['agentCompanyId', '同一客户不同代理商不能同时进行申请发货'],
  sameConnection,
];
/** What an agent's orders must have in common: their customer may buy from several companies, and each sends its own goods. */
export const ofOneSale: readonly BatchRule[] = [['supplierEnterpriseId', '不同供应商不能同时进行申请发货'], ...ofOneCustomer];

const inLocalWarehouse = '异地仓 本仓在库不能进行发货';
const noSmallestUnit = '没有最小单位';

/** Why this order cannot be shipped. */
export function orderFault(order: Order): string | undefined {
  const lines = goodsOf(order);
  if (!lines.length) return '请至少勾选一项发货';
  if (lines.some(({ orderStatus }) => orderStatus === 'In_Local_Warehouse')) return inLocalWarehouse;
  return lines.some(({ smallestUnitId }) => !smallestUnitId) ? noSmallestUnit : undefined;
}

/** Why these orders cannot go in one shipment. */
export function batchFault(orders: Order[], rules: readonly BatchRule[]): string | undefined {
  if (!orders.length) return '请至少选择一个商品信息';
  if (orders.flatMap(goodsOf).some(({ orderStatus }) => orderStatus === 'In_Local_Warehouse')) return inLocalWarehouse;
  const terms = orders.flatMap((order) => goodsOf(order).map(({ payTerm }) => (payTerm ?? order.payTerm) === 'AdvancePayment'));
  if (terms.includes(true) && terms.includes(false)) return '垫付不能和其他付款方式一起申请发货';
  const broken = rules.find(([field]) => new Set(orders.map((order) => order[field])).size > 1);
  if (broken) return broken[1];
  return orders.flatMap(linesOf).some(({ smallestUnitId }) => !smallestUnitId) ? noSmallestUnit : undefined;
}
