import type { LineProcedureRow, LoadingReportType } from './lineProcedures';

/** What every request about a procedure names it by. */
export interface NamedProcedure {
  manufactureOrderId: string;
  procedureAttributeId?: string;
  lineSchedulingId?: string;
}

/** What was made in a procedure. */
export interface ProcedureReportBody extends NamedProcedure {
  orderSn?: string | null;
  batchNo: string;
  sortNoList: string[];
  qualifiedQuantity: number;
  defectiveQuantity: number;
  scrapQuantity: number;
  waitProductionQuantity?: number | null;
  picList?: string[];
  /** Who has made it. */
  replaceStaffIds?: string[];
  /** Hours that were worked, where these are reported. */
  reportWorkTime?: number;
  timeUnit?: string | null;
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
  printerName?: string | null;
  printerNo?: string | null;
}

export type CheckState = 'NORMAL' | 'ABNORMAL' | 'NO_CONCLUSION';

/** Something to be looked at before a procedure begins. */
export interface CheckItem {
  id?: string;
  attributeId?: string | null;
  inspectProject?: string | null;
  /** Whether it is normal, or qualified, or which value it has. */
  inspectType?: 'NorMal' | 'quality' | 'value' | null;
  inspectState?: CheckState | '' | null;
  inspectResult?: string | null;
  stepId?: string | null;
  stepName?: string | null;
  stepNo?: string | null;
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
  materialProductName?: string | null;
  materialProductNo?: string | null;
  edition?: string | null;
  quantity?: number | string | null;
  qualifiedNoList?: string[] | null;
  materialSortNo?: string[] | null;
}

/** What was fed, assembled or packed with a report. */
export interface ReportedItem {
  materialProductName?: string | null;
  barcodeNum?: string | null;
  quantity?: number | string | null;
  baseUnitName?: string | null;
  batchNo?: string | null;
  sortNo?: string | null;
  staffName?: string | null;
  operateDate?: string | null;
  /** Of an assembly's component: how many there are to be. */
  productPlanQuantity?: number | null;
}

export interface ReportedHours {
  workingHours?: number | string | null;
  planReportWorkTime?: number | string | null;
  reportWorkTime?: number | string | null;
  timeUnit?: string | null;
  reportList?: Pick<LineProcedureRow, 'staffName' | 'reportWorkTime' | 'operateDate' | 'approvalResult' | 'approvalRemark'>[] | null;
}

/** By what the server finds the items of a report. */
export interface ReportNamed extends NamedProcedure, Pick<LineProcedureRow, 'id' | 'productId' | 'orderType' | 'prodScanCodeLoadingId'> {
  loadingReportType?: LoadingReportType | null;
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
