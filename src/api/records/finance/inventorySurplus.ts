import type { Id } from '../../endpoint';
import type { FinanceDocument, FinanceState } from './documents';

/** Where the goods came from. */
export type SurplusSource = 'SUPPLIER' | 'OUR_COMPANY';

type Text = string | null;

/** Goods as they are offered. */
export interface SurplusGoods {
  productId?: Id;
  productName?: Text;
  classId?: Id;
  className?: Text;
  brandId?: Id;
  brandName?: Text;
  gradeId?: Id;
  gradeName?: Text;
  stardId?: Id;
  stardName?: Text;
  modelId?: Id;
  modelName?: Text;
  colorId?: Id;
  colorName?: Text;
  baseUnitId?: Id;
  baseUnitName?: Text;
  unitType?: Text;
  pic1?: Text;
}

/** Goods that are bought, or of the company's own make. */
export interface GoodsQuery {
  type: 'OUTSOURCING' | 'TECHNOLOGY';
  productName?: string;
}

/** Goods that were found beyond the records. */
export interface SurplusLine extends Omit<SurplusGoods, 'pic1'> {
  subjectId?: Id;
  subjectName?: Text;
  wareHouseId?: Id;
  wareHouseName?: Text;
  imageUrl?: Text;
  /** Without tax. */
  unitPrice?: number | null;
  checkAmount?: number | null;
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
  reason?: Text;
  customerId?: Id | null;
  customerName?: Text;
  inventorySurplusDetailList?: SurplusLine[] | null;
  verifyStatus?: FinanceState;
}

/** An accounting subject under which goods are kept. */
export interface GoodsSubject {
  subjectId?: Id;
  subjectName?: Text;
}
