import { call } from '@/api/endpoint';
import type { SalesCommission, Workload } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { textOf } from '@/components/form/entries';
import type { FieldSettings } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { yuan } from '@/core/unit/money';
import { type NumberRule, withUnitName } from '@/vocabulary/quantities';
import { form } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { recordTabs } from '../kit/staffRecords';

/** Figures from which pay is calculated. Each can be corrected until its calculation is closed. */
const tabs = { 待关闭: 'PendingClosure', 已关闭: 'Closed' };

const isOpen = ({ status = 'PendingClosure' }: Workload | SalesCommission): boolean => status === 'PendingClosure';

/** Asks for the corrected figure. */
const asking = (title: string, value: string, rule: NumberRule, attr: FieldSettings) =>
  form<{ figure: Choice }>(
    '修改',
    [{ type: 'input', title, name: 'figure', required: true, number: { ...rule, fault: '非法字符' }, attr }],
    { figure: value },
  );

const correctWorkload = editing({
  needed: 'never',
  isFor: isOpen,
  ask: ({ workload, workloadUnit }: Workload) => asking('作业量', String(workload ?? ''), { decimals: 0 }, { suffix: workloadUnit ?? '' }),
  send: ({ reckonOngoingId: id }, { figure }) => call(vodidiHuman.updateWorkLoadById, { id, workLoad: Number(textOf(figure)) }),
});

const correctRate = editing({
  isFor: isOpen,
  ask: ({ royaltyRate }: SalesCommission) =>
    asking('提成率', String(royaltyRate ?? ''), { decimals: 2, most: 100 }, { suffix: '%', placeholder: '请填写提成率' }),
  send: ({ salesCommissionId: id }, { figure }) => call(vodidiHuman.salesCommissionEdit, { id, royaltyRate: textOf(figure) }),
});

/** Work that is paid by the piece. */
export const workloads: Kind<Workload> = {
  title: '计件作业量',
  stateName: 'status',
  tabs: recordTabs<Workload, 'reckonOngoingId'>({
    list: vodidiHuman.reckonOngoingList,
    id: 'reckonOngoingId',
    tabs,
    facts: ({ processName, workload, workloadUnit, price }) => [
      ['工序', processName],
      ['作业量', `${workload ?? '-'}${workloadUnit ?? ''}`],
      ['单价', yuan(price)],
    ],
  }).map((tab) => ({ ...tab, operations: [correctWorkload] as Operation<Workload>[] })),
};

/** Commissions of salespeople for their orders. */
export const commissions: Kind<SalesCommission> = {
  title: '销售提成',
  stateName: 'status',
  tabs: recordTabs<SalesCommission, 'salesCommissionId'>({
    list: vodidiHuman.salesCommissionList,
    id: 'salesCommissionId',
    tabs,
    facts: ({ customerName, orderNo, money, royaltyRate }) => [
      ['客户名称', customerName],
      ['订单单号', orderNo],
      ['订单金额', yuan(money)],
      ['提成率', withUnitName(royaltyRate, '%')],
    ],
  }).map((tab) => ({ ...tab, operations: [correctRate] as Operation<SalesCommission>[] })),
};
