import React from 'react';
import type { AssetOrder } from '@/api/records/issuing/assetOrders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Asked } from '@/documents/ask';
import { presetPayments } from '@/orders/entry/paymentPlan';
import { payTypeOf } from '@/orders/terms/paymentTerms';
import { termsOf } from './assetTerms';

interface Props extends Asked<FormValues> {
  order: AssetOrder;
  /** The amount that the supplier usually wants first. */
  firstPayment: number;
}

/** Asks how an order for fixed assets is paid. */
export const AssetTermsDialog = ({ order, firstPayment, onSubmit, close }: Props): React.ReactNode => (
  <KtPaymentTerms
    values={termsOf(order, firstPayment)}
    payConditon={payTypeOf(order)}
    item={{ discountPrice: order.discountTotalPrice ?? order.orderDealTotalPrice ?? 0 }}
    paymentsFor={(count) => presetPayments(firstPayment, Number(order.orderDealTotalPrice) || 0, count)}
    onSubmit={({ values }) => onSubmit(values)}
    close={close}
  />
);
