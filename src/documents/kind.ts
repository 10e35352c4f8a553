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
import type { Offered, Opener, Operation, Page } from './operation';

/** Whose document it is. */
export type Owner = { person: CardPerson } | { company: CardCompany };

/** A labelled value; an unknown one reads "-". `{ label, render }` draws more than a text. */
export type Fact = [label: string, value?: string | number | false | null] | TextRow;

/** What a card and a detail show of a document, from top to bottom. */
export interface Drawing<Doc> {
  owner?: (doc: Doc) => Owner;
  /** Facts that stand with its owner. */
  headFacts?: (doc: Doc, page: Page) => Fact[];
  /** Stands above the goods: the document's number, and a remark at the right. */
  caption?: (doc: Doc) => { left?: string; right?: React.ReactNode } | undefined;
  lines?: (doc: Doc, page: Page) => ProductLine[];
  /** Drawn in the place of a line's quantity. */
  lineRight?: (doc: Doc, index: number, page: Page) => React.ReactNode;
  /** Stands below the goods. Undefined if there is no sum to tell. */
  sum?: (doc: Doc, page: Page) => string | undefined;
  facts?: (doc: Doc, page: Page) => Fact[];
}

export interface CardProps<Doc> {
  doc: Doc;
  tab: Tab<Doc>;
  page: Page;
  onOpen: (doc: Doc) => void;
  /** A search has found it, perhaps by one of its last lines. */
  isFound: boolean;
  /** Several documents are being chosen: whether this one is, and how it becomes so. */
  isChosen?: boolean;
  onChoose?: (doc: Doc) => void;
  /** The same if single lines are being chosen: the places of those that are. */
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
  /** The conditions by which the head narrows the list down, under the server's names, and what it calls to change them. */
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
  /** Further operations for the chosen ones. */
  others?: readonly (Operation<Chosen[]> & { title: string })[];
  /** The boxes are there from the start, and stay. */
  isOpen?: boolean;
}

/** What is done with several documents at once, or with single lines of them. */
export type Batch<Doc> = (BatchOf<Doc> & { ofLines?: false }) | (BatchOf<ChosenLine<Doc>> & { ofLines: true });

/** The documents in one state: where they come from, what is shown of them, and what can be done. */
export interface Tab<Doc, Figure = any> extends Drawing<Doc> {
  title: string;
  /** The name by which routes and notices call the tab, if that isn't its title. */
  value?: string;
  /**
   * The states whose documents stand in this tab, if that isn't `value` alone. Empty if its documents name no state. Without `holds`, a
   * value such as `A,B` holds both states, and `all` holds none.
   */
  holds?: readonly string[];
  /** A detail that was opened from this tab stays in it, whatever state its document names. */
  keepsTab?: boolean;
  /** The list doesn't show this tab: it is only for details that an approval opens, whose documents the list has under other tabs. */
  isUnlisted?: boolean;

  /** The request for its rows. It may depend on how the screen was opened: see `isOwn`. */
  list: Call<PageAnswer<Doc>> | ((page: Page) => Call<PageAnswer<Doc>>);
  /** Adds to documents what the server leaves out, names of people for example: in the list, and on details. */
  complete?: (rows: Doc[], page: Page) => Promise<Doc[]>;
  /** If its list is paged in another way than the other tabs. */
  paging?: Pick<ListSource<Doc>, 'pageSize' | 'dropsRows'>;
  /** The rows of its search. Where a picker offers less than in other tabs, it says so: see `searchIn`. */
  search?: (page: Page) => FormField[];
  /** The server's names for the conditions of the search. */
  searchNames?: SearchNames;
  /** Asks for a figure that stands above the rows: today's count, a sum. `conditions` are those of the search. */
  figure?: (page: Page, conditions: object) => Promise<Figure>;
  /** The number of documents, if the figure says it and the list's answer doesn't. */
  counted?: (figure: Figure, isSearched: boolean) => number | undefined;
  /** The line above the rows. A tab with a `Head` has it only if it says so here. */
  total?: (count: number, figure: Figure, isSearched: boolean, page: Page, rows: Doc[]) => string;
  /** Stands in place of that line, or above it. */
  Head?: React.ComponentType<HeadProps<Figure>>;
  /** Pulling the list down gives up the head's conditions, but for these. Without this setting all of them stay. */
  keptByPull?: readonly string[];

