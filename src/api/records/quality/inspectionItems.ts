import type { Amount } from '@/core/unit/money';
/** One item of the standard by which a product is inspected. */
export interface InspectionItem {
  /** 定量: a number is measured. 定性: one text out of a few is chosen. */
  targetType?: string;
  /** Only for items that are measured: a dimension of the product, or something else. */
  sizeType?: 'DIMENSIONAL' | 'NON_DIMENSIONAL';
  project?: string;
  target?: string;
  /** The texts from which one is chosen. */
  targetList?: string[];
  symbol?: string;
  standardValue?: Amount;
  /** The allowed deviation, with the symbol "±". */
  floatValue?: Amount;
}

type Named = Pick<InspectionItem, 'targetType' | 'sizeType' | 'project' | 'target'>;

/** An item with all its readings. */
export interface TestedItem extends Named {
  /** Only for a first or last article: set if the item has failed. */
  colour?: string;
  avgResult?: Amount;
  purchaseTestedItemBOList?: { result?: string }[];
}

/** One reading of one item, as the server takes it. */
export interface ItemReading extends Named {
  result: string;
  colour?: string;
  /** The average of all readings of a measured item. */
  avgResult?: number;
}
