import { call } from '@/api/endpoint';
import type { DelayRule, DelayRuleEntry } from '@/api/records/administration/office';
import { vodidiControl } from '@/api/vodidiControl';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { approvalTabs, recordTabs } from '../../people/kit/staffRecords';
import { adminRules } from '../kit/adminRules';

const reportTypes: Choice[] = [
  { label: '日报', value: 'DAILY' },
  { label: '周报', value: 'WEEKLY' },
];

/** The server's words for numbers of days. The place of each word is its number. */
const words = ['ZERO', 'ONE', 'TWO', 'THREE', 'FOUR', 'FIVE', 'SIX', 'SEVEN'];
const days: Choice[] = words.map((value, number) => ({ label: `${number}天`, value }));

type RuleForm = Record<keyof DelayRuleEntry, Choice>;

/** A field for a number of days. It is emptied when the type changes: days for daily reports don't hold for weekly ones. */
const daysRow = (title: string, name: keyof RuleForm): FormField<RuleForm> => ({
  type: 'select',
  title,
  name,
  required: true,
  attr: { list: days, showSearchBar: false },
  within: { row: 'reportType', as: 'reportType', isNeeded: true },
});

const rows: FormField<RuleForm>[] = [
  { type: 'picker', title: '类型', name: 'reportType', required: true, attr: { items: reportTypes } },
  daysRow('延迟时间', 'delayDate'),
  daysRow('缺失时间', 'deletionDate'),
];

export function ruleOf({ reportType, delayDate, deletionDate }: RuleForm): DelayRuleEntry {
  if (words.indexOf(deletionDate.value) < words.indexOf(delayDate.value)) throw '缺失时间不能早于延迟时间';
  return { reportType: reportType.value, delayDate: delayDate.value, deletionDate: deletionDate.value };
}

const named = ({ delayRuleId }: DelayRule) => ({ delayRuleId });

/** Rules that say after how many days a report is late, and after how many it is missing. */
export const delayRules = approvedKind({
  ...adminRules,
  title: '汇报延误规则',
  tabs: recordTabs({
    list: vodidiControl.listReportDelayRule,
    id: 'delayRuleId',
    approvalType: 'DELAYED_OR_MISSING',
    isOfMaker: true,
    tabs: approvalTabs('RATIFY'),
    search: () => () => [periodField],
    facts: ({ reportType, delayDate, deletionDate }: DelayRule) => [
      ['类型', labelOf(reportTypes, reportType)],
      ['延迟时间', labelOf(days, delayDate)],
      ['缺失时间', labelOf(days, deletionDate)],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  add: adding({
    needed: 'never',
    ask: () => form<RuleForm>('新增', rows),
    send: (entered, { pageId }) => call(vodidiControl.saveReportDelayRule, { ...ruleOf(entered), moduleId: pageId }),
  }),
  edit: editing({
    ask: ({ reportType, delayDate, deletionDate }: DelayRule) => form<RuleForm>('修改', rows, { reportType, delayDate, deletionDate }),
    send: (rule, entered) => call(vodidiControl.updateReportDelayRule, { ...ruleOf(entered), ...named(rule) }),
  }),
  submit: ({ delayRuleId }, { pageId }) => call(vodidiControl.submitReportDelayRule, { ids: [delayRuleId], moduleId: pageId }),
  cancel: (rule) => call(vodidiControl.cancelReportDelayRule, named(rule)),
  approve: ({ delayRuleId }, { next, remark }) =>
    call(vodidiControl.approvalReportDelayRule, { ids: [delayRuleId!], flag: next, approvalRemark: remark }),
  remove: (rule) => call(vodidiControl.deleteReportDelayRule, named(rule)),
});
