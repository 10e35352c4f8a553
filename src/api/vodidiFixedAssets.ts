import type {
  AssetPurchaseBill,
  AssetPurchaseEntry,
  AssetSale,
  AssetSubject,
  AssetVerdict,
  Depreciation,
  Lease,
  LeaseEntry,
  LeaseId,
  LeaseMove,
  LeaseQuery,
  LeaseRenewal,
  LeaseVerdict,
  LedgerAsset,
  LedgerQuery,
  PayTermsEntry,
  PurchaseQuery,
  SaleApplication,
  SaleQuery,
  SaleTax,
  TaxRateType,
} from './records/finance/fixedAssets';
import type { AssetMove, AssetPlace, AssetUse, FixedAsset, FixedAssetQuery } from './records/issuing/assetOrders';
import { group, json, type Page, type PageQuery } from './endpoint';
import type { EntryProject } from './records/finance/specialEntries';

type Id = string | number;

/** The page on which something is done. */
interface OnPage {
  pageId: number;
}
interface Batch extends OnPage {
  ids: (Id | undefined)[];
}

type Purchase = Pick<AssetPurchaseBill, 'buyId'> & OnPage;
type PurchaseTerms = Purchase & PayTermsEntry;
type PurchaseDeposit = Purchase & { deposit: string; sellInfoId?: Id };

type Sale = Pick<AssetSale, 'sellId'> & OnPage;
type SaleTerms = Sale & PayTermsEntry & { sellInfoId?: Id };
type SaleDeposit = OnPage & { deposit: string; sellInfoId?: Id };
type SaleTaxes = OnPage & { taxDTOS: SaleTax[]; sellInfoId?: Id };
type SoldAsset = Pick<AssetSale, 'sellType' | 'assetsName' | 'assetsNo' | 'fixedId'> &
  Pick<AssetSale, 'accumulatedDepreciation' | 'assetsReduce' | 'originValue'> &
  OnPage;

/** What leases of all kinds are moved on by. */
const leaseMethods = () => ({
  find: json<LeaseQuery, Page<Lease>>(),
  add: json<LeaseEntry, void>(),
  update: json<LeaseEntry, void>(),
  cancel: json<LeaseId & OnPage, void>(),
  deleteById: json<LeaseId & OnPage, void>(),
  batchSubmit: json<Batch, void>(),
});

