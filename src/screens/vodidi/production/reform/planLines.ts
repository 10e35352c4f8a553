import type { AgedProduct, ReformLine, ReformMaterial, ReformPlan, ReformPlanEntry, ReformProduct } from '@/api/records/production/reforms';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { firstFilled } from '@/core/firstFilled';
import { getBaseUnitName } from '@/core/productTexts';
import { type WithChosen, sentLines } from '@/stock/productLabel';
import { isNumber, quantityFault } from '@/vocabulary/quantities';

/** The new product and its quantity. */
export interface PlanHead {
  productName?: Chosen<ReformProduct>;
  quantity?: Choice;
}

/** The values for the next old product: the days in stock, the product and its quantity. */
export interface AgedValues {
  days?: Choice;
  restructureProductName?: Chosen<AgedProduct>;
  number?: Choice;
}

export interface MaterialValues {
  productName3?: Chosen<ReformProduct>;
  number3?: Choice;
}

export type AgedLine = ReformLine & WithChosen;
export type MaterialLine = ReformMaterial & WithChosen;

const isAmong = (lines: { productId?: unknown }[], { value }: Choice): boolean =>
  lines.some(({ productId }) => String(productId) === String(value));

/** The lines with one more old product. Throws why it cannot be added. */
export function addAged(lines: AgedLine[], values: AgedValues, { productName: target, quantity }: PlanHead): AgedLine[] {
  const { days, restructureProductName: product, number } = values;
  const [amount, warehouseTime] = [textOf(number), textOf(days)];
  if (!product?.value) throw '可改制产品信息不能为空';
  if (!amount) throw '改制量不能为空';
  if (getBaseUnitName(target) !== getBaseUnitName(product)) throw '不同单位 不能改制';
  const targetFault = quantityFault(textOf(quantity), target?.unitType, '改制入库量');
  if (targetFault) throw targetFault;
  if (!isNumber(warehouseTime, { decimals: 0 })) throw '超限期间请输入正整数';
  const fault = quantityFault(amount, product.unitType, '改制量', { wholes: [product.stockQuantity] });
  if (fault) throw fault;
  if (Number(amount) > (Number(product.stockQuantity) || 0)) throw '改制量不能大于超期库存量';
  if (isAmong(lines, product)) throw '可改制产品不能重复添加';
  const line = { productId: product.value, productName: product.label, quantity: amount, unitName: getBaseUnitName(product) };
  return [...lines, { ...line, warehouseTime, chosen: product }];
}

/** The lines with one more material. Throws why it cannot be added. */
export function addMaterial(lines: MaterialLine[], { productName3: material, number3 }: MaterialValues): MaterialLine[] {
  if (!material?.value) throw '请选择原材料信息';
  const quantity = textOf(number3);
  const fault = quantityFault(quantity, material.unitType, '用量');
  if (fault) throw fault;
  if (isAmong(lines, material)) throw '原材料信息不能重复添加';
  const line = { productId: material.value, productName: material.label, quantity, unitName: getBaseUnitName(material) };
  return [...lines, { ...line, chosen: material }];
}

/** The plan's product, as the dialog holds it. If the plan has no unit for it, it is that of the old products. */
export const targetOf = (plan: ReformPlan): Chosen<ReformProduct> => ({
  ...plan,
  label: plan.productName ?? '',
  value: plan.productId,
  baseUnitName: plan.itemList?.[0]?.unitName ?? plan.unitName,
});

export const materialsOf = ({ materialList, materialItemList }: ReformPlan): ReformMaterial[] =>
  firstFilled(materialList, materialItemList);

/** The plan as the server takes it. */
export function planBody({ productName, quantity }: PlanHead, lines: AgedLine[], materials: MaterialLine[]) {
  const { label: _label, value: _value, ...product } = productName ?? {};
  const body: Omit<ReformPlanEntry, 'moduleId'> = {
    ...product,
    productLogo: product.productLogo || product.primaryProduct || 'COMMON_PRODUCT',
    unitId: product.baseUnitId || product.unitId || '',
    unitName: product.baseUnitName || product.unitName || '',
    quantity: textOf(quantity),
    // The server expects these two values under both names.
    itemDTOList: sentLines(lines).map((line) => ({ ...line, days: line.warehouseTime, number: line.quantity })),
    materialList: sentLines(materials),
  };
  return body;
}
