import type { Dispatched, Upkeep, UpkeepEntry, UpkeepWay } from '@/api/records/administration/upkeep';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { yuan } from '@/core/unit/money';
import { getFormatShowName } from '@/core/unit/texts';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { money } from '../kit/money';
import { type ChosenUnit, unitField } from '../kit/unitField';
import { between } from '../kit/validity';
import { type ChosenImmovable, immovableChoice, immovableField } from './realEstate';

/** The server's numbers for the verdicts. */
export const verdictFlag = { Already_Ratify: 1, Already_Fail: 0, ALREADY_REJECT: 2 } as const;

const idOf = ({ maintenanceId }: Upkeep) => ({ maintenanceId });

// Entering

export interface UpkeepForm {
  depart?: Chosen<Department>;
  assetsName?: ChosenImmovable;
  maintenanceUnit?: ChosenUnit;
  employeeName?: Chosen<StaffRecord>;
  project?: Choice;
  time?: DateRange;
  budget?: Choice;
}

export const upkeepRows = (way: UpkeepWay): FormField<UpkeepForm>[] => [
  { ...immovableField('不动产', 'assetsName'), empties: ['budget'] },
  departmentField('部门名称', 'depart'),
  ...(way === 'OUT'
    ? [
        unitField('维保单位', 'maintenanceUnit', ['Paying_Unit']),
        staffField('负责人', 'employeeName', { from: call(vodidiHuman.staffListSearchByName, {}) }),
      ]
    : []),
  { type: 'input', title: '维保项目', name: 'project', required: true, attr: { maxLen: 100, numberOfLines: 2 } },
  { type: 'daterange', title: '维保时间', name: 'time', required: true },
  { type: 'input', title: '预算', name: 'budget', isMarked: true, number: money, attr: { suffix: '元' } },
];

/** A request as the server takes it. The company that does the work is only sent for external work. */
export function upkeepBody(way: UpkeepWay, values: UpkeepForm, pageId: number): UpkeepEntry {
  const { depart, assetsName: asset, budget, time, project, employeeName: person, maintenanceUnit: company } = values;
  const [maintenanceStartDate = '', maintenanceEndDate = maintenanceStartDate]: string[] = time?.value ?? [];
  return {
    pageId,
    assetsName: asset?.assetName ?? '',
    assetsNo: asset?.assetNo ?? '',
    departmentId: depart?.value ?? '',
    departmentName: depart?.label ?? '',
    departmentType: depart?.departmentProperty ?? depart?.departmentType ?? '',
    budgetAmount: textOf(budget),
    ...(way === 'OUT' && {
      implementUnitNo: company?.value ?? '',
      implementUnit: company?.label ?? '',
      invoicetype: company?.invoiceType,
      taxRate: company?.rate ?? 0,
      employeeId: person?.value ?? '',
      employeeName: person?.staffName ?? person?.label ?? '',
    }),
    maintenanceContent: textOf(project),
    maintenanceStartDate,
    maintenanceEndDate,
    maintenanceWays: way,
  };
}

function givenValues(request: Upkeep) {
  const { assetsName, assetsNo, departmentId, departmentName, departmentType, implementUnit, implementUnitNo } = request;
  const { employeeId, employeeName, maintenanceStartDate: start, maintenanceEndDate: end } = request;
  // If the tax rate is unknown, the company has to be chosen again: the rate comes with it, and must not count as 0.
  const knownUnitNo = request.taxRate === undefined ? undefined : implementUnitNo;
  return {
    assetsName: immovableChoice({ assetName: assetsName, assetNo: assetsNo }),
    depart: namedChoice(departmentName, departmentId, { departmentType }),
    maintenanceUnit: namedChoice(implementUnit, knownUnitNo, { invoiceType: request.invoicetype, rate: request.taxRate }),
    employeeName: namedChoice(employeeName, employeeId),
    project: request.maintenanceContent,
    budget: request.budgetAmount,
    time: start && end ? [start, end] : undefined,
  };
}

// Operations of approved requests

interface DispatchForm {
  staffName?: { value?: Chosen<StaffRecord>[] };
}

/** The one to three people who do the work. */
export function dispatchedTo({ maintenanceId }: Upkeep, { staffName }: DispatchForm): Dispatched[] {
  const workers = staffName?.value ?? [];
  if (!workers.length) throw '维保工不能为空';
  if (workers.length > 3) throw '最多只能勾选3个维保工';
  return workers.map(({ value: employeeId, label: employeeName, departmentId, departmentName }) => ({
    employeeId,
    employeeName,
    departmentId,
    departmentName,
    maintenanceId,
  }));
}

const dispatch = operation({
  point: '修改',
  title: '派工',
  ofWhole: true,
  ask: () =>
    form<DispatchForm>('派工', [
      {
        ...staffField('维保工', 'staffName', {
          from: call(vodidiHuman.staffListSearchByName, {}),
          multiple: true,
          placeholder: '请选择，最多3人',
        }),
        required: false,
        isMarked: true,
      },
    ]),
  send: (request: Upkeep, values) => call(vodidiControl.maintenanceDispatch, { arrDispatch: dispatchedTo(request, values) }),
});

