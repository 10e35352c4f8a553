import type React from 'react';
import type { KeyboardTypeOptions } from 'react-native';
import type { NumberRule } from '@/vocabulary/quantities';
import type { PermissionRecord } from '../page/permissions';
import type { Choice, SelectSettings } from '../picker/choice';

export type FieldType =
  | 'input'
  /** One or several of many choices, with a search: `attr.list`. */
  | 'select'
  /** A `select` whose search bar has a button to add a missing choice. */
  | 'customSelect'
  /** One of a few fixed choices: `attr.items`. */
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

/** An entry keeps the fields of the record that it was made from. Of a record with a `value`, that is the choice's. */
export type Chosen<Row> = Omit<Choice, 'value'> &
  Partial<Omit<Row, 'value'>> &
  Pick<Row extends { value: unknown } ? Row : Choice, 'value'>;

/** What a `daterange` row holds. */
export type DateRange = Chosen<{ startTime: string; endTime: string }>;

/** What a `range` row holds: texts, of which one may be missing. */
export type NumberRange = { label?: string; value?: { from: string; to: string } };

/** What a form holds under a row's name. */
export type FormEntry = Choice | UploadEntry[] | undefined;
export type UploadEntry = string | { filename?: string; size?: number; url?: unknown };
/** The entries of a form, by the names of its rows. A screen that needs more than label and value defines its own type. */
export type FormValues = Record<string, Choice | undefined>;

type Drawing = string | React.ReactElement | (() => React.ReactNode);

/** What the control of a row gets. */
export interface ControlProps<Entry = any> {
  field: FormField;
  entry: Entry | undefined;
  onAnswer: (entry?: Entry) => void;
  /** Called when an upload begins and when it ends. The form is not submitted meanwhile: it would lack the file. */
  onUploading?: (isUploading: boolean) => void;
}

export interface FieldSettings extends SelectSettings {
  /** The permission of its look-up, if that is not the page's permission to search. `ungranted`: none. */
  permission?: PermissionRecord;
  placeholder?: string;
  /** Why its picker cannot open yet: what has to be chosen before. */
  refusal?: () => string | undefined;
  /** Choices of a `picker`. */
  items?: Choice[];
  /** Makes the label of several choices. For dates, their pattern. */
  format?: string | ((choices: any) => string);
  minDate?: string | Date;
  /** Tree of a `cascader`, or what loads it with the row's `params`. */
  data?: Choice[] | ((params: Record<string, any>) => Promise<Choice[]>);
  changeOnSelect?: boolean;
  maxLen?: number;
  numberOfLines?: number;
  /** For texts. For numbers, the row's `number` opens the right keyboard. */
  keyboardType?: Exclude<KeyboardTypeOptions, 'numeric' | 'decimal-pad'>;
  /** Each key is a change, for figures that are computed while the user types. Usually a text is one change, once it is entered. */
  isFollowed?: boolean;
  suffix?: Drawing;
  readOnly?: boolean;
  /** Asks for the entry of a `dialog` row. */
  dialog?: (asked: { onSubmit: (entry: Choice) => void; close: () => void }) => React.ReactElement;
  Control?: React.ComponentType<ControlProps>;
  /** The user types into this `control`. */
  isTyped?: boolean;
  /** The lowest and highest number of a `range`, as placeholders. */
  bounds?: { from: string; to: string };
  fileType?: string;
  onlyFiles?: boolean;
  num?: number;
  beforeRead?: (file: any, index: number) => boolean | void;
  /** "column": an input stands below its title, uploaded files below each other. */
  flexDirection?: 'row' | 'column';
  options?: { thumbnail?: boolean };
}

/**
 * What this row offers depends on the choice in another `row`. The look-up gets that choice under the name `as`. Another choice there
 * empties this row. `isNeeded`: this row is locked until that choice is made.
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
  /** Marked like a required row, but checked by its screen. */
  isMarked?: boolean;
  /** Names the row in the message about missing rows, in place of the title. */
  requiredMsg?: string;
  attr?: FieldSettings;
  /** Which numbers can be typed here. `byScreen`: the screen checks them, since they depend on the goods, for example. */
  number?: TypedNumber | 'byScreen';
  disabled?: boolean;
  LeftComponent?: () => React.ReactNode;
  /** Scans a code for this row. The title gets a scan icon; a press on either calls this. */
  onScan?: () => void;
  within?: Within | readonly Within[];
  /** The title of what has to be chosen first, if `within` doesn't say it. The row is locked until then, and shows this title. */
  waitsFor?: string | false;
  /** A `daterange` of a search: from the first day's start to the last day's end. */
  showTime?: boolean;
  /** Called after another choice or another text, not if the same is chosen again. What it would look up or fill in belongs below. */
  onChange?: (entry: any) => void;
  /**
   * The rows that another choice in this row empties, since the user enters them for one choice alone. Rows that this row fills in need
   * not be named, unless the form was given their values. If a row may stay empty, the next submission tells the user that it was emptied.
   */
  empties?: readonly string[];
  /** The row for a quantity that counts in what is chosen here. The first choice empties it, too: ten pieces are no ten boxes. */
  unitFor?: string;
  /** The user waits for proposals, too: they are for a row that may stay empty, so nobody would miss them. */
  isAwaited?: boolean;
  /**
   * Loads what has to be known of a choice, as rows to fill in. The user waits for it. If it fails, they are told, and the choice is
   * removed: something wrong would be sent otherwise. Texts that were typed for the last choice are restored. Called after every change
   * of the choice, also when it is removed.
   */
  follow?(this: void, held: Partial<Values>): Followed<Values>;
  /** Loads proposals for other rows. They never replace typed text. Nobody waits for them; if it fails, the user is told. */
  propose?(this: void, held: Partial<Values>): Followed<Values>;
  /** Rows that belong together, such as a town and a street: they are filled in together, or not at all. */
  together?: readonly (readonly string[])[];
}

/** Entries, or the plain values of a server's record. */
export type GivenValues<Values> = { [Name in keyof Values]?: unknown };

/** Entries that follow from a choice. What the user has entered meanwhile stays. A name without a row is kept for rows that need it. */
export type Followed<Values> = GivenValues<Values> | void | Promise<GivenValues<Values> | void>;

export const settingsOf = ({ attr = {} }: FormField): FieldSettings => attr;

/** The rows on whose choices this one depends. */
export const aboveOf = ({ within = [] }: FormField): readonly Within[] => [within].flat();
