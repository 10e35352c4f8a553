import { group, json, type Page, type PageQuery } from './endpoint';
import type { ReturnInvestigation } from './records/afterSale/returnInvestigations';
import type { ArticlePlan, ArticleResult } from './records/quality/articlePlans';
import type { GoodsInspection, GoodsResult, InspectedQuery, WaitingQuery } from './records/quality/goodsInspections';
import type { InspectionItem } from './records/quality/inspectionItems';
import type { Nonconforming, ReviewDecision, ReviewQuery } from './records/quality/nonconforming';
import type { SupplierFile, SupplierFileQuery } from './records/purchasing/supplierFiles';
import type { QualityFile } from './records/zezeva/tradingFiles';

/** The standard of a product, by the occasion of its inspection. */
interface StandardQuery {
  goodsId?: string | number | null;
  property: 'RAW_MATERIAL' | 'STORAGE' | 'PROCESS' | 'FIRSTARTICLE' | 'RESERVE';
}

/** Goods of one source, by how far the approval of their inspection is. */
type GoodsQuery = PageQuery & Pick<InspectedQuery, 'approvalTypeEnum'>;

export const vodidiInspection = group('vodidiInspection', {
  dealFactoryInspection: json(),
  addDeliveryTest: json(),
  deliveryTest: json(),
  updateDeliveryTest: json(),
  findDeliveryTestListProduct: json(),
  getDocumentsInspectionItem: json<{ productId?: string | number | null }, InspectionItem[]>(),
  getFactoryIPString: json<{ certificateId: string | number }, string | undefined>(),
  listFileName: json<PageQuery<'current' | 'size'> & SupplierFileQuery, Page<SupplierFile> | undefined>(),
  fillIn: json(),
  inspectionItemSearch: json<StandardQuery, InspectionItem[]>(),
  addInspectionDocuments: json(),
  approveInspectionDocuments: json(),
  getInspectionDocumentsItem: json(),
  updateInspectionDocuments: json(),
  inspectionItemWithDeviationChange: json<StandardQuery & { idList: (string | number | undefined)[] }, InspectionItem[]>(),
  getNonconformingPage: json<PageQuery & ReviewQuery, Page<Nonconforming>>(),
  getNonconformingItemById: json<Pick<Nonconforming, 'id'> & { status?: string }, Nonconforming | undefined>(),
  nonconformingProcureOpinion: json<Pick<Nonconforming, 'id' | 'procureOpinion'>, void>(),
  nonconformingApproval: json<ReviewDecision, void>(),
  getProductInfo: json(),
  getProductsTestedPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getProductsTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getPurchaseTestedPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getPurchaseTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getRefundTestedPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getRefundTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getDismantledTestedPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getDismantledTestedItem: json<InspectedQuery, GoodsInspection | undefined>(),
  getSaleMaterialCustomerPage: json<PageQuery<'current' | 'size'> & Pick<QualityFile, 'goodsName'>, Page<QualityFile>>(),
  listSupplierFilePage: json<SupplierFileQuery, Page<SupplierFile>>(),
  updateSupplierFile: json<Pick<SupplierFile, 'id' | 'name' | 'fileUrl'>, void>(),
  deleteSupplierFile: json<{ ids: SupplierFile['id'][] }, void>(),
  getFirstTestPlanPage: json<PageQuery & Pick<ArticlePlan, 'status'>, Page<ArticlePlan>>(),
  getFirstTestPlanDetail: json<Pick<ArticlePlan, 'id'>, ArticlePlan | undefined>(),
  testFirstTestPlan: json<ArticleResult, void>(),
  getTestProductPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getTestProductDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProduct: json<GoodsResult, void>(),
  getTestPurchasePage: json<GoodsQuery, Page<GoodsInspection>>(),
  getTestPurchaseDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testPurchase: json<GoodsResult, void>(),
  getTestReturnPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getTestReturnDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testReturn: json<GoodsResult, void>(),
  getTestDismantledPage: json<GoodsQuery, Page<GoodsInspection>>(),
  getTestDismantledDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testDismantled: json<GoodsResult, void>(),
  getTestProcessPage: json<PageQuery & Pick<GoodsInspection, 'testStatus'>, Page<GoodsInspection>>(),
  getTestProcessDetail: json<WaitingQuery, GoodsInspection | undefined>(),
  testProcess: json<GoodsResult, void>(),
  getTestStockJudge: json(),
  universalGetProductInfoForPageNew: json(),
  pageQueryReturnInvestigation: json<PageQuery & Pick<ReturnInvestigation, 'status'>, Page<ReturnInvestigation> | undefined>(),
  queryReturnInvestigationDetail: json<Pick<ReturnInvestigation, 'id'>, ReturnInvestigation | undefined>(),
});
