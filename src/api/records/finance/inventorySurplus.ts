import type { Id } from '../../endpoint';
import type { FinanceDocument, FinanceState } from './documents';

/** Where the goods came from. */
export type SurplusSource = 'SUPPLIER' | 'OUR_COMPANY';

/** Goods in a list of choices. */
export interface SurplusGoods {
  productId?: Id;
  productName?: string;
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  stardId?: Id;
  stardName?: string;
  modelId?: Id;
  modelName?: string;
  colorId?: Id;
  colorName?: string;
  baseUnitId?: Id;
  baseUnitName?: string;
  unitType?: string;
  pic1?: string;
}

/** Asks for goods that are bought, or that the company makes itself. */
export interface GoodsQuery {
  type: 'OUTSOURCING' | 'TECHNOLOGY';
  productName?: string;
}

/** Goods that were found, but are not in the records. */
export interface SurplusLine extends Omit<SurplusGoods, 'pic1'> {
  subjectId?: Id;
  subjectName?: string;
  wareHouseId?: Id;
  wareHouseName?: string;
  imageUrl?: string;
  /** Without tax. */
  unitPrice?: number;
  checkAmount?: number;
}

export interface SurplusEntry {
  sourceNature?: SurplusSource;
  inventorySurplusDetailDTOList: SurplusLine[];
  reason: string;
  customerId?: Id;
  customerName?: string;
}

export interface InventorySurplus extends FinanceDocument {
  inventorySurplusId?: Id;
  sourceNature?: SurplusSource;
  reason?: string;
  customerId?: Id;
  customerName?: string;
  inventorySurplusDetailList?: SurplusLine[];
  verifyStatus?: FinanceState;
}

/** An accounting subject under which goods are kept. */
export interface GoodsSubject {
  subjectId?: Id;
  subjectName?: string;
}
