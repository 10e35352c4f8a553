import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import type { Amount } from '@/core/unit/money';
import { isAmount } from '../goods/quantityChecks';

/** The rows in which more is said of an order. */

/** Of an order that is still being entered: what was said `before` can be taken back. */
export const orNothing = <Values>(fields: FormField<Values>[], before: unknown): FormField<Values>[] =>
  fields.map((field) => ({ ...field, required: !before }));

export type DepositValues = { deposit?: Choice };

export const depositFields: FormField<DepositValues>[] = [
  { type: 'input', title: '订金', name: 'deposit', required: true, number: 'byScreen', attr: { suffix: '元' } },
];

export const depositOf = (values: DepositValues): string => String(values.deposit?.value ?? '');

/** The fault of a deposit, if it has one. */
export function depositFault(deposit: Amount): string | undefined {
  return isAmount(String(deposit ?? '')) ? undefined : '订金格式不正确';
}

export type RemarksValues = { remarks?: Choice };

export const remarksFields: FormField<RemarksValues>[] = [
  { type: 'input', title: '备注', name: 'remarks', required: true, attr: { numberOfLines: 7, maxLen: 200 } },
];

/** For documents whose remarks can be taken back. */
export const optionalRemarks = remarksFields.map((field): FormField<RemarksValues> => ({ ...field, required: false }));

export type ProjectValues = { projectNo?: Choice };

/** The confirmed project that an order belongs to. */
export const projectFields = (): FormField<ProjectValues>[] => [
  {
    type: 'select',
    title: '项目单号',
    name: 'projectNo',
    required: true,
    attr: {
      placeholder: '请选择项目单号',
      showSearchBar: false,
      params: { projectState: 'CONFIRM' },
      pageSize: 999,
      list: choices(vodidiFixedAssets.project.findProjectNoInfo, 'projectNo', 'projectNo'),
    },
  },
];
