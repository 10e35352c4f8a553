import type { StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Warehouse, WarehouseCondition } from '@/api/records/receiving/warehouses';
import type { Choice } from '@/components/picker/choice';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { TopWarehouse } from './placing';
import { firstFilled } from '@/core/firstFilled';

/** The tree as a picker reads it. */
export const toLocations = (nodes: Warehouse[]): Choice[] =>
  nodes.map(({ children, childrenWarehouse, ...node }) => ({
    ...node,
    label: node.warehouseName,
    value: node.warehouseId,
    children: toLocations(firstFilled(children, childrenWarehouse)),
  }));

type Condition = Omit<WarehouseCondition, 'searcherWarehouseChildren' | 'initialize'>;

/** The warehouses, or the locations in one, that meet a condition for each of the goods. The server may not answer if there are none. */
export async function findByCondition(conditions: Condition[], rel: PermissionRecord): Promise<Choice[] | undefined> {
  if (!conditions.length) return [];
  const common = { searcherWarehouseChildren: 'INPUT', searcherWarehouseGuDingZiChan: 'BY_CONDITION', initialize: true };
  const all = conditions.map((condition) => ({ ...common, ...condition }));
  // The permission travels with the list as a member of it.
  const answer = await vodidiStorage.warehouseAllListSearchByCondition(withRel(all, rel));
  return answer && toLocations(answer[0]?.childrenWarehouse ?? []);
}

/** The same, where goods that no place takes are refused. */
export async function searchByCondition(conditions: Condition[], rel: PermissionRecord): Promise<Choice[]> {
  const found = await findByCondition(conditions, rel);
  if (!found) throw '本地没有储存此商品的仓库';
  return found;
}

const goodsOf = ({ productId, subjectId, sourceCompanyId }: StockInItem) => ({ sourceProductId: productId, subjectId, sourceCompanyId });

/** Loads the warehouses that can receive goods on this occasion. */
export const topWarehousesFor =
  (occasion: Pick<WarehouseCondition, 'searcherWarehouseParent' | 'sourceRelationOrderType' | 'nature'>) =>
  (items: StockInItem[], rel: PermissionRecord) =>
    searchByCondition(
      items.map((item) => {
        const { productId, goodsId } = item;
        return { ...goodsOf(item), parentWarehouse: '1', hasChildren: false, productId, goodsId, ...occasion };
      }),
      rel,
    );

/** Loads those locations of a warehouse that take the goods. */
export const locationsFor =
  (searcherWarehouseParent: string) =>
  ({ value }: TopWarehouse, items: StockInItem[], rel: PermissionRecord): Promise<Choice[]> =>
    searchByCondition(
      items.map((item) => ({ ...goodsOf(item), parentWarehouse: 0, hasChildren: true, searcherWarehouseParent, warehouseId: value })),
      rel,
    );

async function warehouseTree(warehouseId: string | undefined, rel: PermissionRecord): Promise<Choice[]> {
  const query = { warehouseName: '', warehouseId, hasChildren: true, initialize: true, status: 'ENABLE' } as const;
  return toLocations((await vodidiStorage.warehouseAllListSearch(withRel(query, rel))) ?? []);
}

/** All locations of a warehouse. A warehouse without any is its own location. */
export const allLocations = async ({ value }: TopWarehouse, _items: StockInItem[], rel: PermissionRecord): Promise<Choice[]> =>
  (await warehouseTree(value, rel)).flatMap((top) => (top.children?.length ? top.children : [top]));

/** All warehouses with their locations. */
export const allWarehouses = (_warehouse: TopWarehouse, _items: StockInItem[], rel: PermissionRecord): Promise<Choice[]> =>
  warehouseTree('', rel);
