import React from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import type { Vehicle } from '@/api/records/ordering/shipping';
import { getLogisticsOptions, isPlatformLogistics, logisticsCategories, type LogisticsCategory, needsVehicle } from '@/vocabulary/orders';
import { quantityRule } from '@/vocabulary/quantities';
import { pagedAs } from '@/api/endpoint';
import { isSame } from '@/core/trees';
import { plainValue } from '../form/entries';
import type { Chosen, FormField, GivenValues } from '../form/formField';
import type { Choice, ChoiceLoader } from '../picker/choice';
import { type FormChange, KtDialogPageList } from '../form/KtDialogPageList';
import { readAll } from '../list/readAll';
import { waitFor } from '../overlay/waitFor';
import { role } from '../theme';
import { firstFilled } from '@/core/firstFilled';

/** What the form holds. A vehicle that is handed over has its whole record as its value. */
export type LogisticsValues = {
  logistics?: Choice;
  vehicle?: Chosen<Vehicle>;
  shipType?: Choice;
  shipCount?: Choice;
  shipUnit?: Choice;
  shipPrice?: Choice;
};

/** Entries, or plain values: the category's code, and a vehicle's record. */
type GivenLogistics = GivenValues<LogisticsValues> & { logistics?: Choice | string; vehicle?: Chosen<Vehicle> };

export interface KtLogisticsProps {
  logisticsType?: LogisticsCategory;
  /** The logistics that a shipment has already. */
  values?: GivenLogistics;
  /** How many kinds of logistics are offered, from the first on. */
  logisticsNum?: number;
  /** The kinds offered, in place of the first ones. */
  logisticsOptions?: Choice[];
  unitOptions?: Choice[];
  disabled?: boolean;
  /** Loads vehicles; gets the chosen category as `logisticsType`. */
  listMethod?: ChoiceLoader;
  /** Open forms to add or change hired vehicles, not the company's own. They return true if that was done. */
  addMethod?: () => Promise<boolean>;
  editMethod?: (vehicle: Vehicle) => Promise<boolean>;
  onChange?: (change: FormChange<LogisticsValues>) => void;
  style?: StyleProp<ViewStyle>;
}

const units: Choice[] = ['吨', '立方米', '件'].map((unit) => ({ label: unit, value: unit }));
const transports: Choice[] = [
  { label: '拼车', value: 'Carpool' },
  { label: '包车', value: 'Charter' },
];

/** The choice for a vehicle. Its label is the driver, the plate and the phone number. */
const vehicleChoice = (vehicle: Chosen<Vehicle>): Chosen<Vehicle> => {
  const { driverName, plateNumber, driverPhone, phone } = vehicle;
  const label = [driverName, plateNumber, driverPhone ?? phone].filter(Boolean).join(' ');
  return { label, value: plateNumber, ...vehicle };
};

/** The choice for a category, even if the form does not offer it: a shipment may have it already. */
const kindOf = (category: string): Choice | undefined => logisticsCategories.find(({ value }) => value === category);

const categoryIn = ({ logistics }: GivenLogistics = {}): string | undefined =>
  typeof logistics === 'string' ? logistics : logistics?.value;

const toForm = (values: GivenLogistics | undefined, category: string): GivenValues<LogisticsValues> => ({
  ...values,
  ...termsOf(category, values),
  logistics: kindOf(category) ?? category,
  ...(values?.vehicle && { vehicle: vehicleChoice(values.vehicle) }),
});

/** The unit for the freight: the one that came with the shipment, until the user chooses another. */
const termsOf = (category: string, { shipUnit }: GivenLogistics = {}): Pick<LogisticsValues, 'shipUnit'> => {
  const unit = plainValue(shipUnit) || '吨';
  return isPlatformLogistics(category) ? { shipUnit: { label: String(unit), value: unit } } : {};
};

/** How goods travel: the kind of logistics, and the vehicle or the transport terms that belong to it. */
export class KtLogistics extends React.Component<KtLogisticsProps> {
  private given = toForm(this.props.values, categoryIn(this.props.values) ?? this.props.logisticsType ?? 'ECTOCYST');
  private form: KtDialogPageList<LogisticsValues> | null = null;

