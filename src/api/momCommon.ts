import { group, json, type Page, type PageQuery } from './endpoint';
import type { TaskCount } from './records/mom/home';
import type { CustomerOrder, CustomerOrderCounts, OrderPeriod, ProductionPlan } from './records/mom/overview';
import type { ProductBatches } from './records/receiving/stockIn';

export const momCommon = group('momCommon', {
  beforeProcessInspectList: json(),
  beforeProcessInspectBtn: json(),
  /** How much of today's production the user's department has done, in percent. */
  selectCompletion: json<object, number | null | undefined>(),
  getDocumentNameAttribute: json(),
  getGroupStaff: json(),
  checkIsHaveHeadTailInspection: json(),
  selectMyTaskNew: json<{ task: string[] }, TaskCount[] | undefined>(),
  selectCustomerOrderCounts: json<object, CustomerOrderCounts | undefined>(),
  selectCustomerOrderPage: json<PageQuery<'pageIndex' | 'pageSize'> & { type: OrderPeriod }, Page<CustomerOrder> | undefined>(),
  selectProductionPlanCounts: json<object, ProductionPlan | undefined>(),
  queryNewLineProcedureDetail: json(),
  selectBatchNo: json<
    PageQuery<'pageIndex' | 'pageSize'> & { manufactureSn?: string; productIdList?: (string | number | undefined)[] },
    Page<{ batchNo?: string | null }> | undefined
  >(),
  selectBatchNoByProductIdList: json<
    { productIdList: (string | number | undefined)[]; manufactureSn?: string | null },
    ProductBatches[] | undefined
  >(),
  getOperationInstruction: json(),
  getPrintDeviceList: json(),
  printNonStandardBarcodeNew: json(),
  procedureReportBarcodePrint: json(),
  getProcedureReportPackageName: json(),
  getProcedureSelfInspectionList: json(),
  selectProdTipRecord: json(),
  selectProductionProdLineName: json(),
  pageListProdwork: json(),
  putawayProdwork: json(),
  putawayShelvesManage: json(),
  reportPrintBarcode: json(),
  getReportWorkHourProcedureDetail: json(),
  getReportWorkHourTipRecord: json(),
  scanClassifyCode: json(),
  scanCodeLoadingSubmit: json(),
  scanSelectProductName: json(),
  checkSelfInspectionList: json(),
  pageListShelvesManage: json(),
  selectTraceabilityItem: json(),
  traceabilitySelectPage: json(),
  traceabilitySaveProductTraceability: json(),
  traceabilityScanCodeTraceability: json(),
  transferOutProdwork: json(),
  transferOutShelvesManage: json(),
  queryWaitLineProcedureDetail: json(),
  getWaitReportWorkHourProcedureDetail: json(),
  getWorkHourClosedTipRecord: json(),
});
