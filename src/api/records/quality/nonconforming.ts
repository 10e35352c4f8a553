import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { TestedItem } from './inspectionItems';

/** Bought goods, own products, and goods that customers have sent back. */
export type ReviewSubject = 'PROCURE' | 'PRODUCTS' | 'SALES_RETURN';

export type ReviewOpinion = 'CONCESSION_ACCEPTANCE' | 'SCRAP' | 'QUALIFIED' | 'DEFECTIVE_PRODUCT' | 'RETURN';

/** Goods that failed their inspection, and what becomes of them. */
export interface Nonconforming {
  id?: Id;
  /** The document that they come from. */
  manufactureSn?: string;
  inspectionResult?: string;
  /** What purchasing thinks of bought goods. */
  procureOpinion?: string;
  opinion?: ReviewOpinion;
  /** For how many that was decided, and about how many nothing is. */
  processedVolume?: Amount;
  unqualifiedQuantity?: Amount;
  productItem?: ProductNames & { productName?: string; productImg?: string; pic?: string; unitType?: string };
  dimension?: string;
  material?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  supplyName?: string;
  productionTeam?: string;
  /** Who has inspected them. */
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
