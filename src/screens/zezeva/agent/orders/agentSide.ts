import { isYes } from '@/core/flags';
import { call, pagedAs } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { getDistinctProductName } from '@/core/productTexts';
import { authorizedUnits, balanceIn, downLimit, productPage } from '@/orders/entry/lookups';
import type { OrderSide, Product, WithRel } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { getShowLine } from '@/orders/goods/orderLines';
import { partnerName } from '@/vocabulary/partners';

/** The companies whose goods the user's company may sell. */
export const principals = (withRel: WithRel): ChoiceLoader =>
  choices(vodidiSale.getManagerDownList, 'resourceName', 'resourceId', () => withRel({ state: 'open' as const }));

/** The sellers' names for rebates that depend on the sales. */
const rebates: Record<string, string> = { Buy_Rebate: '销量逻辑', Total_Buy_Rebate: '总销量逻辑' };

/** The name of a product, with its unit and its packing: products of several makers may have the same name. */
const offeredName = (product: Product): string =>
  getShowLine([getDistinctProductName(product), product.smallestUnitName || product.baseUnitName, product.packageValueList]);

/** The look-ups and requests for an agent, who orders for a customer of another company. */
export function agentSide(withRel: WithRel): OrderSide {
  const side = purchaseSide(withRel);
  const customers = choices(vodidiSale.getDeviceSupplier, partnerName, 'companyId', () => withRel({ departmentEnum: 'supplier' as const }));
  const shared = { orderType: 'Purchase', connectionFlag: 'connect' } as const;
  return {
    ...side,
    partnerTitle: '客户',
    countVouchers: undefined,
    price: (body) => (body.orderId ? vodidiOrder.orderAdditionAgent(withRel(body)) : vodidiOrder.agentOrderAddition(withRel(body))),
    load: async (order) =>
      (await vodidiOrder.pusrchaseUpdateSearch(withRel({ ...order, orderCategory: 'ORDER_CATEGORY_AGENT_ORDER' }))) ?? {},
    submit: (body, isChange) => call(isChange ? vodidiOrder.agentUpdateOrder : vodidiOrder.agentCreateOrder, body),
    partners: pagedAs(customers, ({ shortname: companyName, ...params }) => customers({ ...params, companyName })),
    warehouses: ({ companyId, principal }) =>
      downLimit(withRel({ supplierEnterpriseId: principal?.enterpriseId, purchaseEnterpriseId: companyId, orderType: 'PURCHASE' })),
    products: ({ companyId, principal }, warehouse) =>
      pagedAs(productPage, async (params) => {
        const asked = { ...params, ...shared, ...warehouse, tradeCompanyId: companyId, supplierId: principal?.resourceId };
        const answer = await productPage(withRel(asked));
        return { ...answer, itemList: answer.itemList.map((product) => ({ ...product, label: offeredName(product) })) };
      }),
    packings: ({ principal }, { productId, classId }) =>
      authorizedUnits(withRel({ ...shared, productId, classId, supplierId: principal?.resourceId, zezevaFlag: principal?.zezevaFlag })),
    policies: async (partner, product) => {
      const policies = isYes(partner.zezevaFlag) ? [] : await side.policies(partner, product);
      return policies.map((policy) => ({ ...policy, sub: rebates[policy.type] ?? policy.sub }));
    },
    lastPrice: async (_partner, { price }) => price ?? '',
    available: async ({ companyId: customerEnterpriseId, principal }) => {
      const asked = { currentPage: 1, pageSize: 20, departmentEnum: 'supplier', customerEnterpriseId } as const;
      return balanceIn(await vodidiOrder.getAvailableOrderInfoZezeva(withRel({ ...asked, supplierEnterpriseId: principal?.enterpriseId })));
    },
    firstPayment: async () => 0,
  };
}
