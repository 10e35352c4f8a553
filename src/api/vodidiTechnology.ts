import { byIndex, byPage, group, type Id, json, type Page, type PageQuery } from './endpoint';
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

/** Documents of one state, or one by its id or number. */
type Found<Doc, Names extends keyof Doc> = PageQuery<'current' | 'size'> & Partial<Pick<Doc, Names>>;
type DeviationPick = PageQuery<'current' | 'size'> & DeviationSource;

/** An approver's decision on changes and what belongs to them. */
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
  getAllProductListByProductId: byPage<Pick<WorkProduct, 'productId'> & { productName?: string }, Page<WorkProduct> | undefined>(),
  addAttribute: json<VersionAttributeEntry & OfPage, void>(),
  approveAttribute: json<{ applyNoList: (string | undefined)[]; approvalEnum: Judged['approvalJudge']; approvalRemark: string }, void>(),
  delAttribute: json<{ applyNoList: (string | undefined)[] }, void>(),
  editAttribute: json<VersionAttributeEntry & OfPage & Pick<VersionAttribute, 'applyNo'>, void>(),
  selectAttribute: json<Found<VersionAttribute, 'applyNo' | 'status'>, Page<VersionAttribute>>(),
  selectChangeScope: json<object, ChangeScope[] | undefined>(),
  getBomMaterialList: json<
    PageQuery<'current' | 'size'> & { mainProductId?: Id; pickingRelation?: string },
    Page<BomMaterial> | undefined
  >(),
  cancelByProcessBom: json<ProcessBomId, void>(),
  deleteByProcessBom: json<ProcessBomId, void>(),
  celAttribute: json<Pick<VersionAttribute, 'applyNo'>, void>(),
  approvalChange: json<Ids & Judged, void>(),
  getChildFirstLevelByBomId: json<PageQuery<'current' | 'size'> & { bomId?: Id; pathName: 'bom' }, { items?: BomMaterial[] } | undefined>(),
  approveDepartureChange: json<Ids & Judged & OfPage, void>(),
  cancelDepartureChange: json<Pick<Deviation, 'id'>, void>(),
  deleteDepartureChange: json<Ids, void>(),
  selectDepartureChange: byIndex<Partial<Pick<Deviation, 'id' | 'billNo' | 'changeState'>>, Page<Deviation>>(),
  saveDepartureChange: json<DeviationEntry & OfPage, void>(),
  selectDepartureChangeCustomerName: json<PageQuery<'current' | 'size'>, Page<DeviatingProduct> | undefined>(),
  selectDepartureChangeManufactureSn: json<DeviationPick, Page<DeviatingProduct> | undefined>(),
  selectDepartureChangeOrderSn: json<DeviationPick, Page<DeviatingProduct> | undefined>(),
  selectDepartureChangeProduct: json<Found<Deviation, 'changeState'>, Page<DeviatingProduct> | undefined>(),
  selectDepartureChangeProductName: json<DeviationPick, Page<DeviatingProduct> | undefined>(),
  enableBomStatus: json<BomId & { useStatus: 'STOP' }, void>(),
  addNewByProcessBom: json<ProcessBomEntry & OnPage, void>(),
  editProcessBom: json<ProcessBomEntry & ProcessBomId & OnPage, void>(),
  submitProcessBom: json<{ idList: ProcessBom['processBomId'][] } & OnPage, void>(),
  approveProductChange: json<Ids & Judged, void>(),
  cancelProductChange: json<Pick<ProductChange, 'id'>, void>(),
  cancelProductChangeApproval: json<Pick<Review, 'id'>, void>(),
  deleteProductChange: json<Ids, void>(),
  deleteProductChangeApproval: json<Ids, void>(),
  saveProductChange: json<ProductChangeEntry, void>(),
  selectProductChange: json<Found<ProductChange, 'id' | 'billNo' | 'status' | 'productName'>, Page<ProductChange>>(),
  selectProductChangeProduct: json<PageQuery<'current' | 'size'> & { productName?: string }, Page<DesignedProduct> | undefined>(),
  saveProductChangeApproval: json<ReviewEntry & OfPage, void>(),
  selectProductChangeApproval: json<Found<Review, 'id' | 'billNo' | 'status' | 'productDesignType'>, Page<Review>>(),
  submitProductChangeApproval: json<Ids & OfPage, void>(),
  updateProductChange: json<ProductChangeEntry & Pick<ProductChange, 'id'>, void>(),
  updateProductChangeApproval: json<ReviewEntry & OfPage & Pick<Review, 'id'> & { approveType?: string }, void>(),
  selectProductDepartureIndicatorsChange: json<{ property: 'STORAGE'; productIds?: Id[] }, Indicator[] | undefined>(),
  submitProductVersionUpdateAttribute: json<{ billNoList: (string | undefined)[] } & OfPage, void>(),
  queryProjectProposalByProjectNo: json<{ researchNo: string }, (LinkedProject & { approvalList?: ApprovalStep[] }) | undefined>(),
  publishProductChange: json<Ids, void>(),
  addRequisition: json<RequisitionEntry, void>(),
  selectRequisition: json<Found<Requisition, 'requisitionId' | 'billNo' | 'status' | 'productType'>, Page<Requisition>>(),
  selectRequisitionProduct: json<
    PageQuery<'current' | 'size'> & { productName?: string; productType: RequisitionType },
    Page<RequisitionProduct> | undefined
  >(),
  deleteRequisition: json<Pick<Requisition, 'requisitionId' | 'productType'>, void>(),
  modifyRequisition: json<RequisitionEntry & Pick<Requisition, 'requisitionId'>, void>(),
  updateRequisitionByStatus: json<RequisitionStep, void>(),
  getResearchNoListByConditionNew: byIndex<{ researchNo?: string }, Page<ResearchProject> | undefined>(),
  batchSubmit: json<{ ids: (Id | undefined)[] } & OfPage, void>(),
  waitSuperiorByProcessBom: json<{ processBomId: ProcessBom['processBomId'][] } & Verdict & OnPage, void>(),
  processBomPage: json<Pick<ProcessBom, 'processBomId' | 'applyNo'> & { status?: ProcessBomState }, Page<ProcessBom> | undefined>(),
  /** What a bill of materials holds, with who usually provides it. */
  listProcessBomMaterial: byPage<BomId, ProvidedMaterial[] | undefined>(),

  drawingSyncPage: json<Pick<DrawingSync, 'drawingSyncId' | 'applyNo'> & { status?: DrawingSyncState }, Page<DrawingSync> | undefined>(),
  drawingSyncAdd: json<DrawingSyncEntry & OnPage, void>(),
  drawingSyncEdit: json<DrawingSyncEntry & Pick<DrawingSync, 'drawingSyncId'> & OnPage, void>(),
  drawingSyncSubmit: json<DrawingSyncIds & OnPage, void>(),
  drawingSyncApprove: json<DrawingSyncIds & Verdict, void>(),
  drawingSyncCancel: json<DrawingSyncIds, void>(),
  drawingSyncDelete: json<DrawingSyncIds, void>(),

  // Bills of materials: those of production, special primary ones, and those that customers' orders have of their own
  productionBomPage: byIndex<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  specialPrimaryBomPage: byIndex<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  customizeBomPage: byIndex<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  getProductSelect: byIndex<BomProductQuery, Page<BomProduct> | undefined>(),
  getProductSelect2: byIndex<BomProductQuery, Page<BomProduct> | undefined>(),
  finByCustomizeBomStatusList: byIndex<BomProductQuery, Page<BomProduct> | undefined>(),
  productionBomApprovalBatch: json<BomApproval, void>(),
  batchApprovalCustomizeBom: json<BomApproval, void>(),
  /** Decides on them, and cancels them as one who disagrees. */
  modifySpecialPrimaryBom: json<{ ids: MaterialBom['id'][]; status: BomVerdict; approvalRemark?: string }, void>(),
  bomDelete: json<BomId, void>(),
  deletePrimaryBom: json<Pick<MaterialBom, 'id'>, void>(),
  softDelete: json<BomId & { status?: MaterialBomState }, void>(),
});
