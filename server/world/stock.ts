import { math } from '@/core/unit/money';
import { findGoods, goods } from './goods';
import { type Warehouse, warehouses } from './warehouses';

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

/** Takes goods from a location, or brings them there when there are fewer than none to take. */
export function takeStock(
  { productId, placeId, batch = '' }: Pick<Stock, 'productId' | 'placeId'> & { batch?: string },
  quantity: number,
): void {
  const held = stocks.filter((stock) => stock.productId === productId && stock.placeId === placeId && (!batch || stock.batch === batch));
  if (quantity > math.add(...held.map(({ stock }) => stock))) throw `${findGoods(productId)?.productName ?? '商品'}库存不足`;
  if (!held.length) {
    const first = { productId, placeId, topId: placeId.slice(0, 4), batch, stock: 0 };
    stocks.push(first);
    held.push(first);
  }
  // Where no batch is named, one after the other is used up.
  let open = quantity;
  for (const entry of held) {
    const taken = Math.min(open, entry.stock);
    entry.stock = math.subtract(entry.stock, taken);
    open = math.subtract(open, taken);
  }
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

export const findWarehouse = (id: unknown): Warehouse | undefined => warehouses.find(({ warehouseId }) => warehouseId === String(id));
