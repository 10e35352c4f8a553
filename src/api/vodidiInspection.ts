import { byPage, group, json, type Page, type PageQuery } from './endpoint';
import type { ReturnInvestigation } from './records/afterSale/returnInvestigations';
import type { ArticlePlan, ArticleResult } from './records/quality/articlePlans';
import type { GoodsInspection, GoodsResult, InspectedQuery, WaitingQuery } from './records/quality/goodsInspections';
import type { InspectionItem } from './records/quality/inspectionItems';
import type { Nonconforming, ReviewDecision, ReviewQuery } from './records/quality/nonconforming';
import type { SupplierFile, SupplierFileQuery } from './records/purchasing/supplierFiles';
import type { QualityFile } from './records/zezeva/tradingFiles';
import type {
  ExecutionStandard,
  StandardApproval,
  StandardEntry,
  StandardProduct,
  StandardProductQuery,
  ExecutionStandardQuery,
} from './records/quality/executionStandards';
import type {
  InspectionDocument,
  InspectionDocumentEntry,
  InspectionDocumentQuery,
  InspectionResults,
  InspectionState,
  InspectionSubject,
  ProductToInspect,
} from './records/quality/inspectionDocuments';
import type { DeliveryTest, DeliveryTestEntry, DeliveryTestQuery, DeliveryTestResults, Inspector } from './records/quality/deliveryTests';
import type { StockTest, StockTestEntry, StockTestQuery, StockToTest, TestedStore } from './records/quality/stockTests';

/** The standard of a product, by the occasion of its inspection. */
interface StandardQuery {
  goodsId?: string | number;
  property: 'RAW_MATERIAL' | 'STORAGE' | 'PROCESS' | 'FIRSTARTICLE' | 'RESERVE';
}

/** Goods of one source, by how far the approval of their inspection is. */
type GoodsQuery = Pick<InspectedQuery, 'approvalTypeEnum'>;

