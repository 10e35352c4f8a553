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
import { byEither, byIndex, byPage, change, group, type Id, json, type PageOf, type PageQuery, type Typed } from './endpoint';
import type { EntryProject } from './records/finance/specialEntries';
import type { InsurableAsset } from './records/administration/insurance';
import type { NamedVehicle } from './records/administration/vehicles';
import type { OwnedQuery, OwnedSubmission, OwnedVerdict } from './records/administration/owned';
import type { ImmovableAsset, ImmovableQuery, RealEstate, RealEstateEntry } from './records/administration/realEstate';
import type { LinkedProject } from './records/administration/purchases';
import type { ApprovalStep } from './vodidiControl';

/** The page on which an action is done. */
interface OnPage {
  pageId: number;
}
interface Batch extends OnPage {
  ids: (Id | undefined)[];
}

type Purchase = Pick<AssetPurchaseBill, 'buyId'> & OnPage;
type PurchaseTerms = Purchase & PayTermsEntry;
type PurchaseDeposit = Purchase & { deposit: Typed; sellInfoId?: Id };

type Sale = Pick<AssetSale, 'sellId'> & OnPage;
type SaleTerms = Sale & PayTermsEntry & { sellInfoId?: Id };
type SaleDeposit = OnPage & { deposit: Typed; sellInfoId?: Id };
type SaleTaxes = OnPage & { taxDTOS: SaleTax[]; sellInfoId?: Id };
type SoldAsset = Pick<AssetSale, 'sellType' | 'assetsName' | 'assetsNo' | 'fixedId'> &
  Pick<AssetSale, 'accumulatedDepreciation' | 'assetsReduce' | 'originValue'> &
  OnPage;

/** The methods for leases of all kinds. */
const leaseMethods = () => ({
  find: byIndex<LeaseQuery, PageOf<Lease>>(),
  add: change<LeaseEntry>(),
  update: change<LeaseEntry>(),
  cancel: change<LeaseId & OnPage>(),
  deleteById: change<LeaseId & OnPage>(),
  batchSubmit: change<Batch>(),
});

/** These methods have their own names for the page number. */
type Paged = PageQuery<'pageIndex' | 'pageSize'>;

type PartsQuery = Pick<ProjectKey, 'projectId'> & Partial<TaskQuery>;

type RequisitionKey = Pick<RequisitionHead, 'receiveId'> & OnPage;

