import type { FormField } from '@/components/form/formField';
import { FieldsModal } from './FieldsModal';

/** Hands over `remarks`. */
export class RemarksModal extends FieldsModal {
  protected override title = '备注';
  protected override fields: FormField[] = [
    { type: 'input', title: '备注', name: 'remarks', required: true, attr: { placeholder: '请填写备注', numberOfLines: 7, maxLen: 200 } },
  ];
}
