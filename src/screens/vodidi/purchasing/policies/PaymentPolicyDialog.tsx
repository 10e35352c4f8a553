import React from 'react';
import { KtDialog } from '@/components/form/KtDialog';
import type { GivenValues } from '@/components/form/formField';
import type { Asked } from '@/documents/ask';
import { type PaymentPolicyForm, policyFields } from './paymentPolicy';

interface Props extends Asked<PaymentPolicyForm> {
  /** The policy that is changed. */
  given?: GivenValues<PaymentPolicyForm>;
}

/** Asks how a supplier is paid. */
export const PaymentPolicyDialog = ({ given, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<PaymentPolicyForm>
    title={given ? '修改' : '新增'}
    list={({ payment }) => policyFields(payment?.value)}
    values={given}
    onSubmit={onSubmit}
    close={close}
  />
);
