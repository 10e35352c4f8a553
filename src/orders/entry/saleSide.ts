import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { call, pagedAs } from '@/api/endpoint';
import {
  authorizedUnits,
  availableBalance,
  cutBillOf,
  downLimit,
  lastPaymentKind,
  merchandiseQuery,
  partnerPage,
  productPage,
  sharedLookups,
} from './lookups';
import type { OrderSide, WithRel } from './orderSide';
import { formatPolicySearchByMerchandise } from './policyOptions';

/** A seller enters the order of a customer. */
export const saleSide = (withRel: WithRel): OrderSide => ({
  ...sharedLookups(withRel, 'Sale'),
  partnerTitle: '客户',
  price: (body) => vodidiOrder.saleOrderAddition(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.updateOrder : vodidiOrder.insertSaleInfo, body),
  partners: pagedAs(vodidiSale.getAuthSupplierNew, async (params) =>
    partnerPage(await vodidiSale.getAuthSupplierNew(withRel({ resourceType: 'NOT_AGENT', ...params }))),
  ),
  warehouses: ({ companyId }) => downLimit(withRel({ purchaseEnterpriseId: companyId, orderType: 'SALE' })),
  products: ({ companyId, connectionFlag }, warehouse) =>
    pagedAs(productPage, (params) =>
      productPage(withRel({ ...params, purchaserId: companyId, orderType: 'Sale', connectionFlag, ...warehouse })),
    ),
  packings: ({ companyId, zezevaFlag, connectionFlag }, { productId, classId }) =>
    authorizedUnits(withRel({ productId, classId, orderType: 'Sale', purchaserId: companyId, zezevaFlag, connectionFlag })),
  policies: async (partner, product) =>
    formatPolicySearchByMerchandise(await vodidiSale.policySearchByMerchandise(withRel(merchandiseQuery(partner, product)))),
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.salePayKindSearchByCondition(withRel({ customerId: relationId })), () => true),
  cutBill: async ({ companyId }) => cutBillOf((await vodidiSale.selectCutBillByCondition(withRel({ customerId: companyId })))?.money),
  available: ({ companyId }) => availableBalance(withRel({ departmentEnum: 'sale_customer', purchaseEnterpriseId: companyId })),
});
