import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ApprovalFlags } from './bill';

/** The type of a tool, such as a mould or a fixture. */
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

/** A place where tooling is stored. `stockMap` has the quantity of each product there. */
export interface ToolingPlace {
  warehouseId?: string;
  warehouseName?: string;
  stockMap?: Record<string, number>;
  children?: ToolingPlace[];
}

/** Identifies a document for an operation or a notice. */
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
  /** The server spells the name like this. */
  frockBorrowMamagerProductEntities?: LoanLine[];
}

export interface ToolingLoan extends ToolingBill, ToolingLoanEntry {
  status?: LoanState;
  /** The number that the loan gets with its approval. */
  sourceNo?: string;
  pendingOutNum?: number;
  borrowNum?: number;
  returnNum?: number;
  /** `borrowNum` and `returnNum` as the list of all loans names them. */
  borrowNumber?: number;
  returnNumber?: number;
  /** The warehouse from which the tooling was issued. */
  warehouseId?: Id;
  warehouseName?: string;
  /** Set on loans that production planning has created. They name products, of which any pieces can be issued. */
  dateSource?: string;
}

/** The warehouse and the location that pieces leave or enter. */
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

/** The location of a scanned code. */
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
  /** The supplier's social credit code. */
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

// Worn-out tooling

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
  /** The number that the document gets with its approval. */
  sourceNo?: string;
}

// Repairs

/** The server spells these states like this. */
export type ToolingRepairState = 'NOT_EDIT' | 'PENGING_APPROVAL' | 'APPROVALED' | 'REPAIRED' | 'EXPIRED';

/** A supplier who repairs tooling, and the terms of payment. */
export interface RepairSupplier {
  unitId?: Id;
  unitName?: string;
  /** The tax rate in percent. */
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
  /** The supplier's tax rate as a fraction, their type of invoice, and the way of payment. */
  taxMoney?: number;
  checkType?: string;
  subjectName?: string;
}

export interface ToolingRepair extends ToolingBill, ToolingRepairEntry {
  status?: ToolingRepairState;
  realMoney?: Amount;
  /** The attached document. */
  frockUrl?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

export type RepairCostState = 'UnPaid' | 'Paid';
