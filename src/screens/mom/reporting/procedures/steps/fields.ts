import { textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { productQualities } from '@/vocabulary/manufacturing';
import { measured } from '../measured';
import type { ProcedureReport } from '../ProcedureReport';

/** The fields that several report dialogs share. */

export const batchField = (report: ProcedureReport): FormField & { name: 'batchNo' } => ({
  type: 'select',
  title: '批号',
  name: 'batchNo',
  attr: { searchName: 'batchNo', list: report.batches },
});

export const qualityField: FormField & { name: 'quality' } = {
  type: 'picker',
  title: '报产结果',
  name: 'quality',
  required: true,
  attr: { items: productQualities.map(textChoice) },
};

export const pictureField: FormField & { name: 'image' } = {
  type: 'upload',
  title: '图片',
  name: 'image',
  attr: { fileType: 'image', num: 9 },
};

export const numberField = <Name extends string>(title: string, name: Name, suffix?: string): FormField & { name: Name } => ({
  type: 'input',
  title,
  name,
  number: 'byScreen',
  attr: { placeholder: '请输入', suffix: suffix ?? '' },
});

/** The quantity that was typed into a row; 0 if it is empty. Throws what to enter instead if it is no quantity. */
export function quantityIn(entry: Choice | undefined, title: string): number {
  const text = textOf(entry);
  return !text || /^0+(\.0+)?$/.test(text) ? 0 : measured(text, `${title}：`);
}
