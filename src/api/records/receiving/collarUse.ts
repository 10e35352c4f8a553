import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

/** A requisition is entered, waits for approval, and is approved or refused. */
export type CollarUseState = 'WAIT_SUBMIT' | 'TWAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

interface Product extends ProductNames {
  productId?: Id;
  productName?: string;
  productCode?: string;
  goodsId?: Id;
  brandId?: Id;
  gradeId?: Id;
  modelId?: Id;
  colorId?: Id;
  unitId?: Id;
  unitType?: string;
  sourceCompanyId?: Id;
  subjectId?: Id;
  subjectName?: string;
  price?: Amount;
}

/** A product that can be requested, with the quantity in stock. */
export interface StockedProduct extends Product {
  sourceProductId?: Id;
  pic1?: string;
  stardId?: Id;
  quantity?: Amount;
}

/** Searches products by ids or by name. For stock-ins, only products on the documents of a tab are found. */
export interface StockedProductQuery {
  sourceProductIds?: (Id | undefined)[];
  productName?: string;
  tabType?: string;
}

/** A requested product, and its purpose. */
export interface CollarUseLine extends Product {
  type?: string;
  planQuantity?: number;
  /** The quantity in stock when the line was chosen. */
  inventoryPlanQuantity?: number;
  specificationId?: Id;
  imgUrl?: string;
  productImg?: string;
  packageName?: string;
  /** If true, only the product's name may be shown. */
  confidential?: boolean;
}

/** The employee who gets the goods. */
export interface Recipient {
  staffId?: Id;
  staffName?: string;
  departmentId?: Id;
  departmentName?: string;
}

/** The document for which goods are needed, if there is one. */
export interface CollarUseSource {
  sourceNum?: string;
  sourceNumId?: Id;
  sourceType?: string;
}

/** An employee's request for goods from the warehouse. */
export interface CollarUse extends Recipient, CollarUseSource {
  collarUseId?: Id;
  billNo?: string;
  createDate?: WrittenDate;
  status?: CollarUseState;
  items?: CollarUseLine[];
}

/** A requisition as its author enters it. */
export interface CollarUseEntry extends Recipient, CollarUseSource {
  item: CollarUseLine[];
}

export interface CollarUseApproval {
  state: CollarUseState;
  approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT';
  approvalRemark: string;
  collarUseIdList: (Id | undefined)[];
}
