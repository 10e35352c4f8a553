import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { withRel } from '@/components/page/permissions';
import { dispatchApi } from '../kit/dispatchApi';
import type { PlacingSource } from '../placing/GoodsPlacing';
import { locationField, quantityField } from '../placing/placingFields';
import { searchLocations, topWarehousesFor } from '../placing/warehouseLookups';
import type { StockInPlan } from '../stockInRecords';
import { batchesOf, filledIn, hasUnnumbered, type MovedBatch, numberedOf } from './transferQuantities';

function batchField(batches: MovedBatch[]): FormField {
  const items = numberedOf(batches);
  return {
    type: 'picker',
    title: '批号',
    name: 'batchNo',
    required: items.length > 0 && !hasUnnumbered(batches),
    attr: { placeholder: items.length ? '请选择批号' : '无批号', items, disabled: !items.length },
  };
}

/** How goods that come from another warehouse are put away: by the batches that were moved out for the plan. */
export const transferPlacing: PlacingSource<StockInPlan> = {
  byProduct: ['AUTOMATIC_WAREHOUSE', 'REMOTE_TRANSFER_RETURN'],
  loadWarehouses: topWarehousesFor({
    searcherWarehouseParent: 'MOVE_WAREHOUSE',
    sourceRelationOrderType: 'TRANSFER_ORDER',
    nature: 'LOCAL',
  }),
  loadLocations: searchLocations,
  formOf: async (product, tree, { warehousingPlanSn, type }, rel) => {
    const query = withRel({ sourceFromNumber: warehousingPlanSn }, rel);
    const moved = (await vodidiStorage.getCanMoveInputBatchAndStock(query)) as MovedBatch[] | undefined;
    const batches = batchesOf(moved ?? [], product);
    return {
      fields: [locationField(dispatchApi.formatWarehouseData(tree, product)), batchField(batches), quantityField],
      fillIn: (changed, values, lines) => filledIn({ item: product, batches, lines, planType: type }, changed, values),
    };
  },
  describe: ({ warehouseName, batchNo, inboundQuantity }) => [
    { label: '库位', value: warehouseName },
    { label: '批号', value: batchNo || '--' },
    { label: '入库量', value: inboundQuantity },
  ],
  toSent: ({ warehousingPlanItemId, batchNo, inboundQuantity, ...line }) => ({
    batch: batchNo,
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseName: line.warehouseName,
    warehouseTopId: line.warehouseTopId,
    warehouseId: line.warehouseId,
    qualifiedQuantity: inboundQuantity,
    gradeProductId: line.gradeProductId,
    clerkId: '',
    clerkName: '',
    sourceCompanyId: line.sourceCompanyId,
  }),
};
