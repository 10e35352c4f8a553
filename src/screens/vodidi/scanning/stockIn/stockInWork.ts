import type { Worker } from '@/api/records/receiving/dispatch';
import type { GoodsToReceive, StockInScan } from '@/api/records/scanning/scanning';
import type { ReceivedItem } from '@/api/records/receiving/stockIn';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';
import { named } from '../work/documents';
import { showGoods } from '../work/shownGoods';
import { sameBy, type ScannedLine, withListed } from '../work/lines';
import { sentPlace } from '../work/place';
import type { Found, Work, WorkDocument } from '../work/scanJob';
import { nobody } from '../work/staff';

/** The plan with which goods come in. */
export interface StockInWork extends WorkDocument {
  warehousingPlanId?: string;
  inputType?: string;
  /** The warehouse for which the goods are meant. */
  target?: Choice;
  /** The goods came in a container, whose code is the document's number. */
  isContainer?: boolean;
}

export type InWork = Work<GoodsToReceive, StockInWork>;

const isSameLine = sameBy<GoodsToReceive>('storageInputItemId');
const isSameSize = sameBy<GoodsToReceive>('diameterRangeStr', 'lengthRangeStr');
const isSizeOpen = ({ barcodeNum, diameterRangeStr, lengthRangeStr }: GoodsToReceive & { barcodeNum?: string[] }): boolean =>
  barcodeNum?.length === 0 && !diameterRangeStr && !lengthRangeStr;

/** Different sizes of a plan's line stay apart. A document that lists the line may not know the sizes yet. */
export const isSameGoods = (one: GoodsToReceive, other: GoodsToReceive): boolean =>
  isSameLine(one, other) && (isSizeOpen(one) || isSameSize(one, other));

/** Whether less has come in than was planned. */
const isAwaited = ({ planQuantity, alreadyStorageQuantity }: GoodsToReceive): boolean =>
  Number(alreadyStorageQuantity ?? 0) < Number(planQuantity ?? Infinity);

/** Scanned goods with what their document lists now. It tells what has come in, and gives new lines for all that has not. */
export function listedAgain(
  lines: readonly ScannedLine<GoodsToReceive>[],
  listed: readonly GoodsToReceive[],
): ScannedLine<GoodsToReceive>[] {
  const known = lines.map((line) => {
    const now = listed.find((goods) => isSameGoods(goods, line));
    return now ? { ...line, alreadyStorageQuantity: now.alreadyStorageQuantity, listed: now } : line;
  });
  return withListed(known, listed.filter(isAwaited), isSameGoods);
}

/** The document that an answer is about. */
export function documentOf({ documentCode, documentCodeName, sponsor, ...answer }: StockInScan<unknown>): StockInWork | undefined {
  if (!documentCode) return undefined;
  const { warehousingPlanId, inputType, warehouseTopId, warehouseTopName } = answer;
  return {
    sn: documentCode,
    label: named(documentCodeName, documentCode),
    party: sponsor ?? '',
    warehousingPlanId,
    inputType,
    target: warehouseTopId ? { label: warehouseTopName ?? '', value: warehouseTopId } : undefined,
  };
}

export const foundGoods = (answer: StockInScan<GoodsToReceive>): Found<GoodsToReceive, StockInWork> => ({
  codeType: answer.codeType,
  goods: [answer.bo ?? []].flat(),
  document: documentOf(answer),
});

/** What the user is asked if more of a plan's line comes in than was planned. All sizes of the line count together. */
export function surplusQuestion(goods: GoodsToReceive[], { lines }: Pick<InWork, 'lines'>): string | undefined {
  const { add, subtract } = unit.math;
  const surplusOf = (id: GoodsToReceive['storageInputItemId']): number => {
    const isOfLine = (line: GoodsToReceive): boolean => line.storageInputItemId === id;
    const read = goods.filter(isOfLine);
    const counted = lines.filter(isOfLine).map(({ quantity }) => quantity);
    const { planQuantity, alreadyStorageQuantity } = read[0] ?? {};
    return Math.max(0, subtract(add(alreadyStorageQuantity, ...counted, ...read.map(({ num }) => num)), planQuantity));
  };
  const surplus = add(...[...new Set(goods.map(({ storageInputItemId }) => storageInputItemId))].map(surplusOf));
  return surplus > 0 ? `该商品入库量已超计划量：${surplus},是否继续添加？` : undefined;
}

/** Goods to receive as products are shown, with the expected quantity. */
export const showArrival = (line: ScannedLine<GoodsToReceive>): ProductLine => ({
  ...showGoods(
    line,
    named(line.sourceFromName, line.sourceRelationOrderSn || line.sourceFromSN || line.orderSn || ''),
    [
      { label: '计划量', value: line.planQuantity },
      { label: '已入库', value: line.alreadyStorageQuantity },
    ].filter(({ value }) => (value ?? '') !== ''),
  ),
  ...(line.specification && { packageValue: `${line.specification}${line.oldUnitName ?? ''}` }),
});

/** Where a line goes: to the place that was chosen for all lines, or else to the warehouse for which its goods are meant. */
export function placeOf({ place, document }: InWork, { warehouseTopId, warehouseTopName }: GoodsToReceive): ReturnType<typeof sentPlace> {
  const meant = warehouseTopId ? { label: warehouseTopName ?? '', value: warehouseTopId } : document?.target;
  return sentPlace(place ?? { warehouse: meant });
}

/** The quantity in the second unit. An entry from before the count changed no longer holds. */
export const secondQuantity = ({
  convertQuantity,
  convertedOf,
  quantity,
}: Pick<ScannedLine<GoodsToReceive>, 'convertQuantity' | 'convertedOf' | 'quantity'>): string | undefined =>
  convertedOf === quantity ? convertQuantity : undefined;

/** What is wrong with the quantity in the second unit. */
export function secondFault(line: ScannedLine<GoodsToReceive>): string | undefined {
  const text = secondQuantity(line);
  const isRight = !text || (text.length <= 12 && isNumber(text, { decimals: 4, from0: true }));
  return isRight ? undefined : `${line.convertUnitName ?? ''}数量输入格式不正确`;
}

/** A line as the server receives it. All counted goods are good ones. */
export function receivedLine(work: InWork, counted: ScannedLine<GoodsToReceive>): ReceivedItem {
  const { check: _check, listed: _listed, reads: _reads, convertQuantity: _entered, convertedOf: _count, ...line } = counted;
  const { quantity, barcodeNum, warehousingPlanItemId, productInspectionItemId, bomId, batchNo } = line;
  const convertQuantity = secondQuantity(counted);
  return {
    ...line,
    ...placeOf(work, line),
    storageInputPlanItemId: warehousingPlanItemId,
    productInspectionItemId,
    storageInspectionItemId: productInspectionItemId,
    num: quantity,
    qualifiedQuantity: quantity,
    defectiveQuantity: 0,
    scrapQuantity: 0,
    codeList: barcodeNum,
    bomId: bomId ?? '',
    ...(batchNo && { batch: batchNo }),
    ...(convertQuantity && { convertQuantity, convertInboundQuantity: Number(convertQuantity) }),
  };
}

export const workersOf = ({ staff: { forklift, loader } = nobody }: InWork): Worker[] => [
  ...forklift.map(({ staffId, staffName }): Worker => ({ staffId, staffName: staffName ?? '', dispatchType: 'FORKLIFT' })),
  ...loader.map(({ staffId, staffName }): Worker => ({ staffId, staffName: staffName ?? '', dispatchType: 'LOADER' })),
];
