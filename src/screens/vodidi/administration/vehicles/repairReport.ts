import { call } from '@/api/endpoint';
import type { OwnVehicle, RepairReportEntry, VehicleMaintenance } from '@/api/records/administration/vehicles';
import { vodidiControl } from '@/api/vodidiControl';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { form } from '@/documents/ask';

import { adding, editing } from '@/documents/usual';
import { isForklift, repairTypes, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { isNumber } from '@/vocabulary/quantities';
import { kilometres, namedVehicle, runVehicleField, typedBefore, vehicleChoice, vehicleTypeField } from './vehicleFields';

export interface ReportForm {
  carType?: Choice;
  carInfo?: Chosen<OwnVehicle>;
  driveKm?: Choice;
  repairType?: Choice;
  descriptionProblm?: Choice;
}

/** The kilometres aren't required here, since forklifts don't need them: see `reportOf`. */
const rows = (): FormField<ReportForm>[] => [
  vehicleTypeField,
  runVehicleField,
  {
    type: 'input',
    title: '已行驶公里数',
    name: 'driveKm',
    isMarked: true,
    number: 'byScreen',
    attr: { placeholder: '叉车可不填', suffix: 'KM' },
  },
  { type: 'picker', title: '报修类型', name: 'repairType', required: true, attr: { items: repairTypes } },
  { type: 'input', title: '问题描述', name: 'descriptionProblm', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
];

/** The report as it is sent. Throws what is wrong. */
export function reportOf({ carType, carInfo, driveKm, repairType, descriptionProblm }: ReportForm, pageId: number): RepairReportEntry {
  const typed = textOf(driveKm);
  const isUncounted = isForklift(carType?.value) && Number(typed) === 0;
  if (!typed && !isUncounted) throw '请填写完公里数！';
  if (!isUncounted && !isNumber(typed, kilometres)) throw kilometres.fault;
  return {
    pageId,
    vehicleType: carType?.value,
    ...namedVehicle(carInfo),
    finishMileage: isUncounted ? undefined : Number(typed),
    maintainReportType: repairType?.value,
    description: textOf(descriptionProblm),
  };
}

const toForm = (report: VehicleMaintenance): ReportForm => ({
  carInfo: vehicleChoice(namedVehicle(report)),
  carType: typeNamed(vehicleTypes, report.vehicleType),
  driveKm: typedBefore(report.finishMileage),
  repairType: typeNamed(repairTypes, report.maintainReportType),
  descriptionProblm: { value: report.description ?? '' },
});

/** Reports a fault of a vehicle. */
export const report = adding({
  needed: 'never',
  title: '报修',
  ask: () => form('车辆报修', rows()),
  send: (entered: ReportForm, { pageId }) => call(vodidiControl.maintainReportAdd, reportOf(entered, pageId)),
});

export const editReport = editing({
  ask: (given: VehicleMaintenance) => form('修改', rows(), toForm(given)),
  send: ({ vehicleMaintainId }, entered: ReportForm, { pageId }) =>
    call(vodidiControl.maintainReportUpdate, { ...reportOf(entered, pageId), vehicleMaintainId }),
});
