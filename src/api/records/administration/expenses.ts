import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { ClaimedCosts } from '../people/trips';

/** An expense is asked for, approved, booked to the accounts, and paid in the end. */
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
  /** Whose they are. */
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

/** The business documents for which an expense is: their numbers with commas between them, and in words of which type they are. */
export interface Linked {
  otherNo?: string;
  relationTypeEnum?: string;
}

/** What of an expense is booked to the accounts, and paid. */
interface Settled {
  accountMoney?: Amount;
  submitMoney?: Amount;
}

// Costs

/** A cost that the company is to pay to a counterparty. */
export interface CostApplication extends Expense, Linked, Settled {
  customerId?: Id;
  customerName?: string;
  subjectId?: Id | number;
  subjectName?: string;
  /** What it is for: one of the counterparty's cost names. */
  costName?: string;
  costDepartId?: Id;
  costDepartName?: string;
  departmentProperty?: string;
  money?: Amount;
  /** Who has advanced the money. */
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

/** Somebody whom the company pays. Those abroad are marked. */
export interface CostUnit {
  label?: string;
  value?: Id;
  customerType?: string;
}

export interface CostName {
  label: string;
  value: string;
  /** Any department may carry it. */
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
  /** Its state in words, under either name. */
  auditState?: string;
  materialState?: string;
  customerId?: Id;
  customerName?: string;
  customerType?: string;
  prePayState?: string;
  prePayStateName?: string;
  /** The last level of the costs, or the one that was chosen from a list. */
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

/** What one of the staff claims for a business trip. */
export interface TravelClaim extends Expense, Linked, Settled, ClaimedCosts {
  businessTripNo?: string;
  /** When the trip was. */
  dispatchDate?: WrittenDate;
  sumMoney?: Amount;
  /** "正常", or what is wrong with it. */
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
  /** Of the document by which the goods move. */
  deliveryApplyNo?: string;
  driverName?: string;
  driverPhone?: string;
  numberPlate?: string;
  numberPlateId?: Id;
  /** For whom the goods are, or from whom. */
  customerId?: Id;
  customerName?: string;
}

/** What a carrier charges for moving goods. */
export interface FreightCost extends Expense, Carried {}

export interface FreightEntry extends Carried {
  id?: Id;
  moduleId: number;
}

/** A document by which goods move. */
export interface TransportDocument {
  /** Of a transfer, by which its vehicle is found. */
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
