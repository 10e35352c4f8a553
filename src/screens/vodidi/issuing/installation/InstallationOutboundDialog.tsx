import React from 'react';
import { OutboundModal } from '@/stock/outbound/OutboundModal';
import type { ProductModalProps } from '@/stock/outbound/OutboundProductModal';
import type { OutItem } from '@/stock/outbound/stockOut';
import { InstallationLocationPicker } from './InstallationLocationPicker';
import { type PickedGoods, toPicked } from './pickedGoods';

/** Issues the goods of a project out of one warehouse. */
export class InstallationOutboundDialog extends OutboundModal {
  /** What was entered for the goods. It stays when their dialog is closed. */
  private rows?: PickedGoods[];

  protected override get goodsTitle(): string {
    return this.props.plan.sourceType === 'PROJECT_INSTALLATION_INSTALL' ? '物料信息' : '商品信息';
  }

  protected override get entered(): unknown[] {
    return [...super.entered, this.rows];
  }

  /** The goods as they are planned. Other products may be in stock in their place. */
  protected override goodsIn(): OutItem[] {
    return this.state.goods;
  }

  protected override ProductModal = (props: ProductModalProps): React.ReactNode => {
    // The quantity that is left may have changed since the rows were entered.
    const rows = props.list.map((planned, place) => ({ ...(this.rows?.[place] ?? toPicked(planned)), planned }));
    return <InstallationLocationPicker {...props} rows={rows} onChange={this.keep} />;
  };

  /** Changed goods leave only after they have been confirmed again. */
  private keep = (rows?: PickedGoods[]): void => {
    this.rows = rows;
    this.forgetLines();
  };

  protected override get forget(): (() => void) | undefined {
    return this.rows && this.keep;
  }
}
