import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow, LoadingReportType } from './lineProcedures';

/** What every request about a procedure names it by. */
export interface NamedProcedure {
  manufactureOrderId: string;
  procedureAttributeId?: string;
  lineSchedulingId?: string;
}

/** What was made in a procedure. */
export interface ProcedureReportBody extends NamedProcedure {
  orderSn?: string;
  batchNo: string;
  sortNoList: string[];
  qualifiedQuantity: number;
  defectiveQuantity: number;
  scrapQuantity: number;
  waitProductionQuantity?: number;
  picList?: string[];
  /** Who has made it. */
  replaceStaffIds?: string[];
  /** Hours that were worked, where these are reported. */
  reportWorkTime?: number;
  timeUnit?: string;
  /** Pieces whose numbers were imported, by the package in which they came. */
  importList?: ImportedPieces[];
  /** Whether a code is printed for the next package, and where. */
  printCirculateState?: 'YES' | 'NO';
  printDeviceId?: string;
  /** Of the grade, where the product is reported by grade. */
  attributeIdList?: string[];
}

export interface ImportedPieces {
  circulateSn: string;
  sortNoList: string[];
  batchNo: string;
  packageName: string;
  qualifiedState: 'YES' | 'NO';
}

export interface Printer {
  id?: string;
  printerName?: string;
  printerNo?: string;
}

export type CheckState = 'NORMAL' | 'ABNORMAL' | 'NO_CONCLUSION';

/** Something to be looked at before a procedure begins. */
export interface CheckItem {
  id?: string;
  attributeId?: string;
  inspectProject?: string;
  /** Whether it is normal, or qualified, or which value it has. */
  inspectType?: 'NorMal' | 'quality' | 'value' | '';
  inspectState?: CheckState | '';
  inspectResult?: string;
  stepId?: string;
  stepName?: string;
  stepNo?: string;
}

/** The line, the procedure and the product that are looked at. */
export interface CheckedProcedure {
  prodLineId: string;
  /** The procedure's attribute. */
  attrId: string;
  prodLineNodeId: string;
  lineSchedulingId: string;
  productId: string;
  manufactureSn: string;
}

/** A component of an imported piece, with its certificates. */
export interface ImportedComponent {
  materialProductName?: string;
  materialProductNo?: string;
  edition?: string;
  quantity?: Amount;
  qualifiedNoList?: string[];
  materialSortNo?: string[];
}

/** What was fed, assembled or packed with a report. */
export interface ReportedItem {
  materialProductName?: string;
  barcodeNum?: string;
  quantity?: Amount;
  baseUnitName?: string;
  batchNo?: string;
  sortNo?: string;
  staffName?: string;
  operateDate?: WrittenDate;
  /** Of an assembly's component: how many there are to be. */
  productPlanQuantity?: number;
}

export interface ReportedHours {
  workingHours?: Amount;
  planReportWorkTime?: Amount;
  reportWorkTime?: Amount;
  timeUnit?: string;
  reportList?: Pick<LineProcedureRow, 'staffName' | 'reportWorkTime' | 'operateDate' | 'approvalResult' | 'approvalRemark'>[];
}

/** By what the server finds the items of a report. */
export interface ReportNamed extends NamedProcedure, Pick<LineProcedureRow, 'id' | 'productId' | 'orderType' | 'prodScanCodeLoadingId'> {
  loadingReportType?: LoadingReportType;
}

/** By what the drawing and the process card of a procedure are found. */
export interface FiledProcedure extends Pick<LineProcedureRow, 'prodLineId' | 'productId' | 'procedureNo'> {
  procedureName: string;
}

/** By what batches and pieces of a product are found. */
export interface ProductAsked {
  orderSn: string;
  manufactureSn: string;
  productId: string;
}

export interface ImportAsked extends ProductAsked {
  prodLineId: string;
  departmentId: string;
  prodLineName: string;
  type: 'FIRST_PRODUCT';
  /** Of a package that was scanned. */
  circulateSn?: string;
}
