import type { Upkeep, UpkeepProject } from '@/api/records/equipment/maintenance';
import type { StaffRecord } from '@/api/records/people/staff';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { isSame } from '@/core/trees';
import {
  assetField,
  deviceBody,
  deviceFields,
  type DeviceForm,
  givenDevice,
  givenUnit,
  moneyField,
  paidBody,
  paidUnitField,
  shortListField,
} from './devices';

const projectField = (multiple: boolean) => ({
  ...shortListField(
    '保养项目',
    'maintainProject',
    choices(vodidiProduction.getInMaintainList, 'maintainContent', 'maintainProjectId', { maintainType: 'WITHOUTDAY' }),
    { multiple },
  ),
  required: true,
  within: { row: 'assetName', as: 'equipmentNo', isNeeded: true },
});

const toChoice = ({ maintainContent, maintainProjectId }: UpkeepProject): Choice => ({
  label: maintainContent ?? '',
  value: maintainProjectId,
});
const toProject = ({ label, value }: Choice): UpkeepProject => ({ maintainContent: label, maintainProjectId: value });

// Upkeep by own staff, outside the regular times

export interface IrregularForm extends DeviceForm {
  maintainProject?: Choice;
  date?: DateRange;
}

export const irregularFields = (): FormField<IrregularForm>[] => [
  assetField(),
  projectField(false),
  { type: 'daterange', title: '计划保养时间', name: 'date', required: true },
];

export function givenIrregular(upkeep: Upkeep) {
  const { arrMaintainProject, maintainStartDate, maintainEndDate } = upkeep;
  const [first] = arrMaintainProject ?? [];
  return {
    assetName: givenDevice(upkeep).assetName,
    maintainProject: first && toChoice(first),
    date: maintainStartDate && maintainEndDate ? [maintainStartDate, maintainEndDate] : undefined,
  };
}

/** The upkeep as it is sent. The form only shows the first project; the others stay if the device is the same. Throws what is wrong. */
export function irregularBody(entered: IrregularForm, upkeep?: Upkeep): Upkeep {
  const device = deviceBody(entered);
  const [first, ...others] = upkeep?.arrMaintainProject ?? [];
  const left = isSame(device.equipmentNo, upkeep?.equipmentNo) ? others : [];
  const project = toProject(entered.maintainProject ?? {});
  if (left.some(({ maintainProjectId }) => isSame(maintainProjectId, project.maintainProjectId))) throw '该保养项目已存在';
  return {
    ...device,
    maintainStartDate: entered.date?.startTime,
    maintainEndDate: entered.date?.endTime,
    arrMaintainRecord: [{ ...project, ...(first && { maintainInsideId: first.maintainInsideId }) }, ...left],
    ...(upkeep && { maintainInsideId: upkeep.maintainInsideId }),
  };
}

// Upkeep by other companies

export interface OutsourcedForm extends DeviceForm {
  maintainProject?: { value?: Choice[] };
  budget?: Choice;
  maintainUnit?: Chosen<FeeUnit>;
  principal?: Chosen<StaffRecord>;
}

export const outsourcedFields = (): FormField<OutsourcedForm>[] => [
  ...deviceFields(),
  projectField(true),
  { ...moneyField('预算', 'budget', false), number: { decimals: 2, from0: true, fault: '预算请输入最多保留两位小数的正数' } },
  paidUnitField('保养单位', 'maintainUnit'),
  staffField('负责人', 'principal', { from: call(vodidiHuman.staffListSearchByName, {}) }),
];

export const givenOutsourced = (upkeep: Upkeep) => ({
  ...givenDevice(upkeep),
  maintainProject: (upkeep.arrMaintainRecord ?? []).map(toChoice),
  budget: upkeep.budgetAmount ?? '',
  maintainUnit: givenUnit(upkeep),
  principal: upkeep.employeeId && staffChoice({ staffId: upkeep.employeeId, staffName: upkeep.employeeName, staffNo: upkeep.staffNo }),
});

/** The upkeep as it is sent. Throws what is wrong. */
export function outsourcedBody(entered: OutsourcedForm, upkeep?: Upkeep): Upkeep {
  const { maintainProject, maintainUnit, principal } = entered;
  const budgetAmount = textOf(entered.budget) || '0';
  const recordOf = (id: unknown): UpkeepProject['maintainRecordId'] =>
    upkeep?.arrMaintainRecord?.find(({ maintainProjectId }) => isSame(maintainProjectId, id))?.maintainRecordId;
  return {
    ...deviceBody(entered),
    ...paidBody(maintainUnit),
    budgetAmount,
    employeeId: principal?.value,
    employeeName: principal?.staffName,
    staffNo: principal?.staffNo,
    arrMaintainRecord: (maintainProject?.value ?? []).map((project) => ({
      ...toProject(project),
      ...(upkeep && { maintainRecordId: recordOf(project.value) }),
    })),
    ...(upkeep && { maintainForeignId: upkeep.maintainForeignId }),
  };
}
