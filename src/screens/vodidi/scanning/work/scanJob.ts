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

/** The document that goods are scanned for. */
export interface WorkDocument {
  sn: string;
  /** Its number with what it is called, as the user reads it. */
  label: string;
  /** Whose it is. */
  party?: string;
  /** What it lists, where that is shown before anything of it was read. */
  lines?: readonly ScannedGoods[];
}

/** What was done so far. */
export interface Work<Goods extends ScannedGoods = ScannedGoods, Doc extends WorkDocument = WorkDocument> {
  document?: Doc;
  lines: readonly ScannedLine<Goods>[];
  /** Nobody until they were chosen. */
  staff?: ScannerStaff;
  /** Where the goods go, once that was chosen. */
  place?: Place;
  /** It was submitted, and no answer came. */
  isInDoubt?: boolean;
  /** Whose they are, where the user has entered it. */
  party?: string;
  /** A container was taken back, and all of the work with it. */
  isTakenBack?: boolean;
}

/** A code on its way: what it is, and whether it is to be counted or taken back. */
export interface Read {
  code: string;
  scanNo: string;
  isBack: boolean;
  /** What stood on the label, where another code is meant. */
  label?: string;
  /** One unit of a pack is meant, or all of it. */
  isSingle?: boolean;
  /** The code of the pallet on which it stands. */
  pallet?: string;
}

/** What a code has turned out to be. */
export interface Found<Goods extends ScannedGoods, Doc extends WorkDocument> {
  codeType?: CodeType;
  goods: Goods[];
  document?: Doc;
  /** Why they cannot be taken, whatever was scanned before. The user has to see it before the next code is read. */
  refusal?: string;
  /** Takes a code over that stands for more than goods: a container, of which the user says how much is meant. */
  take?: (session: ScanSession<Goods, Doc>) => Promise<unknown>;
}

/** A step between scanning and submitting. */
export interface Step<Goods extends ScannedGoods, Doc extends WorkDocument> {
  title: string;
  open: (session: ScanSession<Goods, Doc>) => Promise<unknown>;
  /** What was chosen, as the user reads it beside the work. */
  chosen?: (work: Work<Goods, Doc>) => string;
}

/** One kind of work that is done by scanning: a table is all that tells it from the others. */
export interface ScanJob<Goods extends ScannedGoods = any, Doc extends WorkDocument = any> {
  /** What the menu of kinds calls it. */
  name: string;
  /** The list where the same work is done by hand. It also names the job: one without such a list has a name of its own. */
  route: string;

  /** What the row beside the document calls those whose it is. It stands above, unless it only says more of the document. */
  party?: string;
  isPartyBelow?: boolean;
  /** The user can enter them, before there is a document. */
  isPartyOpen?: boolean;
  /** How a document is chosen by hand. */
  document?: {
    /** What its row calls it, where that says more than that it is the one in hand. */
    title?: string;
    searchName: string;
    load: (page: Page) => ChoiceLoader;
    open: (choice: any, page: Page, scanNo: string) => Promise<Doc>;
    /** Reads once more what it lists, and tells what becomes of the lines by that. */
    listAgain?: (document: Doc, page: Page, scanNo: string) => Promise<(lines: readonly ScannedLine<Goods>[]) => ScannedLine<Goods>[]>;
    /** While the codes alone say which it is. */
    isLocked?: (work: Work<Goods, Doc>) => boolean;
  };
  /** What the user is asked who goes on to another document. */
  otherDocument?: string;
  /** A last row above the goods, which says something of them. */
  count?: { title: string; of: (lines: readonly ScannedLine<Goods>[]) => string };

  /** What stands in the way of the next code: no document, for example. */
  refusal?: (work: Work<Goods, Doc>) => string | undefined;
  /** Which code is meant, where the user has to say; nothing when they have thought better of it. */
  codeOf?: (code: string, page: Page, work: Work<Goods, Doc>) => Promise<Pick<Read, 'code' | 'label' | 'isSingle' | 'pallet'> | undefined>;
  lookUp: (read: Read, page: Page, work: Work<Goods, Doc>) => Promise<Found<Goods, Doc>>;
  /** What is asked before goods are counted: whether more may come than was planned. Throws why they cannot be. */
  doubt?: (goods: Goods[], work: Work<Goods, Doc>) => string | undefined;
  /** Gives goods what the document says of them. Throws why it does not take them beside what was scanned before. */
  allot?: (goods: Goods, work: Work<Goods, Doc>) => Goods;
  isSame: (one: Goods, other: Goods) => boolean;
  /** What the user reads whose code was counted before. */
  duplicate?: string;

  /** A line as products are shown. */
  show: (line: ScannedLine<Goods>) => ProductLine;
  /** Below the lines, where it says more than their total. */
  sum?: (lines: readonly ScannedLine<Goods>[]) => string;
  /** In the place of its quantity. `read` takes a code that the terminal has typed there. */
  lineRight?: (
    line: ScannedLine<Goods>,
    change: (changed: Partial<ScannedLine<Goods>>) => void,
    read: (code: string) => void,
  ) => React.ReactNode;
  /** Only the ticked lines are submitted. The others stay for later. */
  picksLines?: boolean;
  steps: readonly Step<Goods, Doc>[];
  /** What has to be found out before the work is sent. False when the user has thought better of it. */
  check?: (work: Work<Goods, Doc>, page: Page) => Promise<boolean>;
  /** Without a question of its own the user is asked whether they are sure. */
  submit: Operation<Work<Goods, Doc>>;
  /** Whoever has received all there is goes on to close its plan by hand. */
  leadsToClosing?: (work: Work<Goods, Doc>) => boolean;

  /** Finished work of this kind. */
  done: Tab<any>;
}

/** Has the checker compare a job with the goods and documents that it is about. */
export const job = <Goods extends ScannedGoods, Doc extends WorkDocument = WorkDocument>(entry: ScanJob<Goods, Doc>): ScanJob => entry;
