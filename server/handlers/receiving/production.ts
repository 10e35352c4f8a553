import { math } from '@/core/unit/money';
import { automatic, heldAt, recipe } from '../../world/receiving/automaticStock';
import { daysAgo, dateTime } from '../../world/dates';
import { findGoods } from '../../world/goods';
import { stockOf } from '../../world/stock';
import type { Body, Handlers } from '../handler';

const describe = (productId: string): Body => {
  const { productName, className, baseUnitName } = findGoods(productId)!;
  return { productId, sourceProductId: productId, productName, className, unitName: baseUnitName, stock: stockOf(productId) };
};

function materialFor(pieces: number, { productId, perPiece, bag }: (typeof recipe)[number]): Body {
  const planCount = math.multiply(pieces, perPiece);
  const inBags = bag && { convertRatio: bag, convertPlanNum: Math.ceil(math.divide(planCount, bag)), convertUnitName: '袋' };
  return { ...describe(productId), planCount, createDate: dateTime(daysAgo(12)), ...inBags };
}

/** The automatic warehouse. For goods in bags, its areas are also given. */
function placesOf({ sourceProductId, convertRatio }: Body): Body[] {
  const { warehouseId, warehouseName, childrenWarehouse } = automatic;
  const place = (id: string, name: string): Body => {
    const stock = heldAt(String(sourceProductId), id);
    const inBags = convertRatio && { stockSwapStockUnitResult: Math.floor(stock / convertRatio) };
    return { warehouseId: id, warehouseName: name, stock, ...inBags };
  };
  const areas = childrenWarehouse.map((area) => place(area.warehouseId, area.warehouseName));
  return [{ ...place(warehouseId, warehouseName), ...(convertRatio && { children: areas }) }];
}

/** The materials that were used for finished goods. */
export const receivingProduction = {
  vodidiStorage: {
    automaticListSearch: ({ items }: Body) => {
      const pieces = math.add(...(items as Body[]).map(({ inNumber }) => inNumber));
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
