import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { choices } from '@/components/form/lookup';
import { getDistinctProductName } from '@/core/productTexts';
import type { OrderSide, WithRel } from '@/orders/entry/orderSide';
import { saleSide } from '@/orders/entry/saleSide';
import { call, pagedAs } from '@/api/endpoint';
import { partnerName } from '@/vocabulary/partners';

/** The seller enters the order for a customer, and names the prices. Some goods are sold by grades. */
export const independentSide = (withRel: WithRel, isGraded: boolean): OrderSide => ({
  ...saleSide(withRel),
  isDraft: true,
  partners: pagedAs(vodidiSale.getCompanyInfoAll, ({ shortname: condition, ...params }) => {
    const customers = choices(
      vodidiSale.getCompanyInfoAll,
      partnerName,
      ({ companyId }) => String(companyId),
      () => withRel({}),
    );
    return customers({ ...params, condition });
  }),
  products: ({ companyId, connectionFlag }, warehouse) => {
    const query = {
      purchaserId: companyId,
      orderType: 'Sale',
      connectionFlag,
      flag: true,
      ...(isGraded && { type: 'TECHNOLOGY' }),
    } as const;
    const more = () => withRel({ ...query, ...warehouse });
    return choices(product.pageQueryAutonomousOrderProduct, getDistinctProductName, 'productId', more);
  },
  packings: async ({ companyId, zezevaFlag, connectionFlag }, { productId, classId }) => {
    const query = { productId, classId, orderType: 'Sale', purchaserId: companyId, zezevaFlag, connectionFlag } as const;
    return (await product.getFreedomProductUnit(withRel(query))) ?? [];
  },
  lastPrice: async ({ companyId, connectionFlag }, { productId, materialId }) => {
    const orderCategory = 'OrderCategory_Autonomous_Pricing_Order';
    const query = { productId: productId ?? materialId, orderType: 'Sale', customerId: companyId, orderCategory, connectionFlag } as const;
    return (await vodidiOrder.queryProductLaseDealPrice(withRel(query))) ?? '';
  },
  price: (body, { resourceType }) =>
    (resourceType === 'AGENT' ? vodidiOrder.addAutonomousPricingOrderAgent : vodidiOrder.addAutonomousPricingOrder)(withRel(body)),
  load: async (order) => (await vodidiOrder.updateSearch(withRel(order))) ?? {},
  submit: (body, isChange) => {
    if (isGraded) return call(isChange ? vodidiOrder.updateOrderGrade : vodidiOrder.createOrderGrade, body);
    return call(isChange ? vodidiOrder.updateAutonomousPricingOrderPlus : vodidiOrder.createAutonomousPricingOrderPlus, body);
  },
});
