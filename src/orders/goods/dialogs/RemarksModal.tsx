import type { Choice, FormField } from '@/components/form/formField';
import { FieldsModal } from './FieldsModal';

export type RemarksValues = { remarks?: Choice };

export const remarksFields: FormField<RemarksValues>[] = [
  { type: 'input', title: '备注', name: 'remarks', required: true, attr: { numberOfLines: 7, maxLen: 200 } },
];

/** For documents whose remarks can be taken back. */
export const optionalRemarks = remarksFields.map((field): FormField<RemarksValues> => ({ ...field, required: false }));

/** Hands over `remarks`. */
export class RemarksModal extends FieldsModal<RemarksValues> {
  protected override title = '备注';
  protected override fields = remarksFields;
}
