import type {
  MaintenanceOrder,
  PartsRequisition,
  PartsRequisitionEntry,
  PartsRequisitionState,
  SparePart,
} from '@/api/records/equipment/spareParts';
import { billNumber, daysAgo } from './dates';
import { madeBill } from './madeBills';
import { workingLines } from './productionLines';
import { idsAfter } from './record';

export interface StoredRequisition extends PartsRequisition {
  id: string;
  billNo: string;
  status: PartsRequisitionState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/** Devices of the production lines that are being repaired or kept up. */
export const maintenanceOrders: MaintenanceOrder[] = workingLines()
  .flatMap(({ productionLineName, devices }) => (devices ?? []).map((device) => ({ ...device, lineName: productionLineName })))
  .map(({ deviceName, deviceNum, lineName, departmentId, departmentName }, index) => ({
    ...{ comeNo: billNumber(index % 2 ? 'SBBY' : 'SBWX', index + 1, daysAgo(index)), equipmentName: deviceName, equipmentNo: deviceNum },
    ...{ lineName, departmentId, departmentName },
  }));

const partOf = (productId: string, productName: string, unitName: string, unitType = 'Quantity_Unit'): SparePart => ({
  ...{ productId, productName, unitId: unitName, unitName, unitType },
});

export const spareParts: SparePart[] = [
  partOf('8601', '轴承 6205', '个'),
  partOf('8602', '三角带 B-1600', '条'),
  partOf('8603', '液压油 46号', '千克', 'Weight_Unit'),
  partOf('8604', '密封圈 Φ60', '个'),
  partOf('8605', '压砖机主缸活塞杆组合密封件（进口聚氨酯，含导向环与防尘圈）', '套'),
];

const nextId = idsAfter(78_000);

/** Once it was approved, the warehouse knows it by a number of its own. */
export const receiveNo = ({ id }: StoredRequisition, days = 0): string => billNumber('BJLY', id, daysAgo(days));

export function newRequisition(
  entry: PartsRequisitionEntry,
  createUser: string,
  days = 0,
  status: PartsRequisitionState = 'WAIT_SUBMIT',
): StoredRequisition {
  const id = nextId();
  const verdict = status === 'APPROVED' ? 'Already_Ratify' : status === 'EXPIRED' ? 'Already_Fail' : undefined;
  const requisition: StoredRequisition = {
    ...entry,
    ...madeBill('BJSQ', id, createUser, days, verdict),
    ...{ id, status, receiveType: 'VODIDI_TYPE' },
  };
  return status === 'APPROVED' ? { ...requisition, receiveNo: receiveNo(requisition, days - 1) } : requisition;
}

function seed(
  order: number,
  parts: [place: number, quantity: number][],
  status: PartsRequisitionState,
  days: number,
  more: Partial<StoredRequisition> = {},
): StoredRequisition {
  const partsManagerReceiveProductEntities = parts.map(([place, planQuantity]) => ({ ...spareParts[place], planQuantity }));
  const entry = { ...maintenanceOrders[order % maintenanceOrders.length], partsManagerReceiveProductEntities };
  return { ...newRequisition(entry, days % 2 ? 'zhongjianhua' : 'tanqiming', days, status), ...more };
}

export const requisitions: StoredRequisition[] = [
  seed(
    0,
    [
      [0, 4],
      [2, 12.5],
    ],
    'WAIT_SUBMIT',
    0,
  ),
  seed(1, [[1, 2]], 'ALREADY_REJECT', 3),
  // Manufacturing execution looks after its own.
  seed(2, [[3, 6]], 'WAIT_SUBMIT', 1, { receiveType: 'MOM_TYPE' }),
  seed(3, [[4, 1]], 'PENDING', 1),
  seed(4, [[0, 2]], 'PENDING', 2, { receiveType: 'MOM_TYPE' }),
  // Somebody else is to decide on this one.
  seed(5, [[1, 3]], 'PENDING', 2, { isStart: false, isAudit: false }),
  seed(0, [[4, 2]], 'APPROVED', 8),
  seed(1, [[2, 20]], 'EXPIRED', 16),
  // Nobody may delete it, and the platform writes null for what it does not say.
  seed(2, [], 'EXPIRED', 30, { deleteSign: false, lineName: null, departmentName: null, partsManagerReceiveProductEntities: null }),
];
