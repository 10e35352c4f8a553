import { call } from '@/api/endpoint';
import type { LocalTransfer, LocalTransferItem } from '@/api/records/issuing/localTransfers';
import type { ScannedTransfer } from '@/api/records/scanning/scannedTransfers';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Chosen } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { withLeft } from '@/documents/changes';
import { type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { placeText, toScannedPlace } from '../work/place';
import { job, type Work, type WorkDocument } from '../work/scanJob';
import { sentStaff, staffStep } from '../work/staff';
import { destinationStep } from './destination';
import { courseOf } from '../../issuing/transferLocal/transferLocal';
import { allotted, foundToMove, type OrderedGoods, orderPlace, sameGoods, showMoved } from './goodsToMove';
import { movedTotal } from '../work/shownGoods';

/** The order that is carried out. */
export interface TransferWork extends WorkDocument {
  transfer: LocalTransfer;
}

type TransferredWork = Work<OrderedGoods, TransferWork>;

const itemsOf = ({ items }: LocalTransfer): LocalTransferItem[] => items ?? [];

function workOn(transfer: LocalTransfer): TransferWork {
  const { warehouseTransferSn = '', warehouseOutName, warehouseInputName } = transfer;
  return { sn: warehouseTransferSn, label: warehouseTransferSn, party: `${warehouseOutName ?? ''}/${warehouseInputName ?? ''}`, transfer };
}

/** Whether a line asks for these goods. An order may have the same product in two lines with different grades. */
const asksFor = ({ sourceProductId, gradeProductId }: LocalTransferItem, goods: OrderedGoods): boolean =>
  String(sourceProductId) === String(goods.productId) &&
  (!gradeProductId || !goods.gradeProductId || gradeProductId === goods.gradeProductId);

/** Gives goods to a line of the order, of which a part may have been moved before. */
function allot(goods: OrderedGoods, { document, lines }: TransferredWork): OrderedGoods {
  if (!document) throw '请先选择移库单号';
  const asking = itemsOf(document.transfer).flatMap((item, planIndex) =>
    asksFor(item, goods) ? [{ planIndex, open: item.remainingQuantity ?? item.planQuantity, planned: item.planQuantity }] : [],
  );
  const planned = unit.math.add(...asking.map((item) => item.planned));
  const taken = allotted(goods, lines, asking, (open) => {
    const caption = open < planned ? '移库量不能大于剩余计划量：' : '移库量不能大于计划量';
    return `${caption}${open}${goods.unitName ?? ''}`;
  });
  const { sourceRelationOrderSn } = itemsOf(document.transfer)[taken.planIndex ?? -1] ?? {};
  return sourceRelationOrderSn ? { ...taken, sourceRelationOrderSn } : taken;
}

function transferOf({ document, lines, staff, place }: TransferredWork): ScannedTransfer {
  const destination = toScannedPlace(place);
  const { id: warehouseInputId, name: warehouseInputName } = orderPlace(destination);
  if (!warehouseInputId || !warehouseInputName) throw '移入仓库信息不能为空';
  const items = itemsOf(document?.transfer ?? {});
  return {
    ...destination,
    wareHouseTransferDto: {
      warehouseTransferId: document?.transfer.warehouseTransferId,
      items: lines.map((line) => {
        const { id: warehouseOutId, name: warehouseOutName } = orderPlace(line);
        return {
          warehouseTransferProductId: items[line.planIndex ?? -1]?.warehouseTransferProductId,
          transferQuantity: line.quantity,
          warehouseOutId,
          warehouseOutName,
          warehouseInputId,
          warehouseInputName,
          barcodeNums: line.barcodeNum,
          dispatches: sentStaff(staff),
        };
      }),
    },
  };
}

const movedLine = (item: LocalTransferItem, facts: ProductLine['expandList']): ProductLine =>
  showMoved({ ...item, quantity: item.transferQuantity }, item.sourceRelationOrderSn ?? '', facts);

const headFacts = ({ warehouseTransferSn, createDate }: LocalTransfer): Fact[] => [
  ['移库单号', warehouseTransferSn],
  ['时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
];

/** Goods of a transfer order move to a place in the order's other warehouse. */
export const localTransfer = job<OrderedGoods, TransferWork>({
  name: '扫码移库',
  route: 'localTransfer',
  party: '移出/移入仓',
  isPartyBelow: true,
  document: {
    title: '移库单号',
    searchName: 'warehouseTransferSn',
    load: () => choices(vodidiStorage.warehouseTransferListSearch, 'warehouseTransferSn', 'warehouseTransferSn', { status: 'APPROVED' }),
    open: async ({ label: _label, value: _value, ...transfer }: Chosen<LocalTransfer>) => workOn(transfer),
    readAgain: async ({ transfer, ...document }, page) => {
      const answer = await page.read(call(vodidiBarcode.scanTransferSnAndProduct, { barcodeNum: document.sn }));
      const [now = transfer] = answer?.codeType === 'DOCUMENT' ? [answer.bo ?? []].flat() : [];
      // The lines keep their places, by which the scanned goods know them.
      const items = withLeft(itemsOf(transfer), itemsOf(now), () => ({ remainingQuantity: 0 }), 'warehouseTransferProductId');
      return () => ({ document: { ...document, transfer: { ...transfer, items } } });
    },
  },
  otherDocument: '您正在更换作业单据,如确定继续移库,前一单据作业内容将删除',
  lookUp: async ({ code, isBack }, page, { document }) => {
    const answer = await page.read(call(vodidiBarcode.scanTransferSnAndProduct, { barcodeNum: code, sourceSn: document?.sn }));
    if (!answer) throw '单据号不存在';
    if (answer.codeType !== 'DOCUMENT') return foundToMove(answer, isBack, '该商品尚未检验,请检验后扫码移库');
    const [transfer] = [answer.bo ?? []].flat();
    return { codeType: 'DOCUMENT', goods: [], document: transfer && workOn(transfer) };
  },
  allot,
  isSame: sameGoods(),
  show: (line) => showMoved(line, line.sourceRelationOrderSn ?? '', [{ label: '现仓库信息', value: placeText(line) }]),
  steps: [staffStep(() => undefined), destinationStep],
  submit: operation<TransferredWork>({
    point: '修改',
    wait: '移库提交中...',
    stays: true,
    send: (work) => call(vodidiBarcode.warehouseTransferMove, transferOf(work)),
  }),
  done: tab<LocalTransfer>({
    title: '已移库',
    list: call(vodidiStorage.warehouseTransferAlreadyList, { inputWay: 'SCAN' }),
    detail: ({ warehouseTransferMoveId }) => call(vodidiStorage.warehouseTransferAlreadyDetail, { warehouseTransferMoveId }),
    showsRow: true,
    headFacts,
    lines: (transfer) => itemsOf(transfer).map((item) => movedLine(item, [{ label: '移入', value: item.warehouseInputName ?? '' }])),
    onDetail: {
      facts: (transfer) => [...headFacts(transfer), ['移出仓', transfer.warehouseOutName], ['移入仓', transfer.warehouseInputName]],
      lines: (transfer) => itemsOf(transfer).map((item) => movedLine(item, courseOf(item))),
    },
    sum: (transfer) => movedTotal(itemsOf(transfer).map(({ transferQuantity }) => transferQuantity)),
  }),
});
