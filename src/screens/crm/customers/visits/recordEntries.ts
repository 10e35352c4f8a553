import { dateText } from '@/core/unit/dates';
import type { VisitDetail } from '@/api/records/crm/visits';
import { knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { regexp } from '@/core/regexp';

/** A part of a detailed record to which entries are added one by one: people, plans, or texts. */
export interface Section {
  name: string;
  label: string;
  kind: 'person' | 'plan' | 'text';
  required?: boolean;
}

export const participants = 'PARTICIPANT_INFO';

export const sections: Section[] = [
  { name: 'CONTACT_PERSON', label: '对接人信息', kind: 'person', required: true },
  { name: participants, label: '参与人信息', kind: 'person', required: true },
  { name: 'VISIT_CONTENT', label: '拜访内容', kind: 'text', required: true },
  { name: 'CUSTOMER_DEMAND', label: '客户需求', kind: 'text' },
  { name: 'EXISTING_PROBLEM', label: '存在问题', kind: 'text' },
  { name: 'FOLLOW_UP_PLAN', label: '后续计划', kind: 'plan' },
];

/** A colleague, or a person at the customer. */
export type PersonChoice = Chosen<{
  staffId: string;
  staffName: string;
  phone: string | null;
  mobile: string | null;
  positionName: string;
  jobTitle: string | null;
}>;

export interface PersonForm {
  staffName?: PersonChoice;
  job?: Choice;
  phone?: Choice;
}

export interface TextForm {
  content?: Choice;
}

export interface PlanForm extends TextForm {
  todoContent?: Choice;
  staffName?: PersonChoice;
  planCompletionTime?: Choice;
  priority?: Choice;
}

/** The position and the telephone number of a chosen person. */
export const knownOf = ({ positionName, jobTitle, phone, mobile }: PersonChoice = {}): Record<'job' | 'phone', string> => ({
  job: positionName || jobTitle || '',
  phone: phone || mobile || '',
});

const nameOf = (person?: PersonChoice): string => (person?.staffName ?? person?.label ?? '').trim();

/** The entered person. Throws what is missing or wrong. */
export function personOf({ staffName, job, phone }: PersonForm): Partial<VisitDetail> {
  const person = { staffId: staffName?.staffId, staffName: nameOf(staffName), job: textOf(job), phone: textOf(phone) };
  if (!person.staffName) throw '姓名不能为空';
  if (!person.job) throw '职务不能为空';
  if (!regexp.phone.test(person.phone)) throw '请输入正确的手机号';
  return person;
}

export const planOf = ({ todoContent, staffName, planCompletionTime, priority, content }: PlanForm): Partial<VisitDetail> => ({
  todoContent: textOf(todoContent),
  staffName: nameOf(staffName),
  staffId: staffName?.staffId,
  ...knownOf(staffName),
  planCompletionTime: textOf(planCompletionTime),
  priority: priority?.label,
  content: textOf(content),
});

/** The fields that are compared to find out whether two entries of a section are the same. */
const identity: Record<Section['kind'], (keyof VisitDetail)[]> = {
  person: ['staffName', 'job', 'phone'],
  plan: ['todoContent', 'staffName', 'content', 'planCompletionTime', 'priority'],
  text: ['content'],
};

/** The entries with a new one added. Throws if the same entry is there already. */
export function withEntry(entries: VisitDetail[], { name, kind }: Section, entry: Partial<VisitDetail>): VisitDetail[] {
  const isSame = (other: VisitDetail): boolean =>
    other.visitDetailType === name && identity[kind].every((field) => (other[field] ?? '') === (entry[field] ?? ''));
  if (entries.some(isSame)) throw '重复添加';
  return [...entries, { visitDetailType: name, ...entry }];
}

/** The message about a required section without entries. Undefined if there is none. */
export const missingSection = (entries: VisitDetail[]): string | undefined => {
  const missing = sections.find(({ name, required }) => required && !entries.some(({ visitDetailType }) => visitDetailType === name));
  return missing && `${missing.label}不能为空`;
};

export const entryFacts = (entry: VisitDetail): { label: string; value?: string }[] => {
  const { todoContent, staffName, job, phone, planCompletionTime, priority, content } = entry;
  return [
    { label: '待办事项', value: todoContent },
    { label: todoContent ? '负责人' : '姓名', value: staffName },
    { label: '职务', value: job },
    { label: '电话', value: phone },
    { label: '计划完成时间', value: dateText(planCompletionTime) },
    { label: '优先级', value: priority },
    { label: '内容', value: content },
  ].filter(({ value }) => value);
};

const other = '其他';

/** A word as the server keeps it: a known word, or "其他" with the user's own text. */
export function wordOf(known: readonly string[], entry?: Choice): [word: string, own: string] {
  const text = (entry?.label ?? '').trim();
  return !text || known.includes(text) ? [text, ''] : [other, text];
}

/** A stored word as the form shows it. */
export const wordChoice = (word?: string, own?: string): Choice | undefined => knownText(word === other && own ? own : word);
