import React from 'react';
import { type Call, call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import type { Device, Upkeep, UpkeepId, UpkeepQuery } from '@/api/records/equipment/maintenance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { type Approval, form } from '@/documents/ask';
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
  givenIrregular,
  givenOutsourced,
  irregularBody,
  irregularFields,
  type IrregularForm,
  outsourcedBody,
  outsourcedFields,
  type OutsourcedForm,
} from './upkeepEntry';
import { WorkDone } from './WorkDone';

/** The tab of ended work that nobody has reviewed yet. It keeps its state. */
const reviewed = 'REVIEW';

/** Whether another company does the upkeep. Only such upkeep has no type. */
const isOutside = ({ maintainType }: Upkeep): boolean => !maintainType;
const idOf = ({ maintainInsideId, maintainForeignId, ...upkeep }: Upkeep): UpkeepId =>
  isOutside(upkeep) ? { maintainForeignId } : { maintainInsideId };

type Look = Endpoint<UpkeepQuery, PageOf<Device> | undefined>;

/** The settings in which the three kinds of upkeep differ. */
interface Source {
  approvalType?: string;
  /** The query of all requests, and the name of its field for the state. */
  query: UpkeepQuery;
  status: 'maintainRegularStatus' | 'maintainInsideStatus' | 'maintainForeignStatus';
  list: Endpoint<UpkeepQuery, PageOf<Upkeep> | undefined>;
  departments: Look;
  devices: Look;
}

const regular: Source = {
  query: { maintainType: 'REGULAR' },
  status: 'maintainRegularStatus',
  list: vodidiProduction.getRegilarList,
  departments: vodidiProduction.getDeprtmentMaintainSearch,
  devices: vodidiProduction.getAssetsNameRegularSearch,
};

const irregular: Source = {
  approvalType: 'equipmentMaintainInside',
  query: { maintainType: 'WITHOUTDAY' },
  status: 'maintainInsideStatus',
  list: vodidiProduction.getInIrRegularList,
  departments: vodidiProduction.getDeprtmentMaintainSearch,
  devices: vodidiProduction.getAssetsNameInMaintainSearch,
};

const outsourced: Source = {
  approvalType: 'equipmentMaintainForeign',
  query: {},
  status: 'maintainForeignStatus',
  list: vodidiProduction.getOutIrRegularList,
  departments: vodidiProduction.getDeprtmentMaintainOutSearch,
  devices: vodidiProduction.getAssetsNameOutMaintainSearch,
};

// What is shown

const isApplication = (shown: string): boolean => ['WAIT_SUBMIT', 'PENDING'].includes(shown);

function facts(upkeep: Upkeep): Fact[] {
  const { departmentName, maintainStartDate, maintainEndDate, dispatchInfo, implementUint, employeeName } = upkeep;
  const { budgetAmount, maintainExpense, reviewRemark } = upkeep;
  const own: Fact[] = [
    ['计划保养时间', periodText(maintainStartDate, maintainEndDate)],
    ...told(['派工人员', namesOf(dispatchInfo?.principals)], ['检阅意见', reviewRemark]),
  ];
  const ofOthers: Fact[] = [
    ['保养单位', implementUint],
    ['负责人', employeeName],
    ...told(['预算', moneyText(budgetAmount)], ['保养费用', moneyText(maintainExpense)]),
  ];
  return [['部门名称', departmentName], ...(isOutside(upkeep) ? ofOthers : own)];
}

const ended = ['FINISH', 'END', 'SETTLEMENT', reviewed];

