/*
 * Builds requisitions of spare parts for work on devices. Repairs and three kinds of upkeep name
 * their number and state differently, so workOrders first brings them into one shape, which both
 * the list of open orders and the seeds read. newRequisition turns an entry into a stored bill,
 * and seed calls it with a matching order. The seeds run while the module loads, so the
 * maintenance lists have to be filled by then.
 */
import { dateText } from '@/core/unit/dates';
import type {
  MaintenanceOrder,
  PartsRequisition,
  PartsRequisitionEntry,
  PartsRequisitionState,
  SparePart,
} from '@/api/records/equipment/spareParts';
import { billNumber, dateTime, daysAgo } from '../dates';
import { spareGoods } from '../goods';
import { irregularUpkeep, outsourcedUpkeep, regularUpkeep, repairs } from './maintenance';
import { madeBill } from './madeBills';
import { workingLines } from '../production/lines';
import { idsAfter } from '../record';

/**
 * Makes the fields required that the code reads without a check.
 */
export interface StoredRequisition extends PartsRequisition {
  id: string;
  billNo: string;
  status: PartsRequisitionState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/** All repairs and maintenance of devices, with their numbers. */
const workOrders = () =>
  [
    ...repairs.map((repair) => ({ ...repair, comeNo: repair.repairNo, state: repair.repairStatus })),
    ...regularUpkeep.map((upkeep) => ({ ...upkeep, comeNo: upkeep.maintainNo, state: upkeep.maintainRegularStatus })),
    ...irregularUpkeep.map((upkeep) => ({ ...upkeep, comeNo: upkeep.maintainNo, state: upkeep.maintainInsideStatus })),
    ...outsourcedUpkeep.map((upkeep) => ({ ...upkeep, comeNo: upkeep.maintainNo, state: upkeep.maintainForeignStatus })),
  ].flatMap(({ comeNo, state, createDate, equipmentName, equipmentNo, departmentId, departmentName }) => {
    // Takes the first line that contains the device. A device outside all lines still gives an
    // order, with an undefined line name.
    const line = workingLines().find(({ devices }) => devices?.some(({ deviceNum }) => deviceNum === equipmentNo));
    const order = { equipmentName, equipmentNo, lineName: line?.productionLineName, departmentId, departmentName };
    // Work without a number is dropped. State and date stay outside the order, so they can serve
    // for filtering and sorting without reaching the result.
    return comeNo ? [{ state, createDate, order: { comeNo, ...order } }] : [];
  });

/** The repairs and maintenance that are open or in progress, the latest first. */
export const maintenanceOrders = (): MaintenanceOrder[] =>
  workOrders()
    .filter(({ state }) => ['APPROVED', 'DISPATCH', 'WAIT', 'UNDERWAY'].includes(state!))
    .toSorted((one, other) => dateText(other.createDate).localeCompare(dateText(one.createDate)))
    .map(({ order }) => order);

export const spareParts: SparePart[] = spareGoods.map(({ productId, productName, unitType, baseUnitName: unitName }) => ({
  productId,
  productName,
  unitId: unitName,
  unitName,
  unitType,
}));

/**
 * Ids are taken in the order of the calls, so moving a seed changes the ids and bill numbers after
 * it.
 */
const nextId = idsAfter(78_000);

/** The number under which the warehouse issues an approved requisition. */
export const receiveNo = ({ id }: StoredRequisition, days = 0): string => billNumber('BJLY', id, daysAgo(days));

export function newRequisition(
  entry: PartsRequisitionEntry,
  createUser: string,
  days = 0,
  status: PartsRequisitionState = 'WAIT_SUBMIT',
): StoredRequisition {
  const id = nextId();
  // Only an approved or expired requisition gets a verdict. A rejected one gets none here.
  const verdict = status === 'APPROVED' ? 'Already_Ratify' : status === 'EXPIRED' ? 'Already_Fail' : undefined;
  // The entry is spread first, so the bill's own fields, id and status win over values of the same
  // name in the entry.
  const requisition: StoredRequisition = {
    ...entry,
    ...madeBill('BJSQ', id, createUser, days, verdict),
    id,
    status,
    receiveType: 'VODIDI_TYPE',
  };
  // The number is dated one day after the bill: a requisition made 8 days ago gets a number from 7
  // days ago.
  return status === 'APPROVED' ? { ...requisition, receiveNo: receiveNo(requisition, days - 1) } : requisition;
}

/** A requisition of parts for the work on a device. */
function seed(
  device: string,
  parts: [place: number, quantity: number][],
  status: PartsRequisitionState,
  days: number,
  more: Partial<StoredRequisition> = {},
): StoredRequisition {
  // Parts are given by their index in spareParts, not by id: [2, 12.5] means 12.5 units of the
  // third part.
  const partsManagerReceiveProductEntities = parts.map(([place, planQuantity]) => ({ ...spareParts[place], planQuantity }));
  const date = dateTime(daysAgo(days, '10:20'));
  // Takes the first work on the device that is older than the requisition, whatever its state.
  // There must be one, or loading fails. Both dates are compared as text.
  const { order } = workOrders().find((each) => each.order.equipmentNo === device && each.createDate! < date)!;
  const entry = { ...order, partsManagerReceiveProductEntities };
  // Odd and even days alternate between two authors, with 0 counting as even. The extra values
  // come last, so they can clear a field with undefined.
  return { ...newRequisition(entry, days % 2 ? 'zhongjianhua' : 'tanqiming', days, status), ...more };
}

export const requisitions: StoredRequisition[] = [
  seed(
    'QM-02',
    [
      [0, 4],
      [2, 12.5],
    ],
    'WAIT_SUBMIT',
    0,
  ),
  seed('CC-02', [[1, 2]], 'ALREADY_REJECT', 3),
  // A requisition that belongs to manufacturing
  seed('GZ-01', [[3, 6]], 'WAIT_SUBMIT', 1, { receiveType: 'MOM_TYPE' }),
  seed('SJ-01', [[4, 1]], 'PENDING', 1),
  seed('GY-01', [[0, 2]], 'PENDING', 2, { receiveType: 'MOM_TYPE' }),
  // A record that another user has to approve
  seed('CC-02', [[1, 3]], 'PENDING', 2, { isStart: false, isAudit: false }),
  seed('JB-01', [[4, 2]], 'APPROVED', 8),
  seed('GZ-01', [[2, 20]], 'EXPIRED', 16),
  // A requisition that can't be deleted, and has few data
  seed('CC-01', [], 'EXPIRED', 30, {
    deleteSign: false,
    lineName: undefined,
    departmentName: undefined,
    partsManagerReceiveProductEntities: undefined,
  }),
];
