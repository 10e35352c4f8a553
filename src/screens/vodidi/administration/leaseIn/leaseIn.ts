import { call } from '@/api/endpoint';
import type { Lease, LeaseState } from '@/api/records/administration/leases';
import { vodidiControl } from '@/api/vodidiControl';
import { departmentField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { termField, leaseFields, type LeaseForm, leaseOf, rentMethodOf, toForm } from './leaseEntry';
import { adminRules, prolonging } from '../kit/adminRules';

const idOf = ({ leaseId }: Lease) => ({ leaseId });

const ask = (title: string, values?: LeaseForm) => form<LeaseForm>(title, (held) => leaseFields(held), values);

const add = adding({
  needed: 'never',
  ask: () => ask('新增'),
  send: (entered, { pageId }) => call(vodidiControl.leaseOtherAdd, leaseOf(entered, pageId)),
});

const edit = editing({
  ask: (lease: Lease) => ask('修改', toForm(lease)),
  send: (lease, entered, { pageId }) => call(vodidiControl.leaseOtherUpdate, { ...leaseOf(entered, pageId), ...idOf(lease) }),
});

const renew = operation({
  ...prolonging,
  title: '续租',
  ask: ({ leaseEndTime }: Lease) =>
    form<{ time?: Choice; tenancyTerm?: Choice }>(
      '续租',
      [
        {
          type: 'date',
          title: '续租开始',
          name: 'time',
          required: true,
          attr: { minDate: leaseEndTime ? unit.formatDate(leaseEndTime) : undefined },
        },
        { ...termField, isMarked: true },
      ],
      { time: unit.formatDate(leaseEndTime) },
    ),
  send: (lease, { time, tenancyTerm }) =>
    call(vodidiControl.leaseOtherRenewal, { ...idOf(lease), leaseEndTime: unit.formatDate(time?.value), rentTerm: textOf(tenancyTerm) }),
});

function facts(lease: Lease, { isDetail }: Page): Fact[] {
  const { billNo, deptName, customerName, type, moneyMonth, moneyBond, rentCycle, leaseStartTime, leaseEndTime, rentTerm } = lease;
  const method = rentMethodOf(lease);
  const rest: Fact[] = [
    ['押金', yuan(moneyBond)],
    ['租金支付周期', withUnitName(rentCycle, '个月')],
    ['起租时间', unit.formatDate(leaseStartTime)],
    ['到期时间', unit.formatDate(leaseEndTime)],
    ['租期', withUnitName(rentTerm, '个月')],
  ];
  return [
    ['申请单号', billNo],
    ['租入物品', type],
    ['出租方', customerName],
    ...(isDetail
      ? ([
          ['租用部门', deptName],
          ['租赁方式', method?.text],
        ] satisfies Fact[])
      : []),
    [method?.label ?? '租金', yuan(moneyMonth)],
    ...(isDetail && method?.value === 'Month' ? rest : []),
  ];
}

const inState = (title: string, state: LeaseState) =>
  tab<Lease>({
    title,
    value: state,
    list: call(vodidiControl.leaseOtherList, { state }),
    complete: withMakers,
    search: () => [departmentField('租用部门', 'deptId'), periodField],
    detail: ({ leaseId, dispatchNo }) => firstOf(call(vodidiControl.leaseOtherList, leaseId ? { leaseId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'LEASE_OTHER' }),
    owner: makerOf,
    facts,
  });

/** Leases of things that the company rents from others. */
export const leaseIn = approvedKind({
  title: '租入管理',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已审批', 'Already_Audit'),
    inState('租入中', 'Rent_In'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'state',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  ...adminRules,
  add,
  edit,
  submit: ({ leaseId }, { pageId }) => call(vodidiControl.leaseOtherSubmit, { ids: [leaseId], moduleId: pageId }),
  cancel: (lease) => call(vodidiControl.leaseOtherCancel, idOf(lease)),
  approve: ({ leaseId }, { next, remark }) => call(vodidiControl.leaseOtherAudit, { state: next, leaseId, approvalRemark: remark }),
  remove: (lease) => call(vodidiControl.leaseOtherDel, idOf(lease)),
  operations: ({ cancel }) => ({ Already_Audit: [cancel], Rent_In: [renew] }),
});
