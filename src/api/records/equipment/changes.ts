import type { Id } from '../../endpoint';
import type { ApprovalFlags, MadeBill } from './bill';

type Text = string | null;

interface Change extends ApprovalFlags, MadeBill {
  id?: Id;
  billNo?: Text;
}

// Deviations: what one customer's order is made of in another way

export type DeviationState = 'PENDING' | 'APPROVED' | 'EXPIRED';

/** What differs: a material, whose it is, or what is inspected. */
export type DeviationType = 'MATERIAL_CHANGE' | 'SUPPLIER_CHANGE' | 'INDICATOR_CHANGE';

/** One difference. It has the fields of its type. */
export interface DeviationLine {
  changeType?: DeviationType;
  replaceMaterialsId?: Id | null;
  replaceMaterialsName?: Text;
  replaceMaterialsNameNumber?: Id | null;
  replaceUnitName?: Text;
  afterMaterialsId?: Id | null;
  afterMaterialsName?: Text;
  afterMaterialsNameNumber?: Id | null;
  afterUnitName?: Text;
  supplierId?: Id | null;
  supplierName?: Text;
  target?: Text;
  beforeChangeIndicators?: Text;
  standardValue?: Text;
}

export interface DeviationEntry {
  customerId?: Id | null;
  customerName?: Text;
  orderSn?: Text;
  manufactureSn?: Text;
  productId?: Id;
  productName?: Text;
  itemList?: DeviationLine[] | null;
}

export interface Deviation extends Change, DeviationEntry {
  changeState?: DeviationState;
  /** Its number once it was approved. */
  consentNo?: Text;
}

/** Which of the orders in production are meant. */
export interface DeviationSource {
  customerId?: Id | null;
  orderSn?: Text;
  manufactureSn?: Text;
}

/** An order in production with one of its products. */
export interface DeviatingProduct extends DeviationSource {
  customerName?: Text;
  productId?: Id;
  productName?: Text;
  bomId?: Id | null;
  /** How it is come by, and under what it is scheduled. */
  productDealMethod?: Text;
  subjectType?: Text;
}

/** What a product is made of. */
export interface BomMaterial {
  productId?: Id;
  productName?: Text;
  unitName?: Text;
  unitType?: Text;
  pickingRelation?: Text;
}

/** "定量": a measured value is compared with a standard. "定性": one of a list of values is right. */
export interface Indicator {
  inspectProject?: Text;
  inspectIndicatorType?: Text;
  /** Stands before the standard of a measured one. */
  inspectIndicatorTye?: Text;
  standardValues?: Text;
  unit?: Text;
  standardValueList?: Text[] | null;
}

// Changes of products

export type ProductChangeState = 'PENDING' | 'APPROVED' | 'PUBLISHED' | 'EXPIRED';
export type ProductChangeType = 'PRODUCT_DESIGN' | 'PRODUCT_PROCESS';

/** A product as technical management knows it. */
export interface DesignedProduct {
  productId?: Id;
  productName?: Text;
  productCode?: Text;
  /** The revision that is in force. */
  revisionNo?: Text;
}

export interface ProductChangeEntry extends DesignedProduct {
  oldRevisionNo?: Text;
  productChangeType?: Text;
  productDesignType?: 'DESIGN';
  changeName?: Text;
  changeContent?: Text;
  changeReason?: Text;
  /** Stored paths of its drawings. */
  twoDimensionalPlan?: Text;
  threeDimensionalDrawing?: Text;
  schematicDiagram?: Text;
}

export interface ProductChange extends Change, ProductChangeEntry {
  status?: ProductChangeState;
}

// Who reviews changes, and what they are about

export type ReviewState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface Reviewer {
  departmentId?: Id;
  departmentName?: Text;
  staffId?: Id;
  staffName?: Text;
  staffNo?: Text;
  /** The first department decides. */
  isMain?: 'YES' | 'NO';
}

export interface ReviewEntry {
  productChangeApproveStaffDtoList?: Reviewer[] | null;
  productDesignType?: 'DESIGN' | 'TECHNOLOGY';
  productChangeType?: ProductChangeType;
}

export interface Review extends Change, ReviewEntry {
  status?: ReviewState;
}

/** By its codes the server knows what a new version may be about. */
export interface ChangeScope {
  changeScope?: string;
  changeScopeName?: Text;
}

export interface VersionAttributeEntry {
  changeScope?: string;
  productDtos?: Pick<DesignedProduct, 'productId' | 'productName'>[] | null;
}

export interface VersionAttribute extends Omit<Change, 'id' | 'billNo'>, VersionAttributeEntry {
  applyNo?: string;
  changeScopeName?: Text;
  status?: ReviewState;
}
