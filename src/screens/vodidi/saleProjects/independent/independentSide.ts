import { product } from '@/api/product';
import type { TradedProduct } from '@/api/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { readPage } from '@/components/list/readPage';
import { getProductName } from '@/core/productTexts';
import type { OrderSide, WithRel } from '../../ordering/entry/orderSide';
import { saleSide } from '../../ordering/entry/saleSide';

/** A seller enters the order of a customer, and names its prices. Some goods are sold by grades. */
export const independentSide = (withRel: WithRel, isGraded: boolean): OrderSide => ({
  ...saleSide(withRel),
  partners: async ({ shortname: condition, ...params }) => {
    const answer = readPage(await vodidiSale.getCompanyInfoAll(withRel({ ...params, condition: condition as string })));
    const itemList = answer.rows.map((company) => ({
      ...company,
      label: company.shortname || company.companyName,
      value: String(company.companyId),
    }));
    return { itemList, currentPage: answer.page, totalPage: answer.pages, totalNum: answer.total };
  },
  products: async ({ companyId, connectionFlag }, warehouse, params) => {
    const query = {
      purchaserId: companyId,
      orderType: 'Sale',
      connectionFlag,
      flag: true,
      ...(isGraded && { type: 'TECHNOLOGY' }),
    } as const;
    const answer = readPage<TradedProduct>(await product.pageQueryAutonomousOrderProduct(withRel({ ...params, ...query, ...warehouse })));
    const itemList = answer.rows.map((item) => ({ ...item, label: getProductName(item), value: item.productId }));
    return { itemList, currentPage: answer.page, totalPage: answer.pages, totalNum: answer.total };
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
    if (isGraded) return isChange ? vodidiOrder.updateOrderGrade(body) : vodidiOrder.createOrderGrade(body);
    return isChange ? vodidiOrder.updateAutonomousPricingOrderPlus(body) : vodidiOrder.createAutonomousPricingOrderPlus(body);
  },
});
