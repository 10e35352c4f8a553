/*
 * Lists the company's vehicles, their use, upkeep and fuel, its insurances and leases as bills to
 * approve. Each kind renames the number and state of its records to `billNo` and `status`, lets
 * `bill` pick the common fields and translate the state, and then adds the id under its own name.
 * Vehicles, insurances and leases come from functions called for each listing.
 */
import { currentInsurances } from '../../world/administration/insurance';
import { currentLeases } from '../../world/administration/leaseIn';
import { currentVehicles, maintenances, refuellings, vehicleUses } from '../../world/administration/vehicles';
import type { ApprovedKind, Bill } from './kind';

/** What is not named here was approved. */
const states: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  CONDUCT: 'Wait_Audit',
  WAIT_APPROVE: 'Wait_Audit',
  Wait_Audit: 'Wait_Audit',
  ABATE: 'Already_Fail',
  EXPIRE: 'Already_Fail',
  Invalid: 'Already_Fail',
};
/**
 * CONDUCT and WAIT_APPROVE both give Wait_Audit. A new state that still waits needs an entry
 * above, or its bills show as approved.
 */
const statusOf = (state: string): string => states[state] ?? 'Already_Ratify';

/**
 * The shape that records must be brought into before `bill` can take them.
 */
interface Row {
  billNo: string;
  /**
   * The record's own word, not yet translated.
   */
  status: string;
  createUser?: string;
  isAudit?: boolean;
}

/**
 * Picks four fields and drops the rest, so callers may spread whole records into it. Ids are lost
 * here as well and have to be added to the result.
 */
const bill = ({ billNo, status, createUser, isAudit }: Row): Bill => ({ billNo, isAudit, createUser, status: statusOf(status) });

/** The company's vehicles, and what it insures and rents. */
export const ownAssetKinds: ApprovedKind[] = [
  {
    approvalType: 'OrderCategory_FixedAssets_Car_Approval',
    approvalTypeName: '车辆采购',
    path: 'VodidiControlSelfishVehicle',
    // `billNo` and `status` stand after the spread so that the renamed values win over fields of
    // the same name in the vehicle.
    bills: () =>
      currentVehicles().map(({ selfishVehicleId, sourceBillNo: billNo, applicationStatus: status, ...vehicle }) => ({
        ...bill({ ...vehicle, billNo, status }),
        selfishVehicleId,
      })),
  },
  {
    approvalType: 'VEHICLE_BESTOW',
    approvalTypeName: '用车申请',
    path: 'VodidiControlVehicleBestow',
    // A request already has the names that `bill` expects, so it goes in whole.
    bills: () => vehicleUses.map((request) => ({ ...bill(request), vehicleBestowId: request.vehicleBestowId })),
  },
  {
    approvalType: 'VEHICLE_MAINTAIN',
    approvalTypeName: '车辆维保',
    path: 'VodidiControlCarService',
    // A report alone is nobody's to approve.
    bills: () =>
      maintenances.flatMap(({ vehicleMaintainId, maintainBillNo, ...maintenance }) =>
        maintainBillNo ? { ...bill({ ...maintenance, billNo: maintainBillNo }), vehicleMaintainId } : [],
      ),
  },
  {
    approvalType: 'VEHICLE_REFUELING',
    approvalTypeName: '加油报销',
    path: 'VodidiControlVehicleRefueling',
    bills: () => refuellings.map((claim) => ({ ...bill(claim), id: claim.id })),
  },
  {
    approvalType: 'INSURANCE_MANAGE',
    approvalTypeName: '资产保险',
    path: 'VodidiControlAssetInsurance',
    // Claims are the insurer's to decide on.
    bills: () =>
      currentInsurances()
        .filter(({ state }) => !state.endsWith('Compensate'))
        .map(({ insuranceManageId, state: status, ...insurance }) => ({ ...bill({ ...insurance, status }), insuranceManageId })),
  },
  {
    approvalType: 'LEASE_OTHER',
    approvalTypeName: '租入申请',
    path: 'VodidiControlLeaseIn',
    // The lease's `state` is renamed to `status` to be translated; `leaseId` is taken out
    // beforehand and put beside the result.
    bills: () => currentLeases().map(({ leaseId, state: status, ...lease }) => ({ ...bill({ ...lease, status }), leaseId })),
  },
];
