import type { BarcodeJob, DefinedProduct, JobProduct, ProductDefinition } from '@/api/records/scanning/productDefinitions';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isCounted, isNumber } from '@/vocabulary/quantities';

/** The customer and the order, with the barcode job of one of its manufacture numbers. */
export interface Source {
  customerName?: Choice;
  orderNo?: Choice;
  orderNumber?: Chosen<BarcodeJob>;
  /** The customer's barcode jobs, which say what can be chosen below. */
  jobs?: BarcodeJob[];
}

/** A product that is being entered. */
export interface Entry {
  productInformation?: Chosen<JobProduct>;
  quantity?: Choice;
  codeType?: Choice;
}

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

/** The products with the entered one. Throws why it cannot be added. */
export function addProduct(products: DefinedProduct[], entry: Entry): DefinedProduct[] {
  const product = toProduct(entry);
  const fault = productFault(entry.productInformation ?? {}, product, products);
  if (fault) throw fault;
  return [...products, product];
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
