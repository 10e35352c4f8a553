import type { OfferedProduct } from '@/api/records/purchasing/demands';
import type { SaleUnit, Store, StoreProduct, StoreProductChange, StoreProductEntry } from '@/api/records/marketing/stores';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';

/** The values for products at several stores: a discount or a price. */
export interface GoodsHead {
  product?: { value?: Chosen<OfferedProduct & { brandId?: string }>[] };
  salesUnitName?: Chosen<SaleUnit>;
  rate?: Choice;
}

export interface StoreValues {
  storeName?: Choice;
}

export type StoreLine = Pick<Store, 'storeId' | 'storeName'>;

/** The stores with one more. Nothing changes if it is listed already. */
export const addStore = (lines: StoreLine[], { storeName }: StoreValues): StoreLine[] =>
  lines.some(({ storeId }) => isSame(storeId, storeName?.value))
    ? lines
    : [...lines, { storeName: storeName?.label, storeId: storeName?.value }];

/** The typed discount in percent. Throws what is wrong with it. */
export function discountOf(typed: Choice | undefined, { rate: lowest }: SaleUnit): string {
  const rate = textOf(typed);
  if (Number(rate) / 100 < Number(lowest ?? 0)) throw `折扣不能低于${unit.percent(lowest)}`;
  return rate;
}

/** The products, their unit and the stores, as they are sent. */
export const goodsBody = ({ product, salesUnitName = {} }: GoodsHead, stores: StoreLine[]): StoreProductEntry => ({
  storeIds: stores.map(({ storeId = '' }) => storeId),
  merchandiseBatchs: (product?.value ?? []).map(({ classId, brandId, productId }) => ({ classId, brandId, productId })),
  packingInfoId: salesUnitName.value as string,
  packingName: salesUnitName.packingName || salesUnitName.label,
  packageValue: salesUnitName.packageValue ?? 1,
});

/** The fields that name a changed product of a store. */
export const changedGoods = (row: StoreProduct): StoreProductChange => ({
  storeId: row.storeId,
  productId: row.productId,
  classId: row.classId,
  brandId: row.brandId,
  storeMerchandiseId: row.storeMerchandiseId,
  packingInfoId: row.packingInfoId,
  ...(row.packingName && { packingName: row.packingName, packageValue: row.packageValue }),
});
