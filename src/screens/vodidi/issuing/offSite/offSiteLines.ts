import type { OffSiteOrder, TransferBill, TransferLine } from '@/api/records/issuing/offSiteOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getDistinctProductName, getUnitName, type ProductNames } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { goodsName } from '@/stock/productLabel';
import { shownQuantity, shownSum } from '@/vocabulary/quantities';

interface Goods extends ProductNames {
  productName?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
}

/** What a line's dialogs call its goods. */
export const movedName = ({ productInfo, ...line }: TransferLine): string => goodsName({ ...line, ...productInfo });

const toLine = (goods: Goods, quantity: Amount): ProductLine => ({
  productName: getDistinctProductName(goods),
  picture: goods.productImg ? unit.getUploadUrl(goods.productImg) : undefined,
  productExtendList: [goods.diameterRangeStr, goods.lengthRangeStr].filter((text): text is string => Boolean(text)),
  quantity: shownQuantity(quantity, getUnitName(goods)),
});

/** A line of an order, with how much of it is in stock. */
export const orderedLine = ({ productInfo, orderQuantity, relationQuantity }: OffSiteOrder): ProductLine => ({
  ...toLine(productInfo ?? {}, orderQuantity),
  expandList: [{ label: '在库量', value: shownQuantity(relationQuantity) }],
});

export const linesOf = ({ transferItemBOList }: TransferBill): TransferLine[] => transferItemBOList ?? [];

type Counted = 'planQuantity' | 'outQuantity';

/** The lines of a transfer, with the quantity that is to be loaded, or the one that was. */
export const transferLines = (bill: TransferBill, counted: Counted): ProductLine[] =>
  linesOf(bill).map((line) => ({
    ...toLine({ ...line, ...line.productInfo }, line[counted]),
    billNo: `订单号：${line.orderSn ?? ''}`,
    expandList: [
      { label: '批号', value: line.batch || '-' },
      ...(counted === 'planQuantity' ? [{ label: '已装车量', value: shownQuantity(line.outQuantity) }] : []),
    ],
  }));

/** "合计：12.5" */
export const totalOf = (quantities: Amount[]): string => `合计：${shownSum(quantities)}`;
