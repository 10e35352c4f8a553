import { call } from '@/api/endpoint';
import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import { vodidiStorage } from '@/api/vodidiStorage';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { itemsOf } from '@/stock/stockInLines';
import { production, stockInJob } from '../stockIn/stockInJobs';
import { showArrival, type StockInWork } from '../stockIn/stockInWork';
import { sameBy, type ScannedLine } from '../work/lines';
import { type Found, job } from '../work/scanJob';
import { codeFacts, goodsTotal } from '../work/shownGoods';

const isSameLine = sameBy<GoodsToReceive>('storageInputItemId');

/** Adds to goods how much of their plan's lines is still to come. The server may know none of these lines. */
async function withOpenQuantities(goods: GoodsToReceive[], billNo: string, page: Page): Promise<GoodsToReceive[]> {
  const { cid = '' } = appStore.getState().account.userInfo;
  const planned = await Promise.all(
    goods.map(({ sourceRelationOrderSn, sourceFromSN, productId = '', itemId }) =>
      page.read(
        call(vodidiStorage.getPlanItem, {
          billNo,
          orderBillNo: sourceRelationOrderSn || sourceFromSN || '',
          productId,
          itemId: itemId ?? '',
          cid,
        }),
      ),
    ),
  );
  if (planned.every((item) => unit.isEmptyObject(item))) throw '该货品不符合操作指令,请核实后再操作';
  return goods.map((item, index) => ({ ...item, noInboundQuantity: planned[index]?.noInboundQuantity ?? 0 }));
}

/** What the user is asked if more comes than the plan still expects. Throws if a line comes again: it has only one code. */
export function serialQuestion(goods: GoodsToReceive[], { lines }: { lines: readonly GoodsToReceive[] }): string | undefined {
  const isRepeated = (item: GoodsToReceive, index: number): boolean =>
    [...lines, ...goods.slice(0, index)].some((other) => isSameLine(other, item));
  if (goods.some(isRepeated)) throw '该序列码关联包装码已扫码,请勿重复操作！';
  const { add, subtract } = unit.math;
  const surplus = subtract(add(...goods.map(({ num }) => num)), ...goods.map(({ noInboundQuantity }) => noInboundQuantity));
  return surplus > 0 ? `该商品入库量已超划量：${surplus},是否继续添加？` : undefined;
}

const source = { ...production, party: '客户姓名', inputWay: 'SERIAL_CODE_STORAGE' } as const;
const byBoxes = stockInJob(source);

/** Finished goods that are received by their serial codes. */
export const serialStockIn = job<GoodsToReceive, StockInWork>({
  ...byBoxes,
  // The codes decide on the document. Once all of them were taken back, another document can be chosen.
  document: {
    ...byBoxes.document!,
    isLocked: ({ document, lines, isTakenBack }) => lines.length > 0 || (document ? Boolean(document.isContainer) : !isTakenBack),
  },
  lookUp: async (read, page, work): Promise<Found<GoodsToReceive, StockInWork>> => {
    const found = await byBoxes.lookUp(read, page, work);
    if (read.isBack || found.take || found.codeType === 'DOCUMENT') return found;
    return { ...found, goods: await withOpenQuantities(found.goods, found.document?.sn ?? '', page) };
  },
  isSame: isSameLine,
  doubt: serialQuestion,
  show: (line: ScannedLine<GoodsToReceive>) => ({
    ...showArrival(line),
    expandList: codeFacts(line.barcodeNum, line.pageNum, line.packingName),
  }),
  lineRight: undefined,
  sum: goodsTotal,
  done: {
    ...byBoxes.done,
    lines: (doc, page) =>
      (byBoxes.done.lines?.(doc, page) ?? []).map((line, index) => {
        const { codeList, packageQuantity, packageName } = itemsOf(doc)[index] ?? {};
        return { ...line, expandList: codeFacts(codeList, packageQuantity, packageName) };
      }),
  },
});