const inState = (source: Source, title: string, shown: string, asked = shown) => {
  const { approvalType, query, status, list, departments, devices } = source;
  const body: UpkeepQuery = { ...query, [status]: asked };
  return tab<Upkeep>({
    title,
    value: shown,
    holds: [asked],
    list: { method: list, body },
    search: () => {
      const more = () => body;
      return deviceSearch(choices(departments, 'departmentName', 'departmentId', more), choices(devices, deviceLabel, 'equipmentNo', more));
    },
    detail: ({ applyNo, dispatchNo, maintainInsideId, maintainForeignId, sourceFromId }) => {
      const number = applyNo || dispatchNo;
      return call(vodidiProduction.findRepairOrMaintainByApplyNo, {
        ...(number ? { applyNo: number } : { businessId: maintainInsideId ?? maintainForeignId ?? sourceFromId ?? '' }),
        approvalType,
      });
    },
    approvals: ({ applyNo }) => (approvalType ? { billNo: applyNo, approvalType } : undefined),
    owner: deviceOwner,
    headFacts: (upkeep) => [
      deviceFact(upkeep),
      isApplication(shown) ? ['申请单号', upkeep.applyNo] : ['保养单号', upkeep.maintainNo || upkeep.applyNo],
    ],
    facts,
    onDetail: { Extra: ({ doc }) => <WorkDone work="保养" doc={doc} title={ended.includes(shown) ? '保养结果' : undefined} /> },
  });
};

const review = operation({
  point: switchPoints,
  needed: 'never',
  title: '检阅',
  ask: () =>
    form<{ remark?: Choice }>('检阅', [
      { type: 'input', title: '检阅意见', name: 'remark', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
    ]),
  send: ({ maintainInsideId }: Upkeep, { remark }) =>
    call(vodidiProduction.getMaintainReview, { maintainInsideId, reviewRemark: textOf(remark) }),
});

/** A tab with ended work until somebody has reviewed it. The work is also listed among all that has ended. */
const toReview = (source: Source, ended: string, list: Source['list']) => {
  const waiting = { ...source, list, departments: vodidiProduction.listDepartmentReview, devices: vodidiProduction.listEquipmentReview };
  return { ...inState(waiting, '待检阅', reviewed, ended), operations: [review] };
};

// Operations

const either =
  (own: Change<UpkeepId>, ofOthers: Change<UpkeepId>) =>
  (upkeep: Upkeep): Call =>
    call(isOutside(upkeep) ? ofOthers : own, idOf(upkeep));

const flags = { Already_Ratify: 1, Already_Fail: 0, ALREADY_REJECT: 2 } as const;

const rules = {
  detailTitle: '详情',
  canReject: true,
  steps: { ...bySwitch, all: { needed: 'never' } } as const,
  cancel: either(vodidiProduction.getInMaintainCancel, vodidiProduction.getOutMaintainCancel),
  remove: either(vodidiProduction.getInMaintainDel, vodidiProduction.getOutMaintainDel),
};

const approvedRules = {
  ...rules,
  submit: (upkeep: Upkeep, { pageId }: Page) =>
    call(isOutside(upkeep) ? vodidiProduction.getOutMaintainSubmit : vodidiProduction.getInMaintainSubmit, { ...idOf(upkeep), pageId }),
  approve: (upkeep: Upkeep, { result, remark }: Approval) =>
    call(isOutside(upkeep) ? vodidiProduction.getOutMaintainApproval : vodidiProduction.getInMaintainApproval, {
      ...idOf(upkeep),
      approvalRemark: remark,
      flag: flags[result],
    }),
};

const dispatch = operation({
  point: switchPoints,
  needed: 'never',
  title: '派工',
  ask: () =>
    form<{ maintainPeople?: ChosenStaff }>('派工', [
      staffField('保养人员', 'maintainPeople', { from: call(vodidiHuman.staffListSearchByName, {}), multiple: true }),
    ]),
  send: ({ maintainInsideId }: Upkeep, { maintainPeople }) =>
    call(vodidiProduction.getMaintainDispatch, { maintainInsideId, principals: principalsOf(maintainPeople) }),
});

const settle = operation({
  point: switchPoints,
  needed: 'never',
  title: '决算',
  ask: () => form<{ maintainCost?: Choice }>('决算', [moneyField('保养费用', 'maintainCost')]),
  send: ({ maintainForeignId }: Upkeep, { maintainCost }) =>
    call(vodidiProduction.getMaintainAccount, { maintainForeignId, maintainExpense: textOf(maintainCost) }),
});

/** Upkeep at regular times. It is neither entered nor approved. */
export const regularUpkeep = approvedKind({
  ...rules,
  title: '定期保养',
  subject: { value: 'REGULAR', approvalType: 'EQUIPMENT_UPKEEP', has: ({ maintainType }) => maintainType === 'REGULAR' },
  tabs: [
    inState(regular, '待保养', 'WAIT'),
    inState(regular, '保养中', 'UNDERWAY'),
    inState(regular, '已保养', 'FINISH'),
    toReview(regular, 'FINISH', vodidiProduction.listMaintainReviewPeriodicalPage),
    inState(regular, '已失效', 'CANCEL'),
  ],
  stateName: 'maintainRegularStatus',
  states: { waiting: 'WAIT', above: 'WAIT', passed: 'FINISH', failed: 'CANCEL' },
});

/** Upkeep of a device at other times. */
export const irregularUpkeep = approvedKind({
  ...approvedRules,
  title: '不定期保养',
  subject: {
    value: 'WITHOUTDAY',
    approvalType: ['equipmentMaintainInside', 'EQUIPMENT_UPKEEP_IRREGULARLY'],
    has: ({ maintainType }) => maintainType === 'WITHOUTDAY',
  },
  tabs: [
    inState(irregular, '待提交', 'WAIT_SUBMIT'),
    inState(irregular, '待审批', 'PENDING'),
    inState(irregular, '待派工', 'APPROVED'),
    inState(irregular, '已派工', 'DISPATCH'),
    inState(irregular, '保养中', 'UNDERWAY'),
    inState(irregular, '已保养', 'END'),
    toReview(irregular, 'END', vodidiProduction.listMaintainReviewIrregularPage),
    inState(irregular, '已失效', 'CANCEL'),
  ],
  stateName: 'maintainInsideStatus',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'CANCEL' },
  add: adding({
    needed: 'never',
    ask: () => form<IrregularForm>('新增', irregularFields()),
    send: (entered, { pageId }) => call(vodidiProduction.getInMaintainAdd, { ...irregularBody(entered), pageId }),
  }),
  edit: editing({
    needed: 'never',
    type: 'white',
    ask: (upkeep: Upkeep) => form<IrregularForm>('修改', irregularFields(), givenIrregular(upkeep)),
    send: (upkeep, entered) => call(vodidiProduction.getInMaintainUpdate, irregularBody(entered, upkeep)),
  }),
  operations: ({ cancel }) => ({ APPROVED: [cancel, dispatch], DISPATCH: [cancel] }),
});

