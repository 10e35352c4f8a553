/*
 * Covers the upkeep of devices on production lines: replacement and maintenance orders, overhauls,
 * spot checks, and faults that become repairs. Orders of both kinds share the same helpers, and
 * device pickers all end in devicesIn, which lists each device number once. Faults are not stored
 * separately but derived from repairs that have a reportNo, with the planned parts kept beside
 * them in plannedFor. A fault starts as REPORT, and handling it either cancels it or turns it into
 * an inside or outside repair. Loading the module also registers a count of open faults.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { EquipmentFault, FaultHandling } from '@/api/records/mom/equipment';
import { askFor } from '../../world/approvals';
import { maintainedAssets, repairs, reportOf, type StoredRepair } from '../../world/equipment/maintenance';
import {
  components,
  finishOrder,
  maintenances,
  moveOverhaul,
  noteOrder,
  overhauls,
  parts,
  plannedParts,
  replacements,
  type StoredOrder,
} from '../../world/mom/equipment';
import { checkedItems, enterCheck, isChecked, nextItems, spotChecks, stateOf } from '../../world/mom/spotChecks';
import { raiseFault } from '../../world/mom/shifts';
import { countTasks } from '../../world/mom/tasks';
import { devicesInUse, workingLines } from '../../world/production/lines';
import { findStaff } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import { moveRepair, placeOf, repairReported } from '../equipment/maintenance';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

type NamedDevice = { equiName?: string; equiNo?: string };

/** The different devices of some records. */
const devicesIn = (rows: NamedDevice[], { equiName, ...asked }: Body) =>
  page(
    search(unique(rows, 'equiNo'), { equiName }).map((row) => ({ equiName: row.equiName, equiNo: row.equiNo })),
    asked,
  );

/** Whether a date lies in the period of the request. */
const isThen =
  ({ startTime, endTime }: Body) =>
  (date?: WrittenDate): boolean =>
    isWithin({ startTime, endTime })({ createDate: date });

/**
 * Takes the orders first, so the same code serves replacements and maintenances. The period is
 * checked against endtime once an order has one, and against planDate before that.
 */
const ordersIn =
  (orders: StoredOrder[]) =>
  ({ status, equiNo, ...asked }: Body) =>
    page(
      orders.filter(
        (order) => order.status === status && (!equiNo || order.equiNo === equiNo) && isThen(asked)(order.endtime ?? order.planDate),
      ),
      asked,
    );

/**
 * The picker offers devices with an order in the asked status, so it matches the list shown beside
 * it.
 */
const devicesOf = (orders: StoredOrder[]) => (asked: Body) =>
  devicesIn(
    orders.filter(({ status }) => status === asked['status']),
    asked,
  );

// Faults

const plannedFor = new Map<StoredRepair, EquipmentFault['planPartsList']>();

/**
 * Works out the handling from the repair itself, since it is not stored. The order of the tests
 * matters: an open report has no handling yet, and only after that does a missing applyNo mean
 * that no maintenance was needed.
 */
const handlingOf = ({ repairStatus, applyNo, repairWays }: StoredRepair): FaultHandling | undefined => {
  if (repairStatus === 'REPORT') return undefined;
  if (!applyNo) return 'MAINTENANCE_FREE';
  return repairWays === 'OUT_REPAIR' ? 'EXTERNAL_MAINTENANCE' : 'INTERNAL_MAINTENANCE';
};

/** The devices, with the ids that production lines use. */
const lineDevices = () =>
  devicesInUse().map(({ fixedId, assetsName, assetsNo }) => ({ equiId: String(fixedId), equiName: assetsName, equiNo: assetsNo }));

/**
 * Repairs name a device by its number, while the client also needs the id used by production
 * lines. The result is undefined for a device that is not in use there.
 */
const idOf = (number?: string): string | undefined => lineDevices().find(({ equiNo }) => equiNo === number)?.equiId;

/** All reported faults, also those that have become repairs. */
const faults = (): EquipmentFault[] =>
  repairs
    .filter(({ reportNo }) => reportNo)
    .map((repair) => ({
      ...repair,
      // The client uses `handle` instead of this state.
      repairStatus: undefined,
      equiId: idOf(repair.equipmentNo),
      lineMasterId: repair.lineId,
      handle: handlingOf(repair),
      planPartsList: plannedFor.get(repair),
    }));

