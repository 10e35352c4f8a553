import type { OrderLine } from '@/api/records/ordering/orders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { productLine, warehouseFacts } from '@/orders/orderGoods';

/** A line on a card, where only the typed price counts. */
export const cardLine = (line: OrderLine, page: Page): ProductLine => ({ ...productLine(line, page), disPrice: undefined });

/** A line on a detail, with its day and its warehouse. An approver also sees what is in stock now. */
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
