import React from 'react';
import type { AssetOrder } from '@/api/assetOrders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { payConditions } from '@/components/business/paymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Asked } from '@/documents/ask';
import { payTerms, toPayTerm } from '@/vocabulary/orders';
import { firstAndLast, termsOf } from './assetTerms';

interface Props extends Asked<FormValues> {
  order: AssetOrder;
  /** What its supplier wants at first. */
  firstPayment?: number;
}

/** How an order for fixed assets is paid. */
export function AssetTermsDialog({ order, firstPayment, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtPaymentTerms>(null);
  const known = payTerms.find(({ payTerm }) => payTerm === toPayTerm(order.payTerm));
  const condition = payConditions.find(({ value }) => known && 'payType' in known && value === known.payType)?.value;

  React.useEffect(() => dialog.current?.show(termsOf(order, firstPayment)), [order, firstPayment]);

  /** The rows of another number of instalments are there a moment later. */
  const divide = (count: number): void => {
    const wanted = firstAndLast(order, firstPayment);
    if (wanted) setTimeout(() => dialog.current?.setRelationValues({ price1: wanted.first, [`price${count}`]: wanted.last }));
  };

  return (
    <KtPaymentTerms
      ref={dialog}
      payConditon={condition}
      item={{ discountPrice: order.discountTotalPrice ?? order.orderDealTotalPrice ?? 0 }}
      onPayTypeChange={(payType) => payType === 'PERIODPAYMONEY' && divide(3)}
      onPayNumberChange={divide}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