/** Maintenance plans for devices of production lines, their checks and their faults. */
export const momEquipmentHandlers = {
  momEquipment: {
    getEquipPreventiveReplaceList: ordersIn(replacements),
    getEquipInfoList: devicesOf(replacements),
    // The pair holds the state an order leaves and the state it reaches. Maintenance uses the same
    // function with its own two states.
    replace: ({ id }) => finishOrder(replacements, id, ['TO_BE_REPLACED', 'REPLACED']),
    savePictureReplace: (note) => noteOrder(replacements, { ...note }),
    equiPreventiveMaintenanceSearch: ordersIn(maintenances),
    equiPreventiveMaintenanceGetEquipNameList: devicesOf(maintenances),
    equiPreventiveMaintenanceMaintenance: ({ id }) => finishOrder(maintenances, id, ['TO_BE_MAINTAINED', 'MAINTAINED']),
    savePictureMaintenance: (note) => noteOrder(maintenances, { ...note }),

    // Here the period applies to createDate, unlike for orders, which are judged by their end or
    // plan date.
    equiOverHaulManageSearch: ({ status, lineMasterId, ...asked }) =>
      page(search(overhauls, { status, lineMasterId }).filter(isWithin(asked)), asked),
    // Overhauls start in bulk but finish one at a time, because each has its own result and
    // pictures.
    equiOverHaulManageToStart: ({ idList }) => idList.forEach((id) => moveOverhaul(id, 'WAIT_START', 'UNDERWAY')),
    // The result is written together with the move to END, which is possible from UNDERWAY.
    equiOverHaulManageFinish: ({ id, resultType, description, pictureUrlList }) =>
      moveOverhaul(id, 'UNDERWAY', 'END', { resultType, description, pictureUrlList }),

    // The state of a check is worked out by stateOf, so it is compared here and not by a search on
    // a stored field. The period applies to the start of work. The projects are left out of the
    // list; appGetCheckMsg gives the items to check.
    spotCheckPageList: ({ spotCheckState, equiNo, ...asked }) =>
      page(
        spotChecks
          .filter(
            (check) => stateOf(check) === spotCheckState && (!equiNo || check.equiNo === equiNo) && isThen(asked)(check.startWorkTime),
          )
          .map(({ isMissed: _missed, checkMsgDto, ...check }) => ({
            ...check,
            checkMsgDto: checkMsgDto.map(({ projects: _projects, ...each }) => each),
          })),
        asked,
      ),
    appGetCheckMsg: ({ equiNo, classId, schedulingId, spotCheckModeEnum, spotCheckState }) => {
      // Device, scheduling and mode alone may fit several checks, so the worked-out state has to
      // match as well.
      const check = search(spotChecks, { equiNo, schedulingId, spotCheckMode: spotCheckModeEnum }).find(
        (each) => stateOf(each) === spotCheckState,
      );
      const opened = check?.checkMsgDto.find((each) => each.classId === classId);
      // An empty list is the answer when there is no such check, no part for the class, or the
      // part is already checked.
      return check && opened && !isChecked(opened) ? nextItems(check, opened) : [];
    },
    appGetCheckEnd: ({ equiNo, classId, schedulingId, spotCheckModeEnum, ...asked }) => {
      // Checked items refer to their check by id, so the ids are collected first. The state is not
      // considered here, unlike in appGetCheckMsg.
      const ids = search(spotChecks, { equiNo, schedulingId, spotCheckMode: spotCheckModeEnum }).map(({ id }) => id);
      return checkedItems
        .filter((item) => ids.includes(item.checkId) && item.classId === classId && isThen(asked)(item.checkTime))
        .map(({ checkId: _check, classId: _class, ...item }) => item);
    },
    equiCheck: (result, userName) => enterCheck(result, userName),

    // Searching by equiId works because faults adds that id to each repair; the repairs themselves
    // hold the device number.
    searchEquiRepairReportPage: ({ equiId, ...asked }) => page(search(faults(), { equiId }).filter(isWithin(asked)), asked),
    searchEquipInfoResultDtoPage: ({ equiName, ...asked }) => page(search(lineDevices(), { equiName }), asked),
    getMainComponentPage: ({ mainComponent, ...asked }) =>
      page(
        search(components, { mainComponent }).map(({ parts: _parts, ...component }) => component),
        asked,
      ),
    getPartsComponentPage: ({ mainComponentIdList, partsComponent, ...asked }) => {
      // Collects the part ids of all chosen components. They serve as a filter on parts, so a part
      // that two components share still appears once.
      const own = components.filter(({ mainComponentId }) => mainComponentIdList.includes(mainComponentId)).flatMap((each) => each.parts);
      return page(
        search(parts, { partsComponent, partsComponentId: own.length ? own : [''] }).map(({ perComponent: _count, ...part }) => part),
        asked,
      );
    },
    addEquiRepairReport: ({ errorInfo, lineId, lineName, equipmentName, equipmentNo }, userName) => {
      // Without a number or a line the fault could not be placed, so this is checked before
      // anything is stored.
      if (!equipmentNo || !lineId) return refuse('请选择设备');
      // New reports go to the front of the list. placeOf is spread last, so its values win over
      // those of the request.
      repairs.unshift(reportOf({ errorInfo, lineId, lineName, equipmentName, equipmentNo, ...placeOf(equipmentNo) }));
      // The fault is also raised for the line, whose id is needed as text there. A device 'Press'
      // with the number 'P7' is named 'Press P7'.
      const place = { prodLineId: String(lineId), productionLineName: lineName ?? '', deviceName: `${equipmentName} ${equipmentNo}` };
      raiseFault(place, [undefined, errorInfo ?? ''], findStaff(userName)?.staffName);
    },
    handleEquiRepairReport: ({ repairId, handle, mainComponentIdList, partsComponentIdList, ...entered }) => {
      // The repair must still be in REPORT. It is cancelled without going through repairReported
      // or asking for approval, and any parts sent along are ignored.
      if (handle === 'MAINTENANCE_FREE') return void moveRepair(repairId, ['REPORT'], { repairStatus: 'CANCEL' });
      const isOutside = handle === 'EXTERNAL_MAINTENANCE';
      // For an outside repair, somebody still has to enter the company that is paid.
      const course = isOutside ? ({ repairWays: 'OUT_REPAIR', repairStatus: 'WAIT_SUBMIT', preFlag: 2 } as const) : {};
      // The course comes after the entered values, so for an outside repair its state and way
      // cannot be replaced by the request. An inside repair adds nothing of its own here.
      const repair = repairReported(repairId, { ...entered, ...course, _isFromMes: true });
      // The map is keyed by the object itself, so repairReported has to return the one stored in
      // repairs; faults would not find the parts under a copy.
      plannedFor.set(repair, plannedParts(mainComponentIdList, partsComponentIdList));
      // Approval is asked for at once for inside repairs. An outside one stays in WAIT_SUBMIT
      // until its details are complete.
      if (!isOutside) askFor(repair.applyNo!);
    },
  },
  momProduction: {
    // The ids of the request are turned into text because productionLineId is compared as such.
    // Line devices have other field names, which are changed to those devicesIn expects.
    getEquiInfoList: ({ lineMasterIdList, ...asked }) =>
      devicesIn(
        workingLines()
          .filter(({ productionLineId }) => lineMasterIdList.map(String).includes(productionLineId))
          .flatMap((line) => (line.devices ?? []).map(({ deviceName, deviceNum }) => ({ equiName: deviceName, equiNo: deviceNum }))),
        asked,
      ),
    selectEqui: ({ spotCheckEnum, ...asked }) =>
      devicesIn(
        spotChecks.filter((check) => stateOf(check) === spotCheckEnum),
        asked,
      ),
  },
  vodidiProduction: {
    /** Finds a device by its code, which is the same as its number. */
    findDeviceInfo: ({ code }) => {
      // Spaces around a scanned code are removed before the comparison, and an unknown code is
      // refused.
      const { assetsName, assetsNo } = maintainedAssets().find((asset) => asset.assetsNo === code.trim()) ?? refuse('没有找到该条码的设备');
      // A device need not belong to a working line; the line's name and id are then undefined
      // while the device is still returned.
      const line = workingLines().find((each) => each.devices?.some(({ deviceNum }) => deviceNum === assetsNo));
      return {
        lineName: line?.productionLineName,
        lineId: line?.productionLineId,
        deviceCode: { device: { deviceName: assetsName, deviceNo: assetsNo, deviceId: idOf(assetsNo) } },
      };
    },
  },
} satisfies Handlers;

// Runs once when the module loads. A function is passed instead of a number, so each call counts
// the reports that are open at that moment.
countTasks('设备故障与报修', () => repairs.filter(({ repairStatus }) => repairStatus === 'REPORT').length);
