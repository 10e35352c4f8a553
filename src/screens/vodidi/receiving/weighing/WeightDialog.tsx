import React from 'react';
import type { Params } from '@/api/endpoint';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { matching } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { allWarehouses } from '../placing/warehouseLookups';
import { emptied, grossFault, type Weighing, weighingFault } from './weights';

interface Props {
  rel: PermissionRecord;
  /** Gets what was weighed. */
  onSubmit: (weights: Params, weighing: Weighing) => void;
}

interface State {
  title: string;
  weighing: Weighing;
  /** The vehicle comes for the first time: only its gross weight is taken. */
  isFirst: boolean;
}

/** "过磅": the weights of a vehicle. While it is open, the weighbridge fills them in. */
export class WeightDialog extends React.Component<Props, State> {
  override state: State = { title: '过磅', weighing: {}, isFirst: true };
  private dialog: KtDialog | null = null;
  private isOpen = false;

  show = (title: string, weighing: Weighing, isFirst: boolean, reading?: number): void =>
    this.setState({ title, weighing, isFirst }, () => {
      const { grossWeight, warehouseId, warehouseName } = weighing;
      const warehouse = warehouseId ? { label: warehouseName, value: warehouseId } : undefined;
      this.isOpen = true;
      this.dialog?.show(() => this.dialog?.setValues(isFirst ? {} : { grossWeight, warehouse }));
      if (reading !== undefined) this.read(reading);
    });

  close = (): void => this.dialog?.close();

  /** A reading of the weighbridge. */
  read = (reading: number): void => {
    const { weighing, isFirst } = this.state;
    if (this.isOpen) this.dialog?.setRelationValues(isFirst ? { grossWeight: reading } : emptied(weighing.grossWeight, reading));
  };

  private get fields(): FormField[] {
    const { weighing, isFirst } = this.state;
    const attr = { keyboardType: 'numeric' as const, suffix: weighing.productInfoDTO?.unitName };
    const weight = (title: string, name: string): FormField => ({ type: 'input', title, name, required: true, attr });
    const gross = weight('毛重', 'grossWeight');
    if (isFirst) return [gross];
    const warehouses = async ({ warehouseName }: Params) => matching(await allWarehouses({}, [], this.props.rel), warehouseName);
    return [
      gross,
      weight('皮重', 'tare'),
      weight('净重', 'netWeight'),
      { type: 'select', title: '仓库', name: 'warehouse', required: true, attr: { list: warehouses, searchName: 'warehouseName' } },
    ];
  }

  private submit = (values: FormValues): void => {
    const { weighing, isFirst } = this.state;
    const [grossWeight, tare, netWeight] = ['grossWeight', 'tare', 'netWeight'].map((name) => values[name]?.value);
    const fault = isFirst ? grossFault(grossWeight) : weighingFault({ grossWeight, tare, netWeight });
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const { value: warehouseId, label: warehouseName } = values['warehouse'] ?? {};
    this.props.onSubmit(isFirst ? { grossWeight } : { grossWeight, tare, netWeight, warehouseId, warehouseName }, weighing);
  };

  override render(): React.ReactNode {
    return (
      <KtDialog
        ref={(dialog) => void (this.dialog = dialog)}
        title={this.state.title}
        list={this.fields}
        close={() => void (this.isOpen = false)}
        onSubmit={this.submit}
      />
    );
  }
}
