import type { Principal, PrincipalCustomer, PrincipalCustomerQuery, PrincipalQuery } from './agentOrders';
import type { AssetSupplier } from './assetOrders';
import { group, json, type Page, type PageQuery } from './endpoint';
import type { EntrustingCompany, EntrustingQuery } from './fiduciaryOrders';
import type { Improvement, ImprovementApproval, ImprovementEntry, ImprovementNumbers, ImprovementQuery } from './improvements';
import type { PriceSecrecy, PriceSecrecyEntry, SecrecyModule, SecrecyType } from './priceSecrecy';
import type { PromoVideo, PromoVideoQuery } from './promoVideos';
import type { GroupQuery, SaleGroup } from './saleGroups';
import type { DiscountQuery, QuantityDiscount, QuantityDiscountEntry } from './quantityDiscounts';
import type { PolicyApproval, PolicyDetailQuery, PolicyEntry, PolicyParty, PolicySearch, SalePolicy } from './salePolicies';
import type {
  ApplicationApproval,
  ApplicationQuery,
  ApplicationState,
  DocumentApproval,
  DocumentQuery,
  NeededProductQuery,
  PoolProject,
  PoolProjectEntry,
  PoolQuery,
  ProjectApplication,
  ProjectApplicationEntry,
  ProjectBook,
  ProjectCompany,
  ProjectDocument,
  ProjectKind,
  ProjectOrder,
  ProjectOrderQuery,
  ProjectProduct,
  ProjectProductQuery,
  ProjectQuote,
  ProjectTask,
  QuoteEntry,
  StageFile,
  TaskQuery,
} from './saleProjects';
import type { SampleApplication, SampleApproval, SampleEntry, SampleItem, SampleQuery } from './samples';
import type {
  Promotion,
  PromotionApproval,
  PromotionEntry,
  PromotionId,
  PromotionQuery,
  SaleUnit,
  Store,
  StoreEntry,
  StoreProduct,
  StoreProductChange,
  StoreProductEntry,
  StoreProductQuery,
} from './stores';
import type {
  AdSubsidy,
  AdSubsidyApproval,
  AdSubsidyEntry,
  CutBill,
  CutBillEntry,
  Gift,
  GiftEntry,
  RecordQuery,
  SubsidyState,
} from './subsidies';
import type {
  MerchandisePolicies,
  PartnerKeys,
  PaymentKind,
  PartnerQuery,
  PolicyInUse,
  PolicyQuery,
  ProductQuery,
  TradedProduct,
  TradePartner,
  TyingOffer,
} from './trade';

type Id = string | number;

/** One day of the sign-in row; `flag` is 1 when the user has signed in on it. */
export interface SignInDay {
  day?: string;
  flag?: number;
}

export interface SignInRecord {
  /** Discounted purchases earned and not yet used. */
  availableNumber?: number;
  continuedays?: number;
  lastUpdatetime?: string;
}

