import type { OrderEntry } from '@/api/records/ordering/orders';
import { OpenPackingDraft } from '@/orders/entry/OpenPackingDraft';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { OrderEntryForm, type PageIds } from '@/orders/entry/OrderEntryForm';
import type { OrderSide } from '@/orders/entry/orderSide';
import { RandomLengthDialog } from '@/orders/entry/RandomLengthDialog';

/** The pages under which the server stores the orders of trading accounts. */
const pageIds: PageIds = { purchasePageId: 116, salePageId: 204 };

/** An order of a trading account. The suppliers' least quantities always apply, whether the supplier is connected or not. */
export class TradingDraft extends OrderDraft {
  override readonly tellsMoneyByLine = true;
  override readonly takesAllPolicies = true;

  protected override get hasMinimum(): boolean {
    return true;
  }
}

/** The dialog in which a trading account orders from a supplier. */
export class PurchaseDomesticOrderModel extends OrderEntryForm {
  protected override couponName = '抵扣券';
  protected override maxPayCount = 3;

  protected override createDraft(): TradingDraft {
    return new TradingDraft(this.side);
  }

  protected override getPageIds(): PageIds {
    return pageIds;
  }
}

/** An order whose packing is decided later. The suppliers' least quantities always apply here, too. */
class TradingOpenPackingDraft extends OpenPackingDraft {
  override readonly tellsMoneyByLine = true;

  protected override get hasMinimum(): boolean {
    return true;
  }

  protected override toBody(): OrderEntry {
    return { ...super.toBody(), zezevaInstallment: true };
  }
}

/** The dialog in which a trading account orders goods whose packing is decided later. */
export class TradingRandomLengthDialog extends RandomLengthDialog {
  protected override maxPayCount = 3;

  protected override get side(): OrderSide {
    const side = super.side;
    return { ...side, products: (partner, warehouse) => side.products(partner, { ...warehouse, level: 'THREE' }) };
  }

  protected override createDraft(): TradingOpenPackingDraft {
    return new TradingOpenPackingDraft(this.side);
  }

  protected override getPageIds(): PageIds {
    return pageIds;
  }
}
