import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ClaimedCosts } from '../people/trips';

type Text = string | null;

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
  status?: ExpenseState;
  /** Whose they are. */
  staffId?: string;
  id?: Id;
  dispatchNo?: string;
}

interface Expense {
  id: Id;
  dispatchNo?: Text;
  status?: ExpenseState | null;
  createDate?: string | number | null;
}

/** The business documents for which an expense is: their numbers with commas between them, and in words of which type they are. */
export interface Linked {
  otherNo?: Text;
  relationTypeEnum?: Text;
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
  customerName?: Text;
  subjectId?: Id;
  subjectName?: Text;
  /** What it is for: one of the counterparty's cost names. */
  costName?: Text;
  costDepartId?: Id;
  costDepartName?: Text;
  departmentProperty?: Text;
  money?: Amount;
  /** Who has advanced the money. */
  advanceStaffId?: Id | null;
  advanceStaffName?: Text;
  wordName?: Text;
  wordPath?: Text;
}

export interface CostEntry {
  id?: Id;
  customerId: Id;
  customerName: string;
  costName: string;
  costDepartId: Id;
  costDepartName: string;
  departmentProperty?: string;
  subjectId?: Id;
  subjectName?: string;
  type?: string;
  otherNo: string;
  money: string;
  advanceStaffId?: Id;
  advanceStaffName?: string;
  wordName?: string;
  wordPath?: string;
  moduleId: number;
}

/** Somebody whom the company pays. Those abroad are marked. */
export interface CostUnit {
  label?: Text;
  value?: Id | null;
  customerType?: Text;
}

export interface CostName {
  label: string;
  value: string;
  /** Any department may carry it. */
  isExempt?: boolean;
}

export interface CostSubject {
  subjectId?: Id;
  subjectName?: string;
}

export interface ExpenseVerdict {
  auditState: ExpenseState;
  approvalRemark: string;
}

// Prepayments

export interface PrepaymentApplication extends Expense, Linked {
  /** Its state in words, under either name. */
  auditState?: Text;
  materialState?: Text;
  customerId?: Id;
  customerName?: Text;
  customerType?: Text;
  prePayState?: Text;
  prePayStateName?: Text;
  /** The last level of the costs, or the one that was chosen from a list. */
  costCategory?: Text;
  costCategoryName?: Text;
  money?: Amount;
  currencyUnit?: Text;
  currencyId?: Id | null;
  remark?: Text;
}

export interface PrepaymentEntry {
  id?: Id;
  customerId: Id;
  customerName: string;
  prePayState: string;
  costCategory: string;
  costCategoryName: string;
  money: string;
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
  businessTripNo?: Text;
  /** When the trip was. */
  dispatchDate?: string | number | null;
  sumMoney?: Amount;
  /** "正常", or what is wrong with it. */
  travelCostError?: Text;
}

// Costs above their standard

export interface ExcessCost extends Expense {
  costName?: Text;
  standardMoney?: Amount;
  money?: Amount;
  remark?: Text;
}

// Freight

export type TransportType = 'REMOTETRANSFER' | 'PURCHASETRANSPORT' | 'SALETRANSPORT';

interface Carried {
  unitId?: Id;
  unitName?: Text;
  invoiceType?: Text;
  taxRate?: Amount;
  transportType?: TransportType;
  money?: Amount;
  /** Of the document by which the goods move. */
  deliveryApplyNo?: Text;
  driverName?: Text;
  driverPhone?: Text;
  numberPlate?: Text;
  numberPlateId?: Id | null;
  /** For whom the goods are, or from whom. */
  customerId?: Id;
  customerName?: Text;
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
  driverName?: Text;
  driverPhone?: Text;
  numberPlateId?: Id | null;
  numberPlate?: Text;
  supplierEnterpriseId?: Id;
  supplierEnterpriseName?: Text;
  customerEnterpriseId?: Id;
  customerEnterpriseName?: Text;
}

export interface Driver {
  driverName?: Text;
  plateNumber?: Text;
}
