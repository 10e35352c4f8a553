import { isYes } from '@/core/flags';
import type { PaymentKind } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { vodidiSale } from '@/api/vodidiSale';
import { call, pagedAs } from '@/api/endpoint';
import { keysOf } from '../goods/orderRecords';
import { countCoupons, countRedEnvelopes } from '../goods/vouchers';
import {
  amountOf,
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
  price: (body) => vodidiOrder.orderAddition(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.updateOrder : vodidiOrder.insertPurchaseInfo, body),
  partners: pagedAs(vodidiPurchase.purchaseAuthorizeCompanyInfoFilter, async (params) =>
    partnerPage(await vodidiPurchase.purchaseAuthorizeCompanyInfoFilter(withRel(params))),
  ),
  warehouses: ({ companyId }) => downLimit(withRel({ supplierEnterpriseId: companyId, orderType: 'PURCHASE' })),
  products: ({ companyId, connectionFlag }, warehouse) =>
    pagedAs(productPage, (params) =>
      productPage(
        withRel({ ...params, accessVerifyFlag: true, supplierId: companyId, orderType: 'Purchase', connectionFlag, ...warehouse }),
      ),
    ),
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
  paymentKind: async (partner) =>
    lastPaymentKind(await vodidiSale.payKindSearchByCondition(withRel(keysOf(partner))), isPaidBeforeShipping),
  cutBill: async (partner) => cutBillOf((await vodidiPurchase.selectCutBillByCondition(withRel(keysOf(partner))))?.money),
  available: async ({ companyId, zezevaFlag }) =>
    isYes(zezevaFlag)
      ? availableBalance(withRel({ departmentEnum: 'supplier', customerId: companyId }))
      : amountOf(await vodidiOrder.getAvailableBalanceBySupplierId(withRel({ supplierId: companyId }))),
});
