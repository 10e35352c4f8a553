import { getProductLabel, type ProductNames } from '@/core/productTexts';

/** What a look-up calls a product. */
export const productLabel = (row: ProductNames & { productAttributes?: string; productName?: string }): string =>
  getProductLabel(row) || row.productAttributes || row.productName || '';
