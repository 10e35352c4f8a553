import type { PageOf } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import { momProduction } from '@/api/momProduction';
import type { FaultReport } from '@/api/records/equipment/maintenance';
import type { EquipmentFault, FaultHandling, HandledFault, LineDevice, PlannedPart, ScannedDevice } from '@/api/records/mom/equipment';
import { textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { math } from '@/core/unit/money';
import {
  causeField,
  type ChosenProjects,
  projectField,
  projectsOf,
  type RepairForm,
} from '@/screens/vodidi/equipment/maintenance/repairEntry';
import { lineField } from '../../kit/search';
import { allAtOnce, deviceLabel } from './fields';

const none: PageOf<never> = { records: [] };

// Reporting a fault

export interface FaultForm {
  lineName?: Choice;
  equiName?: Chosen<LineDevice>;
  errorInfo?: Choice;
}

export const faultFields = (held: FaultForm, onScan: () => void): FormField<FaultForm>[] => {
  const lineId = held.lineName?.value as unknown;
  const devices = choices(momProduction.getEquiInfoList, deviceLabel, deviceLabel, { lineMasterIdList: [lineId] });
  return [
    { ...lineField('生产线名称', 'lineName', allAtOnce), required: true },
    {
      ...choiceField('设备名称', 'equiName', 'equiName', lineId ? devices : async () => none, {
        ...allAtOnce,
        emptyText: lineId ? undefined : '请先选择生产线名称，或扫描设备条码',
      }),
      required: true,
      onScan,
      within: { row: 'lineName', as: 'lineMasterIdList' },
    },
    { type: 'input', title: '故障描述', name: 'errorInfo', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
  ];
};

/** The line and the device that belong to a scanned code. Throws if the device has no line. */
export function scannedDevice({ lineName, lineId, deviceCode }: ScannedDevice = {}): GivenValues<FaultForm> {
  if (!lineName) throw deviceCode?.device ? '该设备没有所属生产线，请手动选择' : '没有找到该条码的设备';
  const { deviceName, deviceNo, deviceId } = deviceCode?.device ?? {};
  const device = { equiName: deviceName, equiNo: deviceNo, equiId: deviceId };
  const label = deviceLabel(device);
  return { lineName: { label: lineName, value: lineId }, equiName: { ...device, label, value: label } };
}

export const faultBody = ({ lineName, equiName, errorInfo }: FaultForm): FaultReport => ({
  lineId: lineName?.value,
  lineName: lineName?.label,
  errorInfo: textOf(errorInfo),
  equipmentName: equiName?.equiName,
  equipmentNo: equiName?.equiNo,
});

// Handling a fault

export interface HandlingForm {
  handle?: Choice & { value?: FaultHandling };
  faultCause?: RepairForm['faultCause'];
  mainComponent?: { value?: Choice[] };
  partsComponent?: { value?: Choice[] };
  daterange?: DateRange;
  repair?: ChosenProjects;
  remarks?: Choice;
}

export const handlings: { label: string; value: FaultHandling }[] = [
  { label: '无需维修', value: 'MAINTENANCE_FREE' },
  { label: '委外维修', value: 'EXTERNAL_MAINTENANCE' },
  { label: '内部维修', value: 'INTERNAL_MAINTENANCE' },
];

const idsOf = (chosen?: { value?: Choice[] }): string[] => (chosen?.value ?? []).map(({ value }) => String(value));

/** The rows about the repair are locked if nothing is repaired. */
export function handlingFields(fault: EquipmentFault, held: HandlingForm): FormField<HandlingForm>[] {
  const { equiId, lineMasterId } = fault;
  const required = held.handle?.value !== 'MAINTENANCE_FREE';
  const mainIds = idsOf(held.mainComponent);
  const parts = choices(momEquipment.getPartsComponentPage, 'partsComponent', 'partsComponentId', {
    equiId,
    lineMasterId,
    mainComponentIdList: mainIds,
  });
  const rows: FormField<HandlingForm>[] = [
    { ...causeField(fault), required },
    {
      ...choiceField(
        '主要部件',
        'mainComponent',
        'mainComponent',
        choices(momEquipment.getMainComponentPage, 'mainComponent', 'mainComponentId', { equiId, lineMasterId }),
        { ...allAtOnce, multiple: true },
      ),
      required,
    },
    {
      ...choiceField('零部件', 'partsComponent', 'partsComponent', mainIds.length ? parts : async () => none, {
        ...allAtOnce,
        multiple: true,
      }),
      within: { row: 'mainComponent', as: 'mainComponentIdList', isNeeded: true },
    },
    { type: 'daterange', title: '计划维修时间', name: 'daterange', required },
    { ...projectField({ ...fault, ...held.faultCause }), name: 'repair', required, within: { row: 'faultCause', as: 'repairHitchReason' } },
    { type: 'input', title: '备注', name: 'remarks', attr: { numberOfLines: 2, maxLen: 200 } },
  ];
  return [
    // Another way of handling empties all rows below.
    {
      type: 'picker',
      title: '处理方式',
      name: 'handle',
      required: true,
      attr: { items: handlings },
      empties: rows.map(({ name }) => name),
    },
    ...rows.map((row) => ({ ...row, disabled: !required })),
  ];
}

export function handledBody({ repairId }: EquipmentFault, entered: HandlingForm): HandledFault {
  const { faultCause, daterange } = entered;
  const handle = entered.handle?.value ?? 'MAINTENANCE_FREE';
  if (handle === 'MAINTENANCE_FREE') return { repairId, handle };
  return {
    repairId,
    handle,
    comments: textOf(entered.remarks),
    arrRepairRecord: projectsOf(entered.repair),
    repairHitchReason: faultCause?.repairHitchReason,
    repairHitchCode: faultCause?.repairHitchCode,
    mainComponentIdList: idsOf(entered.mainComponent),
    partsComponentIdList: idsOf(entered.partsComponent),
    repairStartDate: daterange?.startTime,
    repairEndDate: daterange?.endTime,
  };
}

// The parts that a repair needs

export interface PartsSummary extends PlannedPart {
  _partsComponentId?: string;
  _mainComponent: string[];
  _planQuantity: number;
  _unitName?: string;
}

/** Each part once, with the quantity that all main components need together. */
export function partsSummary(parts: PlannedPart[] | undefined): PartsSummary[] {
  const merged = new Map<string | undefined, PartsSummary>();
  for (const part of parts ?? []) {
    const { partsComponentId, mainComponent, planQuantity, unitName } = part;
    const known = merged.get(partsComponentId);
    merged.set(partsComponentId, {
      ...(known ?? { ...part, _partsComponentId: partsComponentId, _unitName: unitName }),
      _mainComponent: [...(known?._mainComponent ?? []), mainComponent ?? ''],
      _planQuantity: math.add(known?._planQuantity, planQuantity),
    });
  }
  return [...merged.values()];
}
