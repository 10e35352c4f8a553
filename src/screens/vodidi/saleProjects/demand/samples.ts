/*
 * Describes sample applications as one kind of document, with a tab for each state and the calls
 * behind every step. The dialog works on its own shape of the data: toSamples turns an application
 * into it, and sampleBody turns it back into what is sent. Submitting, cancelling and removing
 * name the application by id, whereas approval goes by bill number.
 */
import { call } from '@/api/endpoint';
import type { SampleApplication, SampleState } from '@/api/records/saleProjects/samples';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import { approvedKind } from '@/documents/approvedKind';
import { approvalEnum, dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { searchFields } from '@/orders/tradeFields';
import { SampleDialog } from './SampleDialog';
import { sampleBody, shownSample, toSamples } from './sampleLines';

const add = adding({
  needed: 'never',
  ask: () => dialog(SampleDialog, {}),
  // The body is built before the call, and sampleBody throws if there are no lines or a quantity
  // is wrong, so in that case no request is made.
  send: (samples) => call(vodidiSale.sampleApplySave, sampleBody(samples)),
});

const edit = editing({
  needed: 'never',
  ask: (application: SampleApplication) => dialog(SampleDialog, { given: toSamples(application) }),
  // The body has no id of its own; the one added here tells which application is changed.
  send: ({ id }, samples) => call(vodidiSale.sampleApplyUpdate, { ...sampleBody(samples), id }),
});

/**
 * These endpoints take lists, so the one application is wrapped: an id of 7 becomes { ids: [7] }.
 */
const idOf = ({ id }: SampleApplication) => ({ ids: [id] });

/**
 * Takes the state first and returns the function that builds the fields, which is the form in
 * which the tab wants its search. Both lookups send that state, so their choices belong to the tab
 * and not to all applications.
 */
const searchOf = (status: SampleState) => (): FormField[] => {
  const asked = () => ({ status });
  // A customer is shown by the short name, or by the full name if the short one is empty. The
  // owner of a row follows the same rule, so both read alike.
  const customers = choices(
    vodidiSale.sampleApplyCustomerSelect,
    ({ shortName, customerName }) => shortName || customerName,
    'companyId',
    asked,
  );
  const products = choices(vodidiSale.sampleApplyGoodsSelect, getDistinctProductName, 'productId', asked);
  return searchFields(
    { searchName: 'customerName', list: customers },
    { title: '样品信息', customerId: 'customerId', attr: { searchName: 'condition', list: products } },
  );
};

const inState = (title: string, state: SampleState) =>
  tab({
    title,
    value: state,
    list: call(vodidiSale.sampleApplyPage, { status: state }),
    // Both id and bill number are sent. A record that has no billNo uses its dispatchNo in that
    // place.
    detail: ({ id, billNo, dispatchNo }) => call(vodidiSale.sampleApplyDetail, { id, billNo: billNo ?? dispatchNo }),
    search: searchOf(state),
    searchNames: { customer: 'customerId', product: 'productId' },
    owner: ({ shortName, customerName, createDate }) => customerOwner(shortName || customerName, createDate),
    // The products stand on the rows themselves here, and a missing list counts as empty.
    lines: ({ items }) => (items ?? []).map(shownSample),
    facts: ({ billNo, comments }) => [
      ['申请单号', billNo],
      ['备注', comments],
    ],
    approvals: ({ billNo }) => ({ billNo, approvalType: 'SAMPLE_APPLY_REVIEW' }),
    showsRow: true,
  });

/** Samples that customers get before they order. */
export const samples = approvedKind({
  title: '样品申请',
  detailTitle: '样品申请详情',
  tabs: [
    inState('待提交', 'Submit_Wait'),
    inState('待审批', 'Approval_Wait'),
    inState('已通过', 'Approval_Agree'),
    inState('已失效', 'Already_Fail'),
  ],
  stateName: 'status',
  states: { entered: ['Submit_Wait'], waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
  canReject: true,
  steps: {
    all: { needed: 'never' },
    submit: { point: '修改', ask: '您确认要提交吗?' },
    cancel: { point: '修改' },
    approve: { point: switchPoints },
  },
  add,
  edit,
  submit: (application) => call(vodidiSale.sampleApplySubmit, idOf(application)),
  cancel: (application) => call(vodidiSale.sampleApplyCancel, idOf(application)),
  // The dialog's result is a key of approvalEnum, which gives the value the server takes.
  approve: ({ billNo }, { result, remark }) =>
    call(vodidiSale.batchApproveSampleApplyReview, { approvalNos: [billNo], approvalEnum: approvalEnum[result], approvalRemark: remark }),
  remove: (application) => call(vodidiSale.sampleApplyDelete, idOf(application)),
});
