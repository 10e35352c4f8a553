import type { Order } from '@/api/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { vodidiSale } from '@/api/vodidiSale';
import type { Partner } from '../kit/orderRecords';
import { countCoupons, countRedEnvelopes } from '../kit/vouchers';
import {
  amountOf,
  authorizedUnits,
  availableBalance,
  cutBillOf,
  downLimit,
  lastPaymentKind,
  merchandiseQuery,
  productPage,
  sharedLookups,
} from './lookups';
import type { OrderSide, PaymentKind, WithRel } from './orderSide';
import { formatPolicySearchByMerchandise } from './policyOptions';

/** 有款发货: the only kind for which suppliers state a limit. */
const isPaidBeforeShipping = ({ codeListId, codeListName }: PaymentKind): boolean => codeListId === '1' || codeListName === '有款发货';

/** A buyer orders from a supplier. */
export const purchaseSide = (withRel: WithRel): OrderSide => ({
  ...sharedLookups(withRel, 'Purchase'),
  partnerTitle: '供应商',
  countVouchers: async ({ companyId }, order, redEnvelopes) => ({
    coupons: await countCoupons(order, withRel({})),
    redEnvelopes: await countRedEnvelopes(companyId, redEnvelopes, withRel({})),
  }),
  price: async (body) => (await vodidiOrder.orderAddition(withRel(body))) as Order,
  submit: (body, isChange) => (isChange ? vodidiOrder.updateOrder(body) : vodidiOrder.insertPurchaseInfo(body)),
  partners: async (params) => {
    const answer = ((await vodidiPurchase.purchaseAuthorizeCompanyInfoFilter(withRel(params))) ?? {}) as { itemList?: Partner[] };
    const itemList = (answer.itemList ?? []).map((supplier) => ({ ...supplier, label: supplier['shortname'], value: supplier.companyId }));
    return { ...answer, itemList };
  },
  warehouses: ({ companyId }) => downLimit(withRel({ supplierEnterpriseId: companyId, orderType: 'PURCHASE' })),
  products: ({ companyId, connectionFlag }, warehouse, params) =>
    productPage(withRel({ ...params, accessVerifyFlag: true, supplierId: companyId, orderType: 'Purchase', connectionFlag, ...warehouse })),
  packings: ({ companyId, zezevaFlag, connectionFlag }, { productId, classId }) =>
    authorizedUnits(
      withRel({
        productId,
        classId,
        orderType: 'Purchase',
        supplierId: companyId,
        zezevaFlag,
        checkBuyOrderUnitAttr: true,
        connectionFlag,
      }),
    ),
  policies: async (partner, product) =>
    formatPolicySearchByMerchandise(await vodidiSale.purchasePolicySearchByMerchandiseAll(withRel(merchandiseQuery(partner, product)))),
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.payKindSearchByCondition(withRel({ customerId: relationId })), isPaidBeforeShipping),
  cutBill: async ({ relationId }) => {
    const answer = (await vodidiPurchase.selectCutBillByCondition(withRel({ customerId: relationId }))) as { money?: number } | undefined;
    return cutBillOf(answer?.money);
  },
  available: async ({ companyId, zezevaFlag }) =>
    zezevaFlag
      ? availableBalance(withRel({ departmentEnum: 'supplier', customerId: companyId }))
      : amountOf(await vodidiOrder.getAvailableBalanceBySupplierId(withRel({ supplierId: companyId }))),
});
