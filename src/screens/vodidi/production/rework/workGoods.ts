import type { WorkProduct } from '@/api/records/production/rework';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName, getUnitName, withUnit } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { quantityFault, shownQuantity } from '@/vocabulary/quantities';

/** A product with the quantity that is worked on, or that came out. The server calls it `planNum`. */
export type WorkLine = WorkProduct & { quantity?: Amount };

export interface WorkEntry {
  product?: Chosen<WorkProduct>;
  planNum?: Choice;
}

/** The id of a product. In stock records it has another name. */
const idOf = ({ sourceProductId, productId }: WorkProduct): WorkProduct['productId'] => sourceProductId ?? productId;

/** What is wrong with a quantity. */
export const faultOf = ({ quantity, unitType }: WorkLine): string | undefined => quantityFault(String(quantity ?? ''), unitType, '数量：');

/** The lines with one more. Throws what is wrong with it. */
export function addGoods(lines: WorkLine[], { product, planNum }: WorkEntry): WorkLine[] {
  const { label: _label, value: _value, ...chosen } = product ?? {};
  const line: WorkLine = { ...chosen, productId: idOf(chosen), quantity: textOf(planNum) };
  const fault = faultOf(line);
  if (fault) throw fault;
  if (lines.some((each) => isSame(idOf(each), line.productId))) throw '不能重复添加';
  return [...lines, line];
}

/** The lines that were entered earlier, so that they can be changed. */
export const linesOf = (products?: WorkProduct[]): WorkLine[] =>
  (products ?? []).map((product) => ({ ...product, sourceProductId: product.productId, quantity: product.planNum }));

const names = [
  'productName',
  'productImg',
  'goodsId',
  'goodsName',
  'brandId',
  'brandName',
  'gradeId',
  'gradeName',
  'modelId',
  'modelName',
  'specificationId',
  'specificationName',
  'colorId',
  'colorName',
  'subjectId',
  'subjectName',
  'unitId',
  'unitName',
] as const satisfies (keyof WorkProduct)[];

/** The fields of a product that the server keeps, with its quantity. */
export const sentGoods = (line: WorkLine): WorkProduct => ({
  ...Object.fromEntries(names.map((name) => [name, line[name]])),
  planNum: line.quantity,
});

/** The name of a product in a picker. */
export const labelOf = (product: WorkProduct): string => withUnit(getDistinctProductName(product), product);

const pictureOf = ({ productImg, pic }: WorkProduct): string => unit.getUploadUrl(productImg || pic);

/** A line as products are shown. */
export const shownGoods = (line: WorkProduct, quantity: Amount = line.planNum): ProductLine => ({
  ...line,
  className: line.goodsName || line.className || line.productName,
  stardName: line.stardName || line.specificationName,
  sizeName: line.dimension || line.sizeValue,
  materialName: line.material,
  picture: pictureOf(line),
  smallUnitName: getUnitName(line),
  quantity: shownQuantity(quantity, getUnitName(line)),
});

/** A line as products are shown, without its quantity, which is typed beside it. */
export const enteredGoods = (line: WorkProduct): ProductLine => ({ productName: getDistinctProductName(line), picture: pictureOf(line) });
