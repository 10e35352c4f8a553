import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { FinanceDocument, FinanceState } from './documents';

/** The other party: the company's own staff, or units outside of the company. */
export type CurrentType = 'INNER_CURRENT' | 'OUTTER_CURRENT';

/** An amount on one side of an entry. */
export interface EntryAmount {
  /** The subjects from the top of the tree down, joined by "/". */
  subjectPath?: string;
  subjectName?: string;
  money?: Amount;
  currencyId?: Id | 0;
  currencyName?: string;
  /** The exchange rate: the value of one unit of the currency. */
  groupNo?: Amount;
}

export interface SpecialEntry extends FinanceDocument {
  specialEntryId?: Id;
  /** The type of the booked document. `sourceNo` is its number. */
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

/** The amounts are sent as texts: "subject:name:money:currency". The debit side comes before "@", the credit side after it. */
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

/** A document that can be booked. */
export interface EntrySource {
  billTypeId?: Id;
  billTypeName?: string;
}

/** A construction project that waits for its acceptance. */
export interface EntryProject {
  projectNo?: string;
  projectSubjectId?: Id;
}
