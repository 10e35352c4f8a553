import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ApprovalFlags, MadeBill } from './bill';

interface Change extends ApprovalFlags, MadeBill {
  id?: Id;
  billNo?: string;
}

// Deviations: one customer's order is made differently

export type DeviationState = 'PENDING' | 'APPROVED' | 'EXPIRED';

/** What is different: a material, its supplier, or an inspected indicator. */
export type DeviationType = 'MATERIAL_CHANGE' | 'SUPPLIER_CHANGE' | 'INDICATOR_CHANGE';

/** One difference. Only the fields of its type are set. */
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
  /** The number that the deviation gets with its approval. */
  consentNo?: string;
}

/** The fields by which an order in production is found. */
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
  /** How the company gets the product. `subjectType`: the category under which it is scheduled. */
  productDealMethod?: string;
  subjectType?: string;
}

/** A material of which a product is made. */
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
  /** For a measured indicator, the text before the standard value. */
  inspectIndicatorTye?: string;
  standardValues?: string;
  unit?: string;
  standardValueList?: string[];
}

// Changes of products

export type ProductChangeState = 'PENDING' | 'APPROVED' | 'PUBLISHED' | 'EXPIRED';
export type ProductChangeType = 'PRODUCT_DESIGN' | 'PRODUCT_PROCESS';

/** A product in technical management. */
export interface DesignedProduct {
  productId?: Id;
  productName?: string;
  productCode?: string;
  /** The valid revision. */
  revisionNo?: string;
}

export interface ProductChangeEntry extends DesignedProduct {
  oldRevisionNo?: string;
  productChangeType?: string;
  productDesignType?: 'DESIGN';
  changeName?: string;
  changeContent?: string;
  changeReason?: string;
  /** The stored paths of the product's drawings. */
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
  /** YES for the first department, which decides. */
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

/** What a new version may change. The server needs the codes. */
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
