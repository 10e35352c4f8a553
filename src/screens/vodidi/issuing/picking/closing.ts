import { isKnown } from '@/core/unit/money';
import type { ClosedMaterial, MaterialClosing } from '@/api/records/issuing/material';
import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import { itemsOf } from '../stockOutLines';

const { add, divide, round, subtract } = unit.math;

/** Material of a plan that is being closed, with the entered quantities. */
export interface ClosingRow {
  /** One line of the plan. Projects close all lines of a product together. */
  lines: StockOutItem[];
  scrapCount: string;
  otherCount: string;
}

export type Figure = 'planCount' | 'outPlanCount' | 'untreadCount' | 'convertPlanNum' | 'convertOutPlanCount' | 'convertUntreadCount';

const netIssued = ({ outPlanCount, untreadCount }: StockOutItem): number => subtract(outPlanCount, untreadCount);

export function closingRows(items: StockOutItem[], isByProduct: boolean): ClosingRow[] {
  const groups = new Map<unknown, StockOutItem[]>();
  for (const item of items) {
    const key = isByProduct ? String(item.productId) : item;
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return [...groups.values()].map((lines) => ({ lines, scrapCount: '', otherCount: '' }));
}

/** The least quantity of offcuts that has to come back, if manufacturing knows it. */
export const leastOffcut = ({ lines }: ClosingRow): number | undefined => lines[0]?.mesEdgeMaterial;

/** Whether offcuts can be entered: only some materials leave them, and only if they were issued. */
export const leavesOffcut = (row: ClosingRow): boolean =>
  row.lines.some((line) => netIssued(line) > 0 && (Number(line.cornerRatio) > 0 || Number(line.mesEdgeMaterial) > 0));

/** The loss: what left beyond the plan, without the offcuts, which are weighed, and all spoilt material, however much came back. */
export function lossOf(row: ClosingRow): number {
  const { lines, scrapCount, otherCount } = row;
  const offcut = divide(scrapCount, Number(lines[0]?.weightSwapScale) || 1);
  const excess = subtract(add(...lines.map(netIssued)), ...lines.map(({ planCount }) => planCount), offcut);
  return round(add(Math.max(0, excess), otherCount), 6);
}

const isAmount = (text: string): boolean => isQuantity(text.trim(), undefined, { decimals: 6 });

/** Why the plan cannot be closed with these figures. */
export function closingFault(rows: ClosingRow[]): string | undefined {
  const cut = rows.filter(leavesOffcut);
  if (!cut.every(({ scrapCount }) => isAmount(scrapCount))) return '边角料输入格式不正确';
  const short = cut.find((row) => Number(row.scrapCount) < (leastOffcut(row) ?? 0));
  if (short) return `【${short.lines[0]?.productName}】边角料数量不能小于mes边角料的物料数量${leastOffcut(short)}`;
  return rows.some(({ otherCount }) => otherCount && Number(otherCount) !== 0 && !isAmount(otherCount))
    ? '其它废品输入格式不正确'
    : undefined;
}

/** Divides offcuts among the lines. No line gives more offcuts than was issued of it, but the last one takes the rest. */
export function spreadOffcut(offcut: number, lines: StockOutItem[]): number[] {
  let rest = offcut;
  return lines.map((line, place) => {
    const share = place === lines.length - 1 ? rest : Math.min(rest, Math.max(0, netIssued(line)));
    rest = subtract(rest, share);
    return share;
  });
}

/** A closed row as the server takes it, line by line. The first line has the whole loss. */
const closedLines = (row: ClosingRow): ClosedMaterial[] => {
  const offcuts = spreadOffcut(Number(row.scrapCount), row.lines);
  return row.lines.map((line, place) => ({
    offcut: offcuts[place] ?? 0,
    ullage: place ? 0 : lossOf(row),
    storageOutPlanItemId: line.storageOutPlanItemId,
    weightSwapScale: line.weightSwapScale ?? 0,
    cornerRatio: line.cornerRatio ?? 0,
    reallyOutDecimal: line.planCount,
    productId: line.productId,
    productName: line.productName,
    ...(isKnown(line.mesEdgeMaterial) && { edgeMaterialProductId: line.productId }),
  }));
};

export function toClosing(plan: StockOutDocument, rows: ClosingRow[], isProject: boolean): MaterialClosing {
  const items = itemsOf(plan);
  const closed = rows.flatMap(closedLines);
  const storagePlanOffFormList = items.flatMap(
    (item) => closed.find((line) => line.storageOutPlanItemId === item.storageOutPlanItemId) ?? [],
  );
  const commodityQuantity = items.length;
  const { storageOutPlanId } = plan;
  return {
    ...(!isProject && { commodityQuantity }),
    storagePlanFormList: [{ storageOutPlanId, planType: 'PRODUCTION_ORDER', commodityQuantity, storagePlanOffFormList }],
  };
}
