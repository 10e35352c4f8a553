import { call } from '@/api/endpoint';
import type { SamplePicking } from '@/api/records/equipment/samples';
import { vodidiControl } from '@/api/vodidiControl';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, dialog } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { byName, stateTabs } from '../kit/stateTabs';
import { PickingDialog } from './PickingDialog';
import { pickingBody, pickingEntry } from './pickingLines';
import { sampleSteps } from './steps';

const oneOf = ({ useId }: SamplePicking, { pageId }: Page) => ({ useId, moduleId: pageId });
const idsOf = ({ useId }: SamplePicking, { pageId }: Page) => ({ ids: [useId], moduleId: pageId });

const add = adding({
  needed: 'never',
  ask: () => dialog(PickingDialog, { title: '新增' }),
  send: (entered, { pageId }) => call(vodidiControl.saveSamplesPicking, pickingBody(entered, pageId)),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (picking: SamplePicking) => dialog(PickingDialog, { title: '修改', given: pickingEntry(picking) }),
  send: ({ useId }, entered, { pageId }) => call(vodidiControl.updateSamplesPicking, { ...pickingBody(entered, pageId), useId }),
});

const close = operation({
  ...closing,
  needed: 'never',
  title: '结案',
  point: switchPoints,
  isFor: ({ useId }: SamplePicking) => Boolean(useId),
  send: (picking, _answer, page) => call(vodidiControl.updateSamplesPickingClosed, oneOf(picking, page)),
});

/** Materials that are fetched to make samples of. */
export const samplePickings = approvedKind({
  title: '样品领料',
  pageId: 7778,
  detailTitle: '详情',
  canReject: true,
  steps: sampleSteps,
  paging: { pageSize: 10 },
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已通过: 'APPROVED', 已结案: 'CLOSED', 已失效: 'EXPIRED' },
    approvalType: 'SAMPLE_PICKING',
    list: vodidiControl.listSamplesPickingPage,
    id: 'useId',
    number: 'billNo',
    search: byName('样品单号', 'sampleNo'),
    lines: ({ useItemList }) =>
      (useItemList ?? []).map(({ productName, planQuantity, unitName }) => ({
        productName,
        quantity: withUnitName(planQuantity, unitName),
      })),
    facts: ({ billNo, sampleNo, productName }) => [
      ['领料单号', billNo],
      ['样品单号', sampleNo],
      ['产品信息', productName],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  add,
  edit,
  submit: (picking, page) => call(vodidiControl.updateBatchSubmitBySamplePicking, idsOf(picking, page)),
  cancel: (picking, page) => call(vodidiControl.updateSamplesPickingCancel, oneOf(picking, page)),
  approve: (picking, { result, remark }, page) =>
    call(vodidiControl.updateBatchApprovalSamplesPicking, {
      ...idsOf(picking, page),
      approvalOperate: approvalOperate[result],
      approvalRemark: remark,
    }),
  remove: (picking, page) => call(vodidiControl.deleteSamplesPicking, idsOf(picking, page)),
  operations: ({ cancel }) => ({ APPROVED: [cancel, close] }),
});
