import type { Call } from '@/api/endpoint';
import type { PermissionRecords, Point } from '@/components/page/permissions';
import type { ListLoader } from '@/components/list/ListLoader';
import type { RouteParams } from '@/components/page/pageProps';
import type { Question } from './ask';
import type { Drawing } from './kind';
import type { Entered } from './sendOnce';

/** The list or the detail on which something is done, as operations see it. */
export interface Page {
  /** With what, and under which authority, it was opened. */
  routeParams: RouteParams;
  pageId: number;
  permissions: PermissionRecords;
  isDetail: boolean;
  /** What it lists, or under what its document stands: what is shown of one, and how it is read. */
  tab?: Drawing<any> & {
    onDetail?: Drawing<any>;
    title: string;
    value?: string;
    detail?: (doc: any) => Call<any>;
    operations?: Offered<any>;
  };
  /** What a list shows so far, for a screen on which the user goes on through it. */
  listed?: Pick<ListLoader<any>, 'rows' | 'page' | 'pages' | 'searchParams'>;
  /** Money is kept from its user, or nobody knows yet. */
  secrecyFlag?: boolean;
  /** Asks the server under the permission to search. */
  read: <Answer>(call: Call<Answer>) => Promise<Answer>;
  /** The lines that an operation is about: in a list all of a document's, on a detail the ticked ones. */
  chosen: <Line>(lines: Line[]) => Line[];
  /** Keeps these lines chosen, whatever is read meanwhile. Gives what ends that, and takes whether it was done. */
  holdTicks?: () => (isDone: boolean) => void;
  /** What the user has entered on a detail beside its document, and what a drawing there calls to keep it for the operations. */
  entered?: object;
  enter?: (values: object) => void;
  /** What was sent from here, if reading again wouldn't tell what became of a lost answer: then the next press asks first. */
  sending?: Entered;
  openRoute: (route: string, params?: object) => void;
  gestureEnabled: (enabled: boolean) => void;
  /**
   * Reads the whole document as it is now: of a list's row, what its detail would show. Undefined if what stands on the page is whole
   * and was read just now.
   */
  whole?: (doc: any) => Promise<any> | undefined;
  /**
   * A function that reads the document once more in any case: as it stands on the page, or `isWhole`. Undefined if it is no document of
   * the page, but a line of one.
   */
  reader?: (doc: any, isWhole?: boolean) => (() => Promise<any>) | undefined;
  /** A document as it stands on the page by now, which may have read it again while a dialog was open. */
  shownNow?: (doc: any) => object | undefined;
  /** A detail returns to its list. */
  leave?: () => void;
}

/** The document of a dialog as it is by now. */
export const readNow = <Doc>(doc: Doc, { read, tab }: Page): Promise<Doc> =>
  read(tab!.detail!({ ...doc, tabValue: tab!.value ?? tab!.title }));

/** Says which screen to open, and with what. Throws the reason why it cannot be opened now. */
export type Opener<Doc> = (doc: Doc, page: Page) => OpenedRoute | Promise<OpenedRoute>;
export type OpenedRoute = [route: string, params?: object];

/** What can be done with the documents of a tab, or with each of them. */
export type Offered<Doc> = readonly Operation<Doc>[] | ((doc: Doc) => readonly Operation<Doc>[]);

/** Something that is done with a document, or with a new one. */
export interface Operation<Doc, Answer = any> {
  /** The permission under which the request is made. Without it the button is grey. */
  point: Point | readonly Point[];
  /** What its button needs instead, where the request is made under another permission than the one it is called by. */
  buttonPoint?: Point | readonly Point[];
  /** "never": whoever lacks the permission can press the button, too. The server decides then. */
  needed?: 'never';
  /** What whoever adds without the permission is told, where that differs from the usual text. */
  denied?: string;
  /** What the button says, where that is not the permission's name. */
  title?: string;
  /** Stands before it. */
  icon?: string;
  type?: 'white';
  /** Whether this document has the button at all on this page, and whether it lets it be pressed now. */
  isFor?: (doc: Doc, page: Page) => boolean;
  allows?: (doc: Doc, page: Page) => boolean;
  /**
   * Whether it begins with the whole document as it is now, also where a list's row says less: what is left out here would be sent as
   * if it were not there, and colleagues may have moved some of its goods. A question that is made of the document does so by itself,
   * one that is made of several only if it is said here.
   */
  ofWhole?: boolean;
  /** A decision on what the user has read. It is refused if colleagues have changed the document since, and the change is shown. */
  isVerdict?: boolean;
  /** It sends the whole document, and so takes back what colleagues have changed since. The user is told that before, once. */
  overwrites?: boolean;
  /** A question, or a dialog. Throws the reason why it cannot be done now. */
  ask?: string | ((doc: Doc, page: Page) => Question<Answer> | Promise<Question<Answer>>);
  /** The screen that the button opens, which is all that it does. */
  opens?: Opener<Doc>;
  /** The request. Throws what is wrong with the answer. A dialog that sends for itself needs none. */
  send?: (doc: Doc, answer: Answer, page: Page) => Call;
  /** What the user reads while it is being sent. */
  wait?: string | ((answer: Answer) => string);
  /** What the user reads once it was done. */
  done?: string | ((answer: Answer) => string);
  /** The user isn't told that it was done: they see what has become of the document. */
  isSilent?: boolean;
  /** A detail stays open afterwards, and shows what has become of the document. After a batch, others can be chosen at once. */
  stays?: boolean;
  /** The document is as it was before: something else can be done with it at once. */
  changesNothing?: boolean;
  /** The figure above the list doesn't depend on it, and isn't asked for again. */
  keepsFigure?: boolean;
}

/** Has the checker see that `send` takes the answer that `ask` gives. */
export const operation = <Doc, Answer = void>(entry: Operation<Doc, Answer>): Operation<Doc> => entry;
