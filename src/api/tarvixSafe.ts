import { byIndex, byPage, change, group, type Id, json, type PageOf } from './endpoint';
import type {
  ChangedPass,
  GateCar,
  GateCustomer,
  GateVehicle,
  GateVerdict,
  PassEntry,
  SafetyEvent,
  SafetyEventEntry,
  StaffPass,
  StaffReturn,
  SupplyEntry,
  SupplyRequest,
  VehicleEntry,
  VehicleWay,
  Visitor,
} from './records/administration/gate';
import type { OwnedSubmission } from './records/administration/owned';
import type { RecordQuery } from './records/people/hrRecord';

export const tarvixSafe = group('tarvixSafe', {
  // Staff who leave the plant
  staffTurnoverList: json<RecordQuery<'staffTurnoverId'>, PageOf<StaffPass>>(),
  getTurnoverCarSelect: byPage<{ carSn?: string }, PageOf<GateCar>>(),
  getTurnoverStaffAdd: change<PassEntry>(),
  getTurnoverStaffUpdate: change<ChangedPass>(),
  getTurnoverStaffSubmit: change<OwnedSubmission>(),
  getTurnoverStaffCancel: change<Pick<StaffPass, 'staffTurnoverId'>>(),
  updateStaffTurnoverApproval: change<GateVerdict>(),
  getTurnoverStaffBeen: change<Pick<StaffPass, 'staffTurnoverId'>>(),
  getTurnoverStaffReturnBack: change<StaffReturn>(),
  getTurnoverStaffDel: change<Pick<StaffPass, 'staffTurnoverId'>>(),

  // Visitors
  safeVisitorList: json<RecordQuery<'visitorId'>, PageOf<Visitor>>(),
  getVisitorReception: change<Pick<Visitor, 'visitorId'>>(),
  getVisitorLeft: change<Pick<Visitor, 'visitorId'>>(),

  // Vehicles with goods
  safeTurnoverCarList: json<RecordQuery<'carTurnoverId'>, PageOf<GateVehicle>>(),
  safeTurnoverCarSnSearch: byPage<{ carSn?: string; status?: string; type?: VehicleWay }, PageOf<string>>(),
  getConnectCustomerAdd: byPage<{ customerName?: string }, PageOf<GateCustomer>>(),
  getTurnoverCarAdd: change<VehicleEntry>(),
  getTurnoverCarArrived: change<Pick<GateVehicle, 'carTurnoverId'>>(),
  getTurnoverCarBeen: change<{ carTurnoverIds?: Id }>(),
  getTurnoverCarDel: change<Pick<GateVehicle, 'carTurnoverId'>>(),

  // Safety
  safeEventList: json<RecordQuery<'safeEventId'>, PageOf<SafetyEvent>>(),
  safeEventSearch: byIndex<{ incidentName?: string; status?: string; type: 'EXTERNAL' }, PageOf<string>>(),
  getSafeEventAdd: change<SafetyEventEntry & { type: 'EXTERNAL'; moduleId: number }>(),
  getSafeEventUpdate: change<SafetyEventEntry & Pick<SafetyEvent, 'safeEventId'>>(),
  getSafeEventSubmit: change<OwnedSubmission>(),
  getSafeEventCancel: change<Pick<SafetyEvent, 'safeEventId'>>(),
  updateSafeEventApproval: change<GateVerdict>(),
  getSafeEventDel: change<Pick<SafetyEvent, 'safeEventId'>>(),
  safeUseList: json<RecordQuery<'safeUseId'>, PageOf<SupplyRequest>>(),
  getUseSafetyAdd: change<SupplyEntry>(),
  getUseSafetyUpdate: change<SupplyEntry & Pick<SupplyRequest, 'safeUseId'>>(),
  getUseSafetySubmit: change<OwnedSubmission>(),
  getUseSafetyCancel: change<Pick<SupplyRequest, 'safeUseId'>>(),
  updateSafeUseApproval: change<GateVerdict>(),
  getUseSafetyDel: change<Pick<SupplyRequest, 'safeUseId'>>(),
});
