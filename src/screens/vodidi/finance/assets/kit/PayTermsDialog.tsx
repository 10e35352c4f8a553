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
  /** Whether terms were agreed on already. */
  isAgreed: boolean;
  /** The total of the instalments. */
  price: Amount;
}

/** Asks how an asset is paid. */
export const PayTermsDialog = ({ terms, isAgreed, price, onSubmit, close }: Props): React.ReactNode => (
  <KtPaymentTerms
    title={isAgreed ? '请修改付款条件' : '请定义付款条件'}
    values={payValuesOf(terms, price)}
    payConditon={toPayType(terms.payCondition)}
    item={{ discountPrice: price ?? 0 }}
    onSubmit={({ values }) => onSubmit(values)}
    close={close}
  />
);
