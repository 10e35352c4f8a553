import React from 'react';
import { toDate } from '@/core/unit/dates';
import { Cascader } from '../picker/Cascader';
import { CalendarPicker } from '../picker/CalendarPicker';
import { CityList, regionTree } from '../picker/CityList';
import { DateTimePicker } from '../picker/DateTimePicker';
import { everything } from '../picker/everything';
import { JumpSelectPage } from '../picker/JumpSelectPage';
import type { Choice } from '../picker/choice';
import { KtRegionRange } from './KtRegionRange';
import { MonthPickerSheet } from '../picker/MonthPickerSheet';
import { PickerSheet } from '../picker/PickerSheet';
import { Select } from '../picker/Select';
import {
  type Chosen,
  type ControlProps,
  type FieldType,
  type FormEntry,
  type FormField,
  type NumberRange,
  settingsOf,
  type UploadEntry,
} from './formField';
import { RangeInput } from './RangeInput';
import { UploadPicker } from './UploadPicker';

interface OpenPicker {
  field: FormField;
  entry: FormEntry;
  answer: (result: any) => void;
  close: () => void;
}

interface FieldEditor {
  /** The icon of a row that opens a picker. */
  icon?: string;
  /** Draws the picker that a press on the row opens. */
  open?: (picker: OpenPicker) => React.ReactElement;
  /** A control that stands in the row itself. */
  Control?: React.ComponentType<ControlProps>;
}

const choiceOf = (entry: FormEntry): Choice | undefined => (Array.isArray(entry) ? undefined : entry);

/** The whole date of a row, even if its pattern shows only a part of it. */
function dateOf(entry: FormEntry): unknown {
  const { timestamp, value }: Chosen<{ timestamp: number }> = choiceOf(entry) ?? {};
  return timestamp ? toDate(timestamp * 1000) : value;
}

/** Removes the choice, in rows that may stay empty. With `offersAll`, the choice "全部" does that instead. */
function clearing({ field, entry, answer }: OpenPicker, offersAll = settingsOf(field).showAll): (() => void) | undefined {
  const { showAll, canClear = !(field.required || field.isMarked || offersAll) } = settingsOf(field);
  return canClear && choiceOf(entry)?.value ? () => answer(showAll ? everything : undefined) : undefined;
}

/** Removes a date. Date pickers don't offer "全部". */
const clearingDate = (picker: OpenPicker): (() => void) | undefined => clearing(picker, false);

/** The choices of a picker, with "全部" before them in rows that can be emptied. */
function choicesOf(field: FormField): Choice[] {
  const { items = [], showAll } = settingsOf(field);
  return showAll && !items.some(({ label }) => label === everything.label) ? [everything, ...items] : items;
}

const openDate =
  (mode: 'date' | 'datetime' | 'time') =>
  (picker: OpenPicker): React.ReactElement => (
    <DateTimePicker
      mode={mode}
      title={picker.field.title}
      value={dateOf(picker.entry) ?? picker.field.value}
      minDate={settingsOf(picker.field).minDate}
      onConfirm={picker.answer}
      onClear={clearingDate(picker)}
      onClose={picker.close}
    />
  );

/** Loads the tree in which a path is chosen, if the row doesn't hold the tree itself. */
export function treeLoader(field: FormField): (() => Promise<Choice[]>) | undefined {
  const { data, params = {} } = settingsOf(field);
  if (field.type === 'city' || field.type === 'region') return regionTree;
  return typeof data === 'function' ? () => data(params) : undefined;
}

const openCascader = (picker: OpenPicker): React.ReactElement => (
  <Cascader
    {...settingsOf(picker.field)}
    title={picker.field.title}
    value={choiceOf(picker.entry)?.value}
    onPress={picker.answer}
    onClear={clearing(picker)}
    onClose={picker.close}
  />
);

/** How each type of row is filled in, for search sheets and dialogs alike. */
export const fieldEditors: Record<FieldType, FieldEditor> = {
  input: {},
  text: {},
  select: {
    icon: 'back',
    open: (picker) => (
      <Select
        title={picker.field.title}
        {...settingsOf(picker.field)}
        defaultValue={choiceOf(picker.entry)}
        onPress={picker.answer}
        onClear={clearing(picker)}
        onClose={picker.close}
      />
    ),
  },
  customSelect: {
    icon: 'back',
    open: ({ field, entry, answer, close }) => (
      <JumpSelectPage
        {...settingsOf(field)}
        title={`请选择${field.title ?? ''}`}
        defaultValue={choiceOf(entry)}
        onPress={answer}
        onClose={close}
      />
    ),
  },
  picker: {
    icon: 'back',
    open: (picker) => (
      <PickerSheet
        items={choicesOf(picker.field)}
        placeholder={picker.field.title}
        value={choiceOf(picker.entry)?.value}
        onSubmit={picker.answer}
        onClear={clearing(picker)}
        onClose={picker.close}
      />
    ),
  },
  date: { icon: 'calendar2', open: openDate('date') },
  datetime: { icon: 'calendar2', open: openDate('datetime') },
  time: { icon: 'calendar2', open: openDate('time') },
  month: {
    icon: 'calendar2',
    open: (picker) => (
      <MonthPickerSheet value={dateOf(picker.entry)} onPress={picker.answer} onClear={clearingDate(picker)} onClose={picker.close} />
    ),
  },
  daterange: {
    icon: 'calendar2',
    open: ({ field, entry, answer, close }) => (
      <CalendarPicker
        type={settingsOf(field).multiple ? 'multiple' : 'range'}
        value={choiceOf(entry)?.value}
        minDate={settingsOf(field).minDate}
        onPress={answer}
        onClose={close}
      />
    ),
  },
  cascader: { icon: 'back', open: openCascader },
  city: {
    icon: 'back',
    open: (picker) => (
      <CityList
        title={picker.field.title}
        {...settingsOf(picker.field)}
        value={choiceOf(picker.entry)?.value}
        onChange={picker.answer}
        onClear={clearing(picker)}
        onClose={picker.close}
      />
    ),
  },
  dialog: { icon: 'back', open: ({ field, answer, close }) => settingsOf(field).dialog?.({ onSubmit: answer, close }) ?? <></> },
  region: {
    Control: ({ field, entry, onAnswer }) => (
      <KtRegionRange title={field.title} attr={settingsOf(field)} disabled={field.disabled} value={choiceOf(entry)} onChange={onAnswer} />
    ),
  },
  control: {
    Control: (props) => {
      const { Control } = settingsOf(props.field);
      return Control && <Control {...props} />;
    },
  },
  range: { Control: ({ field, entry, onAnswer }) => <RangeInput field={field} entry={entry as NumberRange} onChange={onAnswer} /> },
  upload: {
    Control: ({ field, entry, onAnswer, onUploading }) => (
      <UploadPicker
        title={field.title}
        {...settingsOf(field)}
        list={(entry as UploadEntry[] | undefined) ?? []}
        onChange={onAnswer}
        onUploading={onUploading}
      />
    ),
  },
};
