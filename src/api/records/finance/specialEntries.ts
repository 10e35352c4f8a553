import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { FinanceDocument, FinanceState } from './documents';

/** With whom: the company's own staff, or units outside. */
export type CurrentType = 'INNER_CURRENT' | 'OUTTER_CURRENT';

/** An amount on one side of an entry. */
export interface EntryAmount {
  /** The subjects from the top of the tree down, joined by "/". */
  subjectPath?: string;
  subjectName?: string;
  money?: Amount;
  currencyId?: Id | 0;
  currencyName?: string;
  /** What one of its currency is worth. */
  groupNo?: Amount;
}

export interface SpecialEntry extends FinanceDocument {
  specialEntryId?: Id;
  /** What is booked, and its own number. */
  billTypeName?: string;
  sourceId?: Id;
  sourceNo?: string;
  currentType?: CurrentType;
  currentId?: Id;
  currentName?: string;
  customerType?: string;
  borrowList?: EntryAmount[];
  loanList?: EntryAmount[];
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
  rate?: Amount;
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
