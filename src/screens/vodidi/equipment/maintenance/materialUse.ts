/*
 * Defines requisitions of goods as a document kind with five tabs, one for each state, and the
 * operations on them. Found records pass through `withHead`, which lays the fields of
 * `receiveInfo` over the requisition before the makers are added, so owner, caption and facts can
 * read them from one flat record. Adding and editing both open `MaterialDialog` and send its entry
 * through `materialBody`; the other operations need little more than the id from `idOf`.
 */
import { call } from '@/api/endpoint';
import type { MaterialUse, UsedGoods, UseState } from '@/api/records/equipment/maintenance';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { shownQuantity } from '@/vocabulary/quantities';
import { shownGoods } from '../../production/rework/workGoods';
import { MaterialDialog } from './MaterialDialog';
import { materialBody } from './materialEntry';

const idOf = ({ receiveId }: MaterialUse) => ({ receiveId });

/** Adds the head of a requisition, which names its author and its state. It may stand in another record. */
const withHead = (found: MaterialUse[]): Promise<MaterialUse[]> =>
  withMakers(found.map((requisition) => ({ ...requisition, ...requisition.receiveInfo })));

/**
 * The dialog gets no requisition, which makes it start as a new one.
 */
const add = adding({
  needed: 'never',
  ask: () => dialog(MaterialDialog, {}),
  send: (entry, { pageId }) => call(vodidiProduction.getMaintenceUseAdd, { ...materialBody(entry), pageId }),
});

/**
 * Sends the same body as `add`, plus the id that tells the server which requisition to change.
 */
const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (requisition: MaterialUse) => dialog(MaterialDialog, { requisition }),
  send: (requisition, entry, { pageId }) =>
    call(vodidiProduction.getMaintenceUseUpdate, { ...materialBody(entry), ...idOf(requisition), pageId }),
});

/**
 * `closing` is spread first so that the point, the title and `needed` given here take precedence
 * over its own.
 */
const close = operation({
  ...closing,
  point: switchPoints,
  needed: 'never',
  title: '结案',
  send: (requisition: MaterialUse) => call(vodidiProduction.getMaintenceUseClose, idOf(requisition)),
});

/** A line with its planned quantity. Once the goods can be fetched, with the received one. */
export function shownLine(line: UsedGoods, state: UseState): ProductLine {
  // In these states nothing has been handed out, so the planned quantity is the main one.
  const isPlanned = ['WAIT_SUBMIT', 'WAIT', 'CANCEL'].includes(state);
  // Goods without a product name are shown under the name of their class.
  const goods = { ...line, productName: line.productName || line.className };
  if (isPlanned) return shownGoods(goods, line.planNum);
  // With `planNum` 10 and `receiveNum` 4, an approved line shows 4 as 已领 and 10 as 计划 in the
  // expandable part; a waiting line shows just 10.
  const planned = { label: '计划', value: shownQuantity(line.planNum, getUnitName(line)) };
  return { ...shownGoods(goods, line.receiveNum), quantityLabel: '已领 ', expandList: [planned] };
}

/**
 * Makes the tab for one state. The state selects the records, names the number and decides through
 * `shownLine` which quantity is shown.
 */
const inState = (title: string, status: UseState) => {
  // The same `receiveNo` is called 领用单号 once closed and 申请单号 before. Search field and caption
  // share this name.
  const number = status === 'CLOSE' ? '领用单号' : '申请单号';
  const search: FormField[] = [{ type: 'input', title: number, name: 'receiveNo' }, periodField];
  return tab<MaterialUse>({
    title,
    value: status,
    list: call(vodidiProduction.getMaintenceUseList, { status }),
    complete: withHead,
    // The detail call takes the number as well as the id. `dispatchNo` stands in when the record
    // has no `receiveNo`.
    detail: (requisition) =>
      call(vodidiProduction.getMaintenceUseDetail, { ...idOf(requisition), receiveNo: requisition.receiveNo ?? requisition.dispatchNo }),
    approvals: ({ receiveNo }) => ({ billNo: receiveNo, approvalType: 'equipmentMaintainReceive' }),
    search: () => search,
    owner: makerOf,
    caption: ({ receiveNo }) => ({ left: `${number}：${receiveNo ?? ''}` }),
    lines: ({ goodsInfoList }) => (goodsInfoList ?? []).map((line) => shownLine(line, status)),
    facts: ({ departmentName, staffName, remark }) => [
      ['领用部门', departmentName],
      ['领用人', staffName],
      ['备注', remark],
    ],
  });
};

/** Requisitions of goods for the upkeep of devices. */
export const materialUse = approvedKind({
  title: '保养领用',
  pageId: 1978,
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT'),
    inState('已审批', 'APPROVE'),
    inState('已结案', 'CLOSE'),
    inState('已失效', 'CANCEL'),
  ],
  stateName: 'status',
  states: { waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  canReject: true,
  steps: { ...bySwitch, all: { needed: 'never' } },
  add,
  edit,
  // The endpoint takes a list of ids, so the single requisition is sent as a list of one.
  submit: (requisition, { pageId }) => call(vodidiProduction.getMaintenceUseSubmit, { receiveIds: [idOf(requisition).receiveId], pageId }),
  cancel: (requisition) => call(vodidiProduction.getMaintenceUseCancel, idOf(requisition)),
  // Translates the result of the approval into the server's flag: passed is '1', failed '0' and
  // rejected '2'. A new result needs an entry here, too.
  approve: (requisition, { result, remark }) =>
    call(vodidiProduction.waitSuperiorBatch, {
      receiveIds: [idOf(requisition).receiveId],
      approvalRemark: remark,
      flag: ({ Already_Ratify: '1', Already_Fail: '0', ALREADY_REJECT: '2' } as const)[result],
    }),
  remove: (requisition) => call(vodidiProduction.getMaintenceUseDel, idOf(requisition)),
  // Approved requisitions can be cancelled or closed by these operations.
  operations: ({ cancel }) => ({ APPROVE: [cancel, close] }),
});
