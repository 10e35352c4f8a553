import React from 'react';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { type ScannerPersonProps, type ScannerStaff, StorageScannerPerson } from '@/stock/outbound/StorageScannerPerson';
import { agrees } from '../work/choose';
import { onlyPlace, type Place, placeFault } from '../work/place';
import { PlaceRows } from '../work/PlaceDialog';
import { submission } from '../work/ScanSession';

/** Where goods go, and who moves them. */
export interface FastTransfer extends ScannerStaff {
  place: Place;
}

interface Props extends ScannerPersonProps<FastTransfer> {
  warehouses: Choice[];
}

/** Asks where the goods of a transfer without an order go, and who moves them. */
export class FastTransferDialog extends StorageScannerPerson<Props> {
  override state = { place: onlyPlace(this.props.warehouses) };
  protected override holds = (): boolean => !unit.isEqual(this.state.place, onlyPlace(this.props.warehouses));

  protected override onSubmit(): void {
    const { place } = this.state;
    const fault = place.warehouse ? placeFault(place) : '仓库信息不能为空';
    if (fault) unit.Toast.show(fault);
    else
      void unlessBusy(this, async () => {
        if (await agrees(submission)) this.props.onSubmit({ ...this.getStaff(), place });
      });
  }

  protected override renderList(): React.ReactNode {
    return (
      <>
        <PlaceRows isRequired warehouses={this.props.warehouses} place={this.state.place} onChange={(place) => this.setState({ place })} />
        {super.renderList()}
      </>
    );
  }
}
