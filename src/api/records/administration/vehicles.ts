import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { PaymentItem } from '@/vocabulary/ownVehicles';

type Text = string | null;

/** Who has made a record, by their login name. */
interface Made {
  createUser?: Text;
  createDate?: string | number | null;
}

/** How others may go on with a record. */
interface Flags {
  isStart?: boolean | null;
  isAudit?: boolean | null;
  isWaitApp?: boolean | null;
  deleteSign?: boolean | null;
}

/** One of the company's own vehicles, as all records about it name it. A new one has no plate, a leased one no asset. */
export interface NamedVehicle {
  selfishVehicleId?: Id;
  vehicleName?: Text;
  plateNumber?: Text;
  assetId?: Id | null;
  assetNumber?: Text;
}

// Purchase, plates and enabling

/** From the request to the use. A vehicle in use is OPENED, and enabled besides. */
export type VehicleState = 'CONDUCT' | 'ADOPT' | 'COMOPLETION' | 'HANGOUT' | 'OPENED' | 'ABATE';

/** What is paid to whom for a new vehicle. */
export interface VehiclePayment {
  vehiclePurchaseId?: Id;
  paymentItem?: PaymentItem;
  clientId?: Id;
  clientName?: Text;
  money?: Amount;
}

export interface OwnVehicle extends NamedVehicle, Made, Flags {
  applicationStatus?: VehicleState;
  makeUse?: 'ENABLE' | null;
  /** Of the order behind its purchase. */
  sourceBillNo?: Text;
  vehicleType?: Text;
  /** Who has sold it. */
  clientName?: Text;
  departmentName?: Text;
  driverId?: Id | null;
  driverName?: Text;
  driverNo?: Text;
  money?: Amount;
  vehiclePurchaseList?: VehiclePayment[] | null;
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
  clientName?: Text;
  vehiclePurchaseList: VehiclePayment[];
  moduleId: number;
}

/** Either the whole purchase, or one of its payments. */
export type VehiclePurchaseChange = (VehiclePurchase & Pick<OwnVehicle, 'selfishVehicleId'>) | (VehiclePayment & { scale?: string | null });

/** Who gets the vehicle, and who drives it. */
export interface VehiclePlace {
  selfishVehicleId?: Id;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  driverId?: Id;
  driverName?: string;
  driverPhone?: Text;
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
  selfishVehicleName?: Text;
  plateNumber?: Text;
  assetId?: Id | null;
  assetNumber?: Text;
  departmentId?: Id;
  departmentName?: Text;
  staffId?: Id;
  staffName?: Text;
  staffNo?: Text;
  driverId?: Id;
  driverName?: Text;
  driverNo?: Text;
  /** What it is needed for. */
  account?: Text;
  useTime?: Text;
}

export interface VehicleUse extends VehicleUseEntry, Made, Flags {
  vehicleBestowId?: Id;
  billNo?: Text;
  status?: UseState;
}

// Repair and maintenance

export type MaintenanceState = 'REPORT' | 'WAIT_APPLY_MAINTAIN' | 'CONDUCT' | 'ADOPT' | 'REPAIR' | 'ABATE';

export interface RepairReportEntry extends NamedVehicle {
  pageId?: number;
  vehicleType?: Text;
  /** How far it has run, in kilometres. */
  finishMileage?: number | null;
  maintainReportType?: Text;
  description?: Text;
}

/** A report of what is wrong with a vehicle, and the maintenance that follows from it. */
export interface VehicleMaintenance extends RepairReportEntry, Made, Flags {
  vehicleMaintainId?: Id;
  status?: MaintenanceState;
  /** The numbers of the report, and of the maintenance. */
  billNo?: Text;
  maintainBillNo?: Text;
  lastRepair?: Text;
  /** Who does it, and for how much. */
  clientId?: Id | null;
  clientName?: Text;
  taxMoney?: Amount;
  invoiceType?: Text;
  money?: Amount;
  /** Who has paid it for the company. */
  reimbursementStaffName?: Text;
}

export type MaintenanceApplication = Pick<
  VehicleMaintenance,
  'vehicleMaintainId' | 'clientId' | 'clientName' | 'money' | 'taxMoney' | 'invoiceType'
> & { pageId: number };

export interface MaintenanceEnd {
  maintainId?: Id;
  status: 'REPAIR';
  totalMoney?: string;
  reimbursementStaffId?: Id;
  reimbursementStaffName?: string;
}

// Refuelling

export type RefuellingState = 'WAIT_SUBMIT' | 'WAIT_APPROVE' | 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT';

export interface RefuellingEntry extends Omit<NamedVehicle, 'vehicleName' | 'plateNumber'> {
  vehicleType?: Text;
  vehiclePlateName?: Text;
  vehiclePlateNo?: Text;
  finishMileage?: number | null;
  /** Who was paid. */
  customerId?: Id | null;
  customerName?: Text;
  taxRate?: Amount;
  reimbursementStaffId?: Id | null;
  reimbursementStaffName?: Text;
  reimbursementStaffNo?: Text;
  refuelingQuantity?: Amount;
  refuelingUnitPrice?: Amount;
  totalPrice?: Amount;
  moduleId?: number;
}

/** What refuelling a vehicle has cost somebody of the staff. */
export interface Refuelling extends RefuellingEntry, Made, Flags {
  id?: Id;
  billNo?: Text;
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
