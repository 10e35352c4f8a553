import type { LabellingLine } from '@/api/records/scanning/labelling';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { searchByCondition } from '@/stock/placing/warehouseLookups';
import { type Place, withChoice } from '../work/place';

const conditionsOf = ({ subjectId, sourceProductId, productId, bindingStock, sourceRelationOrderType }: LabellingLine) => ({
  hasChildren: true,
  searcherWarehouseParent: 'PRODUCT',
  subjectId: subjectId ?? '',
  sourceProductId: sourceProductId ?? productId ?? '',
  bindingStock: bindingStock ?? ('' as const),
  sourceRelationOrderType: sourceRelationOrderType ?? '',
});

/** The warehouses that take the goods. Their areas are asked for separately. */
export const warehousesFor = async (line: LabellingLine, rel: PermissionRecord): Promise<Choice[]> => {
  const found = await searchByCondition(
    [
      {
        ...conditionsOf(line),
        parentWarehouse: '1',
        searcherWarehouseGuDingZiChan: 'ANY_CONDITION',
        sourceCompanyId: line.customerId ?? '',
        goodsId: line.goodsId ?? '',
        productId: line.productId ?? '',
      },
    ],
    rel,
  );
  return found.map((warehouse) => ({ ...warehouse, children: [] }));
};

/** The chosen warehouse with those of its areas that take the goods. A single area is chosen automatically. */
export async function areasFor(line: LabellingLine, warehouse: Chosen<Warehouse>, rel: PermissionRecord): Promise<Place> {
  const condition = { ...conditionsOf(line), parentWarehouse: warehouse.parentId ?? '0', warehouseId: warehouse.value ?? '' };
  return withChoice({}, 'warehouse', { ...warehouse, children: await searchByCondition([condition], rel) });
}
