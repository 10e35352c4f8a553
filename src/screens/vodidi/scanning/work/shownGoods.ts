import type { ScannedGoods } from '@/api/records/scanning/scanning';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { getFormatShowName } from '@/core/unit/texts';
import { type ScannedLine, totalOf } from './lines';
import { shownQuantity, shownSum } from '@/vocabulary/quantities';

/** Scanned goods as products are shown. */
export const showGoods = (
  line: ScannedGoods & { quantity?: Amount },
  billNo: string,
  facts: ProductLine['expandList'] = [],
): ProductLine => ({
  brandName: line.brandName,
  className: line.goodsName || line.className || line.productName,
  stardName: line.specificationName,
  modelName: getFormatShowName([line.dimension, line.modelName]),
  colorName: getFormatShowName([line.material, line.colorName]),
  picture: line.productImg ? unit.getUploadUrl(line.productImg) : undefined,
  productExtendList: [line.diameterRangeStr, line.lengthRangeStr].filter((text): text is string => Boolean(text)),
  quantity: shownQuantity(line.quantity, line.unitName),
  billNo,
  expandList: facts,
});

/** "共：24": the total of moved goods. */
export const movedTotal = (quantities: Amount[]): string => `共：${shownSum(quantities)}`;

/** "共24片商品" */
export const goodsTotal = (lines: readonly ScannedLine[]): string => `共${totalOf(lines)}${lines[0]?.unitName || '单位'}商品`;

/** The codes by which goods were read, and how many packs had them. */
export const codeFacts = (
  codes: readonly string[] | undefined,
  count: Amount,
  packName?: string,
): NonNullable<ProductLine['expandList']> => [
  { label: '包装码', value: codes?.[0] ?? '--', all: codes && codes.length > 1 ? codes.join('\n') : undefined },
  { label: '数量', value: shownQuantity(count, packName) },
];
