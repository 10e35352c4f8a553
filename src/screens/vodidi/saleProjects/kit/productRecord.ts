import { call, type Id } from '@/api/endpoint';
import { product } from '@/api/product';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { readPage } from '@/components/list/readPage';
import { isSame } from '@/core/trees';
import type { Page } from '@/documents/operation';

/** The product that a document names. It knows more than the document, the unit's kind for example. */
export async function productRecord(productId: Id | undefined, { read }: Page): Promise<SampleProduct | undefined> {
  const query = { currentPage: 1, pageSize: 20, excludeFixedAssets: true, status: 'Enable', productId } as const;
  const { rows } = readPage(await read(call(product.getDealListTwo, query)));
  return rows.find((found) => isSame(found.productId, productId));
}

/** A document that says how its product is counted: in pieces, or by measure. */
export async function withUnitType<Row extends { unitType?: string }>(row: Row, productId: Id | undefined, page: Page): Promise<Row> {
  if (row.unitType || !productId) return row;
  return { ...row, unitType: (await productRecord(productId, page))?.unitType };
}
