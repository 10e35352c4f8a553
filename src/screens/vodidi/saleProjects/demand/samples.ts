import { call } from '@/api/endpoint';
import type { SampleApplication, SampleState } from '@/api/records/saleProjects/samples';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { switchPoints, withRel } from '@/components/page/permissions';
import { getFullProductName } from '@/core/productTexts';
import { approval, approvalEnum, dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { searchFields } from './lookups';
import { SampleDialog } from './SampleDialog';
import { sampleBody, shownSample, toSamples } from './sampleLines';

const add = operation({
  point: '新增',
  ask: (_nothing: undefined, { permissions }) => dialog(SampleDialog, { rel: permissions.perSearchRel }),
  send: (_nothing, samples) => call(vodidiSale.sampleApplySave, sampleBody(samples)),
});

const edit = operation({
  point: '修改',
  stays: true,
  ask: (application: SampleApplication, { permissions }) =>
    dialog(SampleDialog, { given: toSamples(application), rel: permissions.perSearchRel }),
  send: ({ id }, samples) => call(vodidiSale.sampleApplyUpdate, { ...sampleBody(samples), id }),
});

const idOf = ({ id }: SampleApplication) => ({ ids: [id] });

const submit = operation({
  ...submitting,
  point: '修改',
  title: '提交',
  ask: '您确认要提交吗?',
  send: (application: SampleApplication) => call(vodidiSale.sampleApplySubmit, idOf(application)),
});

const cancel = operation({
  ...cancelling,
  point: '修改',
  title: '取消',
  send: (application: SampleApplication) => call(vodidiSale.sampleApplyCancel, idOf(application)),
});

const approve = operation({
  ...approving,
  point: switchPoints,
  title: '审批',
  ask: (_application: SampleApplication) => approval({ canReject: true }),
  send: ({ billNo }, { result, remark }) =>
    call(vodidiSale.batchApproveSampleApplyReview, {
      approvalNos: [billNo],
      approvalEnum: approvalEnum[result],
      approvalRemark: remark,
    }),
});

const remove = operation({ ...deleting, send: (application: SampleApplication) => call(vodidiSale.sampleApplyDelete, idOf(application)) });

const searchOf =
  (status: SampleState) =>
  ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const asked = () => withRel({ status }, perSearchRel);
    const customers = choices(
      vodidiSale.sampleApplyCustomerSelect,
      ({ shortName, customerName }) => shortName || customerName,
      'companyId',
      asked,
    );
    const products = choices(vodidiSale.sampleApplyGoodsSelect, getFullProductName, 'productId', asked);
    return searchFields(
      { searchName: 'customerName', list: customers },
      { title: '样品信息', customerId: 'customerId', attr: { searchName: 'condition', list: products } },
    );
  };

const inState = (title: string, state: SampleState, operations: Operation<SampleApplication>[]) =>
  tab({
    title,
    value: state,
    list: call(vodidiSale.sampleApplyPage, { status: state }),
    detail: ({ id, billNo, dispatchNo }) => call(vodidiSale.sampleApplyDetail, { id, billNo: billNo ?? dispatchNo }),
    search: searchOf(state),
    searchNames: { customer: 'customerId', product: 'productId' },
    owner: ({ shortName, customerName, createDate }) => customerOwner(shortName || customerName, createDate),
    lines: ({ items }) => (items ?? []).map(shownSample),
    facts: ({ billNo, comments }) => [
      ['申请单号', billNo],
      ['备注', comments],
    ],
    approvals: ({ billNo }) => ({ billNo, approvalType: 'SAMPLE_APPLY_REVIEW' }),
    showsRow: true,
    operations,
  });

/** Samples that customers get before they order. */
export const samples: Kind<SampleApplication> = {
  title: '样品申请',
  detailTitle: '样品申请详情',
  add,
  stateOf: ({ status }, { tabValue }) => status ?? tabValue ?? 'Approval_Wait',
  tabs: [
    inState('待提交', 'Submit_Wait', [cancel, edit, submit]),
    inState('待审批', 'Approval_Wait', [cancel, approve]),
    inState('已通过', 'Approval_Agree', []),
    inState('已失效', 'Already_Fail', [remove]),
  ],
};
