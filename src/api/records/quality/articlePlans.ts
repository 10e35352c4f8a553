import type { ProductNames } from '@/core/productTexts';
import type { ItemReading, TestedItem } from './inspectionItems';

/** First and last pieces of a production run, which are inspected before it goes on. */
export interface ArticlePlan extends ProductNames {
  id?: string | number;
  /** "TESTING": inspected, and not good. */
  status?: 'WAIT' | 'TESTING' | 'TESTED';
  productId?: string | number;
  productName?: string | null;
  unitType?: string | null;
  firstTestNature?: 'FIRST_TEST' | 'TAIL_TEST' | 'ALL_TEST' | null;
  planNum?: number | string | null;
  productImg?: string | null;
  pic?: string | null;
  pic1?: string | null;
  regularSizeValue?: string | null;
  createDate?: string | number | null;
  /** What was read the last time, one reading for each item. */
  firstTestDetailEntityList?: (TestedItem & { result?: string | null })[] | null;
}

export interface ArticleResult {
  id: ArticlePlan['id'];
  status: 'TESTING' | 'TESTED';
  firstTestDetailEntityList: ItemReading[];
}
