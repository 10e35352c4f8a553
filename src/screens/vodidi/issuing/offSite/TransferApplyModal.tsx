import type { TransferApplication } from '@/api/records/issuing/offSiteOrders';
import type { OrderLine } from '@/api/records/ordering/orders';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { warehouseSenders } from '@/orders/shipping/addressBooks';
import { logisticsFields } from '@/orders/shipping/shipmentBody';
import { ShipmentModal, type ShipmentProps } from '@/orders/shipping/ShipmentModal';
import { appliedFault, type AppliedLine, toSent } from './transferApplication';
import { placeFields } from './wayChanges';

/** "申请移库": which goods of customers' orders go to a warehouse elsewhere, and how they travel. */
export class TransferApplyModal extends ShipmentModal<ShipmentProps<TransferApplication>> {
  protected override senders = warehouseSenders;
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY'];
  protected override isMeasured = true;

  /** A batch without stock is listed, too, and shows that it has none. */
  protected override isListed(): boolean {
    return true;
  }

  private get applied(): AppliedLine[] {
    return this.lines as AppliedLine[];
  }

  /** Lines without a quantity keep their volume and weight: there is nothing to measure. */
  protected override async measure(lines: OrderLine[]): Promise<void> {
    const changed = this.applied.filter((line) => lines.includes(line) && Number(line.shipmentsQuantity) > 0);
    const ask = async (line: AppliedLine): Promise<void> => {
      const { itemId, shipmentsQuantity: quantity, orderSn, sourceProductId } = line;
      const query = { transferBOList: [{ itemId, quantity, orderSn, sourceProductId }] };
      const [figures] = (await vodidiStorage.getPackagingInfoList(this.withRel(query, 'perSearchRel'))) ?? [];
      if (figures) Object.assign(line, { shipVolume: figures.shipVolume, shipWeight: figures.shipWeight });
    };
    await Promise.all(changed.map(ask));
  }

  protected override linesFault(): string | undefined {
    return appliedFault(this.applied);
  }

  protected override bodyOf(form: LogisticsValues): TransferApplication {
    const { delivery, ship } = this.selected;
    const places = { ...placeFields('sender', delivery), ...placeFields('receiver', ship) };
    return { ...places, ...logisticsFields(form), transferItemBOList: toSent(this.applied) };
  }

  protected override factsOf(line: OrderLine): { label: string; value: string }[] {
    const { batch, packing } = line as AppliedLine;
    return [{ label: '批号', value: batch || '--' }, ...(packing ? [{ label: '包装', value: packing }] : [])];
  }
}
