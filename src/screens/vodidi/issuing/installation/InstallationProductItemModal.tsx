import type { FormValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { movedUnit } from '@/stock/movedUnit';
import { type ItemModalProps, OutboundProductItemModal } from '@/stock/outbound/OutboundProductItemModal';
import type { StockLocation } from '@/stock/outbound/stock';
import type { StockLine } from '@/stock/outbound/stockOut';
import { type Goods, pickingFault } from './pickedGoods';

interface Props extends ItemModalProps {
  /** The entry for a single location that is no line yet. */
  begun?: FormValues;
}

/** From which locations goods leave if no single one has enough of them. */
export class InstallationProductItemModal extends OutboundProductItemModal<Props> {
  /** Proposes nothing: the user enters location and quantity, in either order. */
  protected override async startValues(): Promise<FormValues> {
    await super.startValues();
    return this.props.begun ?? {};
  }

  protected override async batchesAt(): Promise<FormValues> {
    return {};
  }

  protected override quantityAt(): undefined {}

  protected override unitOf(item: Goods): string {
    return movedUnit(item).unitName;
  }

  protected override faultOf(text: string, item: Goods, location: StockLocation, lines: StockLine[]): string | undefined {
    return pickingFault(item, text, location, lines);
  }

  protected override renderLeftItem(index: number): string {
    return `出库商品${unit.serialNumber(index + 1, { bits: 2 })}`;
  }
}
