import type { LocalTransfer, LocalTransferItem, MovedItem } from '@/api/records/issuing/localTransfers';
import type { GoodsGrade, GoodsToMove, GradeGroup, ScannedMove, SortedGoods } from '@/api/records/scanning/scannedTransfers';
import type { CodeType, ScanAnswer } from '@/api/records/scanning/scanning';
import { findGoods } from '../../world/goods';
import { findLabel, labelled, type LabelledGoods, moveLabels, placeFacts } from '../../world/scanning/labels';
import { findPlan, move, plans } from '../../world/issuing/transferLocal';
import { goodsOn, moveQuickly, noteSorted, placeOf, quickTransfers, sortedTransfers } from '../../world/scanning/transfer';
import { grades } from '../../world/stock';
import { isWithin } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const approved = (): LocalTransfer[] => plans.filter(({ status }) => status === 'APPROVED');

/** Reads a range such as "25mm~27mm". */
function measured(type: string, range?: string): GoodsGrade[] {
  const [, minValue, unitName, maxValue] = /^([\d.]+)(\D+)~([\d.]+)/.exec(range ?? '') ?? [];
  return minValue ? [{ type, unitName, minValue, maxValue }] : [];
}

/** The data of scanned goods for a transfer. */
function toMove(goods: LabelledGoods): GoodsToMove {
  const facts = labelled(goods);
  const { packings, baseUnitName } = findGoods(goods.productId)!;
  return {
    ...facts,
    needTest: goods.isUntested,
    specification: packings[0] && String(packings[0].packageValue),
    oldUnitName: baseUnitName,
    prodOrderProductGradeDtos: [...measured('直径', facts.diameterRangeStr), ...measured('长度', facts.lengthRangeStr)],
  };
}

function goodsBy(code: string): (ScanAnswer<GoodsToMove> & { codeType: Exclude<CodeType, 'DOCUMENT' | 'CONTAINER_CODE'> }) | undefined {
  const label = findLabel(code);
  return label && { codeType: label.codeType, bo: label.goods.map(toMove) };
}

/** Finds goods by their code. Goods for an order must be in the order's warehouse. */
function goodsFor(code: string, order?: string): ReturnType<typeof goodsBy> {
  const transfer = approved().find(({ warehouseTransferSn }) => warehouseTransferSn === order);
  const isElsewhere = ({ placeId }: LabelledGoods): boolean =>
    Boolean(transfer && placeId && !placeId.startsWith(String(transfer.warehouseOutId)));
  if (findLabel(code)?.goods.some(isElsewhere)) throw '该货品不符合操作指令,请核实后再操作';
  return goodsBy(code);
}

interface Sorted {
  item?: LocalTransferItem;
  codes: string[];
  productId: unknown;
  scannedAt: unknown;
  placeId: string;
  dispatches?: ScannedMove['dispatches'];
}

/** Moves the goods that were scanned for an order. Each batch and location becomes a line of its own. */
function moveScanned(transfer: LocalTransfer, lines: Sorted[], userName: string): void {
  const items = lines.flatMap(({ item, codes, productId, scannedAt, placeId, dispatches = [] }) => {
    const parts = new Map<string, MovedItem>();
    for (const goods of goodsOn(codes, productId)) {
      const warehouseOutId = placeOf(goods, scannedAt);
      const [from, to] = [warehouseOutId, placeId].map((id) => placeFacts(id));
      const key = `${warehouseOutId} ${goods.batch}`;
      parts.set(key, {
        warehouseTransferProductId: item?.warehouseTransferProductId,
        batch: goods.batch || undefined,
        transferQuantity: goods.num + (parts.get(key)?.transferQuantity ?? 0),
        warehouseOutId,
        warehouseOutName: `${from!.midWarehouseName} ${from!.warehouseName}`,
        warehouseInputId: placeId,
        warehouseInputName: [to!.midWarehouseName, to!.warehouseName].filter(Boolean).join(' '),
        dispatches: dispatches.map(({ type, staffId, staffName }) => ({
          type: type === 'LOADER' ? 'LOADER' : 'FORKLIFT',
          staffId,
          staffName: staffName ?? '',
        })),
      });
    }
    return [...parts.values()];
  });
  move({ warehouseTransferId: transfer.warehouseTransferId, items }, userName, { inputWay: 'SCAN' });
  lines.forEach(({ codes, placeId, productId }) => moveLabels(codes, { placeId }, String(productId)));
}

