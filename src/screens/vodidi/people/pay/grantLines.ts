import type { GrantLine } from '@/api/records/people/pay';
import type { StockedProduct } from '@/api/records/receiving/collarUse';
import type { ProductLine } from '@/components/card/KtProductItem';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

/** The values for one product of a department. */
export interface GrantForm {
  departmentName?: Choice;
  product?: Chosen<StockedProduct & Pick<GrantLine, 'productType'>>;
  planCount?: Choice;
}

/** A typed quantity. Throws what is wrong with it. */
export function planCountOf(text: string, unitType?: string): number {
  if (fitsQuantity(text, unitType)) return Number(text);
  throw isCounted(unitType) ? '数量：大于零11位以下的正整数' : '数量：大于零11位以下的数字(四位小数)';
}

/** The lines with the entered product. If the department has it already, its quantity grows. */
export function addGrant(lines: GrantLine[], { departmentName, product = {}, planCount }: GrantForm): GrantLine[] {
  const department = lastLevel(departmentName);
  const count = planCountOf(textOf(planCount), product.unitType);
  const same = lines.find(({ productId, departmentId }) => isSame(productId, product.productId) && isSame(departmentId, department?.value));
  if (same) return lines.map((line) => (line === same ? { ...line, planCount: unit.math.add(line.planCount, count) } : line));
  const { productId, productCode, productName, goodsName, className, brandName, stardName, modelName, colorName, gradeName } = product;
  const { unitId, unitName, unitType, productType, sourceProductId, sourceCompanyId, subjectId, subjectName, pic1 } = product;
  const line: GrantLine = {
    departmentId: department?.value,
    departmentName: department?.label ?? '',
    productId,
    productCode,
    productName,
    goodsName,
    className,
    brandName,
    stardName,
    modelName,
    colorName,
    gradeName,
    unitId,
    unitName,
    unitType,
    productType,
    sourceProductId,
    sourceCompanyId,
    subjectId,
    subjectName,
    productImg: pic1 ?? '',
    unitConversionJson: '',
    planCount: count,
  };
  return [...lines, line];
}

/** The lines as the server takes them. Of existing lines, only the id and the fields that may have changed are sent. */
export const sentLines = (lines: GrantLine[]): GrantLine[] =>
  lines.map((line) => {
    const { staffWealProductId, departmentId, departmentName, planCount, productCode, productName, productId, productType, unitName } =
      line;
    if (!staffWealProductId) return line;
    return { departmentId, departmentName, planCount, productCode, productName, productId, productType, unitName, staffWealProductId };
  });

export function shownGrant(line: GrantLine): ProductLine {
  const { productName, goodsName, className, productImg, departmentName, planCount, unitName } = line;
  return {
    ...line,
    className: productName || className || goodsName,
    picture: unit.getUploadUrl(productImg),
    quantity: `${planCount ?? '-'}${unitName ?? ''}`,
    expandList: [{ label: '部门名称', value: departmentName || '-' }],
  };
}
