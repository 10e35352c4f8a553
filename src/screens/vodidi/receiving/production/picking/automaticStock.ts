import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/form/formField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { toLocations, type WarehouseNode } from '../../placing/warehouseLookups';
import type { StockInItem } from '../../stockInRecords';
import { type Assignment, inUse, type Material, toMaterial, usedProductId, type Variant } from './materials';
import type { PickingPlaces } from './pickingPlaces';

/** What the production of these goods has used up. */
export async function loadMaterials(items: StockInItem[], rel: PermissionRecord): Promise<Material[]> {
  const found = ((await vodidiStorage.automaticListSearch(withRel({ items }, rel))) ?? []) as Variant[];
  if (!found.length) return [];
  const query = { sourceProductIds: found.map(({ productId }) => productId), selectClassifyProduct: false };
  const substitutes = (await vodidiStorage.selectClassifyItemByProductIds(withRel(query, rel)).catch((message: unknown) => {
    unit.Toast.show(message);
  })) as Record<string, Variant[]> | undefined;
  return found.map((material) => toMaterial(material, substitutes?.[String(material.productId)]));
}

interface StockPlace extends Choice {
  stock?: number;
  /** The same in the unit in which the material is picked. */
  stockSwapStockUnitResult?: number;
}

/** The automatic warehouses that have the material, and the only one if there is no choice. */
export async function loadPlaces(material: Material, warehouseTopId: unknown, rel: PermissionRecord) {
  const { convertRatio } = material;
  const { swapScale } = inUse(material);
  const sourceProductId = usedProductId(material);
  const query = {
    warehouseAutomaticChildrenQueryDTOList: [{ sourceProductId, convertRatio, swapScale }],
    ...(warehouseTopId !== undefined && { warehouseTopId }),
  };
  const answer = (await vodidiStorage.selectAutomaticStockMap(withRel(query, rel))) as Record<string, WarehouseNode[]> | undefined;
  const found = answer?.[String(sourceProductId)] ?? [];
  const places = toLocations(found);
  return { places, only: found.length === 1 && !found[0]?.children ? places : [] };
}

/** What a place has left beside what is taken from there already. */
export function stockLeft({ convertRatio }: Material, place: StockPlace, taken: Assignment[]): number {
  const stock = convertRatio ? place.stockSwapStockUnitResult : place.stock;
  return unit.math.subtract(stock, ...taken.filter(({ placeId }) => placeId === place.value).map(({ planCount }) => planCount));
}

/** An assignment as the server reads it. */
export const stockEntry = ({ basicProductId, productId, warehouseId, placeId, planCount }: Assignment, warehouseTopId = warehouseId) => ({
  basicProductId,
  sourceProductId: productId || basicProductId,
  warehouseTopId,
  warehouseId: placeId,
  outCount: planCount,
});

/** Asks whether the stock allows one more assignment of a material. */
export function stockCheckBody(
  added: Assignment,
  others: Assignment[],
  { offered, chosen }: Pick<PickingPlaces, 'offered' | 'chosen'>,
): Params {
  return {
    warehouseTopIds: offered.map(({ value }) => value),
    stockOutType: 'PRODUCTION_AUTOMATIC_OUTBOUND',
    execWayEnum: 'APP',
    warehouseStockCheckList: [stockEntry(added)],
    excludeStockList: others.map((other) => stockEntry(other, chosen)),
  };
}
