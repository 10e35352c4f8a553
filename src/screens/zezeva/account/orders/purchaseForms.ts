import type { OrderEntry, OrderLine } from '@/api/orders';
import type { Amount } from '@/core/unit/money';
import { OpenPackingDraft } from '../../../vodidi/ordering/entry/OpenPackingDraft';
import { OrderEntryForm, type PageIds } from '../../../vodidi/ordering/entry/OrderEntryForm';
import { RandomLengthDialog } from '../../../vodidi/ordering/entry/RandomLengthDialog';
import { minimumFault } from '../../../vodidi/ordering/kit/quantityChecks';

/** Under these pages the server keeps what trading accounts order. */
const pageIds: PageIds = { purchasePageId: 116, salePageId: 204 };

/** The dialog in which a trading account orders from a supplier. */
export class PurchaseDomesticOrderModel extends OrderEntryForm {
  protected override couponName = '抵扣券';

  protected override getPageIds(): PageIds {
    return pageIds;
  }
}

/** Here suppliers have least quantities also for what is packed later. */
class TradingOpenPackingDraft extends OpenPackingDraft {
  override validateOrderNum(row: OrderLine, quantity: Amount): string | undefined {
    const { lowVolume, unitType, baseUnitName, smallestUnitName } = row;
    const packings = row.packingUnitDTOList ?? [];
    const unitName = baseUnitName || smallestUnitName || undefined;
    return (
      (this.lacksPacking(row) ? '包装单位不能为空' : undefined) ??
      minimumFault({ quantity, lowVolume, packings, unitType, unitName }) ??
      super.validateOrderNum(row, quantity)
    );
  }

  protected override toBody(): OrderEntry {
    return { ...super.toBody(), zezevaInstallment: true };
  }
}

/** The same for goods whose packing is settled later. */
export class TradingRandomLengthDialog extends RandomLengthDialog {
  protected override createDraft(): TradingOpenPackingDraft {
    return new TradingOpenPackingDraft(this.side);
  }

  protected override getPageIds(): PageIds {
    return pageIds;
  }
}
