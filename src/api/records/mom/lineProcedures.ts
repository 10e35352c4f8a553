import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** The state of a procedure's report. Each tab asks for one state. The server writes "AlREADY" with a small "l". */
export type ReportState = 'WAIT_TIP' | 'HAS_TIP' | 'AlREADY_CLOSED';

/** How raw materials, boxes or components are loaded into a procedure. */
export type LoadingReportType =
  | 'NULL'
  | 'SCAN_CODE_LOADING_GENERAL'
  | 'SCAN_CODE_LOADING_PAGE'
  | 'SCAN_CONTAINER_CODE'
  | 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE'
  | 'SCAN_CODE_ASSEMBLY'
  | 'SCAN_MAIN_CODE'
  | 'SCAN_CODE_IMPORT_FIRST_NUMBER'
  | 'SCAN_CODE_IMPORT_SERIAL_NUMBER'
  | 'SCAN_TRACE_BOX';

/** Material that was loaded into a procedure by its code. */
export interface LoadedMaterial {
  productId?: string;
  productName?: string;
  remainingQuantity?: Amount;
  theoryRemainingQuantity?: Amount;
  baseUnitName?: string;
  customValve?: string;
  /** "YES" if the code may be printed. */
  codeEffectiveState?: string;
  loadingBarcodeNum?: string;
  /** A new code for the rest of the material. It was already made. */
  newLoadingBarcodeNum?: string;
}

/**
 * One procedure of a manufacture order, on its line and in its shift. On the later tabs, the row is a report of a procedure. In whole-line
 * reporting, it is the order itself.
 */
export interface LineProcedureRow {
  id?: string;
  lineManufactureOrderId?: string;
  manufactureOrderId?: string;
  procedureAttributeId?: string;
  lineSchedulingId?: string;
  departmentId?: string;
  prodLineId?: string;
  lineNodeId?: string;
  productionLineName?: string;
  prodLineName?: string;
  /** The station: a device, or else a place on the line. */
  deviceName?: string;
  prodLineNodeName?: string;

  productId?: string;
  productName?: string;
  outputProductName?: string;
  goodsId?: string;
  productGradeGroupId?: string;
  procedureName?: string;
  procedureNo?: string;
  orderId?: string;
  orderSn?: string;
  manufactureSn?: string;
  orderType?: string;

  waitProductionQuantity?: number;
  productionQuantity?: number;
  planQuantity?: number;
  unitName?: string;
  transferPackageUnit?: string;

  dischargeCategory?: string;
  techType?: string;
  loadingReportType?: LoadingReportType;
  selfInspectionFlag?: boolean;
  firstProcedure?: boolean;
  batchSource?: string;
  /** How the procedure is distributed over the stations of its line. */
  connectType?: string;
  prodScanCodeLoadingId?: string;
  /** The printer's data for a report. It is sent back unchanged. */
  printResponseDtoList?: unknown[];
  prodScanCodeMaterialDtoList?: LoadedMaterial[];
  /** Stored paths of pictures. */
  fileUrlList?: (string | null)[];

  /** The pieces: the serial number and the batch number of each, joined by "&&". */
  sortNo?: string[];
  batchNo?: string;

  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  workingHours?: Amount;
  timeUnit?: string;
  planReportWorkTime?: Amount;
  reportWorkTime?: Amount;

  /** Only for reports. */
  reportState?: ReportState;
  operateDate?: WrittenDate;
  staffName?: string;
  qualifiedQuantity?: number;
  defectiveQuantity?: number;
  scrapQuantity?: number;
  /** The attributes that decide the grade of the pieces. */
  gradeAttributeList?: GradeAttribute[];
  /** Only for reported hours, after the decision. */
  approvalResult?: string;
  approvalRemark?: string;
}

/** An attribute by which the products of a grade group differ, such as "长度" with "3~4m". */
export interface GradeAttribute {
  id?: string;
  typeName?: string;
  attributeValue?: string;
}

/** The search conditions that all lists of these rows have. */
export interface LineProcedureSearch {
  departmentId?: string;
  prodLineId?: string;
  productId?: string;
  startDate?: string;
  endDate?: string;
}

export interface GroupStaff {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
}
