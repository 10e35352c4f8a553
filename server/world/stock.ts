import { math } from '@/core/unit/money';
import { findGoods, goods } from './goods';
import { offSiteWarehouses, type Warehouse, warehouses } from './warehouses';

/** What a location holds of a product. Tools have no batches. */
export interface Stock {
  productId: string;
  /** The warehouse, and the location in it. */
  topId: string;
  placeId: string;
  batch: string;
  stock: number;
}

/** Where the parts of a product's stock lie, the same for all. */
const parts: [place: string, batch: string, share: number][] = [
  ['8001010101', 'B1201', 0.3],
  ['8001010101', 'B1202', 0.2],
  ['8001020304', 'B1203', 0.4],
  ['8002010201', 'B1201', 0.1],
];

export const stocks: Stock[] = goods
  .filter(({ stock }) => stock > 0)
  .flatMap(({ productId, classId, stock }) =>
    parts.map(([placeId, batch, share]) => ({
      productId,
      topId: placeId.slice(0, 4),
      placeId,
      batch: classId === '503' ? '' : batch,
      stock: Math.floor(stock * share),
    })),
  );

stocks.push(
  // Tools that the company keeps for itself.
  { productId: '7004', topId: '8007', placeId: '8007010101', batch: '', stock: 18 },
  { productId: '7001', topId: '8101', placeId: '8101010101', batch: 'B1188', stock: 960 },
);

/** Takes goods from a location, or brings them there when there are fewer than none to take. */
export function takeStock(
  { productId, placeId, batch = '' }: Pick<Stock, 'productId' | 'placeId'> & { batch?: string },
  quantity: number,
): void {
  const held = stocks.find((stock) => stock.productId === productId && stock.placeId === placeId && (!batch || stock.batch === batch));
  if (quantity > (held?.stock ?? 0)) throw `${findGoods(productId)?.productName ?? '商品'}库存不足`;
  if (held) held.stock = math.subtract(held.stock, quantity);
  else stocks.push({ productId, placeId, topId: placeId.slice(0, 4), batch, stock: -quantity });
}

/** Those of the locations that hold any of the products, with how much of each. */
export function holding(places: Warehouse[], productIds: string[]): object[] {
  return places.flatMap(({ childrenWarehouse, ...place }) => {
    const below = stocks.filter(({ placeId, productId }) => placeId.startsWith(place.warehouseId) && productIds.includes(productId));
    if (!below.length) return [];
    const stockOf = (id: string): number => math.add(...below.filter(({ productId }) => productId === id).map(({ stock }) => stock));
    const stockMap = Object.fromEntries(productIds.map((id) => [id, stockOf(id)]));
    return [{ ...place, stockMap, stock: stockMap[productIds[0]!], children: holding(childrenWarehouse, productIds) }];
  });
}

export const findWarehouse = (id: unknown): Warehouse | undefined =>
  [...warehouses, ...offSiteWarehouses].find(({ warehouseId }) => warehouseId === String(id));
