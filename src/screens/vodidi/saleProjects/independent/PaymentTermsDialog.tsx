import React from 'react';
import type { IndependentOrder } from '@/api/independentOrders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { Asked } from '@/documents/ask';
import { type EnteredTerms, payTypeOf, termsOf } from './paymentTerms';

interface Props extends Asked<EnteredTerms> {
  order: IndependentOrder;
}

/** How an order is paid, in up to five payments. */
export function PaymentTermsDialog({ order, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtPaymentTerms>(null);
  React.useEffect(() => dialog.current?.show(termsOf(order)), [order]);
  return (
    <KtPaymentTerms
      ref={dialog}
      payConditon={payTypeOf(order)}
      maxPayCount={5}
      item={{ discountPrice: order.orderDealTotalPrice, createDate: order.createDate }}
      onSubmit={(values, { list: instalments = [] }) => onSubmit({ values, instalments })}
      close={close}
    />
  );
}
