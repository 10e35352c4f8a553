import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { lastPaymentKind, productPage } from '@/orders/entry/lookups';
import type { OrderSide, WithRel } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { call, pagedAs } from '@/api/endpoint';
import { companiesFor } from '../../specialSales/fiduciary/fiduciarySide';

/** A supplier works on the company's goods, and gets a fee for each unit. */
export const subcontractSide = (withRel: WithRel): OrderSide => ({
  ...purchaseSide(withRel),
  partnerTitle: '供应商名称',
  partners: companiesFor('ENTRUST', withRel),
  products: ({ companyId, connectionFlag }, warehouse) =>
    pagedAs(productPage, (params) =>
      productPage(withRel({ ...params, supplierId: companyId, orderType: 'Purchase', level: 'THREE', connectionFlag, ...warehouse })),
    ),
  // Policies don't apply to work.
  policies: async () => [],
  // No price is proposed: the fee is agreed on for each order.
  lastPrice: async () => '',
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.payKindSearchByCondition(withRel({ customerId: relationId })), () => true),
  price: (body) => vodidiOrder.orderProcessAddition(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.orderProcessUpdate : vodidiOrder.orderProcessCreate, body),
});
