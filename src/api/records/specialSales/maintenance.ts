import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';

/**
 * What is serviced: a customer's equipment (1), with an order for conventional maintenance (11) or for the repair of a fault (12); or a
 * project that installs (21) or builds (22).
 */
export type ServiceType = 1 | 11 | 12 | 21 | 22;

/** 1 waits for approval, 2 for staff, 3 for its start, 4 is in progress, 5 has ended. -1 was refused, -2 was cancelled later. */
export type ServiceState = 1 | 2 | 3 | 4 | 5 | -1 | -2;

/** Work on a piece of equipment. In requests, the price has another name. */
export interface ServiceItem {
  project?: string;
  unitPrice?: Amount;
  preferentialPrice?: Amount;
}

export interface Employee {
  staffId?: Id;
  employeeName?: string;
}

/** Identifies a service and its version. If the service was changed since it was read, the server refuses the request. */
export interface ServiceVersion {
  id?: Id;
  version?: number;
}

interface Service extends ServiceVersion {
  billNo?: string;
  satus?: ServiceState;
  customerId?: Id;
  customerName?: string;
  /** The staff who work on it. */
  employeeList?: Employee[];
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
}

/** The service of a piece of equipment, and the order for it. */
export interface EquipmentService extends Service {
  billType?: ServiceType;
  equiId?: Id;
  equiName?: string;
  serialNo?: string;
  serviceGoodsId?: Id;
  serviceGoodsName?: string;
  /** A fraction. */
  taxRate?: number;
  unitId?: Id;
  unitName?: string;
  subjectId?: Id;
  subjectName?: string;
  totalAmount?: Amount;
  /** The amount for which the order was closed. */
  closeAmount?: Amount;
  itemDtoList?: ServiceItem[];
}

/** Equipment that a project installs. */
export interface InstalledEquipment {
  productName?: string;
  brandName?: string;
  modelName?: string;
  /** Stored path. */
  picturePath?: string;
}

/** A part of a project that is started and ended separately. */
export interface SubProject extends ServiceVersion {
  sonProjectNo?: string;
  projectStartDate?: WrittenDate;
  projectEndDate?: WrittenDate;
  implementWays?: number;
  unitName?: string;
  departmentName?: string;
  unitLeaderName?: string;
  budgetAmount?: Amount;
  receiveExpense?: Amount;
  outExpense?: Amount;
  itemDtoList?: InstalledEquipment[];
}

export interface ProjectService extends Service {
  projectName?: string;
  children?: SubProject[];
}

export interface ServiceQuery {
  billType?: ServiceType;
  billStatus?: ServiceState;
  billNo?: string;
}

/** An order for maintenance, as it is entered. */
export interface MaintenanceEntry extends ServiceVersion {
  itemDtoList: ServiceItem[];
  customerId?: Id;
  customerName?: string;
  equiId?: Id;
  equiName?: string;
  serialNo?: string;
  serviceGoodsId?: Id;
  serviceGoodsName?: string;
  taxRate?: number;
  unitId?: Id;
  unitName?: string;
  subjectId?: Id;
  subjectName?: string;
  totalAmount: 0;
  billType: ServiceType;
  pageId: number;
}

/** Goods that are sold to customers whose equipment is serviced. The tax rate is in percent. */
export interface ServiceGoods extends Pick<EquipmentService, 'taxRate' | 'unitId' | 'unitName' | 'subjectId' | 'subjectName'> {
  productId?: Id;
  productName?: string;
}

/** A piece of equipment in a list of choices: its id, its name and its serial number. */
export interface EquipmentChoice extends Pick<EquipmentService, 'equiId' | 'equiName'> {
  strKey?: Id;
  strValue?: string;
  ext?: string;
}

export interface ServiceItemsEntry extends ServiceVersion {
  itemDtoList: ServiceItem[];
}

/** A decision: the new state, and the order with its version. */
export interface ServiceDecision {
  ext: '2' | '-1';
  strKey?: Id;
  strValue?: number;
  approvalRemark: string;
}

/** A part of a project that is started or ended, with its version. */
export interface SubProjectKey {
  data: { strKey?: Id; strValue?: number }[];
}
