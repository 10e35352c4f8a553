import { math } from '@/core/unit/money';
import { stocks, takeAll } from '../stock';
import { warehouses } from '../warehouses';

/** The materials for a piece of finished goods. `bag` is the weight of a bag in kilos, if the material is picked in bags. */
export const recipe: { productId: string; perPiece: number; bag?: number; substitutes?: string[] }[] = [
  { productId: '7400', perPiece: 0.5, substitutes: ['7401', '7404'] },
  { productId: '7405', perPiece: 0.2, bag: 25 },
];

/** The warehouse from which materials are taken automatically after production. */
export const automatic = warehouses.find(({ type }) => type === 'AUTOMATIC_WAREHOUSE')!;

const { warehouseId: topId, childrenWarehouse: areas } = automatic;
const held: [productId: string, placeId: string, stock: number][] = [
  ['7400', topId, 6400],
  ['7401', topId, 1250],
  ['7404', topId, 300],
  ...areas.map(({ warehouseId }): [string, string, number] => ['7405', warehouseId, 900]),
];
stocks.push(...held.map(([productId, placeId, stock]) => ({ productId, placeId, topId, batch: '', stock })));

export const heldAt = (productId: string, placeId: string): number =>
  math.add(...stocks.filter((stock) => stock.productId === productId && stock.placeId.startsWith(placeId)).map(({ stock }) => stock));

/** Takes the materials of finished goods from the stock. The quantities are in picked units, such as bags. */
export function takeMaterials(taken: { productId: unknown; placeId: unknown; count: number }[]): void {
  const bagOf = (id: unknown): number => recipe.find(({ productId }) => productId === String(id))?.bag ?? 1;
  takeAll(
    taken.map(({ productId, placeId, count }) => ({
      productId: String(productId),
      placeId: String(placeId),
      quantity: math.multiply(count, bagOf(productId)),
    })),
  );
}
