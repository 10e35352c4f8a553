import { isYes } from '@/core/flags';
import type {
  CollarUse,
  CollarUseEntry,
  CollarUseLine,
  CollarUseSource,
  Recipient,
  StockedProduct,
} from '@/api/records/receiving/collarUse';
import { labelOf } from '@/components/form/entries';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { fitsQuantity, isCounted, shownQuantity } from '@/vocabulary/quantities';

export const collarUseTypes: Choice[] = [
  { label: '生产领用', value: 'PRODUCTION' },
  { label: '办公领用', value: 'OFFICE' },
  { label: '研发领用', value: 'RESEARCH' },
  { label: '其他领用', value: 'OTHER' },
];

/** Who gets the goods, and for which document. */
export interface Selected {
  department?: Choice;
  staffName?: Chosen<Recipient>;
  sourceNum?: Chosen<CollarUseSource>;
}

/** One product, as it is entered. */
export interface EnteredProduct {
  product?: Chosen<StockedProduct>;
  type?: Choice;
  planNum?: Choice;
}

/** What the dialog hands over. */
export type Entry = Entered<Selected, CollarUseLine>;

/** Fields that a line takes over from its product. */
const shared = [
  'productName',
  'productCode',
  'goodsId',
  'goodsName',
  'brandId',
  'brandName',
  'gradeId',
  'gradeName',
  'modelId',
  'modelName',
  'colorId',
  'colorName',
  'unitId',
  'unitName',
  'unitType',
  'sourceCompanyId',
  'subjectId',
  'subjectName',
] as const satisfies (keyof CollarUseLine & keyof StockedProduct)[];

function toLine(product: Chosen<StockedProduct>, type: string, planQuantity: number): CollarUseLine {
  const { value: productId, quantity, price, pic1, stardId, stardName } = product;
  return {
    ...Object.fromEntries(shared.map((name) => [name, product[name] ?? ''])),
    productId,
    type,
    planQuantity,
    price,
    imgUrl: pic1 ?? '',
    specificationId: stardId ?? '',
    specificationName: stardName ?? '',
    inventoryPlanQuantity: Number(quantity) || 0,
  };
}

/** The lines with the entered product, or the fault that keeps it out. A product stands under one type only. */
export function addCollarUseLine(lines: CollarUseLine[], { product = {}, type, planNum }: EnteredProduct): CollarUseLine[] {
  const { unitType } = product;
  const quantity = String(planNum?.value ?? '');
  if (!fitsQuantity(quantity, unitType)) {
    throw isCounted(unitType) ? '数量：大于零11位以下的正整数' : '数量：大于零11位以下的数字(四位小数)';
  }
  const same = lines.find(({ productId }) => String(productId) === String(product.value));
  if (same && same.type !== type?.value) throw '物料信息已存在类型';
  if (!same) return [...lines, toLine(product, type?.value, Number(quantity))];
  return lines.map((line) => (line === same ? { ...line, planQuantity: unit.math.add(line.planQuantity, quantity) } : line));
}

/** An existing requisition, as the dialog holds it. `stock` says what is on hand by now. */
export function toEntry(requisition: CollarUse, stock: StockedProduct[]): Entry {
  const { departmentId, departmentName, staffId, staffName, sourceNum, sourceNumId, sourceType, items } = requisition;
  const onHand = (line: CollarUseLine): number =>
    Number(stock.find(({ sourceProductId }) => String(sourceProductId) === String(line.productId))?.quantity) || 0;
  return {
    head: {
      ...(departmentId && { department: { label: departmentName ?? '', value: departmentId } }),
      ...(staffId && { staffName: { label: staffName ?? '', value: staffId, staffName, departmentId, departmentName } }),
      ...(sourceNumId && { sourceNum: { label: sourceNum ?? '', value: sourceNumId, sourceType } }),
    },
    lines: (items ?? []).map((line) => ({ ...line, inventoryPlanQuantity: onHand(line) })),
  };
}

/** A requisition as the server takes it. Throws what is missing. */
export function collarUseBody({ head, lines }: Entry): CollarUseEntry {
  const { department, staffName: person, sourceNum } = head;
  if (!lines.length) throw '请添加货品信息';
  if (!person?.value) throw '请选择领用人';
  return {
    // Staff are searched by their department, and may not name it themselves.
    departmentId: person.departmentId ?? department?.value ?? '',
    departmentName: person.departmentName ?? department?.label ?? '',
    staffId: person.value,
    staffName: person.staffName ?? person.label,
    item: lines,
    ...(sourceNum?.value && { sourceNum: sourceNum.label, sourceNumId: sourceNum.value, sourceType: sourceNum.sourceType }),
  };
}

/** A line as products are shown. */
export function shownLine(line: CollarUseLine): ProductLine {
  if (isYes(line.confidential)) return { className: line.productName };
  const { goodsName, className, productName, specificationName, stardName, planQuantity, type } = line;
  return {
    ...line,
    className: goodsName || className || productName,
    stardName: specificationName || stardName,
    smallUnitName: getUnitName(line),
    picture: unit.getUploadUrl(line.productImg || line.imgUrl),
    packageValueList: line.packageName,
    quantity: shownQuantity(planQuantity, getUnitName(line)),
    expandList: [{ label: '类型', value: labelOf(collarUseTypes, type) }],
  };
}
