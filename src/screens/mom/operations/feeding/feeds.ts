import type { Feed, FeedingLine, FeedingRecord, ScannedFeed, ScannedPack } from '@/api/records/mom/feeding';
import { type Amount, math } from '@/core/unit/money';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

/** The quantity that is still to be fed. Below 0 if too much was fed. */
const restOf = ({ planUse, alreadyUse }: FeedingLine): number => math.subtract(planUse, alreadyUse);

/** The quantity that the form proposes. */
export const plannedRest = (line: FeedingLine): string => String(Math.max(0, restOf(line)));

/** The quantity that is missing from the plan. 0 if enough or too much was fed. */
export const lackOf = (line: FeedingLine): number => Math.max(0, restOf(line));

/** By how much a quantity that is fed by hand goes beyond the plan. */
export const excessByHand = (line: FeedingLine, quantity: number): number =>
  Math.max(0, math.subtract(quantity, Math.max(0, restOf(line))));

/** By how much a quantity from a pack goes beyond the plan. What was fed too much before counts, too. */
export const excessByScan = (line: FeedingLine, quantity: number): number => Math.max(0, math.subtract(quantity, restOf(line)));

/** The orders that the material is for: those that still need some, or all of them once too much was fed. */
function shares({ alreadyUse }: FeedingLine, { planUse, orderSnInfoDtoList }: FeedingLine) {
  const isOver = Number(planUse ?? 0) < Number(alreadyUse ?? 0);
  const taken = (orderSnInfoDtoList ?? []).filter((share) => isOver || Number(share.planUse ?? 0) >= Number(share.alreadyUse ?? 0));
  return {
    feedingManagementIdList: taken.flatMap(({ feedingManagementId }) => feedingManagementId ?? []),
    feedingManagementIdItemList: taken.flatMap(({ feedingManagementItemId }) => feedingManagementItemId ?? []),
  };
}

const feedOf = (
  line: FeedingLine,
  planned: FeedingLine,
): Omit<Feed, 'quantity' | 'overUse' | 'materialId' | 'materialName' | 'unitName'> => ({
  mainId: line.id,
  id: line.id,
  lineSchedulingId: planned.lineSchedulingId,
  productName: line.productName,
  manufactureId: line.manufactureId,
  productId: line.productId,
  planUse: line.planUse,
  receiveSn: line.receiveSn,
  unitType: line.unitType,
  ...shares(line, planned),
});

export const feedByHand = (line: FeedingLine, quantity: number, planned = line): Feed => ({
  ...feedOf(line, planned),
  materialId: line.materialId,
  materialName: line.materialName,
  unitName: line.unitName,
  quantity,
  overUse: excessByHand(line, quantity),
});

export function feedFromPack(line: FeedingLine, pack: ScannedPack, quantity: number, planned = line): ScannedFeed {
  const { materialId, materialName, unitName, oldUnitName, packagingCode, standardQuantity } = pack;
  const packageName = `${unitName ?? ''}/${packagingCode ?? ''}`;
  return {
    ...pack,
    feedingManagementId: planned.id,
    scanMaterialId: materialId,
    scanMaterialName: materialName,
    unitName: oldUnitName,
    ...feedOf(line, planned),
    ...(packagingCode && { packageInfo: `${standardQuantity ?? 0}${packageName}`, packageName }),
    quantity,
    overUse: excessByScan(line, quantity),
  };
}

/** The fed quantity. Throws if it is no valid quantity, or more than the pack holds. What the form has `proposed` is taken. */
export function fedQuantity(entered: unknown, unitType?: string, most?: number, unitName = '', proposed?: Amount): number {
  const text = String(entered ?? '').trim();
  if (!fitsQuantity(text, unitType, { decimals: 6, wholes: [proposed] }))
    throw `投料量大于零11位以下的${isCounted(unitType) ? '正整数' : '数字(最多六位小数)'}`;
  if (most !== undefined && Number(text) > most) throw `投料量不能大于物料剩余量${most}${unitName}`;
  return Number(text);
}

/** The material of a record, with its quantities summed up. Other materials that the record lists are left out. */
export function lineOf({ feedingManagementItemDtoList, ...record }: FeedingRecord): FeedingLine {
  const { materialName: own } = record;
  const items = feedingManagementItemDtoList?.filter(({ materialName }) => !own || !materialName || materialName === own);
  if (!items?.length) return record;
  const sum = (name: 'planUse' | 'alreadyUse'): number => math.add(...items.map((item) => item[name]));
  return { ...record, planUse: sum('planUse'), alreadyUse: sum('alreadyUse') };
}
