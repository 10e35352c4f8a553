/*
 * Answers two paged queries over the same `fees`, one by fee and one by customer.
 */
import { fees } from '../world/processingFees';
import { isWithin, search, unique } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

/** What customers pay for the processing of their own goods. */
export const processingFees = {
  vodidiOrder: {
    pageQueryEntrustFiduciaryPayment: ({ paymentStatus, purchaseEnterpriseId, ...asked }) =>
      page(search(fees, { paymentStatus, purchaseEnterpriseId }).filter(isWithin(asked)), asked),
    // The text in `condition` is matched against purchaseEnterpriseName, and a customer with
    // several fees is listed once.
    pageQueryEntrustFiduciaryPaymentCustomer: ({ paymentStatus, condition: purchaseEnterpriseName, ...asked }) =>
      page(unique(search(fees, { paymentStatus, purchaseEnterpriseName }), 'purchaseEnterpriseId'), asked),
  },
} satisfies Handlers;
