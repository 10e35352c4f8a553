import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { PermissionRecord } from '@/components/page/permissions';
import type { TopWarehouse } from '@/stock/placing/placing';
import { searchByCondition } from '@/stock/placing/warehouseLookups';

/** The warehouses that can receive what manufacture orders make. */
export const loadWarehouses = (items: StockInItem[], rel: PermissionRecord): Promise<TopWarehouse[]> =>
  searchByCondition(
    items.map(({ sourceRelationOrderType, productId, goodsId, subjectId, bindingStock, sourceCompanyId }) => ({
      ...({ parentWarehouse: '1', searcherWarehouseParent: 'PRODUCE', hasChildren: false } as const),
      sourceRelationOrderType,
      productId,
      goodsId,
      sourceProductId: productId,
      subjectId,
      bindingStock,
      sourceCompanyId,
    })),
    rel,
  );
