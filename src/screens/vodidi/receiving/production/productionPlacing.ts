import type { Params } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { Choice, FormField } from '@/components/form/formField';
import { matching } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { dispatchApi } from '../kit/dispatchApi';
import type { PlacingSource } from '../placing/GoodsPlacing';
import { quantityField } from '../placing/placingFields';
import { searchLocations } from '../placing/warehouseLookups';
import type { StockInPlan } from '../stockInRecords';
import { loadWarehouses } from './manufactureWarehouses';
import { placeForm } from './placeForm';

interface ProductBatches {
  productId?: unknown;
  batchNoList?: (string | null)[] | null;
}

/** The batch numbers of one product, as choices. */
export function batchesOf(products: ProductBatches[] | null | undefined, productId: unknown): Choice[] {
  const own = productId ? products?.find((product) => String(product.productId) === String(productId)) : undefined;
  return (own?.batchNoList ?? []).filter((batch) => batch).map((batch) => ({ label: batch!, value: batch }));
}

/** Batches are numbered where the goods are made. */
const batchField = (productId: unknown, { warehousingPlanSn }: StockInPlan, rel: PermissionRecord): FormField => ({
  type: 'select',
  title: '批号',
  name: 'batchNo',
  attr: {
    placeholder: '请选择批号',
    searchName: 'batchNo',
    list: async (params: Params) => {
      const query = withRel({ ...params, productIdList: [productId], manufactureSn: warehousingPlanSn }, rel);
      const products = (await momCommon.selectBatchNoByProductIdList(query)) as ProductBatches[] | undefined;
      return matching(batchesOf(products, productId), params['batchNo']);
    },
  },
});

/** How finished goods are put away: by areas of a warehouse, and by the batches in which they were made. */
export const productionPlacing: PlacingSource<StockInPlan> = {
  loadWarehouses,
  loadLocations: searchLocations,
  formOf: (product, tree, plan, rel) => {
    const { fields, values, fillIn } = placeForm(dispatchApi.formatWarehouseData(tree, product));
    const number = { ...quantityField, attr: { ...quantityField.attr, suffix: product.unitName ?? '' } };
    return {
      fields: [...fields, batchField(product.productId, plan, rel), number],
      values: { ...values, number: String(product.noInboundQuantity || '') },
      fillIn,
    };
  },
  describe: ({ warehouseName, inboundQuantity, batchNo }) => [
    { label: '仓库', value: warehouseName },
    { label: '入库量', value: inboundQuantity },
    { label: '批号', value: batchNo || '-' },
  ],
  // A warehouse without areas holds the goods itself.
  toSent: ({ warehousingPlanItemId, warehouseTopId, warehouseId = warehouseTopId, warehouseName = '', batchNo, ...line }) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseTopId,
    warehouseId,
    warehouseName: warehouseName.trim(),
    batch: batchNo,
    gradeProductId: line.gradeProductId,
    sourceCompanyId: line.sourceCompanyId,
    clerkId: line.clerkId,
    clerkName: line.clerkName,
  }),
};
