import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { MadeBill } from '@/api/records/equipment/bill';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import type { Drawing, Fact, Tab } from '@/documents/kind';
import type { Page as DocumentsPage } from '@/documents/operation';
import { foundBy, tabsByState } from '@/documents/tabsByState';

interface Listing<Doc, State extends string> extends Omit<Drawing<Doc>, 'facts'>, Pick<Tab<Doc>, 'onDetail'> {
  /** The tabs by their titles. */
  states: Record<string, State>;
  /** Reads documents by their state, or a single one by its id or its number. */
  list: Endpoint<any, PageOf<Doc> | undefined>;
  /** The list's query field for the state. */
  by?: string;
  /** Further query fields for the list. */
  asked?: object;
  id: keyof Doc & string;
  /** The field with the number by which approvals and tasks name a document. */
  number: keyof Doc & string;
  approvalType: string;
  search?: (page: DocumentsPage, state: State) => FormField[];
  /** The title of the time in the search, if it isn't the usual one. */
  timeTitle?: string;
  facts: (doc: Doc, page: DocumentsPage, state: State) => Fact[];
}

/** The search field for a part of a name. */
export const byName = (title: string, name: string) => (): FormField[] => [{ type: 'input', title, name }];

/** The tabs of documents that one list finds by their state and their time. */
export const stateTabs = <Doc extends MadeBill, State extends string>(given: Listing<Doc, State>): Tab<any>[] => {
  const { states, list, by = 'status', asked, id, number, search, timeTitle = periodField.title, ...more } = given;
  return tabsByState<Doc, State>({
    tabs: states,
    list: (status) => call(list, { ...asked, [by]: status }),
    search: (status) => (page) => [...(search?.(page, status) ?? []), { ...periodField, title: timeTitle }],
    detail: foundBy((named) => call(list, { ...asked, ...named }), id, number),
    numberOf: (doc) => String(doc[number] ?? ''),
    ...more,
  });
};
