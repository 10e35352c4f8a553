import { allLinesOf, linesOf, type OrderRowRecord } from './orderRow';

/** What must be the same for all orders of one shipment, and the refusal where it is not. */
export type BatchRule = readonly [field: keyof OrderRowRecord, refusal: string];

const differ = (rows: OrderRowRecord[], field: keyof OrderRowRecord): boolean => new Set(rows.map((row) => row[field])).size > 1;

const inLocalWarehouse = '异地仓 本仓在库不能进行发货';
const noSmallestUnit = '没有最小单位';

/** Why these lines cannot be shipped. */
export function linesFault(row: OrderRowRecord): string | undefined {
  const lines = allLinesOf(row);
  if (!lines.length) return '请至少勾选一项发货';
  if (lines.some(({ orderStatus }) => orderStatus === 'In_Local_Warehouse')) return inLocalWarehouse;
  return lines.some(({ smallestUnitId }) => !smallestUnitId) ? noSmallestUnit : undefined;
}

/** Why these orders cannot go in one shipment. */
export function batchFault(rows: OrderRowRecord[], rules: readonly BatchRule[]): string | undefined {
  if (!rows.length) return '请至少选择一个商品信息';
  if (rows.flatMap(allLinesOf).some(({ orderStatus }) => orderStatus === 'In_Local_Warehouse')) return inLocalWarehouse;
  const advanced = rows.filter(({ payTerm }) => payTerm === 'AdvancePayment');
  if (advanced.length && advanced.length < rows.length) return '垫付不能和其他付款方式一起申请发货';
  const broken = rules.find(([field]) => differ(rows, field));
  if (broken) return broken[1];
  return rows.flatMap(linesOf).some(({ smallestUnitId }) => !smallestUnitId) ? noSmallestUnit : undefined;
}

/** The ticked lines of a detail, each main line with its ticked child lines. */
export const tickedLines = (row: OrderRowRecord): OrderRowRecord => ({
  ...row,
  orderMerchandiseDTO: linesOf(row)
    .filter(({ check }) => check)
    .map((line) => ({ ...line, orderMerchandiseDTOList: (line.orderMerchandiseDTOList ?? []).filter(({ check }) => check) })),
});
