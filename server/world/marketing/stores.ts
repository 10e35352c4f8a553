/*
 * Keeps the stores and the products they sell in two lists in memory, newest first. settle both
 * adds products and updates their values. A product at a store is identified by the store, the
 * goods and the unit, so the same goods can stand there once for each unit. Among the first
 * records, the stores have to come before their products, as settle refuses unknown stores.
 * Promotions are set up with the store ids exported here.
 */
import type { SaleUnit, Store, StoreEntry, StoreProduct, StoreProductEntry } from '@/api/records/marketing/stores';
import { getFlatData } from '@/core/trees';
import { findGoods, type Goods, plainGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { departmentTree } from '../staff';
import { warehouses } from '../warehouses';

/** The company's stores and their products. */

export const stores: Store[] = [];
export const storeProducts: StoreProduct[] = [];
const nextId = idsAfter(71_000);

const saleDepartments = getFlatData(departmentTree('sale'));

/**
 * Looks up the names that belong to the ids. An id that is not found leaves its name undefined and
 * is not refused.
 */
const named = (entry: StoreEntry): Store => ({
  ...entry,
  departmentName: saleDepartments.find(({ value }) => value === String(entry.departmentId))?.label,
  warehouseName: warehouses.find(({ warehouseId }) => warehouseId === String(entry.warehouseId))?.warehouseName,
});

function findStore(id: unknown): Store {
  return stores.find(({ storeId }) => storeId === String(id)) ?? refuse('门店不存在或已被删除');
}

function refuseNameOf({ storeId, storeName }: StoreEntry): void {
  if (stores.some((store) => store.storeName === storeName && store.storeId !== storeId)) throw '门店名称已存在';
}

export function openStore(entry: StoreEntry): Store {
  refuseNameOf(entry);
  const store = { ...named(entry), storeId: nextId() };
  stores.unshift(store);
  return store;
}

export function changeStore(entry: StoreEntry): Store {
  refuseNameOf(entry);
  return Object.assign(findStore(entry.storeId), named(entry));
}

export function closeStore(id: unknown): void {
  const store = findStore(id);
  if (storeProducts.some(({ storeId }) => storeId === store.storeId)) throw '该门店还有商品，不能删除';
  stores.splice(stores.indexOf(store), 1);
}

// Products of the stores

/** The lowest discount rates of some stores. For all others, it is a half of the price. */
const lowestRates: Record<string, number | undefined> = { 9001: 0.85, 9002: 0.7 };

/** The units in which a product is sold: its base unit and its packs. */
const unitsOf = ({ productId, baseUnitName, packings }: Goods): SaleUnit[] => [
  { packingInfoId: `${productId}0`, packingName: baseUnitName, packageValue: undefined, baseUnitName, rate: 0.5 },
  ...packings.map(({ packingId, packingName, packageValue }) => ({
    packingInfoId: packingId,
    packingName,
    packageValue,
    baseUnitName,
    rate: lowestRates[packingId] ?? 0.5,
  })),
];

/**
 * Packing ids can differ between products, so units are compared by name and size. A missing size
 * counts as 1, and Number makes '20' equal to 20.
 */
const isSameUnit = (one: SaleUnit, other: SaleUnit): boolean =>
  one.packingName === other.packingName && Number(one.packageValue ?? 1) === Number(other.packageValue ?? 1);

/** The units that all these products have, each with the highest of their lowest rates. */
export function commonUnits(productIds: unknown[]): SaleUnit[] {
  const [first = [], ...others] = productIds.map((id) => unitsOf(findGoods(id)!));
  return first.flatMap((unit) => {
    const same = others.map((units) => units.find((other) => isSameUnit(unit, other)));
    // The highest rate is the one that holds for every product: 0.85 and 0.7 give 0.85. The
    // packing id remains that of the first product.
    return same.every(Boolean) ? [{ ...unit, rate: Math.max(...[unit, ...same].map((each) => Number(each!.rate))) }] : [];
  });
}

/** Saves values for products at several stores. New products get their usual price. The latest entries come first. */
export function settle({ storeIds, merchandiseBatchs, ...asked }: StoreProductEntry, settled: Partial<StoreProduct>): void {
  // All stores are looked up before the loop begins, so an unknown one is refused before anything
  // is saved.
  for (const { storeId, storeName } of storeIds.map(findStore))
    for (const { productId } of merchandiseBatchs) {
      const goods = findGoods(productId)!;
      const productDTO = plainGoods(goods);
      const unit = unitsOf(goods).find((each) => isSameUnit(each, asked))!;
      const place = storeProducts.findIndex((sold) => sold.storeId === storeId && sold.productId === productId && isSameUnit(sold, unit));
      // Taking the old record out lets it go back in at the front. For a new product sold is
      // undefined, and spreading that adds nothing.
      const [sold] = place < 0 ? [] : storeProducts.splice(place, 1);
      // The order of the spreads decides: the usual values, then what was stored, then what is
      // settled now. An existing product so keeps its id and price unless settled names them, and
      // the fresh id from nextId is passed over. A new pack of 20 at a unit price of 2.5 starts at
      // '50.00'.
      storeProducts.unshift({
        storeMerchandiseId: nextId(),
        storeId,
        storeName,
        ...unit,
        productDTO,
        productId: productDTO.productId,
        classId: productDTO.classId,
        brandId: productDTO.brandId,
        price: (Number(productDTO.unitPrice) * Number(unit.packageValue ?? 1)).toFixed(2),
        ...sold,
        ...settled,
      });
    }
}

export function findStoreProduct(id: unknown): StoreProduct {
  return storeProducts.find(({ storeMerchandiseId }) => storeMerchandiseId === String(id)) ?? refuse('门店商品不存在或已被删除');
}

// The first records

const retail = saleDepartments.find(({ label }) => label === '上海片区')!;

const open = (storeName: string, warehouseId: string, area: string, storeAddress: string): string =>
  String(openStore({ storeName, departmentId: retail.value, warehouseId, storeAddress, province: '310000', city: '310100', area }).storeId);

export const jiading = open('嘉定安亭店', '8001', '310114', '墨玉路28号建材市场B区12号');
export const pudong = open('浦东川沙店', '8001', '310115', '川沙路5288号');
export const minhang = open('闵行莘庄店', '8009', '310112', '莘松路380弄6号');
// The platform leaves out empty fields.
stores.unshift({
  ...named({ storeName: '青浦徐泾店（筹备中）' }),
  storeId: nextId(),
  province: undefined,
  city: undefined,
  area: undefined,
  storeAddress: undefined,
});

/**
 * unit is a place in the result of unitsOf: 0 is the base unit, 1 the first pack.
 */
const sell = (storeIds: string[], productId: string, unit: number, settled: Partial<StoreProduct>): void =>
  settle({ ...unitsOf(findGoods(productId)!)[unit], storeIds, merchandiseBatchs: [{ productId }] }, settled);

sell([jiading, pudong, minhang], '7001', 1, {});
sell([jiading, pudong], '7003', 1, { discountRate: 90 });
sell([jiading], '7002', 1, { discountRate: 88 });
// This product is sold by its base unit.
sell([jiading, minhang], '7004', 0, { discountRate: 95 });
// The key price is present with undefined, so it replaces the usual price that settle works out.
sell([pudong], '7005', 1, { price: undefined, discountRate: 80 });
Object.assign(storeProducts[0]!, { productDTO: undefined, rate: undefined });
