import type { Call, PageOf } from '@/api/endpoint';
import type { OwnedBill } from '@/api/records/administration/owned';
import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import type { Fact, Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { type StatesByTitle, tabsByState } from '@/documents/tabsByState';

interface Listing<Doc> extends Pick<Tab<Doc>, 'searchNames' | 'lines'> {
  /** Reads the records in a state. */
  list: (state: string) => Call<PageOf<Doc>>;
  /** Reads one record: by its number if an approval or a task names it, otherwise by its id. */
  read: (named: Doc, billNo?: string) => Call<Doc | undefined>;
  approvalType: string;
  tabs: StatesByTitle;
  search?: (state: string) => (page: Page) => FormField[];
  numberOf?: (doc: Doc) => string | undefined;
  facts: (doc: Doc, state: string, page: Page) => Fact[];
}

/** The tabs of records about things that the company owns, buys or lets. */
export const ownedTabs = <Doc extends OwnedBill>({ read, facts, ...listing }: Listing<Doc>): Tab<any>[] =>
  tabsByState<Doc, string>({
    numberOf: ({ billNo }) => billNo,
    ...listing,
    detail: (named: Doc & RouteParams) => read(named, named.dispatchNo),
    facts: (doc, page, state) => facts(doc, state, page),
  });
