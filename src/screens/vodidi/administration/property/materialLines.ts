import type { UpkeepMaterial, MaterialLine } from '@/api/records/administration/upkeep';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isNumber, quantityFault } from '@/vocabulary/quantities';

/** One product, as it is entered. */
export interface MaterialForm {
  product?: Chosen<UpkeepMaterial>;
  planNum?: Choice;
}

/** Fields that a line takes over from its product. */
const shared = [
  'classId',
  'brandId',
  'brandName',
  'gradeName',
  'gradeId',
  'stardName',
  'modelName',
  'modelId',
  'colorId',
  'colorName',
  'productName',
  'productId',
  'productCode',
] as (keyof MaterialLine & keyof UpkeepMaterial)[];

const toLine = (product: Chosen<UpkeepMaterial>, planNum: string): MaterialLine => ({
  ...Object.fromEntries(shared.map((name) => [name, product[name] ?? ''])),
  goodsName: product.className ?? '',
  specificationName: product.stardName ?? '',
  productImg: product.pic1 ?? '',
  unitName: product.baseUnitName ?? '',
  unitId: product.baseUnitId ?? '',
  unitType: product.unitType,
  planNum,
});

/** The lines with the entered product. If it is listed already, its quantity grows. Throws what is wrong with it. */
export function addMaterial(lines: MaterialLine[], { product = {}, planNum }: MaterialForm): MaterialLine[] {
  const quantity = textOf(planNum);
  const fault = quantityFault(quantity, product.unitType, '数量：');
  if (fault) throw fault;
  const same = lines.find(({ productId }) => isSame(productId, product.productId));
  if (!same) return [...lines, toLine(product, quantity)];
  return lines.map((line) => (line === same ? { ...line, planNum: unit.math.add(line.planNum, quantity) } : line));
}

/** The line with another quantity. Throws if the text is no valid one. */
export function changeQuantity(line: MaterialLine, text: string): MaterialLine {
  const planNum = text.trim();
  if (!isNumber(planNum, { from0: true })) throw '计划量只能输入数字';
  const fault = quantityFault(planNum, line.unitType, '数量：');
  if (fault) throw fault;
  return { ...line, planNum };
}

/** A line as products are shown: with the planned quantity, and after the approval with the one that was issued. */
export function shownMaterial(line: MaterialLine, state: string): ProductLine {
  const isTaken = !['ALREADY_REJECT', 'WAIT_SUBMIT', 'WAIT', 'CANCEL'].includes(state);
  const quantity = isTaken ? unit.math.subtract(line.outStorageNum, line.backNum) : Number(line.planNum ?? 0);
  return {
    ...line,
    className: line.productName || line.goodsName,
    stardName: line.specificationName,
    smallUnitName: line.unitName,
    picture: unit.getUploadUrl(line.productImg),
    quantityLabel: isTaken ? '领用量' : '计划量',
    quantity: `${quantity}${line.unitName ?? ''}`,
  };
}
