import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import { extractFirstValues } from '@/stock/outbound/stock';
import { type Placing, quantityFact, quantityLeft } from '@/stock/placing/placing';
import { locationField, quantityField } from '@/stock/placing/placingFields';
import { allLocations, topWarehousesFor } from '@/stock/placing/warehouseLookups';

/**
 * How goods of repair and dismantling are put away: into any location of a warehouse that is meant for them. `proposed` chooses the
 * location with which the form begins.
 */
export const reworkPlacing = (searcherWarehouseParent: string, proposed = extractFirstValues): Placing => ({
  loadWarehouses: topWarehousesFor({ searcherWarehouseParent }),
  loadLocations: allLocations,
  formOf: (goods, tree) => {
    const locations = dispatchApi.formatWarehouseData(tree, goods);
    const location = proposed(locations);
    return {
      fields: [locationField(locations), quantityField(goods)],
      valuesFor: (lines) => ({ number: quantityLeft(goods, lines), ...(location.length > 0 && { location }) }),
    };
  },
  describe: (line) => [{ label: '仓库', value: line.warehouseName }, quantityFact(line)],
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
