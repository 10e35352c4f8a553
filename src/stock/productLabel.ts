import { factsOf, getDistinctProductName, getProductShowName, type ProductNames, type ProductRecord } from '@/core/productTexts';

/** What a look-up calls a product. */
export const productLabel = ({ productName, ...row }: ProductNames & { productAttributes?: string; productName?: string }): string =>
  getDistinctProductName(row) || row.productAttributes || productName || '';

/** What a line holds while it is entered: the product as it was chosen tells it from others of the same name, and isn't sent. */
export interface WithChosen {
  chosen?: ProductRecord;
}

/** What an entered line calls its product. */
export const enteredName = ({ chosen, ...line }: WithChosen & ProductRecord): string => getDistinctProductName(chosen ?? line);

/** Entered lines as they are sent. */
export const sentLines = <Line extends WithChosen>(lines: Line[]): Omit<Line, 'chosen'>[] =>
  lines.map(({ chosen: _chosen, ...line }) => line);

/** What goods of one grade are called. Some of a product may never have been graded. */
export const gradeLabel = ({ diameterRangeStr, lengthRangeStr }: { diameterRangeStr?: string; lengthRangeStr?: string }): string =>
  [diameterRangeStr, lengthRangeStr].filter(Boolean).join(' ') || '未分组';

interface NamedGoods extends ProductNames {
  productName?: string;
  stockTypeMean?: string;
}

/** The name of a line's goods, with what tells it from others of the same product: the facts on its card, and what inspectors found. */
export function goodsName({ productName = '', stockTypeMean, ...goods }: NamedGoods): string {
  const facts = [...factsOf(goods), stockTypeMean].filter((fact) => fact !== '无' && !productName.includes(fact ?? ''));
  // A grade can be called as what inspectors found.
  return getProductShowName([...new Set([productName, ...facts])]);
}
