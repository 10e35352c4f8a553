import { fees } from '../../world/specialSales/processingFees';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Fees for processing materials that belong to somebody else. */
export const processingFees = {
  vodidiOrder: {
    pageQueryEntrustFiduciaryPayment: ({ orderCategory, paymentStatus, purchaseEnterpriseId, supplierEnterpriseId, ...asked }) =>
      page(search(fees(), { orderCategory, paymentStatus, purchaseEnterpriseId, supplierEnterpriseId }).filter(isWithin(asked)), asked),
    pageQueryEntrustFiduciaryPaymentCustomer: ({ orderCategory, paymentStatus, condition, ...asked }) => {
      const side = orderCategory === 'Subcontract_Order' ? 'supplierEnterprise' : 'purchaseEnterprise';
      return page(unique(search(fees(), { orderCategory, paymentStatus, [`${side}Name`]: condition }), `${side}Id`), asked);
    },
  },
} satisfies Handlers;
