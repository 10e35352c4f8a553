import type { Restock, RestockEntry } from '@/api/records/specialSales/restocks';
import { toCent } from '@/components/business/paymentTerms';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import { unit } from '@/core/unit';
import type { Partner } from '@/orders/goods/orderRecords';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';

/** How much is bought, from which supplier, and for which location. */
export interface RestockForm {
  supplierName?: Partner;
  /** The path to the location, from its warehouse down. */
  warehouseName?: { label?: string; value?: Chosen<Warehouse>[] };
  price?: Choice;
  businessQuantity?: Choice;
  /** The total price. */
  money?: Choice;
}

/** The total price. Empty until price and quantity are known. */
export function moneyOf({ price, businessQuantity }: RestockForm): string {
  const [each, quantity] = [price?.value, businessQuantity?.value];
  return Number(each) && Number(quantity) ? String(toCent(unit.math.multiply(quantity, each))) : '';
}

/** The purchase as the server takes it. Throws what is wrong with it. */
export function restockBody({ id, unitType, lackQuantity }: Restock, entered: RestockForm, decimals: number): RestockEntry {
  const price = String(entered.price?.value ?? '').trim();
  const quantity = String(entered.businessQuantity?.value ?? '').trim();
  if (priceFault(price, decimals) || price.length > 11) throw `单价格式不正确,请保留${decimals}位小数`;
  const fault = orderQuantityFault(quantity, unitType, '下单量', { wholes: [lackQuantity] });
  if (fault) throw fault;
  const { companyId, relationId, companyName, shortname, connectionFlag, zezevaFlag } = entered.supplierName ?? {};
  const places = entered.warehouseName?.value ?? [];
  const place = places.at(-1);
  return {
    ids: [id],
    dealPrice: price,
    businessQuantity: quantity,
    warehouseId: place?.value,
    warehouseName: place?.label,
    warehouseTopId: places[0]?.warehouseId,
    warehouseType: 'LOCAL_WAREHOUSE',
    supplierEnterpriseId: companyId,
    supplierId: relationId,
    supplierName: companyName || shortname,
    connectionFlag,
    zezevaFlagEnum: zezevaFlag,
  };
}
