import type { Restock, RestockEntry, RestockQuery } from '@/api/records/specialSales/restocks';
import { findGoods } from '../../world/goods';
import { takeStock } from '../../world/stock';
import { warehouses } from '../../world/warehouses';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Goods that a warehouse is short of. */
const lacking: Restock[] = [
  ['7001', 30],
  ['7003', 12.5],
  ['7005', 8],
  ['7002', 240],
  ['7004', 3],
].map(([productId, lackQuantity], index) => {
  const { productName, brandName, className, pic1, unitType, baseUnitName, unitPrice } = findGoods(productId)!;
  return {
    id: String(88001 + index),
    productId: String(productId),
    materialId: String(productId),
    lackQuantity,
    productName,
    brandName,
    categoryName: className,
    productImg: pic1,
    unitType,
    unitName: baseUnitName,
    unitPrice,
  };
});
// The platform leaves out unknown values.
Object.assign(lacking[4]!, {
  unitType: undefined,
  unitName: undefined,
  productImg: undefined,
  brandName: undefined,
  lackQuantity: undefined,
});

/** The restocked goods, the newest first. `sourceId` is the id of the missing goods. */
const records: (Restock & { sourceId: string })[] = [];

function restock({ ids, businessQuantity, dealPrice, supplierName, warehouseId, warehouseTopId, warehouseName }: RestockEntry): void {
  const warehouse = warehouses.find((each) => each.warehouseId === warehouseTopId);
  // Places in different warehouses may have the same name.
  const place = [...new Set([warehouse?.warehouseName, warehouseName])].filter(Boolean).join(' ');
  for (const id of ids) {
    const goods = lacking.find((row) => row.id === id) ?? refuse('该商品已补货，请刷新后重试');
    const { productId, lackQuantity } = goods;
    takeStock({ productId: String(productId), placeId: String(warehouseId) }, -Number(businessQuantity));
    records.unshift({
      ...goods,
      id: String(88501 + records.length),
      sourceId: String(id),
      businessQuantity,
      dealPrice,
      supplierName,
      warehouseName: place,
    });
    goods.lackQuantity = Math.round((Number(lackQuantity) - Number(businessQuantity)) * 10_000) / 10_000;
    if (goods.lackQuantity <= 0) lacking.splice(lacking.indexOf(goods), 1);
  }
}

const rowsOf = ({ type, productId }: Pick<RestockQuery, 'type' | 'productId'>): Restock[] =>
  search<Restock>(type === 'record' ? records : lacking, { productId }).map((row) => ({ ...row, tabValue: type }));

restock({
  ids: ['88003'],
  businessQuantity: '4',
  dealPrice: '18.5',
  supplierName: '杭州青禾建材有限公司',
  warehouseId: '8001010101',
  warehouseTopId: '8001',
  warehouseName: '01位',
  warehouseType: 'LOCAL_WAREHOUSE',
});

/** Restocking of warehouses. */
export const restocks = {
  vodidiOrder: {
    restock,
    restockPage: (body) => page(rowsOf(body), body),
    restockDetail: ({ id, type }) =>
      rowsOf({ type }).find((row) => row.id === id) ??
      records.filter(({ sourceId }) => sourceId === id).map((row) => ({ ...row, tabValue: 'record' as const }))[0],
  },
} satisfies Handlers;
