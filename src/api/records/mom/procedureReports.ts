import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow, LoadingReportType } from './lineProcedures';

/** The fields by which all requests identify a procedure. */
export interface NamedProcedure {
  manufactureOrderId: string;
  procedureAttributeId?: string;
  lineSchedulingId?: string;
}

/** A report of what was made in a procedure. */
export interface ProcedureReportBody extends NamedProcedure {
  orderSn?: string;
  batchNo: string;
  sortNoList: string[];
  qualifiedQuantity: number;
  defectiveQuantity: number;
  scrapQuantity: number;
  waitProductionQuantity?: number;
  picList?: string[];
  /** The staff who have made it. */
  replaceStaffIds?: string[];
  /** The hours of work, if they are reported. */
  reportWorkTime?: number;
  timeUnit?: string;
  /** Pieces with imported serial numbers, sorted by the package in which they came. */
  importList?: ImportedPieces[];
  /** Whether a code is printed for the next package, and where. */
  printCirculateState?: 'YES' | 'NO';
  printDeviceId?: string;
  /** The attributes of the grade, if the product is reported by grade. */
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

/** Something that is checked before a procedure begins. */
export interface CheckItem {
  id?: string;
  attributeId?: string;
  inspectProject?: string;
  /** What is entered: normal or not, qualified or not, or a value. */
  inspectType?: 'NorMal' | 'quality' | 'value' | '';
  inspectState?: CheckState | '';
  inspectResult?: string;
  stepId?: string;
  stepName?: string;
  stepNo?: string;
}

/** The line, the procedure and the product that are checked. */
export interface CheckedProcedure {
  prodLineId: string;
  /** The id of the procedure's attribute. */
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

/** Material that was fed, assembled or packed with a report. */
export interface ReportedItem {
  materialProductName?: string;
  barcodeNum?: string;
  quantity?: Amount;
  baseUnitName?: string;
  batchNo?: string;
  sortNo?: string;
  staffName?: string;
  operateDate?: WrittenDate;
  /** For a component of an assembly, the planned quantity. */
  productPlanQuantity?: number;
}

export interface ReportedHours {
  workingHours?: Amount;
  planReportWorkTime?: Amount;
  reportWorkTime?: Amount;
  timeUnit?: string;
  reportList?: Pick<LineProcedureRow, 'staffName' | 'reportWorkTime' | 'operateDate' | 'approvalResult' | 'approvalRemark'>[];
}

/** The fields by which the server finds the items of a report. */
export interface ReportNamed extends NamedProcedure, Pick<LineProcedureRow, 'id' | 'productId' | 'orderType' | 'prodScanCodeLoadingId'> {
  loadingReportType?: LoadingReportType;
}

/** The fields by which the drawing and the process card of a procedure are found. */
export interface FiledProcedure extends Pick<LineProcedureRow, 'prodLineId' | 'productId' | 'procedureNo'> {
  procedureName: string;
}

/** The fields by which batches and pieces of a product are found. */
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
  /** The code of a scanned package. */
  circulateSn?: string;
}
