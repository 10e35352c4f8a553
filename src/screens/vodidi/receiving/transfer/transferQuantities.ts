import type { MovedBatch, StockInItem } from '@/api/records/receiving/stockIn';
import type { Chosen, GivenValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { type PlacedGoods, placedOf, type PlacedLine, type PlacingValues, quantityLeft } from '@/stock/placing/placing';

export type BatchChoice = Chosen<MovedBatch>;

const isSameGrade = (one: { gradeProductId?: unknown }, other: { gradeProductId?: unknown }): boolean =>
  String(one.gradeProductId || 0) === String(other.gradeProductId || 0);

/** The batches of one product and grade, as choices. */
export const batchesOf = (batches: MovedBatch[], item: StockInItem): BatchChoice[] =>
  batches
    .filter((entry) => String(entry.sourceProductId) === String(item.productId) && isSameGrade(entry, item))
    .map((entry) => ({ ...entry, label: entry.batch ?? '', value: entry.batch ?? '' }));

const batchOf = ({ batchNo }: PlacedLine): string => batchNo || '';

/** What is left of the batches beside other lines of the same product. */
export function leftBeside(batches: BatchChoice[], item: StockInItem, others: PlacedGoods[]): BatchChoice[] {
  const taken = others
    .filter((other) => String(other.productId) === String(item.productId) && isSameGrade(other, item))
    .flatMap(({ dataList }) => dataList);
  return batches.map(({ stock, ...entry }) => ({
    ...entry,
    stock:
      stock === undefined ? undefined : unit.math.subtract(stock, placedOf(taken.filter((line) => batchOf(line) === (entry.batch ?? '')))),
  }));
}

/** How much of a batch can still come in beside the lines, if that is known. Returned goods have left the stock, so it sets no limit. */
function leftOfBatch({ batches, lines, planType }: Transfer, batchNo: string): number | undefined {
  const stock = batches.find(({ batch }) => (batch ?? '') === batchNo)?.stock;
  if (planType === 'REMOTE_TRANSFER_RETURN' || stock === undefined) return undefined;
  return Math.max(0, unit.math.subtract(stock, placedOf(lines.filter((line) => batchOf(line) === batchNo))));
}

/** Why the entered quantity of a batch cannot come in beside the lines. */
export function batchFault(transfer: Transfer, { batchNo, number }: PlacingValues): string | undefined {
  const left = leftOfBatch(transfer, batchNo?.value ?? '');
  return left !== undefined && Number(number?.value) > left ? `入库量不能大于该批次剩余库存量：${left}` : undefined;
}

export const numberedOf = (batches: BatchChoice[]): BatchChoice[] => batches.filter(({ batch }) => batch);
export const hasUnnumbered = (batches: BatchChoice[]): boolean => batches.some(({ batch }) => !batch);

/** One product that is being put away. */
export interface Transfer {
  item: StockInItem;
  /** The batches of the product that may come in. */
  batches: BatchChoice[];
  /** The places at which parts of the product were placed already. */
  lines: PlacedLine[];
  planType?: string;
}

/** What the form proposes to put at one more location: all that is left, of the line and of the batch. */
export const proposedQuantity = (transfer: Transfer, batchNo = ''): string =>
  String(Math.min(Number(quantityLeft(transfer.item, transfer.lines)), leftOfBatch(transfer, batchNo) ?? Infinity));

/** What the form fills in by itself once the user has changed a row. */
export function filledIn(transfer: Transfer, changed: string, { location, batchNo }: PlacingValues): GivenValues<PlacingValues> {
  const node = location?.value?.at(-1);
  const numbered = numberedOf(transfer.batches);
  const propose = (batch?: string) => ({ number: proposedQuantity(transfer, batch) });
  if (changed === 'batchNo') return propose(batchNo?.value);
  if (changed !== 'location') return {};
  if (!node) return { batchNo: undefined, number: undefined };
  const [only] = numbered;
  if (numbered.length <= 1) return { batchNo: only, ...propose(only?.batch ?? '') };
  // Of several batches the user chooses one, unless there are goods without.
  return batchNo?.value || hasUnnumbered(transfer.batches) ? propose(batchNo?.value) : {};
}
