import type React from 'react';
import type { KeyboardTypeOptions } from 'react-native';
import type { NumberRule } from '@/vocabulary/quantities';
import type { PermissionRecord } from '../page/permissions';
import type { Choice, SelectSettings } from '../picker/choice';

export type FieldType =
  | 'input'
  | 'select'
  /** A `select` whose search bar has a button to add what it lacks. */
  | 'customSelect'
  | 'picker'
  | 'daterange'
  | 'date'
  | 'datetime'
  | 'time'
  | 'month'
  | 'cascader'
  | 'city'
  | 'region'
  | 'upload'
  | 'text'
  /** Two numbers, from and to. */
  | 'range'
  /** Is filled in by a dialog of its screen: `attr.dialog`. */
  | 'dialog'
  /** Holds a control of its screen: `attr.Control`. */
  | 'control';

/** An entry keeps the fields of the record that it was made from. */
export type Chosen<Row> = Choice & Partial<Row>;

/** What a `daterange` row holds. */
export type DateRange = Chosen<{ startTime: string; endTime: string }>;

/** What a `range` row holds: texts, of which one may be missing. */
export type NumberRange = { label?: string; value?: { from: string; to: string } };

/** What a form holds under a row's name. */
export type FormEntry = Choice | UploadEntry[] | undefined;
export type UploadEntry = string | { filename?: string; size?: number; url?: unknown };
/** What a form holds, by the names of its rows. A screen that reads more than text and value names its own. */
export type FormValues = Record<string, Choice | undefined>;

type Drawing = string | React.ReactElement | (() => React.ReactNode);

/** What the control of a row gets. */
export interface ControlProps<Entry = any> {
  field: FormField;
  entry: Entry | undefined;
  onAnswer: (entry?: Entry) => void;
  /** Hears when a file begins its way, and when it is over. The form is not submitted meanwhile: it would lack the file. */
  onUploading?: (isUploading: boolean) => void;
}

export interface FieldSettings extends SelectSettings {
  /** Under which permission its look-up asks, where that is not the page's to search. `ungranted`: under none. */
  permission?: PermissionRecord;
  placeholder?: string;
  /** Why its picker cannot open yet: what has to be chosen before. */
  refusal?: () => string | undefined;
  /** Choices of a `picker`. */
  items?: Choice[];
  /** From choices to their label, or the pattern of a date. */
  format?: string | ((choices: any) => string);
  minDate?: string | Date;
  /** Tree of a `cascader`, or what loads it with the row's `params`. */
  data?: Choice[] | ((params: Record<string, any>) => Promise<Choice[]>);
  changeOnSelect?: boolean;
  maxLen?: number;
  numberOfLines?: number;
  /** Of texts. For numbers, the row's `number` opens the right one. */
  keyboardType?: Exclude<KeyboardTypeOptions, 'numeric' | 'decimal-pad'>;
  /** Each key is a change, for figures beside the form that follow what is typed. Usually a text is one change, once it was entered. */
  isFollowed?: boolean;
  suffix?: Drawing;
  readOnly?: boolean;
  /** Asks for the entry of a `dialog` row. */
  dialog?: (asked: { onSubmit: (entry: Choice) => void; close: () => void }) => React.ReactElement;
  Control?: React.ComponentType<ControlProps>;
  /** What a `control` answers was typed into it. */
  isTyped?: boolean;
  /** What a `range` lies within. */
  bounds?: { from: string; to: string };
  fileType?: string;
  num?: number;
  beforeRead?: (file: any, index: number) => boolean | void;
  /** "column": an input stands below its title, uploaded files below each other. */
  flexDirection?: 'row' | 'column';
  options?: { thumbnail?: boolean };
}

/**
 * What a `select` offers depends on the choice in another row: it is asked for under this name, and taken back with it.
 * `isNeeded`: the row is locked until that choice is made.
 */
export interface Within {
  row: string;
  as: string;
  isNeeded?: boolean;
}

/** Which numbers a row takes, and what the user reads of all others. */
export interface TypedNumber extends NumberRule {
  fault: string;
}

/** One row of a search sheet or a dialog. Screens change rows in place and redraw: read them at every drawing. */
export interface FormField<Values = any> {
  type: FieldType;
  title?: string;
  name: keyof Values & string;
  value?: any;
  required?: boolean;
  /** Marked like a required row, which its screen checks itself. */
  isMarked?: boolean;
  /** Names the row in the message about missing rows, in place of the title. */
  requiredMsg?: string;
  attr?: FieldSettings;
  /** What is typed here is a number: which ones the row takes. `byScreen`: its screen says so, as where the goods decide. */
  number?: TypedNumber | 'byScreen';
  disabled?: boolean;
  LeftComponent?: () => React.ReactNode;
  /** Puts a scan icon beside the title, for what can be read from a code, too: a press on either scans. */
  onScan?: () => void;
  within?: Within | readonly Within[];
  /** The title of what has to be chosen first, where `within` does not say it: the row is locked until then, and names it. */
  waitsFor?: string | false;
  /** A `daterange` of a search: from the first day's start to the last day's end. */
  showTime?: boolean;
  /** Hears of another choice, and of another text. What was merely chosen again changes nothing. */
  onChange?: (entry: any) => void;
  /**
   * What is emptied with each other choice in this row, since the user enters it for that one alone. What the row fills in by itself
   * goes without being named, unless the form was given it.
   */
  empties?: readonly string[];
  /** The user waits for what this row proposes, too: it is for one that may stay empty, where nobody would miss it. */
  isAwaited?: boolean;
  /**
   * What has to be known of a choice, as rows to fill in. The user waits for it. If it can't be had, they are told, and the choice is
   * taken back: something wrong would be sent otherwise. What was typed for the last one stands there again. Is asked again with every
   * other choice, also with none.
   */
  follow?(this: void, held: Partial<Values>): Followed<Values>;
  /** What a choice only proposes. It leaves what was typed. Nobody waits for it; if it can't be had, the user is told, and types it. */
  propose?(this: void, held: Partial<Values>): Followed<Values>;
  /** Rows that say one thing together, as a town and a street: they are proposed together, or not at all. */
  together?: readonly (readonly string[])[];
}

/** Entries, or the plain values of a server's record. */
export type GivenValues<Values> = { [Name in keyof Values]?: unknown };

/** Rows that follow from a choice. What the user has entered in them by then stays. A name without a row keeps what rows depend on. */
export type Followed<Values> = GivenValues<Values> | void | Promise<GivenValues<Values> | void>;

export const settingsOf = ({ attr = {} }: FormField): FieldSettings => attr;

/** The rows on whose choices this one depends. */
export const aboveOf = ({ within = [] }: FormField): readonly Within[] => [within].flat();