/** Upkeep by other companies, which are paid for it. */
export const outsourcedUpkeep = approvedKind({
  ...approvedRules,
  title: '委外保养',
  subject: { value: 'OUT', approvalType: 'equipmentMaintainForeign', has: isOutside },
  tabs: [
    inState(outsourced, '待提交', 'WAIT_SUBMIT'),
    inState(outsourced, '待审批', 'PENDING'),
    inState(outsourced, '待保养', 'WAIT'),
    inState(outsourced, '保养中', 'UNDERWAY'),
    inState(outsourced, '待决算', 'END'),
    inState(outsourced, '已决算', 'SETTLEMENT'),
    inState(outsourced, '已失效', 'CANCEL'),
  ],
  stateName: 'maintainForeignStatus',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'WAIT', failed: 'CANCEL' },
  add: adding({
    needed: 'never',
    ask: () => form<OutsourcedForm>('新增', outsourcedFields()),
    send: (entered, { pageId }) => call(vodidiProduction.getOutMaintainAdd, { ...outsourcedBody(entered), pageId }),
  }),
  edit: editing({
    needed: 'never',
    type: 'white',
    ask: (upkeep: Upkeep) => form<OutsourcedForm>('修改', outsourcedFields(), givenOutsourced(upkeep)),
    send: (upkeep, entered) => call(vodidiProduction.getOutMaintainUpdate, outsourcedBody(entered, upkeep)),
  }),
  operations: ({ cancel }) => ({ WAIT: [cancel], END: [settle] }),
});
