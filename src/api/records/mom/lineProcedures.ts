import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Where a procedure's report stands: what a tab asks for. The server writes "closed" with a small second letter. */
export type ReportState = 'WAIT_TIP' | 'HAS_TIP' | 'AlREADY_CLOSED';

/** How raw materials, boxes or components get into a procedure. */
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

/** What was loaded into a procedure by its code. */
export interface LoadedMaterial {
  productId?: string;
  productName?: string;
  remainingQuantity?: Amount;
  theoryRemainingQuantity?: Amount;
  baseUnitName?: string;
  customValve?: string;
  /** "YES" when its code may be printed. */
  codeEffectiveState?: string;
  loadingBarcodeNum?: string;
  /** A new code, made already for what is left. */
  newLoadingBarcodeNum?: string;
}

/**
 * One procedure of a manufacture order on its line and in its shift; on the later tabs a report of one; in whole-line reporting the
 * order itself.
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
  /** How the procedure is laid over the stations of its line. */
  connectType?: string;
  prodScanCodeLoadingId?: string;
  /** What the printer is told of a report: it goes back as it came. */
  printResponseDtoList?: unknown[];
  prodScanCodeMaterialDtoList?: LoadedMaterial[];
  /** Stored paths of pictures. */
  fileUrlList?: (string | null)[];

  /** The pieces. Each a serial number and a batch number, joined by "&&". */
  sortNo?: string[];
  batchNo?: string;

  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  workingHours?: Amount;
  timeUnit?: string;
  planReportWorkTime?: Amount;
  reportWorkTime?: Amount;

  /** Of a report. */
  reportState?: ReportState;
  operateDate?: WrittenDate;
  staffName?: string;
  qualifiedQuantity?: number;
  defectiveQuantity?: number;
  scrapQuantity?: number;
  /** By what the grade of the pieces is told. */
  gradeAttributeList?: GradeAttribute[];
  /** Of hours, once somebody has decided about them. */
  approvalResult?: string;
  approvalRemark?: string;
}

/** One thing by which a grade group tells its products apart: "长度" "3~4m". */
export interface GradeAttribute {
  id?: string;
  typeName?: string;
  attributeValue?: string;
}

/** What every list of these rows can be asked for. */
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
