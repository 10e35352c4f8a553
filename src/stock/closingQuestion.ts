import { getDocumentProductName, getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import { confirmation, type Question } from '@/documents/ask';
import { shownQuantity } from '@/vocabulary/quantities';

type Goods = NonNullable<Parameters<typeof getDocumentProductName>[0]> & Parameters<typeof getUnitName>[0];

/** What a plan still has open, product by product. Empty if that is nothing. */
export function openGoods<Item extends Goods>(items: Item[], quantityOf: (item: Item) => Amount): string {
  const open = items.filter((item) => Number(quantityOf(item)) > 0);
  // A full lorry's goods would push out of sight which plan it is.
  const first = open.slice(0, 5).map((item) => `${getDocumentProductName(item)} ${shownQuantity(quantityOf(item), getUnitName(item))}`);
  return `${first.join('、')}${open.length > 5 ? ` 等${open.length}项` : ''}`;
}

/** Asks whether a plan is to be closed, and says what stays behind: "未出库：…". */
export function askClosing(label: string, open: string): Question<void> {
  const question = '您确认已完成结案了吗?';
  return confirmation(open ? `${question}\n${label}：${open}` : question);
}
