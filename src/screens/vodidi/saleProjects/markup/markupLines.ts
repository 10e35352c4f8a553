import type { MarkedProduct, MarkupEntry, MarkupList } from '@/api/records/saleProjects/markups';
import type { SampleCustomer } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Amount } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';

/** The customer who pays more, and the warehouse of the goods. */
export interface MarkupScope {
  customer?: Chosen<SampleCustomer>;
  warehouseName?: Chosen<{ warehouseName: string }>;
}

/** Products, and how much more each unit of them costs. */
export interface MarkupForm {
  product?: { value?: Chosen<MarkedProduct>[] };
  orderNum?: Choice;
}

export interface MarkupLine {
  product: MarkedProduct;
  unitPrice: Amount;
  markup: string;
}

/** The values of the dialog. */
export interface Markups extends MarkupScope {
  lines: MarkupLine[];
}

export const codesOf = ({ product }: MarkupForm): string[] => (product?.value ?? []).map(({ productCode }) => productCode ?? '');

/** The unit of the markup: yuan for each unit of these products. */
export function markupUnit({ product }: MarkupForm): string {
  const units = new Set((product?.value ?? []).map(({ baseUnitName }) => baseUnitName));
  const [name] = units;
  return `元/${units.size === 1 && name ? name : '单位'}`;
}

/** The typed markup. Throws what is wrong with it. */
export function markupOf({ orderNum }: MarkupForm): string {
  const text = textOf(orderNum);
  if (!isNumber(text, { decimals: 2, from0: true })) throw '大于等于0,两位小数';
  return text;
}

/** The lines with the entered products. A product stands in one line, with its latest markup. */
export function addMarkups(lines: MarkupLine[], entered: MarkupForm): MarkupLine[] {
  const markup = markupOf(entered);
  const added = (entered.product?.value ?? []).map(({ label: _label, value: _value, ...product }) => ({
    product,
    unitPrice: product.price,
    markup,
  }));
  const all = new Map([...lines, ...added].map((line) => [line.product.productCode || line.product.productId, line]));
  return [...all.values()];
}

/** The price list as the server takes it. */
export function markupBody({ customer, warehouseName: warehouse, lines }: Markups, moduleId: number): MarkupEntry {
  if (!lines.length) throw '请添加商品后提交';
  return {
    purchaseEnterpriseId: customer?.companyId,
    purchaseCompanyName: customer?.companyName ?? '',
    purchaseCompanyShortName: customer?.shortname,
    warehouseId: warehouse?.value,
    warehouseName: warehouse?.warehouseName ?? '',
    moduleId,
    merchandiseList: lines.map(({ product, unitPrice, markup }) => ({
      productObject: product,
      merchandiseId: product.productId,
      merchandiseCode: product.productCode ?? '',
      productName: product.productName ?? '',
      unitPrice: unitPrice ?? '0',
      makeUpPrice: markup,
    })),
  };
}

export const linesOf = ({ merchandiseList }: MarkupList): MarkupLine[] =>
  (merchandiseList ?? []).map(({ merchandise, merchandiseId, merchandiseCode, unitPrice, makeUpPrice }) => ({
    product: { ...merchandise, productId: merchandiseId, productCode: merchandiseCode ?? '' },
    unitPrice: unitPrice ?? '0',
    markup: String(makeUpPrice ?? '0'),
  }));

/** An existing price list, as the dialog holds it. */
export function toMarkups(list: MarkupList): Markups {
  const { purchaseEnterpriseId: companyId, purchaseCompanyName: companyName, purchaseCompanyShortName: shortname } = list;
  const { warehouseId = '', storageWarehouse } = list;
  const warehouseName = storageWarehouse?.warehouseName ?? '';
  return {
    customer: { label: shortname || companyName || '', value: companyId ?? '', companyId, companyName, shortname },
    warehouseName: { label: warehouseName, value: warehouseId, warehouseName },
    lines: linesOf(list),
  };
}
