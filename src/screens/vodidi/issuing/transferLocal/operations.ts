import { call } from '@/api/endpoint';
import type { LocalTransfer, LocalTransferEntry, LocalTransferItem } from '@/api/records/issuing/localTransfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import { switchPoints } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { stockTypes } from '../stockTypes';
import { readPlaces } from '../transferForm/readPlaces';
import { TransferDialog } from '../transferForm/TransferDialog';
import { checkLines, toItem, toLines, type TransferEntry, type TransferLine, type TransferSettings } from '../transferForm/transferLines';
import { CloseDialog } from './CloseDialog';
import { MoveDialog } from './MoveDialog';

/** The server decides who may do what with a transfer. */
export const needed = 'never';

export const itemsOf = ({ items }: LocalTransfer): LocalTransferItem[] => items ?? [];

export const idOf = ({ warehouseTransferId }: LocalTransfer) => ({ warehouseTransferId });

/** Whether the transfer is approved. A detail on which an approver has just decided may still show it in the old state. */
const isApproved = ({ status }: LocalTransfer): boolean => status === 'APPROVED';

const toMove = (transfer: LocalTransfer): LocalTransferItem[] =>
  itemsOf(transfer).filter(({ transferQuantity, planQuantity }) => Number(transferQuantity ?? 0) !== Number(planQuantity));

const settings: TransferSettings = { gradeQuery: {}, stockField: 'stock', stockTypes, receivesAnywhere: true };

/** A plan as the server takes it. */
function planOf({ head: { outStock, inStock }, lines }: TransferEntry): LocalTransferEntry {
  checkLines(lines);
  return {
    warehouseOutId: outStock?.value,
    warehouseOutName: outStock?.label,
    warehouseInputId: inStock?.value,
    warehouseInputName: inStock?.label,
    items: lines.map((line) => ({ ...toItem(line), stockType: line.stockType })),
  };
}

export const add = adding({
  needed,
  ask: ({ permissions }) => dialog(TransferDialog, { title: '新增', settings, rel: permissions.perSearchRel }),
  send: (entry) => call(vodidiStorage.warehouseTransferAdd, planOf(entry)),
});

const stockTypeOf = ({ stockType }: LocalTransferItem): string => stockType || 'QUALIFIED';

/** The lines of a plan with the stock that is left. Good goods, defective and other ones have separate stocks. */
async function readLines(transfer: LocalTransfer, { read }: Page): Promise<TransferLine[]> {
  const found = [...new Set(itemsOf(transfer).map(stockTypeOf))].map(async (stockType) => {
    const items = itemsOf(transfer).filter((item) => stockTypeOf(item) === stockType);
    const sourceProductIds = items.map(({ sourceProductId }) => sourceProductId);
    const query = { warehouseOutTopId: transfer.warehouseOutId, moveType: 'LOCAL', stockType, sourceProductIds } as const;
    return toLines(items, await read(call(vodidiStorage.getSwapQuantityByGradeProductId, query)));
  });
  return (await Promise.all(found)).flat();
}

export const edit = editing({
  type: 'white',
  needed,
  ask: async (transfer: LocalTransfer, page) => {
    const [head, lines] = await Promise.all([readPlaces(transfer, page), readLines(transfer, page)]);
    const entry = { head, lines };
    return dialog(TransferDialog, { title: '修改', settings, rel: page.permissions.perSearchRel, entry, kept: itemsOf(transfer) });
  },
  send: (transfer, entry) => call(vodidiStorage.warehouseTransferUpdate, { ...planOf(entry), ...idOf(transfer) }),
});

/** Moves goods of a plan from location to location. The rest can follow later. */
export const move = operation({
  point: '修改',
  title: '移库',
  needed,
  allows: (transfer: LocalTransfer) => isApproved(transfer) && toMove(transfer).length > 0,
  ask: (transfer: LocalTransfer, page) => dialog(MoveDialog, { transfer, items: toMove(transfer), page }),
  send: (transfer, items) => {
    if (!items.length) throw '请先添加移库数据';
    return call(vodidiStorage.warehouseTransferMove, { ...idOf(transfer), items });
  },
  stays: true,
});

/** Closes a plan: nothing more is to be moved. */
export const closeCase = operation({
  point: switchPoints,
  title: '结案',
  needed,
  allows: isApproved,
  ask: (transfer: LocalTransfer) => dialog(CloseDialog, { items: itemsOf(transfer) }),
  send: (transfer) => call(vodidiStorage.warehouseTransferClosing, idOf(transfer)),
});
