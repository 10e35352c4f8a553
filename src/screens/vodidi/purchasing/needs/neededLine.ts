import type { ArrivalNeed } from '@/api/records/purchasing/purchaseNeeds';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';

/** What is needed, and how much of it. */
export const neededLine = (need: Pick<ArrivalNeed, 'productName' | 'pic1' | 'quantity' | 'unitName'>): ProductLine => ({
  productName: getDocumentProductName(need) || '-',
  picture: unit.getUploadUrl(need.pic1),
  quantity: need.quantity ? `${need.quantity}${need.unitName ?? ''}` : undefined,
});
