import type { WrittenDate } from '@/core/unit/dates';
import { account } from '@/api/account';
import { equipmentAssetsApi } from '@/api/equipmentAssetsApi';
import type { Device, MaintainedAsset, Principal, Repair } from '@/api/records/equipment/maintenance';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { vodidiHuman } from '@/api/vodidiHuman';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FieldSettings, FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, type Named, unpaged } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { Fact, Owner } from '@/documents/kind';
import { staffLabel } from '@/vocabulary/staff';

/** The fields and facts that repairs and upkeep share: the device, the people who work on it, and the costs of other companies. */

/** A field whose look-up ignores the typed text and sends all choices at once. */
export const shortListField = <Name extends string>(title: string, name: Name, load: ChoiceLoader, more?: FieldSettings): Named<Name> =>
  choiceField(title, name, 'typed', unpaged(load, 'typed'), more);

const departments = choices(vodidiHuman.selectDepartmentListByOrganizationStructure, 'departmentName', 'departmentId');

export interface DeviceForm {
  department?: Chosen<Department>;
  assetName?: Chosen<MaintainedAsset>;
}

export const deviceLabel = ({ equipmentName, equipmentNo }: Device): string => unit.getFormatShowName([equipmentName, equipmentNo]);

/** The field for a device, out of all that the company maintains. */
export const assetField = (): FormField<DeviceForm> => ({
  ...choiceField(
    '设备名称',
    'assetName',
    'assetsName',
    choices(equipmentAssetsApi.getAssetNameAdd, ({ assetsName, assetsNo }) => unit.getFormatShowName([assetsName, assetsNo]), 'assetsNo'),
  ),
  required: true,
});

/** The fields for a department, and for one of its devices. */
export const deviceFields = (isSettled = false): FormField<DeviceForm>[] => [
  { ...shortListField('部门名称', 'department', departments), required: true, disabled: isSettled },
  {
    ...assetField(),
    within: { row: 'department', as: 'departmentId', isNeeded: true },
    disabled: isSettled,
    // The budget belongs to the device. Only work of other companies has one.
    empties: ['budget'],
  },
];

export const givenDevice = (device: Device) => ({
  department: device.departmentId && {
    ...namedChoice(device.departmentName, device.departmentId),
    departmentProperty: device.departmentType,
  },
  assetName: device.equipmentNo && {
    label: deviceLabel(device),
    value: device.equipmentNo,
    assetsName: device.equipmentName,
    assetsImage: device.equipmentImage,
    departmentId: device.departmentId,
    departmentName: device.departmentName,
    departmentType: device.departmentType,
  },
});

/** The device as the server takes it. If no department was chosen, that of the device counts. */
export const deviceBody = ({ department, assetName }: DeviceForm): Device => ({
  equipmentName: assetName?.assetsName,
  equipmentNo: assetName?.value,
  equipmentImage: assetName?.assetsImage,
  ...(department
    ? { departmentId: department.value, departmentName: department.label, departmentType: department.departmentProperty }
    : { departmentId: assetName?.departmentId, departmentName: assetName?.departmentName, departmentType: assetName?.departmentType }),
});

// Companies that do the work

/** The field for a company that is paid for repairs. */
export const paidUnitField = <Name extends string>(title: string, name: Name): FormField & { name: Name } => ({
  ...choiceField(title, name, 'unitName', choices(account.getFeeUnitList, 'unitName', 'unitId', { cost: '修理费' })),
  required: true,
});

type Paid = Pick<Repair, 'implementUint' | 'implementUintNo' | 'invoicetype' | 'taxRate'>;

export const givenUnit = ({ implementUint, implementUintNo, invoicetype, taxRate }: Paid): Chosen<FeeUnit> | undefined =>
  implementUint ? { label: implementUint, value: implementUintNo, invoiceType: invoicetype, rate: taxRate } : undefined;

export const paidBody = (chosen?: Chosen<FeeUnit>): Paid => ({
  implementUint: chosen?.label,
  implementUintNo: chosen?.value,
  invoicetype: chosen?.invoiceType,
  taxRate: chosen?.rate,
});

export const moneyField = <Name extends string>(title: string, name: Name, required = true): FormField & { name: Name } => ({
  type: 'input',
  title,
  name,
  required,
  number: { decimals: 2, fault: '非法字符' },
  attr: { placeholder: '请填写', suffix: '元' },
});

// People

export type ChosenStaff = { value?: Chosen<StaffRecord>[] };

export const principalsOf = (chosen?: ChosenStaff): Principal[] =>
  (chosen?.value ?? []).map(({ staffName, staffNo, staffId }) => ({
    employeeName: staffLabel({ staffName, staffNo }),
    employeeId: staffId,
  }));

export const namesOf = (people?: Principal[]): string => (people ?? []).map(({ employeeName }) => employeeName ?? '').join('、');

// What is shown

export const deviceOwner = ({ equipmentName, equipmentImage, createDate }: Device & { createDate?: WrittenDate }): Owner => ({
  company: { name: equipmentName, avatar: equipmentImage, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
});

export const deviceFact = ({ equipmentNo }: Device): Fact => ['编号', equipmentNo];

/** The facts without those that have no value. */
export const told = (...facts: [label: string, value: string | false | null | undefined | 0][]): Fact[] =>
  facts.filter(([, value]) => value);

/** An amount as text. Undefined if it is missing or 0. */
export const moneyText = (amount: Amount): string | undefined => (Number(amount) ? unit.currency(amount, { format: true }) : undefined);

export const periodText = (from?: WrittenDate, to?: WrittenDate): string =>
  [from, to]
    .filter(Boolean)
    .map((date) => unit.formatDate(date, 'YYYY-MM-DD'))
    .join(' ~ ');

/** The search fields: a department, and one of its devices. */
export const deviceSearch = (owners: ChoiceLoader, devices: ChoiceLoader): FormField[] => [
  choiceField('部门名称', 'departmentId', 'departmentName', owners),
  { ...choiceField('设备名称', 'equipmentNo', 'equipmentName', devices), within: { row: 'departmentId', as: 'departmentId' } },
];
