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
import type {
  HandlingItem,
  ConstructionProject,
  EquipmentSettlement,
  ImplementUnit,
  ProjectApproval,
  ProjectClearing,
  ProjectKey,
  ProjectName,
  ProjectPart,
  ProjectQuery,
  ProjectSettlement,
  ProjectTask,
  TaskEnd,
  TaskKey,
  TaskQuery,
} from './records/finance/constructionProjects';
import type {
  RequisitionEntry,
  OfferedMaterial,
  ProjectMaterial,
  RequisitionHead,
  RequisitionRecord,
  RequisitionSource,
} from './records/finance/projectRequisitions';
import { byIndex, byPage, group, type Id, json, type Page, type PageQuery } from './endpoint';
import type { EntryProject } from './records/finance/specialEntries';
import type { InsurableAsset } from './records/administration/insurance';
import type { NamedVehicle } from './records/administration/vehicles';
import type { OwnedQuery, OwnedSubmission, OwnedVerdict } from './records/administration/owned';
import type { ImmovableAsset, ImmovableQuery, RealEstate, RealEstateEntry } from './records/administration/realEstate';
import type { LinkedProject } from './records/administration/purchases';
import type { ApprovalStep } from './vodidiControl';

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
  find: byIndex<LeaseQuery, Page<Lease>>(),
  add: json<LeaseEntry, void>(),
  update: json<LeaseEntry, void>(),
  cancel: json<LeaseId & OnPage, void>(),
  deleteById: json<LeaseId & OnPage, void>(),
  batchSubmit: json<Batch, void>(),
});

/** These count their pages in a way of their own. */
type Paged = PageQuery<'pageIndex' | 'pageSize'>;

type PartsQuery = Pick<ProjectKey, 'projectId'> & Partial<TaskQuery>;

type RequisitionKey = Pick<RequisitionHead, 'receiveId'> & OnPage;

