import type { Call, Endpoint, PageOf, PageQuery } from '@/api/endpoint';
import type { DocumentNumber, FinanceDocument, FinanceState } from '@/api/records/finance/documents';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type Drawing, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { foundBy } from '@/documents/tabsByState';

interface Documents<Doc, State extends string> extends Drawing<Doc> {
  /** Reads the documents in one state, or the one with this id or number in any state. */
  list: (asked: { state?: State }) => Call<PageOf<Doc>>;
  id: keyof Doc & string;
  search: (state: State) => (page: Page) => FormField[];
  approvalType: string;
}

/** Makes the tabs of documents whose cards show everything. A detail shows the same, and finds its document in the list. */
export const financeTabs =
  <Doc extends FinanceDocument, State extends string>({ list, id, search, approvalType, ...drawing }: Documents<Doc, State>) =>
  (title: string, state: State): Tab<Doc> =>
    tab<Doc>({
      title,
      value: state,
      ...drawing,
      list: list({ state }),
      search: search(state),
      detail: foundBy(list, id, 'billNo'),
      approvals: ({ billNo }) => ({ billNo, approvalType }),
    });

/** The tabs of documents with the usual states. */
export const usualTabs = <Doc>(inState: (title: string, state: FinanceState) => Tab<Doc>): Tab<Doc>[] => [
  inState('待提交', 'WAIT_SUBMIT'),
  inState('待审批', 'WAIT_AUDIT'),
  inState('已审批', 'ALREADY_RATIFY'),
  inState('已失效', 'ALREADY_FAIL'),
];
export const usualStates = { waiting: 'WAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' } as const;

type Numbers = Endpoint<PageQuery & { status?: string; selectStr?: string }, PageOf<DocumentNumber> | undefined>;

/** The search field for the number of a document in this state. */
export const numberField = (numbers: Numbers, status: string): FormField => ({
  type: 'select',
  title: '单据号',
  name: 'billNo',
  attr: {
    searchName: 'selectStr',
    list: choices(numbers, ({ billTypeName, billNo }) => [billTypeName, billNo].filter(Boolean).join(' '), 'billNo', { status }),
  },
});

/** The usual search fields: number and time. */
export const financeSearch = (numbers: Numbers) => (status: string) => (): FormField[] => [numberField(numbers, status), periodField];
