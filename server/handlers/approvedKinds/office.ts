/*
 * Declares approvals of the office and the staff through `kindOf`, which gets the names of the
 * kind and a description of its rows. Calling `bills` fetches the rows, drops those that `has`
 * refuses and turns the rest into bills. The state is read from a field or, for travel claims,
 * worked out by `claimState`. What `opens` returns is added to the parameters for the details
 * last.
 */
import { heldOrders } from '../../world/administration/heldOrders';
import { officialDocuments } from '../../world/administration/official';
import { currentVehicles, maintenances } from '../../world/administration/vehicles';
import { equipmentOrders } from '../../world/finance/equipmentOrders';
import { currentClaims } from '../../world/people/trips';
import { claimState } from '../administration/travelClaims';
import { type ApprovedKind, kindOf } from './kind';

/** Approvals of the office and the staff. */
export const officeKinds: ApprovedKind[] = [
  kindOf(
    {
      type: 'TravelApproval',
      name: '差旅费报销',
      path: 'VodidiControlApprovalTravelCost',
      // Added after the `status` that `kindOf` sets, and so replaces it in `busData`. The details
      // get the claim's own state, while `auditState` of the bill stays the translated one.
      opens: (claim) => ({ status: claimState(claim) }),
    },
    { rows: currentClaims, id: 'billId', billNo: 'billNo', state: claimState },
  ),
  kindOf(
    { type: 'OVERDUE_ORDER_APPROVAL', name: '超期账款订单审批', path: 'VodidiControlOverdueOrderApproval' },
    {
      // A held order wraps the order itself, so the two are flattened into one row for the field
      // names below. `overdueStatus` comes last and wins over a field of that name in the order.
      rows: () => heldOrders.map(({ order, overdueStatus }) => ({ ...order, overdueStatus })),
      id: 'orderId',
      billNo: 'orderNo',
      state: 'overdueStatus',
    },
  ),
  kindOf(
    { type: 'OFFICIAL_DOCUMENT_APPROVAL', name: '公文审批', path: 'VodidiControlOfficialApproval' },
    { rows: () => officialDocuments, id: 'publishId', billNo: 'applyNo', state: 'status' },
  ),
  kindOf(
    { type: 'OrderCategory_FixedAssets_Car_Approval', name: '车辆采购', path: 'VodidiControlSelfishVehicle' },
    { rows: currentVehicles, id: 'selfishVehicleId', billNo: 'sourceBillNo', state: 'applicationStatus' },
  ),
  kindOf(
    { type: 'VEHICLE_MAINTAIN', name: '车辆维保', path: 'VodidiControlCarService', has: ({ maintainBillNo }) => Boolean(maintainBillNo) },
    { rows: () => maintenances, id: 'vehicleMaintainId', billNo: 'maintainBillNo', state: 'status' },
  ),
  kindOf(
    {
      type: 'OrderCategory_Purchase_Equipment_FixedAssets_Approval',
      name: '设备采购',
      path: 'VodidiAssetsEquipmentPurchase',
      // No `id` is named for these rows, so `busData` would carry the number just as `billNo`;
      // this adds it under the name `orderNo`.
      opens: ({ orderNo }) => ({ orderNo }),
    },
    { rows: () => equipmentOrders, billNo: 'orderNo', state: 'orderStatus' },
  ),
];