export const vodidiFixedAssets = {
  purchase: group('vodidiFixedAssets/purchase', {
    find: byIndex<PurchaseQuery, Page<AssetPurchaseBill>>(),
    add: json<AssetPurchaseEntry, void>(),
    update: json<AssetPurchaseEntry, void>(),
    cancel: json<Purchase, void>(),
    deleteById: json<Purchase, void>(),
    batchApprove: json<Batch & AssetVerdict<string>, void>(),
    buy: json<Purchase & { contractNo: string; propertyNo?: string }, void>(),
    addDeposit: json<PurchaseDeposit, void>(),
    updateDeposit: json<PurchaseDeposit, void>(),
    findName: byIndex<PurchaseQuery, Page<{ productName?: string }> | undefined>(),
    addPayCondition: json<PurchaseTerms, void>(),
    updatePayCondition: json<PurchaseTerms, void>(),
    findProviderName: byIndex<PurchaseQuery, Page<{ providerName?: string }> | undefined>(),
    batchSubmit: json<Batch, void>(),
    use: json<Purchase & AssetPlace & Depreciation & { fixedId?: Id }, void>(),
  }),
  assets: group('vodidiFixedAssets/assets', {
    findAssetsInfo: byIndex<Paged & FixedAssetQuery, Page<FixedAsset>>(),
    findAssetsInfoDetail: json<Pick<FixedAsset, 'fixedId'>, FixedAsset | undefined>(),
    findAssetsInfoPullDown: byPage<FixedAssetQuery, Page<FixedAsset> | undefined>(),
    findAssetsBasic: byIndex<LedgerQuery, Page<LedgerAsset> | undefined>(),
    findAssetsBasicDetail: json<Pick<LedgerAsset, 'fixedId'>, LedgerAsset | undefined>(),
    findCanRentAssets: byPage<LedgerQuery, Page<LedgerAsset> | undefined>(),
    findCanSellAssets: byIndex<LedgerQuery & Pick<AssetSale, 'sellType'>, Page<LedgerAsset> | undefined>(),
    findAssetsSubject: byPage<object, AssetSubject[] | undefined>(),
    getTaxRate: json<{ type: TaxRateType }, { rate?: number } | undefined>(),
    findInsuranceEquipment: byPage<{ assetsName?: string }, Page<InsurableAsset> | undefined>(),
    /** Vehicles among the assets, by their name. */
    getCarInfoList: byPage<{ assetsCategory: 'TRANSPORT'; selectData?: string }, Page<NamedVehicle> | undefined>(),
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
    findProviderInfo: byIndex<object, Page<{ providerName?: string }> | undefined>(),
    startUse: json<LeaseMove & Depreciation, void>(),
  }),
  assetLeasing: group('vodidiFixedAssets/assetLeasing', {
    ...leaseMethods(),
    batchApprove: json<LeaseVerdict, void>(),
    continueRent: json<LeaseRenewal, void>(),
    findProviderInfo: byIndex<object, Page<{ providerName?: string }> | undefined>(),
  }),
  assetSale: group('vodidiFixedAssets/assetSale', {
    find: byIndex<SaleQuery, Page<AssetSale>>(),
    add: json<SoldAsset, void>(),
    cancel: json<Sale, void>(),
    deleteById: json<Sale, void>(),
    approve: json<Sale & AssetVerdict<string>, void>(),
    findAssetsName: byIndex<SaleQuery, Page<AssetSale> | undefined>(),
    findCustomerName: byIndex<SaleQuery, Page<{ customerName?: string } | null> | undefined>(),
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
    deleteById: json<Omit<ProjectKey, 'projectId'> & Pick<ProjectPart, 'implementId'>, void>(),
    selectEquipmentNamePage: byIndex<Paged & ProjectQuery, Page<ProjectName> | undefined>(),
    equipmentSettlement: json<EquipmentSettlement, void>(),
    projectSettlement: json<ProjectSettlement, void>(),
    /** Refuses with the reason why a project can't be accepted yet. */
    canProjectSettlement: json<Pick<ProjectKey, 'projectId'>, void>(),
    getinformationListProjectName: byIndex<{ acceptancePhase: 'STAYCHECK'; projectNo?: string }, Page<EntryProject> | undefined>(),
    findImplementAndEquipment: json<PartsQuery, ProjectPart[] | undefined>(),
    findImplementInfoByProjectId: json<PartsQuery, ProjectPart[] | undefined>(),
    cancelProject: json<ProjectKey, void>(),
    clearEquipment: json<ProjectClearing, void>(),
    deleteProject: json<ProjectKey, void>(),
    findProjectPage: byIndex<ProjectQuery, Page<ConstructionProject>>(),
    findProjectDetail: json<{ applyNo?: string; state?: string }, ConstructionProject | undefined>(),
    findProjectName: byIndex<Paged & ProjectQuery, Page<ProjectName> | undefined>(),
    findProjectNoInfo: byPage<{ projectState?: string }, Page<{ projectNo?: string; projectNoName?: string }> | undefined>(),
    getProjectInfoNoNew: byPage<{ queryProjectNo?: string; unitId?: string | number }, Page<{ projectNo?: string }> | undefined>(),
    seleimplementListPage: byIndex<Paged & ProjectQuery, Page<ImplementUnit> | undefined>(),
    findSettlementEquipmentName: byIndex<Paged & ProjectQuery, Page<ProjectName> | undefined>(),
    settlementImplement: byIndex<Paged & ProjectQuery & { assetsClearStatus?: 'WAIT' }, Page<ImplementUnit> | undefined>(),
    findSettlementProjectName: byIndex<Paged & ProjectQuery, Page<ProjectName> | undefined>(),
    batchSubmit: json<Batch, void>(),
    waitSuperior: json<ProjectApproval, void>(),
  }),
  collar: group('vodidiFixedAssets/collar', {
    add: json<RequisitionEntry, void>(),
    batchApprove: json<RequisitionKey & Pick<RequisitionHead, 'receiveStatus'> & { approvalRemark: string }, void>(),
    cancel: json<RequisitionKey, void>(),
    delete: json<RequisitionKey, void>(),
    findReceivePage: byIndex<Pick<RequisitionHead, 'receiveStatus' | 'receiveId' | 'receiveNo'>, Page<RequisitionRecord>>(),
    /** Projects for which material can be drawn. */
    findSourceNoPage: byIndex<Paged & { comeNo?: string }, Page<RequisitionSource> | undefined>(),
    findGoodsPage: byIndex<Paged & { selectName?: string }, Page<OfferedMaterial> | undefined>(),
    goodsMessageDownShowPage: byIndex<Paged & Pick<RequisitionHead, 'receiveStatus'>, Page<ProjectMaterial> | undefined>(),
    batchSubmit: json<Batch, void>(),
    update: json<RequisitionEntry, void>(),
  }),
  task: group('vodidiFixedAssets/task', {
    batchEndInternalContent: json<TaskEnd, void>(),
    equipmentWithoutDim: json<Paged & TaskQuery, Page<ProjectName> | undefined>(),
    find: json<Pick<ProjectTask, 'projectNo' | 'sonProjectNo'> & Pick<TaskQuery, 'projectType'>, HandlingItem[] | undefined>(),
    findTaskPage: byIndex<Paged & TaskQuery & Pick<ProjectTask, 'projectId' | 'sonProjectId'>, Page<ProjectTask>>(),
    internalEnd: json<TaskEnd, void>(),
    findProjectManagementName: byIndex<Paged & TaskQuery, Page<ProjectName> | undefined>(),
    findProjectNoInfoOdd: byPage<{ queryProjectNo?: string }, Page<{ projectNo?: string }> | undefined>(),
    getSonProjectInfoBySonProjectNo: json<{ projectNo: string }, (LinkedProject & { approvalList?: ApprovalStep[] }) | undefined>(),
    start: json<TaskKey, void>(),
    withoutEnd: json<TaskKey, void>(),
    withoutRightEnd: json<TaskKey, void>(),
  }),
  immovables: group('vodidiFixedAssets/immovables', {
    getImmovablesNameList: byIndex<ImmovableQuery, Page<ImmovableAsset>>(),
    queryImmovablesList: byPage<ImmovableQuery, Page<ImmovableAsset>>(),
    immovablesList: json<OwnedQuery<'immovablesId'>, Page<RealEstate>>(),
    immovablesDetail: json<OwnedQuery<'immovablesId'>, RealEstate | undefined>(),
    immovablesAdd: json<RealEstateEntry & { pageId: number }, void>(),
    immovablesUpdate: json<RealEstateEntry, void>(),
    immovablesSubmit: json<OwnedSubmission, void>(),
    immovablesCancel: json<Pick<RealEstate, 'immovablesId'>, void>(),
    immovablesApprove: json<OwnedVerdict, void>(),
    immovablesDelete: json<Pick<RealEstate, 'immovablesId'>, void>(),
  }),
};
