import { call, type Endpoint, type Page } from '@/api/endpoint';
import type { MadeBill } from '@/api/records/equipment/bill';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { type Drawing, firstOf, noDetail, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page as DocumentsPage } from '@/documents/operation';

interface Listing<Doc> extends Omit<Drawing<Doc>, 'facts'>, Pick<Tab<Doc>, 'onDetail'> {
  /** The tabs by their titles. */
  states: Record<string, string>;
  /** Finds documents by their state, or one by its id or its number. */
  list: Endpoint<any, Page<Doc> | undefined>;
  /** More that the list is asked with. */
  asked?: object;
  id: keyof Doc & string;
  /** The number by which approvals and tasks name a document. */
  number: keyof Doc & string;
  approvalType: string;
  search?: (page: DocumentsPage, state: string) => FormField[];
  facts: (doc: Doc, page: DocumentsPage, state: string) => ReturnType<NonNullable<Drawing<Doc>['facts']>>;
}

/** Searches by a part of a name. */
export const byName = (title: string, name: string) => (): FormField[] => [{ type: 'input', title, name }];

/** A tab for each state, in which the documents are found and shown alike. Whoever made one stands above it, unless somebody else does. */
export const stateTabs = <Doc extends MadeBill>(given: Listing<Doc>): Tab<any>[] => {
  const { states, list, asked, id, number, approvalType, search, facts, onDetail, ...drawing } = given;
  const complete = drawing.owner ? undefined : withMakers;
  return Object.entries(states).map(([title, status]) =>
    tab<Doc>({
      title,
      value: status,
      list: call(list, { ...asked, status }),
      complete,
      search: (page) => [...(search?.(page, status) ?? []), periodField],
      // Asked for none in particular, the server would give the first of all.
      detail: ({ [id]: ownId, dispatchNo }: Doc & RouteParams) =>
        ownId || dispatchNo ? firstOf(call(list, { ...asked, ...(ownId ? { [id]: ownId } : { [number]: dispatchNo }) })) : noDetail(),
      approvals: (doc) => ({ billNo: String(doc[number] ?? ''), approvalType }),
      owner: makerOf,
      facts: (doc, page) => facts(doc, page, status),
      ...drawing,
      onDetail: { complete, ...onDetail },
    }),
  );
};
