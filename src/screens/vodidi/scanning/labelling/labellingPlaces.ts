import type { LabellingLine } from '@/api/labelling';
import type { Choice } from '@/components/form/formField';
import type { PermissionRecord } from '@/components/page/permissions';
import type { TopWarehouse } from '../../receiving/placing/placing';
import { searchByCondition } from '../../receiving/placing/warehouseLookups';

const conditionsOf = ({ subjectId, sourceProductId, productId, bindingStock, sourceRelationOrderType }: LabellingLine) => ({
  hasChildren: true,
  searcherWarehouseParent: 'PRODUCT',
  subjectId: subjectId ?? '',
  sourceProductId: sourceProductId ?? productId ?? '',
  bindingStock: bindingStock ?? ('' as const),
  sourceRelationOrderType: sourceRelationOrderType ?? '',
});

/** The warehouses that take the goods. */
export const warehousesFor = (line: LabellingLine, rel: PermissionRecord): Promise<Choice[]> =>
  searchByCondition(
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

/** The areas of a warehouse that take the goods, each with its locations. */
export const areasFor = (line: LabellingLine, warehouse: TopWarehouse = {}, rel: PermissionRecord): Promise<Choice[]> =>
  searchByCondition([{ ...conditionsOf(line), parentWarehouse: warehouse.parentId ?? '0', warehouseId: warehouse.value ?? '' }], rel);
