import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { RequestState } from '@/api/records/administration/purchases';
import type { Requisition } from '@/api/records/administration/requisitions';
import { vodidiControl } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing } from '@/documents/usual';
import { shownQuantity } from '@/vocabulary/quantities';
import { submittedBySwitch } from '../kit/adminRules';
import { isUnsubmitted, requestState, stateText } from '../kit/requestStates';
import { RequisitionDialog } from './RequisitionDialog';
import { requisitionEntry, requisitionLine } from './requisitionLines';

const toldState = ({ auditState, materialState }: Requisition) => auditState || materialState;
const stateOf = (requisition: Requisition) => requestState(toldState(requisition));
const stateFact = (requisition: Requisition): Fact => ['状态', stateText(toldState(requisition))];
const numberOf = ({ receiveNo, dispatchNo }: Requisition): string => receiveNo || dispatchNo || '';

const add = adding({
  needed: 'never',
  ask: () => dialog(RequisitionDialog, {}),
  send: (entered) => call(vodidiControl.receiveApprovalSubmitInsert, requisitionEntry(entered)),
});

const edit = editing({
  ask: (requisition: Requisition) => dialog(RequisitionDialog, { requisition }),
  send: ({ id }, entered) => call(vodidiControl.receiveApprovalSubmitUpdate, { ...requisitionEntry(entered), id }),
});

const search: FormField[] = [
  { type: 'input', title: '领用单号', name: 'receiveNo' },
  { type: 'input', title: '领用部门', name: 'receiveDepartName' },
  periodField,
];

const inState = (title: string, value: RequestState | 'total', own: Partial<Tab<Requisition>> = {}) =>
  tab<Requisition>({
    title,
    value,
    // The requisitions have the title of the tab as their state.
    holds: value === 'total' ? [] : [title],
    search: () => search,
    list: call(vodidiControl.receiveApprovalList, value === 'total' ? {} : { auditState: value }),
    complete: withMakers,
    detail: ({ id, receiveNo, dispatchNo }) =>
      call(vodidiControl.receiveApprovalDetail, receiveNo || !dispatchNo ? { id, receiveNo } : { receiveNo: dispatchNo }),
    approvals: (requisition) => ({ billNo: numberOf(requisition), approvalType: 'ReceiveApproval' }),
    owner: makerOf,
    headFacts: (requisition) => [
      { label: '领用单号', value: numberOf(requisition), type: 'orderName' },
      ['领用部门', requisition.receiveDepartName],
    ],
    lines: ({ receiveShopList }) =>
      (receiveShopList ?? []).map((line) => ({ ...requisitionLine(line), quantity: shownQuantity(line.shopNum, line.smallUnitName) })),
    onDetail: {
      facts: (requisition) => [
        stateFact(requisition),
        ['关联项目', unit.getFormatShowName([requisition.correlationKindName, requisition.correlationNo])],
      ],
    },
    ...own,
  });

/** Goods that departments ask for. */
export const requisitions = approvedKind({
  title: '领用审批',
  tabs: [
    // Requisitions in the tab "全部" can only be read, also on their details.
    inState('全部', 'total', { facts: (requisition) => [stateFact(requisition)], operations: [], keepsTab: true }),
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已批准', 'Already_Ratify'),
    inState('已失效', 'Already_Fail'),
  ],
  // The state in `materialState` comes before that in the other field.
  stateName: 'materialState',
  stateOf,
  states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  canReject: true,
  steps: {
    ...submittedBySwitch.steps,
    cancel: {
      ...submittedBySwitch.steps?.cancel,
      allows: (requisition: Requisition) => stateOf(requisition) !== 'Wait_Audit' || isYes(requisition.isStart),
    },
    approve: { ...submittedBySwitch.steps?.approve, allows: ({ isAudit }: Requisition) => isYes(isAudit) },
  },
  add,
  edit,
  submit: ({ id }) => call(vodidiControl.receiveApprovalSubmit, { id }),
  cancel: (requisition) =>
    isUnsubmitted(stateOf(requisition))
      ? call(vodidiControl.receiveApprovalSubmitCancel, { id: requisition.id, billNo: numberOf(requisition) })
      : call(vodidiControl.receiveApprovalCancel, { id: requisition.id }),
  approve: ({ id }, { next, remark }) => call(vodidiControl.receiveBatchApproval, { auditState: next, ids: [id], approvalRemark: remark }),
  remove: ({ id }) => call(vodidiControl.receiveApprovalDelete, { id }),
  operations: ({ cancel }) => ({ Already_Ratify: [cancel && { ...cancel, type: undefined }] }),
});
