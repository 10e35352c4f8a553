import { call } from '@/api/endpoint';
import type { OwnVehicle, VehiclePayment, VehiclePlace, VehicleQuery, VehicleState } from '@/api/records/administration/vehicles';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { departmentField, staffField } from '@/components/business/staffFields';
import { namedChoice, textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getBtnBusAuth } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { totalLine, yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { changed } from '@/documents/OpenedDocument';
import { operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { adding, editing } from '@/documents/usual';
import { adminRules } from '../kit/adminRules';
import { type PaymentForm, paymentFields, paymentOf, purchaseOf } from './vehiclePurchase';
import { VehiclePurchaseDialog } from './VehiclePurchaseDialog';

const idOf = ({ selfishVehicleId }: OwnVehicle) => ({ selfishVehicleId });

/** The tabs. Vehicles in use have a value of their own. */
type TabValue = Exclude<VehicleState, 'OPENED'> | 'ENABLE';
const inUse: VehicleQuery = { applicationStatus: 'OPENED', makeUse: 'ENABLE' };
const queryOf = (value: TabValue): VehicleQuery => (value === 'ENABLE' ? inUse : { applicationStatus: value });

// Buying

/** The server decides who can change a vehicle. */
const handling = { point: '修改', needed: 'never' } as const;

const add = adding({
  needed: 'never',
  ask: () => dialog(VehiclePurchaseDialog, {}),
  send: ({ head, lines }, { pageId }) => call(vodidiControl.selfishVehicleAdd, purchaseOf(head, lines, pageId)),
});

/** Operations for purchases that wait for approval. Only the details have them, since lists lack a part of the record. */
const ofWaiting = {
  ...handling,
  stays: true,
  isFor: (_vehicle: OwnVehicle, { isDetail }: Page) => isDetail,
  allows: (vehicle: OwnVehicle) => !getBtnBusAuth(vehicle).editDisabled,
};

const edit = editing({
  ...ofWaiting,
  ask: (vehicle: OwnVehicle) => dialog(VehiclePurchaseDialog, { vehicle }),
  send: (vehicle, { head, lines }, { pageId }) =>
    call(vodidiControl.vehiclePurchaseUpdate, { ...purchaseOf(head, lines, pageId), ...idOf(vehicle) }),
});

/** Changes the payee or the amount of a payment, but not its item. */
const changePayment = ({ vehiclePurchaseId, paymentItem }: VehiclePayment) =>
  editing({
    ...ofWaiting,
    ask: ({ vehiclePurchaseList = [] }: OwnVehicle) => {
      const payment = vehiclePurchaseList.find((each) => isSame(each.vehiclePurchaseId, vehiclePurchaseId));
      if (!payment) throw changed;
      return form<PaymentForm>('修改', paymentFields(true), {
        project: textChoice(paymentItem ?? ''),
        unitName: namedChoice(payment.clientName, payment.clientId),
        unitNameFee: { value: String(payment.money ?? '') },
      });
    },
    send: (_vehicle, entered) =>
      call(vodidiControl.vehiclePurchaseUpdate, {
        ...paymentOf(entered),
        vehiclePurchaseId,
        ...(paymentItem === '车款' && { scale: entered.unitName?.scale }),
      }),
  });

// Plates and use

const plate = operation({
  ...handling,
  title: '挂牌',
  ask: () => form<{ plateNumber: Choice }>('挂牌', [{ type: 'input', title: '车牌号', name: 'plateNumber', required: true }]),
  send: (vehicle: OwnVehicle, { plateNumber }) =>
    call(vodidiControl.selfishVehicleUpdatePlateNumber, { ...idOf(vehicle), plateNumber: textOf(plateNumber) }),
});

interface Handover {
  depart?: Chosen<Department>;
  driverName?: Chosen<StaffRecord>;
  /** The residual value in percent, and the number of months until it is reached. */
  salvage?: Choice;
  depreciationYear?: Choice;
}

const placeFields = (): FormField<Handover>[] => {
  const department = departmentField('部门', 'depart', call(vodidiHuman.selectDepartmentListByCompanyIdPage, {}));
  const from = call(vodidiHuman.selectStaffListByMainDepartIdBeforeNext, {});
  return [
    { ...department, attr: { ...department.attr, placeholder: '请选择部门' } },
    staffField('司机名称', 'driverName', { department: 'depart', from, placeholder: '请选择司机名称' }),
  ];
};

export const depreciationFields: FormField<Handover>[] = [
  {
    type: 'input',
    title: '残值率',
    name: 'salvage',
    required: true,
    number: { decimals: 2, most: 100, length: 11, fault: '残值率大于0小于100(保留两位小数)' },
    attr: { suffix: '%' },
  },
  {
    type: 'input',
    title: '折旧年限',
    name: 'depreciationYear',
    required: true,
    number: { decimals: 0, length: 11, fault: '折旧年限只能输入整数' },
    attr: { suffix: '月' },
  },
];

const placeOf = ({ depart, driverName }: Handover): VehiclePlace => ({
  departmentId: depart?.value,
  departmentName: depart?.label,
  departmentType: depart?.departmentProperty,
  driverId: driverName?.value,
  driverName: driverName?.label,
  driverPhone: driverName?.phone,
});

const depreciationOf = ({ salvage, depreciationYear }: Handover) => ({
  salvage: textOf(salvage),
  depreciationYear: textOf(depreciationYear),
});

const start = operation({
  ...handling,
  title: '启用',
  ask: () => form<Handover>('启用', [...placeFields(), ...depreciationFields]),
  send: ({ assetId, selfishVehicleId }: OwnVehicle, entered) =>
    call(vodidiControl.selfishVehicleStart, { assetId, selfishVehicleId, ...placeOf(entered), ...depreciationOf(entered) }),
});

const move = operation({
  ...handling,
  ofWhole: true,
  ask: () => form<Handover>('启用', placeFields()),
  send: (vehicle: OwnVehicle, entered) => call(vodidiControl.updateDepartmentStart, { ...idOf(vehicle), ...placeOf(entered) }),
});

// What is shown

function facts(value: TabValue, vehicle: OwnVehicle, page: Page): Fact[] {
  const { sourceBillNo, vehicleName, vehicleType, plateNumber, clientName, departmentName, driverName, money } = vehicle;
  const number: Fact = [value === 'CONDUCT' || value === 'ABATE' ? '申请单号' : '采购单号', sourceBillNo];
  const name: Fact = ['车辆名称', vehicleName];
  const type: Fact = ['车辆类型', vehicleType];
  const department: Fact = ['使用部门', departmentName];
  if (!page.isDetail) return value === 'ENABLE' ? [number, name, department, type] : [number, name, type];
  if (value === 'HANGOUT') return [number, name, ['车牌号', plateNumber], type, ['客户名称', clientName]];
  if (value !== 'ENABLE') return [number, name, type, ...paymentFacts(value, vehicle, page)];
  return [number, name, ['车牌号', plateNumber], type, department, ['司机名称', driverName], ['金额', yuan(money)]];
}

/** The payments of a purchase, with their amounts. While the purchase waits for approval, a press changes a payment. */
const paymentFacts = (value: TabValue, vehicle: OwnVehicle, page: Page): Fact[] =>
  (vehicle.vehiclePurchaseList ?? []).map((payment) => ({
    label: payment.paymentItem ?? '付款',
    value: `${payment.clientName ?? '-'}\n${yuan(payment.money) ?? '-'}`,
    ...(value === 'CONDUCT' && changedBy(changePayment(payment), vehicle, page)),
  }));

const inState = (title: string, value: TabValue) =>
  tab<OwnVehicle>({
    title,
    value,
    holds: [queryOf(value).applicationStatus!],
    list: call(vodidiControl.selfishVehicleList, queryOf(value)),
    complete: withMakers,
    search: () => {
      const names = choices(
        vodidiControl.getSelfishVehicleName,
        (name: string) => name,
        (name: string) => name,
        () => queryOf(value),
      );
      return [choiceField('车辆名称', 'vehicleName', 'vehicleName', names), periodField];
    },
    detail: ({ selfishVehicleId, dispatchNo }) =>
      firstOf(call(vodidiControl.selfishVehicleList, selfishVehicleId ? { selfishVehicleId } : { sourceBillNo: dispatchNo })),
    approvals: ({ sourceBillNo }) => ({ billNo: sourceBillNo ?? '', approvalType: 'OrderCategory_FixedAssets_Car_Approval' }),
    owner: makerOf,
    // Whoever decides on a purchase has to know what it comes to.
    ...(value === 'CONDUCT' && { sum: ({ money }) => totalLine(money) }),
    facts: (vehicle, page) => facts(value, vehicle, page),
  });

/** The company's own vehicles, from the request to buy one to its use. A new request is submitted at once. */
export const ownVehicles = approvedKind({
  title: '自有车辆',
  tabs: [
    inState('待审批', 'CONDUCT'),
    inState('采购中', 'ADOPT'),
    inState('待挂牌', 'COMOPLETION'),
    inState('待启用', 'HANGOUT'),
    inState('已启用', 'ENABLE'),
    inState('已失效', 'ABATE'),
  ],
  stateName: 'applicationStatus',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  steps: { ...adminRules.steps, all: { needed: 'never' } },
  add,
  edit,
  cancel: (vehicle) => call(vodidiControl.selfishVehicleUpdateApplicationStatus, { ...idOf(vehicle), applicationStatus: 'ABATE' }),
  approve: ({ sourceBillNo, vehiclePurchaseList }, { result, remark }, { pageId }) =>
    call(vodidiOrder.approvalOrder, {
      approvalEnum: result,
      pageId,
      orderDTOList: [{ orderNo: sourceBillNo, orderMerchandiseDTO: (vehiclePurchaseList ?? []).map((_payment, itemId) => ({ itemId })) }],
      payTerms: 'CashShip',
      orderCategory: 'OrderCategory_FixedAssets_Car_Order',
      approvalRemark: remark,
    }),
  remove: (vehicle) => call(vodidiControl.selfishVehicleDelete, idOf(vehicle)),
  operations: ({ cancel, approve }) => ({ CONDUCT: [cancel, edit, approve], COMOPLETION: [plate], HANGOUT: [start], ENABLE: [move] }),
});
