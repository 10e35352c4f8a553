import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { InstallItem, OutItem } from '@/api/records/receiving/installation';
import { movedUnit } from '@/stock/movedUnit';
import { isCounted, isNumber } from '@/vocabulary/quantities';

/** A product that can be issued for a line, with what is left to issue of it. */
export interface OutChoice extends InstallItem {
  productInfo: string;
}

/** A line of the outbound or return dialog. */
export interface OutLine {
  item: InstallItem;
  /** The line's own product and those of its class that may take its place. */
  list: OutChoice[];
  /** The place of the issued product in `list`. */
  checkedIndex: number;
  /** How much can be issued or taken back, and how much the user enters. */
  sy_planCount: string;
  productInfoNum: string;
}

const { add, subtract } = unit.math;

/** The unit in which an item is issued. */
export const unitOf = (item: InstallItem): string => movedUnit(item).unitName;

/** Items that are issued in their first unit, whatever other one they have. */
export const inFirstUnit = (items: InstallItem[]): InstallItem[] => items.map((item) => ({ ...item, convertRatio: undefined }));

/** What is still to be issued, in the unit in which the item is counted. 0 if more than planned has left. */
export const remainingOf = (item: InstallItem): string =>
  String(
    Math.max(
      0,
      item.convertRatio
        ? subtract(add(item.convertPlanNum, item.convertUntreadCount), item.convertOutPlanCount)
        : subtract(add(item.planCount, item.untreadCount), item.outPlanCount),
    ),
  );

/** What can still be taken back. */
export const returnableOf = (item: InstallItem): string =>
  String(item.convertRatio ? subtract(item.convertOutPlanCount, item.convertUntreadCount) : subtract(item.outPlanCount, item.untreadCount));

const infoOf = (item: InstallItem): string => getDistinctProductName(item) || item.productAttributes || '--';

const choice = (item: InstallItem): OutChoice => ({ ...item, productInfo: infoOf(item) });

function toLine(item: InstallItem, quantity: string, substitutes?: InstallItem[]): OutLine {
  const list = (substitutes?.length ? substitutes : [item]).map(choice);
  const own = list.findLastIndex(({ sourceProductId }) => sourceProductId === item.sourceProductId);
  return { item, list, checkedIndex: Math.max(0, own), sy_planCount: quantity, productInfoNum: quantity };
}

/** Lines to issue. `substitutes` holds, by product, those of its class that the stock has. */
export const outboundLines = (items: InstallItem[], substitutes: Record<string, InstallItem[] | undefined> = {}): OutLine[] =>
  items.map((item) => toLine(item, remainingOf(item), substitutes[String(item.sourceProductId)]));

export const returnLines = (items: InstallItem[]): OutLine[] => items.map((item) => toLine(item, returnableOf(item)));

/** The first fault in the quantities. Lines of 0 are left out of the submission, but not all of them can be. */
export function outFault(lines: OutLine[], verb: string): string | undefined {
  const entered = lines.filter(({ productInfoNum }) => Number(productInfoNum) !== 0 || productInfoNum.trim() === '');
  if (!entered.length) return `请填写${verb}量`;
  for (const { item, productInfoNum, sy_planCount } of entered) {
    const isWhole = isCounted(movedUnit(item).unitType);
    // The whole rest can always leave, also that of a broken pack.
    const isRest = (!isWhole || Boolean(item.convertRatio)) && productInfoNum === sy_planCount;
    if (!isRest && !isNumber(productInfoNum, { decimals: isWhole ? 0 : 4 }))
      return isWhole ? `${verb}量为正整数` : `${verb}量>0且最大保留4位小数`;
    if (subtract(productInfoNum, sy_planCount) > 0) return `${verb}量不能超过${sy_planCount}`;
  }
  return undefined;
}

/** An issued or returned quantity, with the field names of its request. */
function moved({ convertRatio, storageOutItemId }: InstallItem, quantity: number, verb: '出库' | '退回'): OutItem {
  if (verb === '退回') return { stockOutProductDetailId: storageOutItemId, outQuantity: quantity };
  return { outPlanCount: quantity, ...(convertRatio && { convertRatio, convertOutPlanCount: quantity }) };
}

/** What is issued or taken back of each line, for the request. Throws the first fault. */
export function outItems(lines: OutLine[], verb: '出库' | '退回'): OutItem[] {
  const fault = outFault(lines, verb);
  if (fault) throw fault;
  return lines
    .filter(({ productInfoNum }) => Number(productInfoNum) > 0)
    .map(({ item, list, checkedIndex, productInfoNum }) => ({
      storageOutPlanItemId: item.storageOutPlanItemId,
      storageOutItemId: item.storageOutItemId,
      sourceProductId: list[checkedIndex]?.sourceProductId,
      ...moved(item, Number(productInfoNum), verb),
    }));
}
