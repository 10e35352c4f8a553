import type { Improvement, ImprovementEntry, ImprovementItem, ImprovementTopic } from '@/api/records/saleProjects/improvements';
import { knownText, textChoice, textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import type { GivenValues } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

type TextName = 'projectName' | 'system' | 'module' | 'managerName' | 'phone' | 'email' | 'priority' | 'planCompletionTime';

/** The values of the form. */
export type ImprovementForm = { [Name in TextName | 'customerName' | 'demandType']?: Choice };

/** The values of the dialog: the form, and the texts and attachments of all topics. */
export interface ImprovementDraft {
  values: ImprovementForm;
  items: ImprovementItem[];
}

interface Topic {
  name: ImprovementTopic;
  title: string;
  subTitle?: string;
  required?: boolean;
}

export const MOST_ATTACHMENTS = 3;

export const topics: Topic[] = [
  { name: 'purpose_of_requirements', title: '需求目的', required: true },
  { name: 'requirements_details', title: '需求详情', required: true },
  { name: 'desired_results', title: '期望结果', required: true },
  { name: 'existing_system_interfaces', title: '现有系统接口' },
  { name: 'other_restrictions', title: '其他限制' },
  { name: 'resource_description', title: '资源说明' },
  { name: 'annex_note', title: '附件', subTitle: `最多${MOST_ATTACHMENTS}个` },
];

export const demandTypes = ['新功能开发', '现有功能优化', '问题修复', '系统集成'].map(textChoice);
export const priorities = ['紧急', '高', '中', '低'].map(textChoice);

export const itemsOn = (items: ImprovementItem[], topic: ImprovementTopic): ImprovementItem[] =>
  items.filter(({ detailType }) => detailType === topic);

/** The items with one more text on a topic. Throws if the topic has it already. */
export function addText(items: ImprovementItem[], detailType: ImprovementTopic, content: string): ImprovementItem[] {
  if (itemsOn(items, detailType).some((item) => item.content === content)) throw '重复添加';
  return [...items, { detailType, content }];
}

const dashed = (date?: string): string => (date ?? '').replaceAll('.', '-');

/** An existing request, as the form holds it. */
export function toForm(request: Improvement): GivenValues<ImprovementForm> {
  const { customerName, customerId, projectName, system, module, managerName, phone, email, priority } = request;
  const demandType = request.demandOther || request.demandType;
  return {
    projectName,
    system,
    module,
    managerName,
    phone,
    email,
    customerName: customerName ? { label: customerName, value: customerId } : undefined,
    demandType: knownText(demandType),
    priority: knownText(priority),
    planCompletionTime: dashed(request.planCompletionTime),
  };
}

/** The values of the dialog, as the server takes them. */
export function entryOf({ values, items }: ImprovementDraft, request: Improvement = {}): ImprovementEntry {
  const kind = textOf(values.demandType);
  const isListed = !kind || demandTypes.some(({ value }) => value === kind);
  const date = textOf(values.planCompletionTime);
  return {
    customerId: values.customerName?.value ?? '',
    customerName: values.customerName?.label ?? '',
    projectName: textOf(values.projectName),
    system: textOf(values.system),
    module: textOf(values.module),
    managerName: textOf(values.managerName),
    phone: textOf(values.phone),
    email: textOf(values.email),
    demandType: isListed ? kind : '其他',
    demandOther: isListed ? '' : kind,
    priority: textOf(values.priority),
    // The server has its own way to write dates. An unchanged date goes back as it came.
    planCompletionTime: date === dashed(request.planCompletionTime) ? (request.planCompletionTime ?? '') : date,
    itemDTOS: topics.flatMap(({ name }) => itemsOn(items, name)),
  };
}

const label = '[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?';
/** An e-mail address, as browsers check it. */
const emailAddress = new RegExp(`^[a-zA-Z0-9.!#$%&'*+/=?^_\`{|}~-]+@${label}(?:\\.${label})*$`);

/** The request as it is saved. Throws what is wrong. */
export function improvementBody(draft: ImprovementDraft, request?: Improvement): ImprovementEntry {
  const missing = topics.find(({ name, required }) => required && !itemsOn(draft.items, name).length);
  if (missing) throw `${missing.title}不能为空`;
  const entry = entryOf(draft, request);
  if (entry.phone && !regexp.phone.test(entry.phone)) throw '请输入正确的手机号';
  if (entry.email && !emailAddress.test(entry.email)) throw '请输入正确的邮箱';
  return entry;
}
