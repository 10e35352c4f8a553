import { dispatchApi } from '../kit/dispatchApi';
import { extractFirstValues } from '../kit/stock';
import type { PlacingSource } from '../placing/GoodsPlacing';
import { locationField, quantityField } from '../placing/placingFields';
import { allLocations, topWarehousesFor } from '../placing/warehouseLookups';

/** How goods of repair and dismantling are put away: into any location of a warehouse that is meant for them. */
const reworkPlacing = (searcherWarehouseParent: string): PlacingSource => ({
  loadWarehouses: topWarehousesFor({ searcherWarehouseParent }),
  loadLocations: allLocations,
  formOf: (product, tree) => {
    const locations = dispatchApi.formatWarehouseData(tree, product);
    const location = extractFirstValues(locations);
    return {
      fields: [locationField(locations), quantityField],
      values: { number: String(product.noInboundQuantity || 0), ...(location.length > 0 && { location }) },
    };
  },
  describe: ({ warehouseName, inboundQuantity }) => [
    { label: '仓库', value: warehouseName },
    { label: '入库量', value: inboundQuantity },
  ],
  toSent: ({ warehousingPlanItemId, inboundQuantity, ...line }) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseName: line.warehouseName,
    warehouseTopId: line.warehouseTopId,
    warehouseId: line.warehouseId,
    qualifiedQuantity: inboundQuantity,
    clerkId: line.clerkId,
    clerkName: line.clerkName,
    sourceCompanyId: line.sourceCompanyId,
  }),
});

export const defectivePlacing = reworkPlacing('DEFECTIVE_REPAIR');
export const dismantlingPlacing = reworkPlacing('DISASSEMBLE');
