import type React from 'react';
import { answered, type Call, type Endpoint, type Params } from '@/api/endpoint';
import { ofUser } from '@/api/ownStaff';
import type { CardCompany } from '@/components/card/KtComCard';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { TextRow } from '@/components/card/KtTextItem';
import type { CardPerson } from '@/components/card/KtUserCard';
import type { FormField } from '@/components/form/formField';
import type { ListSource } from '@/components/list/ListLoader';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import type { SearchNames } from '@/components/list/searchParams';
import type { ApprovalStep } from '@/api/vodidiControl';
import type { RouteParams } from '@/components/page/pageProps';
import { isSame } from '@/core/trees';
import type { Opener, Operation, Page } from './operation';

/** Whose document it is. */
export type Owner = { person: CardPerson } | { company: CardCompany };

/** A labelled value. What a document does not say reads "-". More than a text is drawn beside its label: `{ label, render }`. */
export type Fact = [label: string, value?: string | number | false | null] | TextRow;

/** What a card and a detail show of a document, from top to bottom. */
export interface Drawing<Doc> {
  owner?: (doc: Doc) => Owner;
  /** Facts that stand with its owner. */
  headFacts?: (doc: Doc, page: Page) => Fact[];
  /** Above the goods: the document's number, and a remark at its right. */
  caption?: (doc: Doc) => { left?: string; right?: React.ReactNode } | undefined;
  lines?: (doc: Doc, page: Page) => ProductLine[];
  /** In the place of a line's quantity. */
  lineRight?: (doc: Doc, index: number, page: Page) => React.ReactNode;
  /** Below the goods, unless it says nothing. */
  sum?: (doc: Doc, page: Page) => string | undefined;
  facts?: (doc: Doc, page: Page) => Fact[];
}

export interface CardProps<Doc> {
  doc: Doc;
  tab: Tab<Doc>;
  page: Page;
  onOpen: (doc: Doc) => void;
  /** Several documents are being chosen: whether this one is, and how it becomes so. */
  isChosen?: boolean;
  onChoose?: (doc: Doc) => void;
  /** The same for its lines, by their places. */
  chosenLines?: readonly number[];
  onChooseLine?: (line: ChosenLine<Doc>) => void;
}

export interface BodyProps<Doc> {
  doc: Doc;
  tab: Tab<Doc>;
  page: Page;
  /** The course of its approval. */
  steps: ApprovalStep[];
  /** Which lines are ticked. */
  ticks: boolean[];
  onTick: (ticks: boolean[]) => void;
}

export interface HeadProps<Figure = any> {
  page: Page;
  /** Unknown until the first answer. */
  figure?: Figure;
  /** What the user has narrowed the list down to here, in the server's names, and how they do. */
  narrowed: Params;
  onNarrow: (conditions: Params) => void;
}

/** One line of a document in a list, by its place there. */
export interface ChosenLine<Doc> {
  doc: Doc;
  place: number;
}

interface BatchOf<Chosen> {
  title: string;
  operation: Operation<Chosen[]> & { title: string };
  /** What else can be done with them. */
  others?: readonly (Operation<Chosen[]> & { title: string })[];
  /** The boxes stand there from the start, and stay. */
  isOpen?: boolean;
}

/** What is done with several documents at once, or with single lines of them. */
export type Batch<Doc> = (BatchOf<Doc> & { ofLines?: false }) | (BatchOf<ChosenLine<Doc>> & { ofLines: true });

/** The documents in one state: where they come from, what is shown of them, and what can be done. */
export interface Tab<Doc, Figure = any> extends Drawing<Doc> {
  title: string;
  /** What routes and notices call the tab, where that is not its title. */
  value?: string;
  /**
   * What its documents say of their state, where that is not its value alone. Empty if they say nothing of it. A value such as `A,B`
   * holds both, and `all` holds none.
   */
  holds?: readonly string[];
  /** A detail that was opened from here stays here, whatever its document says. */
  keepsTab?: boolean;
  /** Details alone stand in it, when an approval opens them: the list has their documents under its other tabs. */
  isUnlisted?: boolean;