  private loadVehicles: ChoiceLoader = pagedAs(this.props.listMethod ?? {}, async (params) => {
    const answer = await this.props.listMethod?.({ ...params, logisticsType: categoryIn(this.form?.values) });
    if (Array.isArray(answer)) return answer.map(vehicleChoice);
    return answer ? { ...answer, itemList: firstFilled(answer.itemList, answer.records).map(vehicleChoice) } : [];
  });

  /** Updates the chosen vehicle if it is changed in the list: it may have another driver now. */
  private editVehicle = async (vehicle: Vehicle): Promise<boolean> => {
    const isChanged = Boolean(await this.props.editMethod?.(vehicle));
    const isSameVehicle = (other?: Vehicle): boolean => other?.vehicleId !== undefined && isSame(other.vehicleId, vehicle.vehicleId);
    if (!isChanged || !isSameVehicle(this.form?.values.vehicle)) return isChanged;
    this.form?.clear(['vehicle']);
    await waitFor('数据加载中...', async () => {
      const vehicles = await readAll<Chosen<Vehicle>>((page) => this.loadVehicles({ currentPage: page, pageSize: 20 }));
      this.form?.set({ vehicle: vehicles.find(isSameVehicle) });
    });
    return isChanged;
  };

  private rows = (held: Partial<LogisticsValues>): FormField<LogisticsValues>[] => {
    const { logisticsNum = 2, logisticsOptions, unitOptions = units, disabled, addMethod, editMethod } = this.props;
    const category = categoryIn(held);
    const items = logisticsOptions ?? getLogisticsOptions().slice(0, logisticsNum);
    const kind: FormField<LogisticsValues> = {
      type: 'picker',
      title: '物流类别',
      name: 'logistics',
      required: true,
      disabled,
      empties: ['vehicle', 'shipType', 'shipCount', 'shipUnit', 'shipPrice'],
      attr: { items },
    };
    if (needsVehicle(category)) {
      const changes = category === 'ECTOCYST' && { onAdd: addMethod, onEdit: editMethod && this.editVehicle };
      const attr = { list: this.loadVehicles, searchName: 'plateNumber', ...changes };
      return [kind, { type: 'select', title: '车辆', name: 'vehicle', required: true, disabled, attr }];
    }
    if (!isPlatformLogistics(category)) return [kind];
    const isPieces = held.shipUnit?.value === '件';
    const quantity = {
      ...quantityRule(isPieces ? 'Quantity_Unit' : undefined),
      fault: isPieces ? '发货量请输入正整数' : '发货量请输入大于0的数字，最多四位小数',
    };
    const money = { decimals: 2, from0: true, length: 11, fault: '运费请输入数字，最多两位小数' };
    return [
      kind,
      { type: 'picker', title: '运输方式', name: 'shipType', disabled, attr: { items: transports } },
      { type: 'input', title: '发货量', name: 'shipCount', number: quantity, disabled },
      { type: 'picker', title: '发货量单位', name: 'shipUnit', disabled, attr: { items: unitOptions } },
      { type: 'input', title: '运费', name: 'shipPrice', number: money, disabled, attr: { suffix: '元' } },
    ];
  };

  private onChange = (change: FormChange<LogisticsValues>): void => {
    const { logistics, shipUnit } = change.itemValues;
    // Terms that came back with their category stay.
    if (change.item.name === 'logistics' && !shipUnit) this.form?.set(termsOf(logistics?.value, this.props.values));
    this.props.onChange?.(change);
  };

  /** Checks the rows and hands their values over, each with `label` and `value`; a vehicle's value is its whole record. */
  onSubmit = (callback: (values: LogisticsValues) => void): void =>
    this.form?.onSubmit((values) => {
      const { vehicle } = values;
      callback(vehicle?.value ? { ...values, vehicle: { label: vehicle.label, value: vehicle } } : values);
    });

  override render(): React.ReactNode {
    return (
      <KtDialogPageList<LogisticsValues>
        ref={(form) => void (this.form = form)}
        list={this.rows}
        itemValue={this.given}
        onChange={this.onChange}
        style={[styles.form, this.props.style]}
      />
    );
  }
}

const styles = StyleSheet.create({ form: { backgroundColor: role.surface } });
