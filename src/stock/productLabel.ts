import { getProductLabel, type ProductNames } from '@/core/productTexts';

/** What a look-up calls a product. */
export const productLabel = (row: ProductNames & { productAttributes?: string | null; productName?: string | null }): string =>
  getProductLabel(row) || row.productAttributes || row.productName || '';
