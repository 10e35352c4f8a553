import { byIndex, byPage, change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
import type { DrawingSync, DrawingSyncEntry, DrawingSyncState } from './records/equipment/drawingSync';
import type {
  BomApproval,
  BomProduct,
  BomProductQuery,
  BomVerdict,
  MaterialBom,
  MaterialBomQuery,
  MaterialBomState,
} from './records/equipment/materialBoms';
import type { ProcessBom, ProcessBomEntry, ProcessBomState, ProvidedMaterial } from './records/equipment/processBoms';
import type {
  BomMaterial,
  ChangeScope,
  DesignedProduct,
  DeviatingProduct,
  Deviation,
  DeviationEntry,
  DeviationSource,
  Indicator,
  ProductChange,
  ProductChangeEntry,
  Review,
  ReviewEntry,
  VersionAttribute,
  VersionAttributeEntry,
} from './records/equipment/changes';
import type {
  Requisition,
  RequisitionEntry,
  RequisitionProduct,
  RequisitionType,
  RequisitionStep,
  ResearchProject,
} from './records/equipment/requisitions';
import type { WorkProduct } from './records/production/rework';
import type { LinkedProject } from './records/administration/purchases';
import type { ApprovalStep } from './vodidiControl';

type BomId = Pick<MaterialBom, 'bomId'>;
type DrawingSyncIds = { idList: DrawingSync['drawingSyncId'][] };
type ProcessBomId = Pick<ProcessBom, 'processBomId'>;
type OnPage = { moduleId: number };
type Verdict = { approvalEnum: 'AGREE' | 'DISAGREE' | 'REJECT'; approvalRemark: string };

/** Asks for the documents in a state, or for one by its id or number. */
type Found<Doc, Names extends keyof Doc> = PageQuery<'current' | 'size'> & Partial<Pick<Doc, Names>>;
type DeviationPick = PageQuery<'current' | 'size'> & DeviationSource;

/** An approver's decision on changes and on the records that belong to them. */
interface Judged {
  approvalJudge: 'AGREE' | 'DISAGREE' | 'REJECT';
  approvalRemark: string;
}
interface Ids {
  idList: (Id | undefined)[];
}
interface OfPage {
  moduleId: number;
}

export const vodidiTechnology = group('vodidiTechnology', {
  getAllProductListByProductId: byPage<Pick<WorkProduct, 'productId'> & { productName?: string }, PageOf<WorkProduct> | undefined>(),
  addAttribute: change<VersionAttributeEntry & OfPage>(),
  approveAttribute: change<{ applyNoList: (string | undefined)[]; approvalEnum: Judged['approvalJudge']; approvalRemark: string }>(),
  delAttribute: change<{ applyNoList: (string | undefined)[] }>(),
  editAttribute: change<VersionAttributeEntry & OfPage & Pick<VersionAttribute, 'applyNo'>>(),
  selectAttribute: json<Found<VersionAttribute, 'applyNo' | 'status'>, PageOf<VersionAttribute>>(),
  selectChangeScope: json<object, ChangeScope[] | undefined>(),
  getBomMaterialList: json<
    PageQuery<'current' | 'size'> & { mainProductId?: Id; pickingRelation?: string },
    PageOf<BomMaterial> | undefined
  >(),
  cancelByProcessBom: change<ProcessBomId>(),
  deleteByProcessBom: change<ProcessBomId>(),
  celAttribute: change<Pick<VersionAttribute, 'applyNo'>>(),
  approvalChange: change<Ids & Judged>(),
  getChildFirstLevelByBomId: json<PageQuery<'current' | 'size'> & { bomId?: Id; pathName: 'bom' }, { items?: BomMaterial[] } | undefined>(),
  approveDepartureChange: change<Ids & Judged & OfPage>(),
  cancelDepartureChange: change<Pick<Deviation, 'id'>>(),
  deleteDepartureChange: change<Ids>(),
  selectDepartureChange: byIndex<Partial<Pick<Deviation, 'id' | 'billNo' | 'changeState'>>, PageOf<Deviation>>(),
  saveDepartureChange: change<DeviationEntry & OfPage>(),
  selectDepartureChangeCustomerName: json<PageQuery<'current' | 'size'>, PageOf<DeviatingProduct> | undefined>(),
  selectDepartureChangeManufactureSn: json<DeviationPick, PageOf<DeviatingProduct> | undefined>(),
  selectDepartureChangeOrderSn: json<DeviationPick, PageOf<DeviatingProduct> | undefined>(),
  selectDepartureChangeProduct: json<Found<Deviation, 'changeState'>, PageOf<DeviatingProduct> | undefined>(),
  selectDepartureChangeProductName: json<DeviationPick, PageOf<DeviatingProduct> | undefined>(),
  enableBomStatus: change<BomId & { useStatus: 'STOP' }>(),
  addNewByProcessBom: change<ProcessBomEntry & OnPage>(),
  editProcessBom: change<ProcessBomEntry & ProcessBomId & OnPage>(),
  submitProcessBom: change<{ idList: ProcessBom['processBomId'][] } & OnPage>(),
  approveProductChange: change<Ids & Judged>(),
  cancelProductChange: change<Pick<ProductChange, 'id'>>(),
  cancelProductChangeApproval: change<Pick<Review, 'id'>>(),
  deleteProductChange: change<Ids>(),
  deleteProductChangeApproval: change<Ids>(),
  saveProductChange: change<ProductChangeEntry>(),
  selectProductChange: json<Found<ProductChange, 'id' | 'billNo' | 'status' | 'productName'>, PageOf<ProductChange>>(),
  selectProductChangeProduct: json<PageQuery<'current' | 'size'> & { productName?: string }, PageOf<DesignedProduct> | undefined>(),
  saveProductChangeApproval: change<ReviewEntry & OfPage>(),
  selectProductChangeApproval: json<Found<Review, 'id' | 'billNo' | 'status' | 'productDesignType'>, PageOf<Review>>(),
  submitProductChangeApproval: change<Ids & OfPage>(),
  updateProductChange: change<ProductChangeEntry & Pick<ProductChange, 'id'>>(),
  updateProductChangeApproval: change<ReviewEntry & OfPage & Pick<Review, 'id'> & { approveType?: string }>(),
  selectProductDepartureIndicatorsChange: json<{ property: 'STORAGE'; productIds?: Id[] }, Indicator[] | undefined>(),
  submitProductVersionUpdateAttribute: change<{ billNoList: (string | undefined)[] } & OfPage>(),
  queryProjectProposalByProjectNo: json<{ researchNo: string }, (LinkedProject & { approvalList?: ApprovalStep[] }) | undefined>(),
  publishProductChange: change<Ids>(),
  addRequisition: change<RequisitionEntry>(),
  selectRequisition: json<Found<Requisition, 'requisitionId' | 'billNo' | 'status' | 'productType'>, PageOf<Requisition>>(),
  selectRequisitionProduct: json<
    PageQuery<'current' | 'size'> & { productName?: string; productType: RequisitionType },
    PageOf<RequisitionProduct> | undefined
  >(),
  deleteRequisition: change<Pick<Requisition, 'requisitionId' | 'productType'>>(),
  modifyRequisition: change<RequisitionEntry & Pick<Requisition, 'requisitionId'>>(),
  updateRequisitionByStatus: change<RequisitionStep>(),
  getResearchNoListByConditionNew: byIndex<{ researchNo?: string }, PageOf<ResearchProject> | undefined>(),
  batchSubmit: change<{ ids: (Id | undefined)[] } & OfPage>(),
  waitSuperiorByProcessBom: change<{ processBomId: ProcessBom['processBomId'][] } & Verdict & OnPage>(),
  processBomPage: json<Pick<ProcessBom, 'processBomId' | 'applyNo'> & { status?: ProcessBomState }, PageOf<ProcessBom> | undefined>(),
  /** The materials in a bill of materials, with their usual providers. */
  listProcessBomMaterial: byPage<BomId, ProvidedMaterial[] | undefined>(),

  drawingSyncPage: json<Pick<DrawingSync, 'drawingSyncId' | 'applyNo'> & { status?: DrawingSyncState }, PageOf<DrawingSync> | undefined>(),
  drawingSyncAdd: change<DrawingSyncEntry & OnPage>(),
  drawingSyncEdit: change<DrawingSyncEntry & Pick<DrawingSync, 'drawingSyncId'> & OnPage>(),
  drawingSyncSubmit: change<DrawingSyncIds & OnPage>(),
  drawingSyncApprove: change<DrawingSyncIds & Verdict>(),
  drawingSyncCancel: change<DrawingSyncIds>(),
  drawingSyncDelete: change<DrawingSyncIds>(),

  // Bills of materials: those of production, special primary ones, and those that customers' orders have of their own
  productionBomPage: byIndex<MaterialBomQuery, PageOf<MaterialBom> | undefined>(),
  specialPrimaryBomPage: byIndex<MaterialBomQuery, PageOf<MaterialBom> | undefined>(),
  customizeBomPage: byIndex<MaterialBomQuery, PageOf<MaterialBom> | undefined>(),
  getProductSelect: byIndex<BomProductQuery, PageOf<BomProduct> | undefined>(),
  getProductSelect2: byIndex<BomProductQuery, PageOf<BomProduct> | undefined>(),
  finByCustomizeBomStatusList: byIndex<BomProductQuery, PageOf<BomProduct> | undefined>(),
  productionBomApprovalBatch: change<BomApproval>(),
  batchApprovalCustomizeBom: change<BomApproval>(),
  /** Decides on special primary bills of materials. To cancel them, send a disagreement. */
  modifySpecialPrimaryBom: change<{ ids: MaterialBom['id'][]; status: BomVerdict; approvalRemark?: string }>(),
  bomDelete: change<BomId>(),
  deletePrimaryBom: change<Pick<MaterialBom, 'id'>>(),
  softDelete: change<BomId & { status?: MaterialBomState }>(),
});
