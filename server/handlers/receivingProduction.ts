import { math } from '@/core/unit/money';
import { daysAgo, dateTime } from '../world/dates';
import { findGoods } from '../world/goods';
import { warehouses } from '../world/warehouses';
import type { Body, Handlers } from './handler';

/** What one piece of finished goods uses up. Some of it is picked in bags of so many kilos. */
const recipe: { productId: string; perPiece: number; bag?: number; substitutes?: string[] }[] = [
  { productId: '7400', perPiece: 0.5, substitutes: ['7401', '7404'] },
  { productId: '7405', perPiece: 0.2, bag: 25 },
];

const describe = (productId: string): Body => {
  const { productName, className, baseUnitName, stock } = findGoods(productId)!;
  return { productId, sourceProductId: productId, productName, className, unitName: baseUnitName, stock };
};

function materialFor(pieces: number, { productId, perPiece, bag }: (typeof recipe)[number]): Body {
  const planCount = math.multiply(pieces, perPiece);
  const inBags = bag && { convertRatio: bag, convertPlanNum: Math.ceil(math.divide(planCount, bag)), convertUnitName: '袋' };
  return { ...describe(productId), planCount, createDate: dateTime(daysAgo(12)), ...inBags };
}

const automatic = warehouses.find(({ type }) => type === 'AUTOMATIC_WAREHOUSE')!;

/** The automatic warehouse, and where goods are picked in bags its areas. */
function placesOf({ sourceProductId, convertRatio }: Body): Body[] {
  const { stock } = findGoods(sourceProductId)!;
  const { warehouseId, warehouseName, childrenWarehouse } = automatic;
  const counted = (quantity: number): Body => ({
    stock: quantity,
    ...(convertRatio && { stockSwapStockUnitResult: Math.floor(quantity / convertRatio) }),
  });
  const areas = childrenWarehouse.map((area) => ({
    warehouseId: area.warehouseId,
    warehouseName: area.warehouseName,
    ...counted(stock / childrenWarehouse.length),
  }));
  return [{ warehouseId, warehouseName, ...counted(stock), ...(convertRatio && { children: areas }) }];
}

/** The materials that finished goods have used up. */
export const receivingProduction = {
  vodidiStorage: {
    automaticListSearch: ({ items }: Body) => {
      const pieces = math.add(...(items as Body[]).map(({ noInboundQuantity }) => noInboundQuantity));
      return recipe.map((material) => materialFor(pieces, material));
    },
    selectClassifyItemByProductIds: () =>
      Object.fromEntries(
        recipe.map(({ productId, substitutes = [] }) => [
          productId,
          substitutes.map((id, index) => ({ ...describe(id), inboundTime: dateTime(daysAgo(index * 20)) })),
        ]),
      ),
    selectAutomaticStockMap: ({ warehouseAutomaticChildrenQueryDTOList: queries }: Body) =>
      Object.fromEntries((queries as Body[]).map((query) => [query['sourceProductId'], placesOf(query)])),
  },
} satisfies Handlers;
