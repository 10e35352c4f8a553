import { unit } from '@/core/unit';
import { movedUnit } from '../movedUnit';
import { OutboundProductItemModal } from './OutboundProductItemModal';
import { formatFault, openToReturn, type OutItem, type StockLine } from './stockOut';
import type { StockLocation } from './stock';

/** To which locations an issued item goes back. */
export class ReturnProductItemModal extends OutboundProductItemModal {
  protected override verb = '退回';
  protected override quantityName = 'outAmount';

  protected override unitOf(item: OutItem): string {
    return movedUnit(item).unitName;
  }

  protected override proposed(item: OutItem, _location: StockLocation, lines: StockLine[]): number {
    return openToReturn(item, lines);
  }

  protected override faultOf(text: string, item: OutItem, _location: StockLocation, lines: StockLine[]): string | undefined {
    const most = openToReturn(item, lines);
    // Goods that are counted in pieces may come back in square metres.
    return formatFault(this.verb, text, movedUnit(item)) ?? (Number(text) > most ? `退回量不能大于可退回量：${most}` : undefined);
  }

  protected override renderLeftItem(index: number): string {
    const number = unit.serialNumber(index + 1, { bits: 2 });
    // The blank keeps the number apart from a size at the end of the title.
    return this.props.title ? `${this.props.title} ${number}` : `退回商品${number}`;
  }
}
