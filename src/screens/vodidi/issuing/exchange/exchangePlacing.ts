import { call } from '@/api/endpoint';
import type { ExchangeItem, ReturnSource } from '@/api/records/issuing/exchanges';
import type { StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { send } from '@/documents/run';
import { reworkPlacing } from '../../receiving/rework/reworkPlacing';
import { firstPlace } from '@/stock/outbound/stock';
import { type Placing, quantityFact } from '@/stock/placing/placing';
import { searchByCondition } from '@/stock/placing/warehouseLookups';
import { openInspected } from './exchangeLines';

const storageSubject = 58;

/** How inspected goods of a return are put away: as much of them as the inspectors have counted. */
export function exchangePlacing(inputOutType: ReturnSource, searcherWarehouseParent: string): Placing {
  const isBought = inputOutType === 'PURCHASE_ORDER';
  const conditionOf = ({ sourceProductId, productId, sourceRelationOrderSn }: StockInItem) => ({
    searcherWarehouseParent,
    inputOutType,
    sourceFromNumber: sourceRelationOrderSn,
    sourceProductId: sourceProductId || productId || '',
  });
  return {
    ...reworkPlacing(searcherWarehouseParent, firstPlace),
    isKeptByArea: isBought,
    toReceive: async (items, { customerId }) =>
      openInspected(items).map((item) => ({
        ...item,
        noInboundQuantity: item.stockQuantity,
        ...(isBought && { sourceCompanyId: customerId }),
      })),
    loadWarehouses: (items, rel) =>
      searchByCondition(
        items.map((item) => {
          const { productId = '', goodsId = '', sourceCompanyId, subjectId = storageSubject } = item;
          const supplier = isBought ? { sourceCompanyId, subjectId: storageSubject } : { subjectId };
          return { ...conditionOf(item), parentWarehouse: '1', hasChildren: false, productId, goodsId, ...supplier };
        }),
        rel,
      ),
    loadLocations: async ({ value }, items, rel) => {
      const found = await searchByCondition(
        items.map((item) => ({
          ...conditionOf(item),
          parentWarehouse: 0,
          hasChildren: true,
          subjectId: item.subjectId,
          warehouseId: value,
        })),
        rel,
      );
      // The chosen warehouse may come with its locations below it.
      return found.flatMap((place) => (String(place.value) === String(value) && place.children?.length ? place.children : [place]));
    },
    accepts: async ({ sourceProductId, productId }, { warehouseId }, rel) =>
      Boolean(await send(call(vodidiStorage.checkoutWarehouse, { sourceProductId: sourceProductId || productId, warehouseId }), rel)),
    excess: '所有的入库量之和不能大于未入库量',
    nothing: '请填写入库商品信息',
    describe: (line) => [{ label: '仓库名称', value: line.warehouseName }, quantityFact(line)],
    toSent: ({ warehousingPlanItemId, inboundQuantity, ...line }, goods) => ({
      storageInspectionItemId: (goods as ExchangeItem).storageInspectionId,
      storageInputPlanItemId: warehousingPlanItemId,
      warehouseName: line.warehouseName,
      warehouseTopId: line.warehouseTopId,
      warehouseId: line.warehouseId,
      qualifiedQuantity: inboundQuantity,
      clerkId: line.clerkId ?? '',
      clerkName: line.clerkName ?? '',
    }),
  };
}
