import type { Order } from '@/api/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { Partner } from '../kit/orderRecords';
import {
  authorizedUnits,
  availableBalance,
  cutBillOf,
  downLimit,
  lastPaymentKind,
  merchandiseQuery,
  productPage,
  sharedLookups,
} from './lookups';
import type { OrderSide, WithRel } from './orderSide';
import { formatPolicySearchByMerchandise } from './policyOptions';

/** A seller enters the order of a customer. */
export const saleSide = (withRel: WithRel): OrderSide => ({
  ...sharedLookups(withRel, 'Sale'),
  partnerTitle: '客户',
  price: async (body) => (await vodidiOrder.saleOrderAddition(withRel(body))) as Order,
  submit: (body, isChange) => (isChange ? vodidiOrder.updateOrder(body) : vodidiOrder.insertSaleInfo(body)),
  partners: async (params) => {
    const answer = ((await vodidiSale.getAuthSupplierNew(withRel({ resourceType: 'NOT_AGENT', ...params }))) ?? {}) as {
      itemList?: Partner[];
    };
    const itemList = (answer.itemList ?? []).map((customer) => ({ ...customer, label: customer['shortname'], value: customer.companyId }));
    return { ...answer, itemList };
  },
  warehouses: ({ companyId }) => downLimit(withRel({ purchaseEnterpriseId: companyId, orderType: 'SALE' })),
  products: ({ companyId, connectionFlag }, warehouse, params) =>
    productPage(withRel({ ...params, purchaserId: companyId, orderType: 'Sale', connectionFlag, ...warehouse })),
  // A customer's product without packings is sold in its base unit.
  packings: ({ companyId, zezevaFlag, connectionFlag }, { productId, classId }) =>
    authorizedUnits(withRel({ productId, classId, orderType: 'Sale', purchaserId: companyId, zezevaFlag, connectionFlag })).catch(() => []),
  policies: async (partner, product) =>
    formatPolicySearchByMerchandise(await vodidiSale.policySearchByMerchandise(withRel(merchandiseQuery(partner, product)))),
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.salePayKindSearchByCondition(withRel({ customerId: relationId })), () => true),
  cutBill: async ({ companyId }) => {
    const answer = (await vodidiSale.selectCutBillByCondition(withRel({ customerId: companyId }))) as { money?: number } | undefined;
    return cutBillOf(answer?.money);
  },
  available: ({ companyId }) => availableBalance(withRel({ departmentEnum: 'sale_customer', purchaseEnterpriseId: companyId })),
});
