import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ApprovalFlags } from './bill';

/** What a tool is for: a mould, a fixture. */
export interface ToolingType {
  id?: Id;
  frockAttributeTypeName?: string;
  unitName?: string;
}

/** One numbered unit of a tooling product. */
export interface ToolingPiece {
  frockProductId?: Id;
  productName?: string;
  frockProductNo?: string;
  classId?: Id;
  className?: string;
  unitName?: string;
}

/** A tooling product, with the type that it is of. */
export type ToolingProduct = Omit<ToolingPiece, 'frockProductNo'> & Pick<ToolingType, 'frockAttributeTypeName'>;

/** Where tooling lies. `stockMap`: how much of each product is there. */
export interface ToolingPlace {
  warehouseId?: string;
  warehouseName?: string;
  stockMap?: Record<string, number>;
  children?: ToolingPlace[];
}

/** What an operation names a document by, and a notice. */
export interface ToolingBillQuery {
  id?: Id;
  billNo?: string;
}

export interface ToolingBillIds {
  ids: (Id | undefined)[];
}

export interface ToolingApproval extends ToolingBillIds {
  approvalOperate: string;
  approvalRemark: string;
}

interface ToolingBill extends ApprovalFlags {
  id?: Id;
  billNo?: string;
  deleteSign?: boolean;
}

// Loans to departments

export type LoanState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'OUT_CLOSING' | 'INPUT_CLOSING' | 'EXPIRED';

export interface LoanLine extends ToolingPiece {
  id?: Id;
  fixedProduct?: boolean;
}

export interface ToolingLoanEntry {
  frockAttributeTypeId?: Id;
  frockAttributeTypeName?: string;
  departmentId?: Id;
  departmentName?: string;
  planNum?: number;
  /** Spelt so by the server. */
  frockBorrowMamagerProductEntities?: LoanLine[];
}

export interface ToolingLoan extends ToolingBill, ToolingLoanEntry {
  status?: LoanState;
  /** Its number once it was approved. */
  sourceNo?: string;
  pendingOutNum?: number;
  borrowNum?: number;
  returnNum?: number;
  /** The same two, where all loans are listed. */
  borrowNumber?: number;
  returnNumber?: number;
  /** From where it was issued. */
  warehouseId?: Id;
  warehouseName?: string;
  /** Set on loans that production planning has made. These name products, of which any pieces can be issued. */
  dateSource?: string;
}

/** Where pieces leave the stock, or enter it. */
interface MovedFrom {
  warehouseId?: Id;
  warehouseName?: string;
  warehouseOutId?: Id;
  warehouseOutName?: string;
}

export interface ToolingIssue extends MovedFrom {
  id?: Id;
  frockBorrowMamagerItemProductEntities: (ToolingPiece & { sourceFromId?: Id })[];
}

export interface ToolingReturn extends MovedFrom {
  itemId?: Id;
  frockBorrowMamagerItemProductEntities: LoanLine[];
}

/** What the code of a location stands for. */
export interface ScannedPlace {
  warehouseId?: Id;
  warehouseName?: string;
  warehouseSecondId?: Id;
  warehouseSecondName?: string;
  storageAreaLowId?: Id;
  storageAreaLowName?: string;
  isLowest?: boolean;
}

// Loans from suppliers, or to them

export type ExternalLoanState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface ToolingSupplier {
  companyId?: Id;
  companyName?: string;
  /** Its social credit code. */
  customerNumber?: string;
}

export interface ExternalLoanEntry {
  zezevaId?: Id;
  zezevaName?: string;
  zezevaSocialCode?: string;
  frockType?: string;
  frockProductId?: Id;
  productName?: string;
  frockProductNo?: string;
}

export interface ExternalLoan extends ToolingBill, ExternalLoanEntry {
  status?: ExternalLoanState;
}

// Worn out

export type ScrapState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface ToolingScrapEntry {
  frockAttributeTypeId?: Id;
  frockAttributeTypeName?: string;
  /** The warehouse, the area in it, and the location there. */
  warehouseId?: Id;
  warehouseName?: string;
  warehouseSecondId?: Id;
  warehouseSecondName?: string;
  warehouseOutId?: Id;
  warehouseOutName?: string;
  scrapNum?: number;
  scrapReason?: string;
  frockScrapManagerProductEntityList?: ToolingPiece[];
}

export interface ToolingScrap extends ToolingBill, ToolingScrapEntry {
  status?: ScrapState;
  /** Its number once it was approved. */
  sourceNo?: string;
}

// Repairs

/** Spelt so by the server. */
export type ToolingRepairState = 'NOT_EDIT' | 'PENGING_APPROVAL' | 'APPROVALED' | 'REPAIRED' | 'EXPIRED';

/** Who repairs tooling, and how they are paid. */
export interface RepairSupplier {
  unitId?: Id;
  unitName?: string;
  /** Tax, in percent. */
  rate?: number;
  invoiceType?: string;
  payType?: string;
}

export interface ToolingRepairEntry {
  frockAttributeTypeName?: string;
  frockProductId?: Id;
  productName?: string;
  frockRepairManagerProductNoEntities?: { frockProductNo?: string }[];
  repairReason?: string;
  zezevaCompanyId?: Id;
  zezevaCompanyName?: string;
  budgetMoney?: Amount;
  /** Of the supplier: its tax as a fraction, its kind of invoice, and how it is paid. */
  taxMoney?: number;
  checkType?: string;
  subjectName?: string;
}

export interface ToolingRepair extends ToolingBill, ToolingRepairEntry {
  status?: ToolingRepairState;
  realMoney?: Amount;
  /** The document that belongs to it. */
  frockUrl?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

export type RepairCostState = 'UnPaid' | 'Paid';
