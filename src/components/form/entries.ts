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
 * What a row `empties` in which a name is chosen or typed: the names of the rows that are about whoever is chosen there. A name that was
 * typed may be corrected.
 */
export const unlessTyped = (chosen: Choice | undefined, names: readonly string[]): readonly string[] =>
  chosen?.value === chosen?.label ? [] : names;

/** A choice that is known by its name alone. */
export const textChoice = (text: string): Choice => ({ label: text, value: text });

/** The same from a record, which may not have it. */
export const knownText = (text?: string | number): Choice | undefined => (text ? { label: String(text), value: text } : undefined);

/**
 * What was chosen earlier. A record that doesn't tell the id still says what it was: that is shown, and nothing is sent for it. What
 * has no name could not be seen: it is chosen anew. `more` is what else the record says of it.
 */
export const namedChoice = <More extends object>(
  label: string | number | undefined,
  value: unknown,
  more?: More,
): Chosen<NoInfer<More>> | undefined => (label ? ({ ...more, label: String(label), value } as Chosen<More>) : undefined);

/** The name of a choice, as it is sent. One that nobody knows is drawn as "-", which is no name. */
export const knownName = (choice?: Pick<Choice, 'label'>): string | undefined => (choice?.label === '-' ? undefined : choice?.label);

/** What a code is called among the choices that are offered for it. */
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

/** Several choices, or the way to one, as a row holds them. */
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

/** What a form holds once a picker or control of this row has answered. Choosing "全部" leaves an empty record, taking dates back leaves nothing. */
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
      // A record may know neither day.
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

/** What an entry is called as long as nothing is known but its codes. */
const codeLabel = ({ value }: Choice): string => [value].flat().map(codeOf).join(' / ');

/** The entry of what was chosen, if the row offers all of it. */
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

/** A choice under its name, or under its code as long as the row does not offer it: what it offers may come later. */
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

/** What an entry holds; a plain value stands for itself. */
export const plainValue = (entry: unknown): unknown => (entry as Choice | null | undefined)?.value ?? entry;

/** What was chosen in a tree: the end of the way to it, which a row holds whole. What a record named stands there by itself. */
export const lastLevel = <Node extends Choice = Choice>(entry?: Choice): Node | undefined =>
  Array.isArray(entry?.value) ? entry.value.at(-1) : (entry as Node | undefined);

/** What a choice is to the server: of a path its last level. */
export const sentValue = (field: FormField | undefined, entry?: Choice): unknown =>
  field && isPath(field) ? lastLevel(entry)?.value : entry?.value;

/** Whether it holds any number of choices, in any order. */
export const takesSeveral = (field: FormField | undefined): boolean => field !== undefined && settingsOf(field).multiple === true;

/** Whether a row says the same as before: its picker was opened, and what stood there was chosen again, in whatever order. */
export function isKept(field: FormField | undefined, before: FormEntry, now: FormEntry): boolean {
  if (before === now) return true;
  const codesOf = (entry: FormEntry): unknown[] => [sentValue(field, entry as Choice | undefined)].flat().map(codeOf);
  const [old, chosen] = [codesOf(before), codesOf(now)];
  const isThere = (code: unknown, index: number): boolean =>
    takesSeveral(field) ? chosen.some((other) => isSame(code, other)) : isSame(code, chosen[index]);
  return old.length === chosen.length && old.every((code, index) => !isEmpty(code) && isThere(code, index));
}

/** Records of one code are told apart by their names, and by the other ids that stand in them. */
function isSameRecord(one: Choice, other: Choice): boolean {
  const ids = Object.keys(other).filter((name) => isIdName(name)) as (keyof Choice)[];
  return one.label === other.label && ids.every((name) => isSame(one[name], other[name]));
}

/** Whether a picker has answered the same twice. It may offer several records under one code. */
export function isSameChoice(field: FormField, before: Choice, now: Choice): boolean {
  if (!isKept(field, before, now)) return false;
  if (!takesSeveral(field) || !Array.isArray(before.value) || !Array.isArray(now.value)) return isSameRecord(before, now);
  const isSameOne = (one: unknown, other: unknown): boolean =>
    isSame(codeOf(one), codeOf(other)) && (!isEntry(one) || !isEntry(other) || isSameRecord(one, other));
  return before.value.every((one) => now.value.some((other: unknown) => isSameOne(one, other)));
}

/** Whether somebody has chosen anew what a record had only named. Pickers may say more than that name. */
export const isCalledTheSame = (named: Choice, chosen?: Choice): boolean =>
  isEmpty(named.value) && Boolean(chosen?.label?.startsWith(named.label ?? ''));

/** A row that holds something to send: an entry with a value, files, or a value of the row's own. */
export function isFilled(field: FormField, entry: FormEntry): boolean {
  if (!isEmpty(field.value)) return true;
  if (field.type === 'upload') return Array.isArray(entry) && (entry as UploadEntry[]).some(Boolean);
  const value = (entry as Choice | undefined)?.value;
  // One of several that is known by its name alone could not be sent: they are chosen anew.
  if (takesSeveral(field) && Array.isArray(value) && value.some((one) => isEntry(one) && isEmpty(one.value))) return false;
  // Blanks are cut off before they are sent.
  return !isEmpty(typeof value === 'string' ? value.trim() : value);
}

const datedTypes: FieldType[] = ['daterange', 'date', 'datetime', 'time', 'month'];
const pickedTypes: FieldType[] = ['select', 'customSelect', 'picker', 'cascader', 'city', ...datedTypes];

/** Whether a row holds a day, a time or a town. These stand in no list that could be another one. */
export const isUnlisted = ({ type }: FormField): boolean => type === 'city' || datedTypes.includes(type);

/** Whether a row is filled in by choosing from what a picker of the kit offers. */
export const isPicked = ({ type }: FormField): boolean => pickedTypes.includes(type);

/** What stands there was typed, not chosen. */
export const isTypedInto = (field: FormField): boolean =>
  field.type === 'input' || field.type === 'range' || (field.type === 'control' && settingsOf(field).isTyped === true);

/** What the user reads who submits before all files are there. */
export const uploadingMessage = '文件正在上传，请稍候';

export function missingMessage(missing: FormField[]): string | undefined {
  if (!missing.length) return undefined;
  return `“${missing.map((field) => field.requiredMsg || field.title).join(',')}”不能为空！`;
}

/** The same for choices that stand there under their names alone: their records kept the ids to themselves. */
export function unknownMessage(missing: FormField[], values: FormValues): string | undefined {
  const shown = missing.filter((field) => !isTypedInto(field) && values[field.name]?.label);
  return shown.length ? `请重新选择“${shown.map(({ title }) => title).join(',')}”！` : undefined;
}

/** What the first row says that holds none of its numbers. Nothing is none either, where the row is marked. */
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
