import { call } from '@/api/endpoint';
import type { Recharge, RechargeEntry } from '@/api/records/administration/office';
import { vodidiControl } from '@/api/vodidiControl';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Tab, valueOf } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { anybodyField, approvalTabs, recordTabs } from '../../people/kit/staffRecords';
import { denied } from '../kit/denied';
import { adminRules } from '../kit/adminRules';
import { money } from '../kit/money';

interface RechargeForm {
  staffName: Chosen<Recharge>;
  cardNumber: Choice;
  money: Choice;
}

const rows = (): FormField<RechargeForm>[] => [
  // The card number belongs to the person: the money would go to the wrong card.
  { ...anybodyField('staffName'), empties: ['cardNumber'] },
  { type: 'input', title: '卡号', name: 'cardNumber', required: true, attr: { maxLen: 32 } },
  { type: 'input', title: '充值金额', name: 'money', required: true, number: { ...money, from0: false }, attr: { suffix: '元' } },
];

const entryOf = ({ staffName: { value, staffName, staffNo }, cardNumber, money: amount }: RechargeForm): RechargeEntry => ({
  staffId: value,
  staffName,
  staffNo,
  cardNumber: textOf(cardNumber),
  thisRechargeMoney: textOf(amount),
});

const named = ({ rechargeId }: Recharge) => ({ rechargeId });

const add = adding({
  denied,
  isSilent: true,
  ask: () => form<RechargeForm>('新增', rows()),
  send: (entered, { pageId }) => call(vodidiControl.saveConsumptionCardRecharge, { ...entryOf(entered), moduleId: pageId }),
});

/** Whether a tab shows new recharges. Only there can one be added, since nothing but its row tells that it was. */
const showsNew = (tab: Tab<Recharge>): boolean => ['total', 'WAIT_SUBMIT'].includes(valueOf(tab));

/** Payments to the cards with which the staff pay in the company. */
export const recharges = approvedKind({
  ...adminRules,
  steps: { ...adminRules.steps, all: { isSilent: true } },
  title: '消费卡充值',
  tabs: recordTabs({
    list: vodidiControl.listCardRecharge,
    id: 'rechargeId',
    approvalType: 'ConsumptionCardRecharge',
    tabs: approvalTabs('RATIFY'),
    numberOf: ({ status, approvalNo, billNo }: Recharge) => (status === 'RATIFY' ? ['充值单号', approvalNo] : ['申请单号', billNo]),
    facts: ({ cardNumber, thisRechargeMoney }: Recharge) => [
      ['卡号', cardNumber],
      ['充值金额', yuan(thisRechargeMoney)],
    ],
  }).map((tab) => (showsNew(tab) ? { ...tab, add } : tab)),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  edit: editing({
    isSilent: true,
    ask: (recharge: Recharge) =>
      form<RechargeForm>('修改', rows(), {
        staffName: staffChoice(recharge),
        cardNumber: recharge.cardNumber,
        money: recharge.thisRechargeMoney,
      }),
    send: (recharge, entered, { pageId }) =>
      call(vodidiControl.updateCardRecharge, { ...entryOf(entered), ...named(recharge), moduleId: pageId }),
  }),
  submit: ({ rechargeId }, { pageId }) => call(vodidiControl.submitCardRecharge, { ids: [rechargeId], moduleId: pageId }),
  cancel: (recharge) => call(vodidiControl.cancelCardRecharge, named(recharge)),
  approve: ({ rechargeId }, { next, remark }) =>
    call(vodidiControl.approvalCardRecharge, { rechargeIds: [rechargeId], rechargeState: next, approvalRemark: remark }),
  remove: (recharge) => call(vodidiControl.deleteCardRecharge, named(recharge)),
});
