import type { LocalTransferItem, MovedItem, TransferPlace } from '@/api/records/issuing/localTransfers';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { type BatchStock, getBatchNoList, getNoneBatchItem } from '@/stock/outbound/stock';
import { isQuantity, shownQuantity } from '@/vocabulary/quantities';

/** What the form of one line holds. A location is the way to it, from the top. */
export interface MoveValues {
  outLocation?: Choice;
  /** What the location holds of each batch. It has no row of its own. */
  batches?: BatchStock[];
  batchNo?: BatchStock;
  moveNumber?: Choice;
  inLocation?: Choice;
  staffName?: Choice;
}

/** Goods of one line that go from one location to another. */
export interface Move {
  batch?: string;
  quantity: number;
  out: Choice;
  into: Choice;
  drivers: Choice[];
}

const { add, subtract } = unit.math;

const placeOf = ({ value: path }: Choice = {}): TransferPlace => path?.at(-1) ?? {};

const driverNames = ({ drivers }: Move): string => drivers.map(({ label }) => label).join(',');

/** How much a location gives: of the chosen batch, or of goods without one. The location's own stock counts goods of all grades. */
function stockAt(batches: BatchStock[], batch: string | undefined, { stock = 0 }: TransferPlace): number {
  const numbered = getBatchNoList(batches);
  if (batch) return numbered.find((entry) => entry.batch === batch)?.stock ?? 0;
  return batches.length ? (getNoneBatchItem(batches)?.stock ?? 0) : stock;
}

/** What leaves the same location already, and all that the line moves. `others` are the moves of the same goods in other lines. */
function movedBeside(moves: Move[], { outLocation, batchNo }: MoveValues, others: Move[]): { there: number; all: number } {
  const from = (entries: Move[]): number => add(...entries.map(({ quantity }) => quantity));
  const batch = batchNo?.batch || undefined;
  return {
    there: from([...moves, ...others].filter((move) => placeOf(move.out).value === placeOf(outLocation).value && move.batch === batch)),
    all: from(moves),
  };
}

/** How much more can leave the chosen location. */
export function openToMove(item: LocalTransferItem, batches: BatchStock[], moves: Move[], values: MoveValues, others: Move[] = []): number {
  const { there, all } = movedBeside(moves, values, others);
  const stock = stockAt(batches, values.batchNo?.batch || undefined, placeOf(values.outLocation));
  return Math.max(0, Math.min(subtract(item.remainingQuantity, all), subtract(stock, there)));
}

function check(item: LocalTransferItem, batches: BatchStock[], moves: Move[], values: MoveValues, others: Move[]): void {
  const text = String(values.moveNumber?.value ?? '');
  const batch = values.batchNo?.batch || undefined;
  if (!batch && getBatchNoList(batches).length && !getNoneBatchItem(batches)) throw '有批号的库存，请选择批号移库';
  const { there, all } = movedBeside(moves, values, others);
  if (add(all, text) > Number(item.planQuantity)) throw '移库量不能大于计划量';
  const stock = stockAt(batches, batch, placeOf(values.outLocation));
  const remaining = Number(item.remainingQuantity ?? 0);
  const isAboveRemaining = add(all, text) > remaining;
  // If both limits are exceeded, the lower one is named.
  if (add(there, text) > stock && (stock <= remaining || !isAboveRemaining)) throw `移库量不能大于仓库库存量${stock}`;
  if (isAboveRemaining) throw `移库量不能大于剩余计划量：${remaining}`;
  if (!isQuantity(text, item.unitType, { decimals: 6, wholes: [openToMove(item, batches, moves, values, others)] }))
    throw '移库量输入格式不正确';
}

const isSame = (one: Move, other: Move): boolean =>
  placeOf(one.out).value === placeOf(other.out).value &&
  placeOf(one.into).value === placeOf(other.into).value &&
  one.batch === other.batch &&
  driverNames(one) === driverNames(other);

/** The moves with the entered one. Throws why it isn't possible. */
export function addMove(item: LocalTransferItem, moves: Move[], values: MoveValues, others: Move[] = []): Move[] {
  check(item, values.batches ?? [], moves, values, others);
  const { outLocation = {}, batchNo, moveNumber, inLocation = {}, staffName } = values;
  const added: Move = {
    batch: batchNo?.batch || undefined,
    quantity: Number(moveNumber?.value),
    out: outLocation,
    into: inLocation,
    drivers: staffName?.value ?? [],
  };
  if (!moves.some((move) => isSame(move, added))) return [...moves, added];
  return moves.map((move) => (isSame(move, added) ? { ...move, quantity: add(move.quantity, added.quantity) } : move));
}

export const describeMove = (move: Move, unitName?: string): { label: string; value?: string }[] => [
  { label: '移出库位', value: move.out.label },
  ...(move.batch ? [{ label: '批号', value: move.batch }] : []),
  { label: '移库量', value: shownQuantity(move.quantity, unitName) },
  { label: '移入库位', value: move.into.label },
  { label: '叉车工', value: driverNames(move) },
];

/** The server wants the first two names of a place without a stroke between them. */
const sentName = ({ label = '' }: Choice): string => label.replace('/ ', '');

export const toMovedItem = ({ warehouseTransferProductId }: LocalTransferItem, move: Move): MovedItem => ({
  warehouseTransferProductId,
  batch: move.batch ?? null,
  warehouseOutId: placeOf(move.out).value,
  warehouseOutName: sentName(move.out),
  warehouseInputId: placeOf(move.into).value,
  warehouseInputName: sentName(move.into),
  transferQuantity: move.quantity,
  dispatches: move.drivers.map(({ value, label }) => ({ type: 'FORKLIFT', staffId: value, staffName: label })),
});
