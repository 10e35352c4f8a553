import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { Repair, RepairState, RepairVerdict, RepairWays } from '@/api/records/equipment/maintenance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { REJECT } from '@/components/page/approvalRows';
import { permissionFor } from '@/components/page/granted';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { type Approval, approvalOperate, form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import {
  type ChosenStaff,
  deviceFact,
  deviceLabel,
  deviceOwner,
  deviceSearch,
  moneyField,
  moneyText,
  namesOf,
  periodText,
  principalsOf,
  told,
} from './devices';
import {
  causeField,
  causeLabel,
  givenCause,
  givenRepair,
  givenReport,
  handlingBody,
  handlingFields,
  type HandlingForm,
  remarkField,
  repairBody,
  repairFields,
  type RepairForm,
  reportBody,
  reportFields,
  type ReportForm,
} from './repairEntry';
import { WorkDone } from './WorkDone';

/** The tab of reports that wait for a decision. Until then, they keep their state. */
const handled = '-1';
const idOf = ({ repairId }: Repair) => ({ repairId });

// What is shown

/** The number of a repair. It changes with the approval, and a report has one of its own. */
export function numberFact(repair: Repair, shown: RepairState | typeof handled): Fact {
  const { repairWays, repairNo, applyNo, reportNo } = repair;
  if (shown === 'REPORT') return ['报修单号', reportNo || repairNo || applyNo];
  if (shown === handled) return ['报修单号', reportNo || repairNo];
  if (shown === 'CANCEL') {
    // A report that was cancelled before it became a repair.
    if (!repairNo && !applyNo) return ['报修单号', reportNo];
    return [repairWays === 'OUT_REPAIR' ? '单据号' : '申请单号', repairNo || applyNo];
  }
  return shown === 'WAIT_SUBMIT' || shown === 'PENDING' ? ['申请单号', applyNo] : ['维修单号', repairNo];
}

const reportFacts = ({ lineName, errorInfo, comments }: Repair): Fact[] => [
  ['生产线', lineName],
  ['故障描述', errorInfo],
  ...told(['备注', comments]),
];

function repairFacts(repair: Repair, { isDetail }: Page): Fact[] {
  const { repairWays, departmentName, repairStartDate, repairEndDate, implementUint, budgetAmount, dispatchInfo } = repair;
  const { repairExpense, repairHitchReasonDescription, acceptanceRemark, comments, reportNo, errorInfo } = repair;
  return [
    ['部门名称', departmentName],
    ['计划维修时间', periodText(repairStartDate, repairEndDate)],
    ...(repairWays === 'OUT_REPAIR' ? ([['维修单位', implementUint]] satisfies Fact[]) : []),
    ...told(['故障原因', causeLabel(repair)], ['维修人员', namesOf(dispatchInfo?.principals)]),
    ...told(['预算', moneyText(budgetAmount)], ['维修费用', moneyText(repairExpense)]),
    ...(isDetail
      ? [
          ...told(['报修单号', reportNo], ['故障描述', errorInfo], ['处理说明', repairHitchReasonDescription]),
          ...told(['验收说明', acceptanceRemark], ['备注', comments]),
        ]
      : []),
  ];
}

const searchIn = (isReport: boolean) => () => {
  const reported = () => ({ repairStatus: 'REPORT' }) as const;
  return isReport
    ? deviceSearch(
        choices(vodidiProduction.findReportPageDepart, 'departmentName', 'departmentId', reported),
        choices(vodidiProduction.findReportPageEquipment, deviceLabel, 'equipmentNo', reported),
      )
    : deviceSearch(
        choices(vodidiProduction.getDeprtmentSearch, 'departmentName', 'departmentId'),
        choices(vodidiProduction.getAssetsNameSearch, deviceLabel, 'equipmentNo'),
      );
};

const inState = (repairWays: RepairWays, title: string, shown: RepairState | typeof handled) => {
  const isReport = shown === 'REPORT' || shown === handled;
  return tab<Repair>({
    title,
    value: shown,
    holds: { [handled]: ['REPORT'], WAIT_SUBMIT: ['WAIT_SUBMIT', REJECT] }[shown as string],
    list:
      shown === handled
        ? call(vodidiProduction.findReportPage, { repairWays, repairStatus: 'REPORT' })
        : call(vodidiProduction.getDeviceRepairList, { repairWays, repairStatus: shown }),
    search: searchIn(shown === handled),
    detail: ({ applyNo, dispatchNo, businessNo, repairId, sourceFromId }) => {
      const number = applyNo || dispatchNo || businessNo;
      return call(vodidiProduction.findRepairOrMaintainByApplyNo, {
        ...(number ? { applyNo: number } : { businessId: repairId ?? sourceFromId }),
        approvalType: 'equipmentRepair',
      });
    },
    approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType: 'equipmentRepair' }),
    owner: deviceOwner,
    headFacts: (repair) => [deviceFact(repair), numberFact(repair, shown)],
    facts: (repair, page) => (isReport || !repair.applyNo ? reportFacts(repair) : repairFacts(repair, page)),
    onDetail: { Extra: ({ doc }) => <WorkDone work="维修" doc={doc} /> },
  });
};

