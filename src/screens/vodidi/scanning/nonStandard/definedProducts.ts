import type { BarcodeJob, DefinedProduct, JobProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isCounted, isNumber } from '@/vocabulary/quantities';

/** The customer and the order, with the barcode job of one of its manufacture numbers. */
export interface Source {
  customerName?: Choice;
  orderNo?: Choice;
  orderNumber?: Chosen<BarcodeJob>;
}

/** A product that is being entered. */
export interface Entry {
  productInformation?: Chosen<JobProduct>;
  quantity?: Choice;
  codeType?: Choice;
}

export type Row = keyof Source | keyof Entry;

export const sourceRows = ['customerName', 'orderNo', 'orderNumber'] as const;
export const entryRows = ['productInformation', 'quantity', 'codeType'] as const;

/** The rows that a choice opens and closes, and those that it empties, since their values belong to the former choice. */
export const effects: { [Name in Row]?: { opens: readonly Row[]; closes?: readonly Row[]; clears: readonly Row[] } } = {
  customerName: { opens: ['orderNo'], closes: entryRows, clears: ['orderNo', 'orderNumber', ...entryRows] },
  orderNo: { opens: ['orderNumber'], clears: ['orderNumber', ...entryRows] },
  orderNumber: { opens: ['productInformation', 'quantity'], clears: entryRows },
  productInformation: { opens: ['codeType'], clears: ['codeType'] },
};

/** A product with the quantity as it was typed. */
type TypedProduct = DefinedProduct & { quantity: string };

export function toProduct({ productInformation, quantity, codeType }: Entry): TypedProduct {
  const { value: productId, label: productName, baseUnitName: unitName } = productInformation ?? {};
  return { productId, productName, quantity: String(quantity?.value ?? ''), unitBarcodeName: codeType?.value, unitName };
}

/** Why a product cannot be added to the others. */
export function productFault({ baseUnitType }: JobProduct, added: TypedProduct, products: DefinedProduct[]): string | undefined {
  const { productId, unitBarcodeName, quantity } = added;
  if (quantity.length > 11) return '数量11位以内';
  if (isCounted(baseUnitType) && !isNumber(quantity, { decimals: 0 })) return '数量请输入正整数';
  if (baseUnitType && !isCounted(baseUnitType) && !isNumber(quantity, { decimals: 4 })) return '数量为大于0且最大保留4位小数的值';
  const isThere = products.some(
    (product) =>
      String(product.productId) === String(productId) &&
      product.unitBarcodeName === unitBarcodeName &&
      Number(product.quantity) === Number(quantity),
  );
  return isThere ? '请勿重复添加' : undefined;
}

/** A definition as its dialog holds it. */
export const toSource = ({ customerId, customerName, orderNo, manufactureNo, barcodeJobId }: ProductDefinition): Source => ({
  customerName: { label: customerName ?? '', value: customerId },
  orderNo: { label: orderNo ?? '', value: orderNo },
  orderNumber: { label: manufactureNo ?? '', value: manufactureNo, barcodeJobId },
});

export const toDefinition = ({ customerName, orderNo, orderNumber }: Source, products: DefinedProduct[]): ProductDefinition => ({
  customerId: customerName?.value,
  customerName: customerName?.label,
  orderNo: orderNo?.value,
  manufactureNo: orderNumber?.value,
  barcodeJobId: orderNumber?.barcodeJobId,
  items: products.map(({ productId, quantity, unitBarcodeName, productName }) => ({ productId, quantity, unitBarcodeName, productName })),
});
