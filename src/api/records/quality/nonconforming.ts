import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { TestedItem } from './inspectionItems';

/** The goods of a review: bought goods, the company's own products, or goods that customers have sent back. */
export type ReviewSubject = 'PROCURE' | 'PRODUCTS' | 'SALES_RETURN';

export type ReviewOpinion = 'CONCESSION_ACCEPTANCE' | 'SCRAP' | 'QUALIFIED' | 'DEFECTIVE_PRODUCT' | 'RETURN';

/** Goods that have failed their inspection, and what is done with them. */
export interface Nonconforming {
  id?: Id;
  /** The number of the document from which the goods come. */
  manufactureSn?: string;
  inspectionResult?: string;
  /** The opinion of purchasing about bought goods. */
  procureOpinion?: string;
  opinion?: ReviewOpinion;
  /** The quantity with a decision. `unqualifiedQuantity` is the quantity without one. */
  processedVolume?: Amount;
  unqualifiedQuantity?: Amount;
  productItem?: ProductNames & { productName?: string; productImg?: string; pic?: string; unitType?: string };
  dimension?: string;
  material?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  supplyName?: string;
  productionTeam?: string;
  /** The inspector. */
  operator?: string;
  operatorNo?: string;
  createDate?: WrittenDate;
  itemBOList?: TestedItem[];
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
