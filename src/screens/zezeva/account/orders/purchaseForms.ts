import type { OrderEntry } from '@/api/records/ordering/orders';
import { OpenPackingDraft } from '@/orders/entry/OpenPackingDraft';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { OrderEntryForm, type PageIds } from '@/orders/entry/OrderEntryForm';
import type { OrderSide } from '@/orders/entry/orderSide';
import { RandomLengthDialog } from '@/orders/entry/RandomLengthDialog';

/** Under these pages the server keeps what trading accounts order. */
const pageIds: PageIds = { purchasePageId: 116, salePageId: 204 };

/** Here all suppliers have least quantities to keep to, connected or not. */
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

/** The least quantities hold for what is packed later, too. */
class TradingOpenPackingDraft extends OpenPackingDraft {
  override readonly tellsMoneyByLine = true;

  protected override get hasMinimum(): boolean {
    return true;
  }

  protected override toBody(): OrderEntry {
    return { ...super.toBody(), zezevaInstallment: true };
  }
}

/** The same for goods whose packing is settled later. */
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