  /**
   * Reads one document, by the row or the route parameters with which its detail was opened. See `noDetail`. Once something was done with
   * the document, `tabValue`, `auditState` and `_status` are left out, since it may have left that state: the request has to do without.
   */
  detail: (named: Doc & RouteParams) => Call<Doc | null | undefined | void>;
  /** A press on a card opens this screen in place of the document's detail. Throws the reason why it can't be opened. */
  opens?: Opener<Doc>;
  /** What a detail shows besides a card, or in another way. */
  onDetail?: Drawing<Doc> & {
    /** The title in the header, if the kind's `detailTitle` doesn't fit this tab. */
    title?: string | ((doc: Doc) => string);
    /** Stands at the header's right once the document was read. */
    HeaderRight?: React.ComponentType<{ doc: Doc; page: Page }>;
    /** The document isn't read again after something was done, since the server would answer with the next one. */
    isReadOnce?: boolean;
    /** In place of the tab's `complete`, if a detail lacks something else than a row. `undefined` if it lacks nothing. */
    complete?: (docs: Doc[], page: Page) => Promise<Doc[]>;
    /** Stands above the buttons however far the document is scrolled: the sum of what was entered, for example. */
    Footer?: React.ComponentType<{ doc: Doc; page: Page }>;
    /** Stands between the owner and the goods. */
    Extra?: React.ComponentType<{ doc: Doc; page: Page }>;
  };
  /** If a detail can't be read, it shows the row from which it was opened. */
  showsRow?: boolean;
  /** The number and the type under which the server knows the document's approval: its course stands on the detail. */
  approvals?: (doc: Doc, route: RouteParams) => { billNo?: string; approvalType: string } | undefined;

  /** What can be done with its documents. A function if that depends on the document, as in a tab of several states. */
  operations?: Offered<Doc>;
  /** The operations of a detail are for its ticked lines only: see `page.chosen`. A function says which lines are ticked at first. */
  picksLines?: boolean | ((doc: Doc) => boolean[]);
  /** Adds a document, if this tab does so in another way than the kind, or is the only one that does. */
  add?: Operation<undefined>;
  /** An operation for several documents at once, which the user chooses first. */
  batch?: Batch<Doc>;

  /** Stands at the bottom of a card, and can be pressed by itself without opening the detail. */
  CardExtra?: React.ComponentType<{ doc: Doc; page: Page; onOpen: (doc: Doc) => void }>;
  /** Stands below the list however far that is scrolled. `rows` are those that were loaded so far. */
  Footer?: React.ComponentType<{ page: Page; rows: Doc[] }>;
  /** Drawn in place of the usual card, and of the usual detail. */
  Card?: React.ComponentType<CardProps<Doc>>;
  Body?: React.ComponentType<BodyProps<Doc>>;
}

export interface ApprovalStates<State> {
  waiting: State;
  passed: State;
  failed: State;
  /** The user has approved, and others still have to. */
  above?: State;
}

