import type { OrderLine } from '@/api/records/ordering/orders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { productLine, warehouseFacts } from '@/orders/orderGoods';

/** On a card only the price counts that was typed. */
export const cardLine = (line: OrderLine, page: Page): ProductLine => ({ ...productLine(line, page), disPrice: undefined });

/** A detail also says when a line is wanted, and from where; and to its approver, what is there of it now. */
export function detailLine(line: OrderLine, page: Page, isWaiting: boolean): ProductLine {
  const { demandDeliveryTime: day, stockQuantity, smallestUnitName } = line;
  const stock = stockQuantity === undefined || stockQuantity === null ? '' : `${stockQuantity} ${smallestUnitName ?? ''}`;
  return {
    ...productLine(line, page),
    expandList: [
      ...(day ? [{ label: '需求交期', value: unit.formatDate(day, 'YYYY-MM-DD') }] : []),
      ...warehouseFacts(line, page),
      ...(isWaiting ? [{ label: '当前在库量', value: stock }] : []),
    ],
  };
}
