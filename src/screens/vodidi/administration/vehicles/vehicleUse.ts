import { type Call, call, type Change, prepared } from '@/api/endpoint';
import type { OwnVehicle, UseState, VehicleUse, VehicleUseEntry } from '@/api/records/administration/vehicles';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withDepartment } from '@/documents/withDepartment';
import { staffLabel } from '@/vocabulary/staff';
import { adminRules } from '../kit/adminRules';
import { namedVehicle, vehicleChoice, vehicleField, vehicleLabel } from './vehicleFields';

const idOf = ({ vehicleBestowId }: VehicleUse) => ({ vehicleBestowId });

// Entering

interface UseForm {
  nameWorker?: Chosen<StaffRecord>;
  carInfo?: Chosen<OwnVehicle>;
  driverName?: Chosen<StaffRecord>;
  cause?: Choice;
  time?: Choice;
}

const rows = (): FormField<UseForm>[] => [
  staffField('用车人', 'nameWorker'),
  { ...vehicleField('carInfo'), propose: ({ carInfo }) => (carInfo?.driverId ? { driverName: driverOf(carInfo) } : undefined) },
  staffField('司机', 'driverName'),
  { type: 'input', title: '用车事由', name: 'cause', required: true, attr: { numberOfLines: 2, maxLen: 200 } },
  { type: 'datetime', title: '用车时间', name: 'time', required: true },
];

/** The usual driver of a vehicle, if it has one. */
const driverOf = ({ driverId, driverName, driverNo }: OwnVehicle): UseForm['driverName'] =>
  driverId ? staffChoice({ staffId: driverId, staffName: driverName ?? '', staffNo: driverNo ?? '' }) : undefined;

const ask = (title: string, values?: UseForm) => form<UseForm>(title, () => rows(), values);

const timeOf = ({ useTime }: VehicleUse): string => unit.formatDate(useTime, 'YYYY-MM-DD HH:mm');

const toForm = (request: VehicleUse): UseForm => {
  const { selfishVehicleName: vehicleName, staffId, staffName, staffNo, departmentId, departmentName, account } = request;
  const applicant = { staffId: String(staffId), staffName: staffName ?? '', staffNo: staffNo ?? '', departmentName: departmentName ?? '' };
  return {
    nameWorker: staffId ? staffChoice({ ...applicant, departmentId }) : undefined,
    carInfo: vehicleChoice({ ...namedVehicle(request), vehicleName }),
    driverName: driverOf(request),
    cause: { value: account ?? '' },
    time: knownText(timeOf(request)),
  };
};

function entryOf({ nameWorker = {}, carInfo = {}, driverName = {}, cause, time }: UseForm, { pageId }: Page): VehicleUseEntry {
  const { vehicleName: selfishVehicleName, ...vehicle } = namedVehicle(carInfo);
  const { departmentId, departmentName, staffId, staffName, staffNo } = nameWorker;
  return {
    pageId,
    ...vehicle,
    selfishVehicleName,
    departmentId,
    departmentName,
    staffId,
    staffName,
    staffNo,
    driverId: driverName.staffId,
    driverName: driverName.staffName,
    driverNo: driverName.staffNo,
    account: textOf(cause),
    useTime: time?.value,
  };
}

/** Adds the asset to a request. A vehicle that only has a name may be one of the fixed assets. */
async function completed(entry: VehicleUseEntry, rel: PermissionRecord): Promise<VehicleUseEntry> {
  const { assetId, plateNumber, selfishVehicleName } = entry;
  if (assetId || plateNumber) return entry;
  const asked = { currentPage: 1, pageSize: 20, assetsCategory: 'TRANSPORT', selectData: selfishVehicleName } as const;
  const assets = readPage(await vodidiFixedAssets.assets.getCarInfoList(withRel(asked, rel))).rows;
  const asset = assets.find(({ vehicleName }) => String(vehicleName) === String(selfishVehicleName));
  return asset ? { ...entry, assetId: asset.assetId, plateNumber: asset.plateNumber ?? '' } : entry;
}

const saved = <Body extends VehicleUseEntry>(save: Change<Body>, body: Body, page: Page): Call =>
  prepared(async () => call(save, { ...body, ...(await completed(await withDepartment(body, page.read), page.permissions.perSearchRel)) }));

const add = adding({
  needed: 'never',
  ask: () => ask('新增'),
  send: (entered, page) => saved(vodidiControl.vehicleBestowAdd, entryOf(entered, page), page),
});

const edit = editing({
  ask: (request: VehicleUse) => ask('修改', toForm(request)),
  send: (request, entered, page) => saved(vodidiControl.vehicleBestowUpdate, { ...entryOf(entered, page), ...idOf(request) }, page),
});

// What is shown

function facts(request: VehicleUse, { isDetail }: Page): Fact[] {
  const { billNo, selfishVehicleName: vehicleName, departmentName, driverName, driverNo, account } = request;
  const rest: Fact[] = [
    ['司机', staffLabel({ staffName: driverName, staffNo: driverNo })],
    ['用车事由', account],
  ];
  return [
    ['申请单号', billNo],
    ['用车人', staffLabel(request)],
    ...(isDetail ? [['部门', departmentName] satisfies Fact] : []),
    ['车辆信息', vehicleLabel({ ...request, vehicleName })],
    ['用车时间', timeOf(request)],
    ...(isDetail ? rest : []),
  ];
}

const inState = (title: string, status: UseState) =>
  tab<VehicleUse>({
    title,
    value: status,
    list: call(vodidiControl.vehicleBestowList, { status }),
    complete: withMakers,
    search: () => [staffField('用车人', 'staffId'), vehicleField('selfishVehicleId'), periodField],
    detail: ({ vehicleBestowId, dispatchNo }) =>
      firstOf(call(vodidiControl.vehicleBestowList, vehicleBestowId ? { vehicleBestowId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'VEHICLE_BESTOW' }),
    owner: makerOf,
    facts,
  });

/** Requests to use one of the company's vehicles. */
export const vehicleUse = approvedKind({
  title: '用车申请',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'CONDUCT'), inState('已审批', 'ADOPT'), inState('已失效', 'ABATE')],
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  ...adminRules,
  add,
  edit,
  submit: ({ vehicleBestowId }, { pageId }) => call(vodidiControl.vehicleBestowSubmit, { ids: [vehicleBestowId], moduleId: pageId }),
  cancel: (request) => call(vodidiControl.vehicleBestowUpdateStatus, { ...idOf(request), status: 'ABATE' }),
  approve: ({ vehicleBestowId }, { next, remark }) =>
    call(vodidiControl.allApprove, { ids: [vehicleBestowId], status: next, approvalRemark: remark }),
  remove: (request) => call(vodidiControl.vehicleBestowDelete, idOf(request)),
});
