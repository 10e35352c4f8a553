import React from 'react';
import type { Order } from '@/api/records/ordering/orders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { Asked } from '@/documents/ask';
import { type EnteredTerms, payTypeOf, termsOf } from './paymentTerms';

interface Props extends Asked<EnteredTerms> {
  order: Order;
  maxPayCount?: number;
  /** How many payments a new plan begins with. */
  payCount?: number;
  /** Only the payments of a plan are to be defined. */
  isPlan?: boolean;
}

/** How an order is paid. */
export function PaymentTermsDialog({ order, maxPayCount = 5, payCount, isPlan, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtPaymentTerms>(null);
  React.useEffect(() => dialog.current?.show(termsOf(order, payCount)), [order, payCount]);
  return (
    <KtPaymentTerms
      ref={dialog}
      payConditon={isPlan ? 'PERIODPAYMONEY' : payTypeOf(order)}
      payConditonDisabled={isPlan}
      maxPayCount={maxPayCount}
      item={{ discountPrice: order.orderDealTotalPrice, createDate: order.createDate }}
      onSubmit={(values, { list: instalments = [] }) => onSubmit({ values, instalments })}
      close={close}
    />
  );
}
