import type { AssetSupplier } from './assetOrders';
import { group, json, type Page, type PageQuery } from './endpoint';
import type { Improvement, ImprovementApproval, ImprovementEntry, ImprovementNumbers, ImprovementQuery } from './improvements';
import type { SampleApplication, SampleApproval, SampleCustomer, SampleEntry, SampleItem, SampleQuery } from './samples';
import type {
  MerchandisePolicies,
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
  queryAllGroupName: json(),
  getApplyNameDown: json(),
  saveApply: json(),
  updateApply: json(),
  getApplyCustomerDown: json(),
  approve: json(),
  getAuthSupplierNew: json<PartnerQuery, Page<TradePartner> | undefined>(),
  approvalBasePolicy: json(),
  basePolicyAdd: json(),
  basePolicyModify: json(),
  checkBasePolicyByIds: json<{ basePolicyDTOS: PolicyInUse[] }>(),
  delBasePolicyList: json(),
  queryBasePolicyDetail: json(),
  selectBasePolicyByIdList: json(),
  getBasePolicyCustomerInfo: json(),
  getBasePolicyCustomerInfoStaff: json(),
  buySend: json(),
  buySendApproval: json(),
  buySendCancel: json(),
  buySendDelete: json(),
  cancel: json(),
  getCompanyInfoAll: json<PageQuery & { condition?: string }, Page<TradePartner> | undefined>(),
  getCompanyInfoSupplierByClass: json(),
  queryCustomerGroupDetailList: json(),
  queryCustomerGroupInfoList: json(),
  selectCutBillByCondition: json<{ customerId?: string | number }, { money?: number } | undefined>(),
  delete2: json(),
  delete3: json(),
  getDeviceSupplier: json<PageQuery, Page<AssetSupplier> | undefined>(),
  batchApproveDocument: json(),
  documentSubmit: json(),
  saveDocument: json(),
  updateDocument: json(),
  fullSend: json(),
  fullSendApproval: json(),
  fullSendCancel: json(),
  fullSendUpdate: json(),
  fullSubtract: json(),
  fullSubtractApproval: json(),
  fullSubtractCancel: json(),
  fullSubtractUpdate: json(),
  improveApprove: json<ImprovementApproval, void>(),
  improveBatchCancel: json<ImprovementNumbers, void>(),
  improveBatchClose: json<ImprovementNumbers, void>(),
  improveBatchDelete: json<ImprovementNumbers, void>(),
  improveDetail: json<Pick<Improvement, 'id' | 'approveNo'>, Improvement | undefined>(),
  /** Where a request's document is stored. It is written when first asked for. */
  improveDocument: json<Pick<Improvement, 'id'>, string | undefined>(),
  improvePage: json<ImprovementQuery, Page<Improvement>>(),
  improveSaveData: json<ImprovementEntry, void>(),
  improveSubmit: json<ImprovementNumbers & { moduleId: number }, void>(),
  improveUpdateById: json<ImprovementEntry, void>(),
  isValidAdd: json(),
  mainQueryAllGroupName: json(),
  queryMerchandiseGroupDetailList: json(),
  queryMerchandiseGroupInfoList: json(),
  getMrpProductPolicyStaff: json(),
  getNameDown: json(),
  submitPay: json(),
  queryPaydInfo: json(),
  payKindSearchByCondition: json<{ customerId?: Id }, PaymentKind[] | undefined>(),
  payUseModifyByIds: json(),
  policySearchByMerchandise: json<PolicyQuery, MerchandisePolicies | undefined>(),
  policySearchByMerchandiseAll: json(),
  getPrice: json(),
  savePrice: json(),
  getProductDown: json(),
  getProjectDetail: json(),
  getProjectNameDown: json(),
  getProjectNoDown: json<PageQuery<'current' | 'size'>, Page<{ projectNo?: string }> | undefined>(),
  projectApplyApprove: json(),
  getProjectPrice: json(),
  getProjectProductDown: json(),
  getProjectProductPolicyStaff: json(),
  projectProjectApplyApprove: json(),
  projectSavePrice: json(),
  queryProjectTechDeatil: json(),
  queryPurchaseAuthorizedProduct: json<ProductQuery, Page<TradedProduct> | undefined>('product/app/queryPurchaseAuthorizedProduct'),
  purchasePolicySearchByMerchandiseAll: json<PolicyQuery, MerchandisePolicies | undefined>(),
  getSaleCompanyPolicyStaff: json<PageQuery & { customerName?: string }, Page<SampleCustomer> | undefined>(),
  salePayKindSearchByCondition: json<{ customerId?: Id }, PaymentKind[] | undefined>(),
  salePolicyMerchandiseQuery: json<PolicyQuery, { merchandiseDTOList?: TyingOffer[] } | undefined>(),
  sampleApplyCustomerSelect: json<PageQuery & SampleQuery, Page<SampleApplication> | undefined>(),
  sampleApplyGoodsSelect: json<PageQuery & SampleQuery, Page<SampleItem> | undefined>(),
  batchApproveSampleApplyReview: json<SampleApproval, void>(),
  getServiceProjectNo: json<
    PageQuery<'pageIndex' | 'pageSize'> & { status?: number[]; conditionId2?: string },
    Page<{ projectNo?: string }> | undefined
  >(),
  update2: json(),
  checkUserSecrecy: json<{ secrecyType: string; secrecyModule: string }, boolean | undefined>(),
  /** Whether a supplier rewards daily sign-ins. */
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
});
