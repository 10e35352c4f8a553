import { holding, placesIn, stocksOf } from '../world/stock';
import { staff } from '../world/staff';
import { toolingPlaces } from '../world/equipment/toolingPieces';
import { warehouses } from '../world/warehouses';
import type { Body, Handlers } from './handler';
import { page } from './page';
import { keptWarehouses, withChildren } from './receiving/stockIn';

const productsOf = (relations: Body[] = []): string[] => [...new Set(relations.map(({ productId }) => String(productId)))];

/** The warehouses that have the goods in stock, or the locations in one warehouse. */
function getStockAll({ isTop, stockByRelationList, warehouseName = '', ...asked }: Body) {
  const productIds = productsOf(stockByRelationList);
  const held = stocksOf(stockByRelationList?.[0]?.stockType).filter(({ stock: quantity }) => quantity > 0);
  if (!isTop) return holding(placesIn(stockByRelationList?.[0]?.warehouseTopId), productIds, held);
  const holders = keptWarehouses(warehouses).map((warehouse) => ({
    ...warehouse,
    sourceProductIdList: productIds.filter((id) =>
      held.some(({ topId, productId }) => topId === warehouse.warehouseId && productId === id),
    ),
  }));
  return page(
    holders.filter((warehouse) => warehouse.sourceProductIdList.length && warehouse.warehouseName.includes(warehouseName)),
    asked,
  );
}

/** The way from the yard in Anting to a customer in Putuo. */
const track = [
  [121.1612, 31.2901],
  [121.1893, 31.2874],
  [121.2316, 31.2752],
  [121.2788, 31.2655],
  [121.3274, 31.2588],
].map(([longitude = 0, latitude = 0]) => ({ longitude, latitude }));

/** C区, 04架, 06位 of the warehouse 成品仓. */
const lockedLocation = '8001030406';

/** The stock of the warehouses, and the people and vehicles that move it. */
export const stock = {
  vodidiStorage: {
    getStockAll,
    getCanInventoryLossBatchStock: ({ batchStockParam }: Body) =>
      (batchStockParam as Body[]).flatMap(({ sourceProductId, gradeProductId, warehouseId, stockType, batch: asked }) =>
        stocksOf(stockType)
          .filter(({ productId, placeId }) => productId === String(sourceProductId) && placeId === String(warehouseId))
          .filter((held) => !Number(gradeProductId) || held.gradeProductId === String(gradeProductId))
          .filter(({ batch }) => asked === undefined || batch === asked)
          .map((held) => ({ sourceProductId, gradeProductId, warehouseId, batch: held.batch, stock: held.stock })),
      ),
    getWarehoseAllReturn: ({ houseName = '', ...body }: Body) =>
      body['stockSourceType'] === 'MOM_WORK'
        ? toolingPlaces(body)
        : page(
            keptWarehouses(warehouses).filter(({ warehouseName }) => warehouseName.includes(houseName)),
            body,
          ),
    checkoutWarehouse: ({ warehouseId }: Body) => {
      if (String(warehouseId) === lockedLocation) throw '库位已锁定，不能入库';
      return placesIn(warehouseId).map(withChildren);
    },
    selectNearDispatchOverload: () =>
      staff
        .filter(({ positionName }) => ['叉车司机', '装卸工'].includes(positionName))
        .slice(0, 3)
        .map(({ staffId, staffName, staffNo, positionName }) => ({
          staffId,
          staffName,
          staffNo,
          dispatchType: positionName === '装卸工' ? 'LOADER' : 'FORKLIFT',
        })),
    getVehicleTrack: () => track,
  },
} satisfies Handlers;
