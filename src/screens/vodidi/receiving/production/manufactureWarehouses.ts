import type { PermissionRecord } from '@/components/page/permissions';
import type { PlaceableItem, TopWarehouse } from '../placing/placing';
import { searchByCondition } from '../placing/warehouseLookups';

/** Goods may be made for an order, and bound to it. */
export interface ManufacturedItem extends PlaceableItem {
  sourceRelationOrderType?: string;
  bindingStock?: boolean;
  /** How much the order still plans to yield. */
  planNumber?: number;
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
