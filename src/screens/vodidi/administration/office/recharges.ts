import { call } from '@/api/endpoint';
import type { Recharge, RechargeEntry } from '@/api/records/administration/office';
import { vodidiControl } from '@/api/vodidiControl';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { anybodyField, approvalTabs, recordTabs } from '../../people/kit/staffRecords';
import { inYuan } from '../../people/pay/amounts';
import { adding } from '../kit/adding';
import { adminRules } from '../kit/adminRules';
import { typedAmount } from '../kit/typedAmount';

interface RechargeForm {
  staffName: Chosen<Recharge>;
  cardNumber: Choice;
  money: Choice;
}

const rows = (): FormField<RechargeForm>[] => [
  anybodyField('staffName'),
  { type: 'input', title: '卡号', name: 'cardNumber', required: true, attr: { maxLen: 32 } },
  { type: 'input', title: '充值金额', name: 'money', required: true, attr: { type: 'number', suffix: '元' } },
];

const entryOf = ({ staffName: { value, staffName, staffNo }, cardNumber, money }: RechargeForm): RechargeEntry => ({
  staffId: value,
  staffName,
  staffNo,
  cardNumber: textOf(cardNumber),
  thisRechargeMoney: typedAmount(money, undefined, regexp.currencyM),
});

const named = ({ rechargeId }: Recharge) => ({ rechargeId });

/** Money for the cards with which the staff pay in the company. */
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
      ['充值金额', inYuan(thisRechargeMoney)],
    ],
  }),
  state: ({ status }: Recharge) => status,
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  add: operation({
    ...adding,
    isSilent: true,
    ask: (_nothing: undefined) => form<RechargeForm>('新增', rows()),
    send: (_nothing, entered, { pageId }) => call(vodidiControl.saveConsumptionCardRecharge, { ...entryOf(entered), moduleId: pageId }),
  }),
  edit: operation({
    point: '修改',
    isSilent: true,
    stays: true,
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