const settle = operation({
  point: '修改',
  title: '决算',
  ofWhole: true,
  ask: () =>
    form<{ maintenanceFee?: Choice }>('决算', [
      {
        type: 'input',
        title: '决算',
        name: 'maintenanceFee',
        required: true,
        number: { from0: true, fault: '决算只能输入数字' },
        attr: { suffix: '元' },
      },
    ]),
  send: (request: Upkeep, { maintenanceFee }) =>
    call(vodidiControl.maintenanceSettlement, { ...idOf(request), settlementAmount: textOf(maintenanceFee) }),
});

// What is shown

/** A record's number, with its title in this state. */
function numberFact({ requestNo, voucherNo }: Upkeep, state: string): Fact {
  if (['ALREADY_REJECT', 'WAIT', 'WAIT_SUBMIT'].includes(state)) return ['申请单号', requestNo];
  return [state === 'CANCEL' ? '单据号' : '维保单号', voucherNo];
}

export function upkeepFacts(request: Upkeep, state: string, { isDetail }: Pick<Page, 'isDetail'>): Fact[] {
  const { assetsName, assetsNo, departmentName, implementUnit, employeeName, maintenanceWays } = request;
  const number = numberFact(request, state);
  const place: Fact = ['不动产信息', getFormatShowName([assetsName, assetsNo])];
  const content: Fact = ['维保项目', request.maintenanceContent];
  const budget: Fact = ['预算', yuan(request.budgetAmount)];
  if (!isDetail) return [number, place, content, budget];
  const isOut = maintenanceWays === 'OUT';
  const others: Fact[] = [
    ['维保单位', implementUnit],
    ['负责人', employeeName],
  ];
  const isMade = isOut ? state === 'SETTLEMENT' : state === 'UNDERWAY' || state === 'END';
  const cost: Fact = isOut ? ['决算', yuan(request.settlementAmount)] : ['支出', yuan(request.receiveExpense)];
  return [
    number,
    place,
    ['部门名称', departmentName] satisfies Fact,
    ...(isOut ? others : []),
    content,
    ['维保时间', between(request.maintenanceStartDate, request.maintenanceEndDate)] satisfies Fact,
    budget,
    ...(isMade ? [cost] : []),
  ];
}

const search = (maintenanceWays: UpkeepWay) => (state: string) => (): FormField[] => [
  choiceField(
    '不动产',
    'requestNo',
    'assetsName',
    choices(vodidiControl.maintenanceFindName, ({ assetsName, assetsNo }) => getFormatShowName([assetsName, assetsNo]), 'requestNo', {
      maintenanceWays,
      [maintenanceWays === 'INSIDE' ? 'insideMaintenanceStatus' : 'outMaintenanceStatus']: state,
    }),
    { placeholder: '请选择' },
  ),
  departmentField('部门名称', 'departmentId'),
  periodField,
];

const upkeepOf = (way: UpkeepWay, title: string, tabs: Record<string, string>): Kind<Upkeep> =>
  approvedKind({
    ...adminRules,
    title,
    detailTitle: '详情',
    subject: { value: way, has: ({ maintenanceWays }: Upkeep) => maintenanceWays === way },
    tabs: ownedTabs<Upkeep>({
      list: (status) => call(vodidiControl.maintenanceList, { maintenanceWays: way, status }),
      read: (named, billNo) => call(vodidiControl.maintenanceDetail, { ...idOf(named), billNo }),
      approvalType: 'PROPERTY_MAINTENANCE',
      tabs: { 待提交: 'WAIT_SUBMIT', 待审批: ['WAIT', 'WAITSUPERIOR'], ...tabs, 已失效: 'CANCEL' },
      search: search(way),
      numberOf: ({ requestNo }) => requestNo,
      facts: upkeepFacts,
    }),
    stateName: 'status',
    states: { waiting: 'WAIT', above: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
    add: adding({
      ask: () => form<UpkeepForm>('新增', upkeepRows(way)),
      send: (values, { pageId }) => call(vodidiControl.maintenanceAdd, upkeepBody(way, values, pageId)),
    }),
    edit: editing({
      ask: (request: Upkeep) => form<UpkeepForm>('修改', upkeepRows(way), givenValues(request)),
      send: (request, values, { pageId }) =>
        call(vodidiControl.maintenanceUpdate, { ...upkeepBody(way, values, pageId), ...idOf(request) }),
    }),
    submit: ({ maintenanceId }, { pageId }) => call(vodidiControl.maintenanceSubmit, { ids: [maintenanceId], moduleId: pageId }),
    cancel: (request) => call(vodidiControl.maintenanceCancel, idOf(request)),
    approve: ({ maintenanceId }, { result, remark }, { pageId }) =>
      call(vodidiControl.maintenanceApproveBatch, { pageId, flag: verdictFlag[result], ids: [maintenanceId], approvalRemark: remark }),
    remove: (request) => call(vodidiControl.maintenanceFakeDelete, idOf(request)),
    operations: ({ cancel }) => ({ APPROVE: [cancel, way === 'INSIDE' ? dispatch : settle] }),
  });

/** Work on the company's buildings, which its own staff or another company does. */
export const upkeep = [
  upkeepOf('INSIDE', '内部维保', { 待派工: 'APPROVE', 进行中: 'UNDERWAY', 已完成: 'END' }),
  upkeepOf('OUT', '外包维保', { 待决算: 'APPROVE', 已决算: 'SETTLEMENT' }),
];
