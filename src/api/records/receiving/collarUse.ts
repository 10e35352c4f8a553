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

/** A product that can be asked for, with what is on hand of it. */
export interface StockedProduct extends Product {
  sourceProductId?: Id;
  pic1?: string;
  stardId?: Id;
  quantity?: Amount;
}

/** Which of them are offered: those with these ids or this name, and for stock-ins those on the documents of a tab. */
export interface StockedProductQuery {
  sourceProductIds?: (Id | undefined)[];
  productName?: string;
  tabType?: string;
}

/** A product that is asked for, and what for. */
export interface CollarUseLine extends Product {
  type?: string;
  planQuantity?: number;
  /** On hand when the line was chosen. */
  inventoryPlanQuantity?: number;
  specificationId?: Id;
  imgUrl?: string;
  productImg?: string;
  packageName?: string;
  /** Only its name may be shown. */
  confidential?: boolean;
}

/** Who gets the goods. */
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

/** Somebody asks for goods out of the warehouse for their work. */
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
