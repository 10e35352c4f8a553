import { call } from '@/api/endpoint';
import type { ExpenseState, FreightCost } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiStorage } from '@/api/vodidiStorage';
import { periodField } from '@/components/form/periodField';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { expenseStates } from './expenseStates';
import { freightEntry, freightFields, type FreightForm, givenFreight, transportName } from './freightForm';

/** The driver is named by the document with which the goods move. For a transfer, they have to be looked up. */
const ask = (page: Page, title: string, values?: Partial<FreightForm>) =>
  form<FreightForm>(
    title,
    ({ transportType }) =>
      freightFields(async ({ id, remoteTypeEnum, driverName, numberPlate: plateNumber }) =>
        transportType?.value === 'REMOTETRANSFER'
          ? page.read(call(vodidiStorage.selectDriverAndPlateNumberByRemoteSn, { id, remoteTypeEnum }))
          : { driverName, plateNumber },
      ),
    values,
  );

const add = adding({
  needed: 'never',
  ask: (page) => ask(page, '新增'),
  send: (values, page) => call(vodidiControl.costTransportSubmitInsert, freightEntry(values, page)),
});

const edit = editing({
  ask: (cost: FreightCost, page) => ask(page, '修改', givenFreight(cost)),
  send: ({ id }, values, page) => call(vodidiControl.costTransportSubmitUpdate, { ...freightEntry(values, page), id }),
});

function facts(cost: FreightCost, { isDetail }: Page): Fact[] {
  const { dispatchNo, unitName, transportType, deliveryApplyNo, customerName, driverName, driverPhone, numberPlate, money } = cost;
  return [
    { label: '申请单号', value: dispatchNo, type: 'orderName' },
    ['承运单位', unitName],
    ['运输类型', transportName(transportType)],
    ['运输单号', deliveryApplyNo],
    ...(isDetail
      ? ([
          ['往来单位', customerName],
          ['司机', [driverName, driverPhone].filter(Boolean).join(' ')],
          ['车牌号', numberPlate],
        ] satisfies Fact[])
      : []),
    ['运费', yuan(money)],
  ];
}

const inState = (title: string, value: ExpenseState) =>
  tab<FreightCost>({
    title,
    value,
    facts,
    owner: makerOf,
    complete: withMakers,
    search: () => [{ type: 'input', title: '运输单号', name: 'deliveryApplyNo' }, periodField],
    list: call(vodidiControl.costTransportList, { auditState: value }),
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.costTransportList, dispatchNo ? { dispatchNo } : { id })),
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType: 'COST_TRANSPORT' }),
  });

const named = ({ id }: FreightCost) => ({ id });

/** Payments to carriers for moving goods. */
export const freight = approvedKind({
  title: '运费申请',
  pageId: 8128,
  ...adminRules,
  add,
  edit,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已批准', 'Already_Ratify'),
    inState('已失效', 'Already_Fail'),
  ],
  stateName: 'status',
  states: expenseStates,
  submit: ({ dispatchNo }, { pageId }) => call(vodidiControl.submitTransport, { dispatchNos: [dispatchNo], moduleId: pageId }),
  cancel: (cost) => call(vodidiControl.costTransportCancel, named(cost)),
  approve: ({ id }, { next, remark }) =>
    call(vodidiControl.costTransportBatchApproval, { ids: [id], auditState: next, approvalRemark: remark }),
  remove: (cost) => call(vodidiControl.costTransportDelete, named(cost)),
});
