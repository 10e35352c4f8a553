/*
 * Describes requisitions for technical goods and software, from the choice of a product to the
 * decision on the request. A product and a line share their descriptive fields, lines are gathered
 * in an entry, and the record adds an id, a number and a state. A step refers to the record by its
 * id.
 */
import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { MadeBill } from './bill';

export type RequisitionType = 'TECHNICAL' | 'SOFTWARE';

export type RequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'AUDIT' | 'HAS_REQUISITION' | 'HAS_CLOSE' | 'CANCEL';

export interface ResearchProject {
  researchNo?: string;
  researchProjectId?: Id;
}

/** The fields that a product and a line have in common. */
interface Described {
  subjectId?: Id;
  subjectName?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  modelId?: Id;
  modelName?: string;
  colorId?: Id;
  colorName?: string;
  unitType?: string;
}

/** A product in a list of choices. */
export interface RequisitionProduct extends Described {
  productId?: Id;
  productName?: string;
  classId?: Id;
  className?: string;
  stardId?: Id;
  stardName?: string;
  baseUnitId?: Id;
  baseUnitName?: string;
  unitName?: string;
  pic1?: string;
}

export interface RequisitionLine extends Described, Pick<ProductNames, 'goodsName' | 'specificationName'> {
  requisitionItemId?: Id;
  /**
   * A product in the list of choices has `productId` instead. Both are optional, so the compiler
   * accepts a line that was copied without this id.
   */
  sourceProductId?: Id;
  productName?: string;
  goodsId?: Id;
  specificationId?: Id;
  unitId?: Id;
  unitName?: string;
  productImg?: string;
  planQuantity?: Amount;
}

export interface RequisitionEntry {
  productType: RequisitionType;
  researchProjectId?: Id;
  itemList?: RequisitionLine[];
  /** Only set if the page has a module id. */
  moduleId?: number;
}

/**
 * `Partial` makes `productType` optional here, so code that turns a record back into an entry must
 * make sure it is set.
 */
export interface Requisition extends MadeBill, Partial<Omit<RequisitionEntry, 'moduleId'>> {
  requisitionId?: Id;
  billNo?: string;
  researchNo?: string;
  status?: RequisitionState;
}

/** Cancels a requisition, or decides on it. */
export interface RequisitionStep extends Pick<Requisition, 'requisitionId' | 'productType'> {
  status: 'CANCEL' | 'AUDIT';
  /**
   * The outcome, where `status` is 'AUDIT'. The type doesn't tie the two together.
   */
  auditStateEnum?: 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';
  approvalRemark?: string;
}