export const vodidiFixedAssets = {
  purchase: group('vodidiFixedAssets/purchase', {
    find: json<PurchaseQuery, Page<AssetPurchaseBill>>(),
    add: json<AssetPurchaseEntry, void>(),
    update: json<AssetPurchaseEntry, void>(),
    cancel: json<Purchase, void>(),
    deleteById: json<Purchase, void>(),
    batchApprove: json<Batch & AssetVerdict<string>, void>(),
    buy: json<Purchase & { contractNo: string; propertyNo?: string }, void>(),
    addDeposit: json<PurchaseDeposit, void>(),
    updateDeposit: json<PurchaseDeposit, void>(),
    findName: json<PurchaseQuery, Page<{ productName?: string | null }> | undefined>(),
    addPayCondition: json<PurchaseTerms, void>(),
    updatePayCondition: json<PurchaseTerms, void>(),
    findProviderName: json<PurchaseQuery, Page<{ providerName?: string | null }> | undefined>(),
    batchSubmit: json<Batch, void>(),
    use: json<Purchase & AssetPlace & Depreciation & { fixedId?: Id }, void>(),
  }),
  assets: group('vodidiFixedAssets/assets', {
    findAssetsInfo: json<FixedAssetQuery, Page<FixedAsset>>(),
    findAssetsInfoDetail: json<Pick<FixedAsset, 'fixedId'>, FixedAsset | undefined>(),
    findAssetsInfoPullDown: json<FixedAssetQuery, Page<FixedAsset> | undefined>(),
    findAssetsBasic: json<LedgerQuery, Page<LedgerAsset> | undefined>(),
    findAssetsBasicDetail: json<Pick<LedgerAsset, 'fixedId'>, LedgerAsset | undefined>(),
    findCanRentAssets: json<LedgerQuery, Page<LedgerAsset> | undefined>(),
    findCanSellAssets: json<LedgerQuery & Pick<AssetSale, 'sellType'>, Page<LedgerAsset> | undefined>(),
    findAssetsSubject: json<object, AssetSubject[] | undefined>(),
    getTaxRate: json<{ type: TaxRateType }, { rate?: number | null } | undefined>(),
    findInsuranceEquipment: json(),
    move: json<AssetMove, void>(),
    useAssets: json<AssetUse, void>(),
    useAssetsList: json<AssetUse, void>(),
  }),
  ordinaryLease: group('vodidiFixedAssets/ordinaryLease', {
    ...leaseMethods(),
    approve: json<LeaseVerdict, void>(),
    continueRent: json<LeaseRenewal, void>(),
    move: json<LeaseMove, void>(),
    startUse: json<LeaseMove, void>(),
  }),
  financeLease: group('vodidiFixedAssets/financeLease', {
    ...leaseMethods(),
    approve: json<LeaseVerdict, void>(),
    move: json<LeaseMove, void>(),
    findProviderInfo: json<object, Page<{ providerName?: string | null }> | undefined>(),
    startUse: json<LeaseMove & Depreciation, void>(),
  }),
  assetLeasing: group('vodidiFixedAssets/assetLeasing', {
    ...leaseMethods(),
    batchApprove: json<LeaseVerdict, void>(),
    continueRent: json<LeaseRenewal, void>(),
    findProviderInfo: json<object, Page<{ providerName?: string | null }> | undefined>(),
  }),
  assetSale: group('vodidiFixedAssets/assetSale', {
    find: json<SaleQuery, Page<AssetSale>>(),
    add: json<SoldAsset, void>(),
    cancel: json<Sale, void>(),
    deleteById: json<Sale, void>(),
    approve: json<Sale & AssetVerdict<string>, void>(),
    findAssetsName: json<SaleQuery, Page<AssetSale> | undefined>(),
    findCustomerName: json<SaleQuery, Page<{ customerName?: string | null } | null> | undefined>(),
    addDeposit: json<SaleDeposit, void>(),
    updateDeposit: json<SaleDeposit, void>(),
    addPayCondition: json<SaleTerms, void>(),
    updatePayCondition: json<SaleTerms, void>(),
    addSell: json<SaleApplication, void>(),
    sell: json<Sale & { contractNo: string }, void>(),
    updateSell: json<SaleApplication, void>(),
    addTax: json<SaleTaxes, void>(),
    updateTax: json<SaleTaxes, void>(),
  }),
  project: group('vodidiFixedAssets/project', {
    deleteById: json(),
    selectEquipmentNamePage: json(),
    equipmentSettlement: json(),
    getinformationListProjectName: json<
      PageQuery<'pageIndex' | 'pageSize'> & { acceptancePhase: 'STAYCHECK'; projectNo?: string },
      Page<EntryProject> | undefined
    >(),
    findImplementAndEquipment: json(),
    findImplementInfoByProjectId: json(),
    cancelProject: json(),
    findProjectDetail: json(),
    findProjectName: json(),
    findProjectNoInfo: json<PageQuery & { projectState?: string }, Page<{ projectNo?: string }> | undefined>(),
    getProjectInfoNoNew: json<PageQuery & { queryProjectNo?: string }, Page<{ projectNo?: string }> | undefined>(),
    seleimplementListPage: json(),
    findSettlementEquipmentName: json(),
    settlementImplement: json(),
    findSettlementProjectName: json(),
    batchSubmit: json(),
    waitSuperior: json(),
  }),
  collar: group('vodidiFixedAssets/collar', {
    add: json(),
    batchApprove: json(),
    goodsMessageDownShowPage: json(),
    batchSubmit: json(),
    update: json(),
  }),
  task: group('vodidiFixedAssets/task', {
    batchEndInternalContent: json(),
    equipmentWithoutDim: json(),
    find: json(),
    internalEnd: json(),
    findProjectManagementName: json(),
    findProjectNoInfoOdd: json(),
    getSonProjectInfoBySonProjectNo: json(),
    start: json(),
    withoutEnd: json(),
    withoutRightEnd: json(),
  }),
  immovables: group('vodidiFixedAssets/immovables', {
    getImmovablesNameList: json(),
    queryImmovablesList: json(),
  }),
};
