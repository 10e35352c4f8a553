import type { TransferItem } from '@/api/records/issuing/transfers';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unsaidFacts } from '@/core/productTexts';
import { unit } from '@/core/unit';

/** The goods of a transfer's line, as products are shown. */
export function shownProduct(item: TransferItem): ProductLine {
  const { productName, className, diameterRangeStr, lengthRangeStr, productImg, pic } = item;
  const picture = productImg || pic;
  const name = productName || className || '';
  return {
    className: name,
    stardName: unsaidFacts(item, name),
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    productExtendList: [diameterRangeStr, lengthRangeStr].filter((text): text is string => Boolean(text)),
  };
}
