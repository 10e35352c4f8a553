import React from 'react';
import type { AssetOrder } from '@/api/records/issuing/assetOrders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Asked } from '@/documents/ask';
import { payTypeOf } from '@/orders/terms/paymentTerms';
import { firstAndLast, termsOf } from './assetTerms';

interface Props extends Asked<FormValues> {
  order: AssetOrder;
  /** The amount that the supplier wants first. */
  firstPayment?: number;
}

/** Asks how an order for fixed assets is paid. */
export function AssetTermsDialog({ order, firstPayment, onSubmit, close }: Props): React.ReactNode {
  const wanted = firstAndLast(order, firstPayment);
  return (
    <KtPaymentTerms
      values={termsOf(order, firstPayment)}
      payConditon={payTypeOf(order)}
      item={{ discountPrice: order.discountTotalPrice ?? order.orderDealTotalPrice ?? 0 }}
      paymentsFor={(count) => (wanted ? { price1: wanted.first, [`price${count}`]: wanted.last } : {})}
      onSubmit={({ values }) => onSubmit(values)}
      close={close}
    />
  );
}
