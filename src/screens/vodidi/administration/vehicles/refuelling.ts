import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { Refuelling, RefuellingMove, RefuellingState } from '@/api/records/administration/vehicles';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { vodidiControl } from '@/api/vodidiControl';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { onlyRow } from '@/components/list/readPage';
import { REJECT } from '@/components/page/approvalRows';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { isForklift, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { kilometres } from './vehicleFields';
import { adminRules } from '../kit/adminRules';
import { type RefuellingForm, refuellingOf, toForm } from './refuellingEntry';
import { runVehicleField, vehicleField, vehicleLabel, vehicleTypeField } from './vehicleFields';

// Entering

const fuel = { cost: '交通费' };

const payees = () => choices(account.feeUnitListByCostPage, 'unitName', 'unitId', fuel);

const numberField = (title: string, name: keyof RefuellingForm, suffix: string): FormField<RefuellingForm> => ({
  type: 'input',
  title,
  name,
  number: { decimals: 2, length: 11, fault: `非法${title}，请保留两位小数` },
  attr: { suffix },
});

const unitChoice = (payee: FeeUnit): RefuellingForm['company'] => ({ ...payee, label: payee.unitName ?? '', value: payee.unitId });

/** The company that is paid, if there is only one. */
async function onlyPayee(rel: PermissionRecord): Promise<Pick<RefuellingForm, 'company'>> {
  const only = onlyRow(await account.feeUnitListByCostPage(withRel({ ...fuel, pageIndex: 1, pageSize: 20 }, rel)));
  return { company: only && unitChoice(only) };
}

/** The rows for a refuelling. A forklift is filled from the company's own tank, so nobody is paid. */
export function refuellingRows({ carType }: Partial<RefuellingForm>, rel: PermissionRecord): FormField<RefuellingForm>[] {
  const isPaid = !isForklift(carType?.value);
  const paid = (field: FormField<RefuellingForm>, required = false): FormField<RefuellingForm> => ({
    ...field,
    ...(isPaid ? { required } : { required: false, disabled: true, attr: { ...field.attr, placeholder: '叉车无需填写' } }),
  });
  return [
    {
      ...vehicleTypeField,
      // All other entries were for a vehicle of another type.
      empties: ['carInfo', 'driveKm', 'company', 'staffName', 'refuelVolume', 'unitPrice', 'amount'],
      propose: (held) => (held.carType && !isForklift(held.carType.value) ? onlyPayee(rel) : undefined),
    },
    runVehicleField,
    paid({ ...numberField('已行驶公里数', 'driveKm', 'KM'), number: kilometres }),
    paid(choiceField('收款单位', 'company', 'unitName', payees(), {}), true),
    paid(staffField('报销人', 'staffName')),
    { ...numberField('加油量', 'refuelVolume', '升'), required: true },
    paid(numberField('单价', 'unitPrice', '元')),
    paid(numberField('金额', 'amount', '元'), true),
  ];
}

const ask = ({ permissions: { perSearchRel: rel } }: Page, title: string, values?: RefuellingForm) =>
  form<RefuellingForm>(title, (held) => refuellingRows(held, rel), values);

const add = adding({
  needed: 'never',
  ask: (page) => ask(page, '新增'),
  send: (entered, { pageId }) => call(vodidiControl.addVehicleRefuelingReimbursement, refuellingOf(entered, pageId)),
});

const edit = editing({
  ask: (claim: Refuelling, page) => ask(page, '修改', toForm(claim)),
  send: ({ id }, entered, { pageId }) => call(vodidiControl.updateVehicleRefuelingReimbursement, { ...refuellingOf(entered, pageId), id }),
});

// What is shown

const measured = (value: Refuelling['refuelingQuantity'], suffix: string): string => (value ? `${value}${suffix}` : '-');
const paid = (value: Refuelling['totalPrice']): string => yuan(value || undefined) ?? '-';

function facts(claim: Refuelling, { isDetail }: Page): Fact[] {
  const { billNo, vehiclePlateName: vehicleName, vehiclePlateNo: plateNumber, assetNumber, vehicleType, finishMileage } = claim;
  const { customerName, reimbursementStaffName, reimbursementStaffNo, refuelingQuantity, refuelingUnitPrice, totalPrice } = claim;
  const vehicle: Fact[] = [
    ['申请单号', billNo],
    ['车辆信息', vehicleLabel({ vehicleName, plateNumber, assetNumber })],
  ];
  const quantity: Fact = ['加油量', measured(refuelingQuantity, '升')];
  const amount: Fact = ['金额', paid(totalPrice)];
  if (!isDetail) return [...vehicle, quantity, amount];
  return [
    ...vehicle,
    ['车辆类型', typeNamed(vehicleTypes, vehicleType)?.label],
    ['已行驶公里数', measured(finishMileage, 'KM')],
    ['收款单位', customerName],
    ['报销人', unit.getFormatShowName([reimbursementStaffName, reimbursementStaffNo])],
    quantity,
    ['单价', paid(refuelingUnitPrice)],
    amount,
  ];
}

const inState = (title: string, status: RefuellingState) =>
  tab<Refuelling>({
    title,
    value: status,
    list: call(vodidiControl.vehicleRefuelingReimbursementList, { status }),
    complete: withMakers,
    search: () => [vehicleField('selfishVehicleId'), staffField('报销人', 'reimbursementStaffId'), periodField],
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.vehicleRefuelingReimbursementList, id ? { id } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'VEHICLE_REFUELING' }),
    owner: makerOf,
    facts,
  });

/** The record for the next step. The server counts claims that were sent back as not submitted. */
const standing = ({ id, status = 'WAIT_SUBMIT' }: Refuelling): RefuellingMove => ({
  idList: [id],
  stateEnum: status === REJECT ? 'WAIT_SUBMIT' : status,
});

const verdicts = { Already_Ratify: 'AGREE', Already_Fail: 'Refuse', [REJECT]: REJECT } as const;

/** Claims of the staff for refuelling the company's vehicles. */
export const refuelling = approvedKind({
  title: '加油报销',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT_APPROVE'),
    inState('已审批', 'PASS_APPROVE'),
    inState('已失效', 'EXPIRE'),
  ],
  stateName: 'status',
  // Until the last approver has decided, the claim has the state "WAIT_APPROVE".
  states: { waiting: 'WAIT_APPROVE', passed: 'PASS_APPROVE', failed: 'EXPIRE', above: 'WAIT_APPROVE' },
  ...adminRules,
  add,
  edit,
  submit: ({ id }, { pageId }) => call(vodidiControl.vehicleRefuelingReimbursementSubmit, { ids: [id], moduleId: pageId }),
  cancel: (claim) => call(vodidiControl.cancelVehicleRefuelingReimbursement, standing(claim)),
  approve: ({ id }, { result, next, remark }) =>
    call(vodidiControl.approvalVehicleRefuelingReimbursement, {
      idList: [id],
      stateEnum: next,
      approvalEnum: verdicts[result],
      approvalRemark: remark,
    }),
  remove: (claim) => call(vodidiControl.deleteVehicleRefuelingReimbursement, standing(claim)),
});
