import { vodidiOrder } from '@/api/vodidiOrder';
import { choices } from '@/components/form/lookup';
import type { LookUp } from './specialOrders';

/** The customers of made goods, or the suppliers who work on them, by their short names. */
export const customersOfOrders: LookUp = (query) =>
  choices(
    vodidiOrder.getCustomerOrSupplier,
    ({ shortname, companyName }) => shortname || companyName,
    ({ companyId }) => String(companyId ?? ''),
    query,
  );

/** The products that such orders are for. */
export const productsOfOrders: LookUp = (query) =>
  choices(vodidiOrder.queryMerchandiseInfoUseQueryLike, 'productName', 'materialId', query);
