import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { lastPaymentKind, productPage } from '@/orders/entry/lookups';
import type { OrderSide, WithRel } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { call, pagedAs } from '@/api/endpoint';
import { companiesFor } from '../../specialSales/fiduciary/fiduciarySide';

/** A supplier works on the company's goods, and asks a fee for each unit. */
export const subcontractSide = (withRel: WithRel): OrderSide => ({
  ...purchaseSide(withRel),
  partnerTitle: '供应商名称',
  partners: companiesFor('ENTRUST', withRel),
  products: ({ companyId, connectionFlag }, warehouse) =>
    pagedAs(productPage, (params) =>
      productPage(withRel({ ...params, supplierId: companyId, orderType: 'Purchase', level: 'THREE', connectionFlag, ...warehouse })),
    ),
  // No policy applies to work.
  policies: async () => [],
  // The fee is agreed on each time.
  lastPrice: async () => '',
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.payKindSearchByCondition(withRel({ customerId: relationId })), () => true),
  price: (body) => vodidiOrder.orderProcessAddition(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.orderProcessUpdate : vodidiOrder.orderProcessCreate, body),
});
