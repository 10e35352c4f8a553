import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { PickedMaterial, StockCheck } from '@/api/records/receiving/usedMaterials';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { toLocations } from '../placing/warehouseLookups';
import { type Assignment, inUse, type Material, toMaterial, usedProductId } from './materials';
import type { PickingPlaces } from './pickingPlaces';

/** The materials that the production of these goods has used up. `inNumber` is how much of the goods comes in now. */
export async function loadMaterials(goods: (StockInItem & { inNumber: Amount })[], rel: PermissionRecord): Promise<Material[]> {
  const items = goods.map((item) => ({ ...item, noInboundQuantity: item.inNumber }));
  const found = (await vodidiStorage.automaticListSearch(withRel({ items }, rel))) ?? [];
  if (!found.length) return [];
  const query = { sourceProductIds: found.map(({ productId }) => productId), selectClassifyProduct: false };
  // oxlint-disable-next-line local/unknown-is-not-none -- without substitutes, the materials themselves are known.
  const substitutes = await vodidiStorage.selectClassifyItemByProductIds(withRel(query, rel)).catch((message: unknown) => {
    unit.Toast.show(message);
    return undefined;
  });
  return found.map((material) => toMaterial(material, substitutes?.[String(material.productId)]));
}

/** The automatic warehouses that have a material, and the only one if there is no choice. */
export interface MaterialPlaces {
  places: Choice[];
  only: Choice[];
}

export async function loadPlaces(material: Material, warehouseTopId: string | undefined, rel: PermissionRecord): Promise<MaterialPlaces> {
  const { convertRatio } = material;
  const { swapScale } = inUse(material);
  const sourceProductId = usedProductId(material);
  const query = {
    warehouseAutomaticChildrenQueryDTOList: [{ sourceProductId, convertRatio, swapScale }],
    ...(warehouseTopId !== undefined && { warehouseTopId }),
  };
  const answer = await vodidiStorage.selectAutomaticStockMap(withRel(query, rel));
  const found = answer?.[String(sourceProductId)] ?? [];
  const places = toLocations(found);
  return { places, only: found.length === 1 && !found[0]?.children ? places : [] };
}

/** The stock that a place has left after the assignments so far. */
export function stockLeft({ convertRatio }: Material, place: Chosen<Warehouse>, taken: Assignment[]): number {
  const stock = convertRatio ? place.stockSwapStockUnitResult : place.stock;
  return unit.math.subtract(stock, ...taken.filter(({ placeId }) => placeId === place.value).map(({ planCount }) => planCount));
}

/** An assignment as the server reads it. */
export const stockEntry = (
  { basicProductId, productId, warehouseId, placeId, planCount }: Assignment,
  warehouseTopId = warehouseId,
): PickedMaterial => ({
  basicProductId,
  sourceProductId: productId || basicProductId,
  warehouseTopId,
  warehouseId: placeId,
  outCount: planCount,
});

/** Asks whether the stock allows one more assignment of a material. */
export const stockCheckBody = (
  added: Assignment,
  others: Assignment[],
  { offered, chosen }: Pick<PickingPlaces, 'offered' | 'chosen'>,
): StockCheck => ({
  warehouseTopIds: offered.map(({ value }) => value),
  stockOutType: 'PRODUCTION_AUTOMATIC_OUTBOUND',
  execWayEnum: 'APP',
  warehouseStockCheckList: [stockEntry(added)],
  excludeStockList: others.map((other) => stockEntry(other, chosen)),
});