export const vodidiSale = group('vodidiSale', {
  queryAllGroupName: json<GroupQuery, Page<SaleGroup> | undefined>(),
  getApplyNameDown: json<{ workflowFlag?: ApplicationState }, Page<ProjectApplication> | undefined>(),
  saveApply: json<ProjectApplicationEntry, void>(),
  updateApply: json<ProjectApplicationEntry, void>(),
  projectSaveApply: json<ProjectApplicationEntry, void>(),
  projectUpdateApply: json<ProjectApplicationEntry, void>(),
  getProjectApplyPage: json<ProjectKind & ApplicationQuery, Page<ProjectApplication> | undefined>(),
  getProjectApplyBook: json<Pick<ProjectApplication, 'projectApplyId'>, ProjectBook | undefined>(),
  getApplyCustomerDown: json<{ workflowFlag?: ApplicationState }, Page<ProjectApplication> | undefined>(),
  approve: json<PolicyApproval & { source: 'Purchase' }, void>(),
  getAuthSupplierNew: json<PartnerQuery, Page<TradePartner> | undefined>(),
  approvalBasePolicy: json<PolicyApproval, void>(),
  basePolicyAdd: json<PolicyEntry, void>(),
  basePolicyModify: json<PolicyEntry, void>(),
  checkBasePolicyByIds: json<{ basePolicyDTOS: PolicyInUse[] }>(),
  delBasePolicyList: json<{ policyIds: SalePolicy['policyId'][] }, void>(),
  queryBasePolicyDetail: json<PolicyDetailQuery, SalePolicy | undefined>(),
  selectBasePolicyByIdList: json(),
  /** Customers and their groups. */
  getBasePolicyCustomerInfo: json<
    PageQuery<'number' | 'size'> & { customerName?: string; authorizationStatus?: string },
    Page<PolicyParty> | undefined
  >(),
  getBasePolicyCustomerInfoStaff: json<PageQuery<'number' | 'size'> & { customerName?: string }, Page<PolicyParty> | undefined>(),
  buySend: json<PromotionEntry, void>(),
  buySendApproval: json<PromotionApproval, void>(),
  buySendCancel: json<PromotionId, void>(),
  buySendDelete: json<PromotionId, void>(),
  cancel: json<Pick<SalePolicy, 'policyId'>, void>(),
  getCompanyInfoAll: json<PageQuery & { condition?: string }, Page<TradePartner> | undefined>(),
  getCompanyInfoSupplierByClass: json<PageQuery & { classId?: Id }, Page<TradePartner> | undefined>(),
  queryCustomerGroupDetailList: json<GroupQuery, Page<SaleGroup> | undefined>(),
  queryCustomerGroupInfoList: json<GroupQuery, Page<SaleGroup> | undefined>(),
  selectCutBillByCondition: json<{ customerId?: string | number }, { money?: number } | undefined>(),
  delete2: json<PromotionId, void>(),
  delete3: json<PromotionId, void>(),
  /** Who sells machines, has something made of goods of its own, or buys from a company whose agent asks. */
  getDeviceSupplier: json<
    PageQuery & Partial<EntrustingQuery & PrincipalCustomerQuery>,
    Page<AssetSupplier & EntrustingCompany & PrincipalCustomer> | undefined
  >(),
  /** Whose goods the company may sell. */
  getManagerDownList: json<PrincipalQuery, Page<Principal> | undefined>(),
  batchApproveDocument: json<DocumentApproval, void>(),
  documentSubmit: json<ProjectKind & { approveNos: ProjectDocument['approveNo'][]; pageId: number }, void>(),
  saveDocument: json<ProjectKind & ProjectDocument, void>(),
  updateDocument: json<ProjectKind & ProjectDocument, void>(),
  getDocumentPage: json<DocumentQuery, Page<ProjectDocument> | undefined>(),
  getDocumentDetail: json<Pick<ProjectDocument, 'id' | 'approveNo'>, ProjectDocument | undefined>(),
  cancelDocument: json<Pick<ProjectDocument, 'id'>, void>(),
  deleteDocument: json<{ ids: ProjectDocument['id'][] }, void>(),
  fullSend: json<PromotionEntry, void>(),
  fullSendApproval: json<PromotionApproval, void>(),
  fullSendCancel: json<PromotionId, void>(),
  fullSendUpdate: json<PromotionEntry, void>(),
  fullSubtract: json<PromotionEntry, void>(),
  fullSubtractApproval: json<PromotionApproval, void>(),
  fullSubtractCancel: json<PromotionId, void>(),
  fullSubtractUpdate: json<PromotionEntry, void>(),
  improveApprove: json<ImprovementApproval, void>(),
  improveSubmit: json<ImprovementNumbers & { moduleId: number }, void>(),
  improveUpdateById: json<ImprovementEntry, void>(),
  improveBatchClose: json<ImprovementNumbers, void>(),
  improveSaveData: json<ImprovementEntry, void>(),
  /** Whether somebody has such a policy already. */
  isValidAdd: json<PolicyEntry, boolean | undefined>(),
  mainQueryAllGroupName: json<GroupQuery, Page<SaleGroup> | undefined>(),
  queryMerchandiseGroupDetailList: json<GroupQuery, Page<SaleGroup> | undefined>(),
  queryMerchandiseGroupInfoList: json<GroupQuery, Page<SaleGroup> | undefined>(),
  getMrpProductPolicyStaff: json<ProjectProductQuery, Page<ProjectProduct> | undefined>(),
  getNameDown: json<PageQuery, Page<PoolProject> | undefined>(),
  submitPay: json<
    Pick<SalePolicy, 'policyType'> & { approveNos: SalePolicy['approveNo'][]; moduleId: number; source: 'Sale' | 'Purchase' },
    void
  >(),
  queryPaydInfo: json<{ customerEnterpriseId?: Id; supplierCompanyId?: Id; source: 'Purchase' }, PaymentKind[] | undefined>(),
  payKindSearchByCondition: json<
    PartnerKeys & { customerEnterpriseId?: Id; supplierCompanyId?: Id; source?: 'Sale' },
    PaymentKind[] | undefined
  >(),
  payUseModifyByIds: json<{ policyPaydCreditDTO: (Pick<SalePolicy, 'policyId'> & { status: '1' })[] }, void>(),
  policySearchByMerchandise: json<PolicyQuery, MerchandisePolicies | undefined>(),
  policySearchByMerchandiseAll: json(),
  getPrice: json<Pick<ProjectApplication, 'projectApplyId'>, Page<ProjectQuote> | undefined>(),
  savePrice: json<QuoteEntry, void>(),
  getProductDown: json<NeededProductQuery, Page<ProjectProduct> | undefined>(),
  getProjectDetail: json<Pick<ProjectApplication, 'projectApplyId'>, ProjectApplication | undefined>(),
  getProjectNameDown: json<PageQuery, Page<PoolProject> | undefined>(),
  getProjectNoDown: json<PageQuery<'current' | 'size'>, Page<{ projectNo?: string }> | undefined>(),
  projectApplyApprove: json<ApplicationApproval, void>(),
  getProjectPrice: json<Pick<ProjectApplication, 'projectApplyId'>, Page<ProjectQuote> | undefined>(),
  getProjectProductDown: json<NeededProductQuery, Page<ProjectProduct> | undefined>(),
  getProjectProductPolicyStaff: json<ProjectProductQuery, Page<ProjectProduct> | undefined>(),
  projectProjectApplyApprove: json<ApplicationApproval, void>(),
  projectSavePrice: json<QuoteEntry, void>(),
  queryProjectTechDeatil: json<Pick<ProjectOrder, 'orderNo'> & { statusList: string[] }, ProjectOrder | undefined>(),
  queryProjectTechPage: json<ProjectOrderQuery, Page<ProjectOrder> | undefined>(),
  getProjectPoolPage: json<PoolQuery, Page<PoolProject> | undefined>(),
  saveProjectPool: json<ProjectKind & PoolProjectEntry, void>(),
  updateProjectPool: json<ProjectKind & PoolProjectEntry & Pick<PoolProject, 'projectPoolId'>, void>(),
  deleteProjectPool: json<{ ids: PoolProject['projectPoolId'][] }, void>(),
  getProjectTaskPage: json<TaskQuery, Page<ProjectTask> | undefined>(),
  getProjectTaskDetail: json<Pick<ProjectTask, 'projectTaskId'>, ProjectTask | undefined>(),
  saveTaskStageFile: json<StageFile & { projectTaskStageId?: Id }, void>(),
  queryPurchaseAuthorizedProduct: json<ProductQuery, Page<TradedProduct> | undefined>('product/app/queryPurchaseAuthorizedProduct'),
  purchasePolicySearchByMerchandiseAll: json<PolicyQuery, MerchandisePolicies | undefined>(),
  getSaleCompanyPolicyStaff: json<PageQuery & { customerName?: string }, Page<ProjectCompany> | undefined>(),
  salePayKindSearchByCondition: json<{ customerId?: Id }, PaymentKind[] | undefined>(),
  salePolicyMerchandiseQuery: json<PolicyQuery, { merchandiseDTOList?: TyingOffer[] } | undefined>(),
  sampleApplyCustomerSelect: json<PageQuery & SampleQuery, Page<SampleApplication> | undefined>(),
  sampleApplyGoodsSelect: json<PageQuery & SampleQuery, Page<SampleItem> | undefined>(),
  batchApproveSampleApplyReview: json<SampleApproval, void>(),
  getServiceProjectNo: json<
    PageQuery<'pageIndex' | 'pageSize'> & { status?: number[]; conditionId2?: string },
    Page<{ projectNo?: string }> | undefined
  >(),
  update2: json<PromotionEntry, void>(),
  checkUserSecrecy: json<{ secrecyType: SecrecyType; secrecyModule: SecrecyModule }, boolean | undefined>(),
  userSignInCheck: json<{ supplierId?: Id }, boolean | undefined>(),
  getUserSignIn: json<{ supplierId?: Id }, SignInRecord | undefined>(),
  insertUserSignIn: json<{ supplierId?: Id }, void>(),
  selectUserSignInPage: json<{ supplierId?: Id }, SignInDay[] | undefined>(),
  sampleApplyCancel: json<{ ids: (Id | undefined)[] }, void>(),
  sampleApplyDelete: json<{ ids: (Id | undefined)[] }, void>(),
  sampleApplyDetail: json<Pick<SampleApplication, 'id' | 'billNo'>, SampleApplication | undefined>(),
  sampleApplyPage: json<SampleQuery, Page<SampleApplication>>(),
  sampleApplySave: json<SampleEntry, void>(),
  sampleApplySubmit: json<{ ids: (Id | undefined)[] }, void>(),
  sampleApplyUpdate: json<SampleEntry, void>(),
  improveBatchCancel: json<ImprovementNumbers, void>(),
  improveBatchDelete: json<ImprovementNumbers, void>(),
  improveDetail: json<Pick<Improvement, 'id' | 'approveNo'>, Improvement | undefined>(),
  /** Where a request's document is stored. It is written when first asked for. */
  improveDocument: json<Pick<Improvement, 'id'>, string | undefined>(),
  improvePage: json<ImprovementQuery, Page<Improvement>>(),
  /** Suppliers and their groups. */
  getPolicySupplierPage: json<PageQuery & { customerName?: string }, Page<PolicyParty> | undefined>(),
  quantityDiscountPage: json<DiscountQuery, Page<QuantityDiscount> | undefined>(),
  quantityDiscountSave: json<QuantityDiscountEntry, void>(),
  quantityDiscountUpdate: json<QuantityDiscountEntry, void>(),
  quantityDiscountDelete: json<{ ids: QuantityDiscount['id'][] }, void>(),
  queryBasePolicyPage: json<PolicySearch, Page<SalePolicy> | undefined>(),
  buySendPage: json<PromotionQuery, Page<Promotion> | undefined>(),
  buySendDetail: json<Pick<Promotion, 'applyNo'>, Promotion | undefined>(),
  fullSendPage: json<PromotionQuery, Page<Promotion> | undefined>(),
  fullSendDetail: json<Pick<Promotion, 'applyNo'>, Promotion | undefined>(),
  fullSubtractPage: json<PromotionQuery, Page<Promotion> | undefined>(),
  fullSubtractDetail: json<Pick<Promotion, 'applyNo'>, Promotion | undefined>(),
  getStorePage: json<PageQuery & { storeName?: string }, Page<Store> | undefined>(),
  saveStore: json<StoreEntry, void>(),
  updateStore: json<StoreEntry, void>(),
  deleteStore: json<Pick<Store, 'storeId'>, void>(),
  getStoreMerchandisePage: json<StoreProductQuery, Page<StoreProduct> | undefined>(),
  /** The units in which all of these products are sold. */
  getStoreMerchandiseUnit: json<{ productIds: (Id | undefined)[] }, SaleUnit[] | undefined>(),
  saveStoreMerchandise: json<StoreProductEntry & { price: string }, void>(),
  updateStoreMerchandise: json<StoreProductChange & { price: string }, void>(),
  deleteStoreMerchandise: json<Pick<StoreProduct, 'storeMerchandiseId'>, void>(),
  saveStoreDiscount: json<StoreProductEntry & { discountRate: string }, void>(),
  updateStoreDiscount: json<StoreProductChange & { discountRate: string }, void>(),
  getAdSubsidyPage: json<RecordQuery & { tabValue: SubsidyState }, Page<AdSubsidy> | undefined>(),
  getAdSubsidyDetail: json<Pick<AdSubsidy, 'billNo'>, AdSubsidy | undefined>(),
  saveAdSubsidy: json<AdSubsidyEntry, void>(),
  updateAdSubsidy: json<AdSubsidyEntry, void>(),
  submitAdSubsidy: json<Pick<AdSubsidy, 'id'> & { moduleId: number }, void>(),
  approveAdSubsidy: json<AdSubsidyApproval, void>(),
  cancelAdSubsidy: json<Pick<AdSubsidy, 'id'>, void>(),
  deleteAdSubsidy: json<Pick<AdSubsidy, 'id'>, void>(),
  getCutBillPage: json<RecordQuery, Page<CutBill> | undefined>(),
  getCutBillDetail: json<Pick<CutBill, 'id'>, CutBill | undefined>(),
  saveCutBill: json<CutBillEntry, void>(),
  updateCutBill: json<Pick<CutBill, 'id' | 'price'>, void>(),
  deleteCutBill: json<Pick<CutBill, 'id'>, void>(),
  getGiftPage: json<RecordQuery, Page<Gift> | undefined>(),
  getGiftDetail: json<Pick<Gift, 'id'>, Gift | undefined>(),
  saveGift: json<GiftEntry, void>(),
  updateGift: json<GiftEntry, void>(),
  deleteGift: json<Pick<Gift, 'id'>, void>(),
  priceSecrecyPage: json<{ staffName?: string }, Page<PriceSecrecy> | undefined>(),
  priceSecrecyDetail: json<Pick<PriceSecrecy, 'id'>, PriceSecrecy | undefined>(),
  priceSecrecySave: json<PriceSecrecyEntry, void>(),
  priceSecrecyUpdate: json<PriceSecrecyEntry & Pick<PriceSecrecy, 'id'>, void>(),
  priceSecrecyDelete: json<Pick<PriceSecrecy, 'id'>, void>(),
  /** Whether a supplier rewards daily sign-ins. */
  promoVideoPage: json<PromoVideoQuery, Page<PromoVideo> | undefined>(),
  promoVideoSave: json<PromoVideo, void>(),
});
