import type { ShelfItem, ShelfPlace, WorkTransfer } from '@/api/records/mom/shelves';
import { math } from '@/core/unit/money';
import { findGoods } from '../goods';
import { procedures, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';

/** Shelves beside the lines, for finished products and for half-finished goods that go on to another line. */

export interface StoredItem extends ShelfItem {
  id: string;
  departmentId: string;
  prodLineId: string;
  waitPutawayQuantity: number;
}

/** The places on shelves, by their codes, such as "HJ1-2-7". */
export const places: Record<string, ShelfPlace & { sourceId: string }> = {
  'HJ1-2-7': { sourceId: '17501', shelvesName: '一号线旁货架', layerNumber: 2, warehouseLocation: 7 },
  'HJ1-3-12': { sourceId: '17502', shelvesName: '一号线旁货架', layerNumber: 3, warehouseLocation: 12 },
  // A shelf without separate places
  HJ2: { sourceId: '17503', shelvesName: '装配线周转架', layerNumber: undefined, warehouseLocation: undefined },
};

const nextId = idsAfter(17_500);

const itemOf = (procedure: StoredProcedure, waitPutawayQuantity: number): StoredItem => {
  const { productName, productId, manufactureSn, prodLineId, productionLineName: prodLineName, departmentId, procedureName } = procedure;
  const { baseUnitName: unitName, unitType } = findGoods(productId)!;
  return {
    id: nextId(),
    productName,
    manufactureSn,
    prodLineId,
    prodLineName,
    departmentId: departmentId ?? '',
    unitName,
    unitType,
    procedureName,
    waitPutawayQuantity,
  };
};

const made = (lineName: string): StoredProcedure[] =>
  procedures.filter(({ productionLineName, procedureName }) => productionLineName === lineName && procedureName);

const [tile, pressed] = made('一号线') as [StoredProcedure, StoredProcedure];
const paint = made('涂料线')[0]!;
const cutter = made('装配线')[0]!;

/** Products on shelves. A row has both the waiting quantity and the quantity on the shelf. */
export const products: (StoredItem & { putawayQuantity: number; quantity: number | undefined })[] = [
  { ...itemOf(tile, 24), putawayQuantity: 0, quantity: 24 },
  { ...itemOf(paint, 0.75), putawayQuantity: 1.5, quantity: 2.25, unitName: undefined },
  { ...itemOf(cutter, 0), putawayQuantity: 36, quantity: 36 },
  // The quantity of this product is unknown.
  { ...itemOf(pressed, 0), putawayQuantity: 12, quantity: undefined },
];

export const works: StoredItem[] = [
  itemOf(pressed, 40),
  itemOf(paint, 1.2),
  itemOf(cutter, 18),
  { ...itemOf(tile, 16), workshopShelvesItemId: '17502', shelvesName: '一号线旁货架', warehouseLocation: '3层 012号' },
];

const find = <Item extends StoredItem>(items: Item[], id: unknown): Item =>
  items.find((item) => item.id === String(id)) ?? refuse('该物品已移走，请刷新列表');

const checkPlace = (id: unknown): void => {
  if (!Object.values(places).some(({ sourceId }) => sourceId === id)) refuse('货架库位不存在');
};

export function putProduct(id: unknown, placeId: unknown): void {
  checkPlace(placeId);
  const item = find(products, id);
  if (!item.waitPutawayQuantity) refuse('没有待上架的数量，请刷新列表');
  item.putawayQuantity = math.add(item.putawayQuantity, item.waitPutawayQuantity);
  item.waitPutawayQuantity = 0;
}

export function takeProduct(id: unknown, quantity: number): void {
  const item = find(products, id);
  if (!(quantity > 0) || quantity > item.putawayQuantity) refuse(`转出数量不能大于已上架量${item.putawayQuantity}`);
  item.putawayQuantity = math.subtract(item.putawayQuantity, quantity);
  if (item.quantity !== undefined) item.quantity = math.subtract(item.quantity, quantity);
}

export function putWork(id: unknown, place: Pick<StoredItem, 'workshopShelvesItemId' | 'shelvesName' | 'warehouseLocation'>): void {
  checkPlace(place.workshopShelvesItemId);
  const item = find(works, id);
  if (item.workshopShelvesItemId) refuse('该物品已上架，请刷新列表');
  Object.assign(item, place);
}

/** Sends half-finished goods to the next procedure, which can then work on them. */
export function sendWork({ id, quantity: text, nextProcedureAttrId }: WorkTransfer): void {
  const item = find(works, id);
  const quantity = Number(text);
  if (!item.workshopShelvesItemId) refuse('该物品还未上架');
  if (!(quantity > 0) || quantity > item.waitPutawayQuantity) refuse(`转出数量不能大于${item.waitPutawayQuantity}${item.unitName ?? ''}`);
  const next = procedures.find(({ procedureAttributeId }) => procedureAttributeId === nextProcedureAttrId);
  if (next) next.waitProductionQuantity = math.add(next.waitProductionQuantity, quantity);
  item.waitPutawayQuantity = math.subtract(item.waitPutawayQuantity, quantity);
  if (!item.waitPutawayQuantity) works.splice(works.indexOf(item), 1);
}

countTasks('产品货架', () => products.filter(({ waitPutawayQuantity }) => waitPutawayQuantity > 0).length);
countTasks('在制品货架', () => works.filter(({ workshopShelvesItemId }) => !workshopShelvesItemId).length);