export const vodidiInspection = group('vodidiInspection', {
  dealFactoryInspection: json<{ ids: InspectionDocument['id'][]; updateType: 'SUBMIT'; moduleId: number }, void>(),
  addDeliveryTest: json<DeliveryTestEntry, void>(),
  deliveryTest: json<Pick<DeliveryTest, 'id'> & Inspector, void>(),
  getDeliveryTestPage: json<DeliveryTestQuery, Page<DeliveryTest>>(),
  getDeliveryTestDetail: json<Pick<DeliveryTest, 'id'>, DeliveryTest>(),
  getDeliveryTestByBarcode: json<{ barcodeNum: string }, DeliveryTest | undefined>(),
  saveDeliveryTestResult: json<DeliveryTestResults, void>(),
  updateDeliveryTest: json<DeliveryTestEntry & Pick<DeliveryTest, 'id'>, void>(),
  findDeliveryTestListProduct: json<
    PageQuery<'current' | 'size'> & Pick<DeliveryTest, 'status'>,
    Page<Pick<DeliveryTest, 'productId' | 'productName'>>
  >(),
  getDocumentsInspectionItem: json<{ productId?: string | number }, InspectionItem[]>(),
  getFactoryIPString: json<{ certificateId: string | number }, string | undefined>(),
  listFileName: json<PageQuery<'current' | 'size'> & SupplierFileQuery, Page<SupplierFile> | undefined>(),
  fillIn: json<InspectionResults, void>(),
  inspectionItemSearch: json<StandardQuery, InspectionItem[]>(),
  getInspectionDocumentsPage: json<InspectionDocumentQuery, Page<InspectionDocument>>(),
  getInspectionCustomerPage: byPage<{ companyName?: string }, Page<{ companyId?: string | number; companyName?: string }>>(),
  getInspectionOrderPage: byPage<{ customerId?: string | number; orderNo?: string }, Page<{ orderNo?: string }>>(),
  getInspectionProductPage: byPage<{ orderNo?: string; productName?: string }, Page<ProductToInspect>>(),
  addInspectionDocuments: json<InspectionDocumentEntry, void>(),
  approveInspectionDocuments: json<
    { idList: InspectionDocument['documentsId'][]; status: InspectionState; approvalRemark: string; businessType: InspectionSubject },
    void
  >(),
  getInspectionDocumentsItem: json<Pick<InspectionDocument, 'businessNo'>, InspectionDocument>(),
  updateInspectionDocuments: json<InspectionDocumentEntry & Pick<InspectionDocument, 'businessNo' | 'documentsId'>, void>(),
  inspectionItemWithDeviationChange: json<StandardQuery & { idList: (string | number | undefined)[] }, InspectionItem[]>(),
  getNonconformingPage: byPage<ReviewQuery, Page<Nonconforming>>(),
  getNonconformingItemById: json<Pick<Nonconforming, 'id'> & { status?: string }, Nonconforming | undefined>(),
  nonconformingProcureOpinion: json<Pick<Nonconforming, 'id' | 'procureOpinion'>, void>(),
  nonconformingApproval: json<ReviewDecision, void>(),
  getProductInfo: json<PageQuery<'current' | 'size'> & Pick<ExecutionStandard, 'status'>, Page<StandardProduct>>(),
  getProductsTestedPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getProductsTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getPurchaseTestedPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getPurchaseTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getRefundTestedPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getRefundTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getDismantledTestedPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getDismantledTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getSaleMaterialCustomerPage: json<PageQuery<'current' | 'size'> & Pick<QualityFile, 'goodsName'>, Page<QualityFile>>(),
  listSupplierFilePage: json<SupplierFileQuery, Page<SupplierFile>>(),
  updateSupplierFile: json<Pick<SupplierFile, 'id' | 'name' | 'fileUrl'>, void>(),
  deleteSupplierFile: json<{ ids: SupplierFile['id'][] }, void>(),
  getFirstTestPlanPage: byPage<Pick<ArticlePlan, 'status'>, Page<ArticlePlan>>(),
  getFirstTestPlanDetail: json<Pick<ArticlePlan, 'id'>, ArticlePlan | undefined>(),
  testFirstTestPlan: json<ArticleResult, void>(),
  getTestProductPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getTestProductDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProduct: json<GoodsResult, void>(),
  getTestPurchasePage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getTestPurchaseDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testPurchase: json<GoodsResult, void>(),
  getTestReturnPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getTestReturnDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testReturn: json<GoodsResult, void>(),
  getTestDismantledPage: byPage<GoodsQuery, Page<GoodsInspection>>(),
  getTestDismantledDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testDismantled: json<GoodsResult, void>(),
  getTestProcessPage: byPage<Pick<GoodsInspection, 'testStatus'>, Page<GoodsInspection>>(),
  getTestProcessDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProcess: json<GoodsResult, void>(),
  getTestStockJudge: json<{ inventoryTestIds: StockTest['inventoryTestId'][]; testedjudgmentenum: string }, void>(),
  getTestStockPage: json<StockTestQuery, Page<StockTest>>(),
  getTestStockDetail: json<Pick<StockTest, 'inventoryTestId'>, StockTest>(),
  getStoreNameAdd: byPage<Pick<TestedStore, 'warehouseName'>, Page<TestedStore>>(),
  getTestStockGoods: byPage<Pick<TestedStore, 'warehouseId'> & Pick<StockToTest, 'productName'>, Page<StockToTest>>(),
  addTestStock: json<StockTestEntry, void>(),
  universalGetProductInfoForPageNew: byPage<StandardProductQuery, Page<StandardProduct>>(),
  getExecutionStandardPage: json<ExecutionStandardQuery, Page<ExecutionStandard>>(),
  getExecutionStandardDetail: json<Pick<ExecutionStandard, 'billNo'>, ExecutionStandard>(),
  addExecutionStandard: json<StandardEntry, void>(),
  updateExecutionStandard: json<StandardEntry & Pick<ExecutionStandard, 'id'>, void>(),
  submitExecutionStandard: json<Pick<StandardApproval, 'ids'>, void>(),
  approveExecutionStandard: json<StandardApproval, void>(),
  pageQueryReturnInvestigation: byPage<Pick<ReturnInvestigation, 'status'>, Page<ReturnInvestigation> | undefined>(),
  queryReturnInvestigationDetail: json<Pick<ReturnInvestigation, 'id'>, ReturnInvestigation | undefined>(),
});
