import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ApprovalFlags, MadeBill } from './bill';

interface Change extends ApprovalFlags, MadeBill {
  id?: Id;
  billNo?: string;
}

// Deviations: what one customer's order is made of in another way

export type DeviationState = 'PENDING' | 'APPROVED' | 'EXPIRED';

/** What differs: a material, whose it is, or what is inspected. */
export type DeviationType = 'MATERIAL_CHANGE' | 'SUPPLIER_CHANGE' | 'INDICATOR_CHANGE';

/** One difference. It has the fields of its type. */
export interface DeviationLine {
  changeType?: DeviationType;
  replaceMaterialsId?: Id;
  replaceMaterialsName?: string;
  replaceMaterialsNameNumber?: Amount;
  replaceUnitName?: string;
  afterMaterialsId?: Id;
  afterMaterialsName?: string;
  afterMaterialsNameNumber?: Amount;
  afterUnitName?: string;
  supplierId?: Id;
  supplierName?: string;
  target?: string;
  beforeChangeIndicators?: string;
  standardValue?: string;
}

export interface DeviationEntry {
  customerId?: Id;
  customerName?: string;
  orderSn?: string;
  manufactureSn?: string;
  productId?: Id;
  productName?: string;
  itemList?: DeviationLine[];
}

export interface Deviation extends Change, DeviationEntry {
  changeState?: DeviationState;
  /** Its number once it was approved. */
  consentNo?: string;
}

/** Which of the orders in production are meant. */
export interface DeviationSource {
  customerId?: Id;
  orderSn?: string;
  manufactureSn?: string;
}

/** An order in production with one of its products. */
export interface DeviatingProduct extends DeviationSource {
  customerName?: string;
  productId?: Id;
  productName?: string;
  bomId?: Id;
  /** How it is come by, and under what it is scheduled. */
  productDealMethod?: string;
  subjectType?: string;
}

/** What a product is made of. */
export interface BomMaterial {
  productId?: Id;
  productName?: string;
  unitName?: string;
  unitType?: string;
  pickingRelation?: string;
}

/** "定量": a measured value is compared with a standard. "定性": one of a list of values is right. */
export interface Indicator {
  inspectProject?: string;
  inspectIndicatorType?: string;
  /** Stands before the standard of a measured one. */
  inspectIndicatorTye?: string;
  standardValues?: string;
  unit?: string;
  standardValueList?: string[];
}

// Changes of products

export type ProductChangeState = 'PENDING' | 'APPROVED' | 'PUBLISHED' | 'EXPIRED';
export type ProductChangeType = 'PRODUCT_DESIGN' | 'PRODUCT_PROCESS';

/** A product as technical management knows it. */
export interface DesignedProduct {
  productId?: Id;
  productName?: string;
  productCode?: string;
  /** The revision that is in force. */
  revisionNo?: string;
}

export interface ProductChangeEntry extends DesignedProduct {
  oldRevisionNo?: string;
  productChangeType?: string;
  productDesignType?: 'DESIGN';
  changeName?: string;
  changeContent?: string;
  changeReason?: string;
  /** Stored paths of its drawings. */
  twoDimensionalPlan?: string;
  threeDimensionalDrawing?: string;
  schematicDiagram?: string;
}

export interface ProductChange extends Change, ProductChangeEntry {
  status?: ProductChangeState;
}

// Who reviews changes, and what they are about

export type ReviewState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

export interface Reviewer {
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  /** The first department decides. */
  isMain?: 'YES' | 'NO';
}

export interface ReviewEntry {
  productChangeApproveStaffDtoList?: Reviewer[];
  productDesignType?: 'DESIGN' | 'TECHNOLOGY';
  productChangeType?: ProductChangeType;
}

export interface Review extends Change, ReviewEntry {
  status?: ReviewState;
}

/** By its codes the server knows what a new version may be about. */
export interface ChangeScope {
  changeScope?: string;
  changeScopeName?: string;
}

export interface VersionAttributeEntry {
  changeScope?: string;
  productDtos?: Pick<DesignedProduct, 'productId' | 'productName'>[];
}

export interface VersionAttribute extends Omit<Change, 'id' | 'billNo'>, VersionAttributeEntry {
  applyNo?: string;
  changeScopeName?: string;
  status?: ReviewState;
}
