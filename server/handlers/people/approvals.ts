import { dateText } from '@/core/unit/dates';
import type { ApprovalRow, ApprovalView } from '@/api/vodidiControl';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { accessPath, detailPath } from '@/core/menus/menu';
import { menuTables } from '@/core/menus/menuTables';
import { applicationOf, approvalsOf, approver, askedAbout, isAsked, type Named, readAs, takeNews } from '../../world/approvals';
import { findStaff, staff } from '../../world/staff';
import { tradingPartner } from '../../world/zezeva/accounts';
import { sendNotice } from '../../chat/messages';
import { isWithin, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';
import { businessKinds } from '../approvedKinds/business';
import { type ApprovedKind, type Bill, withCourse } from '../approvedKinds/kind';
import { officeKinds } from '../approvedKinds/office';
import { otherKinds } from '../approvedKinds/otherSystems';

/** All kinds of documents that are approved: those with the usual states, and those in tables of their own. */
const kinds = (): ApprovedKind[] => [...withCourse, ...businessKinds, ...officeKinds, ...otherKinds];

/** The approval centre only shows documents of the ERP. */
const isOfErp = ({ path }: ApprovedKind): boolean => /^(Vodidi|Zezeva)/.test(path);

/** Whether a document waits for the current user's approval. */
const waits = ({ auditState, isAudit, billNo, createUser, asked }: Bill): boolean =>
  auditState === 'Wait_Audit' &&
  (asked || isAudit === undefined ? isAsked(applicationOf(billNo, createUser).userName, asked ?? askedAbout(billNo, createUser)) : isAudit);

/** Whether a document was approved or refused. */
const isPast = ({ auditState }: Bill): boolean => auditState === 'Already_Ratify' || auditState === 'Already_Fail';

const pageOf = (path: string) => authoritiesOf(menuTables, [path]).find(({ authorityType }) => authorityType === 'MID_MENU');
/** The id by which the server names a page: the number of its authority. */
const pageId = (path: string): number | undefined => pageOf(path)?.authorityId;

/** Further types that clients use for the approval of orders. */
const otherTypes = ['AutoPriceOrderApproval', 'OrderInstallmentApproval', 'PurchaseOrderInstallmentApproval'];

/** Finds a document by its number. Notices don't name its type. */
function findBill(number: unknown, type?: string) {
  for (const kind of kinds()) {
    if (type && kind.type !== type) continue;
    const bill = kind.bills().find(({ billNo }) => billNo === number);
    if (bill) return { kind, bill };
  }
  return undefined;
}

/**
 * The steps of a bill's approval. Some of the first records are further than their steps: then the last one follows the bill's state. Nobody
 * has refused a failed bill that still has an open step: its author has taken it back.
 */
function courseOf(billNo: string, bill?: Bill) {
  const steps = approvalsOf(billNo, bill?.createUser);
  if (!bill || bill.auditState === 'Wait_Audit') return steps;
  const auditState = bill.auditState.toUpperCase();
  return steps.flatMap((step) => {
    if (step.auditState !== 'WAIT_AUDIT') return [step];
    return ['Wait_Submit', 'Already_Fail'].includes(bill.auditState) ? [] : [{ ...step, auditState }];
  });
}

const verdicts: Record<string, string | undefined> = { ALREADY_RATIFY: '已通过', ALREADY_FAIL: '未通过' };

/** The people who can approve a document. This may only be the general manager. */
const waitsFor = ({ type }: ApprovedKind, { billNo, createUser, asked }: Bill): string[] =>
  [...new Set([...(asked ?? askedAbout(billNo, createUser)), approver])].filter((userName) =>
    readAs(userName, () => waits(findBill(billNo, type)!.bill)),
  );

const accountsOf = (people: Named[]): string[] =>
  staff.filter(({ staffId: id }) => people.some(({ staffId, employeeId = staffId }) => employeeId === id)).map(({ userName }) => userName);

/** Sends notices that open a document: to its approvers, and after the decision to its author and the people who continue with it. */
export function tellOfApprovals(news = takeNews()): void {
  for (const { billNo, result, task } of news) {
    const found = findBill(billNo);
    if (!found) continue;
    const { kind, bill } = found;
    const applicant = applicationOf(billNo, bill.createUser).userName;
    const sign = task?.title ?? (result ? (verdicts[result.toUpperCase()] ?? '被驳回') : '待审批');
    const readers = task
      ? accountsOf(task.people).filter((userName) => userName !== applicant)
      : result
        ? [applicant]
        : waitsFor(kind, bill);
    const menuName = pageOf(kind.path)?.authorityName;
    const { manufactureSn } = bill.busData;
    const by = findStaff(applicant)?.staffName ?? applicant;
    for (const userName of readers)
      sendNotice(userName, {
        title: `${kind.name}${sign}`,
        menuName,
        billNo,
        body: [manufactureSn ? { key: '制令单号', value: manufactureSn } : { key: '单号', value: billNo }, { key: '申请人', value: by }],
      });
  }
}

/** The documents that fit, as rows of an approval list. */
const rowsOf = (fits: (bill: Bill) => boolean): ApprovalRow[] =>
  kinds()
    .filter(isOfErp)
    .flatMap(({ type: approvalType, name: approvalTypeName, path, bills }) => {
      const moduleId = pageId(path);
      return bills()
        .filter(fits)
        .map((bill) => {
          const { billNo, id, auditState } = bill;
          const { userName: createUser, date } = applicationOf(billNo, bill.createUser);
          return {
            id: `${approvalType}-${billNo}`,
            ...(id && { dispatchId: id }),
            dispatchNo: billNo,
            approvalType,
            approvalTypeName,
            moduleId,
            auditState,
            status: auditState,
            createUser,
            createDate: date,
            dispatchDate: date,
            // Whoever has sent a bill back is asked about it again.
            auditSeeDtoList: unique(approvalsOf(billNo, bill.createUser), 'staffName'),
          };
        });
    });

const newestFirst = (dateOf: (row: ApprovalRow) => string | undefined) => (one: ApprovalRow, other: ApprovalRow) =>
  String(dateOf(other) ?? '').localeCompare(String(dateOf(one) ?? ''));
const appliedAt = ({ createDate }: ApprovalRow): string | undefined => createDate;
const decidedAt = ({ dispatchNo = '' }: ApprovalRow): string => dateText(approvalsOf(dispatchNo).at(-1)?.auditTime);

export const waitingBills = (): ApprovalRow[] => rowsOf(waits).sort(newestFirst(appliedAt));

const odd = (dispatchNo: string, approvalTypeName: string, more: Partial<ApprovalRow>): ApprovalRow => ({
  id: dispatchNo,
  dispatchNo,
  approvalTypeName,
  auditState: 'Wait_Up_Audit',
  auditSeeDtoList: [],
  createUser: 'system',
  ...more,
});

/** Approvals whose document can't be opened, each for another reason. */
const dead = (): ApprovalRow[] => {
  const moduleId = pageId('VodidiOvertimeManage');
  return [
    odd('XT20260101001', '超标费用', { moduleId: 999_999, approvalType: 'OVER_STANDARD', createUser: '系统' }),
    odd('XT20260101002', '超标费用', { approvalType: 'OVER_STANDARD' }),
    odd('XT20260101003', '历史加班', {
      moduleId,
      approvalType: 'OVERTIME_HISTORY',
      auditState: 'Already_Ratify',
      status: 'Already_Ratify',
    }),
    odd('JBSQ20260101004', '加班申请', { moduleId, approvalType: 'OverTime', auditState: 'In_Approval', auditSeeDtoList: undefined }),
  ];
};

/** Approvals that wait for other people in the company. */
const ofOthers = (): ApprovalRow[] => [
  ...rowsOf((bill) => bill.auditState === 'Wait_Audit' && !waits(bill)).sort(newestFirst(appliedAt)),
  ...dead(),
];

const history = (): ApprovalRow[] => rowsOf(isPast).sort(newestFirst(decidedAt));

const lists: Record<ApprovalView, () => ApprovalRow[]> = {
  PersonalWaitAudit: waitingBills,
  BranchWaitAudit: ofOthers,
  ApprovaledHistory: history,
};

const applicantOf = ({ createUser }: ApprovalRow) => staff.find(({ userName }) => userName === createUser);

const listIn = (view: ApprovalView) => (asked: Body) => {
  const found = lists[view]().filter(
    (row) => isWithin(asked)(row) && (!asked['staffId'] || applicantOf(row)?.staffId === asked['staffId']),
  );
  return page(found, asked);
};

/** Documents that wait for approval, the decisions on them, and their pages. */
export const approvals = {
  common: {
    getPageConfigByBusType: ({ approvalType, businessNo }) => {
      const found = findBill(businessNo, approvalType);
      const { kind = kinds().find(({ type }) => type === approvalType), bill: { busData } = {} } = found ?? {};
      if (!kind) return undefined;
      const { path, type: busType } = kind;
      return { pageConfig: { url: accessPath(path), busType, pageName: detailPath(path), pageState: busData?.status }, busData };
    },
  },
  vodidiControl: {
    auditStaffSearch: ({ billNo, approvalType }, userName) => {
      // With an unknown type, the details would show no approvers, and nobody would notice the fault.
      if (approvalType && !otherTypes.includes(approvalType) && !kinds().some(({ type }) => type === approvalType))
        throw new Error(`No approval is called ${approvalType}: \`approvals\` of a tab has to name the \`type\` of its \`approvedBills\``);
      const steps = courseOf(billNo ?? '', findBill(billNo)?.bill);
      // What the company's managers say is no matter of its trading partners.
      return tradingPartner(userName) ? steps.filter(({ staffName }) => !staff.some((member) => member.staffName === staffName)) : steps;
    },
    approvalSearchChoose: () => ({ approvalEnum: waitingBills().length ? 'PersonalWaitAudit' : 'ApprovaledHistory' }),
    approvalForWaitAuditSearch: listIn('PersonalWaitAudit'),
    approvalForWaitAuditOtherSearch: listIn('BranchWaitAudit'),
    approvalForHistorySearch: listIn('ApprovaledHistory'),
    approvalForPersonageSearch: ({ outApprovalTypes = [], ...asked }: Body, userName) => {
      const own = rowsOf((bill) => isPast(bill) || bill.auditState === 'Wait_Audit').filter(({ createUser }) => createUser === userName);
      return page(
        own.filter((row) => !outApprovalTypes.includes(row.approvalType) && isWithin(asked)(row)).sort(newestFirst(appliedAt)),
        asked,
      );
    },
    applicantSearch: ({ type, staffName = '', ...asked }) => {
      const applicants = new Set(lists[type]().map(applicantOf));
      return page(
        staff.filter((person) => applicants.has(person) && person.staffName.includes(staffName)),
        asked,
      );
    },
  },
} satisfies Handlers;
