import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { ItemReading, TestedItem } from './inspectionItems';

/** First and last pieces of a production run, which are inspected before it goes on. */
export interface ArticlePlan extends ProductNames {
  id?: Id;
  /** "TESTING": the pieces were inspected, and have failed. */
  status?: 'WAIT' | 'TESTING' | 'TESTED';
  productId?: Id;
  productName?: string;
  unitType?: string;
  firstTestNature?: 'FIRST_TEST' | 'TAIL_TEST' | 'ALL_TEST';
  planNum?: Amount;
  productImg?: string;
  pic?: string;
  pic1?: string;
  regularSizeValue?: string;
  createDate?: WrittenDate;
  /** The readings of the last inspection, one for each item. */
  firstTestDetailEntityList?: (TestedItem & { result?: string })[];
}

export interface ArticleResult {
  id: ArticlePlan['id'];
  status: 'TESTING' | 'TESTED';
  firstTestDetailEntityList: ItemReading[];
}
