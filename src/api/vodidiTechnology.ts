import { group, json, type Page, type PageQuery } from './endpoint';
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
import type { WorkProduct } from './records/production/rework';

type BomId = Pick<MaterialBom, 'bomId'>;
type DrawingSyncIds = { idList: DrawingSync['drawingSyncId'][] };
type ProcessBomId = Pick<ProcessBom, 'processBomId'>;
type OnPage = { moduleId: number };
type Verdict = { approvalEnum: 'AGREE' | 'DISAGREE' | 'REJECT'; approvalRemark: string };

export const vodidiTechnology = group('vodidiTechnology', {
  getAllProductListByProductId: json<
    PageQuery & Pick<WorkProduct, 'productId'> & { productName?: string },
    Page<WorkProduct> | undefined
  >(),
  addAttribute: json(),
  approveAttribute: json(),
  delAttribute: json(),
  editAttribute: json(),
  getBomMaterialList: json(),
  cancelByProcessBom: json<ProcessBomId, void>(),
  deleteByProcessBom: json<ProcessBomId, void>(),
  celAttribute: json(),
  approvalChange: json(),
  getChildFirstLevelByBomId: json(),
  approveDepartureChange: json(),
  cancelDepartureChange: json(),
  deleteDepartureChange: json(),
  selectDepartureChange: json(),
  selectDepartureChangeCustomerName: json(),
  selectDepartureChangeManufactureSn: json(),
  selectDepartureChangeOrderSn: json(),
  selectDepartureChangeProduct: json(),
  selectDepartureChangeProductName: json(),
  enableBomStatus: json<BomId & { useStatus: 'STOP' }, void>(),
  addNewByProcessBom: json<ProcessBomEntry & OnPage, void>(),
  editProcessBom: json<ProcessBomEntry & ProcessBomId & OnPage, void>(),
  submitProcessBom: json<{ idList: ProcessBom['processBomId'][] } & OnPage, void>(),
  approveProductChange: json(),
  cancelProductChange: json(),
  cancelProductChangeApproval: json(),
  deleteProductChange: json(),
  deleteProductChangeApproval: json(),
  saveProductChange: json(),
  saveProductChangeApproval: json(),
  submitProductChangeApproval: json(),
  updateProductChange: json(),
  updateProductChangeApproval: json(),
  selectProductDepartureIndicatorsChange: json(),
  submitProductVersionUpdateAttribute: json(),
  queryProjectProposalByProjectNo: json(),
  publishProductChange: json(),
  addRequisition: json(),
  deleteRequisition: json(),
  modifyRequisition: json(),
  updateRequisitionByStatus: json(),
  getResearchNoListByConditionNew: json<
    PageQuery<'pageIndex' | 'pageSize'> & { researchNo?: string },
    Page<{ researchNo?: string }> | undefined
  >(),
  batchSubmit: json(),
  waitSuperiorByProcessBom: json<{ processBomId: ProcessBom['processBomId'][] } & Verdict & OnPage, void>(),
  processBomPage: json<
    PageQuery & Pick<ProcessBom, 'processBomId' | 'applyNo'> & { status?: ProcessBomState },
    Page<ProcessBom> | undefined
  >(),
  /** What a bill of materials holds, with who usually provides it. */
  listProcessBomMaterial: json<BomId, ProvidedMaterial[] | undefined>(),

  drawingSyncPage: json<
    PageQuery & Pick<DrawingSync, 'drawingSyncId' | 'applyNo'> & { status?: DrawingSyncState },
    Page<DrawingSync> | undefined
  >(),
  drawingSyncAdd: json<DrawingSyncEntry & OnPage, void>(),
  drawingSyncEdit: json<DrawingSyncEntry & Pick<DrawingSync, 'drawingSyncId'> & OnPage, void>(),
  drawingSyncSubmit: json<DrawingSyncIds & OnPage, void>(),
  drawingSyncApprove: json<DrawingSyncIds & Verdict, void>(),
  drawingSyncCancel: json<DrawingSyncIds, void>(),
  drawingSyncDelete: json<DrawingSyncIds, void>(),

  // Bills of materials: those of production, special primary ones, and those that customers' orders have of their own
  productionBomPage: json<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  specialPrimaryBomPage: json<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  customizeBomPage: json<MaterialBomQuery, Page<MaterialBom> | undefined>(),
  getProductSelect: json<BomProductQuery, Page<BomProduct> | undefined>(),
  getProductSelect2: json<BomProductQuery, Page<BomProduct> | undefined>(),
  finByCustomizeBomStatusList: json<BomProductQuery, Page<BomProduct> | undefined>(),
  productionBomApprovalBatch: json<BomApproval, void>(),
  batchApprovalCustomizeBom: json<BomApproval, void>(),
  /** Decides on them, and cancels them as one who disagrees. */
  modifySpecialPrimaryBom: json<{ ids: MaterialBom['id'][]; status: BomVerdict; approvalRemark?: string }, void>(),
  bomDelete: json<BomId, void>(),
  deletePrimaryBom: json<Pick<MaterialBom, 'id'>, void>(),
  softDelete: json<BomId & { status?: MaterialBomState }, void>(),
});
