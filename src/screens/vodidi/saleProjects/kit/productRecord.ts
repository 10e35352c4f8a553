import { call, type Id } from '@/api/endpoint';
import { product } from '@/api/product';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { readPage } from '@/components/list/readPage';
import { isSame } from '@/core/trees';
import type { Page } from '@/documents/operation';

/** The product that a document names. Its record has more fields than the document, such as the type of its unit. */
export async function productRecord(productId: Id | undefined, { read }: Page): Promise<SampleProduct | undefined> {
  const query = { currentPage: 1, pageSize: 20, excludeFixedAssets: true, status: 'Enable', productId } as const;
  const { rows } = readPage(await read(call(product.getDealListTwo, query)));
  return rows.find((found) => isSame(found.productId, productId));
}

/** Adds to a document the type of its product's unit: pieces, or a measure. */
export async function withUnitType<Row extends { unitType?: string }>(row: Row, productId: Id | undefined, page: Page): Promise<Row> {
  if (row.unitType || !productId) return row;
  return { ...row, unitType: (await productRecord(productId, page))?.unitType };
}
