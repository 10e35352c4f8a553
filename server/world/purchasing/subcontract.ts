import { askFor } from '../approvals';
import { daysAgo } from '../dates';
import { createOrder, repriceOrder, specialOrders, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import type { Body } from '../record';
import { decideOn, findSpecial, nameUnits, termsOf } from '../specialSales/specialOrders';

/** Work that suppliers do for the company. */

export const subcontractKind = { orderCategory: 'Subcontract_Order', approvalType: 'Subcontract_Order_Approval' } as const;

/** Adds the special fields of these orders. */
function complete(order: StoredOrder): void {
  const partner = findPartner(order['customerId'] ?? order['supplierId']);
  nameUnits(order);
  Object.assign(order, {
    ...subcontractKind,
    customerId: partner?.relationId,
    supplierId: partner?.relationId,
    supplierEnterpriseShortName: partner?.shortname,
    supplierName: partner?.companyName,
  });
}

export function subcontract(body: Body, createUser: string, createDate = Date.now()): StoredOrder {
  const order = createOrder(body, 'Purchase', { createUser, createDate, pricing: 'worked' });
  complete(order);
  if (body['paymentTerms']) Object.assign(order, termsOf(body['paymentTerms']));
  askFor(order.orderNo);
  specialOrders.unshift(order);
  return order;
}

export function changeSubcontract(body: Body): void {
  const order = findSpecial(body);
  if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS') throw '订单已审批，不能修改';
  complete(repriceOrder(order, body));
  Object.assign(order, termsOf(body['paymentTerms']));
}

export function agreeOnSubcontract({ orderNo, customerId, paymentTerms }: Body): void {
  const order = findSpecial({ orderNo });
  if (customerId !== order['customerId']) throw '供应商与订单不符，请刷新后重试';
  Object.assign(order, termsOf(paymentTerms as Body));
}

let age = 12;
const give = (customerId: string, quantity: number, unitPrice: number, state?: StoredOrder['orderStatus'], more?: Body): void => {
  const line = { materialId: '7001', orderQuantity: quantity, unitPrice, warehouseType: 'LOCAL_WAREHOUSE' };
  const order = subcontract(
    { customerId, orderMerchandiseDTO: [line], paymentTerms: { payTerm: 'CashShip' } },
    'wangfang',
    daysAgo((age -= 1), '10:40').getTime(),
  );
  if (state) decideOn(order, state, daysAgo(age, '16:00'));
  Object.assign(order, more);
};

give('3007', 20, 1.8, 'INVALID_ORDER_STATUS');
give('3006', 150, 2.2, 'ON_THE_WAY_ORDER_STATUS');
give('3006', 80, 2.5, 'MAKING_ORDER_STATUS');
give('3012', 60, 3.1, 'ACCEPT_ORDER_STATUS', termsOf({ payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: 15 }));
// The supplier's company is unknown.
give('3007', 10, 4, undefined, {
  supplierEnterpriseId: '9999',
  supplierName: undefined,
  supplierEnterpriseShortName: undefined,
  earnestMoney: undefined,
});
give('3006', 40, 2.4);
