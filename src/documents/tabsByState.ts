import type { Call, PageOf } from '@/api/endpoint';
import type { RouteParams } from '@/components/page/pageProps';
import { type Drawing, type Fact, firstOf, noDetail, type Tab, tab } from './kind';
import { makerOf, withMakers } from './makers';
import type { Page } from './operation';

type OwnTab<Doc> = Pick<Tab<Doc>, 'detail' | 'searchNames' | 'onDetail'>;

/** The states by the titles of their tabs. A tab of several is called by the first, and its list is asked for by that. */
export type StatesByTitle<State extends string = string> = Record<string, State | readonly [State, ...State[]]>;

interface ByState<Doc, State extends string> extends Omit<Drawing<Doc>, 'facts'>, OwnTab<Doc> {
  tabs: StatesByTitle<State>;
  list: (state: State) => Call<PageOf<Doc> | undefined>;
  search?: (state: State) => Tab<Doc>['search'];
  /** Under which number a document is approved, and as what. */
  numberOf: (doc: Doc) => string | undefined;
  approvalType?: string;
  facts: (doc: Doc, page: Page, state: State) => Fact[];
}

/** A tab for each state, in which the documents are found and shown alike. Whoever made one stands above it, unless somebody else does. */
export function tabsByState<Doc extends object, State extends string>(given: ByState<Doc, State>): Tab<any>[] {
  const { tabs, list, search, numberOf, approvalType, facts, onDetail, ...drawing } = given;
  return Object.entries(tabs).map(([title, states]) => {
    const holds = typeof states === 'string' ? undefined : states;
    const state = typeof states === 'string' ? states : states[0];
    return tab<Doc>({
      title,
      value: state,
      holds,
      list: list(state),
      complete: drawing.owner ? undefined : withMakers,
      search: search?.(state),
      approvals: (doc) => (approvalType ? { billNo: numberOf(doc) ?? '', approvalType } : undefined),
      facts: (doc, page) => facts(doc, page, state),
      ...drawing,
      owner: drawing.owner ?? makerOf,
      onDetail,
    });
  });
}

/**
 * Finds a document in its list: by its id, or by the number with which an approval or a task names it. `ownNumber` is what the document
 * calls that, if not the same.
 */
export const foundBy =
  <Doc extends object>(
    ask: (named: object) => Call<PageOf<Doc> | undefined>,
    id: keyof Doc & string,
    number: string,
    ownNumber?: keyof Doc,
  ) =>
  ({ [id]: ownId, dispatchNo }: Doc & RouteParams): Call<Doc | undefined> => {
    // Asked for none in particular, the server would give the first of all.
    if (!ownId && !dispatchNo) return noDetail();
    return firstOf(ask(ownId ? { [id]: ownId } : { [number]: dispatchNo }), ownNumber && { [number]: [ownNumber] });
  };
