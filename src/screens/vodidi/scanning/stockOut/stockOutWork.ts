import { call } from '@/api/endpoint';
import type { GoodsToIssue, ScanAnswer, ScannedStockOut } from '@/api/records/scanning/scanning';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import type { Page } from '@/documents/operation';
import { agrees, tell } from '../work/choose';
import { sameBy, type ScannedLine } from '../work/lines';
import { placeText } from '../work/place';
import type { Found, Work, WorkDocument } from '../work/scanJob';
import { sentStaff } from '../work/staff';
import { named } from '../work/documents';

/** The plan for which goods are scanned. */
export interface StockOutWork extends WorkDocument, Pick<GoodsToIssue, 'storageOutPlanId' | 'stockPlanId' | 'sourceRelationOrderType'> {}

export type OutWork = Work<GoodsToIssue, StockOutWork>;

/** Whether two scans fall into one line. They don't if the goods lie at different places, or differ in size. */
export const isSameGoods = sameBy<GoodsToIssue>('storageOutPlanItemId', 'warehouseId', 'placeId', 'diameterRangeStr', 'lengthRangeStr');

/** The goods of an answer, with their plan. If the plan's own code was scanned, only its number may be known. */
export function foundGoods({ bo, codeType, documentCode, sponsor }: ScanAnswer<GoodsToIssue>): Found<GoodsToIssue, StockOutWork> {
  const goods = [bo ?? []].flat();
  const [first = {}] = goods;
  const sn = first.sourceFromNumber || documentCode;
  if (!sn || (!goods.length && codeType !== 'DOCUMENT')) return { codeType, goods };
  const { sourceBillName, customerName, departmentName, storageOutPlanId, stockPlanId, sourceRelationOrderType } = first;
  const party = customerName || departmentName || sponsor || '';
  const document = { sn, label: named(sourceBillName, sn), party, storageOutPlanId, stockPlanId, sourceRelationOrderType };
  return {
    codeType,
    document,
    goods: goods.map((item) => ({ inboundSnList: documentCode ? [documentCode] : [], sourceProductId: item.productId, ...item })),
  };
}

/** Goods as the server takes them out. It has other names for the location, and for the plan's line in each kind of plan. */
const sentLine = ({ inboundSnList: _sources, check: _check, reads: _reads, ...line }: ScannedLine<GoodsToIssue>) => ({
  ...line,
  stockOutPlanProductId: line.stockPlanProductId ?? '',
  produceStockOutPlanProductId: line.stockPlanProductId ?? '',
  stockSwapPlanProductId: line.stockPlanProductId,
  _warehouseId: line.warehouseId,
  _warehouseName: line.warehouseName,
  subMidWarehouseName: line.warehouseName,
  warehouseId: line.warehouseTopId,
  warehouseName: placeText(line),
  outPlanCount: line.quantity,
});

/** The fields that all stock-outs have. Each kind names its plan and staff in its own way. */
export const sentWork = ({ document, lines, staff }: OutWork, planType: string) => ({
  common: {
    execWay: 'SCAN',
    planType,
    storageOutPlanId: document?.storageOutPlanId,
    barcodeNum: document?.sn,
    storageOutItemList: lines.map(sentLine),
  } satisfies ScannedStockOut,
  planId: document?.stockPlanId,
  staff: sentStaff(staff),
});

const conditionLine = (line: ScannedLine<GoodsToIssue>): object => ({
  productId: line.productId || line.sourceProductId,
  sourceProductId: line.sourceProductId,
  warehouseId: line.warehouseTopId,
  warehouseName: placeText(line),
  brandName: line.brandName,
  goodsName: line.goodsName || line.className,
  productName: line.productName || line.className,
  outPlanCount: line.quantity,
  inboundSnList: line.inboundSnList,
  goodsId: line.classId || line.goodsId,
  storageOutPlanItemId: line.storageOutPlanItemId,
});

/** Asks the server whether the goods may leave: some are kept for others, and about some the user is warned. */
export const checkStock =
  (planType: string) =>
  async ({ document, lines }: OutWork, page: Page): Promise<boolean> => {
    const body = { storageOutPlanId: document?.storageOutPlanId, planType, storageOutItemList: lines.map(conditionLine) };
    ToastLoading.show('出库提交中...');
    const condition = await page.read(call(vodidiBarcode.scanOutBoundConditionCheck, body)).finally(() => ToastLoading.hide());
    const { warehouseStockMessageEnum: state, message } = condition ?? {};
    if (state === 'SUCCESS') return true;
    if (!state || !message) return false;
    if (state !== 'APPOINT_CUSTOMER_STOCK') return agrees(message);
    await tell(message);
    return false;
  };
