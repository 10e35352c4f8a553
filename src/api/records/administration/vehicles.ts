import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { PaymentItem } from '@/vocabulary/ownVehicles';

/** The login name of a record's author. */
interface Made {
  createUser?: string;
  createDate?: WrittenDate;
}

/** What can be done with a record next. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
  deleteSign?: boolean;
}

/** The fields by which all records name a vehicle of the company. A new vehicle has no plate, a leased one has no asset. */
export interface NamedVehicle {
  selfishVehicleId?: Id;
  vehicleName?: string;
  plateNumber?: string;
  assetId?: Id;
  assetNumber?: string;
}

// Purchase, plates and enabling

/** The state of a vehicle, from the request to the use. A vehicle in use is OPENED, and also enabled. */
export type VehicleState = 'CONDUCT' | 'ADOPT' | 'COMOPLETION' | 'HANGOUT' | 'OPENED' | 'ABATE';

/** A payment for a new vehicle. */
export interface VehiclePayment {
  vehiclePurchaseId?: Id;
  paymentItem?: PaymentItem;
  clientId?: Id;
  clientName?: string;
  money?: Amount;
}

export interface OwnVehicle extends NamedVehicle, Made, Flags {
  applicationStatus?: VehicleState;
  makeUse?: 'ENABLE';
  /** The number of the purchase order. */
  sourceBillNo?: string;
  vehicleType?: string;
  /** The seller. */
  clientName?: string;
  departmentName?: string;
  driverId?: Id;
  driverName?: string;
  driverNo?: string;
  money?: Amount;
  vehiclePurchaseList?: VehiclePayment[];
}

/** Asks for vehicles. Without a state, vehicles in all states are found. */
export interface VehicleQuery extends Pick<OwnVehicle, 'selfishVehicleId' | 'makeUse'> {
  applicationStatus?: VehicleState;
  sourceBillNo?: string;
}

export interface VehiclePurchase {
  vehicleName?: string;
  vehicleType?: string;
  clientId?: Id;
  clientName?: string;
  vehiclePurchaseList: VehiclePayment[];
  moduleId: number;
}

/** Changes the whole purchase, or one of its payments. */
export type VehiclePurchaseChange = (VehiclePurchase & Pick<OwnVehicle, 'selfishVehicleId'>) | (VehiclePayment & { scale?: string });

/** Who gets the vehicle, and who drives it. */
export interface VehiclePlace {
  selfishVehicleId?: Id;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  driverId?: Id;
  driverName?: string;
  driverPhone?: string;
}

export interface VehicleStart extends VehiclePlace, Pick<NamedVehicle, 'assetId'> {
  /** The final value in percent. `depreciationYear` is the number of months until then. */
  salvage: string;
  depreciationYear: string;
}

// Use

export type UseState = 'WAIT_SUBMIT' | 'CONDUCT' | 'ADOPT' | 'ABATE' | 'ALREADY_REJECT';

export interface VehicleUseEntry {
  pageId?: number;
  selfishVehicleId?: Id;
  selfishVehicleName?: string;
  plateNumber?: string;
  assetId?: Id;
  assetNumber?: string;
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  driverId?: Id;
  driverName?: string;
  driverNo?: string;
  /** What the vehicle is needed for. */
  account?: string;
  useTime?: string;
}

export interface VehicleUse extends VehicleUseEntry, Made, Flags {
  vehicleBestowId?: Id;
  billNo?: string;
  status?: UseState;
}

// Repair and maintenance

export type MaintenanceState = 'REPORT' | 'WAIT_APPLY_MAINTAIN' | 'CONDUCT' | 'ADOPT' | 'REPAIR' | 'ABATE';

export interface RepairReportEntry extends NamedVehicle {
  pageId?: number;
  vehicleType?: string;
  /** The vehicle's mileage in kilometres. */
  finishMileage?: number;
  maintainReportType?: string;
  description?: string;
}

/** A report of what is wrong with a vehicle, and the maintenance that follows from it. */
export interface VehicleMaintenance extends RepairReportEntry, Made, Flags {
  vehicleMaintainId?: Id;
  status?: MaintenanceState;
  /** The number of the report. `maintainBillNo` is the number of the maintenance. */
  billNo?: string;
  maintainBillNo?: string;
  lastRepair?: string;
  /** The company that does the maintenance, and the price. */
  clientId?: Id;
  clientName?: string;
  taxMoney?: Amount;
  invoiceType?: string;
  money?: Amount;
  /** The employee who has advanced the money. */
  reimbursementStaffName?: string;
}

export type MaintenanceApplication = Pick<
  VehicleMaintenance,
  'vehicleMaintainId' | 'clientId' | 'clientName' | 'money' | 'taxMoney' | 'invoiceType'
> & { pageId: number };

export interface MaintenanceEnd {
  maintainId?: Id;
  status: 'REPAIR';
  totalMoney?: Typed;
  reimbursementStaffId?: Id;
  reimbursementStaffName?: string;
}

// Refuelling

export type RefuellingState = 'WAIT_SUBMIT' | 'WAIT_APPROVE' | 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT';

export interface RefuellingEntry extends Omit<NamedVehicle, 'vehicleName' | 'plateNumber'> {
  vehicleType?: string;
  vehiclePlateName?: string;
  vehiclePlateNo?: string;
  finishMileage?: number;
  /** The party that was paid. */
  customerId?: Id;
  customerName?: string;
  taxRate?: Amount;
  reimbursementStaffId?: Id;
  reimbursementStaffName?: string;
  reimbursementStaffNo?: string;
  refuelingQuantity?: Amount;
  refuelingUnitPrice?: Amount;
  totalPrice?: Amount;
  moduleId?: number;
}

/** An employee's claim for the costs of refuelling a vehicle. */
export interface Refuelling extends RefuellingEntry, Made, Flags {
  id?: Id;
  billNo?: string;
  status?: RefuellingState;
}

/** Moves claims for refuelling. `stateEnum` is the tab that shows them. */
export interface RefuellingMove {
  idList: Refuelling['id'][];
  stateEnum: RefuellingState;
}

/** An approver's decision on claims for refuelling. Here, `stateEnum` is the new state. */
export interface RefuellingVerdict extends RefuellingMove {
  approvalEnum: string;
  approvalRemark: string;
}