  /** May depend on how the screen was opened: see `isOwn`. */
  list: Call<PageAnswer<Doc>> | ((page: Page) => Call<PageAnswer<Doc>>);
  /** Gives documents what the server leaves out, the names of people for example: in the list, and on details. */
  complete?: (rows: Doc[], page: Page) => Promise<Doc[]>;
  /** Where its list is paged in another way than those beside it. */
  paging?: Pick<ListSource<Doc>, 'pageSize' | 'dropsRows'>;
  search?: (page: Page) => FormField[];
  /** What the server calls the conditions. */
  searchNames?: SearchNames;
  /** What stands above the rows, besides how many there are: today's count, a sum. `conditions` are those of the search. */
  figure?: (page: Page, conditions: object) => Promise<Figure>;
  /** How many there are, where the figure says it: the page may not. */
  counted?: (figure: Figure, isSearched: boolean) => number | undefined;
  /** The line above the rows. A tab with a `Head` has it only if it says so here. */
  total?: (count: number, figure: Figure, isSearched: boolean, page: Page, rows: Doc[]) => string;
  /** In place of that line, or above it. */
  Head?: React.ComponentType<HeadProps<Figure>>;
  /** A pull gives up what the head has narrowed the list down to, but for these conditions. All of them stay without this. */
  keptByPull?: readonly string[];

  /**
   * Reads one document, by what the detail was opened with. See `noDetail`. Once something was done with it, it may have left the
   * state that the detail was opened under, so `tabValue`, `auditState` and `_status` are gone: whoever asks for a state asks for any.
   */
  detail: (named: Doc & RouteParams) => Call<Doc | null | undefined | void>;
  /** What a press on a card opens in place of the details of this kind. Throws the reason why it cannot be opened. */
  opens?: Opener<Doc>;
  /** What stands on the details only, or otherwise there. */
  onDetail?: Drawing<Doc> & {
    /** Of the header, where the kind's is not right for all tabs. */
    title?: string | ((doc: Doc) => string);
    /** At the header's right, as soon as the document is there. */
    HeaderRight?: React.ComponentType<{ doc: Doc; page: Page }>;
    /** It is read when it opens and when it is pulled down, but not after something was done: by then the server gives what comes next. */
    isReadOnce?: boolean;
    /** In place of the tab's own, where a detail lacks something else. Undefined where it lacks nothing. */
    complete?: (docs: Doc[], page: Page) => Promise<Doc[]>;
    /** Stands above the buttons however far the document is scrolled: what has been entered comes to, for example. */
    Footer?: React.ComponentType<{ doc: Doc; page: Page }>;
    /** Between whose document it is and its goods. */
    Extra?: React.ComponentType<{ doc: Doc; page: Page }>;
  };
  /** A detail that cannot be read shows what it was opened with. */
  showsRow?: boolean;
  /** Under what the course of its approval is found. */
  approvals?: (doc: Doc, route: RouteParams) => { billNo?: string; approvalType: string } | undefined;

  /** In a tab of several states they depend on the document. */
  operations?: readonly Operation<Doc>[] | ((doc: Doc) => readonly Operation<Doc>[]);
  /** A detail's operations are for the ticked lines only: see `page.chosen`. A function tells which are ticked at first. */
  picksLines?: boolean | ((doc: Doc) => boolean[]);
  /** Where a new one begins in another way than beside it, or begins at all. */
  add?: Operation<undefined>;
  /** What is done with several documents at once: first the user chooses them, then the last button does it. */
  batch?: Batch<Doc>;

  /** Stands on a card below what opens the details, as it can be pressed by itself. */
  CardExtra?: React.ComponentType<{ doc: Doc; page: Page; onOpen: (doc: Doc) => void }>;
  /** Stays below the list while that is scrolled. `rows` are those that were loaded so far. */
  Footer?: React.ComponentType<{ page: Page; rows: Doc[] }>;
  /** In place of the usual drawings. */
  Card?: React.ComponentType<CardProps<Doc>>;
  Body?: React.ComponentType<BodyProps<Doc>>;
}

export interface ApprovalStates<State> {
  waiting: State;
  passed: State;
  failed: State;
  /** Only the user's own part is over: others still have to approve. */
  above?: State;
}

