import type { ArrivalNeed } from '@/api/records/purchasing/purchaseNeeds';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';

/** The needed goods with their quantity. */
export const neededLine = (need: Pick<ArrivalNeed, 'productName' | 'pic1' | 'quantity' | 'unitName'>): ProductLine => ({
  productName: getDocumentProductName(need) || '-',
  picture: unit.getUploadUrl(need.pic1),
  quantity: need.quantity ? `${need.quantity}${need.unitName ?? ''}` : undefined,
});
