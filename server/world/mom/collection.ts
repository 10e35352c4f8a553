import type { CirculationEntry, CollectedItem, CollectionBody, CollectState } from '@/api/records/mom/collections';
import { type Amount, math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { lineSchedulings, piecesOf, procedures, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';
import { staff, staffOf } from '../staff';

/**
 * Defective pieces that lines have collected in turnover boxes. A box waits for a review of all its entries. `review` is the only way
 * to decide on them, so that the screens for collecting and for reviewing show the same results.
 */

export interface StoredItem extends CollectedItem {
  id: string;
  collectQuantity: number;
  isReviewed?: boolean;
}

export interface StoredCollection {
  id: string;
  /** The code of the turnover box, such as "HZ2001". */
  collectSn: string;
  productId: string;
  productName: string;
  baseUnitName: string;
  unitType: string;
  state: CollectState;
  createDate: string;
  /** Set if the box lies in a container, whose code must be scanned before the review. */
  containerState?: string;
  items: StoredItem[];
  /** The results of the reviews so far. */
  results: CirculationEntry[];
}

const nextId = idsAfter(17_100);

export const serialsOf = ({ prodRejectsCollectSortDtoList }: CollectedItem): string[] =>
  (prodRejectsCollectSortDtoList ?? []).flatMap(({ sortNo }) => sortNo || []);

export const collections: StoredCollection[] = [];

/** Finds a collection by its own id, or by that of an entry. */
export const findCollection = (id: unknown): StoredCollection =>
  collections.find((each) => each.id === String(id) || each.items.some((item) => item.id === String(id))) ??
  refuse('该收集记录不存在或已被删除');

/** Finds a box by its code. It must wait for a review. */
export const findBox = (collectSn: unknown): StoredCollection =>
  collections.find((each) => each.state === 'WAIT_APPROVE' && each.collectSn === String(collectSn).trim()) ??
  refuse('该周转箱没有待审理的不合格品');

/** Finds a collection whose review has not begun. */
const untouched = (id: unknown): StoredCollection => {
  const collection = findCollection(id);
  if (collection.state !== 'WAIT_APPROVE' || collection.results.length) refuse('该收集已审理，请刷新列表');
  return collection;
};

/** Adds the device of the procedure and the number of the worker, which clients don't send. */
function complete(item: CollectedItem, collectQuantity: number): StoredItem {
  const procedure = procedures.find(({ procedureAttributeId }) => procedureAttributeId === item.procedureAttributeId);
  const { staffNo } = staff.find(({ staffId }) => staffId === item.staffId) ?? {};
  return {
    equiName: procedure?.deviceName,
    manufactureOrderId: procedure?.manufactureOrderId,
    staffNo,
    selfInspectionJudgment: '不合格',
    ...item,
    id: item.id ?? nextId(),
    collectQuantity,
  };
}

/** Collects defective pieces in a box, or changes its content. */
export function collect({ id, collectSn, productId, prodRejectsCollectItemDtoList: items }: CollectionBody): StoredCollection {
  const before = id ? untouched(id) : undefined;
  const code = String(collectSn ?? '').trim();
  const product = findGoods(String(productId)) ?? refuse('请选择产品名称');
  const others = collections.filter((each) => each.state === 'WAIT_APPROVE' && each !== before);
  if (!code || !items.length) refuse('请先添加数据');
  if (others.some((each) => each.collectSn === code)) refuse(`周转箱${code}已有待审理的不合格品`);
  const numbers = items.flatMap(serialsOf);
  const taken = others.flatMap((each) => each.items.flatMap(serialsOf));
  const twice = numbers.find((number, place) => taken.includes(number) || numbers.indexOf(number) !== place);
  if (twice) refuse(`序列号${twice}已被收集`);
  const { productName, baseUnitName, unitType } = product;
  const entry = {
    collectSn: code,
    productId: product.productId,
    productName,
    baseUnitName,
    unitType,
    items: items.map((item) => {
      const collectQuantity = math.add(item.collectQuantity);
      if (!(collectQuantity > 0)) refuse('收集数量必须大于0');
      return complete(item, collectQuantity);
    }),
  };
  if (before) return Object.assign(before, entry);
  const collection: StoredCollection = { ...entry, id: nextId(), state: 'WAIT_APPROVE', createDate: dateTime(), results: [] };
  collections.unshift(collection);
  return collection;
}

export const cancelCollection = (id: unknown): void => void (untouched(id).state = 'EXPIRED');

export function removeCollection(id: unknown): void {
  const collection = findCollection(id);
  if (collection.state !== 'EXPIRED') refuse('只能删除已失效的收集');
  collections.splice(collections.indexOf(collection), 1);
}

export interface Decision {
  rejectsApprovalResult: string;
  approveQuantity: Amount;
  /** The numbers of the pieces, if they have some. */
  sortNoList?: string[];
}

/**
 * Decides on all pieces of an entry. Returns the results, each of which is handled separately. The box is finished once all its
 * entries are reviewed.
 */
export function review(itemId: unknown, decisions: Decision[], date = new Date()): CirculationEntry[] {
  const collection = findCollection(itemId);
  const item = collection.items.find(({ id }) => id === String(itemId)) ?? collection.items[0]!;
  if (collection.state !== 'WAIT_APPROVE' || item.isReviewed) refuse('该不合格品已审理，请刷新列表');
  if (math.add(...decisions.map(({ approveQuantity }) => approveQuantity)) !== item.collectQuantity) refuse('请全部审批');
  const { procedureName, procedureNo, groupName, staffName } = item;
  const { productName, baseUnitName } = collection;
  const reviewSheetNo = billNumber('SL', item.id.slice(-4), date);
  const results = decisions.map(({ sortNoList, approveQuantity, ...decision }): CirculationEntry => ({
    ...decision,
    id: nextId(),
    approveQuantity: math.add(approveQuantity),
    reviewSheetNo,
    productName,
    baseUnitName,
    procedureName,
    procedureNo,
    groupName,
    staffName,
    sortNo: sortNoList?.join(','),
    approvalDate: dateTime(date),
  }));
  item.isReviewed = true;
  collection.results.push(...results);
  if (collection.items.every(({ isReviewed }) => isReviewed)) collection.state = 'ALREADY_APPROVE';
  return results;
}

// The first records

const groupOf = ({ lineSchedulingId }: StoredProcedure) => lineSchedulings.find((each) => each.lineSchedulingId === lineSchedulingId);

/** A collected item: defective pieces of a procedure, made by a member of its team. */
function made(procedure: StoredProcedure, pieces: number | string[], more: Partial<CollectedItem> = {}): CollectedItem {
  const { groupId, groupName } = groupOf(procedure) ?? {};
  const { staffId, staffName } = staffOf(groupId)[0] ?? staff[0]!;
  const { procedureAttributeId, procedureName, procedureNo } = procedure;
  return {
    groupId,
    groupName,
    procedureAttributeId,
    procedureName,
    procedureNo,
    staffId,
    staffName,
    ...(typeof pieces === 'number'
      ? { collectQuantity: pieces }
      : { collectQuantity: pieces.length, prodRejectsCollectSortDtoList: pieces.map((sortNo) => ({ sortNo })) }),
    ...more,
  };
}

function seed(collectSn: string, days: number, items: [place: number, pieces: number | string[], more?: Partial<CollectedItem>][]) {
  const { productId, productName } = procedures[items[0]![0]]!;
  const collection = collect({
    collectSn,
    productId,
    productName: productName ?? '',
    sumCollectQuantity: 0,
    prodRejectsCollectItemDtoList: items.map(([place, ...rest]) => made(procedures[place]!, ...rest)),
  });
  return Object.assign(collection, { createDate: dateTime(daysAgo(days, '16:20')) });
}

/** A product with a single procedure and a team of one person. All pieces are already made. */
const alone = procedures.find((procedure) => groupOf(procedure)?.groupName === '返修组')!;
const { productId: tool, productName: toolName } = findGoods('7006')!;
procedures.push({
  ...alone,
  id: '17099',
  procedureAttributeId: '17099',
  lineManufactureOrderId: '17098',
  productId: tool,
  productName: toolName,
  orderSn: billNumber('XS', 17, daysAgo(20)),
  planQuantity: 10,
  productionQuantity: 10,
  waitProductionQuantity: 0,
  loadingReportType: 'NULL',
  sortNo: piecesOf(tool, 4),
});

const numbers = piecesOf('7002', 12);
const paint = procedures.findIndex(({ productionLineName }) => productionLineName === '涂料线');

const decide = (collection: StoredCollection, ...decisions: Decision[][]): void =>
  decisions.forEach((each, place) => void review(collection.items[place]!.id, each, daysAgo(1, '09:40')));

// Reviewed boxes with counted and numbered pieces. One result is unknown to the client.
decide(seed('HZ1901', 6, [[1, 3]]), [
  { rejectsApprovalResult: 'REWORK', approveQuantity: 2 },
  { rejectsApprovalResult: 'SCRAP', approveQuantity: 1 },
]);
decide(
  seed('HZ1902', 5, [
    [2, numbers.slice(8, 10)],
    [3, 4],
  ]),
  [{ rejectsApprovalResult: 'COMPROMISE', approveQuantity: 2, sortNoList: numbers.slice(8, 10) }],
  [{ rejectsApprovalResult: 'RETURN_TO_SUPPLIER', approveQuantity: 4 }],
);
seed('HZ1903', 4, [[1, 5]]).state = 'EXPIRED';
// Pieces for two orders, made by one person
seed('HZ2005', 7, [
  [1, 2],
  [1, 5, { manufactureOrderId: procedures[6]!.manufactureOrderId }],
]);
// Weighed goods without a known worker
seed('HZ2004', 3, [[paint, 0.3, { staffName: undefined, staffNo: undefined, equiName: undefined, selfInspectionJudgment: undefined }]]);
seed('HZ2003', 2, [[1, 6]]).containerState = 'IN_CONTAINER';
seed('HZ2002', 1, [
  [1, 2, { selfInspectionJudgment: '外径超差' }],
  [2, numbers.slice(2, 5)],
  [3, 1],
]);
seed('HZ2001', 0, [[1, numbers.slice(0, 2)]]);

countTasks('不合格品收集', () => collections.filter(({ state }) => state === 'WAIT_APPROVE').length);
