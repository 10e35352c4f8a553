import type { WaysOfMaking } from '@/api/records/specialSales/fiduciaryOrders';
import type { OrderEntry, OrderLine } from '@/api/records/ordering/orders';
import type { Amount } from '@/core/unit/money';
import type { NewLine } from '@/orders/entry/draftRecords';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { isAmount, orderQuantityFault } from '@/orders/goods/quantityChecks';

/** The fields that tell how a line is made. They go back to the server as they came. */
function waysOfMaking(line: OrderLine & WaysOfMaking): WaysOfMaking {
  const { purchaseBomId, purchaseProcessBomId, purchaseProductId, saleBomId, saleProcessBomId, saleProductId } = line;
  return { purchaseBomId, purchaseProcessBomId, purchaseProductId, saleBomId, saleProcessBomId, saleProductId };
}

/** An order for work on the customer's own goods. Its prices are fees, and there is no minimum quantity. */
export class FiduciaryDraft extends OrderDraft {
  protected override async loadMoney(): Promise<void> {}

  /** Fees are agreed on for each order, even between connected companies. */
  override get typesPrice(): boolean {
    return true;
  }

  override validateDialog({ product, price, quantity, packings, hasPackings }: NewLine): string | undefined {
    if (!this.paymentKind.codeListId) return '请设置付款条件!';
    if (!isAmount(price)) return '单价格式不正确';
    if (hasPackings && !packings.length) return '包装规格不能为空';
    return orderQuantityFault(quantity, product.unitType);
  }

  override validateOrderNum(row: OrderLine, quantity: Amount): string | undefined {
    return orderQuantityFault(quantity, row.unitType);
  }

  protected override toLine(added: NewLine): OrderLine {
    return { ...super.toLine(added), ...waysOfMaking(added.product) };
  }

  protected override formatSubmitItem(line: OrderLine): OrderLine {
    return { ...super.formatSubmitItem(line), ...waysOfMaking(line) };
  }

  protected override toBody(): OrderEntry {
    const { orderMerchandiseDTO, ...body } = super.toBody();
    const { mainRows } = this;
    return { ...body, orderMerchandiseDTO: orderMerchandiseDTO?.map((line, index) => ({ ...line, ...waysOfMaking(mainRows[index]!) })) };
  }
}