// Entering

const report = adding({
  title: '报修',
  needed: 'never',
  ask: ({ routeParams }) => {
    if (!permissionFor(routeParams, '报修').check) throw '无报修权限';
    return form<ReportForm>('报修', reportFields());
  },
  send: (entered) => call(vodidiProduction.reportRepairAdd, reportBody(entered)),
});

const editReport = editing({
  type: 'white',
  ask: (repair: Repair) => form<ReportForm>('修改', reportFields(repair), givenReport(repair)),
  send: (repair, entered) => call(vodidiProduction.reportRepairUpdate, { ...reportBody(entered), ...idOf(repair) }),
});

const addFor = (ways: RepairWays) =>
  adding({
    denied: '无新增权限',
    ask: () => form<RepairForm>('新增', repairFields(ways)),
    send: (entered, { pageId }) => call(vodidiProduction.getRepairAdd, repairBody(ways, entered, pageId)),
  });

const editFor = (ways: RepairWays) =>
  editing({
    type: 'white',
    ask: (repair: Repair) => form<RepairForm>('修改', repairFields(ways, repair), givenRepair(repair)),
    send: (repair, entered, { pageId }) => call(vodidiProduction.getRepairUpdate, repairBody(ways, entered, pageId, repair)),
  });

// Operations

const handle = operation({
  point: switchPoints,
  title: '处理',
  ask: (repair: Repair) => form<HandlingForm>('处理报修', (held) => handlingFields(repair, held), { dealWay: '1' }),
  send: (repair, entered, { pageId }) => call(vodidiProduction.reportRepairHandle, handlingBody(repair, entered, pageId)),
});

const dispatch = operation({
  point: switchPoints,
  title: '派工',
  ask: ({ repairStartDate, repairEndDate }: Repair) => {
    const from = {
      method: pagedAs(vodidiHuman.getStaffListByPosName, async (asked: object) =>
        repairStartDate ? (await vodidiHuman.getStaffListByPosName(asked))?.staffList : [],
      ),
      body: { startDate: repairStartDate, endDate: repairEndDate },
    };
    const emptyText = repairStartDate ? undefined : '该维修单没有计划维修时间';
    return form<{ repairPeople?: ChosenStaff }>('派工', [staffField('维修人员', 'repairPeople', { from, multiple: true, emptyText })]);
  },
  send: (repair, { repairPeople }) => call(vodidiProduction.getRepairDispatch, { ...idOf(repair), principals: principalsOf(repairPeople) }),
});

type ResultForm = Pick<RepairForm, 'faultCause' | 'comments'> & { repairCost?: Choice };

/** The earlier result of a repair that was repeated, or whose settlement was refused. */
const givenResult = (repair: Repair) => ({ faultCause: givenCause(repair), comments: repair.repairHitchReasonDescription ?? '' });

/** The result as it is sent. Emptied fields are sent, too, so that the old values are deleted. */
export const resultBody = (repair: Repair, { faultCause, comments }: ResultForm) => ({
  ...idOf(repair),
  ...((textOf(comments) || repair.repairHitchReasonDescription) && { repairHitchReasonDescription: textOf(comments) }),
  ...((faultCause || causeLabel(repair)) && {
    repairHitchReason: faultCause?.repairHitchReason ?? '',
    repairHitchCode: faultCause?.repairHitchCode ?? '',
  }),
});

const finish = operation({
  point: switchPoints,
  title: '完工',
  ask: (repair: Repair) => form<ResultForm>('完工', [causeField(repair), remarkField], givenResult(repair)),
  send: (repair, entered) => call(vodidiProduction.finishRepairHandle, resultBody(repair, entered)),
});

