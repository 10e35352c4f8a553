import type { Id } from '../../endpoint';
import type { ApprovalFlags } from './bill';

type Text = string | null;

/** What a tool is for: a mould, a fixture. */
export interface ToolingType {
  id?: Id;
  frockAttributeTypeName?: Text;
  unitName?: Text;
}

/** One numbered unit of a tooling product. */
export interface ToolingPiece {
  frockProductId?: Id | null;
  productName?: Text;
  frockProductNo?: Text;
  classId?: Id | null;
  className?: Text;
  unitName?: Text;
}

/** A tooling product, with the type that it is of. */
export type ToolingProduct = Omit<ToolingPiece, 'frockProductNo'> & Pick<ToolingType, 'frockAttributeTypeName'>;

/** Where tooling lies. `stockMap`: how much of each product is there. */
export interface ToolingPlace {
  warehouseId?: string;
  warehouseName?: Text;
  stockMap?: Record<string, number> | null;
  children?: ToolingPlace[] | null;
}

/** What an operation names a document by, and a notice. */
export interface ToolingBillQuery {
  id?: Id;
  billNo?: Text;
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
  billNo?: Text;
  deleteSign?: boolean | null;
}

// Loans to departments

export type LoanState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'OUT_CLOSING' | 'INPUT_CLOSING' | 'EXPIRED';

export interface LoanLine extends ToolingPiece {
  id?: Id;
  fixedProduct?: boolean | null;
}

export interface ToolingLoanEntry {
  frockAttributeTypeId?: Id | null;
  frockAttributeTypeName?: Text;
  departmentId?: Id | null;
  departmentName?: Text;
  planNum?: number | null;
  /** Spelt so by the server. */
  frockBorrowMamagerProductEntities?: LoanLine[] | null;
}

export interface ToolingLoan extends ToolingBill, ToolingLoanEntry {
  status?: LoanState | null;
  /** Its number once it was approved. */
  sourceNo?: Text;
  pendingOutNum?: number | null;
  borrowNum?: number | null;
  returnNum?: number | null;
  /** The same two, where all loans are listed. */
  borrowNumber?: number | null;
  returnNumber?: number | null;
  /** From where it was issued. */
  warehouseId?: Id | null;
  warehouseName?: Text;
  /** Set on loans that production planning has made. These name products, of which any pieces can be issued. */
  dateSource?: Text;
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
  warehouseId?: Id | null;
  warehouseName?: Text;
  warehouseSecondId?: Id | null;
  warehouseSecondName?: Text;
  storageAreaLowId?: Id | null;
  storageAreaLowName?: Text;
  isLowest?: boolean | null;
}

// Loans from suppliers, or to them

export type ExternalLoanState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface ToolingSupplier {
  companyId?: Id;
  companyName?: Text;
  /** Its social credit code. */
  customerNumber?: Text;
}

export interface ExternalLoanEntry {
  zezevaId?: Id | null;
  zezevaName?: Text;
  zezevaSocialCode?: Text;
  frockType?: Text;
  frockProductId?: Id | null;
  productName?: Text;
  frockProductNo?: Text;
}

export interface ExternalLoan extends ToolingBill, ExternalLoanEntry {
  status?: ExternalLoanState | null;
}

// Worn out

export type ScrapState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface ToolingScrapEntry {
  frockAttributeTypeId?: Id | null;
  frockAttributeTypeName?: Text;
  /** The warehouse, the area in it, and the location there. */
  warehouseId?: Id | null;
  warehouseName?: Text;
  warehouseSecondId?: Id | null;
  warehouseSecondName?: Text;
  warehouseOutId?: Id | null;
  warehouseOutName?: Text;
  scrapNum?: number | null;
  scrapReason?: Text;
  frockScrapManagerProductEntityList?: ToolingPiece[] | null;
}

export interface ToolingScrap extends ToolingBill, ToolingScrapEntry {
  status?: ScrapState | null;
  /** Its number once it was approved. */
  sourceNo?: Text;
}

// Repairs

/** Spelt so by the server. */
export type ToolingRepairState = 'NOT_EDIT' | 'PENGING_APPROVAL' | 'APPROVALED' | 'REPAIRED' | 'EXPIRED';

/** Who repairs tooling, and how they are paid. */
export interface RepairSupplier {
  unitId?: Id;
  unitName?: Text;
  /** Tax, in percent. */
  rate?: number | null;
  invoiceType?: Text;
  payType?: Text;
}

export interface ToolingRepairEntry {
  frockAttributeTypeName?: Text;
  frockProductId?: Id | null;
  productName?: Text;
  frockRepairManagerProductNoEntities?: { frockProductNo?: Text }[] | null;
  repairReason?: Text;
  zezevaCompanyId?: Id | null;
  zezevaCompanyName?: Text;
  budgetMoney?: string | number | null;
  /** Of the supplier: its tax as a fraction, its kind of invoice, and how it is paid. */
  taxMoney?: number | null;
  checkType?: Text;
  subjectName?: Text;
}

export interface ToolingRepair extends ToolingBill, ToolingRepairEntry {
  status?: ToolingRepairState | null;
  realMoney?: string | number | null;
  /** The document that belongs to it. */
  frockUrl?: Text;
  createUser?: Text;
  createDate?: string | null;
}

export type RepairCostState = 'UnPaid' | 'Paid';
