import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { FormField } from '@/components/form/formField';
import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import { type Placing, type PlacingValues, quantityFact, quantityLeft, sortedOut } from '@/stock/placing/placing';
import { locationField, quantityField } from '@/stock/placing/placingFields';
import { allWarehouses } from '@/stock/placing/warehouseLookups';

const batchField: FormField<PlacingValues> = { type: 'input', title: '批号', name: 'batchNo', attr: { maxLen: 50 } };

/** Fields for packs without a fixed quantity: they are told apart by how they are packed, and often by a measure of their own. */
function packingFields({ storageIndefiniteInfoDTO: packing }: StockInItem): FormField<PlacingValues>[] {
  if (!packing?.packageInfo) return [];
  const unitField: FormField<PlacingValues> = { type: 'input', title: '包装单位', name: 'packageName', required: true };
  const { customAttribute } = packing;
  return customAttribute ? [unitField, { type: 'input', title: customAttribute, name: 'customValve' }] : [unitField];
}

/** Goods from outside go wherever there is room, each product into a warehouse of its own if need be. */
export const commodityPlacing: Placing = {
  loadLocations: allWarehouses,
  formOf: (goods, tree) => {
    const { packageInfo, customValve } = goods.storageIndefiniteInfoDTO ?? {};
    return {
      fields: [locationField(dispatchApi.formatWarehouseData(tree, goods)), ...packingFields(goods), quantityField(goods), batchField],
      // An inspector may have named the batch already.
      valuesFor: (lines) => ({ number: quantityLeft(goods, lines), batchNo: goods.batch, packageName: packageInfo, customValve }),
    };
  },
  describe: (line) => {
    const { warehouseName, packageName, customAttribute, customValve, unitName, batchNo } = line;
    return packageName
      ? [
          { label: '仓库', value: warehouseName },
          { label: '包装单位', value: packageName },
          ...(customAttribute ? [{ label: customAttribute, value: customValve }] : []),
          { label: '计量单位', value: unitName ?? '' },
          quantityFact(line),
          { label: '批号', value: batchNo || '-' },
        ]
      : [{ label: '仓库', value: warehouseName }, quantityFact(line), { label: '批次', value: batchNo || '-' }];
  },
  toSent: ({ warehousingPlanItemId, inboundQuantity, batchNo, ...line }, goods) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseTopId: line.warehouseTopId,
    warehouseId: line.warehouseId,
    warehouseName: line.warehouseName,
    batch: batchNo,
    qualifiedQuantity: inboundQuantity,
    ...sortedOut(goods, inboundQuantity),
    packageName: line.packageName,
    customAttribute: line.customAttribute,
    customValve: line.customValve,
    unitName: line.unitName,
  }),
};
