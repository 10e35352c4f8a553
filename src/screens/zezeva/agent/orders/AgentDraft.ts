import { isYes } from '@/core/flags';
import type { OrderEntry, OrderLine } from '@/api/records/ordering/orders';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import type { OrderRow } from '@/orders/goods/orderLines';
import { isAmount } from '@/orders/goods/quantityChecks';

/** An order that an agent enters for a customer. */
export class AgentDraft extends OrderDraft {
  override readonly tellsMoneyByLine = true;
  override readonly takesAllPolicies = true;

  /** Prices are agreed on with customers who trade by their own account. */
  override get typesPrice(): boolean {
    return !this.isConnected || isYes(this.partner.zezevaFlag);
  }

  /** Agents count what they have ordered, in whatever unit that was. */
  override summedQuantity({ orderQuantity }: OrderRow): number {
    return Number(orderQuantity) || 0;
  }

  protected override get hasMinimum(): boolean {
    return true;
  }

  protected override priceFault(price?: string): string | undefined {
    return isAmount(price) ? undefined : '单价格式不正确';
  }

  /** The customer's credit is its supplier's to judge. */
  protected override creditFault(): undefined {}

  /** A change is priced as one of the order that it is made to. */
  protected override addParams(lines: OrderLine[]): OrderEntry {
    return { ...super.addParams(lines), ...this.editing };
  }
}
