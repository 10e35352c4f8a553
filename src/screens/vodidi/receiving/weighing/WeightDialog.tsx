import React from 'react';
import type { Weighing, Weights, WeighType } from '@/api/records/receiving/weighing';
import type { FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { select } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { allWarehouses } from '@/stock/placing/warehouseLookups';
import { weighbridge } from './weighbridge';
import { emptied, isPackingDeducted, loaded } from './weights';

interface WeightForm extends Record<keyof Weights, Choice | undefined> {
  warehouse?: Choice;
}

type Load = Weights & Pick<Weighing, 'warehouseId' | 'warehouseName'>;

interface Props extends Asked<Load> {
  title: '过磅' | '修改';
  weighing: Weighing;
  type: WeighType;
  /** The vehicle is weighed for the first time: loaded if it brings goods, empty if it fetches some. */
  isFirst?: boolean;
  rel: PermissionRecord;
}

/** The weights of a vehicle. While it is weighed, the weighbridge fills them in. */
export class WeightDialog extends React.Component<Props> {
  private dialog: KtDialog<WeightForm> | null = null;
  private stopListening?: () => void;
  /** The weights in the form. At first those of the record. */
  private weights: Weights = this.props.weighing;

  /** Only weighing takes readings. When weights are corrected, the vehicle has left the bridge, and another one may stand there. */
  private takesReadings = this.props.title === '过磅';

  /** A vehicle that fetches goods and was weighed loaded keeps that weight until the bridge reports again, even the same as before. */
  private isKnown = this.props.type === 'OUT' && !this.props.isFirst && Boolean(this.props.weighing.grossWeight);

  /** Somebody has entered the net weight that is corrected now. */
  private isNetEntered = !this.takesReadings && isPackingDeducted(this.props.weighing);

  override componentDidMount(): void {
    if (!this.takesReadings) return;
    this.stopListening = weighbridge.listen((reading) => {
      // Whoever sends the same again finds it there, although the vehicle has left the bridge.
      if (this.props.isInDoubt?.()) return;
      const { netWeight, ...weighed } = this.weightsAt(reading);
      this.dialog?.set(weighed);
      this.proposeNet(netWeight);
    }, !this.isKnown);
  }

  override componentWillUnmount(): void {
    this.stopListening?.();
  }

  private weightsAt = (reading: number): Weights => {
    const { type, isFirst } = this.props;
    const { grossWeight, tare } = this.weights;
    if (type === 'INPUT') return isFirst ? { grossWeight: reading } : emptied(grossWeight, reading);
    return isFirst ? { tare: reading } : loaded(tare, reading);
  };

  private get startValues(): Weights & { warehouse?: Choice } {
    const { weighing, isFirst } = this.props;
    const { reading } = weighbridge;
    const { grossWeight, tare, netWeight, warehouseId, warehouseName } = weighing;
    const warehouse = warehouseId ? { label: warehouseName ?? '', value: warehouseId } : undefined;
    return {
      ...(!isFirst && { grossWeight, tare, netWeight, warehouse }),
      ...(reading !== undefined && this.takesReadings && !this.isKnown && this.weightsAt(reading)),
    };
  }

  /** The net weight follows each key and each reading, until somebody types it because they have deducted the packing. */
  private proposeNet(netWeight: Weights['netWeight']): void {
    if (!this.props.isFirst && !this.isNetEntered) this.dialog?.propose({ netWeight });
  }

  private change = ({ itemValues }: FormChange<WeightForm>): void => {
    const { grossWeight, tare } = itemValues;
    this.weights = { grossWeight: grossWeight?.value, tare: tare?.value };
    if (tare?.value) this.proposeNet(emptied(grossWeight?.value, tare.value).netWeight);
  };

  private get fields(): FormField<WeightForm>[] {
    const { weighing, type, isFirst, rel } = this.props;
    const attr = { suffix: weighing.productInfoDTO?.unitName, isFollowed: true };
    const weight = (title: string, name: keyof Weights): FormField<WeightForm> => ({
      type: 'input',
      title,
      name,
      required: true,
      number: 'byScreen',
      attr,
    });
    if (isFirst) return [type === 'INPUT' ? weight('毛重', 'grossWeight') : weight('皮重', 'tare')];
    const warehouses = select('仓库', 'warehouse', 'warehouseName', async ({ warehouseName }) =>
      matching(await allWarehouses({}, [], rel), warehouseName),
    );
    return [weight('毛重', 'grossWeight'), weight('皮重', 'tare'), weight('净重', 'netWeight'), { ...warehouses, required: true }];
  }

  private submit = ({ grossWeight, tare, netWeight, warehouse }: WeightForm): void =>
    this.props.onSubmit({
      grossWeight: grossWeight?.value,
      tare: tare?.value,
      netWeight: netWeight?.value,
      warehouseId: warehouse?.value,
      warehouseName: warehouse?.label,
    });

  override render(): React.ReactNode {
    const { title, close } = this.props;
    return (
      <KtDialog<WeightForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        list={this.fields}
        values={this.startValues}
        onChange={this.change}
        onSubmit={this.submit}
        close={close}
      />
    );
  }
}
