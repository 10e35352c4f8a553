import type { Call, PageOf } from '@/api/endpoint';
import type { RouteParams } from '@/components/page/pageProps';
import { type Drawing, type Fact, firstOf, noDetail, type Tab, tab } from './kind';
import { makerOf, withMakers } from './makers';
import type { Page } from './operation';

type OwnTab<Doc> = Pick<Tab<Doc>, 'detail' | 'searchNames' | 'onDetail'>;

/** The states by the titles of their tabs. If a tab has several, its value and its request name the first. */
export type StatesByTitle<State extends string = string> = Record<string, State | readonly [State, ...State[]]>;

interface ByState<Doc, State extends string> extends Omit<Drawing<Doc>, 'facts'>, OwnTab<Doc> {
  tabs: StatesByTitle<State>;
  list: (state: State) => Call<PageOf<Doc> | undefined>;
  search?: (state: State) => Tab<Doc>['search'];
  /** The number under which a document is approved. */
  numberOf: (doc: Doc) => string | undefined;
  approvalType?: string;
  facts: (doc: Doc, page: Page, state: State) => Fact[];
}

/** A tab for each state, if all tabs list and show their documents alike. A document's maker is its owner, unless `owner` says otherwise. */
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
 * Finds a document in its list: by its id, or by the number with which an approval or a task names it. `ownNumber` is the document's field
 * for that number, if it isn't called `number` as well.
 */
export const foundBy =
  <Doc extends object>(
    ask: (named: object) => Call<PageOf<Doc> | undefined>,
    id: keyof Doc & string,
    number: string,
    ownNumber?: keyof Doc,
  ) =>
  ({ [id]: ownId, dispatchNo }: Doc & RouteParams): Call<Doc | undefined> => {
    // Without a condition the server would answer with any document.
    if (!ownId && !dispatchNo) return noDetail();
    return firstOf(ask(ownId ? { [id]: ownId } : { [number]: dispatchNo }), ownNumber && { [number]: [ownNumber] });
  };
