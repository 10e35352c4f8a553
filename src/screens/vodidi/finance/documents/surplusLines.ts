import type { InventorySurplus, SurplusEntry, SurplusGoods, SurplusLine, SurplusSource } from '@/api/records/finance/inventorySurplus';
import type { ProductLine } from '@/components/card/KtProductItem';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isCounted, numberOf, quantityRule } from '@/vocabulary/quantities';
import { fail } from '../kit/amountForms';
import { isTooLong, tooLong } from './amounts';

export const surplusSources: { label: string; value: SurplusSource }[] = [
  { label: '供应商', value: 'SUPPLIER' },
  { label: '本公司', value: 'OUR_COMPANY' },
];

/** The origin of the goods, and the reason why there are more than in the books. */
export interface SurplusHead {
  source?: Choice;
  supplier?: Choice;
  reason?: Choice;
}

/** Goods, as they are entered. */
export interface EnteredSurplus {
  goodsInfo?: Chosen<SurplusGoods>;
  subjectName?: Choice;
  warehouseName?: Choice;
  taxUnit?: Choice;
  amount?: Choice;
}

/** Fields that a line takes over from its goods. */
const shared = [
  ...([
    'productName',
    'productId',
    'classId',
    'className',
    'brandId',
    'brandName',
    'gradeId',
    'gradeName',
    'stardId',
    'stardName',
  ] as const),
  ...(['modelId', 'modelName', 'colorId', 'colorName', 'baseUnitId', 'baseUnitName', 'unitType'] as const),
] satisfies (keyof SurplusLine & keyof SurplusGoods)[];

function quantityOf(text: string, unitType: SurplusGoods['unitType']): number {
  const quantity = isTooLong(text) ? undefined : numberOf(text, quantityRule(unitType));
  if (quantity !== undefined) return quantity;
  throw isCounted(unitType) ? '计划量请输入正整数且字符长度不能大于15位' : '计划量请输入最多保留四位小数的正数且字符长度不能大于15位';
}

function priceOf(text: string): number {
  if (isTooLong(text)) throw tooLong;
  return numberOf(text, { from0: true }) ?? fail('未税单价请输入不小于0的数字');
}

/** Whether two lines are one: the same goods with the same subject, warehouse and price. */
const isSameLine = (one: SurplusLine, other: SurplusLine): boolean =>
  (['productId', 'subjectId', 'wareHouseId', 'unitPrice'] as const).every((name) => isSame(one[name], other[name]));

/** The lines with the entered goods. Throws what is wrong with them. */
export function addSurplus(lines: SurplusLine[], entered: EnteredSurplus): SurplusLine[] {
  const { goodsInfo = {}, subjectName, warehouseName, taxUnit, amount } = entered;
  const checkAmount = quantityOf(textOf(amount), goodsInfo.unitType);
  const line: SurplusLine = {
    ...Object.fromEntries(shared.map((name) => [name, goodsInfo[name]])),
    imageUrl: goodsInfo.pic1,
    subjectId: subjectName?.value,
    subjectName: subjectName?.label,
    wareHouseId: warehouseName?.value,
    wareHouseName: warehouseName?.label,
    unitPrice: priceOf(textOf(taxUnit)),
    checkAmount,
  };
  const same = lines.find((each) => isSameLine(each, line));
  if (!same) return [...lines, line];
  return lines.map((each) => (each === same ? { ...each, checkAmount: unit.math.add(each.checkAmount, checkAmount) } : each));
}

/** The document as the server takes it. Throws what is missing. */
export function surplusBody({ head, lines }: Entered<SurplusHead, SurplusLine>): SurplusEntry {
  const { source, supplier } = head;
  const reason = textOf(head.reason);
  if (!source?.value) throw '请选择来源性质';
  if (source.value === 'SUPPLIER' && !supplier?.value) throw '请选择供应商名称';
  if (!reason) throw '请填写原因';
  return {
    sourceNature: source.value,
    inventorySurplusDetailDTOList: lines,
    reason,
    ...(source.value === 'SUPPLIER' && { customerId: supplier?.value, customerName: supplier?.label }),
  };
}

/** The document that is changed, as the dialog holds it. */
export const surplusEntered = (surplus: InventorySurplus): Entered<SurplusHead, SurplusLine> => ({
  head: {
    source: surplusSources.find(({ value }) => value === surplus.sourceNature),
    supplier: namedChoice(surplus.customerName, surplus.customerId),
    reason: knownText(surplus.reason),
  },
  lines: surplus.inventorySurplusDetailList ?? [],
});

const priceText = (price: SurplusLine['unitPrice']): string => (price ? `${unit.currency(price, { prefix: '' })}元` : '');
const quantityText = ({ checkAmount, baseUnitName }: SurplusLine): string => (checkAmount ? `${checkAmount}${baseUnitName ?? ''}` : '');

/** The facts of a line, apart from its goods. */
export const surplusFacts = (line: SurplusLine) => [
  { label: '科目名称', value: line.subjectName ?? '' },
  { label: '仓库名称', value: line.wareHouseName ?? '' },
  { label: '未税单价', value: priceText(line.unitPrice) },
  { label: '盘盈量', value: quantityText(line) },
];

/** A line as products are shown. */
export const shownSurplus = (line: SurplusLine): ProductLine => ({
  productName: line.productName,
  brandName: line.brandName,
  stardName: line.stardName,
  modelName: line.modelName,
  gradeName: line.gradeName,
  colorName: line.colorName,
  picture: unit.getUploadUrl(line.imageUrl),
  quantity: quantityText(line),
  expandList: surplusFacts(line).slice(0, 3),
});
