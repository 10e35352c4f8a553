import React from 'react';
import type { AssetOrder } from '@/api/records/issuing/assetOrders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Asked } from '@/documents/ask';
import { payTypeOf } from '@/orders/terms/paymentTerms';
import { firstAndLast, termsOf } from './assetTerms';

interface Props extends Asked<FormValues> {
  order: AssetOrder;
  /** What its supplier wants at first. */
  firstPayment?: number;
}

/** How an order for fixed assets is paid. */
export function AssetTermsDialog({ order, firstPayment, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtPaymentTerms>(null);

  React.useEffect(() => dialog.current?.show(termsOf(order, firstPayment)), [order, firstPayment]);

  /** The rows of another number of instalments are there a moment later. */
  const divide = (count: number): void => {
    const wanted = firstAndLast(order, firstPayment);
    if (wanted) setTimeout(() => dialog.current?.setRelationValues({ price1: wanted.first, [`price${count}`]: wanted.last }));
  };

  return (
    <KtPaymentTerms
      ref={dialog}
      payConditon={payTypeOf(order)}
      item={{ discountPrice: order.discountTotalPrice ?? order.orderDealTotalPrice ?? 0 }}
      onPayTypeChange={(payType) => payType === 'PERIODPAYMONEY' && divide(3)}
      onPayNumberChange={divide}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
