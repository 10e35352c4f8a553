import { group, json, type Page, type PageQuery } from './endpoint';
import type { ReturnInvestigation } from './records/afterSale/returnInvestigations';
import type { SupplierFile, SupplierFileQuery } from './records/purchasing/supplierFiles';
import type { QualityFile } from './records/zezeva/tradingFiles';

export const vodidiInspection = group('vodidiInspection', {
  dealFactoryInspection: json(),
  addDeliveryTest: json(),
  deliveryTest: json(),
  updateDeliveryTest: json(),
  findDeliveryTestListProduct: json(),
  getDocumentsInspectionItem: json(),
  getFactoryIPString: json<{ certificateId: string | number }, string | undefined>(),
  listFileName: json<PageQuery<'current' | 'size'> & SupplierFileQuery, Page<SupplierFile> | undefined>(),
  fillIn: json(),
  inspectionItemSearch: json(),
  addInspectionDocuments: json(),
  approveInspectionDocuments: json(),
  getInspectionDocumentsItem: json(),
  updateInspectionDocuments: json(),
  inspectionItemWithDeviationChange: json(),
  getNonconformingItemById: json(),
  getProductInfo: json(),
  getProductsTestedItem: json(),
  getPurchaseTestedItem: json(),
  getRefundTestedItem: json(),
  getSaleMaterialCustomerPage: json<PageQuery<'current' | 'size'> & Pick<QualityFile, 'goodsName'>, Page<QualityFile>>(),
  listSupplierFilePage: json<SupplierFileQuery, Page<SupplierFile>>(),
  updateSupplierFile: json<Pick<SupplierFile, 'id' | 'name' | 'fileUrl'>, void>(),
  deleteSupplierFile: json<{ ids: SupplierFile['id'][] }, void>(),
  testFirstTestPlan: json(),
  getTestProductDetail: json(),
  getTestPurchaseDetail: json(),
  getTestReturnDetail: json(),
  getTestStockJudge: json(),
  universalGetProductInfoForPageNew: json(),
  pageQueryReturnInvestigation: json<PageQuery & Pick<ReturnInvestigation, 'status'>, Page<ReturnInvestigation> | undefined>(),
  queryReturnInvestigationDetail: json<Pick<ReturnInvestigation, 'id'>, ReturnInvestigation | undefined>(),
});
