/*
 * Defines requisitions of material as an approved document, from the list requests to approval and
 * cancelling. A record keeps its id, number and status inside `receiveInfo` and its products in
 * `goodsList`, so the number and state are read through functions. `MaterialsDialog` yields a head
 * and lines, which `entryOf` turns into the body for both adding and updating.
 */
import { isNo } from '@/core/flags';
import type { MaterialLine, MaterialRequisition, MaterialRequisitionEntry } from '@/api/records/administration/upkeep';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import type { Entered } from '@/components/form/LinesDialog';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { valueOf } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { shownMaterial } from './materialLines';
import { MaterialsDialog, type SourceForm } from './MaterialsDialog';
import { verdictFlag } from './upkeep';

/**
 * If a record has no `receiveInfo`, the id is undefined and the request is still built.
 */
const idOf = ({ receiveInfo }: MaterialRequisition) => ({ receiveId: receiveInfo?.receiveId });

/**
 * The order number is the label of the choice, or an empty text if none was made. The lines go out
 * as the dialog holds them, already checked when they were entered.
 */
const entryOf = ({ head, lines }: Entered<SourceForm, MaterialLine>, pageId: number): MaterialRequisitionEntry => ({
  pageId,
  comeNo: head.comeNo?.label ?? '',
  goodsInfoList: lines,
});

/** Material that is drawn from the warehouse for work on buildings. */
export const materials = approvedKind({
  ...adminRules,
  steps: { ...adminRules.steps, remove: { allows: ({ receiveInfo }: MaterialRequisition) => !isNo(receiveInfo?.deleteSign) } },
  title: '维保领用',
  detailTitle: '详情',
  tabs: ownedTabs<MaterialRequisition>({
    list: (status) => call(vodidiControl.receiveList, { status }),
    read: (named, receiveNo) => call(vodidiControl.receiveDetail, { ...idOf(named), receiveNo }),
    approvalType: 'MAINTENANCE_RECEIVE',
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: ['WAIT', 'WAITSUPERIOR'], 已审批: 'APPROVE', 已失效: 'CANCEL' },
    search: () => () => [{ type: 'input', title: '维保单号', name: 'comeNo' }, periodField],
    // The number lies one level down in the record, so it needs a function of its own.
    numberOf: ({ receiveInfo }) => receiveInfo?.receiveNo,
    facts: ({ receiveInfo }) => [
      ['领用单号', receiveInfo?.receiveNo],
      ['维保单号', receiveInfo?.comeNo],
    ],
  }).map((listed) => ({
    ...listed,
    // The state of the tab decides which quantity a line shows. Under `APPROVE`, 10 issued and 3
    // returned give 7 as 领用量; under `WAIT_SUBMIT` or `CANCEL` the same line shows its `planNum` as
    // 计划量.
    lines: ({ goodsList }: MaterialRequisition) => (goodsList ?? []).map((line) => shownMaterial(line, valueOf(listed))),
  })),
  // Other kinds name a top-level field with `stateName`; here the status is nested, so it is read
  // by a function.
  stateOf: ({ receiveInfo }) => receiveInfo?.status,
  states: { waiting: 'WAIT', above: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  add: adding({
    ask: () => dialog(MaterialsDialog, {}),
    send: (entered, { pageId }) => call(vodidiControl.receiveAdd, entryOf(entered, pageId)),
  }),
  edit: editing({
    ask: (requisition: MaterialRequisition) => dialog(MaterialsDialog, { requisition }),
    // The dialog has no field for `planId`, so it is carried over from the record along with the
    // id. Without that, the update would go out lacking both.
    send: (requisition, entered, { pageId }) =>
      call(vodidiControl.receiveUpdate, {
        ...entryOf(entered, pageId),
        receiveId: requisition.receiveInfo?.receiveId,
        planId: requisition.receiveInfo?.planId,
      }),
  }),
  submit: ({ receiveInfo }, { pageId }) => call(vodidiControl.receiveSubmit, { ids: [receiveInfo?.receiveId], moduleId: pageId }),
  cancel: (requisition) => call(vodidiControl.receiveCancel, idOf(requisition)),
  // The flag is looked up from the verdict in `verdictFlag`, whereas land passes `next` on
  // directly. The id goes out as a list of one.
  approve: ({ receiveInfo }, { result, remark }, { pageId }) =>
    call(vodidiControl.waitSuperiorBatch, { pageId, flag: verdictFlag[result], ids: [receiveInfo?.receiveId], approvalRemark: remark }),
  remove: (requisition) => call(vodidiControl.receiveFakeDelete, idOf(requisition)),
  operations: ({ cancel }) => ({ APPROVE: [cancel] }),
});
