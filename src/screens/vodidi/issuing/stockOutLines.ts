import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import type { ProductLine } from '@/components/card/KtProductItem';
import { firstFilled } from '@/core/firstFilled';
import { variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';
import { shownQuantity, shownSum } from '@/vocabulary/quantities';

/** The lines of a document: those of a plan, or those that were issued. */
export const itemsOf = ({ storageOutPlanItemList, storageOutItemList, outItemList }: StockOutDocument): StockOutItem[] =>
  firstFilled(storageOutPlanItemList, storageOutItemList, outItemList);

/** A line as products are shown. Services only have a name. */
export function stockOutLine(item: StockOutItem, quantity: Amount): ProductLine {
  const { productImg, diameterRangeStr, lengthRangeStr, maintainName, brandName, unitName } = item;
  const shown = {
    picture: productImg ? unit.getUploadUrl(productImg) : undefined,
    productExtendList: [diameterRangeStr, lengthRangeStr].filter((text): text is string => Boolean(text)),
    quantity: shownQuantity(quantity, unitName),
  };
  if (maintainName) return { ...shown, className: maintainName };
  return {
    ...shown,
    ...variantOf(item),
    className: item.goodsName || item.className,
    stardName: item.specificationName,
    brandName: brandName === '无' ? '' : brandName,
    packageValue: item.packageName ?? '',
    sizeName: item.dimension,
    materialName: item.material,
  };
}

/** "合计：12.5" */
export const totalText = (doc: StockOutDocument, quantityOf: (item: StockOutItem) => Amount): string =>
  `合计：${shownSum(itemsOf(doc).map(quantityOf), 2)}`;

type Count = NonNullable<ProductLine['expandList']>[number];

/** "6 ( 3 × 2 桶 )": goods that are issued in one unit and shown in another. */
export function swapped(amount: Amount, { swapScale, unitName }: StockOutItem): string | undefined {
  if (!swapScale) return undefined;
  if (!isKnown(amount)) return '-';
  return `${unit.math.multiply(amount, swapScale)} ( ${amount} × ${swapScale} ${unitName ?? ''} )`;
}

const count = (label: string, field: 'outPlanCount' | 'untreadCount' | 'planCount' | 'offcut' | 'ullage') => (item: StockOutItem) => ({
  label,
  value: shownQuantity(item[field]),
});

/** Figures under a line of a detail. */
export const counts: Record<
  'issued' | 'returned' | 'cameBack' | 'planned' | 'lapsed' | 'offcut' | 'loss' | 'warehouse' | 'batch',
  (item: StockOutItem) => Count
> = {
  issued: count('出库量', 'outPlanCount'),
  returned: count('退回量', 'untreadCount'),
  /** The same of goods that have left, whatever unit they left in. */
  cameBack: (item) => ({ label: '退回量', value: swapped(item.untreadCount, item) ?? shownQuantity(item.untreadCount) }),
  planned: count('计划量', 'planCount'),
  lapsed: count('失效量', 'outPlanCount'),
  offcut: count('边角料', 'offcut'),
  loss: count('损耗量', 'ullage'),
  warehouse: ({ warehouseName }) => ({ label: '仓库名称', value: warehouseName ?? '' }),
  batch: ({ batchSet }) => ({ label: '批号', value: batchSet?.join(',') || '-' }),
};

/** What has left of a planned line, and what has come back and is to leave again. Without them it looks untouched, or done. */
export const movedSoFar = (item: StockOutItem): ProductLine => ({
  expandList: [
    ...(Number(item.outPlanCount) > 0 ? [counts.issued(item)] : []),
    ...(Number(item.untreadCount) > 0 ? [counts.returned(item)] : []),
  ],
});
