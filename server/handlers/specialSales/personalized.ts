import Big from 'big.js';
import { travel } from '../../world/ordering/consignments';
import { changeCustom, customClasses, customTypes, enterCustom, taxPercentOf, valuesOf } from '../../world/specialSales/personalized';
import { customCategory } from '../../world/specialSales/making';
import { specialOrders } from '../../world/ordering/orders';
import { taxIn } from '../../world/ordering/pricing';
import { findSpecial, submitSpecial } from '../../world/specialSales/specialOrders';
import { unique } from '../collection';
import type { Handlers } from '../handler';
import { matches } from '../ordering/orders';
import { page } from '../page';
import { readAsListed } from './configured';

/** Orders for products that are made to a customer's measure. */
export const customOrders = {
  product: {
    pageQueryCustomClassByOrder: ({ condition = '', ...asked }) =>
      page(
        customClasses.filter(({ className }) => className?.includes(condition)),
        asked,
      ),
    pageQueryCustomClassTypeByOrder: ({ typeCondition = '', classId, ...asked }) =>
      page(
        customTypes.filter((type) => type.classId === String(classId) && type.customTypeName?.includes(typeCondition)),
        asked,
      ),
    getProductSpecifiedAttr: ({ customFeatureList }) => valuesOf(customFeatureList),
    saleQueryTaxRateByProduct: ({ classId, unitPrice, businessQuantity }) => ({
      taxRate: taxIn(Big(Number(unitPrice) || 0).times(Number(businessQuantity) || 0), taxPercentOf(classId) / 100).toNumber(),
    }),
  },
  vodidiOrder: {
    getCustomCustomerOrSupplier: ({ condition = '', ...asked }) => {
      const isPurchase = asked.orderType === 'Purchase';
      const [id, name] = isPurchase ? ['supplierEnterpriseId', 'supplierName'] : ['purchaseEnterpriseId', 'customerName'];
      const found = [...specialOrders, ...travel()].filter(matches({ orderType: 'Sale', orderCategory: customCategory, ...asked }));
      return page(
        unique(found, id)
          .map((order) => ({ companyId: order[id], shortname: order[name] }))
          .filter(({ shortname }) => shortname.includes(condition)),
        asked,
      );
    },
    getCustomOrderDetail: readAsListed,
    queryConfineCustomOrderDetail: findSpecial,
    addConfineCustomOrder: (entry, createUser) => void enterCustom(entry, { createUser }),
    updateConfineCustomOrder: changeCustom,
    submitConfineCustomOrder: submitSpecial,
  },
} satisfies Handlers;
