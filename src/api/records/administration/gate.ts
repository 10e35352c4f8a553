import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CommonState, HrRecord } from '../people/hrRecord';

/** An approver's decision on records of the gate. */
export interface GateVerdict {
  ids: Id[];
  approval: string;
  approvalRemark: string;
}

// Staff who leave the plant during their work

export type PassState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'STAY_OUT' | 'BEEN_OUT' | 'EXPIRED';

interface PassFacts {
  carId?: Id;
  carSn?: string;
  driverId?: Id;
  driverName?: string;
  remarks?: string;
  fileUrl?: string;
}

export interface StaffPass extends HrRecord<PassState>, PassFacts {
  staffTurnoverId?: Id;
  /** The vehicle in which they came back. `returnedDriverName` is its driver. */
  returnedCarSn?: string;
  returnedDriverName?: string;
}

type PassHolder = Pick<StaffPass, 'staffId' | 'staffName' | 'staffNo'>;

/** A request for passes: each person in `staffList` gets one. */
export interface PassEntry extends PassFacts {
  staffList: PassHolder[];
  moduleId: number;
}

export type ChangedPass = PassFacts & PassHolder & Pick<StaffPass, 'staffTurnoverId'>;

export interface StaffReturn {
  ids: Id[];
  returnedCarId: Id;
  returnedCarSn: string;
  returnedDriverId: Id;
  returnedDriverName: string;
}

export interface GateCar {
  carId?: Id;
  carSn?: string;
}

// Visitors

export type VisitorState = 'NO_RECEPTION' | 'HAS_RECEPTION' | 'ALREADY_LEFT';

export interface Visitor extends HrRecord<VisitorState> {
  visitorId?: Id;
  visitorName?: string;
  visitorPhone?: string;
  visitorCompany?: string;
  visitorNum?: number;
  carSn?: string;
  reason?: string;
  /** When the visitor is expected. `receptionDate` is when they came, `leaveDate` when they left. */
  visitDate?: WrittenDate;
  receptionDate?: WrittenDate;
  leaveDate?: WrittenDate;
}

// Vehicles with goods

export type VehicleState = 'WAITING_ARRIVE' | 'ARRIVED' | 'BEEN_OUT' | 'EXPIRED';

/** Whether the vehicle brings goods or takes them away. */
export type VehicleWay = 'ARRIVAL' | 'DEPARTURE';

export interface VehicleGoods {
  productId?: Id;
  itemId?: Id;
  productName?: string;
  unitName?: string;
  productImg?: string;
  quantity?: number;
}

/** The goods of one plan that a vehicle carries. */
export interface VehicleOrder {
  planId?: Id;
  orderNo?: string;
  items?: VehicleGoods[];
}

interface VehicleHead {
  carSn?: string;
  customerId?: Id;
  customerName?: string;
  driverName?: string;
  driverMobile?: string;
}

export interface GateVehicle extends HrRecord<VehicleState>, VehicleHead {
  carTurnoverId?: Id;
  type?: VehicleWay;
  /** When the vehicle drove in. True if the time is not known. */
  driveIn?: WrittenDate | boolean;
  orderList?: VehicleOrder[];
}

export interface VehicleEntry extends VehicleHead {
  type: VehicleWay;
  moduleId: number;
  orderList: VehicleOrder[];
}

export interface GateCustomer {
  label?: string;
  value?: Id;
  customerType?: string;
}

/** Asks for the plans of a customer, or for the goods of a plan. */
export interface PlanQuery {
  customerId?: Id;
  storageInputPlanId?: Id;
  stockOutPlanId?: Id;
}

/** A plan for goods that arrive or leave. */
export interface VehiclePlan {
  // For goods that arrive
  storageInputPlanId?: Id;
  warehousingPlanSn?: string;
  sourceRelationOrderSn?: string;
  type?: string;
  // For goods that leave
  storageOutPlanId?: Id;
  sourceId?: Id;
  sourceFromNumber?: string;
  sourceType?: string;
  leaseType?: string;
}

export interface PlannedGoods {
  productId?: Id;
  itemId?: Id;
  sourceProductId?: Id;
  productName?: string;
  unitName?: string;
  unitType?: string;
  /** Only for goods that arrive. */
  storageInputPlanItemId?: Id;
  planQuantity?: number;
  /** Only for goods that leave. */
  goodsId?: Id;
  planCount?: number;
}

// Safety

export interface SafetyEventEntry {
  incidentDate?: string;
  incidentName?: string;
  responsible?: string;
  loss?: Amount;
  punishType?: 'FINE';
  punishMoney?: Amount;
  description?: string;
  photo?: string;
}

export interface SafetyEvent extends HrRecord<CommonState | 'RATIFY'>, SafetyEventEntry {
  safeEventId?: Id;
}

export type SupplyState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'RECEIVE' | 'CLOSED' | 'EXPIRED';

export interface SupplyLine {
  sourceProductId?: Id;
  productName?: string;
  className?: string;
  unitName?: string;
  baseUnitName?: string;
  productImg?: string;
  pic?: string;
  /** The quantities that were requested, issued and returned. */
  planQuantity?: number;
  outQuantity?: number;
  returnQuantity?: number;
}

export interface SupplyRequest extends HrRecord<SupplyState> {
  safeUseId?: Id;
  items?: SupplyLine[];
}

export interface SupplyEntry extends Pick<SupplyRequest, 'departmentId' | 'departmentName' | 'staffId' | 'staffName'> {
  moduleId: number;
  items: { paymentItem: (Id | undefined)[]; sourceProductId?: Id; projectNumber?: string; planQuantity: number }[];
}
