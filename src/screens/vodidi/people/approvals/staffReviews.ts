import { dateText } from '@/core/unit/dates';
import { call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import type { Repunch, ReviewQuery, SystemAssessment } from '@/api/records/people/staffReviews';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { periodField } from '@/components/form/periodField';
import { knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, firstOf, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';

interface Review<Doc, State extends string> {
  title: string;
  detailRoute: string;
  approvalType: string;
  /** The titles of the tabs, by state. */
  tabs: Record<State, string>;
  states: { waiting: State; passed: State; failed: State };
  list: Endpoint<ReviewQuery<State>, PageOf<Doc>>;
  decide: Change<{ id: string; status: State; approvalRemark: string }>;
  facts: (doc: Doc) => Fact[];
}

/** Documents about a member of the staff that are only read and decided on here. */
function review<Doc extends Repunch | SystemAssessment, State extends NonNullable<Doc['status']>>(given: Review<Doc, State>): Kind<Doc> {
  const { title, detailRoute, approvalType, tabs, states, list, decide, facts } = given;
  return approvedKind<Doc, 'status', State>({
    title,
    detailRoute,
    tabs: (Object.entries(tabs) as [State, string][]).map(([status, name]) =>
      tab<Doc>({
        title: name,
        value: status,
        list: { method: list, body: { status } },
        complete: withMakers,
        search: () => [staffField('员工姓名', 'staffId'), periodField],
        detail: ({ id, dispatchNo }) => firstOf<Doc>({ method: list, body: dispatchNo ? { billNo: dispatchNo } : { id } }),
        approvals: ({ billNo }) => ({ billNo, approvalType }),
        owner: makerOf,
        facts: (doc) => [['申请单号', doc.billNo], ...facts(doc), ['备注', doc.remark]],
      }),
    ),
    stateName: 'status',
    states,
    steps: { approve: { needed: 'never' } },
    approve: ({ id }, { next, remark }) => call(decide, { id, status: next as State, approvalRemark: remark } as never),
  });
}

export const repunches = review<Repunch, NonNullable<Repunch['status']>>({
  title: '补卡审批',
  detailRoute: 'VodidiDailyApprovalRepunchDetail',
  approvalType: 'REPUNCH_APPROVAL',
  tabs: { WAIT: '审批中', RATIFY: '已批准', ABATE: '已失效' },
  states: { waiting: 'WAIT', passed: 'RATIFY', failed: 'ABATE' },
  list: vodidiHuman.repunchList,
  decide: vodidiHuman.repunchUpdateStatus,
  facts: ({ punchDate, punchTime, currentShift }) => [
    ['补卡时间', [punchDate, punchTime].map(dateText).filter(Boolean).join(' ')],
    ['班次', currentShift],
  ],
});

export const systemAssessments = review<SystemAssessment, NonNullable<SystemAssessment['status']>>({
  title: '系统考核',
  detailRoute: 'VodidiDailyApprovalAssessDetail',
  approvalType: 'SYSTEM_ASSESSMENT',
  tabs: { CONDUCT: '待审批', ADOPT: '已批准', ABATE: '已失效' },
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  list: vodidiHuman.systemAssessList,
  decide: vodidiHuman.systemAssessUpdateStatus,
  facts: ({ assessName, money }) => [
    ['考核项目', assessName],
    ['考核金额', knownCurrency(money)],
  ],
});
