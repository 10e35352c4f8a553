import React from 'react';
import { call } from '@/api/endpoint';
import type { GoodsToMove, QuickTransfer, QuickTransferItem } from '@/api/records/scanning/scannedTransfers';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { unit } from '@/core/unit';
import { getFormatShowName } from '@/core/unit/texts';
import { dialog, type Question } from '@/documents/ask';
import { asListed, type Fact, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { positionNames, type PositionNames, positionOf, type Role, roleNames } from '@/stock/dispatch/roles';
import { allWarehouses } from '@/stock/placing/warehouseLookups';
import { type ScannedLine, totalOf } from '../work/lines';
import { placeText, targetText, toScannedPlace } from '../work/place';
import { job, type Work } from '../work/scanJob';
import { sentStaff, staffRows } from '../work/staff';
import { type FastTransfer, FastTransferDialog } from './FastTransferDialog';
import { foundToMove, sameGoods, showMoved } from './goodsToMove';
import { movedTotal } from '../work/shownGoods';

/** The fields of a product that the log of transfers keeps as they are. */
const loggedFields = [
  'productId',
  'productName',
  'subjectId',
  'subjectName',
  'productImg',
  'goodsId',
  'goodsName',
  'brandId',
  'brandName',
  'gradeId',
  'gradeName',
  'modelId',
  'specificationId',
  'specificationName',
  'colorId',
  'unitId',
  'unitName',
] as (keyof GoodsToMove & keyof QuickTransferItem)[];

function movedLine(line: ScannedLine<GoodsToMove>): QuickTransferItem {
  const known = loggedFields.filter((field) => line[field] !== undefined).map((field) => [field, line[field]]);
  const { warehouseTopId, warehouseTopName, midWarehouseId, midWarehouseName, warehouseId, warehouseName } = line;
  return {
    ...Object.fromEntries(known),
    modelName: getFormatShowName([line.dimension, line.modelName]),
    colorName: getFormatShowName([line.material, line.colorName]),
    quantity: line.quantity,
    barcodeNums: line.barcodeNum,
    sourceFromSn: line.sourceFromSN,
    warehousingSn: line.warehousingSn,
    outWarehouseTopId: warehouseTopId,
    outWarehouseTopName: warehouseTopName,
    outMidWarehouseId: midWarehouseId,
    outMidWarehouseName: midWarehouseName,
    outWarehouseId: warehouseId,
    outWarehouseName: warehouseName,
  };
}

function transferOf({ lines }: Work<GoodsToMove>, { place, ...staff }: FastTransfer): QuickTransfer {
  const to = toScannedPlace(place);
  return {
    inputWarehouseTopId: to.warehouseTopId,
    inputWarehouseTopName: to.warehouseTopName,
    inputMidWarehouseId: to.midWarehouseId,
    inputMidWarehouseName: to.midWarehouseName,
    inputWarehouseId: to.warehouseId,
    inputWarehouseName: to.warehouseName,
    warehouseTransferLogDispatchList: sentStaff(staff),
    warehouseTransferLogProductList: lines.map(movedLine),
  };
}

async function askWhere({ permissions }: Page): Promise<Question<FastTransfer>> {
  const rel = permissions.perSearchRel;
  const [warehouses, list] = await Promise.all([allWarehouses({}, [], rel), staffRows(rel)]);
  return dialog(FastTransferDialog, { title: '请填写作业信息', list, warehouses });
}

const orderText = (number?: string): string => `订单号：${number ?? ''}`;

const cameFrom = (item: QuickTransferItem): string =>
  placeText({
    warehouseTopId: item.outWarehouseTopId,
    warehouseTopName: item.outWarehouseTopName,
    midWarehouseId: item.outMidWarehouseId,
    midWarehouseName: item.outMidWarehouseName,
    warehouseId: item.outWarehouseId,
    warehouseName: item.outWarehouseName,
  });

const productsOf = ({ warehouseTransferLogProductList }: QuickTransfer): QuickTransferItem[] => warehouseTransferLogProductList ?? [];

const namesOf = ({ warehouseTransferLogDispatchList }: QuickTransfer, role: Role): string =>
  (warehouseTransferLogDispatchList ?? [])
    .filter(({ type }) => type === role)
    .map(({ staffName }) => staffName)
    .join(',');

/** A transfer with the company's names for the positions of those who have moved its goods. */
type Named = QuickTransfer & { positions?: PositionNames };

const headFacts = ({ warehouseTransferLogSn, createDate }: QuickTransfer): Fact[] => [
  ['移库单号', warehouseTransferLogSn],
  ['时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
];

/** Goods move without an order: first the ticked ones together, then the others, perhaps to another place. */
export const fastTransfer = job<GoodsToMove>({
  name: '快速移库',
  route: 'fastTransfer',
  count: { title: '已选/已扫', of: (lines) => `${totalOf(lines.filter(({ check }) => check))}/${totalOf(lines)}` },
  lookUp: async ({ code, isBack }, page) => {
    const answer = await page.read(call(vodidiBarcode.scanQuickTransferProduct, { barcodeNum: code }));
    if (!answer) throw '单据号不存在';
    return foundToMove(answer, isBack, '该商品尚未检验,请检验后扫码出库');
  },
  isSame: sameGoods('sourceFromSN', 'diameterRangeStr', 'lengthRangeStr'),
  show: (line) => showMoved(line, orderText(line.sourceFromSN), [{ label: '现仓库信息', value: placeText(line) }]),
  picksLines: true,
  steps: [],
  submit: operation<Work<GoodsToMove>, FastTransfer>({
    point: '修改',
    wait: '移库提交中...',
    stays: true,
    ask: ({ lines }, page) => {
      if (!lines.length) throw '请勾选需要移库的商品';
      return askWhere(page);
    },
    send: (work, transfer) => call(vodidiBarcode.warehouseQuickTransferMove, transferOf(work, transfer)),
  }),
  done: tab<QuickTransfer>({
    title: '已移库',
    list: call(vodidiBarcode.warehouseQuickTransferPageList, { inputWay: 'SCAN' }),
    // Details that are opened without the row of the list have nothing to show.
    detail: (transfer) => asListed(productsOf(transfer).length ? transfer : undefined),
    headFacts,
    onDetail: {
      complete: async (transfers, { permissions }) => {
        const positions = await positionNames(permissions.perSearchRel);
        return transfers.map((transfer) => ({ ...transfer, positions }));
      },
      facts: (transfer: Named) => [
        ...headFacts(transfer),
        ...roleNames.map((role): Fact => [positionOf(role, transfer.positions ?? {}), namesOf(transfer, role)]),
      ],
    },
    lines: (transfer) =>
      productsOf(transfer).map((item) =>
        showMoved(item, orderText(item.sourceFromSn), [
          { label: '原仓库信息', value: cameFrom(item) },
          { label: '现仓库信息', value: targetText(transfer) },
        ]),
      ),
    sum: (transfer) => movedTotal(productsOf(transfer).map(({ quantity }) => quantity)),
  }),
});
