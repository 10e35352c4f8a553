import type { TransferItem } from '@/api/records/issuing/transfers';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';

/** The goods of a transfer's line, as products are shown. */
export function shownProduct(item: TransferItem): ProductLine {
  const { productName, className, specificationName, stardName, diameterRangeStr, lengthRangeStr, productImg, pic } = item;
  const picture = productImg || pic;
  const name = productName || className || '';
  const measure = specificationName || stardName || '';
  return {
    className: name,
    // Many names end with the measure already.
    stardName: name.endsWith(measure) ? '' : measure,
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    productExtendList: [diameterRangeStr, lengthRangeStr].filter((text): text is string => Boolean(text)),
  };
}
