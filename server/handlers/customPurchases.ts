import {
  approvePurchases,
  changePurchase,
  customOffers,
  customPrice,
  customProducts,
  placePurchase,
  pricePurchase,
} from '../world/customPurchases';
import type { Body, Handlers } from './handler';
import { page } from './page';

const products = ({ condition = '', ...asked }: Body) =>
  page(
    customProducts.filter(({ productName }) => productName?.includes(condition)),
    asked,
  );

/** Products made to measure that are bought. */
export const customPurchases = {
  product: {
    queryPurchaseAuthorizedProduct: products,
    queryNoConneAuthorizedProductInfo: products,
    getMateriaAndSize: customOffers,
    getCustomPricePolicy: customPrice,
  },
  vodidiOrder: {
    customPurchaseOrderAdditon: pricePurchase,
    customCreateOrder: (body, createUser) => void placePurchase(body, { createUser }),
    customUpdateOrder: changePurchase,
    customApprovalOrder: approvePurchases,
  },
} satisfies Handlers;
