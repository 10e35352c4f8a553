import type { Id } from '../../endpoint';
import type { FinanceDocument, FinanceState } from './documents';

/** With whom: the company's own staff, or units outside. */
export type CurrentType = 'INNER_CURRENT' | 'OUTTER_CURRENT';

/** An amount on one side of an entry. */
export interface EntryAmount {
  /** The subjects from the top of the tree down, joined by "/". */
  subjectPath?: string | null;
  subjectName?: string | null;
  money?: number | string | null;
  currencyId?: Id | null;
  currencyName?: string | null;
  /** What one of its currency is worth. */
  groupNo?: number | string | null;
}

export interface SpecialEntry extends FinanceDocument {
  specialEntryId?: Id;
  /** What is booked, and its own number. */
  billTypeName?: string | null;
  sourceId?: Id | null;
  sourceNo?: string | null;
  currentType?: CurrentType;
  currentId?: Id | null;
  currentName?: string | null;
  customerType?: string | null;
  borrowList?: EntryAmount[] | null;
  loanList?: EntryAmount[] | null;
  status?: FinanceState;
}

/** The amounts go as texts: "subject:name:money:currency", those of the debit side before an "@", those of the credit side behind it. */
export interface SpecialEntryBody extends Pick<
  SpecialEntry,
  'billTypeName' | 'sourceId' | 'sourceNo' | 'currentType' | 'currentId' | 'currentName' | 'customerType'
> {
  entryList: string[];
  pageId: number;
}

export interface EntryCurrency {
  currencyId?: Id;
  currencyName?: string;
  rate?: number | string | null;
}

/** What an entry can be about. */
export interface EntrySource {
  billTypeId?: Id;
  billTypeName?: string;
}

/** A construction project that waits for its acceptance. */
export interface EntryProject {
  projectNo?: string;
  projectSubjectId?: Id;
}
