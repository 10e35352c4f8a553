import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { MaintenanceApplication, MaintenanceState, VehicleMaintenance } from '@/api/records/administration/vehicles';
import type { StaffRecord } from '@/api/records/people/staff';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { vodidiControl } from '@/api/vodidiControl';
import { staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { knownCurrency, totalLine } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { repairTypes, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { distinct } from '../../finance/assets/kit/assetStates';
import { adminRules } from '../kit/adminRules';
import { money } from '../kit/money';
import { editReport, report } from './repairReport';

const idOf = ({ vehicleMaintainId }: VehicleMaintenance) => ({ vehicleMaintainId });

// From the report to the end of the repair

const decide = (title: string, approvalEnum: 'Already_Ratify' | 'Already_Fail', type?: 'white') =>
  operation({
    // A report isn't in approval yet: its flags don't say who takes it in.
    isVerdict: true,
    point: switchPoints,
    title,
    type,
    ask: `您确认要${title}吗?`,
    send: ({ vehicleMaintainId }: VehicleMaintenance) =>
      call(vodidiControl.maintainReportApproval, { approvalEnum, ids: [vehicleMaintainId] }),
  });

interface ApplicationForm {
  unitName?: Chosen<FeeUnit>;
  unitFee?: Choice;
}

const garages = () => choices(account.feeUnitListByCost, 'unitName', 'unitId');

const feeField = (title: string): FormField => ({ type: 'input', title, name: 'unitFee', number: money, attr: { suffix: '元' } });

const applicationRows = (): FormField<ApplicationForm>[] => [
  { ...choiceField('维保单位', 'unitName', 'unitName', garages()), required: true },
  feeField('维保费'),
];

/** The application as it is sent. Throws what is wrong. */
const applicationOf = (
  { unitName, unitFee }: ApplicationForm,
  maintenance: VehicleMaintenance,
  pageId: number,
): MaintenanceApplication => ({
  clientId: unitName?.value,
  clientName: unitName?.label,
  money: textOf(unitFee) || undefined,
  ...idOf(maintenance),
  pageId,
  taxMoney: unitName?.rate,
  invoiceType: unitName?.invoiceType,
});

const apply = operation({
  point: '修改',
  needed: 'never',
  title: '申请维保',
  stays: true,
  ofWhole: true,
  ask: () => form<ApplicationForm>('申请维保', applicationRows()),
  send: (maintenance: VehicleMaintenance, entered, { pageId }) =>
    call(vodidiControl.maintainReportApplyForMaintenance, applicationOf(entered, maintenance, pageId)),
});

const changeApplication = editing({
  needed: 'never',
  allows: (maintenance: VehicleMaintenance) => !getBtnBusAuth(maintenance).editDisabled,
  ask: ({ clientId, clientName, taxMoney: rate, invoiceType, money }: VehicleMaintenance) =>
    form<ApplicationForm>('修改', applicationRows(), {
      unitName: clientId ? { ...namedChoice(clientName, clientId), rate, invoiceType } : undefined,
      unitFee: { value: String(money ?? '') },
    }),
  send: (maintenance, entered, { pageId }) => call(vodidiControl.maintainUpdate, applicationOf(entered, maintenance, pageId)),
});

interface EndForm {
  unitFee?: Choice;
  reimbursement?: Chosen<StaffRecord>;
}

const end = operation({
  point: '修改',
  needed: 'never',
  title: '结案',
  ask: () => form<EndForm>('结案', [feeField('结案金额'), { ...staffField('垫付人', 'reimbursement'), required: false }]),
  send: ({ vehicleMaintainId }: VehicleMaintenance, { unitFee, reimbursement }) =>
    call(vodidiControl.maintainUpdateFinishStatus, {
      totalMoney: textOf(unitFee) || undefined,
      maintainId: vehicleMaintainId,
      status: 'REPAIR',
      ...(reimbursement?.value && { reimbursementStaffId: reimbursement.value, reimbursementStaffName: reimbursement.label }),
    }),
});

// What is shown

/** The states in which the number of the report is shown. After the approval it is that of the maintenance. */
const isReport: Partial<Record<MaintenanceState, true>> = { REPORT: true, CONDUCT: true, ABATE: true };

function facts(state: MaintenanceState, maintenance: VehicleMaintenance, { isDetail }: Page): Fact[] {
  const { billNo, maintainBillNo, vehicleName, assetNumber, vehicleType, lastRepair, finishMileage } = maintenance;
  const { maintainReportType, description, clientName, money, reimbursementStaffName } = maintenance;
  const isNew = state === 'WAIT_APPLY_MAINTAIN';
  const vehicle: Fact[] = [
    ...(isNew ? [] : [(isReport[state] ? ['申请单号', billNo] : ['维保单号', maintainBillNo]) satisfies Fact]),
    ['车辆信息', unit.getFormatShowName([vehicleName, assetNumber])],
    // A list has the type's name, so that types of the company's own can be read there.
    ['车辆类型', typeNamed(vehicleTypes, vehicleType)?.label ?? (isDetail ? undefined : vehicleType)],
    ['上次维保时间', unit.formatDate(lastRepair)],
  ];
  const type: Fact = ['报修类型', typeNamed(repairTypes, maintainReportType)?.label];
  if (!isDetail) return isNew ? [...vehicle, type] : vehicle;
  const hasUnit = state === 'CONDUCT' || state === 'ADOPT' || state === 'REPAIR';
  const fee: Fact[] = [
    ['维保单位', clientName],
    ['维保费', knownCurrency(money, { prefix: '' })],
  ];
  return [
    ...vehicle,
    ['当前已行驶公里数', finishMileage ? `${finishMileage}KM` : '-'],
    type,
    ['问题描述', description],
    ...(hasUnit ? fee : []),
    ...(state === 'REPAIR' ? [['垫付人', reimbursementStaffName] satisfies Fact] : []),
  ];
}

const inState = (title: string, status: MaintenanceState) =>
  tab<VehicleMaintenance>({
    title,
    value: status,
    list: call(vodidiControl.maintainList, { status }),
    complete: withMakers,
    search: () => {
      const plates = choices(
        vodidiControl.getMaintainPlateNumber,
        (plate) => plate,
        (plate) => plate,
        { status },
      );
      return [choiceField('车辆信息', 'plateNumber', 'plateNumber', distinct(plates)), periodField];
    },
    detail: ({ vehicleMaintainId, dispatchNo }) =>
      call(vodidiControl.maintainDetail, vehicleMaintainId ? { vehicleMaintainId } : { maintainBillNo: dispatchNo }),
    approvals: ({ maintainBillNo }) => ({ billNo: maintainBillNo ?? '', approvalType: 'VEHICLE_MAINTAIN' }),
    owner: makerOf,
    // Whoever decides on a repair has to know what it costs.
    ...(status === 'CONDUCT' && { sum: ({ money: fee }) => totalLine(fee), onDetail: { sum: undefined } }),
    facts: (maintenance, page) => facts(status, maintenance, page),
  });

/** Maintenance of the company's vehicles: the fault, the garage and the costs. */
export const maintenance = approvedKind({
  title: '维修保养',
  tabs: [
    inState('待受理', 'REPORT'),
    inState('待申请', 'WAIT_APPLY_MAINTAIN'),
    inState('待审批', 'CONDUCT'),
    inState('维修中', 'ADOPT'),
    inState('已维修', 'REPAIR'),
    inState('已失效', 'ABATE'),
  ],
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE', entered: [] },
  steps: adminRules.steps,
  add: { ...report, title: '新增' },
  cancel: (given) =>
    given.status === 'REPORT' || given.status === 'WAIT_APPLY_MAINTAIN'
      ? call(vodidiControl.maintainReportCancel, idOf(given))
      : call(vodidiControl.maintainUpdateStatus, { maintainId: given.vehicleMaintainId, status: 'ABATE' }),
  approve: ({ vehicleMaintainId }, { next, remark }) =>
    call(vodidiControl.maintainUpdateStatusList, { status: next, ids: [vehicleMaintainId], approvalRemark: remark }),
  operations: ({ cancel, approve }) => ({
    REPORT: [cancel, editReport, decide('不维修', 'Already_Fail', 'white'), decide('受理', 'Already_Ratify')],
    WAIT_APPLY_MAINTAIN: [cancel, apply],
    CONDUCT: [cancel, changeApplication, approve],
    ADOPT: [cancel, end],
  }),
});