/** All documents of one kind: a table is all that tells its screens from others. */
export interface Kind<Doc = any> {
  title: string;
  /** The number of its page in the server's menus, which some requests name. For routes that bring none. */
  pageId?: number;
  detailTitle?: string;
  /** For kinds that share a screen, whose header switches between them: the names of this one in routes and approvals. */
  subject?: {
    value: string;
    approvalType?: string | readonly string[];
    /** Whether a document is of this kind, if routes and approvals don't tell. */
    has?: (doc: Doc) => boolean;
  };
  tabs: readonly Tab<Doc>[];
  /** How many tabs are visible at once. */
  tabCount?: number;
  add?: Operation<undefined>;
  /** Further operations that need no document. Their icons stand beside the one for adding. */
  others?: readonly (Operation<undefined> & { icon: string })[];
  /** The route of its details, if that isn't the list's route with "Detail" behind it. */
  detailRoute?: string;
  /** The route of its list, if details return to the list even when something else has opened them. */
  listRoute?: string;
  /** The screen on which the same work is done by scanning. */
  scanRoute?: string;
  paging?: Pick<ListSource<Doc>, 'pageSize' | 'dropsRows'>;
  /** Pulling the list down keeps the search. Otherwise that gives the search up. */
  keepsSearch?: boolean;
  /** Each tab is searched for itself. Otherwise a search for a partner goes along to the next one, with its days. */
  searchesTabsApart?: boolean;
  /** Its tabs show the same records in several ways, by months and by years for example: the search of each offers all of them. */
  tabsAreViews?: boolean;
  /** Loads what the drawings need besides the documents. Until that is there nothing is shown, nor if it fails. */
  prepare?: (page: Page) => Promise<unknown>;
  /** The field in which its documents name their state. If one leaves it out, it gets the state of its tab. */
  stateName?: string;
  /** The state that a document names, if it takes more than that field to tell. */
  stateOf?: (doc: Doc) => string | null | undefined;
  /** States that have no tab, and in which something can be done all the same. */
  otherStates?: readonly string[];
  /** The states that stand for the stages of an approval. */
  states?: ApprovalStates<string>;
  /** Its details stay in the tab from which they were opened: see `keepsTab` of a tab. */
  keepsTab?: boolean;
  /** The value of the tab in which a document stands, where the usual rule (`standing.ts`) doesn't fit. `usual` is what that says. */
  tabOf?: (doc: Partial<Doc>, route: RouteParams, usual: string | undefined) => string | undefined;
  /** Lives as long as a list or a detail, and draws nothing: it listens to a scale, for example. */
  Companion?: React.ComponentType<{ page: Page; tab: Tab<Doc> }>;
}

/** For `detail` of documents whose cards say all: they can't be opened. */
export const noDetail = (): Call<undefined> => answered(undefined);

/** For `detail` of documents whose rows say all: a detail shows the row from which it was opened. */
export const asListed = <Doc>(doc: Doc): Call<Doc> => answered(doc);

/** Names of conditions that ask for one document, unlike those for a state. */
const namesOne = /(^id|Id|No|Sn|Number)$/;

/**
 * Finds one document in a list by its id or number, if the server has no method that reads it alone. Servers that don't know the condition
 * answer with other documents as well. `names` gives the fields in which the document holds a condition, if these are called otherwise.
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
      /** Whether each condition holds. Conditions of which the document says nothing are left out. */
      const held = (doc: Doc): boolean[] =>
        sought.flatMap(([name, value]) => {
          const told = (names[name] ?? [name as keyof Doc]).map((own) => doc[own]).filter(Boolean);
          return told.length ? told.some((own) => isSame(own, value)) : [];
        });
      // A document that says nothing of the conditions is the right one only if there is no other.
      return rows.find((doc) => held(doc).every(Boolean) && (held(doc).length > 0 || !sought.length || rows.length === 1));
    },
    { path: method.path },
  ),
  body,
});

/** Has the checker compare a tab with the record that its list holds. */
export const tab = <Doc, Figure = number>(entry: Tab<Doc, Figure>): Tab<any> => entry;

/** Whether the list was opened from the signed-in user's own pages: then it holds their documents only. */
export const isOwn = ({ routeParams }: Page): boolean => routeParams._sourceType === 'mySelf';

/** The method, asked for the user's own documents only if the list `isOwn`. */
export const ownIn = <Body extends object, Answer>(page: Page, method: Endpoint<Body, Answer>): Endpoint<Body, Answer> =>
  isOwn(page) ? ofUser(method) : method;

export const valueOf = ({ value, title }: Tab<any>): string => value ?? title;

export const operationsOf = <Doc>({ operations = [] }: Pick<Tab<Doc>, 'operations'>, doc: Doc): readonly Operation<Doc>[] =>
  typeof operations === 'function' ? operations(doc) : operations;
