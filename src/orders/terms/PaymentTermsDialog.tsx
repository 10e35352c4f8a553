import React from 'react';
import type { Order } from '@/api/records/ordering/orders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { EnteredTerms } from '@/components/business/paymentTerms';
import type { Asked } from '@/documents/ask';
import { payTypeOf, termsOf } from './paymentTerms';

interface Props extends Asked<EnteredTerms> {
  order: Order;
  maxPayCount?: number;
  /** How many payments a new plan begins with. */
  payCount?: number;
  /** Only the payments of a plan are to be defined. */
  isPlan?: boolean;
}

/** How an order is paid. */
export const PaymentTermsDialog = ({ order, maxPayCount = 5, payCount, isPlan, ...asked }: Props): React.ReactNode => (
  <KtPaymentTerms
    {...asked}
    values={termsOf(order, payCount)}
    payConditon={isPlan ? 'PERIODPAYMONEY' : payTypeOf(order)}
    payConditonDisabled={isPlan}
    maxPayCount={maxPayCount}
    item={{ discountPrice: order.orderDealTotalPrice, createDate: order.createDate }}
  />
);
