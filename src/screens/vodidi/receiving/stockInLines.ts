import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { type StockInItem, type StockInPlan, itemsOf } from './stockInRecords';
import type { StockInSource, StockInTab } from './stockInTabs';

/** A line of a document as products are shown. */
export function stockInLine(
  item: StockInItem,
  plan: StockInPlan,
  tab: StockInTab,
  { lineOf }: StockInSource,
  quantityOf = tab.quantityOf,
): ProductLine {
  const picture = item.productImg || item.pic;
  const smallUnitName = item.unitName || item.baseUnitName || '';
  return {
    className: item.goodsName || item.className || '',
    stardName: item.specificationName || '',
    sizeName: item.dimension ?? undefined,
    materialName: item.material ?? undefined,
    picture: picture && unit.getUploadUrl(picture),
    smallUnitName,
    quantity: `${quantityOf(item) ?? 0}${smallUnitName}`,
    productExtendList: [item.diameterRangeStr, item.lengthRangeStr].filter((text) => text !== undefined),
    check: item.check,
    ...lineOf?.(item, plan, tab),
  };
}

/** "合计：12.5" */
export function totalText(plan: StockInPlan, { quantityOf, summandOf = quantityOf }: StockInTab, detailQuantityOf = summandOf): string {
  const sum = unit.math.add(...itemsOf(plan).map((item): Amount => detailQuantityOf(item)));
  return `合计：${Number(unit.currency(sum, { prefix: '', fixed: 4 }))}`;
}

/** The document's number under its name. */
export function documentText(plan: StockInPlan, { documentOf }: StockInTab): string {
  const [caption, number] = documentOf(plan);
  return `${caption ?? ''}:  ${number ?? ''}`;
}

/** The order that a line comes from. */
export const sourceOrder = ({ sourceRelationOrderTypeMean, sourceRelationOrderSn }: StockInItem): string =>
  `${sourceRelationOrderTypeMean ?? ''}: ${sourceRelationOrderSn ?? ''}`;

export const manager = ({ clientName }: StockInPlan): string => (clientName ? `主管:${clientName}` : '');

export const madeAt = ({ createDate }: StockInPlan): string => (createDate ? unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') : '');
