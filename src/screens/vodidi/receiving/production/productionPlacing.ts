import { isSame } from '@/core/trees';
import { call, pagedAs, type Params } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { ProductBatches, StockInDocument } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import {
  type PlacedGoods,
  placedOf,
  type Placing,
  type PlacingValues,
  quantityFact,
  quantityLeft,
  type UsedUp,
} from '@/stock/placing/placing';
import { quantityField } from '@/stock/placing/placingFields';
import { locationsFor } from '@/stock/placing/warehouseLookups';
import { loadWarehouses } from './manufactureWarehouses';
import { pickedOf } from '../../scanning/stockIn/pickedMaterials';
import { gradedItems, piecesFault, planQuantities, receivedQuantities, toFirstUnit, toReceive } from './openQuantities';
import { loadMaterials } from '@/stock/picking/automaticStock';
import { placeForm } from './placeForm';

/** The batch numbers of one product, as choices. */
export function batchesOf(products: ProductBatches[] | undefined, productId?: string): Choice[] {
  const own = productId ? products?.find((product) => isSame(product.productId, productId)) : undefined;
  return (own?.batchNoList ?? []).filter((batch) => batch).map((batch) => ({ label: batch!, value: batch }));
}

/** The batch number, as chosen from those that were given where the goods are made. */
const batchField = ({ productId }: PlacedGoods, { warehousingPlanSn }: StockInDocument): FormField<PlacingValues> => ({
  type: 'select',
  title: '批号',
  name: 'batchNo',
  attr: {
    placeholder: '请选择批号',
    searchName: 'batchNo',
    list: pagedAs(momCommon.selectBatchNoByProductIdList, async (params: Params) => {
      const query = { ...params, productIdList: [productId], manufactureSn: warehousingPlanSn };
      return matching(batchesOf(await momCommon.selectBatchNoByProductIdList(query), productId), params['batchNo']);
    }),
  },
});

const usedUp = async (goods: PlacedGoods, quantity: number, rel: PermissionRecord): Promise<UsedUp> => ({
  quantity,
  materials: await loadMaterials([{ ...(goods.inFirstUnit?.line ?? goods), inNumber: toFirstUnit(goods, quantity) }], rel),
});

/**
 * How finished goods are put away: by areas of a warehouse, and by the batches in which they were made. What their
 * production has used up leaves the automatic warehouses at the same time.
 */
export const productionPlacing: Placing = {
  /** If an inspector has sorted the goods, they come in by grades. */
  toReceive: async (items, doc, page) => {
    const planned = await planQuantities(doc, page);
    const longIdList = items.map(({ storageInputPlanItemId }) => storageInputPlanItemId);
    const grades = await page.read(call(vodidiStorage.getInputItemGradeInfoList, { longIdList }));
    return gradedItems(items, grades).map((item) => toReceive(item, planned, Boolean(doc.storageInspectionId)));
  },
  loadWarehouses,
  clerksOf: 'planned',
  loadLocations: locationsFor('PRODUCE'),
  formOf: async (goods, tree, doc, rel) => {
    const { fields, start, fillIn } = placeForm(dispatchApi.formatWarehouseData(tree, goods));
    return {
      fields: (held) => [...fields(held), batchField(goods, doc), quantityField(goods)],
      valuesFor: (lines) => ({ ...start, number: quantityLeft(goods, lines) }),
      fillIn,
      faultOf: ({ number: entered }) => piecesFault(goods, Number(entered?.value)),
      // If the used materials were entered already, they stay.
      used: goods.used ?? (await usedUp(goods, Number(goods.noInboundQuantity), rel)),
    };
  },
  usedUp,
  pickedFor: (goods) =>
    goods.flatMap(({ used, storageInputPlanItemId, sourceRelationOrderSn }) =>
      pickedOf(
        (used?.materials ?? []).map((material) => ({ storageInputPlanItemId, ...material })),
        [{ warehousingPlanItemId: storageInputPlanItemId, sourceRelationOrderSn }],
      ),
    ),
  describe: (line) => [{ label: '仓库', value: line.warehouseName }, quantityFact(line), { label: '批号', value: line.batchNo || '-' }],
  // A warehouse without areas holds the goods itself.
  toSent: ({ warehousingPlanItemId, warehouseTopId, warehouseId = warehouseTopId, warehouseName = '', ...line }, goods, index) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseTopId,
    warehouseId,
    warehouseName: warehouseName.trim(),
    batch: line.batchNo,
    gradeProductId: line.gradeProductId,
    sourceCompanyId: line.sourceCompanyId,
    clerkId: line.clerkId,
    clerkName: line.clerkName,
    ...receivedQuantities(goods, line.inboundQuantity, placedOf(goods.dataList.slice(0, index))),
  }),
};
