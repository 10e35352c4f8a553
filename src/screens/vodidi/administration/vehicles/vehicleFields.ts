import type { NamedVehicle, OwnVehicle } from '@/api/records/administration/vehicles';
import { vodidiControl } from '@/api/vodidiControl';
import type { Chosen, FormField } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { vehicleTypes } from '@/vocabulary/ownVehicles';
import type { TypedNumber } from '@/components/form/formField';

/** The name of a vehicle, with its plate and its asset number if it has them. */
export const vehicleLabel = ({ vehicleName, plateNumber, assetNumber }: NamedVehicle): string =>
  unit.getFormatShowName([vehicleName, plateNumber, assetNumber]);

/** A vehicle that a record names, as its row holds it. */
export const vehicleChoice = (vehicle: NamedVehicle): Chosen<OwnVehicle> => ({
  ...vehicle,
  label: vehicleLabel(vehicle),
  value: vehicle.selfishVehicleId,
});

/** The fields that records keep of a chosen vehicle. Empty ones are sent, too: the server would keep the last vehicle's plate. */
export const namedVehicle = ({ selfishVehicleId, vehicleName, plateNumber, assetId, assetNumber }: NamedVehicle = {}): NamedVehicle => ({
  selfishVehicleId,
  vehicleName,
  plateNumber: plateNumber ?? '',
  assetId: assetId ?? '',
  assetNumber: assetNumber ?? '',
});

/** The field for one of the company's vehicles. */
export const vehicleField = <Name extends string>(name: Name): Named<Name> => ({
  ...choiceField('车辆信息', name, 'vehicleName', choices(vodidiControl.selfishVehicleManageListSearch, vehicleLabel, 'selfishVehicleId')),
  required: true,
});

/** The field for a vehicle of the chosen type. Another vehicle empties the kilometres. */
export const runVehicleField: Named<'carInfo'> = {
  ...vehicleField('carInfo'),
  within: { row: 'carType', as: 'type', isNeeded: true },
  empties: ['driveKm'],
};

export const vehicleTypeField = {
  type: 'picker',
  title: '车辆类型',
  name: 'carType',
  required: true,
  attr: { items: vehicleTypes },
} as const satisfies FormField;

export const kilometres: TypedNumber = { decimals: 0, length: 11, fault: '非法公里数，请填写正整数' };

/** The value of a number field that may have been left empty. The server returns 0 for it, which cannot be entered. */
export const typedBefore = (value?: Amount): Choice => ({ value: Number(value) ? String(value) : '' });
