import type { OwnVehicle, VehicleMaintenance, VehiclePlace } from '@/api/records/administration/vehicles';
import { repairTypes, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { decide, recall, requireAsked } from '../../world/approvals';
import { billNumber, inDays } from '../../world/dates';
import {
  applyForMaintenance,
  boughtWith,
  buyVehicle,
  currentVehicles,
  maintenances,
  refuellings,
  reportRepair,
  sumOf,
  vehicles,
  vehiclesInUse,
  vehicleUses,
} from '../../world/administration/vehicles';
import { idsAfter } from '../../world/record';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const nextId = idsAfter(86_000);
const changed = '单据状态已变更，请刷新后重试';

/** The number and the author of a new bill. */
const madeBy = (userName: string, kind: string, id: string) => ({
  billNo: billNumber(kind, id.slice(-4)),
  createUser: userName,
  status: 'WAIT_SUBMIT' as const,
});

const uses = approvedBills({
  rows: vehicleUses,
  id: 'vehicleBestowId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  kind: { type: 'VEHICLE_BESTOW', name: '用车申请', path: 'VodidiControlVehicleBestow' },
});

const claims = approvedBills({
  rows: refuellings,
  id: 'id',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_APPROVE', passed: 'PASS_APPROVE', failed: 'EXPIRE' },
  kind: { type: 'VEHICLE_REFUELING', name: '加油报销', path: 'VodidiControlVehicleRefueling' },
});

/** Returns the ids if all these claims are in the state that the client has seen. */
const inState = ({ idList, stateEnum }: Body): unknown[] => {
  const isThere = (id: unknown): boolean => {
    const { status } = claims.find(id);
    return (status === 'ALREADY_REJECT' ? 'WAIT_SUBMIT' : status) === stateEnum;
  };
  return idList.every(isThere) ? idList : refuse(changed);
};

// Purchase and use

function vehicleIn(id: unknown, ...states: OwnVehicle['applicationStatus'][]) {
  const vehicle = currentVehicles().find(({ selfishVehicleId }) => selfishVehicleId === String(id)) ?? refuse('车辆不存在或已被删除');
  return states.includes(vehicle.applicationStatus) ? vehicle : refuse(changed);
}

function placeOf({ departmentId, departmentName, driverId }: VehiclePlace) {
  const driver = staff.find(({ staffId }) => staffId === String(driverId)) ?? refuse('请选择司机');
  if (driver.departmentId !== String(departmentId)) refuse('司机不属于该部门');
  return {
    departmentId: driver.departmentId,
    departmentName,
    driverId: driver.staffId,
    driverName: driver.staffName,
    driverNo: driver.staffNo,
  };
}

// Repair

function maintenanceIn(id: unknown, ...states: VehicleMaintenance['status'][]) {
  const maintenance = maintenances.find(({ vehicleMaintainId }) => vehicleMaintainId === String(id)) ?? refuse('单据不存在或已被删除');
  if (!states.includes(maintenance.status) || maintenance.isStart === false) refuse(changed);
  return maintenance;
}

const lastRepairOf = ({ selfishVehicleId }: VehicleMaintenance): string | undefined =>
  maintenances.find((each) => String(each.selfishVehicleId) === String(selfishVehicleId) && each.lastRepair)?.lastRepair;

/** A maintenance as lists show it: with names instead of codes. */
const inList = (maintenance: VehicleMaintenance) => ({
  ...maintenance,
  vehicleType: typeNamed(vehicleTypes, maintenance.vehicleType)?.label,
  maintainReportType: typeNamed(repairTypes, maintenance.maintainReportType)?.label,
});

/** The company's own vehicles: buying, using, repairing and refuelling them. */
export const ownVehicles = {
  vodidiControl: {
    selfishVehicleList: (asked: Body) => page(search(currentVehicles().filter(isWithin(asked)), asked), asked),
    getSelfishVehicleName: ({ vehicleName, applicationStatus, ...asked }: Body) =>
      page(
        unique(search(currentVehicles(), { vehicleName, applicationStatus }), 'vehicleName').map((vehicle) => vehicle.vehicleName),
        asked,
      ),
    selfishVehicleManageListSearch: ({ type, vehicleName, ...asked }) => page(search(vehiclesInUse(), { type, vehicleName }), asked),
    selfishVehicleAdd: (purchase, userName) => void buyVehicle(purchase, userName),
    vehiclePurchaseUpdate: (body: Body) => {
      if (body['selfishVehicleId']) {
        Object.assign(vehicleIn(body['selfishVehicleId'], 'CONDUCT'), boughtWith(body as Parameters<typeof boughtWith>[0]));
        return;
      }
      const isMeant = ({ vehiclePurchaseId }: Body): boolean => vehiclePurchaseId === body['vehiclePurchaseId'];
      const vehicle = vehicles.find(({ vehiclePurchaseList }) => vehiclePurchaseList?.some(isMeant)) ?? refuse('付款项目不存在');
      const { clientId, clientName, money } = body;
      Object.assign(vehicle.vehiclePurchaseList!.find(isMeant)!, { clientId, clientName, money });
      vehicle.money = sumOf(vehicle.vehiclePurchaseList!);
      if (body['paymentItem'] === '车款') vehicle.clientName = clientName;
    },
    selfishVehicleUpdateApplicationStatus: ({ selfishVehicleId }) => {
      const vehicle = vehicleIn(selfishVehicleId, 'CONDUCT');
      if (vehicle.isStart === false) refuse(changed);
      recall(vehicle.sourceBillNo);
      vehicle.applicationStatus = 'ABATE';
    },
    selfishVehicleDelete: ({ selfishVehicleId }) => void vehicles.splice(vehicles.indexOf(vehicleIn(selfishVehicleId, 'ABATE')), 1),
    selfishVehicleUpdatePlateNumber: ({ selfishVehicleId, plateNumber }) => {
      if (vehicles.some((vehicle) => vehicle.plateNumber === plateNumber)) refuse('该车牌号已存在');
      Object.assign(vehicleIn(selfishVehicleId, 'COMOPLETION'), { plateNumber, applicationStatus: 'HANGOUT' });
    },
    selfishVehicleStart: ({ selfishVehicleId, ...body }) =>
      void Object.assign(vehicleIn(selfishVehicleId, 'HANGOUT'), { ...placeOf(body), applicationStatus: 'OPENED', makeUse: 'ENABLE' }),
    updateDepartmentStart: ({ selfishVehicleId, ...body }) => void Object.assign(vehicleIn(selfishVehicleId, 'OPENED'), placeOf(body)),

    vehicleBestowList: billList(vehicleUses),
    vehicleBestowAdd: (entry, userName) => {
      const vehicleBestowId = nextId();
      uses.add({ ...entry, vehicleBestowId, ...madeBy(userName, 'YC', vehicleBestowId) });
    },
    vehicleBestowUpdate: uses.change,
    vehicleBestowSubmit: ({ ids }) => uses.submit(ids),
    allApprove: ({ ids, status, approvalRemark }, userName) => uses.decide(ids, status, userName, approvalRemark),
    vehicleBestowUpdateStatus: ({ vehicleBestowId }) => uses.cancel(vehicleBestowId),
    vehicleBestowDelete: ({ vehicleBestowId }) => uses.remove(vehicleBestowId),

    maintainList: ({ status, plateNumber, ...asked }: Body) =>
      page(search(maintenances.filter(isWithin(asked)), { status, plateNumber }).map(inList), asked),
    maintainDetail: ({ vehicleMaintainId, maintainBillNo }) =>
      maintenances.find((each) =>
        vehicleMaintainId ? each.vehicleMaintainId === String(vehicleMaintainId) : each.maintainBillNo === maintainBillNo,
      ),
    getMaintainPlateNumber: ({ status, plateNumber, ...asked }) =>
      page(
        search(maintenances, { status, plateNumber }).map((maintenance) => maintenance.plateNumber ?? null),
        asked,
      ),
    maintainListUserOneself: ({ staDate: startTime, endDate: endTime, vehiclePlateName: vehicleName, ...asked }: Body, userName) =>
      page(search(maintenances.filter(isWithin({ startTime, endTime })), { createUser: userName, vehicleName }), asked),
    maintainListUserOneselfName: ({ vehiclePlateName: vehicleName, ...asked }, userName) =>
      page(unique(search(maintenances, { createUser: userName, vehicleName }), 'selfishVehicleId'), asked),
    maintainReportAdd: (entry, userName) => void reportRepair({ ...entry, lastRepair: lastRepairOf(entry) }, userName),
    // The client leaves out the kilometres of a forklift, so they are emptied.
    maintainReportUpdate: ({ vehicleMaintainId, finishMileage, ...entry }) =>
      void Object.assign(maintenanceIn(vehicleMaintainId, 'REPORT'), entry, { finishMileage, lastRepair: lastRepairOf(entry) }),
    maintainReportApproval: ({ ids, approvalEnum }) => {
      const status = approvalEnum === 'Already_Ratify' ? 'WAIT_APPLY_MAINTAIN' : 'ABATE';
      for (const maintenance of ids.map((id) => requireAsked(maintenanceIn(id, 'REPORT')))) maintenance.status = status;
    },
    maintainReportCancel: ({ vehicleMaintainId }) =>
      void (maintenanceIn(vehicleMaintainId, 'REPORT', 'WAIT_APPLY_MAINTAIN').status = 'ABATE'),
    maintainReportApplyForMaintenance: ({ vehicleMaintainId, pageId: _pageId, ...application }) =>
      applyForMaintenance(maintenanceIn(vehicleMaintainId, 'WAIT_APPLY_MAINTAIN'), application),
    maintainUpdate: ({ vehicleMaintainId, pageId: _pageId, ...application }) =>
      void Object.assign(maintenanceIn(vehicleMaintainId, 'CONDUCT'), application),
    maintainUpdateStatusList: ({ ids, status, approvalRemark }, userName) => {
      for (const maintenance of ids.map((id) => requireAsked(maintenanceIn(id, 'CONDUCT')))) {
        maintenance.status = status === 'ADOPT' ? 'ADOPT' : 'ABATE';
        decide(maintenance.maintainBillNo!, userName, status === 'ADOPT' ? 'Already_Ratify' : 'Already_Fail', new Date(), approvalRemark);
      }
    },
    maintainUpdateStatus: ({ maintainId }) => {
      const maintenance = maintenanceIn(maintainId, 'CONDUCT', 'ADOPT');
      recall(maintenance.maintainBillNo!);
      maintenance.status = 'ABATE';
    },
    maintainUpdateFinishStatus: ({ maintainId, totalMoney, reimbursementStaffName }) => {
      const maintenance = maintenanceIn(maintainId, 'ADOPT');
      Object.assign(maintenance, {
        status: 'REPAIR',
        reimbursementStaffName,
        lastRepair: inDays(0),
        money: totalMoney || maintenance.money,
      });
    },

    vehicleRefuelingReimbursementList: billList(refuellings),
    addVehicleRefuelingReimbursement: (entry, userName) => {
      const id = nextId();
      claims.add({ ...entry, id, ...madeBy(userName, 'JY', id) });
    },
    updateVehicleRefuelingReimbursement: (entry: Body) => {
      // Fields that the form leaves out are emptied, since a forklift has fewer of them than a car.
      const { customerId, customerName, taxRate, finishMileage, refuelingUnitPrice, totalPrice } = entry;
      const { reimbursementStaffId, reimbursementStaffName, reimbursementStaffNo } = entry;
      claims.change({
        ...entry,
        customerId,
        customerName,
        taxRate,
        finishMileage,
        refuelingUnitPrice,
        totalPrice,
        reimbursementStaffId,
        reimbursementStaffName,
        reimbursementStaffNo,
      });
    },
    vehicleRefuelingReimbursementSubmit: ({ ids }) => claims.submit(ids),
    approvalVehicleRefuelingReimbursement: ({ idList, stateEnum, approvalRemark }, userName) =>
      claims.decide(idList, stateEnum, userName, approvalRemark),
    cancelVehicleRefuelingReimbursement: (body) => claims.cancel(inState(body)),
    deleteVehicleRefuelingReimbursement: (body) => claims.remove(inState(body)),
  },
  vodidiFixedAssets: {
    assets: {
      /** The vehicles that are fixed assets, searched for by name. */
      getCarInfoList: ({ selectData: vehicleName, ...asked }) =>
        page(
          search(
            currentVehicles().filter(({ assetId }) => assetId),
            { vehicleName },
          ),
          asked,
        ),
    },
  },
} satisfies Handlers;
