import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { MadeBill } from './bill';

type Text = string | null;

export type RequisitionType = 'TECHNICAL' | 'SOFTWARE';

export type RequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'AUDIT' | 'HAS_REQUISITION' | 'HAS_CLOSE' | 'CANCEL';

export interface ResearchProject {
  researchNo?: string;
  researchProjectId?: Id;
}

/** What stands under the same names in a product and in a line. */
interface Described {
  subjectId?: Id | null;
  subjectName?: Text;
  brandId?: Id | null;
  brandName?: Text;
  gradeId?: Id | null;
  gradeName?: Text;
  modelId?: Id | null;
  modelName?: Text;
  colorId?: Id | null;
  colorName?: Text;
  unitType?: Text;
}

/** A product as it is chosen. */
export interface RequisitionProduct extends Described {
  productId?: Id;
  productName?: Text;
  classId?: Id | null;
  className?: Text;
  stardId?: Id | null;
  stardName?: Text;
  baseUnitId?: Id | null;
  baseUnitName?: Text;
  unitName?: Text;
  pic1?: Text;
}

export interface RequisitionLine extends Described, Pick<ProductNames, 'goodsName' | 'specificationName'> {
  requisitionItemId?: Id;
  sourceProductId?: Id;
  productName?: Text;
  goodsId?: Id | null;
  specificationId?: Id | null;
  unitId?: Id | null;
  unitName?: Text;
  productImg?: Text;
  planQuantity?: Id | null;
}

export interface RequisitionEntry {
  productType: RequisitionType;
  researchProjectId?: Id;
  itemList?: RequisitionLine[] | null;
  /** Only of a page that has one. */
  moduleId?: number;
}

export interface Requisition extends MadeBill, Partial<Omit<RequisitionEntry, 'moduleId'>> {
  requisitionId?: Id;
  billNo?: Text;
  researchNo?: string;
  status?: RequisitionState;
}

/** Calls a requisition off, or decides on it. */
export interface RequisitionStep extends Pick<Requisition, 'requisitionId' | 'productType'> {
  status: 'CANCEL' | 'AUDIT';
  auditStateEnum?: 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';
  approvalRemark?: string;
}
