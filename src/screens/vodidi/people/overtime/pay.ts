import { type Call, call, type Change, type Endpoint, type Id, type PageOf, prepared } from '@/api/endpoint';
import type { RequestState, RequestVerdict } from '@/api/records/people/leave';
import type { OvertimeRule, OvertimeStandard, OvertimeStandardBody, PaidStaff, PricedQuery } from '@/api/records/people/overtimePay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation, Page } from '@/documents/operation';
import { withDepartment } from '@/documents/withDepartment';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { namesOf, stateBeside } from '../kit/staffRecords';

/** The settings of the two kinds of records about pay for overtime. They share a screen. */
interface Priced<Doc> {
  title: string;
  subject: Kind['subject'] & { approvalType: string };
  /** The id of a record. */
  idOf: (doc: Doc) => Id;
  list: Endpoint<PricedQuery, PageOf<Doc>>;
  named: (doc: Doc) => PricedQuery;
  add: Operation<undefined>;
  edit: Operation<Doc>;
  submit: Change<{ ids: string[]; pageId: number }>;
  cancel: (doc: Doc) => Call;
  approve: Change<RequestVerdict>;
  remove: Change<{ ids: string[] }>;
  facts: (doc: Doc, page: Page) => Fact[];
}

const tabs: [title: string, value: RequestState | 'total'][] = [
  ['全部', 'total'],
  ['待提交', 'WAIT_SUBMIT'],
  ['审批中', 'CONDUCT'],
  ['已生效', 'RATIFY'],
  ['已失效', 'ABATE'],
];

function priced<Doc extends OvertimeStandard | OvertimeRule>(given: Priced<Doc>): Kind<Doc> {
  const { title, subject, idOf, list, named, add, edit, submit, cancel, approve, remove, facts } = given;
  const ask = (query: PricedQuery): Call<PageOf<Doc>> => ({ method: list, body: query });
  return approvedKind<Doc, 'status', RequestState>({
    title,
    pageId: 8516,
    subject,
    add,
    edit,
    cancel,
    tabs: tabs.map(([name, value]) =>
      tab<Doc>({
        title: name,
        value,
        list: ask(value === 'total' ? {} : { status: value }),
        complete: withMakers,
        search: () => [periodField],
        detail: (doc) => firstOf<Doc>(ask(doc.dispatchNo ? { sqBillNo: doc.dispatchNo } : named(doc))),
        approvals: ({ sqBillNo }) => ({ billNo: sqBillNo, approvalType: subject.approvalType }),
        owner: makerOf,
        facts: (doc, page) => [
          doc.status === 'RATIFY' ? ['批准单号', doc.billNo] : ['申请单号', doc.sqBillNo],
          ...facts(doc, page),
          ...stateBeside(value, doc.status, page),
        ],
      }),
    ),
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    canReject: true,
    submit: (doc, { pageId }) => call(submit, { ids: [idOf(doc)], pageId }),
    approve: (doc, { next, remark }) => call(approve, { ids: [idOf(doc)], status: next, approvalRemark: remark }),
    remove: (doc) => call(remove, { ids: [idOf(doc)] }),
    operations: (usual) => ({ RATIFY: [usual.cancel] }),
  });
}

// The pay for an hour

const overtimeTypes: Choice[] = [
  { label: '周末加班', value: 'WEEKEND' },
  { label: '节假日加班', value: 'HOLIDAY' },
  { label: '工作日加班', value: 'WORKING' },
];

export interface StandardForm {
  staffName?: { value?: Chosen<PaidStaff>[] };
  type?: Choice;
  money?: Choice;
}

export const standardRows = (): FormField<StandardForm>[] => [
  staffField('员工姓名', 'staffName', { multiple: true, showAll: false, placeholder: '请选择', pageSize: 200, format: namesOf }),
  { type: 'picker', title: '加班类型', name: 'type', required: true, attr: { items: overtimeTypes } },
  {
    type: 'input',
    title: '小时加班费',
    name: 'money',
    required: true,
    number: { decimals: 2, from0: true, fault: '请输入数字（可保留两位小数)' },
    attr: { suffix: '元', maxLen: 11 },
  },
];

