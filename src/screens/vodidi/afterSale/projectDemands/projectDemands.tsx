import React from 'react';
import { call } from '@/api/endpoint';
import type { ProjectDemand, ProjectDemandState } from '@/api/records/afterSale/projectDemands';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { OneTick, useTicked } from '@/components/list/oneTick';
import { approvedKind } from '@/documents/approvedKind';
import { type Tab, tab } from '@/documents/kind';
import { buttonsOf } from '@/documents/run';
import { periodField } from '@/components/form/periodField';
import { customerOwner } from '@/documents/owners';
import { ChoosableLines, DemandLines } from './DemandLines';
import { add, conducting, edit, handling } from './demandOperations';

const searchOf = (demandStatus: ProjectDemandState) => (): FormField[] => [
  choiceField(
    '客户名称',
    'customer',
    'customerName',
    choices(vodidiOrder.getCustomerDown, 'customerName', 'customerId', { demandStatus }),
    { placeholder: '客户名称' },
  ),
  { ...periodField, attr: { placeholder: '请选择' } },
];

const inState = (title: string, state: ProjectDemandState, more?: Partial<Tab<ProjectDemand>>) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.customerDemandPage, { demandStatus: state }),
    detail: ({ id, approveNo, dispatchNo }) => call(vodidiOrder.customerDemandDetail, { id, approveNo: approveNo ?? dispatchNo }),
    search: searchOf(state),
    searchNames: { customer: 'customerId' },
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    facts: ({ approveNo }) => [['需求单号', approveNo]],
    CardExtra: DemandLines,
    onDetail: { Extra: DemandLines },
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'CUSTOMER_DEMAND_APPROVE' }),
    showsRow: true,
    ...more,
  });

/** A tab whose demands are handled one by one. In the list, a press on the lines chooses a demand for the button at the bottom. */
function workedOn(title: string, state: ProjectDemandState, operationsOf: typeof handling) {
  const ticks = new OneTick<ProjectDemand>();
  return inState(title, state, {
    operations: (demand) => operationsOf(demand).map((work) => ({ ...work, isFor: (_demand, { isDetail }) => isDetail })),
    CardExtra: ({ doc }) => <ChoosableLines doc={doc} ticks={ticks} />,
    Footer: ({ page }) => {
      const demand = useTicked(ticks) ?? {};
      return <KtDetailButton list={buttonsOf(operationsOf(demand), demand, page)} />;
    },
  });
}

/** The needs of customers' projects, until they are handled. */
export const projectDemands = approvedKind({
  title: '客户项目需求',
  detailTitle: '详情',
  tabs: [
    inState('待审批', 'Approval_Wait'),
    workedOn('待处理', 'Approval_Agree', handling),
    workedOn('待办理', 'Handle_Wait', conducting),
    inState('已结束', 'VALID'),
  ],
  stateName: 'demandStatus',
  states: { waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'VALID' },
  steps: { all: { needed: 'never' }, approve: { isSilent: true } },
  add,
  edit,
  cancel: ({ id }) => call(vodidiOrder.customerDemandCancel, { id }),
  approve: ({ approveNo }, { result, remark }) =>
    call(vodidiOrder.batchApprove, {
      approveNos: [approveNo],
      approvalEnum: result === 'Already_Ratify' ? result : 'Already_Fail',
      approvalRemark: remark,
    }),
  remove: ({ id }) => call(vodidiOrder.customerDemandDelete, { id }),
  operations: ({ cancel, approve }) => ({ Approval_Wait: [cancel, edit, approve] }),
});
