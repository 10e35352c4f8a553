import { math } from '@/core/unit/money';
import { findGoods, goods, spareGoods } from './goods';
import { offSiteWarehouses, type Warehouse, warehouses } from './warehouses';

/** The stock of a product in a location. Tools and spare parts have no batches. */
export interface Stock {
  productId: string;
  /** The ids of the warehouse and of the location. */
  topId: string;
  placeId: string;
  batch: string;
  stock: number;
  /** The grade of goods that are sorted by diameter and length. */
  gradeProductId?: string;
}

/** The grades for sorted goods. */
export const grades = [
  { gradeProductId: '9701', productId: '7305', diameterRangeStr: '25mm~27mm', lengthRangeStr: '5m~6m' },
  { gradeProductId: '9702', productId: '7305', diameterRangeStr: '25mm~27mm', lengthRangeStr: '3m~4m' },
];

/** The division of each product's stock among the locations. */
const parts: [place: string, batch: string, share: number][] = [
  ['8001010101', 'B1201', 0.3],
  ['8001010101', 'B1202', 0.2],
  ['8001020304', 'B1203', 0.4],
  ['8002010201', 'B1201', 0.1],
];

export const stocks: Stock[] = [...goods, ...spareGoods]
  .filter(({ firstStock }) => firstStock > 0)
  .flatMap(({ productId, classId, firstStock }) => {
    const groups = grades.filter((grade) => grade.productId === productId);
    return parts.map(([placeId, batch, share], index) => ({
      productId,
      topId: placeId.slice(0, 4),
      placeId,
      batch: ['503', '515'].includes(classId) ? '' : batch,
      stock: Math.floor(firstStock * share),
      ...(groups.length && { gradeProductId: groups[index % groups.length]!.gradeProductId }),
    }));
  });

/** Defective goods, which are counted separately. */
const defects: Stock[] = [
  { productId: '7207', topId: '8001', placeId: '8001010102', batch: 'B1201', stock: 14 },
  // The batch of these goods is unknown.
  { productId: '7207', topId: '8001', placeId: '8001010102', batch: '', stock: 5 },
  { productId: '7001', topId: '8006', placeId: '8006010101', batch: 'B1202', stock: 36 },
  { productId: '7002', topId: '8001', placeId: '8001010101', batch: 'B1202', stock: 26 },
];

export const stocksOf = (stockType?: unknown): Stock[] => (stockType === 'DEFECTIVE' ? defects : stocks);

stocks.push(
  // Tools for the company's own use
  { productId: '7004', topId: '8007', placeId: '8007010101', batch: '', stock: 18 },
  { productId: '7001', topId: '8101', placeId: '8101010101', batch: 'B1188', stock: 960 },
);

/** The stock of a product in all warehouses. */
export const stockOf = (id: unknown, stockType?: unknown): number =>
  math.add(
    ...stocksOf(stockType)
      .filter(({ productId }) => productId === String(id))
      .map(({ stock }) => stock),
  );

const isElsewhere = ({ topId }: Stock): boolean => offSiteWarehouses.some(({ warehouseId }) => warehouseId === topId);

/** What an order can get of a product: the stock of the warehouse elsewhere that was chosen, or that of all own ones. */
export const stockFor = (id: unknown, { warehouseType, warehouseId }: { warehouseType?: unknown; warehouseId?: unknown }): number =>
  math.add(
    ...stocks
      .filter(({ productId }) => productId === String(id))
      .filter((held) => (warehouseType === 'DIFFERENT_WAREHOUSE' ? held.topId === String(warehouseId) : !isElsewhere(held)))
      .map(({ stock }) => stock),
  );

type Place = Pick<Stock, 'productId' | 'placeId' | 'gradeProductId'> & { batch?: string; stockType?: string };

/** Takes goods from one entry after the other. */
function takeInTurn(held: Stock[], quantity: number): void {
  let open = quantity;
  for (const entry of held) {
    const taken = Math.min(open, entry.stock);
    entry.stock = math.subtract(entry.stock, taken);
    open = math.subtract(open, taken);
  }
}

/** Takes goods from a location. A negative quantity adds goods. */
export function takeStock({ productId, placeId, batch = '', gradeProductId, stockType }: Place, quantity: number): void {
  const here = stocksOf(stockType).filter(
    (stock) => stock.productId === productId && stock.placeId === placeId && (!gradeProductId || stock.gradeProductId === gradeProductId),
  );
  const named = here.filter((stock) => stock.batch === batch);
  // Without a batch, goods without one are taken first, then one batch after the other.
  const held = quantity > 0 && !batch ? [...named, ...here.filter((stock) => stock.batch)] : named;
  if (quantity > math.add(...held.map(({ stock }) => stock))) throw `${findGoods(productId)?.productName ?? '商品'}库存不足`;
  if (!held.length) stocksOf(stockType).push({ productId, placeId, topId: placeId.slice(0, 4), batch, gradeProductId, stock: -quantity });
  takeInTurn(held, quantity);
}

/** Takes goods from wherever they lie. */
export const takeAnywhere = (id: unknown, quantity: number): void =>
  takeInTurn(
    stocks.filter(({ productId }) => productId === String(id)),
    quantity,
  );

/** Takes goods from several locations, or none of them if one is missing. */
export function takeAll(taken: readonly (Place & { quantity: number })[]): void {
  const before = [...stocks, ...defects].map((entry) => ({ entry, stock: entry.stock }));
  try {
    taken.forEach(({ quantity, ...place }) => takeStock(place, quantity));
  } catch (refusal) {
    before.forEach(({ entry, stock }) => void (entry.stock = stock));
    throw refusal;
  }
}

interface Holding extends Omit<Warehouse, 'childrenWarehouse'> {
  /** The stock of each product. `stock` is that of the first one. */
  stockMap: Record<string, number>;
  stock?: number;
  children: Holding[];
}

/** The places that have any of the products in stock, with the quantities. */
export function holding(places: Warehouse[], productIds: string[], held = stocks): Holding[] {
  return places.flatMap(({ childrenWarehouse, ...place }) => {
    const below = held.filter(({ placeId, productId }) => placeId.startsWith(place.warehouseId) && productIds.includes(productId));
    if (!below.length) return [];
    const stockOf = (id: string): number => math.add(...below.filter(({ productId }) => productId === id).map(({ stock }) => stock));
    const stockMap = Object.fromEntries(productIds.map((id) => [id, stockOf(id)]));
    return [{ ...place, stockMap, stock: stockMap[productIds[0]!], children: holding(childrenWarehouse, productIds, held) }];
  });
}

export const findWarehouse = (id: unknown): Warehouse | undefined =>
  [...warehouses, ...offSiteWarehouses].find(({ warehouseId }) => warehouseId === String(id));

/** The areas of a warehouse. If it has none, the warehouse itself is given. */
export function placesIn(id: unknown): Warehouse[] {
  const warehouse = findWarehouse(id);
  return warehouse && !warehouse.childrenWarehouse.length ? [warehouse] : (warehouse?.childrenWarehouse ?? []);
}

/** Finds a warehouse or a place in one. The id of a place begins with that of its warehouse. */
export function findPlace(id: unknown): Warehouse | undefined {
  const below = (places: Warehouse[]): Warehouse | undefined => {
    const place = places.find(({ warehouseId }) => String(id).startsWith(warehouseId));
    return !place || place.warehouseId === String(id) ? place : below(place.childrenWarehouse);
  };
  return below([...warehouses, ...offSiteWarehouses]);
}
