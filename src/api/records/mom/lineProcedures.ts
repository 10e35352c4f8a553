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
  productName?: string | null;
  remainingQuantity?: number | string | null;
  theoryRemainingQuantity?: number | string | null;
  baseUnitName?: string | null;
  customValve?: string | null;
  /** "YES" when its code may be printed. */
  codeEffectiveState?: string | null;
  loadingBarcodeNum?: string | null;
  /** A new code, made already for what is left. */
  newLoadingBarcodeNum?: string | null;
}

/**
 * One procedure of a manufacture order on its line and in its shift; on the later tabs a report of one; in whole-line reporting the
 * order itself.
 */
export interface LineProcedureRow {
  id?: string;
  lineManufactureOrderId?: string;
  manufactureOrderId?: string | null;
  procedureAttributeId?: string;
  lineSchedulingId?: string;
  departmentId?: string;
  prodLineId?: string;
  lineNodeId?: string;
  productionLineName?: string | null;
  prodLineName?: string | null;
  /** The station: a device, or else a place on the line. */
  deviceName?: string | null;
  prodLineNodeName?: string | null;

  productId?: string;
  productName?: string | null;
  outputProductName?: string | null;
  goodsId?: string;
  productGradeGroupId?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  orderId?: string;
  orderSn?: string | null;
  manufactureSn?: string | null;
  orderType?: string | null;

  waitProductionQuantity?: number | null;
  productionQuantity?: number | null;
  planQuantity?: number | null;
  unitName?: string | null;
  transferPackageUnit?: string | null;

  dischargeCategory?: string | null;
  techType?: string | null;
  loadingReportType?: LoadingReportType | null;
  selfInspectionFlag?: boolean | null;
  firstProcedure?: boolean | null;
  batchSource?: string | null;
  /** How the procedure is laid over the stations of its line. */
  connectType?: string | null;
  prodScanCodeLoadingId?: string | null;
  /** What the printer is told of a report: it goes back as it came. */
  printResponseDtoList?: unknown[] | null;
  prodScanCodeMaterialDtoList?: LoadedMaterial[] | null;
  /** Stored paths of pictures. */
  fileUrlList?: (string | null)[] | null;

  /** Each a serial number and a batch number, joined by "&&". */
  sortNo?: string[] | null;
  batchNo?: string | null;

  startWorkTime?: string | null;
  endWorkTime?: string | null;
  workingHours?: number | string | null;
  timeUnit?: string | null;
  planReportWorkTime?: number | string | null;
  reportWorkTime?: number | string | null;

  /** Of a report. */
  reportState?: ReportState;
  operateDate?: string | null;
  staffName?: string | null;
  qualifiedQuantity?: number | null;
  defectiveQuantity?: number | null;
  scrapQuantity?: number | null;
  /** The pieces, and by what their grade is told. */
  sortNoList?: string[] | null;
  gradeAttributeList?: GradeAttribute[] | null;
  /** Of hours, once somebody has decided about them. */
  approvalResult?: string | null;
  approvalRemark?: string | null;
}

/** One thing by which a grade group tells its products apart: "长度" "3~4m". */
export interface GradeAttribute {
  id?: string;
  typeName?: string | null;
  attributeValue?: string | null;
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
  staffName?: string | null;
  staffNo?: string | null;
}
