import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/form/formField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { PlaceableItem, TopWarehouse } from '../placing/placing';
import { toLocations, type WarehouseNode } from '../placing/warehouseLookups';

/** Goods may be made for an order, and bound to it. */
export interface ManufacturedItem extends PlaceableItem {
  sourceRelationOrderType?: string;
  bindingStock?: boolean;
  /** How much the order still plans to yield. */
  planNumber?: number;
}

/** The warehouses, or the locations in one, that meet a condition for each of the goods. */
export async function searchByCondition(conditions: Params[], rel: PermissionRecord): Promise<Choice[]> {
  if (!conditions.length) return [];
  const common = { searcherWarehouseChildren: 'INPUT', searcherWarehouseGuDingZiChan: 'BY_CONDITION', initialize: true };
  const body = conditions.map((condition) => ({ ...common, ...condition })) as unknown as Params;
  const answer = (await vodidiStorage.warehouseAllListSearchByCondition(withRel(body, rel))) as WarehouseNode[] | undefined;
  if (!answer) throw '本地没有储存此商品的仓库';
  return toLocations(answer[0]?.childrenWarehouse ?? []);
}

/** The warehouses that can receive what manufacture orders make. */
export const loadWarehouses = (items: ManufacturedItem[], rel: PermissionRecord): Promise<TopWarehouse[]> =>
  searchByCondition(
    items.map(({ sourceRelationOrderType, productId, goodsId, subjectId, bindingStock, sourceCompanyId }) => ({
      ...{ parentWarehouse: '1', searcherWarehouseParent: 'PRODUCE', hasChildren: false },
      ...{ sourceRelationOrderType, productId, goodsId, sourceProductId: productId, subjectId, bindingStock, sourceCompanyId },
    })),
    rel,
  );
