import {
  approvePurchases,
  changePurchase,
  customOffers,
  customPrice,
  customProducts,
  placePurchase,
  pricePurchase,
  typeOf,
} from '../../world/specialSales/personalizedPurchase';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Purchases of products that are made to measure. */
export const customPurchases = {
  product: {
    getCustomProduct: ({ condition = '', ...asked }) =>
      page(
        customProducts.filter(({ productName }) => productName?.includes(condition)),
        asked,
      ),
    getMateriaAndSize: customOffers,
    getCustomPricePolicy: customPrice,
  },
  vodidiOrder: {
    customPurchaseOrderAdditon: pricePurchase,
    customCreateOrder: (body, createUser) => void placePurchase(body, { createUser }),
    customUpdateOrder: changePurchase,
    customApprovalOrder: approvePurchases,
    getCustomOrderTypeByOrderNo: ({ orderNo }) => typeOf(orderNo),
  },
} satisfies Handlers;
