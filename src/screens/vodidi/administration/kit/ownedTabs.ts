import type { Call, Page as PageOf } from '@/api/endpoint';
import type { OwnedRecord } from '@/api/records/administration/owned';
import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { type Fact, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';

interface Listing<Doc> extends Pick<Tab<Doc>, 'searchNames' | 'lines'> {
  /** Asks for those in a state. */
  list: (state: string) => Call<PageOf<Doc>>;
  /** Asks for one by its number, where an approval or a task names it, or by its own id. */
  read: (named: Doc, billNo?: string) => Call<Doc | undefined>;
  approvalType: string;
  /** Their states by the tabs' titles. */
  tabs: Record<string, string>;
  search?: (state: string) => (page: Page) => FormField[];
  numberOf?: (doc: Doc) => string | null | undefined;
  facts: (doc: Doc, state: string, page: Page) => Fact[];
}

/** What the company owns, buys or lets: a tab for each state, and who entered it above each record. */
export const ownedTabs = <Doc extends OwnedRecord<string>>(given: Listing<Doc>): Tab<any>[] => {
  const { list, read, approvalType, tabs, search, numberOf = ({ billNo }) => billNo, facts, ...drawing } = given;
  return Object.entries(tabs).map(([title, state]) =>
    tab<Doc>({
      title,
      value: state,
      list: list(state),
      complete: withMakers,
      detail: (named: Doc & RouteParams) => read(named, named.dispatchNo),
      search: search?.(state),
      approvals: (doc) => ({ billNo: numberOf(doc) ?? undefined, approvalType }),
      owner: makerOf,
      facts: (doc, page) => facts(doc, state, page),
      ...drawing,
      onDetail: { complete: withMakers },
    }),
  );
};

/** From one day to another; nothing where neither is known. */
export const between = (start: unknown, end: unknown): string =>
  [start, end]
    .map((day) => unit.formatDate(day as string))
    .filter(Boolean)
    .join('~');
