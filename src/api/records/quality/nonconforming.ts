import type { ProductNames } from '@/core/productTexts';
import type { TestedItem } from './inspectionItems';

type Text = string | null;

/** Bought goods, own products, and goods that customers have sent back. */
export type ReviewSubject = 'PROCURE' | 'PRODUCTS' | 'SALES_RETURN';

export type ReviewOpinion = 'CONCESSION_ACCEPTANCE' | 'SCRAP' | 'QUALIFIED' | 'DEFECTIVE_PRODUCT' | 'RETURN';

/** Goods that failed their inspection, and what becomes of them. */
export interface Nonconforming {
  id?: string | number;
  /** The document that they come from. */
  manufactureSn?: Text;
  inspectionResult?: Text;
  /** What purchasing thinks of bought goods. */
  procureOpinion?: Text;
  opinion?: ReviewOpinion | null;
  /** For how many that was decided, and about how many nothing is. */
  processedVolume?: number | string | null;
  unqualifiedQuantity?: number | string | null;
  productItem?: (ProductNames & { productName?: Text; productImg?: Text; pic?: Text; unitType?: Text }) | null;
  dimension?: Text;
  material?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  supplyName?: Text;
  productionTeam?: Text;
  /** Who has inspected them. */
  operator?: Text;
  operatorNo?: Text;
  createDate?: string | number | null;
  itemBOList?: TestedItem[] | null;
}

export interface ReviewQuery {
  subject: ReviewSubject;
  status: 'PENDING' | 'APPROVED';
}

export interface ReviewDecision {
  id: Nonconforming['id'];
  opinion: ReviewOpinion;
  processedVolume: number;
}
