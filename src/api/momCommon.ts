import { byIndex, byPage, change, group, type Id, json, type PageOf, type PageQuery, type Typed } from './endpoint';
import type { AssemblyMaterial } from './records/mom/assembly';
import type { TaskCount } from './records/mom/home';
import type { CustomerOrder, CustomerOrderCounts, OrderPeriod, ProductionPlan } from './records/mom/overview';
import type { ProductBatches } from './records/receiving/stockIn';
import type { CheckItem as InspectedItem } from './records/mom/inspections';
import type { GroupStaff, LineProcedureRow, LineProcedureSearch } from './records/mom/lineProcedures';
import type { CheckedProcedure, CheckItem, FiledProcedure } from './records/mom/procedureReports';
import type { InspectedPiece } from './records/mom/selfInspections';
import type {
  NextProcedure,
  ProductPutAway,
  ProductTransfer,
  ShelfItem,
  ShelfSearch,
  WorkPutAway,
  WorkTransfer,
} from './records/mom/shelves';
import type { ClassifiedCode, LoadingBody, ReadCode, ReportPrint } from './records/mom/loadings';
import type { ScannedTrace, Trace, TraceCode } from './records/mom/traces';

type Pages = PageQuery<'pageIndex' | 'pageSize'>;

/** Searches procedures or their reports. The first two fields: how a procedure is packed, and that it assembles components. */
type RowsAsked = Pages & LineProcedureSearch & { characterCodeState?: 'YES' | 'NO'; assemblyState?: 'YES'; prodTipEnum?: string };
type Rows = PageOf<LineProcedureRow> | undefined;

export const momCommon = group('momCommon', {
  beforeProcessInspectList: byIndex<
    CheckedProcedure & { waitWorkQuantity?: number; productionQuantity?: number; id?: string; pageSize?: number },
    { beforeProcessInfos?: CheckItem[] } | undefined
  >(),
  beforeProcessInspectBtn: change<CheckedProcedure & { submit: boolean; productName: string; beforeProcessInfos: CheckItem[] }>(),
  /** How much of today's production the user's department has done, in percent. */
  selectCompletion: json<object, number | undefined>(),
  getDocumentNameAttribute: json<{ documentNameType: 'ZZ' | 'WBZ' }, string | undefined>(),
  getGroupStaff: byPage<{ lineSchedulingId?: string; procedureAttributeId?: string }, GroupStaff[] | undefined>(),
  checkIsHaveHeadTailInspection: json<
    { lineSchedulingId: string; productionLineId: string; prodLineNodeId: string; firstInspectionType?: string },
    { judgeResult?: string } | undefined
  >(),
  selectMyTaskNew: json<{ task: string[] }, TaskCount[] | undefined>(),
  selectCustomerOrderCounts: json<object, CustomerOrderCounts | undefined>(),
  selectCustomerOrderPage: byIndex<{ type: OrderPeriod }, PageOf<CustomerOrder> | undefined>(),
  selectProductionPlanCounts: json<object, ProductionPlan | undefined>(),
  queryNewLineProcedureDetail: byIndex<RowsAsked, Rows>(),
  selectBatchNo: byIndex<{ manufactureSn?: string; productIdList?: (Id | undefined)[] }, PageOf<{ batchNo?: string }> | undefined>(),
  selectBatchNoByProductIdList: json<{ productIdList: (Id | undefined)[]; manufactureSn?: string }, ProductBatches[] | undefined>(),
  getOperationInstruction: json<FiledProcedure, { operationInstructionUrl?: string } | undefined>(),
  getPrintDeviceList: json<
    { techProcedureAttributeId?: string },
    { id?: string; printerName?: string; printerNo?: string }[] | undefined
  >(),
  printNonStandardBarcodeNew: change<{ barcodeNum: string; techProcedureAttributeId?: string }>(),
  procedureReportBarcodePrint: change<{
    barcodeNum: string;
    manufactureOrderId?: string;
    procedureAttributeId?: string;
    productId?: string;
    quantity: Typed;
  }>(),
  getProcedureReportPackageName: byIndex<
    { packageUnitName?: string; manufactureOrderId: string; procedureAttributeId?: string; productId?: string },
    PageOf<{ packageUnitName?: string }> | undefined
  >(),
  getProcedureSelfInspectionList: json<{ procedureAttributeId?: string }, InspectedItem[] | undefined>(),
  selectProdTipRecord: byIndex<LineProcedureSearch & { prodTipEnum?: string }, Rows>(),
  selectProductionProdLineName: byIndex<
    { productionLineName?: string; departmentId?: string; prodTipEnum?: string },
    PageOf<Pick<LineProcedureRow, 'prodLineId' | 'productionLineName'>> | undefined
  >(),
  pageListProdwork: byIndex<ShelfSearch & { status?: string }, PageOf<ShelfItem> | undefined>(),
  putawayProdwork: change<WorkPutAway>(),
  putawayShelvesManage: change<ProductPutAway>(),
  reportPrintBarcode: change<ReportPrint>(),
  getReportWorkHourProcedureDetail: byIndex<RowsAsked, Rows>(),
  getReportWorkHourTipRecord: byIndex<RowsAsked, Rows>(),
  scanClassifyCode: json<ReadCode, (AssemblyMaterial & ClassifiedCode) | undefined>(),
  scanCodeLoadingSubmit: change<LoadingBody>(),
  scanSelectProductName: byIndex<
    { productName?: string; departmentId?: string; prodLineId?: string; prodTipEnum?: string },
    PageOf<Pick<LineProcedureRow, 'productId' | 'productName'>> | undefined
  >(),
  checkSelfInspectionList: json<InspectedPiece, boolean | undefined>(),
  pageListShelvesManage: byIndex<ShelfSearch & { selectStatus?: string }, PageOf<ShelfItem> | undefined>(),
  selectTraceabilityItem: json<
    { id?: string; parentId?: string },
    Pick<Trace, 'productTraceabilityBomItemDtoList' | 'techProductProcedurePicDtoList'> | undefined
  >(),
  traceabilitySelectPage: byIndex<{ productName?: string; customerName?: string }, PageOf<Trace> | undefined>(),
  traceabilitySaveProductTraceability: change<Trace & { barcodeNum: string }>(),
  traceabilityScanCodeTraceability: json<TraceCode, ScannedTrace | undefined>(),
  transferOutProdwork: change<WorkTransfer>(),
  transferOutShelvesManage: change<ProductTransfer>(),
  queryWaitLineProcedureDetail: byIndex<RowsAsked, Rows>(),
  getWaitReportWorkHourProcedureDetail: byIndex<RowsAsked, Rows>(),
  getWorkHourClosedTipRecord: byIndex<RowsAsked, Rows>(),
  selectNextProcedure: byIndex<{ prodLineId?: string; procedureName?: string }, PageOf<NextProcedure> | undefined>(),
});