const groupsOf = ({ gradeProductId }: LocalTransferItem): GradeGroup[] => {
  const grade = grades.find((entry) => entry.gradeProductId === String(gradeProductId));
  return [...measured('直径', grade?.diameterRangeStr), ...measured('长度', grade?.lengthRangeStr)].map(
    ({ type, unitName, minValue, maxValue }) => ({ gradeName: type, gradeUnitName: unitName, gradeMin: minValue, gradeMax: maxValue }),
  );
};

/** The orders that ask for graded goods, which have to be sorted. */
const sortOrders = (): LocalTransfer[] => approved().filter(({ items }) => items?.some(({ gradeProductId }) => gradeProductId));

/** The place where sorted goods wait for their next step. */
const sortedPlace = (warehouseId: unknown): string => `${String(warehouseId)}010101`;

function takeSorted(transfer: Pick<LocalTransfer, 'warehouseInputId'> & { items: LocalTransferItem[] }, line: SortedGoods): Sorted {
  const [goods] = goodsOn(line.barcodeCodeList, line.sourceProductId);
  const item = transfer.items.find(
    ({ sourceProductId, sourceRelationOrderSn, gradeProductId }) =>
      sourceProductId === String(line.sourceProductId) &&
      (sourceRelationOrderSn ?? '') === (line.orderSn ?? '') &&
      (!gradeProductId || gradeProductId === goods?.gradeProductId),
  );
  const placeId = sortedPlace(transfer.warehouseInputId);
  return { item, placeId, scannedAt: line.outWarehouseId, codes: line.barcodeCodeList, productId: line.sourceProductId };
}

/** Transfers and sorting by scanning. */
export const scanningTransfers = {
  vodidiStorage: {
    getWaitMoveSnList: ({ moveSn = '', ...body }: Body) =>
      page(
        sortOrders()
          .filter(({ warehouseTransferSn }) => warehouseTransferSn?.includes(moveSn))
          .map(({ warehouseTransferSn, items }) => ({
            moveSn: warehouseTransferSn,
            moveItemList: items?.map((item) => ({
              sourceProductId: item.sourceProductId,
              canOutCount: item.remainingQuantity,
              orderSn: item.sourceRelationOrderSn,
              childrenAdds: groupsOf(item),
            })),
          })),
        body,
      ),
    getSortPage: (body) => page(sortedTransfers.filter(isWithin(body)), body),
  },
  vodidiBarcode: {
    scanTransferSnAndProduct: ({ barcodeNum, sourceSn }) => {
      const bo = approved().find(({ warehouseTransferSn }) => warehouseTransferSn === barcodeNum);
      return bo ? { codeType: 'DOCUMENT', bo } : goodsFor(barcodeNum, sourceSn);
    },
    scanQuickTransferProduct: ({ barcodeNum }) => goodsBy(barcodeNum),
    scanSortingWarehouseTransfer: ({ barcodeNum, sourceSn }) => goodsFor(barcodeNum, sourceSn),

    warehouseTransferMove: ({ wareHouseTransferDto: { warehouseTransferId, items } }, userName) => {
      const transfer = findPlan(warehouseTransferId);
      const lines = items.map(({ warehouseTransferProductId, warehouseOutId, warehouseInputId, barcodeNums, dispatches }): Sorted => {
        const item = transfer.items.find((entry) => entry.warehouseTransferProductId === warehouseTransferProductId);
        const placeId = String(warehouseInputId);
        return { item, codes: barcodeNums, productId: item?.sourceProductId, scannedAt: warehouseOutId, placeId, dispatches };
      });
      moveScanned(transfer, lines, userName);
    },
    warehouseQuickTransferMove: (transfer) => moveQuickly(transfer),
    warehouseQuickTransferPageList: (body) => page(quickTransfers.filter(isWithin(body)), body),
    sortingWarehouseTransferSubmit: ({ moveSn, sortMoveItemList }, userName) => {
      const transfer = findPlan(undefined, moveSn);
      const taken = sortMoveItemList.map((line) => takeSorted(transfer, line));
      const items = sortMoveItemList.map(({ barcodeCodeList, sourceProductId, orderSn, outCount, outWarehouseName, batch }) => ({
        ...labelled(goodsOn(barcodeCodeList, sourceProductId)[0]!),
        orderSn,
        outCount,
        outWarehouseName,
        batch,
      }));
      moveScanned(transfer, taken, userName);
      noteSorted({ moveSn, moveItemList: items });
    },
  },
} satisfies Handlers;
