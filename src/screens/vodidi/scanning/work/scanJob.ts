import type React from 'react';
import type { CodeType, ScannedGoods } from '@/api/records/scanning/scanning';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { ChoiceLoader } from '@/components/picker/choice';
import type { Tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import type { ScannerStaff } from '@/stock/outbound/StorageScannerPerson';
import type { ScannedLine } from './lines';
import type { Place } from './place';
import type { ScanSession } from './ScanSession';

/** The document for which goods are scanned. */
export interface WorkDocument {
  sn: string;
  /** The number after its name, as the user reads it. */
  label: string;
  /** The customer, team, department or warehouse that the document names. */
  party?: string;
  /** The lines of the document, if they are shown before anything is scanned. */
  lines?: readonly ScannedGoods[];
}

/** The work so far. */
export interface Work<Goods extends ScannedGoods = ScannedGoods, Doc extends WorkDocument = WorkDocument> {
  document?: Doc;
  lines: readonly ScannedLine<Goods>[];
  /** Undefined until somebody is chosen. */
  staff?: ScannerStaff;
  /** Where the goods go. Undefined until that is chosen. */
  place?: Place;
  /** The codes that were submitted, and no answer came. */
  inDoubt?: readonly string[];
  /** The department that gets the goods, if the user enters it. */
  party?: string;
  /** A container was taken back, which has ended the work. */
  isTakenBack?: boolean;
}

/** A code that is looked up, to be counted or taken back. */
export interface Read {
  code: string;
  scanNo: string;
  isBack: boolean;
  /** The code on the label, if it stands for another code. */
  label?: string;
  /** Whether one unit of a pack is meant, or the whole pack. */
  isSingle?: boolean;
  /** The code of the pallet on which the goods stand. */
  pallet?: string;
}

/** The answer to a code. */
export interface Found<Goods extends ScannedGoods, Doc extends WorkDocument> {
  codeType?: CodeType;
  goods: Goods[];
  document?: Doc;
  /** Why the goods cannot be taken, whatever was scanned before. */
  refusal?: string;
  /** Takes over a code that stands for more than goods: a container, of which the user enters how much is meant. */
  take?: (session: ScanSession<Goods, Doc>) => Promise<unknown>;
}

/** A step between scanning and submitting. */
export interface Step<Goods extends ScannedGoods, Doc extends WorkDocument> {
  title: string;
  open: (session: ScanSession<Goods, Doc>) => Promise<unknown>;
  /** The choice that was made, as the user reads it beside the work. */
  chosen?: (work: Work<Goods, Doc>) => string;
}

/** One kind of work that is done by scanning. This table holds all that makes it different from the others. */
export interface ScanJob<Goods extends ScannedGoods = any, Doc extends WorkDocument = any> {
  /** The name in the menu of kinds. */
  name: string;
  /** The list where the same work is done by hand. It also names the job: one without such a list has a name of its own. */
  route: string;
  /** The tab of that list in which the documents stand, or the look-up that tells it for each. Default: the first */
  tab?: string | ((document: Doc, page: Page) => Promise<string | undefined>);

  /** The title of the row that shows the document's `party`. It stands above the document, unless `isPartyBelow` is set. */
  party?: string;
  isPartyBelow?: boolean;
  /** The user can enter `party` before there is a document. */
  isPartyOpen?: boolean;
  /** How a document is chosen by hand. */
  document?: {
    /** The title of the document's row, if it isn't the usual one. */
    title?: string;
    searchName: string;
    load: (page: Page) => ChoiceLoader;
    open: (choice: any, page: Page, scanNo: string) => Promise<Doc>;
    /** Reads the document again. Resolves with a function that brings the work up to date. */
    readAgain?: (document: Doc, page: Page, scanNo: string) => Promise<(work: Work<Goods, Doc>) => Partial<Work<Goods, Doc>>>;
    /** Whether the document cannot be chosen by hand now, because the codes decide on it. */
    isLocked?: (work: Work<Goods, Doc>) => boolean;
  };
  /** The question before the work on another document begins. */
  otherDocument?: string;
  /** A last row above the goods, with a count of them. */
  count?: { title: string; of: (lines: readonly ScannedLine<Goods>[]) => string };

  /** Why no code can be taken now: there is no document, for example. */
  refusal?: (work: Work<Goods, Doc>) => string | undefined;
  /** Asks which code is meant, if that isn't clear. Undefined if the user closes the question. */
  codeOf?: (code: string, page: Page, work: Work<Goods, Doc>) => Promise<Pick<Read, 'code' | 'label' | 'isSingle' | 'pallet'> | undefined>;
  lookUp: (read: Read, page: Page, work: Work<Goods, Doc>) => Promise<Found<Goods, Doc>>;
  /** The question before goods are counted, for example if more come than were planned. Throws why they cannot be counted. */
  doubt?: (goods: Goods[], work: Work<Goods, Doc>) => string | undefined;
  /** Adds to goods what the document says about them. Throws if it doesn't take them beside earlier scans. */
  allot?: (goods: Goods, work: Work<Goods, Doc>) => Goods;
  isSame: (one: Goods, other: Goods) => boolean;
  /** The message if a code was counted before. */
  duplicate?: string;

  /** A line as products are shown. */
  show: (line: ScannedLine<Goods>) => ProductLine;
  /** The text below the lines, if it says more than their total. */
  sum?: (lines: readonly ScannedLine<Goods>[]) => string;
  /** Drawn in place of a line's quantity. `read` takes a code that the terminal has typed there. */
  lineRight?: (
    line: ScannedLine<Goods>,
    change: (changed: Partial<ScannedLine<Goods>>) => void,
    read: (code: string) => void,
  ) => React.ReactNode;
  /** Only the ticked lines are submitted. The others stay for later. */
  picksLines?: boolean;
  steps: readonly Step<Goods, Doc>[];
  /** Checks the work before it is sent. False if the user decides not to send it. */
  check?: (work: Work<Goods, Doc>, page: Page) => Promise<boolean>;
  /** Submits the work. If the operation has no question, the user is asked whether they are sure. */
  submit: Operation<Work<Goods, Doc>>;
  /** Whether "去结案" is offered, which leads to the list where plans are closed by hand. */
  leadsToClosing?: (work: Work<Goods, Doc>) => boolean;

  /** Finished work of this kind. */
  done: Tab<any>;
}

/** Has the checker compare a job with the goods and documents that it is about. */
export const job = <Goods extends ScannedGoods, Doc extends WorkDocument = WorkDocument>(entry: ScanJob<Goods, Doc>): ScanJob => entry;
