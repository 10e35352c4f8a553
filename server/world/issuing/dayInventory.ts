import type { CountEntry, CountState, DayInventory } from '@/api/records/issuing/dayInventory';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, tellAsked, withhold } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { grades, stocksOf, takeStock } from '../stock';

/** Stock-takes that found more or fewer goods than the books have. */
export const counts: DayInventory[] = [];

const nextNumber = idsAfter(700);

export function record(userName: string, entry: CountEntry, date = new Date()): DayInventory {
  const id = nextNumber();
  const added: DayInventory = {
    ...entry,
    id,
    inventoryCloseId: `c${id}`,
    inventorySn: billNumber('PD', id, date),
    status: 'WAIT_SUBMIT',
    staff: findStaff(userName),
    createDate: dateTime(date),
  };
  counts.unshift(tellAsked(added, added.inventorySn!));
  withhold(added.inventorySn!);
  return added;
}

/** Submits a stock-take for approval. */
export function submit(count: DayInventory): void {
  count.status = 'UN_APPROVAL';
  askFor(count.inventorySn!);
}

/** Finds a stock-take by any of its ids. It must be in one of the given states. */
export function findCount(name: unknown, ...states: CountState[]): DayInventory {
  const found = counts.find(({ id, inventoryCloseId, inventorySn }) => [id, inventoryCloseId, inventorySn].includes(String(name)));
  return found && (!states.length || states.includes(found.status!)) ? found : refuse('单据不存在或已被处理');
}

const placeOf = ({ sourceProductId, warehouseId, batch, stockType, gradeProductId }: DayInventory) => ({
  productId: String(sourceProductId),
  placeId: String(warehouseId),
  batch: batch ?? '',
  stockType,
  gradeProductId: Number(gradeProductId) ? String(gradeProductId) : undefined,
});

/** Whether a stock-take writes off more goods than are in the place. */
export function exceedsStock(count: DayInventory): boolean {
  const { productId, placeId, batch, stockType } = placeOf(count);
  const here = stocksOf(stockType).filter((held) => held.productId === productId && held.placeId === placeId && held.batch === batch);
  return Number(count.inventoryNum) > math.add(...here.map(({ stock }) => stock));
}

/** Corrects the stock after an approved stock-take. */
export function settle(count: DayInventory): void {
  const { inventoryCategory, inventoryNum, lengthRangeStr, sourceProductId } = count;
  // For a surplus, the length of the goods gives the grade.
  const grade = grades.find((entry) => entry.productId === String(sourceProductId) && entry.lengthRangeStr === lengthRangeStr);
  const place = { ...placeOf(count), ...(grade && { gradeProductId: grade.gradeProductId }) };
  takeStock(place, inventoryCategory === 'LOSS' ? Number(inventoryNum) : -Number(inventoryNum));
  count.status = 'APPROVAL';
}

function fill(): void {
  const place = { warehouseTopId: '8001', warehouseId: '8001010101', warehouseName: '成品仓 A区 01架 01位' };
  const seed = (status: CountState, days: number, productId: string, entry: CountEntry): void => {
    const { pic1: productImg, baseUnitName: unitName, unitType, ...goods } = findGoods(productId)!;
    const own = { ...namesOf({ ...goods, pic1: productImg, baseUnitName: unitName, unitType }), sourceProductId: productId };
    const count = record('zhenghai', { ...place, ...own, productImg, unitName, unitType, ...entry }, daysAgo(days, '17:10'));
    const result = { EXPIRE: 'Already_Fail', APPROVAL: 'Already_Ratify' }[status as string];
    if (status !== 'WAIT_SUBMIT') askFor(count.inventorySn!);
    if (result) decide(count.inventorySn!, approver, result, daysAgo(days, '17:55'));
    count.status = status;
  };
  seed('EXPIRE', 6, '7601', { inventoryCategory: 'LOSS', inventoryNum: 2, batch: 'B1201' });
  seed('APPROVAL', 4, '7104', { inventoryCategory: 'PROFIT', inventoryNum: 6, batch: 'B1201', unitPrice: '19.2' });
  // A surplus without a price or a batch
  seed('UN_APPROVAL', 2, '7003', { inventoryCategory: 'PROFIT', inventoryNum: 12.5, unitPrice: undefined, batch: undefined });
  // More pieces than the stock
  seed('UN_APPROVAL', 1, '7004', { inventoryCategory: 'LOSS', inventoryNum: 900 });
  seed('UN_APPROVAL', 1, '7002', { inventoryCategory: 'LOSS', inventoryNum: 3, batch: 'B1201' });
  seed('WAIT_SUBMIT', 0, '7305', {
    inventoryCategory: 'PROFIT',
    inventoryNum: 8,
    batch: 'B1201',
    unitPrice: '58',
    diameterRangeStr: '25mm~27mm',
    lengthRangeStr: '3m~4m',
  });
}

fill();