export const vodidiFixedAssets = {
  purchase: group('vodidiFixedAssets/purchase', {
    find: byIndex<PurchaseQuery, PageOf<AssetPurchaseBill>>(),
    add: change<AssetPurchaseEntry>(),
    update: change<AssetPurchaseEntry>(),
    cancel: change<Purchase>(),
    deleteById: change<Purchase>(),
    batchApprove: change<Batch & AssetVerdict<string>>(),
    buy: change<Purchase & { contractNo: string; propertyNo?: string }>(),
    addDeposit: change<PurchaseDeposit>(),
    updateDeposit: change<PurchaseDeposit>(),
    findName: byIndex<PurchaseQuery, PageOf<{ productName?: string }> | undefined>(),
    addPayCondition: change<PurchaseTerms>(),
    updatePayCondition: change<PurchaseTerms>(),
    findProviderName: byIndex<PurchaseQuery, PageOf<{ providerName?: string }> | undefined>(),
    batchSubmit: change<Batch>(),
    use: change<Purchase & AssetPlace & Depreciation & { fixedId?: Id }>(),
  }),
  assets: group('vodidiFixedAssets/assets', {
    findAssetsInfo: byIndex<Paged & FixedAssetQuery, PageOf<FixedAsset>>(),
    findAssetsInfoDetail: json<Pick<FixedAsset, 'fixedId'>, FixedAsset | undefined>(),
    findAssetsInfoPullDown: byPage<FixedAssetQuery, PageOf<FixedAsset> | undefined>(),
    findAssetsBasic: byIndex<LedgerQuery, PageOf<LedgerAsset> | undefined>(),
    findAssetsBasicDetail: json<Pick<LedgerAsset, 'fixedId'>, LedgerAsset | undefined>(),
    findCanRentAssets: byPage<LedgerQuery, PageOf<LedgerAsset> | undefined>(),
    findCanSellAssets: byIndex<LedgerQuery & Pick<AssetSale, 'sellType'>, PageOf<LedgerAsset> | undefined>(),
    findAssetsSubject: byPage<{ pageId?: number }, AssetSubject[] | undefined>(),
    getTaxRate: json<{ type: TaxRateType }, { rate?: number } | undefined>(),
    findInsuranceEquipment: byPage<{ assetsName?: string }, PageOf<InsurableAsset> | undefined>(),
    /** Vehicles among the assets, by their name. */
    getCarInfoList: byPage<{ assetsCategory: 'TRANSPORT'; selectData?: string }, PageOf<NamedVehicle> | undefined>(),
    move: change<AssetMove>(),
    useAssets: change<AssetUse>(),
    useAssetsList: change<AssetUse>(),
  }),
  ordinaryLease: group('vodidiFixedAssets/ordinaryLease', {
    ...leaseMethods(),
    approve: change<LeaseVerdict>(),
    continueRent: change<LeaseRenewal>(),
    move: change<LeaseMove>(),
    startUse: change<LeaseMove>(),
  }),
  financeLease: group('vodidiFixedAssets/financeLease', {
    ...leaseMethods(),
    approve: change<LeaseVerdict>(),
    move: change<LeaseMove>(),
    findProviderInfo: byIndex<object, PageOf<{ providerName?: string }> | undefined>(),
    startUse: change<LeaseMove & Depreciation>(),
  }),
  assetLeasing: group('vodidiFixedAssets/assetLeasing', {
    ...leaseMethods(),
    batchApprove: change<LeaseVerdict>(),
    continueRent: change<LeaseRenewal>(),
    findProviderInfo: byIndex<object, PageOf<{ providerName?: string }> | undefined>(),
  }),
  assetSale: group('vodidiFixedAssets/assetSale', {
    find: byIndex<SaleQuery, PageOf<AssetSale>>(),
    add: change<SoldAsset>(),
    cancel: change<Sale>(),
    deleteById: change<Sale>(),
    approve: change<Sale & AssetVerdict<string>>(),
    findAssetsName: byIndex<SaleQuery, PageOf<AssetSale> | undefined>(),
    findCustomerName: byIndex<SaleQuery, PageOf<{ customerName?: string } | null> | undefined>(),
    addDeposit: change<SaleDeposit>(),
    updateDeposit: change<SaleDeposit>(),
    addPayCondition: change<SaleTerms>(),
    updatePayCondition: change<SaleTerms>(),
    addSell: change<SaleApplication>(),
    sell: change<Sale & { contractNo: string }>(),
    updateSell: change<SaleApplication>(),
    addTax: change<SaleTaxes>(),
    updateTax: change<SaleTaxes>(),
  }),
  project: group('vodidiFixedAssets/project', {
    deleteById: change<Omit<ProjectKey, 'projectId'> & Pick<ProjectPart, 'implementId'>>(),
    selectEquipmentNamePage: byIndex<Paged & ProjectQuery, PageOf<ProjectName> | undefined>(),
    equipmentSettlement: change<EquipmentSettlement>(),
    projectSettlement: change<ProjectSettlement>(),
    /** Rejects with the reason if a project can't be accepted yet. */
    canProjectSettlement: change<Pick<ProjectKey, 'projectId'>>(),
    getinformationListProjectName: byIndex<{ acceptancePhase: 'STAYCHECK'; projectNo?: string }, PageOf<EntryProject> | undefined>(),
    findImplementAndEquipment: json<PartsQuery, ProjectPart[] | undefined>(),
    findImplementInfoByProjectId: json<PartsQuery, ProjectPart[] | undefined>(),
    cancelProject: change<ProjectKey>(),
    clearEquipment: change<ProjectClearing>(),
    deleteProject: change<ProjectKey>(),
    findProjectPage: byIndex<ProjectQuery, PageOf<ConstructionProject>>(),
    findProjectDetail: json<{ applyNo?: string; state?: string }, ConstructionProject | undefined>(),
    findProjectName: byIndex<Paged & ProjectQuery, PageOf<ProjectName> | undefined>(),
    findProjectNoInfo: byEither<{ projectState?: string }, PageOf<{ projectNo?: string; projectNoName?: string }> | undefined>(),
    getProjectInfoNoNew: byPage<{ queryProjectNo?: string; unitId?: Id }, PageOf<{ projectNo?: string }> | undefined>(),
    seleimplementListPage: byIndex<Paged & ProjectQuery, PageOf<ImplementUnit> | undefined>(),
    findSettlementEquipmentName: byIndex<Paged & ProjectQuery, PageOf<ProjectName> | undefined>(),
    settlementImplement: byIndex<Paged & ProjectQuery & { assetsClearStatus?: 'WAIT' }, PageOf<ImplementUnit> | undefined>(),
    findSettlementProjectName: byIndex<Paged & ProjectQuery, PageOf<ProjectName> | undefined>(),
    batchSubmit: change<Batch>(),
    waitSuperior: change<ProjectApproval>(),
  }),
  collar: group('vodidiFixedAssets/collar', {
    add: change<RequisitionEntry>(),
    batchApprove: change<RequisitionKey & Pick<RequisitionHead, 'receiveStatus'> & { approvalRemark: string }>(),
    cancel: change<RequisitionKey>(),
    delete: change<RequisitionKey>(),
    findReceivePage: byIndex<Pick<RequisitionHead, 'receiveStatus' | 'receiveId' | 'receiveNo'>, PageOf<RequisitionRecord>>(),
    /** Projects for which material can be requested. */
    findSourceNoPage: byIndex<Paged & { comeNo?: string }, PageOf<RequisitionSource> | undefined>(),
    findGoodsPage: byIndex<Paged & { selectName?: string }, PageOf<OfferedMaterial> | undefined>(),
    goodsMessageDownShowPage: byIndex<Paged & Pick<RequisitionHead, 'receiveStatus'>, PageOf<ProjectMaterial> | undefined>(),
    batchSubmit: change<Batch>(),
    update: change<RequisitionEntry>(),
  }),
  task: group('vodidiFixedAssets/task', {
    batchEndInternalContent: change<TaskEnd>(),
    equipmentWithoutDim: json<Paged & TaskQuery, PageOf<ProjectName> | undefined>(),
    find: json<Pick<ProjectTask, 'projectNo' | 'sonProjectNo'> & Pick<TaskQuery, 'projectType'>, HandlingItem[] | undefined>(),
    findTaskPage: byIndex<Paged & TaskQuery & Pick<ProjectTask, 'projectId' | 'sonProjectId'>, PageOf<ProjectTask>>(),
    internalEnd: change<TaskEnd>(),
    findProjectManagementName: byIndex<Paged & TaskQuery, PageOf<ProjectName> | undefined>(),
    findProjectNoInfoOdd: byPage<{ queryProjectNo?: string }, PageOf<{ projectNo?: string }> | undefined>(),
    getSonProjectInfoBySonProjectNo: json<{ projectNo: string }, (LinkedProject & { approvalList?: ApprovalStep[] }) | undefined>(),
    start: change<TaskKey>(),
    withoutEnd: change<TaskKey>(),
    withoutRightEnd: change<TaskKey>(),
  }),
  immovables: group('vodidiFixedAssets/immovables', {
    getImmovablesNameList: byIndex<ImmovableQuery, PageOf<ImmovableAsset>>(),
    queryImmovablesList: byPage<ImmovableQuery, PageOf<ImmovableAsset>>(),
    immovablesList: json<OwnedQuery<'immovablesId', 'immovableStatus'>, PageOf<RealEstate>>(),
    immovablesDetail: json<OwnedQuery<'immovablesId'>, RealEstate | undefined>(),
    immovablesAdd: change<RealEstateEntry & { pageId: number }>(),
    immovablesUpdate: change<RealEstateEntry>(),
    immovablesSubmit: change<OwnedSubmission>(),
    immovablesCancel: change<Pick<RealEstate, 'immovablesId'>>(),
    immovablesApprove: change<OwnedVerdict>(),
    immovablesDelete: change<Pick<RealEstate, 'immovablesId'>>(),
  }),
};
