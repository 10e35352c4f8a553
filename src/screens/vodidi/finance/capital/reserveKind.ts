import { type Call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { BillNumbersQuery, ReserveDocument, ReserveState, ReserveVerdict } from '@/api/records/finance/capital';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, type Kind, tab, type Tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Operation, type Page } from '@/documents/operation';
import { financeRules, remarkOf } from '../kit/financeRules';

interface ReserveKind<Doc> {
  title: string;
  pageId: number;
  /** The subject's names in routes and approvals. */
  subject: { value: string; approvalType: string };
  list: (state: ReserveState) => Call<PageOf<Doc>>;
  /** Finds the numbers of the subject's documents. */
  numbers: Endpoint<BillNumbersQuery<ReserveState>, PageOf<ReserveDocument>>;
  /** Further query fields for that look-up, if several subjects share it. */
  numbersOf?: object;
  detail: (named: Doc & RouteParams) => Call<Doc | null | undefined>;
  facts: (doc: Doc) => Fact[];
  onDetail?: Tab<Doc>['onDetail'];
  add: Operation<undefined>;
  edit: Operation<Doc>;
  submit: (doc: Doc, page: Page) => Call;
  cancel: (doc: Doc) => Call;
  approve: (doc: Doc, verdict: ReserveVerdict) => Call;
  remove: (doc: Doc) => Call;
  /** The last operation, after a document is approved. */
  complete: { title: string; ask: string; send: (doc: Doc) => Call };
}

const states: Record<string, ReserveState> = {
  待提交: 'WAIT_SUBMIT',
  待审批: 'Wait_Audit',
  已审批: 'Already_Audit',
  已完成: 'Complete',
  已失效: 'Invalid',
};

/** Documents by which profit is distributed or put aside, and reserves are used. */
export function reserveKind<Doc extends ReserveDocument>(given: ReserveKind<Doc>): Kind<Doc> {
  const { title, subject, list, numbers, numbersOf, detail, facts, onDetail, approve, complete, ...steps } = given;
  const allFacts = (doc: Doc): Fact[] => [['单据号', doc.billNo], ...facts(doc)];
  const completing = operation({ point: switchPoints, ...complete });
  return approvedKind<Doc, 'state', ReserveState>({
    title,
    subject,
    canReject: true,
    ...financeRules,
    ...steps,
    tabs: Object.entries(states).map(([name, state]) =>
      tab<Doc>({
        title: name,
        value: state,
        detail,
        complete: withMakers,
        owner: makerOf,
        list: list(state),
        search: () => [
          choiceField('单据号', 'billNo', 'selectStr', choices(numbers, 'billNo', 'billNo', { state, ...numbersOf })),
          periodField,
        ],
        approvals: ({ billNo }) => ({ billNo, approvalType: subject.approvalType }),
        facts: allFacts,
        onDetail: {
          ...(onDetail?.Extra && { headFacts: allFacts, facts: () => [] }),
          ...onDetail,
          complete: async (docs, page) => {
            // The answer may lack the document's number, by which its approval and its shareholders are found.
            const { billNo, dispatchNo = billNo }: RouteParams & { billNo?: string } = page.routeParams;
            const numbered = docs.map((doc) => ({ ...doc, billNo: doc.billNo ?? dispatchNo }));
            return withMakers((await onDetail?.complete?.(numbered, page)) ?? numbered);
          },
        },
      }),
    ),
    stateName: 'state',
    states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
    approve: (doc, { next, remark }) => approve(doc, { state: next, ...remarkOf(remark) }),
    operations: ({ cancel }) => ({ Already_Audit: [cancel, completing], Complete: [] }),
  });
}