/** All documents of one kind: a table is all that tells its screens from others. */
export interface Kind<Doc = any> {
  title: string;
  /** Under which number the server knows its page, where the route brings none. */
  pageId?: number;
  detailTitle?: string;
  /** Several kinds can share a screen, whose header switches between them: what routes and approvals call this one. */
  subject?: {
    value: string;
    approvalType?: string | readonly string[];
    /** Whether a document is of this kind, where only that tells. */
    has?: (doc: Doc) => boolean;
  };
  tabs: readonly Tab<Doc>[];
  /** Tabs visible at once. */
  tabCount?: number;
  add?: Operation<undefined>;
  /** What else is done without one of its documents. Their icons stand beside that for adding. */
  others?: readonly (Operation<undefined> & { icon: string })[];
  /** The route of its details, where several lists share them or it is not the list's with "Detail" behind it. */
  detailRoute?: string;
  /** The route of its list, where details return to that even when something else has opened them. */
  listRoute?: string;
  /** The screen on which the same work is done by scanning. */
  scanRoute?: string;
  paging?: Pick<ListSource<Doc>, 'pageSize' | 'dropsRows'>;
  /** A pull reads again what was searched for. Otherwise it gives the search up. */
  keepsSearch?: boolean;
  /** What the drawings must know besides the documents: nothing is shown before, nor when it fails. */
  prepare?: (page: Page) => Promise<unknown>;
  /** The field in which its documents say their state. One that doesn't is in that of its tab. */
  stateName?: string;
  /** What a document says of its state, where that field alone doesn't tell. */
  stateOf?: (doc: Doc) => string | null | undefined;
  /** States without a tab in which something can be done. */
  otherStates?: readonly string[];
  /** In which state a document is by what an approval says of it. */
  states?: ApprovalStates<string>;
  /** Its details stay in the tab from which they were opened: see `keepsTab` of a tab. */
  keepsTab?: boolean;
  /** The value of the tab in which a document stands, where the usual rule (`standing.ts`) doesn't fit. `usual` is what that says. */
  tabOf?: (doc: Partial<Doc>, route: RouteParams, usual: string | undefined) => string | undefined;
  /** Is there as long as a list or a detail is, and draws nothing: it listens to a scale, for example. */
  Companion?: React.ComponentType<{ page: Page; tab: Tab<Doc> }>;
}

/** Of documents whose cards say all: these cannot be opened. */
export const noDetail = (): Call<undefined> => answered(undefined);

/** Of documents whose rows say all: a detail shows the row that it was opened with. */
export const asListed = <Doc>(doc: Doc): Call<Doc> => answered(doc);

/** What conditions are called that ask for one document, unlike those for a state. */
const namesOne = /(^id|Id|No|Sn|Number)$/;

/**
 * The document that a look-up asks for by its id or number, where the server reads none alone. Servers that don't know the condition
 * answer with others, too. `names` says what the document itself calls it, if not the same, and what else tells it from others.
 */
export const firstOf = <Doc extends object>(
  { method, body }: Call<PageAnswer<Doc> | Doc>,
  names: Record<string, readonly (keyof Doc)[]> = {},
): Call<Doc | undefined> => ({
  method: Object.assign(
    async (asked: object) => {
      const answer = await method(asked);
      const isList = Array.isArray(answer) || !answer || 'itemList' in answer || 'records' in answer;
      const rows = isList ? readPage(answer as PageAnswer<Doc>).rows : [answer as Doc];
      const sought = Object.entries(body).filter(([name, value]) => value && (name in names || namesOne.test(name)));
      /** For each condition whether it holds, where the document says so. */
      const held = (doc: Doc): boolean[] =>
        sought.flatMap(([name, value]) => {
          const told = (names[name] ?? [name as keyof Doc]).map((own) => doc[own]).filter(Boolean);
          return told.length ? told.some((own) => isSame(own, value)) : [];
        });
      // One that says nothing of them can only be meant where it stands alone.
      return rows.find((doc) => held(doc).every(Boolean) && (held(doc).length > 0 || !sought.length || rows.length === 1));
    },
    { path: method.path },
  ),
  body,
});

/** Has the checker compare a tab with the record that its list holds. */
export const tab = <Doc, Figure = number>(entry: Tab<Doc, Figure>): Tab<any> => entry;

/** Opened from the signed-in user's own pages, a list holds their documents only. */
export const isOwn = ({ routeParams }: Page): boolean => routeParams._sourceType === 'mySelf';

/** Has such a list ask for them. */
export const ownIn = <Body extends object, Answer>(page: Page, method: Endpoint<Body, Answer>): Endpoint<Body, Answer> =>
  isOwn(page) ? ofUser(method) : method;

export const valueOf = ({ value, title }: Tab<any>): string => value ?? title;

export const operationsOf = <Doc>({ operations = [] }: Tab<Doc>, doc: Doc): readonly Operation<Doc>[] =>
  typeof operations === 'function' ? operations(doc) : operations;
