import { call } from '@/api/endpoint';
import type { LocalTransfer, LocalTransferItem } from '@/api/localTransfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import { switchPoints } from '@/components/page/permissions';
import { approval, dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { approving, cancelling, deleting } from '@/documents/usual';
import { CloseDialog } from './CloseDialog';
import { MoveDialog } from './MoveDialog';

export const itemsOf = ({ items }: LocalTransfer): LocalTransferItem[] => items ?? [];

const idOf = ({ warehouseTransferId }: LocalTransfer) => ({ warehouseTransferId });

/** A detail that an approver has decided on may still show it among the approved ones. */
const isApproved = ({ status }: LocalTransfer): boolean => status === 'APPROVED';

const toMove = (transfer: LocalTransfer): LocalTransferItem[] =>
  itemsOf(transfer).filter(({ transferQuantity, planQuantity }) => Number(transferQuantity ?? 0) !== Number(planQuantity));

const reviews = { Already_Ratify: 'Agree', Already_Fail: 'Refuse', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

export const approve = operation({
  ...approving,
  point: switchPoints,
  title: '审批',
  ask: (_transfer: LocalTransfer) => approval(),
  send: ({ warehouseTransferId }, { result, remark }) =>
    call(vodidiStorage.warehouseTransferReview, {
      warehouseTransferIds: [warehouseTransferId],
      review: reviews[result],
      approvalRemark: remark,
    }),
});

export const cancel = operation({
  ...cancelling,
  point: switchPoints,
  title: '取消',
  send: (transfer: LocalTransfer) => call(vodidiStorage.warehouseTransferCancel, idOf(transfer)),
});

/** Moves goods of a plan from location to location. What is left can follow later. */
export const move = operation({
  point: '修改',
  title: '移库',
  allows: (transfer: LocalTransfer) => isApproved(transfer) && toMove(transfer).length > 0,
  ask: (transfer: LocalTransfer, page) => dialog(MoveDialog, { transfer, items: toMove(transfer), page }),
  send: (transfer, items) => {
    if (!items.length) throw '请先添加移库数据';
    return call(vodidiStorage.warehouseTransferMove, { ...idOf(transfer), items });
  },
  stays: true,
});

/** Nothing more is to move for a plan. */
export const closeCase = operation({
  point: switchPoints,
  title: '结案',
  allows: isApproved,
  ask: (transfer: LocalTransfer) => dialog(CloseDialog, { items: itemsOf(transfer) }),
  send: (transfer) => call(vodidiStorage.warehouseTransferClosing, idOf(transfer)),
});

export const remove = operation({
  ...deleting,
  send: (transfer: LocalTransfer) => call(vodidiStorage.warehouseTransferDelete, idOf(transfer)),
});
