import type { CustomProduct } from '@/api/records/specialSales/customPurchases';
import { product as productApi } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { readPage } from '@/components/list/readPage';
import { cutBillOf } from '@/orders/entry/lookups';
import type { OrderSide, Product, WithRel } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { getShowLine } from '@/orders/goods/orderLines';
import { getPackingUnit } from '@/orders/goods/packing';
import { call, pagedAs } from '@/api/endpoint';

const asChoice = (item: CustomProduct): Product => {
  const packageValueList = getPackingUnit(item.packingUnitDTO);
  return {
    ...item,
    sizeType: item.sizeType,
    packageValueList,
    label: getShowLine([item.productName, packageValueList]),
    value: item.productId,
  };
};

/** A buyer orders custom-made products. Their prices follow from material and size, and they cannot be paid with coupons. */
export const customPurchaseSide = (withRel: WithRel): OrderSide => ({
  ...purchaseSide(withRel),
  partnerTitle: '客户名称',
  countVouchers: undefined,
  products: ({ companyId: supplierId, connectionFlag }, warehouse) =>
    pagedAs(productApi.getCustomProduct, async (params) => {
      const answer = await productApi.getCustomProduct(withRel({ ...params, supplierId, connectionFlag, ...warehouse }));
      const { rows, page, pages, total } = readPage<CustomProduct>(answer);
      return { itemList: rows.map(asChoice), currentPage: page, totalPage: pages, totalNum: total };
    }),
  cutBill: async ({ companyId }) => cutBillOf((await vodidiPurchase.selectCutBillByCondition(withRel({ customerId: companyId })))?.money),
  price: (body) => vodidiOrder.customPurchaseOrderAdditon(withRel(body)),
  submit: (body, isChange) => call(isChange ? vodidiOrder.customUpdateOrder : vodidiOrder.customCreateOrder, body),
});
