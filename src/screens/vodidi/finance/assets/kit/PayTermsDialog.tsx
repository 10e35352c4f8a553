import React from 'react';
import type { PayTerms } from '@/api/records/finance/fixedAssets';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Amount } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { toPayType } from '@/vocabulary/orders';
import { payValuesOf } from './payment';

interface Props extends Asked<FormValues> {
  terms: PayTerms;
  /** Whether there are any yet. */
  isAgreed: boolean;
  /** What the instalments have to come to. */
  price: Amount;
}

/** How an asset is paid. */
export function PayTermsDialog({ terms, isAgreed, price, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtPaymentTerms>(null);
  React.useEffect(() => dialog.current?.show(payValuesOf(terms)), [terms]);
  return (
    <KtPaymentTerms
      ref={dialog}
      title={isAgreed ? '请修改付款条件' : '请定义付款条件'}
      payConditon={toPayType(terms.payCondition)}
      item={{ discountPrice: price ?? 0 }}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
