/*
 * Answers requests about bills of materials by tying each stored list to an approvedBills course
 * that knows its id field, number field and status words. Handlers take the needed fields from the
 * body, turn the client's verdict into a stored status and hand it to the course that holds the
 * rows. Production, primary and custom bills share one set of status words, while process bills
 * have their own. Product pickers search the same stored lists and keep one row per product.
 */
import type { BomProductQuery } from '@/api/records/equipment/materialBoms';
import {
  customBoms,
  materialsOf,
  namedItems,
  newProcessBom,
  primaryBoms,
  processBoms,
  productionBoms,
  type StoredBom,
} from '../../world/equipment/materialBoms';
import { findGoods } from '../../world/goods';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { billList } from '../billList';
import { search, unique } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const bomStates = { entered: 'WAIT_SUBMIT', waiting: 'PENDING_APPROVAL', passed: 'EFFECTIVE', failed: 'EXPIRED' };
const bomKind = (type: string, name: string) => ({ type, name, path: 'VodidiTechnologyBom' });
/**
 * Both custom kinds live in the same rows, so `has` tells which kind a row belongs to. For
 * OPEN_CUSTOM_MADE_ORDER the type becomes BOM_OPEN_CUSTOM_MADE_ORDER, while the row is still
 * matched on the value without the prefix.
 */
const customBomKind = (customizeBomType: string, name: string) => ({
  ...bomKind(`BOM_${customizeBomType}`, name),
  has: (bom: StoredBom) => bom.customizeBomType === customizeBomType,
});
/**
 * Primary bills are keyed by `id`, the others by `bomId`, so the key is a parameter.
 */
const courseOf = (rows: StoredBom[], kind: KindName<StoredBom> | KindName<StoredBom>[], id: 'bomId' | 'id' = 'bomId') =>
  approvedBills({ rows, id, billNo: 'bomNo', state: 'status', states: bomStates, kind });
const production = courseOf(productionBoms, bomKind('PRODUCTION_BOM', '生产BOM'));
const primary = courseOf(primaryBoms, bomKind('SPECIAL_PRIMARY_BOM', '特殊主BOM'), 'id');
const custom = courseOf(customBoms, [
  customBomKind('NON_OPEN_CUSTOM_MADE_ORDER', '定制BOM'),
  customBomKind('OPEN_CUSTOM_MADE_ORDER', '开放定制BOM'),
]);

const next: Record<string, string> = { Already_Ratify: 'EFFECTIVE', Already_Fail: 'EXPIRED', ALREADY_REJECT: 'ALREADY_REJECT' };

/** The products that have a bill of materials in this state. */
const productsOf =
  (rows: StoredBom[]) =>
  ({ status, customizeBomType, condition: productName, ...asked }: BomProductQuery) =>
    page(unique(search(rows, { status, customizeBomType, productName }), 'productId'), asked);

/**
 * An approved process bill is EFFECT, not EFFECTIVE, so the `next` table above does not fit this
 * course.
 */
const process = approvedBills({
  rows: processBoms,
  id: 'processBomId',
  billNo: 'applyNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAITAPPROVE', passed: 'EFFECT', failed: 'LOSE' },
  kind: { type: 'PROCESS_BOM', name: '托外加工清单', path: 'VodidiTechnologyProcessBom' },
});

/**
 * The name and items are spread after the entry, so the values looked up here replace those the
 * client sent. If no goods match the productId, productName becomes undefined.
 */
const processOf = ({ processType: _type, ...entry }: Body): Body => ({
  ...entryOf(entry),
  productName: findGoods(entry['productId'])?.productName,
  items: namedItems(entry),
});

/** Bills of materials, and the materials that are provided to suppliers. */
export const materialBoms = {
  vodidiTechnology: {
    productionBomPage: billList(productionBoms),
    specialPrimaryBomPage: billList(primaryBoms),
    customizeBomPage: billList(customBoms),
    getProductSelect: productsOf(productionBoms),
    getProductSelect2: productsOf(primaryBoms),
    finByCustomizeBomStatusList: productsOf(customBoms),
    productionBomApprovalBatch: ({ bomIdList, auditStateEnum, approvalRemark }, userName) =>
      production.decide(bomIdList, next[auditStateEnum]!, userName, approvalRemark),
    batchApprovalCustomizeBom: ({ bomIdList, auditStateEnum, approvalRemark }, userName) =>
      custom.decide(bomIdList, next[auditStateEnum]!, userName, approvalRemark),
    // One request serves two actions, told apart by the remark. Without approvalRemark the bills
    // are revoked and `status` is not read; with one, even an empty string, `status` is taken as
    // the verdict.
    modifySpecialPrimaryBom: ({ ids, status, approvalRemark }, userName) =>
      approvalRemark === undefined ? primary.revoke(ids) : primary.decide(ids, next[status]!, userName, approvalRemark),
    // Takes an effective bill out of effect: the status must be EFFECTIVE before the revoke, so a
    // bill in WAIT_SUBMIT is refused here.
    enableBomStatus: ({ bomId }) => {
      if (production.find(bomId).status !== 'EFFECTIVE') refuse('单据状态已变更，请刷新后重试');
      production.revoke(bomId);
    },
    bomDelete: ({ bomId }) => production.remove(bomId),
    deletePrimaryBom: ({ id }) => primary.remove(id),
    softDelete: ({ bomId }) => custom.remove(bomId),

    processBomPage: billList(processBoms),
    // The bomId belongs to a production bill, so the lookup goes through `production` although the
    // materials serve a process bill.
    listProcessBomMaterial: ({ bomId }) => materialsOf(production.find(bomId).productId),
    addNewByProcessBom: (body, userName) => process.add(newProcessBom(processOf(body), userName)),
    editProcessBom: (body) => process.change(processOf(body)),
    submitProcessBom: ({ idList }) => process.submit(idList),
    // The verdict words here are AGREE, DISAGREE and REJECT, which map to EFFECT, LOSE and
    // ALREADY_REJECT.
    waitSuperiorByProcessBom: ({ processBomId, approvalEnum, approvalRemark }, userName) =>
      process.decide(processBomId, { AGREE: 'EFFECT', DISAGREE: 'LOSE', REJECT: 'ALREADY_REJECT' }[approvalEnum], userName, approvalRemark),
    cancelByProcessBom: ({ processBomId }) => process.revoke(processBomId),
    deleteByProcessBom: ({ processBomId }) => process.remove(processBomId),
  },
} satisfies Handlers;
