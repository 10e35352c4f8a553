import { byPage, change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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

/** Asks for the standard of a product, for one kind of inspection. */
interface StandardQuery {
  goodsId?: Id;
  property: 'RAW_MATERIAL' | 'STORAGE' | 'PROCESS' | 'FIRSTARTICLE' | 'RESERVE';
}

/** Asks for goods of one source, by the state of their inspection's approval. */
type GoodsQuery = Pick<InspectedQuery, 'approvalTypeEnum'>;

export const vodidiInspection = group('vodidiInspection', {
  dealFactoryInspection: change<{ ids: InspectionDocument['id'][]; updateType: 'SUBMIT'; moduleId: number }>(),
  addDeliveryTest: change<DeliveryTestEntry>(),
  deliveryTest: change<Pick<DeliveryTest, 'id'> & Inspector>(),
  getDeliveryTestPage: json<DeliveryTestQuery, PageOf<DeliveryTest>>(),
  getDeliveryTestDetail: json<Pick<DeliveryTest, 'id'>, DeliveryTest>(),
  getDeliveryTestByBarcode: json<{ barcodeNum: string }, DeliveryTest | undefined>(),
  saveDeliveryTestResult: change<DeliveryTestResults>(),
  updateDeliveryTest: change<DeliveryTestEntry & Pick<DeliveryTest, 'id'>>(),
  findDeliveryTestListProduct: json<
    PageQuery<'current' | 'size'> & Pick<DeliveryTest, 'status'>,
    PageOf<Pick<DeliveryTest, 'productId' | 'productName'>>
  >(),
  getDocumentsInspectionItem: json<{ productId?: Id }, InspectionItem[]>(),
  getFactoryIPString: json<{ certificateId: Id }, string | undefined>(),
  listFileName: json<PageQuery<'current' | 'size'> & SupplierFileQuery, PageOf<SupplierFile> | undefined>(),
  fillIn: change<InspectionResults>(),
  inspectionItemSearch: json<StandardQuery, InspectionItem[]>(),
  getInspectionDocumentsPage: json<InspectionDocumentQuery, PageOf<InspectionDocument>>(),
  getInspectionCustomerPage: byPage<{ companyName?: string }, PageOf<{ companyId?: Id; companyName?: string }>>(),
  getInspectionOrderPage: byPage<{ customerId?: Id; orderNo?: string }, PageOf<{ orderNo?: string }>>(),
  getInspectionProductPage: byPage<{ orderNo?: string; productName?: string }, PageOf<ProductToInspect>>(),
  addInspectionDocuments: change<InspectionDocumentEntry>(),
  approveInspectionDocuments: change<{
    idList: InspectionDocument['documentsId'][];
    status: InspectionState;
    approvalRemark: string;
    businessType: InspectionSubject;
  }>(),
  getInspectionDocumentsItem: json<Pick<InspectionDocument, 'businessNo'>, InspectionDocument>(),
  updateInspectionDocuments: change<InspectionDocumentEntry & Pick<InspectionDocument, 'businessNo' | 'documentsId'>>(),
  inspectionItemWithDeviationChange: json<StandardQuery & { idList: (Id | undefined)[] }, InspectionItem[]>(),
  getNonconformingPage: byPage<ReviewQuery, PageOf<Nonconforming>>(),
  getNonconformingItemById: json<Pick<Nonconforming, 'id'> & { status?: string }, Nonconforming | undefined>(),
  nonconformingProcureOpinion: change<Pick<Nonconforming, 'id' | 'procureOpinion'>>(),
  nonconformingApproval: change<ReviewDecision>(),
  getProductInfo: json<PageQuery<'current' | 'size'> & Pick<ExecutionStandard, 'status'>, PageOf<StandardProduct>>(),
  getProductsTestedPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getProductsTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getPurchaseTestedPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getPurchaseTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getRefundTestedPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getRefundTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getDismantledTestedPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getDismantledTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getSaleMaterialCustomerPage: json<PageQuery<'current' | 'size'> & Pick<QualityFile, 'goodsName'>, PageOf<QualityFile>>(),
  listSupplierFilePage: json<SupplierFileQuery, PageOf<SupplierFile>>(),
  updateSupplierFile: change<Pick<SupplierFile, 'id' | 'name' | 'fileUrl'>>(),
  deleteSupplierFile: change<{ ids: SupplierFile['id'][] }>(),
  getFirstTestPlanPage: byPage<Pick<ArticlePlan, 'status'>, PageOf<ArticlePlan>>(),
  getFirstTestPlanDetail: json<Pick<ArticlePlan, 'id'>, ArticlePlan | undefined>(),
  testFirstTestPlan: change<ArticleResult>(),
  getTestProductPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getTestProductDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProduct: change<GoodsResult>(),
  getTestPurchasePage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getTestPurchaseDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testPurchase: change<GoodsResult>(),
  getTestReturnPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getTestReturnDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testReturn: change<GoodsResult>(),
  getTestDismantledPage: byPage<GoodsQuery, PageOf<GoodsInspection>>(),
  getTestDismantledDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testDismantled: change<GoodsResult>(),
  getTestProcessPage: byPage<Pick<GoodsInspection, 'testStatus'>, PageOf<GoodsInspection>>(),
  getTestProcessDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProcess: change<GoodsResult>(),
  getTestStockJudge: change<{ inventoryTestIds: StockTest['inventoryTestId'][]; testedjudgmentenum: string }>(),
  getTestStockPage: json<StockTestQuery, PageOf<StockTest>>(),
  getTestStockDetail: json<Pick<StockTest, 'inventoryTestId'>, StockTest>(),
  getStoreNameAdd: byPage<Pick<TestedStore, 'warehouseName'>, PageOf<TestedStore>>(),
  getTestStockGoods: byPage<Pick<TestedStore, 'warehouseId'> & Pick<StockToTest, 'productName'>, PageOf<StockToTest>>(),
  addTestStock: change<StockTestEntry>(),
  universalGetProductInfoForPageNew: byPage<StandardProductQuery, PageOf<StandardProduct>>(),
  getExecutionStandardPage: json<ExecutionStandardQuery, PageOf<ExecutionStandard>>(),
  getExecutionStandardDetail: json<Pick<ExecutionStandard, 'billNo'>, ExecutionStandard>(),
  addExecutionStandard: change<StandardEntry>(),
  updateExecutionStandard: change<StandardEntry & Pick<ExecutionStandard, 'id'>>(),
  submitExecutionStandard: change<Pick<StandardApproval, 'ids'>>(),
  approveExecutionStandard: change<StandardApproval>(),
  pageQueryReturnInvestigation: byPage<Pick<ReturnInvestigation, 'status'>, PageOf<ReturnInvestigation> | undefined>(),
  queryReturnInvestigationDetail: json<Pick<ReturnInvestigation, 'id'>, ReturnInvestigation | undefined>(),
});
