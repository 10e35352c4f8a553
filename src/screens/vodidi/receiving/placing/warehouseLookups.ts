import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/form/formField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { PlaceableItem, TopWarehouse } from './placing';

/** A warehouse, or a location in it. */
export interface WarehouseNode {
  warehouseId?: string;
  warehouseName?: string;
  /** Methods differ in what they call the nodes below. */
  children?: WarehouseNode[] | null;
  childrenWarehouse?: WarehouseNode[] | null;
  [field: string]: unknown;
}

/** The tree as a picker reads it. */
export const toLocations = (nodes: WarehouseNode[]): Choice[] =>
  nodes.map(({ children, childrenWarehouse, ...node }) => ({
    ...node,
    label: node.warehouseName,
    value: node.warehouseId,
    children: toLocations(children ?? childrenWarehouse ?? []),
  }));

/** The warehouses, or the locations in one, that meet a condition for each of the goods. */
export async function searchByCondition(conditions: Params[], rel: PermissionRecord): Promise<Choice[]> {
  if (!conditions.length) return [];
  const common = { searcherWarehouseChildren: 'INPUT', searcherWarehouseGuDingZiChan: 'BY_CONDITION', initialize: true };
  // The permission travels with the list as a member of it.
  const body = withRel(conditions.map((condition) => ({ ...common, ...condition })) as unknown as Params, rel);
  const answer = (await vodidiStorage.warehouseAllListSearchByCondition(body)) as WarehouseNode[] | undefined;
  if (!answer) throw '本地没有储存此商品的仓库';
  return toLocations(answer[0]?.childrenWarehouse ?? []);
}

const goodsOf = ({ productId, subjectId, sourceCompanyId }: PlaceableItem): Params => ({
  sourceProductId: productId,
  subjectId,
  sourceCompanyId,
});

/** Loads the warehouses that can receive goods on this occasion. */
export const topWarehousesFor = (occasion: Params) => (items: PlaceableItem[], rel: PermissionRecord) =>
  searchByCondition(
    items.map((item) => {
      const { productId, goodsId } = item;
      return { ...goodsOf(item), parentWarehouse: '1', hasChildren: false, productId, goodsId, ...occasion };
    }),
    rel,
  );

/** Those locations of a warehouse that take the goods. */
export const searchLocations = ({ value }: TopWarehouse, items: PlaceableItem[], rel: PermissionRecord): Promise<Choice[]> => {
  const place = { parentWarehouse: 0, hasChildren: true, searcherWarehouseParent: 'PRODUCE', warehouseId: value };
  return searchByCondition(
    items.map((item) => ({ ...goodsOf(item), ...place })),
    rel,
  );
};

async function warehouseTree(warehouseId: unknown, rel: PermissionRecord): Promise<Choice[]> {
  const query = { warehouseName: '', warehouseId, hasChildren: true, initialize: true, status: 'ENABLE' };
  return toLocations(((await vodidiStorage.warehouseAllListSearch(withRel(query, rel))) as WarehouseNode[] | undefined) ?? []);
}

/** All locations of a warehouse. One that has none is its own location. */
export const allLocations = async ({ value }: TopWarehouse, _items: PlaceableItem[], rel: PermissionRecord): Promise<Choice[]> =>
  (await warehouseTree(value, rel)).flatMap((top) => (top.children?.length ? top.children : [top]));

/** All warehouses with their locations. */
export const allWarehouses = (_warehouse: TopWarehouse, _items: PlaceableItem[], rel: PermissionRecord): Promise<Choice[]> =>
  warehouseTree('', rel);
