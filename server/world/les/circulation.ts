/*
 * Fills a list of parts that move from one process of a production line to the next, each with its
 * state and its delivery person where one is known. The list is built once, when the module loads.
 * `seed` derives line, process, product, date and quantity from a place number, and `several`
 * calls it for the places from 0 upwards.
 */
import type { CirculationTask } from '@/api/records/les/circulation';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { processes } from '../production/processes';
import { workingLines } from '../production/lines';
import { idsAfter } from '../record';

/** The states of a part, from the first call to the end of its delivery. */
export type PartState = 'READY' | 'CALLED' | 'TAKEN' | 'ON_ITS_WAY' | 'HANDED_OVER' | 'RECEIVED' | 'CLOSED';

export interface StoredPart extends CirculationTask {
  taskId: string;
  state: PartState;
  /** The person who delivers the part. */
  deliveryName?: string;
}

const nextId = idsAfter(68_000);

/** The products of production lines, by the class of the line. */
const made: Record<string, string[]> = { 3101: ['7001', '7104', '7002'], 3102: ['7003'], 3103: ['7005'] };

/**
 * `more` is spread last, so it can replace a derived field or empty it with `undefined`.
 */
function seed(state: PartState, place: number, more: Partial<StoredPart> = {}): StoredPart {
  const lines = workingLines();
  const { productionLineId, productionLineName, productionClassifyId } = lines[place % lines.length]!;
  const steps = processes().filter((process) => process.productionLineId === productionLineId);
  // Stops before the last process, so that a next one exists. With 4 processes, place 5 gives step
  // 2, followed by step 3. A line needs at least two processes.
  const step = place % (steps.length - 1);
  // Each class among the working lines needs an entry in `made`, or the next line fails.
  const goods = made[String(productionClassifyId)]!;
  const { productId, productName, baseUnitName } = findGoods(goods[place % goods.length])!;
  // Six places share a day: places 0 to 5 are of today, and place 23 is three days old.
  const [taskId, date] = [nextId(), daysAgo(Math.floor(place / 6), '10:20')];
  return {
    taskId,
    taskNo: billNumber('LZ', taskId, date),
    state,
    createDate: dateTime(date),
    lineId: productionLineId,
    lineName: productionLineName,
    processName: steps[step]?.processName,
    nextProcessName: steps[step + 1]?.processName,
    circulationPartsProductId: productId,
    circulationPartsProductName: productName,
    quantity: 40 + 12 * place,
    unitName: baseUnitName,
    ...more,
  };
}

const several = (count: number, state: PartState, more?: Partial<StoredPart>): StoredPart[] =>
  Array.from({ length: count }, (_part, place) => seed(state, place, more));

export const parts: StoredPart[] = [
  ...several(3, 'READY'),
  ...several(2, 'CALLED'),
  ...several(2, 'TAKEN'),
  // More parts than fit on a page
  ...several(24, 'ON_ITS_WAY'),
  seed('ON_ITS_WAY', 3, { nextProcessName: undefined, quantity: undefined, createDate: undefined, unitName: undefined }),
  ...several(3, 'HANDED_OVER', { deliveryName: '马强' }),
  seed('HANDED_OVER', 4, { deliveryName: '丁伟' }),
  ...several(2, 'RECEIVED', { deliveryName: '丁伟' }),
  seed('CLOSED', 1, { deliveryName: undefined }),
];
