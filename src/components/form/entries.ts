import type { WrittenDate } from '@/core/unit/dates';
import { isIdName } from '@/core/requests/records';
import { findPath, isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';
import type { Choice } from '../picker/choice';
import {
  type Chosen,
  type DateRange,
  type FieldType,
  type FormEntry,
  type FormField,
  type FormValues,
  settingsOf,
  type UploadEntry,
} from './formField';

/** What was typed into a row. */
export const textOf = (entry?: Choice): string => String(entry?.value ?? '').trim();

/**
 * For `empties` of a row in which a person or company is chosen or typed. `names` are the rows about them: another choice empties these,
 * a typed name doesn't, since it may only be corrected.
 */
export const unlessTyped = (chosen: Choice | undefined, names: readonly string[]): readonly string[] =>
  chosen?.value === chosen?.label ? [] : names;

/** A choice that is known by its name alone. */
export const textChoice = (text: string): Choice => ({ label: text, value: text });

/** A choice from the text of a record, which may lack it. */
export const knownText = (text?: string | number): Choice | undefined => (text ? { label: String(text), value: text } : undefined);

/**
 * A choice from the name and id in a record. Without the id, the name is shown and nothing is sent. Without the name there is no choice,
 * since the user could not see it. `more` are further fields of the choice.
 */
export const namedChoice = <More extends object>(
  label: string | number | undefined,
  value: unknown,
  more?: More,
): Chosen<NoInfer<More>> | undefined => (label ? ({ ...more, label: String(label), value } as Choice as Chosen<More>) : undefined);

/** The name of a choice, as it is sent. An unknown name is drawn as "-", which is never sent. */
export const knownName = (choice?: Pick<Choice, 'label'>): string | undefined => (choice?.label === '-' ? undefined : choice?.label);

/** The label of the offered choice that has this code. */
export const labelOf = (offered: readonly Choice[], code: unknown): string => offered.find(({ value }) => isSame(value, code))?.label ?? '';

/** Patterns of the dates that a row holds, unless its `attr.format` names another. */
const datePatterns: Partial<Record<FieldType, string>> = {
  date: 'YYYY-MM-DD',
  datetime: 'YYYY-MM-DD HH:mm',
  time: 'HH:mm',
  month: 'YYYY-MM',
};

const isEmpty = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

const joinLabels = (choices: Choice[], separator: string): string =>
  choices.map((choice: Chosen<{ name: string }>) => choice.label ?? choice.name).join(separator);

/** The entry for several choices, or for the path to one. */
export const joinedChoice = (choices: Choice[]): Choice => ({ label: joinLabels(choices, ' / '), value: choices });

function listEntry(field: FormField, choices: Choice[]): Choice {
  const { format } = settingsOf(field);
  return typeof format === 'function' ? { label: format(choices), value: choices } : joinedChoice(choices);
}

const withoutChildren = ({ children: _children, childList: _childList, ...node }: Choice): Choice => node;

function dateEntry(field: FormField, date: Date | string | number): Chosen<{ timestamp: number }> {
  const { format } = settingsOf(field);
  const text = unit.formatDate(date, typeof format === 'string' ? format : datePatterns[field.type]);
  return { label: text, value: text, timestamp: unit.timestamp(date) };
}

function rangeEntry(field: FormField, given: WrittenDate[]): DateRange {
  const dates = given.map((date) => unit.formatDate(date));
  const [start = '', end = ''] = dates;
  const { multiple, format } = settingsOf(field);
  if (multiple) return { label: typeof format === 'function' ? format(dates) : dates.join('、'), value: dates };
  const [startTime, endTime] = field.showTime ? [start && `${start} 00:00:00`, end && `${end} 23:59:59`] : [start, end];
  return { label: dates.join(' ~ '), value: dates, startTime, endTime };
}

/** The entry for what a picker or control has answered. "全部" gives an empty record, and removed dates give undefined. */
export function toEntry(field: FormField, answer: any): FormEntry {
  if (field.type === 'customSelect') return settingsOf(field).multiple ? joinedChoice(answer) : answer;
  if (answer?.label === '全部') return {};
  switch (field.type) {
    case 'cascader':
    case 'city':
    case 'region':
      return listEntry(field, (answer ?? []).map(withoutChildren));
    case 'select':
      return settingsOf(field).multiple ? listEntry(field, answer ?? []) : answer;
    case 'daterange':
      // A record may have neither date.
      return [answer].flat().every(isEmpty) ? undefined : rangeEntry(field, answer);
    case 'date':
    case 'datetime':
    case 'time':
    case 'month':
      return isEmpty(answer) ? undefined : dateEntry(field, answer);
    case 'input':
      return { label: String(answer ?? ''), value: answer ?? '' };
    case 'picker':
    case 'text':
    case 'upload':
    case 'range':
    case 'dialog':
    case 'control':
      return answer;
  }
}

const isEntry = (value: unknown): value is Choice =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

const pathTypes: FieldType[] = ['cascader', 'city', 'region'];

const isPath = ({ type }: FormField): boolean => pathTypes.includes(type);

const codeOf = (chosen: unknown): unknown => (isEntry(chosen) ? chosen.value : chosen);

const isNamed = (chosen: unknown): boolean => isEntry(chosen) && (chosen.label ?? (chosen as Chosen<{ name: string }>).name) !== undefined;

/** The label of an entry while only its codes are known. */
const codeLabel = ({ value }: Choice): string => [value].flat().map(codeOf).join(' / ');

/** The entry for one or several codes, if the row offers all of them. */
function offeredEntry(field: FormField, chosen: unknown): FormEntry {
  const { items, list, data } = settingsOf(field);
  if (Array.isArray(chosen) && chosen.every(isNamed)) return toEntry(field, chosen);
  if (isPath(field)) {
    const path = Array.isArray(data) ? findPath(data, chosen) : [];
    return path.length >= [chosen].flat().length ? toEntry(field, path) : undefined;
  }
  const offered = items ?? (Array.isArray(list) ? list : []);
  const find = (code: unknown): Choice | undefined => offered.find(({ value }) => isSame(value, codeOf(code)));
  if (!Array.isArray(chosen)) return find(chosen);
  const choices = chosen.map(find);
  return choices.every(Boolean) ? toEntry(field, choices) : undefined;
}

/** A choice with its name, or with its code until the row offers that choice: the row's list may come later. */
function namedEntry(field: FormField, entry: Choice): Choice {
  const code = codeLabel(entry);
  if (entry.label !== undefined && entry.label !== code) return entry;
  const found = offeredEntry(field, entry.value) as Choice | undefined;
  if (found?.label !== undefined && found.label !== entry.label) return found;
  if (entry.label !== undefined) return entry;
  const value = isPath(field) ? [entry.value].flat().map((node) => (isEntry(node) ? node : { value: node })) : entry.value;
  return { ...entry, label: code, value };
}

/** The codes of a path that has no names yet. */
export function unnamedPath(field: FormField, entry: FormEntry): unknown[] | undefined {
  if (!isPath(field) || !isEntry(entry) || !Array.isArray(entry.value) || entry.label !== codeLabel(entry)) return undefined;
  return entry.value.every(isNamed) ? undefined : entry.value.map(codeOf);
}

/** An entry from what a screen sets: an entry, or the plain value that a server's record holds. */
export function fromValue(field: FormField | undefined, value: any): FormEntry {
  if (!field || field.type === 'upload' || field.type === 'control') return value;
  const entry: Choice = isEntry(value) ? value : { value };
  if (isEmpty(entry.value)) return isEntry(value) ? value : undefined;
  if (isPath(field) || ['picker', 'select', 'customSelect'].includes(field.type)) return namedEntry(field, entry);
  if (entry.label !== undefined) return entry;
  return field.type === 'text' ? { ...entry, label: String(entry.value) } : toEntry(field, entry.value);
}

/** The value of an entry. A plain value is returned as it is. */
export const plainValue = (entry: unknown): unknown => (entry as Choice | null | undefined)?.value ?? entry;

/** The choice in a tree: the last node of the path that the row holds. An entry from a record may be that node alone. */
export const lastLevel = <Node extends Choice = Choice>(entry?: Choice): Node | undefined =>
  Array.isArray(entry?.value) ? entry.value.at(-1) : (entry as Node | undefined);

/** The value of a choice that the server gets: for a path, that of its last level. */
export const sentValue = (field: FormField | undefined, entry?: Choice): unknown =>
  field && isPath(field) ? lastLevel(entry)?.value : entry?.value;

/** Whether a row holds any number of choices, in any order. */
export const takesSeveral = (field: FormField | undefined): boolean => field !== undefined && settingsOf(field).multiple === true;

/** Whether an entry says the same as before: the user may have chosen the same again, even in another order. */
export function isKept(field: FormField | undefined, before: FormEntry, now: FormEntry): boolean {
  if (before === now) return true;
  const codesOf = (entry: FormEntry): unknown[] => [sentValue(field, entry as Choice | undefined)].flat().map(codeOf);
  const [old, chosen] = [codesOf(before), codesOf(now)];
  const isThere = (code: unknown, index: number): boolean =>
    takesSeveral(field) ? chosen.some((other) => isSame(code, other)) : isSame(code, chosen[index]);
  return old.length === chosen.length && old.every((code, index) => !isEmpty(code) && isThere(code, index));
}

/** Different records may have the same code. They differ in their names or other ids. */
function isSameRecord(one: Choice, other: Choice): boolean {
  const ids = Object.keys(other).filter((name) => isIdName(name)) as (keyof Choice)[];
  return one.label === other.label && ids.every((name) => isSame(one[name], other[name]));
}

/** Whether a picker has answered the same record again. It may offer several records with one code. */
export function isSameChoice(field: FormField, before: Choice, now: Choice): boolean {
  if (!isKept(field, before, now)) return false;
  if (!takesSeveral(field) || !Array.isArray(before.value) || !Array.isArray(now.value)) return isSameRecord(before, now);
  const isSameOne = (one: unknown, other: unknown): boolean =>
    isSame(codeOf(one), codeOf(other)) && (!isEntry(one) || !isEntry(other) || isSameRecord(one, other));
  return before.value.every((one) => now.value.some((other: unknown) => isSameOne(one, other)));
}

/** Whether the user has chosen what the record named without an id. The picker's label may be longer than that name. */
export const isCalledTheSame = (named: Choice, chosen?: Choice): boolean =>
  isEmpty(named.value) && Boolean(chosen?.label?.startsWith(named.label ?? ''));

/** A row that holds something to send: an entry with a value, files, or a value of the row's own. */
export function isFilled(field: FormField, entry: FormEntry): boolean {
  if (!isEmpty(field.value)) return true;
  if (field.type === 'upload') return Array.isArray(entry) && (entry as UploadEntry[]).some(Boolean);
  const value = (entry as Choice | undefined)?.value;
  // If one of several choices has no id, it could not be sent: the user has to choose again.
  if (takesSeveral(field) && Array.isArray(value) && value.some((one) => isEntry(one) && isEmpty(one.value))) return false;
  // Texts are trimmed before they are sent.
  return !isEmpty(typeof value === 'string' ? value.trim() : value);
}

const datedTypes: FieldType[] = ['daterange', 'date', 'datetime', 'time', 'month'];
const pickedTypes: FieldType[] = ['select', 'customSelect', 'picker', 'cascader', 'city', ...datedTypes];

/** Whether a row holds a day, a time or a town. Other choices never change what can be chosen there. */
export const isUnlisted = ({ type }: FormField): boolean => type === 'city' || datedTypes.includes(type);

/** Whether what was chosen in a row can still be chosen there. Nobody knows that of a list that the server has. */
export const isStillOffered = (field: FormField, entry: FormEntry): boolean =>
  isUnlisted(field) ||
  (field.type === 'picker' && (settingsOf(field).items ?? []).some(({ value }) => isSame(value, (entry as Choice | undefined)?.value)));

/** Whether a row is filled in by choosing from what a picker of the kit offers. */
export const isPicked = ({ type }: FormField): boolean => pickedTypes.includes(type);

/** Whether the entry of a row is typed, not chosen. */
export const isTypedInto = (field: FormField): boolean =>
  field.type === 'input' || field.type === 'range' || (field.type === 'control' && settingsOf(field).isTyped === true);

/** The message if the user submits before all files are uploaded. */
export const uploadingMessage = '文件正在上传，请稍候';

export function missingMessage(missing: FormField[]): string | undefined {
  if (!missing.length) return undefined;
  return `“${missing.map((field) => field.requiredMsg || field.title).join(',')}”不能为空！`;
}

/** The message for rows that another choice has emptied. */
export const emptiedMessage = (emptied: FormField[]): string | undefined =>
  emptied.length ? `“${emptied.map(({ title }) => title).join(',')}”已清空，请核对后再提交` : undefined;

/** The message for required rows that show a name without an id, as some records give it: the user has to choose again. */
export function unknownMessage(missing: FormField[], values: FormValues): string | undefined {
  const shown = missing.filter((field) => !isTypedInto(field) && values[field.name]?.label);
  return shown.length ? `请重新选择“${shown.map(({ title }) => title).join(',')}”！` : undefined;
}

/** The message of the first row whose text is not one of its numbers. A marked row must not be empty, either. */
export const numberMessage = (fields: FormField[], values: FormValues): string | undefined =>
  fields.flatMap(({ name, number, isMarked }) => {
    const text = textOf(values[name]);
    return typeof number === 'object' && (text || isMarked) && !isNumber(text, number) ? [number.fault] : [];
  })[0];

/** One line for every text that is longer than its row allows. */
export function lengthMessage(fields: FormField[], values: FormValues): string | undefined {
  const lines = fields.flatMap((field) => {
    const { maxLen } = settingsOf(field);
    const text = String(values[field.name]?.value ?? '');
    return field.type === 'input' && maxLen && text.length > maxLen ? [`${field.title}已经超过${maxLen}个字`] : [];
  });
  return lines.join('\n') || undefined;
}
