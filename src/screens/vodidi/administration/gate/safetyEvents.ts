import { call } from '@/api/endpoint';
import type { SafetyEvent, SafetyEventEntry } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fileFact } from '../../people/kit/fileFact';
import { approvalTabs, recordTabs } from '../../people/kit/staffRecords';
import { money } from '../kit/money';
import { gateRules, gateVerdicts } from './gateRules';

interface EventForm {
  date: Choice;
  event: Choice;
  responsible: Choice;
  loss: Choice;
  punish: Choice;
  punishMoney: Choice;
  description: Choice;
  photo?: UploadEntry[];
}

const rows: FormField<EventForm>[] = [
  { type: 'datetime', title: '发生时间', name: 'date', required: true },
  { type: 'input', title: '事件名称', name: 'event', required: true, attr: { maxLen: 64 } },
  { type: 'input', title: '责任人', name: 'responsible', required: true },
  { type: 'input', title: '安全损失', name: 'loss', required: true, number: money, attr: { suffix: '元', placeholder: '请填写安全损失' } },
  {
    type: 'picker',
    title: '处罚方式',
    name: 'punish',
    required: true,
    attr: { placeholder: '请选择处罚方式', items: [{ label: '罚款', value: 'FINE' }] },
  },
  {
    type: 'input',
    title: '罚款金额',
    name: 'punishMoney',
    required: true,
    number: money,
    attr: { suffix: '元', placeholder: '请填写罚款金额' },
    within: { row: 'punish', as: 'punishType' },
  },
  { type: 'input', title: '事件描述', name: 'description', required: true, attr: { numberOfLines: 3, maxLen: 50 } },
  { type: 'upload', title: '上传照片', name: 'photo', attr: { fileType: 'image', num: 1 } },
];

const entryOf = (entered: EventForm): SafetyEventEntry => ({
  incidentDate: `${entered.date.value}:00`,
  incidentName: textOf(entered.event),
  responsible: textOf(entered.responsible),
  loss: textOf(entered.loss),
  punishType: entered.punish.value,
  punishMoney: textOf(entered.punishMoney),
  description: textOf(entered.description),
  photo: filePaths(entered.photo)[0] ?? '',
});

const named = ({ safeEventId }: SafetyEvent) => ({ safeEventId });
const time = (date?: string): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm');

const facts = ({ incidentName, incidentDate, responsible, loss, punishMoney, ...event }: SafetyEvent, page: Page): Fact[] => [
  ['事件名称', incidentName],
  ['发生时间', time(incidentDate)],
  ['责任人', responsible],
  ['安全损失', yuan(loss)],
  ['罚款金额', yuan(punishMoney)],
  ['事件描述', event.description],
  ...(page.isDetail && event.photo ? [fileFact('照片', event.photo)] : []),
];

const type = 'EXTERNAL';

/** Accidents in the plant, with those who were responsible, and the costs. */
export const safetyEvents = approvedKind({
  ...gateRules,
  title: '安全事件',
  tabs: recordTabs({
    list: tarvixSafe.safeEventList,
    asked: { type },
    id: 'safeEventId',
    approvalType: 'SafetyEvent',
    isOfMaker: true,
    facts,
    tabs: approvalTabs('RATIFY'),
    search: (status) => () => {
      const asked = { type, ...(status !== 'total' && { status }) } as const;
      const names = choices(
        tarvixSafe.safeEventSearch,
        (name) => name,
        (name) => name,
        asked,
      );
      return [choiceField('事件名称', 'event', 'incidentName', names), periodField];
    },
    searchNames: { event: 'incidentName' },
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  add: adding({
    needed: 'never',
    ask: () => form<EventForm>('新增', rows),
    send: (entered, { pageId }) => call(tarvixSafe.getSafeEventAdd, { ...entryOf(entered), type, moduleId: pageId }),
  }),
  edit: editing({
    needed: 'never',
    ask: ({ incidentDate, incidentName, punishType, photo, ...event }: SafetyEvent) =>
      form<EventForm>('修改', rows, {
        date: time(incidentDate),
        event: incidentName,
        punish: punishType,
        photo: photo ? [photo] : [],
        responsible: event.responsible,
        loss: event.loss,
        punishMoney: event.punishMoney,
        description: event.description,
      }),
    send: (event, entered) => call(tarvixSafe.getSafeEventUpdate, { ...entryOf(entered), ...named(event) }),
  }),
  submit: ({ safeEventId }, { pageId }) => call(tarvixSafe.getSafeEventSubmit, { ids: [safeEventId], moduleId: pageId }),
  cancel: (event) => call(tarvixSafe.getSafeEventCancel, named(event)),
  approve: ({ safeEventId }, { result, remark }) =>
    call(tarvixSafe.updateSafeEventApproval, { ids: [safeEventId!], approval: gateVerdicts[result], approvalRemark: remark }),
  remove: (event) => call(tarvixSafe.getSafeEventDel, named(event)),
});
