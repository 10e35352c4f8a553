import { isYes } from '@/core/flags';
import type { OrderEntry, OrderLine } from '@/api/records/ordering/orders';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import type { OrderRow } from '@/orders/goods/orderLines';
import { isAmount } from '@/orders/goods/quantityChecks';

/** An order that an agent enters for a customer. */
export class AgentDraft extends OrderDraft {
  override readonly tellsMoneyByLine = true;
  override readonly takesAllPolicies = true;

  /** Whether the price is typed. It is agreed on with customers who have a trading account. */
  override get typesPrice(): boolean {
    return !this.isConnected || isYes(this.partner.zezevaFlag);
  }

  /** The quantity that is summed up: the ordered one, whatever its unit is. */
  override summedQuantity({ orderQuantity }: OrderRow): number {
    return Number(orderQuantity) || 0;
  }

  protected override get hasMinimum(): boolean {
    return true;
  }

  protected override priceFault(price?: string): string | undefined {
    return isAmount(price) ? undefined : '单价格式不正确';
  }

  /** The agent doesn't check the customer's credit, as the supplier does that. */
  protected override creditFault(): undefined {}

  /** A changed order is priced with the data of the stored one. */
  protected override addParams(lines: OrderLine[]): OrderEntry {
    return { ...super.addParams(lines), ...this.editing };
  }
}