async function standardEntry({ staffName, type, money }: StandardForm, { read }: Page): Promise<OvertimeStandardBody> {
  const staff = await Promise.all((staffName?.value ?? []).map((chosen) => withDepartment(chosen, read)));
  return {
    type: type?.value,
    money: textOf(money),
    staffList: staff.map((chosen) => ({
      departmentId: chosen.departmentId,
      departmentName: chosen.departmentName,
      staffId: chosen.staffId,
      staffName: chosen.staffName,
      staffNo: chosen.staffNo,
    })),
  };
}

const standards = priced<OvertimeStandard>({
  title: '加班费标准',
  subject: { value: '1', approvalType: 'OVERTIME_STANDARD' },
  idOf: ({ standardId }) => standardId,
  list: vodidiHuman.overtimeStandardList,
  named: ({ standardId }) => ({ standardId }),
  add: adding({
    ask: () => form('新增', standardRows()),
    send: (entered: StandardForm, page) => prepared(async () => call(vodidiHuman.overtimeStandardAdd, await standardEntry(entered, page))),
  }),
  edit: editing({
    stays: false,
    ask: ({ type, money, staffList }: OvertimeStandard) =>
      form('修改', standardRows(), { type, money, staffName: (staffList ?? []).map(staffChoice) }),
    send: ({ standardId }, entered: StandardForm, page) =>
      prepared(async () => call(vodidiHuman.overtimeStandardUpdate, { ...(await standardEntry(entered, page)), standardId })),
  }),
  submit: vodidiHuman.overtimeStandardBatchSubmit,
  cancel: ({ standardId }) => call(vodidiHuman.overTimeGeneralCancel, { standardId }),
  approve: vodidiHuman.overTimeBatchApproval,
  remove: vodidiHuman.overtimeStandardDelete,
  facts: ({ type, money, staffList }, { isDetail }) => [
    ['加班类型', labelOf(overtimeTypes, type)],
    ['小时加班费', withUnitName(money, '元')],
    ['适用员工', namesOf(staffList ?? [], isDetail)],
  ],
});

// The minutes from which overtime is paid

export interface RuleForm {
  time?: Choice;
}

export const ruleRows: FormField<RuleForm>[] = [
  {
    type: 'input',
    title: '加班费最少取整时间',
    name: 'time',
    required: true,
    number: { decimals: 0, fault: '请输入大于0的整数' },
    attr: { suffix: '分钟*n', maxLen: 11 },
  },
];

const ruleEntry = ({ time }: RuleForm) => ({ minute: textOf(time) });

const rules = priced<OvertimeRule>({
  title: '加班费取整规则',
  subject: { value: '2', approvalType: 'OVERTIME_CALCULATE_RULE' },
  idOf: ({ ruleId }) => ruleId,
  list: vodidiHuman.overtimeCalculateRuleList,
  named: ({ ruleId }) => ({ ruleId }),
  add: adding({
    ask: () => form<RuleForm>('新增', ruleRows),
    send: (entered) => call(vodidiHuman.overtimeCalculateRuleAdd, ruleEntry(entered)),
  }),
  edit: editing({
    ask: ({ minute }: OvertimeRule) => form<RuleForm>('修改', ruleRows, { time: minute }),
    send: ({ ruleId }, entered) => call(vodidiHuman.overtimeCalculateRuleUpdate, { ...ruleEntry(entered), ruleId }),
  }),
  submit: vodidiHuman.overtimeCalculateRuleSubmit,
  cancel: ({ ruleId }) => call(vodidiHuman.overtimeCalculateRuleCancel, { ruleId }),
  approve: vodidiHuman.overtimeCalculateRuleApproval,
  remove: vodidiHuman.overtimeCalculateRuleDelete,
  facts: ({ minute }) => [['加班费最少取整时间', minute ? `${minute}分钟*n` : '']],
});

export const overtimePay = [standards, rules];
