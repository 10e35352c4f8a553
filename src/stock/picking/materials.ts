import type { Id } from '@/api/endpoint';
import type { UsedMaterial } from '@/api/records/receiving/usedMaterials';
import type { Choice } from '@/components/picker/choice';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import { movedUnit } from '../movedUnit';
import { goodsName } from '../productLabel';

/** Material that is taken from one place. */
export interface Assignment {
  warehouseName: string;
  /** The automatic warehouse, and the location in it. */
  warehouseId?: Id;
  placeId?: Id;
  planCount: number;
  convertUnitName?: string;
  basicProductId?: Id;
  productId?: Id;
}

/** Material that the production of received goods has used up, and the places that it is taken from. */
export interface Material extends UsedMaterial {
  basicProductId?: Id;
  /** The material and its substitutes, the newest first. */
  classGoods?: UsedMaterial[];
  /** Which of `classGoods` is used. */
  selectedIndex: number;
  dataList: Assignment[];
}

const timeOf = ({ createDate }: UsedMaterial): number => (createDate ? unit.timestamp(createDate) : 0);

/** A material with its substitutes. */
export function toMaterial(found: UsedMaterial, substitutes: UsedMaterial[] = []): Material {
  const material = { ...found, basicProductId: found.productId, selectedIndex: 0, dataList: [] };
  if (!substitutes.length) return material;
  const others = substitutes.map((substitute) => ({ ...substitute, createDate: substitute.inboundTime }));
  const classGoods = unit
    .objectArrayReduce<UsedMaterial>([found, ...others], 'productId')
    .sort((one, other) => timeOf(other) - timeOf(one));
  return { ...material, classGoods, selectedIndex: classGoods.findIndex(({ productId }) => productId === found.productId) };
}

/** Uses another variant. That comes from other places, so those of the last one go. */
export const replaceBy = (material: Material, selectedIndex: number): Material => ({ ...material, selectedIndex, dataList: [] });

/** The variant that is used, with its own facts alone. */
export const variantOf = ({ classGoods, selectedIndex, ...material }: Material): UsedMaterial => classGoods?.[selectedIndex] ?? material;

/** The material, named and counted as the variant that is used. */
export const inUse = (material: Material): Material => ({ ...material, ...variantOf(material) });

export function usedProductId(material: Material): Id | undefined {
  const { productId, sourceProductId } = variantOf(material);
  return productId || sourceProductId || material.productId;
}

/** The variant's name, and the ranges that tell it from others of that name. */
export function namesOf(variant: UsedMaterial): string[] {
  const { diameterRangeStr, lengthRangeStr } = variant;
  return [goodsName({ ...variant, productName: getDocumentProductName(variant) }), diameterRangeStr, lengthRangeStr].filter(
    (text): text is string => Boolean(text),
  );
}

/** How much is still to be picked after these assignments: in the material's second unit, if it has one. */
export const countToPick = ({ convertRatio, convertPlanNum, planCount }: UsedMaterial, picked: Assignment[]): number =>
  Math.max(0, unit.math.subtract(convertRatio ? convertPlanNum : planCount, ...picked.map((assignment) => assignment.planCount)));

export function countText({ convertRatio, convertPlanNum, convertUnitName, planCount, unitName }: UsedMaterial): string {
  const converted = convertRatio ? [convertPlanNum, convertUnitName, '/'] : [];
  return [...converted, planCount, unitName].join('');
}

/** How much was assigned to places. */
export const usedText = ({ dataList }: Pick<Material, 'dataList'>): string =>
  `${unit.math.add(...dataList.map(({ planCount }) => planCount))}${dataList[0]?.convertUnitName ?? ''}`;

/** Takes so much of the material from the place at the end of the path. */
export function assignmentOf(material: Material, path: Choice[], planCount: number): Assignment {
  const { basicProductId } = material;
  return {
    warehouseName: path.map(({ label }) => label).join(' '),
    warehouseId: path[0]?.value,
    placeId: path.at(-1)?.value,
    planCount,
    convertUnitName: movedUnit(material).unitName,
    basicProductId,
    productId: usedProductId(material),
  };
}

/** Why so much cannot be taken from a place. `open` is what is still to be picked. */
export function assignmentFault(use: string, open: number, stock: number, excess = '使用量不能大于库存量'): string | undefined {
  if (!isQuantity(use, undefined, { wholes: [open, stock] })) return '使用量输入格式不正确';
  return unit.math.subtract(use, stock) > 0 ? excess : undefined;
}
