import React from 'react';
import { KtDialog } from '../form/KtDialog';
import { telling } from '../form/LinesForm';
import { PaymentTermsForm, type PaymentTermsProps } from './PaymentTermsForm';
import { type EnteredTerms, toFixedNames } from './paymentTerms';

interface Props extends PaymentTermsProps {
  title?: string;
  /** Gets the values with the first three instalments under fixed names. */
  onSubmit: (entered: EnteredTerms) => void;
  close: () => void;
}

/** How an order or a bill is paid: a condition, and the days or the instalments that belong to it. */
export function KtPaymentTerms({ title = '请定义付款条件', onSubmit, close, ...terms }: Props): React.ReactNode {
  const form = React.useRef<PaymentTermsForm>(null);
  const submit = (): void => {
    const { current } = form;
    if (!current || current.requiredForm()) return;
    telling(() => {
      const { values, instalments } = current.read();
      onSubmit({ values: toFixedNames(values), instalments });
    });
  };
  return (
    <KtDialog title={title} holds={false} close={close} onSubmit={submit}>
      <PaymentTermsForm {...terms} ref={form} />
    </KtDialog>
  );
}
