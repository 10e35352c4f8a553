import type { Id } from '../../endpoint';
import type { CommonState, HrRecord, Text } from '../people/hrRecord';

/** An approver's word on records of the gate. */
export interface GateVerdict {
  ids: Id[];
  approval: string;
  approvalRemark: string;
}

// Staff who leave the plant during their work

export type PassState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'STAY_OUT' | 'BEEN_OUT' | 'EXPIRED';

interface PassFacts {
  carId?: Id;
  carSn?: Text;
  driverId?: Id;
  driverName?: Text;
  remarks?: Text;
  fileUrl?: Text;
}

export interface StaffPass extends HrRecord<PassState>, PassFacts {
  staffTurnoverId?: Id;
  /** With whom and in what they came back. */
  returnedCarSn?: Text;
  returnedDriverName?: Text;
}

type PassHolder = Pick<StaffPass, 'staffId' | 'staffName' | 'staffNo'>;

/** Each of them gets a pass. */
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
  carSn?: Text;
}

// Visitors

export type VisitorState = 'NO_RECEPTION' | 'HAS_RECEPTION' | 'ALREADY_LEFT';

export interface Visitor extends HrRecord<VisitorState> {
  visitorId?: Id;
  visitorName?: Text;
  visitorPhone?: Text;
  visitorCompany?: Text;
  visitorNum?: number | null;
  carSn?: Text;
  reason?: Text;
  /** When they are expected, when they came and when they left. */
  visitDate?: Text;
  receptionDate?: Text;
  leaveDate?: Text;
}

// Vehicles with goods

export type VehicleState = 'WAITING_ARRIVE' | 'ARRIVED' | 'BEEN_OUT' | 'EXPIRED';

/** Goods come, or they leave. */
export type VehicleWay = 'ARRIVAL' | 'DEPARTURE';

export interface VehicleGoods {
  productId?: Id;
  itemId?: Id;
  productName?: Text;
  unitName?: Text;
  productImg?: Text;
  quantity?: number | null;
}

/** The goods of one plan that a vehicle carries. */
export interface VehicleOrder {
  planId?: Id;
  orderNo?: Text;
  items?: VehicleGoods[] | null;
}

interface VehicleHead {
  carSn?: Text;
  customerId?: Id;
  customerName?: Text;
  driverName?: Text;
  driverMobile?: Text;
}

export interface GateVehicle extends HrRecord<VehicleState>, VehicleHead {
  carTurnoverId?: Id;
  type?: VehicleWay;
  /** When it drove in. */
  driveIn?: Text;
  orderList?: VehicleOrder[] | null;
}

export interface VehicleEntry extends VehicleHead {
  type: VehicleWay;
  moduleId: number;
  orderList: VehicleOrder[];
}

export interface GateCustomer {
  label?: Text;
  value?: Id;
  customerType?: Text;
}

/** Asks for the plans of a customer, or for the goods of a plan. */
export interface PlanQuery {
  customerId?: Id;
  storageInputPlanId?: Id;
  stockOutPlanId?: Id;
}

/** A plan by which goods come in, or leave. */
export interface VehiclePlan {
  // Of goods that come
  storageInputPlanId?: Id;
  warehousingPlanSn?: Text;
  sourceRelationOrderSn?: Text;
  type?: Text;
  // Of goods that leave
  storageOutPlanId?: Id;
  sourceId?: Id;
  sourceFromNumber?: Text;
  sourceType?: Text;
  leaseType?: Text;
}

export interface PlannedGoods {
  productId?: Id;
  itemId?: Id;
  sourceProductId?: Id;
  productName?: Text;
  unitName?: Text;
  /** Of goods that come */
  storageInputPlanItemId?: Id;
  planQuantity?: number | null;
  /** Of goods that leave */
  goodsId?: Id;
  planCount?: number | null;
}

// Safety

export interface SafetyEventEntry {
  incidentDate?: Text;
  incidentName?: Text;
  responsible?: Text;
  loss?: number | Text;
  punishType?: 'FINE';
  punishMoney?: number | Text;
  description?: Text;
  photo?: Text;
}

export interface SafetyEvent extends HrRecord<CommonState | 'RATIFY'>, SafetyEventEntry {
  safeEventId?: Id;
}

export type SupplyState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'RECEIVE' | 'CLOSED' | 'EXPIRED';

export interface SupplyLine {
  sourceProductId?: Id;
  productName?: Text;
  className?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  productImg?: Text;
  pic?: Text;
  /** Asked for, issued, and given back. */
  planQuantity?: number | null;
  outQuantity?: number | null;
  returnQuantity?: number | null;
}

export interface SupplyRequest extends HrRecord<SupplyState> {
  safeUseId?: Id;
  items?: SupplyLine[] | null;
}

export interface SupplyEntry extends Pick<SupplyRequest, 'departmentId' | 'departmentName' | 'staffId' | 'staffName'> {
  moduleId: number;
  items: { paymentItem: (Id | undefined)[]; sourceProductId?: Id; projectNumber?: Text; planQuantity: number }[];
}
