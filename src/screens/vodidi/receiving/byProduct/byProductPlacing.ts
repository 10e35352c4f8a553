import type { FormField } from '@/components/form/formField';
import { dispatchApi } from '../kit/dispatchApi';
import { extractFirstValues } from '../kit/stock';
import type { PlacingSource } from '../placing/GoodsPlacing';
import { locationField, quantityField } from '../placing/placingFields';
import { searchByCondition } from '../placing/warehouseLookups';
import { loadWarehouses, type ManufacturedItem } from '../production/manufactureWarehouses';

/** Goods that were made for a sales order are kept apart from what anybody can choose. */
const isBound = ({ sourceRelationOrderType, bindingStock }: ManufacturedItem): boolean =>
  sourceRelationOrderType === 'SALES_ORDER' && Boolean(bindingStock);

/** How by-products are put away: into the locations that take them. */
export const byProductPlacing: PlacingSource = {
  loadWarehouses: async (items, rel) => {
    const warehouses = await loadWarehouses(items, rel);
    return items.some(isBound) ? warehouses.filter(({ type }) => type !== 'CHOICE') : warehouses;
  },
  loadLocations: ({ value }, items, rel) =>
    searchByCondition(
      items.map(({ productId, subjectId, sourceCompanyId }) => ({
        ...{ parentWarehouse: 0, searcherWarehouseParent: 'COPRODUCT', warehouseId: value, hasChildren: true },
        ...{ sourceProductId: productId, subjectId, sourceCompanyId },
      })),
      rel,
    ),
  formOf: (product: ManufacturedItem, tree) => {
    const locations = dispatchApi.formatWarehouseData(tree, product);
    const location = extractFirstValues(locations);
    const open = Number(product.noInboundQuantity);
    const planned: FormField[] = product.planNumber === undefined ? [] : [{ type: 'text', title: '计划余量', name: 'planNumber' }];
    return {
      fields: [...planned, locationField(locations), quantityField],
      values: {
        planNumber: product.planNumber,
        number: open > 0 ? String(product.noInboundQuantity) : '0',
        ...(location.length > 0 && { location }),
      },
    };
  },
  describe: ({ warehouseName, inboundQuantity }) => [
    { label: '库位', value: warehouseName },
    { label: '入库量', value: inboundQuantity },
  ],
  toSent: ({ warehousingPlanItemId, warehouseName, warehouseTopId, warehouseId, inboundQuantity, clerkId, clerkName }) => ({
    storageInputPlanItemId: warehousingPlanItemId,
    warehouseName,
    warehouseTopId,
    warehouseId,
    qualifiedQuantity: inboundQuantity,
    scrapQuantity: 0,
    clerkId,
    clerkName,
  }),
};
