import { call } from '@/api/endpoint';
import type { OffSiteOrder, TransferBill, TransferLine } from '@/api/records/issuing/offSiteOrders';
import { vodidiStorage } from '@/api/vodidiStorage';
import { pointNames } from '@/components/page/permissions';
import { confirmation, dialog } from '@/documents/ask';
import { operation, type Page, readNow } from '@/documents/operation';
import { cancelling } from '@/documents/usual';
import { LoadingModal } from './LoadingModal';
import { type Direction, toMove } from './movedGoods';
import { linesOf } from './offSiteLines';
import { TransferApplyModal } from './TransferApplyModal';
import { readApplied } from './transferApplication';

// Lines of customers' orders, one or several at once

async function askApplication(orders: OffSiteOrder[], page: Page) {
  if (!orders.length) throw '请至少选择一条信息';
  if (orders.some(({ inputWarehouseName }) => inputWarehouseName !== orders[0]!.inputWarehouseName)) throw '移入异地仓必须相同';
  const applied = await readApplied(orders, page);
  return dialog(TransferApplyModal, { title: '申请移库', rel: page.permissions, orders: applied, showCheck: true });
}

/** Asks whether goods stay here. All of them must be in stock: the rest would be left over. */
function askKeeping(orders: OffSiteOrder[]) {
  if (!orders.length) throw '请至少选择一条信息';
  if (orders.some(({ orderSn }) => orderSn !== orders[0]!.orderSn)) throw '转本仓订单号必须相同!';
  if (orders.some(({ orderQuantity, relationQuantity }) => orderQuantity !== relationQuantity)) throw '订单量、在库量必须相同!';
  return confirmation('您确定要转本仓吗?', '确定');
}

const applying = { title: '申请移库', point: '修改', needed: 'never', wait: '数据加载中...' } as const;
const keeping = { title: '转本仓', point: pointNames.perSwitchRel, needed: 'never', isSilent: true } as const;

const sendKept = (orders: OffSiteOrder[]) =>
  call(vodidiStorage.transferToThisWarehouse, {
    orderSnList: orders.map(({ orderSn }) => orderSn),
    sourceProductIdList: orders.map(({ sourceProductId }) => sourceProductId),
  });

/** Has the goods brought to the warehouse elsewhere. */
export const apply = operation({
  ...applying,
  icon: 'warehouse-car',
  ask: (order: OffSiteOrder, page) => askApplication([order], page),
  send: (_order, application) => call(vodidiStorage.applyForTransfer, application),
});

/** The goods stay in the own warehouse. */
export const keep = operation({
  ...keeping,
  icon: 'warehouse-in',
  ask: (order: OffSiteOrder) => askKeeping([order]),
  send: (order) => sendKept([order]),
});

export const batch = {
  title: '批量',
  operation: {
    ...operation({ ...applying, ask: askApplication, send: (_orders, application) => call(vodidiStorage.applyForTransfer, application) }),
    title: applying.title,
  },
  others: [{ ...operation({ ...keeping, stays: true, ask: askKeeping, send: sendKept }), title: keeping.title }],
};

// Transfers

/** Opens the dialog in which a transfer's goods are moved, once its vehicle is there. */
const askMoved = (title: string, direction: Direction, arrived: string) => (bill: TransferBill, page: Page) => {
  const { plateStatus, logisticsCompanyType } = bill;
  if (plateStatus !== arrived && logisticsCompanyType !== 'NO_VEHICLE') throw '车未到,不能装车';
  const linesLeft = (now: TransferBill): TransferLine[] => linesOf(now).filter((line) => toMove(line, direction) > 0);
  const lines = linesLeft(bill);
  if (!lines.length) throw `没有可${title}的货品`;
  // A transfer of which nothing is left stands in another list.
  const readLines = async () => linesLeft((await readNow<TransferBill | undefined>(bill, page)) ?? {});
  return dialog(LoadingModal, { title, lines, readLines, direction, rel: page.permissions.perSearchRel });
};

export const cancel = operation({
  ...cancelling,
  point: '修改',
  needed: 'never',
  title: '取消',
  send: ({ keyId }: TransferBill) => call(vodidiStorage.cancelOffsiteOrderTransfer, { keyId }),
});

export const load = operation({
  point: '修改',
  needed: 'never',
  title: '装车',
  ask: askMoved('装车', 'out', 'CAR_HAS_ARRIVED'),
  send: ({ keyId }, transferItemBOList) => {
    if (!transferItemBOList.length) throw '请先添加要装车的货品信息';
    return call(vodidiStorage.loadOffsiteOrderTransfer, { keyId, transferItemBOList });
  },
});

export const stockIn = operation({
  point: '修改',
  needed: 'never',
  title: '入库',
  ask: askMoved('入库', 'in', 'CAR_ARRIVED'),
  send: ({ keyId }, transferItemBOList) => {
    if (!transferItemBOList.length) throw '请先添加要入库的货品信息';
    return call(vodidiStorage.inputOffsiteOrderTransfer, { keyId, transferItemBOList });
  },
});
