/*
 * Lists repairs, upkeep and the materials used for it as bills to approve. The tables use
 * different words for waiting, so each kind tells `auditStateOf` which word it expects, and the
 * other states are translated alike for all. `upkeepKind` serves both the company's own upkeep and
 * the outsourced one, whose records differ in the names of id and state.
 */
import { irregularUpkeep, materialUses, outsourcedUpkeep, repairs, type StoredUpkeep } from '../../world/equipment/maintenance';
import type { ApprovedKind } from './kind';

/** How far the approval of a record is, by its own state. */
const auditStateOf = (state: string | undefined, waiting: string): string => {
  // Just the word passed in counts as waiting. WAIT is Wait_Audit for material uses, but with
  // PENDING expected it would fall through to the table below and come out as Already_Ratify.
  if (state === waiting) return 'Wait_Audit';
  // A missing state is looked up as an empty string, which isn't listed, and so counts as
  // approved.
  return { WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT', CANCEL: 'Already_Fail' }[state ?? ''] ?? 'Already_Ratify';
};

const upkeepKind = (approvalType: string, approvalTypeName: string, rows: StoredUpkeep[]): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path: 'VodidiDeviceMaintenanceMaintain',
  // A record is expected to fill either the inside or the foreign fields. The id is chosen by
  // whether `maintainInsideId` is truthy, the state by whether `maintainInsideStatus` is set at
  // all, so both must belong to the same side.
  bills: () =>
    rows.map(({ applyNo: billNo, maintainInsideId, maintainForeignId, maintainInsideStatus, maintainForeignStatus, isAudit }) => ({
      billNo,
      isAudit,
      createUser: 'cuiyongsheng',
      ...(maintainInsideId ? { maintainInsideId: String(maintainInsideId) } : { maintainForeignId: String(maintainForeignId) }),
      status: auditStateOf(maintainInsideStatus ?? maintainForeignStatus, 'PENDING'),
    })),
});

/** Of devices and their upkeep. */
export const deviceUpkeepKinds: ApprovedKind[] = [
  {
    approvalType: 'equipmentRepair',
    approvalTypeName: '设备维修',
    path: 'VodidiDeviceMaintenanceRepair',
    // Repairs without a number are dropped first, which is what makes `applyNo!` hold. A repair
    // can wait at two points, PENDING and SETTLE_PENDING, and the second is passed as the expected
    // word when the repair is in it, so both give Wait_Audit.
    bills: () =>
      repairs
        .filter(({ applyNo }) => applyNo)
        .map(({ applyNo, repairId, repairStatus, isAudit }) => ({
          billNo: applyNo!,
          repairId,
          isAudit,
          createUser: 'cuiyongsheng',
          status: auditStateOf(repairStatus, repairStatus === 'SETTLE_PENDING' ? 'SETTLE_PENDING' : 'PENDING'),
        })),
  },
  upkeepKind('equipmentMaintainInside', '设备保养', irregularUpkeep),
  upkeepKind('equipmentMaintainForeign', '委外保养', outsourcedUpkeep),
  {
    approvalType: 'equipmentMaintainReceive',
    approvalTypeName: '保养领用',
    path: 'VodidiDeviceMaintenanceUse',
    bills: () =>
      materialUses.map(({ receiveNo: billNo, receiveId, status, isAudit, createUser }) => ({
        billNo,
        receiveId,
        isAudit,
        createUser,
        status: auditStateOf(status, 'WAIT'),
      })),
  },
];
