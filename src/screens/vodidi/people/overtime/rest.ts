import { call } from '@/api/endpoint';
import { ownStaff } from '@/api/ownStaff';
import type { Rest, RestKey, RequestState } from '@/api/records/people/leave';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffChoice, staffField } from '@/components/business/staffFields';
import { namedChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, type Question } from '@/documents/ask';
import { type Fact, firstOf, isOwn, ownIn, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, cancelling, editing } from '@/documents/usual';
import { staffOwner, stateFact } from '../kit/staffRecords';
import { RestDialog } from './RestDialog';
import { daysOf, type Resting, restEntry, type RestForm } from './restEntry';

const keyOf = ({ employeeLeaveId, staffId, createDate }: Rest): RestKey => ({
  employeeLeaveId,
  staffId,
  date: unit.formatDate(createDate, 'YYYY-MM-DD'),
});

// Entering

/** The user, if the list only has their own requests. */
function userOn(page: Page): Resting | undefined {
  const { departmentName, departmentId, staffId, staffName, staffNo } = appStore.getState().account.staffInfo;
  return isOwn(page) ? { departmentName, departmentId, staffId, staffName, staffNo } : undefined;
}

const daysFor =
  (page: Page) =>
  async (staffId?: string): Promise<number | undefined> =>
    (await page.read(call(vodidiHuman.employeeLeaveAvailableDays, { staffId })))?.availableDays;

/** Asks for days off, after reading how many the person can take: without that number, no day can be chosen. */
async function ask(page: Page, rest?: Rest): Promise<Question<RestForm>> {
  if (isOwn(page)) await ownStaff();
  const own = userOn(page);
  const staffId = own?.staffId ?? rest?.staffId;
  const availableDays = staffId === undefined ? undefined : await daysFor(page)(staffId);
  return dialog(RestDialog, {
    title: rest ? '修改' : '新增',
    isOwn: Boolean(own),
    daysFor: daysFor(page),
    given: {
      availableDays,
      ...(rest && {
        departmentName: namedChoice(rest.departmentName, rest.departmentId),
        staffName: staffChoice({ ...rest, staffId: rest.staffId }),
        date: daysOf(rest),
      }),
    },
  });
}

const add = adding({
  needed: 'never',
  ask: (page) => ask(page),
  send: (entered: RestForm, page) =>
    call(vodidiHuman.employeeLeaveAdd, { ...restEntry(entered, userOn(page)), status: 'CONDUCT', pageId: page.pageId }),
});

const edit = editing({
  ask: (rest: Rest, page) => ask(page, rest),
  send: ({ employeeLeaveId }, entered: RestForm, page) =>
    call(vodidiHuman.employeeLeaveUpdate, { ...restEntry(entered, userOn(page)), status: 'CONDUCT', pageId: page.pageId, employeeLeaveId }),
});

// What is shown

const inDays = (count?: number): string => (count ? `${count}天` : '');

const facts = (rest: Rest): Fact[] => [
  ['申请单号', rest.billNo],
  stateFact(rest.status),
  [
    '调休日期',
    daysOf(rest)
      .map((day) => unit.formatDate(day, 'YYYY.MM.DD'))
      .join('、'),
  ],
  ['调休天数', inDays(daysOf(rest).length)],
  ['申请时可调休', rest.availableDays === undefined ? '' : `${rest.availableDays}天`],
];

const search =
  (status?: RequestState) =>
  (page: Page): FormField[] => {
    const people = [
      staffField('员工姓名', 'staffId', { from: call(vodidiHuman.empLeaveNameListSearch, { ...(status && { status }) }) }),
      departmentField('部门', 'departmentId'),
    ];
    return [...(isOwn(page) ? [] : people), periodField];
  };

const inState = (title: string, state: RequestState | 'total') => {
  const status = state === 'total' ? undefined : state;
  return tab<Rest>({
    title,
    value: state,
    list: (page) => call(ownIn(page, vodidiHuman.employeeLeaveList), { ...(status && { status }) }),
    search: search(status),
    detail: ({ employeeLeaveId, dispatchNo }) =>
      firstOf(call(vodidiHuman.employeeLeaveList, employeeLeaveId ? { employeeLeaveId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'EmployeeLeave' }),
    owner: staffOwner,
    facts,
  });
};

// Operations

/** Cancels days off that were approved. */
const giveUp = operation({
  ...cancelling,
  stays: true,
  send: (rest: Rest) => call(vodidiHuman.employeeLeaveUpdateStatus, { ...keyOf(rest), status: 'ABATE' }),
});

/** Days off in return for overtime. A request is submitted as soon as it is entered. */
export const rests = approvedKind({
  title: '调休申请',
  pageId: 1209,
  tabs: [
    inState('全部', 'total'),
    inState('待提交', 'WAIT_SUBMIT'),
    inState('审批中', 'CONDUCT'),
    inState('已生效', 'RATIFY'),
    inState('已失效', 'ABATE'),
  ],
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ employeeLeaveId }, { pageId }) => call(vodidiHuman.employeeLeaveBatchSubmit, { ids: [employeeLeaveId], pageId }),
  cancel: (rest) => call(vodidiHuman.employeeLeaveGeneralCancel, keyOf(rest)),
  approve: (rest, { next, remark }) =>
    call(vodidiHuman.employeeLeaveBatchUpdateStatus, {
      employeeLeaveApproveBOList: [{ ...keyOf(rest), status: next }],
      approvalRemark: remark,
    }),
  remove: ({ employeeLeaveId }) => call(vodidiHuman.employeeLeaveDelete, { ids: [employeeLeaveId] }),
  operations: ({ cancel, approve }) => ({
    // While a request is being approved, the server decides on permissions.
    CONDUCT: [cancel, approve].map((step) => step && { ...step, needed: 'never' }),
    RATIFY: [giveUp],
  }),
});
