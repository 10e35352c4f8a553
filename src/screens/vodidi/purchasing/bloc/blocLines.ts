import type { BlocLine } from '@/api/records/purchasing/blocPurchases';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

export interface BlocValues {
  productId?: Chosen<SampleProduct>;
  planPurchaseQuantity?: Choice;
}

const counted = '计划采购量应该大于零11位以下的正整数';
const measured = '计划采购量应该大于零11位以下的数字(最多四位小数)';

const faultOf = ({ unitType, planPurchaseQuantity }: BlocLine): string | undefined => {
  if (fitsQuantity(String(planPurchaseQuantity ?? ''), unitType)) return undefined;
  return isCounted(unitType) ? counted : measured;
};

/** The line with another quantity. Throws what is wrong with the quantity. */
export function withQuantity(line: BlocLine, planPurchaseQuantity: string): BlocLine {
  const changed = { ...line, planPurchaseQuantity };
  const fault = faultOf(changed);
  if (fault) throw fault;
  return changed;
}

/** The lines with one more. If the product is listed already, its quantity grows. Throws what is wrong. */
export function addLine(lines: BlocLine[], { productId: product, planPurchaseQuantity }: BlocValues): BlocLine[] {
  if (!product?.value) throw '商品信息不能为空';
  if (!textOf(planPurchaseQuantity)) throw '计划采购量不能为空';
  const line = withQuantity(product, textOf(planPurchaseQuantity));
  if (!lines.some(({ value }) => isSame(value, line.value))) return [...lines, line];
  const sum = (before: BlocLine): string => String(unit.math.add(before.planPurchaseQuantity ?? 0, line.planPurchaseQuantity ?? 0));
  return lines.map((each) => (isSame(each.value, line.value) ? { ...each, planPurchaseQuantity: sum(each) } : each));
}

/** Throws what is wrong with the quantities, which can be changed in the list. Faults of goods in pieces come first. */
export function checkLines(lines: BlocLine[]): void {
  if (!lines.length) throw '请先添加商品信息！ ';
  const faults = lines.map(faultOf);
  const fault = [counted, measured].find((text) => faults.includes(text));
  if (fault) throw fault;
}
