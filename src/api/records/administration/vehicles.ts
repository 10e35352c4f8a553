import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { PaymentItem } from '@/vocabulary/ownVehicles';

/** Who has made a record, by their login name. */
interface Made {
  createUser?: string;
  createDate?: WrittenDate;
}

/** How others may go on with a record. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
  deleteSign?: boolean;
}

/** One of the company's own vehicles, as all records about it name it. A new one has no plate, a leased one no asset. */
export interface NamedVehicle {
  selfishVehicleId?: Id;
  vehicleName?: string;
  plateNumber?: string;
  assetId?: Id;
  assetNumber?: string;
}

// Purchase, plates and enabling

/** From the request to the use. A vehicle in use is OPENED, and enabled besides. */
export type VehicleState = 'CONDUCT' | 'ADOPT' | 'COMOPLETION' | 'HANGOUT' | 'OPENED' | 'ABATE';

/** What is paid to whom for a new vehicle. */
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
  /** Of the order behind its purchase. */
  sourceBillNo?: string;
  vehicleType?: string;
  /** Who has sold it. */
  clientName?: string;
  departmentName?: string;
  driverId?: Id;
  driverName?: string;
  driverNo?: string;
  money?: Amount;
  vehiclePurchaseList?: VehiclePayment[];
}

/** Without a state it finds a vehicle wherever it stands. */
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

/** Either the whole purchase, or one of its payments. */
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
  /** What it is worth at the end, in percent, and after how many months. */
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
  /** What it is needed for. */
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
  /** How far it has run, in kilometres. */
  finishMileage?: number;
  maintainReportType?: string;
  description?: string;
}

/** A report of what is wrong with a vehicle, and the maintenance that follows from it. */
export interface VehicleMaintenance extends RepairReportEntry, Made, Flags {
  vehicleMaintainId?: Id;
  status?: MaintenanceState;
  /** The numbers of the report, and of the maintenance. */
  billNo?: string;
  maintainBillNo?: string;
  lastRepair?: string;
  /** Who does it, and for how much. */
  clientId?: Id;
  clientName?: string;
  taxMoney?: Amount;
  invoiceType?: string;
  money?: Amount;
  /** Who has paid it for the company. */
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
  /** Who was paid. */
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

/** What refuelling a vehicle has cost somebody of the staff. */
export interface Refuelling extends RefuellingEntry, Made, Flags {
  id?: Id;
  billNo?: string;
  status?: RefuellingState;
}

/** `stateEnum` is the tab under which a claim stands. */
export interface RefuellingMove {
  idList: Refuelling['id'][];
  stateEnum: RefuellingState;
}

/** Here it is the state that the verdict leads to. */
export interface RefuellingVerdict extends RefuellingMove {
  approvalEnum: string;
  approvalRemark: string;
}
