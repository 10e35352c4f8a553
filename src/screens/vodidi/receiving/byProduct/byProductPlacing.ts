import { isYes } from '@/core/flags';
import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import type { Amount } from '@/core/unit/money';
import type { FormField } from '@/components/form/formField';
import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import { extractFirstValues } from '@/stock/outbound/stock';
import { type Placing, type PlacingValues, quantityFact, quantityLeft, sortedOut } from '@/stock/placing/placing';
import { locationField, quantityField } from '@/stock/placing/placingFields';
import { locationsFor } from '@/stock/placing/warehouseLookups';
import { withUnitName } from '@/vocabulary/quantities';
import { loadWarehouses } from '../production/manufactureWarehouses';
import { openOf, planOf, planQuantities } from '../production/openQuantities';
import { byStockType } from '../production/stockTypes';

/** Whether goods were made for a sales order. They must not be put into a warehouse from which anybody can choose. */
const isBound = ({ sourceRelationOrderType, bindingStock }: StockInItem): boolean =>
  sourceRelationOrderType === 'SALES_ORDER' && isYes(bindingStock);

/** How much of a line may come in. Inspectors' records only say what was found, with one of two names for the good part. */
function foundOf({ storageInspectionId }: StockInDocument, item: StockInItem): Amount {
  if (item.noInboundQuantity !== undefined || !storageInspectionId) return item.noInboundQuantity;
  return byStockType(item.stockQuantity === undefined ? 'qualifiedQuantity' : 'stockQuantity')(item);
}

const planField: FormField<PlacingValues> = { type: 'text', title: '计划余量', name: 'planNumber' };

/** How by-products are put away: into the locations that take them. */
export const byProductPlacing: Placing = {
  toReceive: async (items, doc, page) => {
    const planned = await planQuantities(doc, page);
    return items.map((item) => {
      const plan = planOf(item, planned);
      return { ...item, noInboundQuantity: foundOf(doc, item), ...(plan && { planNumber: openOf(plan).planNumber }) };
    });
  },
  loadWarehouses: async (items, rel) => {
    const warehouses = await loadWarehouses(items, rel);
    return items.some(isBound) ? warehouses.filter(({ type }) => type !== 'CHOICE') : warehouses;
  },
  clerksOf: 'chosen',
  loadLocations: locationsFor('COPRODUCT'),
  formOf: (goods, tree) => {
    const planNumber = withUnitName(goods.planNumber, goods.unitName);
    const locations = dispatchApi.formatWarehouseData(tree, goods);
    const location = extractFirstValues(locations);
    return {
      fields: [...(planNumber === undefined ? [] : [planField]), locationField(locations), quantityField(goods)],
      valuesFor: (lines) => ({ planNumber, number: quantityLeft(goods, lines), ...(location.length > 0 && { location }) }),
    };
  },
  describe: (line) => [{ label: '库位', value: line.warehouseName }, quantityFact(line)],
  toSent: ({ warehousingPlanItemId, warehouseName, warehouseTopId, warehouseId, inboundQuantity, clerkId, clerkName }, goods) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseName,
    warehouseTopId,
    warehouseId,
    qualifiedQuantity: inboundQuantity,
    scrapQuantity: 0,
    ...sortedOut(goods, inboundQuantity),
    clerkId,
    clerkName,
  }),
};
