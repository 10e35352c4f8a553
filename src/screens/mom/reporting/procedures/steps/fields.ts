import { textOf } from '@/components/form/entries';
import type { Choice, FormField } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import type { ProcedureReport } from '../ProcedureReport';

/** What several of the report dialogs ask. */

const byIndex = { currentPageName: 'pageIndex', params: { pageIndex: 1, pageSize: 20 } };

export const batchField = (report: ProcedureReport): FormField & { name: 'batchNo' } => ({
  ...{ type: 'select', title: '批号', name: 'batchNo' },
  attr: { placeholder: '请选择', searchName: 'batchNo', ...byIndex, list: report.batches },
});

export const pictureField: FormField & { name: 'image' } = {
  ...{ type: 'upload', title: '图片', name: 'image' },
  attr: { fileType: 'image', num: 9 },
};

export const numberField = <Name extends string>(title: string, name: Name, suffix?: string | null): FormField & { name: Name } => ({
  ...{ type: 'input', title, name },
  attr: { keyboardType: 'numeric', placeholder: '请输入', suffix: suffix ?? '' },
});

/** What was typed there; 0 for an empty row. Throws what to enter in place of what is no quantity. */
export function quantityIn(entry: Choice | undefined, title: string): number {
  const text = textOf(entry);
  if (!text || /^0+(\.0+)?$/.test(text)) return 0;
  if (!regexp.currencyMS.test(text) || text.length > 11) throw `${title}：大于零11位以下的数字(最多六位小数)`;
  return Number(text);
}
