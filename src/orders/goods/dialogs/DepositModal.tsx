import type { Choice, FormField } from '@/components/form/formField';
import type { Amount } from '@/core/unit/money';
import { isAmount } from '../quantityChecks';
import { FieldsModal } from './FieldsModal';

export type DepositValues = { deposit?: Choice };

/** The fault of a deposit, if it has one. */
export function depositFault(deposit: Amount): string | undefined {
  return isAmount(String(deposit ?? '')) ? undefined : '订金格式不正确';
}

export const depositOf = (values: DepositValues): string => String(values.deposit?.value ?? '');

export const depositFields: FormField<DepositValues>[] = [
  { type: 'input', title: '订金', name: 'deposit', required: true, attr: { type: 'number', suffix: '元' } },
];

/** Hands over `deposit`. */
export class DepositModal extends FieldsModal<DepositValues> {
  protected override title = '订金';
  protected override fields = depositFields;

  closeModal = (): void => this.close();
}
