import type { SoldProduct } from '@/api/records/ordering/shipping';
import type { SpecialQuery } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { partnerName } from '@/vocabulary/partners';
import type { LookUp } from './specialOrders';

/** The customers of made goods, or the suppliers who work on them, by their short names. */
export const customersOfOrders: LookUp = (query) =>
  choices(vodidiOrder.getCustomerOrSupplier, partnerName, ({ companyId }) => companyId ?? '', query);

/** The customers or suppliers of orders for custom-made products. */
export const partnersOfCustomOrders = (query: () => Partial<SpecialQuery> & { rel?: string }): ChoiceLoader =>
  choices(vodidiOrder.getCustomCustomerOrSupplier, partnerName, ({ companyId }) => companyId ?? '', query);

/** The products that orders are for. */
export const productsOfOrders: LookUp = (query) =>
  choices(vodidiOrder.queryMerchandiseInfoUseQueryLike, 'productName', 'materialId', query);

/** The products that orders are for. One product in several units is several choices. */
export const productsByUnit =
  (label: 'productName' | ((product: SoldProduct) => string)): LookUp =>
  (query) =>
    choices(
      vodidiOrder.queryMerchandiseInfoUseQueryLike,
      label,
      ({ materialId, unitId }) => [materialId, unitId].filter(Boolean).join('-'),
      query,
    );