const settle = operation({
  point: switchPoints,
  title: '决算',
  ask: (repair: Repair) =>
    form<ResultForm>('决算', [moneyField('维修费用', 'repairCost'), causeField(repair), remarkField], {
      ...givenResult(repair),
      repairCost: repair.repairExpense ?? '',
    }),
  send: (repair, entered) =>
    call(vodidiProduction.getRepairAccount, { ...resultBody(repair, entered), repairExpense: textOf(entered.repairCost) }),
});

const accept = operation({
  point: switchPoints,
  title: '验收',
  ofWhole: true,
  ask: () =>
    form<{ result?: Choice; comments?: Choice }>('验收', [
      {
        type: 'picker',
        title: '验收结果',
        name: 'result',
        required: true,
        attr: {
          items: [
            { label: '合格', value: 'PASS' },
            { label: '不合格，重新维修', value: 'FAIL' },
          ],
        },
      },
      { ...remarkField, title: '验收说明' },
    ]),
  send: (repair: Repair, { result, comments }) =>
    call(vodidiProduction.getRepairAcceptance, { ...idOf(repair), acceptanceResult: result?.value, acceptanceRemark: textOf(comments) }),
});

const verdict = ({ id, repairId }: Repair, { result, remark }: Approval): RepairVerdict => ({
  ids: [id ?? repairId],
  approvalOperate: approvalOperate[result],
  approvalRemark: remark,
});

const rules = (ways: RepairWays) => ({
  detailTitle: '详情',
  pageId: 1975,
  subject: { value: ways, approvalType: 'equipmentRepair', has: ({ repairWays }: Repair) => repairWays === ways },
  stateName: 'repairStatus' as const,
  canReject: true,
  steps: bySwitch,
  add: addFor(ways),
  edit: editFor(ways),
  submit: (repair: Repair, { pageId }: Page) => call(vodidiProduction.getRepairSubmit, { ...idOf(repair), pageId }),
  cancel: (repair: Repair) => call(vodidiProduction.getRepairCancel, idOf(repair)),
  approve: (repair: Repair, decided: Approval) => {
    if (decided.result === REJECT && repair._isFromMes) throw '系统数据不能驳回';
    return call(vodidiProduction.getRepairApproval, verdict(repair, decided));
  },
});

const own = (title: string, shown: RepairState | typeof handled) => inState('INSIDE_REPAIR', title, shown);
const ofOthers = (title: string, shown: RepairState) => inState('OUT_REPAIR', title, shown);

/** Repairs by the company's own staff, from the report of the fault on. */
export const insideRepairs = approvedKind({
  ...rules('INSIDE_REPAIR'),
  title: '内部维修',
  tabs: [
    { ...own('报修', 'REPORT'), add: report },
    { ...own('待处理', handled), operations: [handle] },
    own('待提交', 'WAIT_SUBMIT'),
    own('待审批', 'PENDING'),
    own('待派工', 'APPROVED'),
    own('待维修', 'WAIT'),
    own('维修中', 'UNDERWAY'),
    own('已维修', 'END'),
    own('待验收', 'ACCEPTANCE'),
    own('已完成', 'FINISHED'),
    own('已失效', 'CANCEL'),
  ],
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'CANCEL' },
  operations: ({ cancel }) => ({
    REPORT: [cancel && { ...cancel, send: (repair) => call(vodidiProduction.reportRepairCancel, idOf(repair)) }, editReport],
    APPROVED: [cancel, dispatch],
    WAIT: [cancel],
    END: [finish],
    ACCEPTANCE: [accept],
  }),
});

/** Repairs by other companies, which cost money. */
export const outsideRepairs = approvedKind({
  ...rules('OUT_REPAIR'),
  title: '委外维修',
  tabs: [
    ofOthers('待提交', 'WAIT_SUBMIT'),
    ofOthers('待审批', 'PENDING'),
    ofOthers('待维修', 'WAIT'),
    ofOthers('维修中', 'UNDERWAY'),
    ofOthers('待验收', 'END'),
    ofOthers('待决算', 'ACCEPTED'),
    ofOthers('决算审批', 'SETTLE_PENDING'),
    ofOthers('已决算', 'SETTLEMENT'),
    ofOthers('已失效', 'CANCEL'),
  ],
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'WAIT', failed: 'CANCEL' },
  operations: ({ cancel, approve }) => ({
    WAIT: [cancel],
    END: [accept],
    ACCEPTED: [settle],
    SETTLE_PENDING: [
      approve && {
        ...approve,
        send: (repair, decided: Approval) => {
          if (decided.result === REJECT) throw '已决算不能驳回';
          return call(vodidiProduction.apporvalOutRepairSettlement, verdict(repair, decided));
        },
      },
    ],
  }),
});
