import React from 'react';
import { Cascader } from '../picker/Cascader';
import { CalendarPicker } from '../picker/CalendarPicker';
import { CityList } from '../picker/CityList';
import { DateTimePicker } from '../picker/DateTimePicker';
import { KtRegionRange } from '../picker/KtRegionRange';
import { MonthPickerSheet } from '../picker/MonthPickerSheet';
import { PickerSheet } from '../picker/PickerSheet';
import { Select } from '../picker/Select';
import { type Choice, type FieldType, type FormEntry, type FormField, settingsOf, type UploadEntry } from './formField';
import { UploadPicker } from './UploadPicker';

interface OpenPicker {
  field: FormField;
  entry: FormEntry;
  answer: (result: any) => void;
  close: () => void;
}

interface ControlProps {
  field: FormField;
  entry: FormEntry;
  onAnswer: (result: any) => void;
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

const openDate =
  (mode: 'date' | 'datetime' | 'time') =>
  ({ field, entry, answer, close }: OpenPicker): React.ReactElement => (
    <DateTimePicker
      mode={mode}
      title={field.title}
      value={choiceOf(entry)?.value ?? field.value}
      minDate={settingsOf(field).minDate}
      onConfirm={answer}
      onClose={close}
    />
  );

const openCascader = ({ field, entry, answer, close }: OpenPicker): React.ReactElement => (
  <Cascader {...settingsOf(field)} title={field.title} value={choiceOf(entry)?.value} onPress={answer} onClose={close} />
);

/** How each type of row is filled in, for search sheets and dialogs alike. */
export const fieldEditors: Record<FieldType, FieldEditor> = {
  input: {},
  text: {},
  select: {
    icon: 'back',
    open: ({ field, entry, answer, close }) => (
      <Select {...settingsOf(field)} title={field.title} defaultValue={choiceOf(entry)} onPress={answer} onClose={close} />
    ),
  },
  picker: {
    icon: 'back',
    open: ({ field, entry, answer, close }) => (
      <PickerSheet
        items={settingsOf(field).items ?? []}
        placeholder={field.title}
        value={choiceOf(entry)?.value}
        onSubmit={answer}
        onClose={close}
      />
    ),
  },
  date: { icon: 'calendar2', open: openDate('date') },
  datetime: { icon: 'calendar2', open: openDate('datetime') },
  time: { icon: 'calendar2', open: openDate('time') },
  pickTime: { icon: 'calendar2', open: openDate('time') },
  month: {
    icon: 'calendar2',
    open: ({ entry, answer, close }) => <MonthPickerSheet value={choiceOf(entry)?.value} onPress={answer} onClose={close} />,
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
  cascaderPicker: { icon: 'back', open: openCascader },
  city: {
    icon: 'back',
    open: ({ field, entry, answer, close }) => (
      <CityList title={field.title} {...settingsOf(field)} value={choiceOf(entry)?.value} onChange={answer} onClose={close} />
    ),
  },
  region: {
    Control: ({ field, entry, onAnswer }) => (
      <KtRegionRange title={field.title} attr={settingsOf(field)} value={choiceOf(entry)} onChange={onAnswer} />
    ),
  },
  upload: {
    Control: ({ field, entry, onAnswer }) => (
      <UploadPicker {...settingsOf(field)} list={(entry as UploadEntry[] | undefined) ?? []} onChange={onAnswer} />
    ),
  },
};
