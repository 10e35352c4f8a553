import { byIndex, byPage, group, type Id, json, type Page } from './endpoint';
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
  staffTurnoverList: json<RecordQuery<'staffTurnoverId'>, Page<StaffPass>>(),
  getTurnoverCarSelect: byPage<{ carSn?: string }, Page<GateCar>>(),
  getTurnoverStaffAdd: json<PassEntry, void>(),
  getTurnoverStaffUpdate: json<ChangedPass, void>(),
  getTurnoverStaffSubmit: json<OwnedSubmission, void>(),
  getTurnoverStaffCancel: json<Pick<StaffPass, 'staffTurnoverId'>, void>(),
  updateStaffTurnoverApproval: json<GateVerdict, void>(),
  getTurnoverStaffBeen: json<Pick<StaffPass, 'staffTurnoverId'>, void>(),
  getTurnoverStaffReturnBack: json<StaffReturn, void>(),
  getTurnoverStaffDel: json<Pick<StaffPass, 'staffTurnoverId'>, void>(),

  // Visitors
  safeVisitorList: json<RecordQuery<'visitorId'>, Page<Visitor>>(),
  getVisitorReception: json<Pick<Visitor, 'visitorId'>, void>(),
  getVisitorLeft: json<Pick<Visitor, 'visitorId'>, void>(),

  // Vehicles with goods
  safeTurnoverCarList: json<RecordQuery<'carTurnoverId'>, Page<GateVehicle>>(),
  safeTurnoverCarSnSearch: byPage<{ carSn?: string; status?: string; type?: VehicleWay }, Page<string>>(),
  getConnectCustomerAdd: byPage<{ customerName?: string }, Page<GateCustomer>>(),
  getTurnoverCarAdd: json<VehicleEntry, void>(),
  getTurnoverCarArrived: json<Pick<GateVehicle, 'carTurnoverId'>, void>(),
  getTurnoverCarBeen: json<{ carTurnoverIds?: Id }, void>(),
  getTurnoverCarDel: json<Pick<GateVehicle, 'carTurnoverId'>, void>(),

  // Safety
  safeEventList: json<RecordQuery<'safeEventId'>, Page<SafetyEvent>>(),
  safeEventSearch: byIndex<{ incidentName?: string; status?: string; type: 'EXTERNAL' }, Page<string>>(),
  getSafeEventAdd: json<SafetyEventEntry & { type: 'EXTERNAL'; moduleId: number }, void>(),
  getSafeEventUpdate: json<SafetyEventEntry & Pick<SafetyEvent, 'safeEventId'>, void>(),
  getSafeEventSubmit: json<OwnedSubmission, void>(),
  getSafeEventCancel: json<Pick<SafetyEvent, 'safeEventId'>, void>(),
  updateSafeEventApproval: json<GateVerdict, void>(),
  getSafeEventDel: json<Pick<SafetyEvent, 'safeEventId'>, void>(),
  safeUseList: json<RecordQuery<'safeUseId'>, Page<SupplyRequest>>(),
  getUseSafetyAdd: json<SupplyEntry, void>(),
  getUseSafetyUpdate: json<SupplyEntry & Pick<SupplyRequest, 'safeUseId'>, void>(),
  getUseSafetySubmit: json<OwnedSubmission, void>(),
  getUseSafetyCancel: json<Pick<SupplyRequest, 'safeUseId'>, void>(),
  updateSafeUseApproval: json<GateVerdict, void>(),
  getUseSafetyDel: json<Pick<SupplyRequest, 'safeUseId'>, void>(),
});
