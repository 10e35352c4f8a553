import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { LineFact } from '@/components/form/EnteredLine';
import { getProductShowName, getUnitName, variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown, reckoned } from '@/core/unit/money';
import { shownQuantity, shownSum, withUnitName } from '@/vocabulary/quantities';

type QuantityOf = (item: StockInItem) => Amount;

export const itemsOf = ({ items }: StockInDocument): StockInItem[] => items ?? [];

export const quantityText = (item: StockInItem, quantityOf: QuantityOf): string => shownQuantity(quantityOf(item), getUnitName(item));

/** A line of a document as products are shown. */
export function stockInLine(item: StockInItem, quantityOf: QuantityOf): ProductLine {
  const picture = item.productImg || item.pic;
  return {
    ...variantOf(item),
    className: item.goodsName || item.className || '',
    stardName: item.specificationName || '',
    sizeName: item.dimension,
    materialName: item.material,
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    smallUnitName: getUnitName(item),
    quantity: quantityText(item, quantityOf),
    // What an inspector has sorted out stands beside the good part of the same product.
    productExtendList: [item.diameterRangeStr, item.lengthRangeStr, item.stockTypeMean].filter(
      (text): text is string => Boolean(text) && text !== '合格品',
    ),
  };
}

/** "合计：12.5" */
export const totalText = (doc: StockInDocument, summandOf: QuantityOf): string => `合计：${shownSum(itemsOf(doc).map(summandOf), 4)}`;

/** How much of a line has come in, good or not. A server may leave out the quantities of states that nobody has found. */
export const receivedQuantity = ({ qualifiedQuantity, scrapQuantity, defectiveQuantity }: StockInItem): Amount =>
  reckoned(unit.math.add, ...[qualifiedQuantity, scrapQuantity, defectiveQuantity].filter(isKnown));

/** Packs of no fixed quantity: how many, and what tells them from others. */
export const packingText = ({ storageIndefiniteInfoDTO: packing }: StockInItem): string =>
  packing ? getProductShowName([packing.packageCount, packing.customValve, packing.packageInfo]) : '';

/** What tells a line from others of the same product: its order, how its goods are packed, and how many are still to come in. */
export const lineFacts = (item: StockInItem): LineFact[] =>
  [
    { label: item.sourceRelationOrderTypeMean ?? '来源单号', value: item.sourceRelationOrderSn },
    { label: '包装', value: packingText(item) },
    { label: '未入库量', value: withUnitName(item.noInboundQuantity, item.unitName) },
  ].filter(({ value }) => value);

/** The order that a line comes from. */
export const sourceOrder = ({ sourceRelationOrderTypeMean, sourceRelationOrderSn }: StockInItem): string =>
  `${sourceRelationOrderTypeMean ?? ''}: ${sourceRelationOrderSn ?? ''}`;

export const manager = ({ clientName }: StockInDocument): string => (clientName ? `主管:${clientName}` : '');

export const madeAt = ({ createDate }: StockInDocument): string => unit.formatDate(createDate, 'YYYY-MM-DD HH:mm');
