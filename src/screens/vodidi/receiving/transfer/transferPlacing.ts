import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { withRel } from '@/components/page/permissions';
import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import { type PlacedLine, type Placing, type PlacingValues, quantityFact } from '@/stock/placing/placing';
import { locationField, quantityField } from '@/stock/placing/placingFields';
import { locationsFor, topWarehousesFor } from '@/stock/placing/warehouseLookups';
import {
  type BatchChoice,
  batchesOf,
  batchFault,
  filledIn,
  hasUnnumbered,
  leftBeside,
  numberedOf,
  proposedQuantity,
} from './transferQuantities';

function batchField(batches: BatchChoice[]): FormField<PlacingValues> {
  const items = numberedOf(batches);
  return {
    type: 'picker',
    title: '批号',
    name: 'batchNo',
    required: items.length > 0 && !hasUnnumbered(batches),
    disabled: !items.length,
    attr: { placeholder: items.length ? '请选择批号' : '无批号', items },
  };
}

/** How goods that come from another warehouse are put away: by the batches that were moved out for the plan. */
export const transferPlacing: Placing = {
  byProduct: ['AUTOMATIC_WAREHOUSE', 'REMOTE_TRANSFER_RETURN'],
  loadWarehouses: topWarehousesFor({
    searcherWarehouseParent: 'MOVE_WAREHOUSE',
    sourceRelationOrderType: 'TRANSFER_ORDER',
    nature: 'LOCAL',
  }),
  loadLocations: locationsFor('PRODUCE'),
  formOf: async (goods, tree, { warehousingPlanSn, type: planType }, rel, others) => {
    const moved = await vodidiStorage.getCanMoveInputBatchAndStock(withRel({ sourceFromNumber: warehousingPlanSn }, rel));
    const batches = leftBeside(batchesOf(moved ?? [], goods), goods, others);
    const transfer = (lines: PlacedLine[]) => ({ item: goods, batches, lines, planType });
    return {
      fields: [locationField(dispatchApi.formatWarehouseData(tree, goods)), batchField(batches), quantityField(goods)],
      // How much is proposed depends on the location, and on the batch.
      valuesFor: () => ({}),
      fillIn: (changed, values, lines) => filledIn(transfer(lines), changed, values),
      wholeOf: ({ batchNo }, lines) => proposedQuantity(transfer(lines), batchNo?.value),
      faultOf: (values, lines) => batchFault(transfer(lines), values),
    };
  },
  describe: (line) => [{ label: '库位', value: line.warehouseName }, { label: '批号', value: line.batchNo || '--' }, quantityFact(line)],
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
