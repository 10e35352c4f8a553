import type {
  BatchQuery,
  BatchStockQuery,
  HeldBatch,
  ReturnPlaceQuery,
  StockPlaceQuery,
  StockRelation,
  StockWarehouse,
} from '@/api/records/receiving/stock';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/picker/choice';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { send } from '@/documents/run';
import { toLocations } from '../placing/warehouseLookups';
import type { BatchStock } from './stock';
import type { OutItem } from './stockOut';

const stockTypes: Record<string, string | undefined> = { Short: 'CORNER', Shoddy: 'DEFECTIVE' };

/** An item as look-ups of stock name it. Its `stockType` follows from its source, or else from the screen. */
export const stockRelation = (item: OutItem, { stockType = 'QUALIFIED' }: BatchQuery = {}): StockRelation => ({
  productId: item.sourceProductId || item.productId || '',
  relationOrderId: item.sourceRelationOrderId,
  relationOrderType: item.sourceRelationOrderType,
  stockType: stockTypes[item.sourceType ?? ''] ?? stockType,
  sourceCompanyId: item.sourceCompanyId ?? '',
  sourceProductId: item.sourceProductId ?? '',
  sourceRelationOrderSn: item.sourceRelationOrderSn ?? '',
  relationOrderSn: item.relationOrderSn ?? '',
  sourceType: item.sourceType ?? '',
  productCode: item.productCode ?? null,
});

const treeOf = (answer: PageAnswer<StockWarehouse>): Choice[] => toLocations(readPage(answer).rows);

/** The locations of a warehouse that hold the item, with their stock. */
export const stockLocations = async (
  item: OutItem,
  warehouse: Choice,
  query: Pick<StockPlaceQuery, 'planType' | 'sourceType'>,
  rel: PermissionRecord,
  about: Partial<StockRelation> = {},
): Promise<Choice[]> => {
  const stockByRelationList = [{ ...stockRelation(item), warehouseTopId: warehouse.value, ...about }];
  return treeOf(await send(call(vodidiStorage.getStockAll, { isTop: false, isRelation: false, ...query, stockByRelationList }), rel));
};

/** The locations of a warehouse to which an issued item can go back. */
export const checkoutWarehouse = async (params: ReturnPlaceQuery, rel: PermissionRecord): Promise<Choice[]> =>
  treeOf(await send(call(vodidiStorage.checkoutWarehouse, params), rel));

const batchValue = ({ sourceProductId = '', gradeProductId = '', warehouseId = '', batch }: HeldBatch): string =>
  `${sourceProductId}${gradeProductId}${warehouseId}${batch ?? ''}`;

/** Batches as a picker offers them, each once. */
export const batchChoices = (batches: HeldBatch[]): BatchStock[] =>
  unit.objectArrayReduce(
    batches.map((batch) => ({ ...batch, label: batch.batch ?? '', value: batchValue(batch) })),
    'value',
  );

/** The stock of each batch at a location. `params` name the goods. */
export const getCanInventoryLossBatchStock = async (params: BatchStockQuery, rel: PermissionRecord): Promise<BatchStock[]> =>
  batchChoices((await send(call(vodidiStorage.getCanInventoryLossBatchStock, params), rel)) ?? []);
