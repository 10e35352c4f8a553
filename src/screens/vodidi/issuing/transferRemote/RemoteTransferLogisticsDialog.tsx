import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { account } from '@/api/account';
import type { RemoteTransfer, RemoteTransferItem, TransferLogistics } from '@/api/records/issuing/remoteTransfers';
import { LineInput } from '@/components/base/LineInput';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { KtProductItem } from '@/components/card/KtProductItem';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { isPlatformLogistics, type LogisticsCategory } from '@/vocabulary/orders';
import { transferReceivers, warehouseSenders } from '@/orders/shipping/addressBooks';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { shownProduct } from '../transferForm/shownProduct';
import { logisticsBody, openQuantity, shippedItems, shownLogistics } from './transferLogistics';

/** How a transfer travels, and how much of each line leaves, if only a part of it may leave. */
export interface EnteredLogistics {
  logistics: TransferLogistics;
  quantities: string[];
}

interface Props extends Omit<ShippingDialogProps, 'onSubmit' | 'close'>, Asked<EnteredLogistics> {
  transfer: RemoteTransfer;
  /** The lines of which a part may leave. */
  items?: RemoteTransferItem[];
  /** Reads them again, since colleagues may have sent a part of them. */
  readItems?: () => Promise<RemoteTransferItem[]>;
}

interface State {
  quantities: string[];
  items?: RemoteTransferItem[];
}

/** "物流信息": from whom a transfer goes to whom, and in which vehicle. */
export class RemoteTransferLogisticsDialog extends EditAddressLogistics<Props, State> {
  override state: State = { quantities: [], items: this.props.items };
  protected override senders = warehouseSenders;
  protected override receivers = transferReceivers;
  protected override hiddenLogistics: LogisticsCategory[] = this.props.transfer.logisticsType
    ? ['EXPRESS_DELIVERY', 'NO_VEHICLE']
    : ['NO_VEHICLE'];

  protected override get given(): ShippingValues {
    return shownLogistics(this.props.transfer);
  }

  /** The platform's own logistics serves only companies that it knows. */
  private async isKnown(): Promise<boolean> {
    const { companyId } = this.props.transfer;
    const found = await account.getUserInfoWhitChildchildId(this.withRel({ sysId: '8', companyId }, 'perSearchRel'));
    return Object.keys(found ?? {}).length > 0;
  }

  private hand(form: LogisticsValues): void {
    const { transfer, onSubmit } = this.props;
    const { quantities, items } = this.state;
    try {
      if (items) shippedItems(items, quantities);
      onSubmit({ logistics: logisticsBody(this.selected, form, transfer), quantities });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  }

  override onSubmit(): void {
    this.vehicleRef?.onSubmit((form) => {
      const { label, value } = form.logistics ?? {};
      if (!isPlatformLogistics(value)) {
        this.hand(form);
        return;
      }
      void waitFor('正在加载中...', async () => {
        if (!(await this.isKnown())) throw `贵公司尚未开通${label}`;
      }).then((isOpen) => isOpen && this.hand(form));
    });
  }

  private enter(place: number, text: string): void {
    this.isChanged = true;
    this.setState(({ quantities, items = [] }) => ({
      quantities: items.map((_item, index) => (index === place ? text : (quantities[index] ?? ''))),
    }));
  }

  private update = (now: RemoteTransferItem[]): void =>
    this.setState(({ items = [] }) => ({ items: withLeft(items, now, () => ({ planQuantity: 0 }), 'remoteTransferItemId') }));

  override renderContent(): React.ReactNode {
    const { readItems } = this.props;
    const { quantities, items } = this.state;
    return (
      items && (
        <>
          {readItems && <ReadLeft read={readItems} onRead={this.update} />}
          <Text style={styles.heading}>本次发货量</Text>
          {items.map((item, index) => (
            <KtProductItem
              key={item.remoteTransferItemId ?? index}
              data={{ ...shownProduct(item), expandList: [{ label: '未移库量', value: `${openQuantity(item)}${item.unitName ?? ''}` }] }}
              right={
                <LineInput
                  accessibilityLabel={`${item.productName ?? ''}发货量`}
                  placeholder="请填写"
                  keyboardType="decimal-pad"
                  disabled={openQuantity(item) === 0}
                  value={quantities[index] ?? ''}
                  onEnter={(text) => this.enter(index, text)}
                  isBoxed
                />
              }
              style={styles.line}
            />
          ))}
        </>
      )
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8, fontSize: 14, lineHeight: 20, color: role.quiet },
  line: { backgroundColor: role.surface, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
});
