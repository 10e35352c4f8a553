import { withLeft } from '@/documents/changes';
import type { BackStock, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';

/** A received product that leaves the stock again. `returnNumber` is how much of it, as entered. */
export type BackStockRow = StockInItem & { returnNumber: string };

/** Types of plans whose goods cannot go back: they belong to somebody else, or lie in stock for somebody else. */
const refusals: Record<string, string | undefined> = {
  IN_FINANCING: '实物融资不支持退库',
  IN_REWORK_WAREHOUSE: '返修单不支持退库',
  ENTRUSTED_STORAGE_MATERIALS: '受托物料不支持退库',
};
const customOrders = ['CUSTOM', 'CUSTOM_SALE_MADE_ORDER', 'CUSTOM_PURCHASE_MADE_ORDER'];

/** Why the chosen products of an order cannot go back. */
export function backStockRefusal({ warehousingPlanType = '' }: StockInDocument, chosen: StockInItem[]): string | undefined {
  if (!chosen.length) return '请选择';
  const refusal = refusals[warehousingPlanType];
  if (refusal) return refusal;
  return chosen.some(({ orderCategory = '' }) => customOrders.includes(orderCategory)) ? '定制订单不支持退库' : undefined;
}

/** Whether anything of a product is left that could go back. */
const isLeft = ({ qualifiedQuantity }: StockInItem): boolean => qualifiedQuantity === undefined || Number(qualifiedQuantity) > 0;

/** The chosen products that can go back. Throws why none can. */
export function leftToGoBack(order: StockInDocument, chosen: StockInItem[]): StockInItem[] {
  const refusal = backStockRefusal(order, chosen);
  if (refusal) throw refusal;
  const left = chosen.filter(isLeft);
  if (!left.length) throw '没有可退库的货品';
  return left;
}

/** A row of the dialog. At first all that was received goes back. */
export const toBackStock = (item: StockInItem): BackStockRow => ({ ...item, returnNumber: String(item.qualifiedQuantity ?? '') });

/** The rows as colleagues have left them. What was entered stays. Of a product that has gone back altogether, nothing could be entered. */
export function rowsLeft(rows: BackStockRow[], items: StockInItem[]): BackStockRow[] {
  const now = withLeft(rows, items, () => ({ qualifiedQuantity: 0 }), 'storageInputItemId');
  const left = now.filter(isLeft);
  return left.length ? left : now;
}

/** The first thing that is wrong with the entered quantities. */
export function backStockFault(rows: BackStockRow[]): string | undefined {
  if (!rows.every(({ unitType, returnNumber, qualifiedQuantity }) => isQuantity(returnNumber, unitType, { wholes: [qualifiedQuantity] })))
    return '退库量格式不正确';
  const exceeds = ({ returnNumber, qualifiedQuantity }: BackStockRow): boolean => unit.math.subtract(returnNumber, qualifiedQuantity) > 0;
  return rows.some(exceeds) ? '退库量不能大于已入库合格品量' : undefined;
}

export const backStockBody = ({ storageInputId }: StockInDocument, rows: BackStockRow[]): BackStock => ({
  storageInputId,
  items: rows.map(({ storageInputItemId, returnNumber }) => ({ storageInputItemId, quantity: returnNumber })),
});
