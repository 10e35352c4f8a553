import { call } from '@/api/endpoint';
import type { GoodsGrade, GoodsToMove, SortedGoods, SortedTransfer, SortLine, SortOrder } from '@/api/records/scanning/scannedTransfers';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen } from '@/components/form/formField';
import { choices, offeredFirst } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import type { ScannedLine } from '../work/lines';
import { job, type Work, type WorkDocument } from '../work/scanJob';
import { allotted, foundToMove, type OrderedGoods, orderPlace, sameGoods, showMoved } from './goodsToMove';
import { movedTotal } from '../work/shownGoods';

/** The order for which goods are sorted. */
interface SortWork extends WorkDocument {
  items: SortLine[];
}

type SortingWork = Work<OrderedGoods, SortWork>;

const waiting = choices(vodidiStorage.getWaitMoveSnList, 'moveSn', 'moveSn');

const gradesOf = ({ prodOrderProductGradeDtos }: GoodsToMove): GoodsGrade[] => prodOrderProductGradeDtos ?? [];

/** "25mm~27mm": the range of one measure. */
function rangeText(goods: GoodsToMove, measure: string): string | undefined {
  const grade = gradesOf(goods).find(({ type }) => type === measure);
  return grade && [grade.minValue, grade.maxValue].map((value) => `${value ?? ''}${grade.unitName ?? ''}`).join('~');
}

/** Whether a line takes the goods: it must ask for each of their measures, in a range that includes theirs. */
export const takesGrades = ({ childrenAdds }: SortLine, goods: GoodsToMove): boolean =>
  gradesOf(goods).every(({ type, unitName, minValue, maxValue }) =>
    (childrenAdds ?? []).some(
      ({ gradeName, gradeUnitName, gradeMin, gradeMax }) =>
        gradeName === type &&
        (gradeUnitName ?? '') === (unitName ?? '') &&
        Number(gradeMin) >= Number(minValue) &&
        Number(gradeMax) <= Number(maxValue),
    ),
  );

function allot(goods: OrderedGoods, { document, lines }: SortingWork): OrderedGoods {
  const items = (document?.items ?? []).map((item, planIndex) => ({ ...item, planIndex, open: item.canOutCount }));
  const ofProduct = items.filter(({ sourceProductId }) => String(sourceProductId) === String(goods.productId));
  if (!ofProduct.length) throw '这是一条非法指令,请重选移库单后再扫';
  const asking = ofProduct.filter((item) => takesGrades(item, goods));
  if (!asking.length) throw '扫码商品与移库单等级分组不一致,请核实后再扫';
  const taken = allotted(goods, lines, asking, (open, had) => {
    const caption = had ? '出库量不能大于计划量' : '出库量不能大于可移库量';
    return `${caption}${open}${goods.unitName ?? ''}`;
  });
  // The order that gets the goods matters more than the one with which they came.
  return { ...taken, sourceFromSN: items[taken.planIndex ?? -1]?.orderSn || goods.sourceFromSN };
}

const isSamePlace = sameGoods('batchNo');

const sortedLine = (line: ScannedLine<OrderedGoods>, items: SortLine[]): SortedGoods => {
  const { id: outWarehouseId, name: outWarehouseName } = orderPlace(line);
  return {
    orderSn: items[line.planIndex ?? -1]?.orderSn,
    sourceProductId: line.productId,
    productName: line.productName,
    outCount: line.quantity,
    warehouseTopId: line.warehouseTopId,
    outWarehouseId,
    outWarehouseName,
    batch: line.batchNo,
    childrenAdds: gradesOf(line).map(({ type, unitName, minValue, maxValue }) => ({
      gradeName: type,
      gradeUnitName: unitName,
      gradeMax: maxValue,
      gradeMin: minValue,
    })),
    barcodeCodeList: line.barcodeNum,
  };
};

/** Goods that are to be moved are sorted into the groups that their order asks for. */
export const sortingTransfer = job<OrderedGoods, SortWork>({
  name: '分拣移库',
  route: 'sortingTransfer',
  document: {
    title: '移库单号',
    searchName: 'moveSn',
    load: () => waiting,
    open: async ({ label = '', moveItemList }: Chosen<SortOrder>) => ({ sn: label, label, items: moveItemList ?? [] }),
    readAgain: async (document, { permissions }) => {
      const orders: SortOrder[] = await offeredFirst(waiting, permissions.perSearchRel, { moveSn: document.sn });
      const items = orders.find(({ moveSn }) => moveSn === document.sn)?.moveItemList ?? [];
      // The scanned goods know the lines by their places.
      return () => (items.length === document.items.length ? { document: { ...document, items } } : {});
    },
  },
  otherDocument: '您正在更换作业单据,如确定继续出库,前一单据作业内容将删除',
  refusal: ({ document }) => (document ? undefined : '这是一条非法指令,请选移库单后再扫'),
  duplicate: '不能重复扫包装码',
  lookUp: async ({ code, isBack }, page, { document }) => {
    const answer = await page.read(call(vodidiBarcode.scanSortingWarehouseTransfer, { barcodeNum: code, sourceSn: document?.sn }));
    if (!answer) throw '单据号不存在';
    const found = foundToMove(answer, isBack, '该商品尚未检验,请检验后扫码出库');
    const goods = found.goods.map((item) => ({
      ...item,
      diameterRangeStr: rangeText(item, '直径'),
      lengthRangeStr: rangeText(item, '长度'),
    }));
    return { ...found, codeType: 'PRODUCT', goods };
  },
  allot,
  isSame: (one, other) => isSamePlace(one, other) && unit.isEqual(gradesOf(one), gradesOf(other)),
  show: (line) =>
    showMoved(line, `订单号：${line.sourceFromSN ?? ''}`, [
      { label: '库位', value: orderPlace(line).name },
      { label: '批号', value: line.batchNo || '-' },
    ]),
  steps: [],
  submit: operation<SortingWork>({
    point: '修改',
    wait: '分拣移库提交中...',
    stays: true,
    send: ({ document, lines }) =>
      call(vodidiBarcode.sortingWarehouseTransferSubmit, {
        moveSn: document?.sn,
        sortMoveItemList: lines.map((line) => sortedLine(line, document?.items ?? [])),
      }),
  }),
  done: tab<SortedTransfer>({
    title: '已分拣',
    list: call(vodidiStorage.getSortPage, { inputWay: 'OUT_OF_STORAGE', execWay: 'SCAN_SORT_TRANSFER' }),
    detail: noDetail,
    headFacts: ({ moveSn, createDate }) => [
      ['移库单号', moveSn],
      ['时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
    ],
    caption: ({ checkingSn, customerName }) => ({ left: `托运单号：${checkingSn ?? ''}`, right: customerName ?? '' }),
    lines: ({ moveItemList }) =>
      (moveItemList ?? []).map((item) =>
        showMoved({ ...item, quantity: item.outCount }, `订单号：${item.orderSn ?? ''}`, [
          { label: '库位', value: item.outWarehouseName || '-' },
          { label: '批号', value: item.batch || '-' },
        ]),
      ),
    sum: ({ moveItemList }) => movedTotal((moveItemList ?? []).map(({ outCount }) => outCount)),
  }),
});
