import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { ClaimedCosts } from '../people/trips';

/** The state of an expense: it is requested, approved, booked and paid. */
export type ExpenseState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'Wait_Audit'
  | 'Already_Ratify'
  | 'Already_Account'
  | 'Already_Expense'
  | 'Already_Fail';

export interface ExpenseQuery {
  auditState?: ExpenseState;
  /** The employee whose expenses are asked for. */
  staffId?: string;
  id?: Id;
  dispatchNo?: string;
}

interface Expense {
  id: Id;
  dispatchNo?: string;
  status?: ExpenseState;
  createDate?: WrittenDate;
}

/** The business documents to which an expense belongs: their numbers, separated by commas, and their types in words. */
export interface Linked {
  otherNo?: string;
  relationTypeEnum?: string;
}

/** The amounts of an expense that were booked and paid. */
interface Settled {
  accountMoney?: Amount;
  submitMoney?: Amount;
}

// Costs

/** A cost that the company has to pay to a counterparty. */
export interface CostApplication extends Expense, Linked, Settled {
  customerId?: Id;
  customerName?: string;
  subjectId?: Id | number;
  subjectName?: string;
  /** The purpose: one of the counterparty's cost names. */
  costName?: string;
  costDepartId?: Id;
  costDepartName?: string;
  departmentProperty?: string;
  money?: Amount;
  /** The employee who has advanced the money. */
  advanceStaffId?: Id;
  advanceStaffName?: string;
  wordName?: string;
  wordPath?: string;
}

export interface CostEntry {
  id?: Id;
  customerId: Id;
  customerName: string;
  costName: string;
  costDepartId: Id;
  costDepartName: string;
  departmentProperty?: string;
  subjectId?: Id | number;
  subjectName?: string;
  type?: string;
  otherNo: string;
  money: Typed;
  advanceStaffId?: Id;
  advanceStaffName?: string;
  wordName?: string;
  wordPath?: string;
  moduleId: number;
}

/** A party that the company pays. Foreign parties are marked. */
export interface CostUnit {
  label?: string;
  value?: Id;
  customerType?: string;
}

export interface CostName {
  label: string;
  value: string;
  /** Any department may bear this cost. */
  isExempt?: boolean;
}

export interface CostSubject {
  subjectId?: Id | number;
  subjectName?: string;
}

export interface ExpenseVerdict {
  auditState: ExpenseState;
  approvalRemark: string;
}

// Prepayments

export interface PrepaymentApplication extends Expense, Linked {
  /** The state in words. Some answers have it as `materialState`. */
  auditState?: string;
  materialState?: string;
  customerId?: Id;
  customerName?: string;
  customerType?: string;
  prePayState?: string;
  prePayStateName?: string;
  /** The chosen cost category: the lowest level of the tree, or an entry of a list. */
  costCategory?: string;
  costCategoryName?: string;
  money?: Amount;
  currencyUnit?: string;
  currencyId?: Id;
  remark?: string;
}

export interface PrepaymentEntry {
  id?: Id;
  customerId: Id;
  customerName: string;
  prePayState: string;
  costCategory: string;
  costCategoryName: string;
  money: Typed;
  currencyId?: Id;
  currencyUnit?: string;
  type?: string;
  otherNo: string;
  remark: string;
  moduleId: number;
}

// Travel costs

/** An employee's claim for the costs of a business trip. */
export interface TravelClaim extends Expense, Linked, Settled, ClaimedCosts {
  businessTripNo?: string;
  /** The date of the trip. */
  dispatchDate?: WrittenDate;
  sumMoney?: Amount;
  /** "正常", or what is wrong with the costs. */
  travelCostError?: string;
}

// Costs above their standard

export interface ExcessCost extends Expense {
  costName?: string;
  standardMoney?: Amount;
  money?: Amount;
  remark?: string;
}

// Freight

export type TransportType = 'REMOTETRANSFER' | 'PURCHASETRANSPORT' | 'SALETRANSPORT';

interface Carried {
  unitId?: Id;
  unitName?: string;
  invoiceType?: string;
  taxRate?: Amount;
  transportType?: TransportType;
  money?: Amount;
  /** The number of the document by which the goods are moved. */
  deliveryApplyNo?: string;
  driverName?: string;
  driverPhone?: string;
  numberPlate?: string;
  numberPlateId?: Id;
  /** The company that gets or sends the goods. */
  customerId?: Id;
  customerName?: string;
}

/** What a carrier charges for moving goods. */
export interface FreightCost extends Expense, Carried {}

export interface FreightEntry extends Carried {
  id?: Id;
  moduleId: number;
}

/** A document by which goods are moved. */
export interface TransportDocument {
  /** The id of a transfer, by which its vehicle is found. Only for transfers. */
  id?: Id;
  remoteTypeEnum?: string;
  deliveryApplyNo: string;
  driverName?: string;
  driverPhone?: string;
  numberPlateId?: Id;
  numberPlate?: string;
  supplierEnterpriseId?: Id;
  supplierEnterpriseName?: string;
  customerEnterpriseId?: Id;
  customerEnterpriseName?: string;
}

export interface Driver {
  driverName?: string;
  plateNumber?: string;
}
