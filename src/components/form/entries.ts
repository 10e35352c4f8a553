import { unit } from '@/core/unit';
import {
  type Choice,
  type Chosen,
  type DateRange,
  type FieldType,
  type FormEntry,
  type FormField,
  type FormValues,
  settingsOf,
  type UploadEntry,
} from './formField';

/** Patterns of the dates that a row holds, unless its `attr.format` names another. */
const datePatterns: Partial<Record<FieldType, string>> = {
  date: 'YYYY-MM-DD',
  datetime: 'YYYY-MM-DD HH:mm',
  time: 'HH:mm',
  pickTime: 'HH:mm',
  month: 'YYYY-MM',
};

const isEmpty = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

const joinLabels = (choices: Choice[], separator: string): string =>
  choices.map((choice: Chosen<{ name: string }>) => choice.label ?? choice.name).join(separator);

function listEntry(field: FormField, choices: Choice[]): Choice {
  const { format } = settingsOf(field);
  return { label: typeof format === 'function' ? format(choices) : joinLabels(choices, ' / '), value: choices };
}

const withoutChildren = ({ children: _children, childList: _childList, ...node }: Choice): Choice => node;

function dateEntry(field: FormField, date: Date | string | number): Chosen<{ timestamp: number }> {
  const { format } = settingsOf(field);
  const text = unit.formatDate(date, typeof format === 'string' ? format : datePatterns[field.type]);
  return { label: text, value: text, timestamp: unit.timestamp(date) };
}

function rangeEntry(field: FormField, dates: string[]): DateRange {
  const [start = '', end = ''] = dates;
  if (settingsOf(field).multiple) return { label: dates.join('、'), value: dates };
  const [startTime, endTime] = field.showTime ? [start && `${start} 00:00:00`, end && `${end} 23:59:59`] : [start, end];
  return { label: dates.join(' ~ '), value: dates, startTime, endTime };
}

/** What a form holds once a picker or control of this row has answered. Choosing "全部" leaves an empty record. */
export function toEntry(field: FormField, answer: any): FormEntry {
  if (answer?.label === '全部') return {};
  switch (field.type) {
    case 'cascader':
    case 'city':
    case 'cascaderPicker':
    case 'region':
      return listEntry(field, (answer ?? []).map(withoutChildren));
    case 'select':
      return settingsOf(field).multiple ? listEntry(field, answer ?? []) : answer;
    case 'daterange':
      return isEmpty(answer) ? {} : rangeEntry(field, answer);
    case 'date':
    case 'datetime':
    case 'time':
    case 'pickTime':
    case 'month':
      return isEmpty(answer) ? {} : dateEntry(field, answer);
    case 'input':
      return { label: String(answer ?? ''), value: answer ?? '' };
    case 'picker':
    case 'text':
    case 'upload':
      return answer;
  }
}

const isEntry = (value: unknown): value is Choice =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

/** An entry from what a screen sets: an entry, or the plain value that a server's record holds. */
export function fromValue(field: FormField | undefined, value: any): FormEntry {
  if (!field || field.type === 'upload') return value;
  if (isEntry(value) && value.label !== undefined) return value;
  const plain = isEntry(value) ? value.value : value;
  if (isEmpty(plain)) return isEntry(value) ? value : undefined;
  if (field.type === 'picker' || (field.type === 'select' && !Array.isArray(plain))) {
    const { items, list } = settingsOf(field);
    const choices = items ?? (Array.isArray(list) ? list : []);
    return choices.find((choice) => choice.value === plain) ?? { label: String(plain), ...(isEntry(value) ? value : { value: plain }) };
  }
  if (field.type === 'text') return { label: String(plain), value: plain };
  return toEntry(field, plain);
}

/** What an entry holds; a plain value stands for itself. */
export const plainValue = (entry: unknown): unknown => (entry as Choice | null | undefined)?.value ?? entry;

/** A row that holds something to send: an entry with a value, files, or a value of the row's own. */
export function isFilled(field: FormField, entry: FormEntry): boolean {
  if (!isEmpty(field.value)) return true;
  if (field.type === 'upload') return Array.isArray(entry) && (entry as UploadEntry[]).some(Boolean);
  return !isEmpty((entry as Choice | undefined)?.value);
}

export function missingMessage(missing: FormField[]): string | undefined {
  if (!missing.length) return undefined;
  return `“${missing.map((field) => field.requiredMsg || field.title).join(',')}”不能为空！`;
}

/** One line for every text that is longer than its row allows. */
export function lengthMessage(fields: FormField[], values: FormValues): string | undefined {
  const lines = fields.flatMap((field) => {
    const { maxLen } = settingsOf(field);
    const text = String(values[field.name]?.value ?? '');
    return field.type === 'input' && maxLen && text.length > maxLen ? [`${field.title}已经超过${maxLen}个字`] : [];
  });
  return lines.length ? lines.join('\r') : undefined;
}
