import type { TradeProduct } from '@/api/records/trade/foreignTrade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';

/** How much there is of a product; nothing where nobody has said so yet. */
export const quantityText = (quantity: Amount, unitName?: string): string =>
  (quantity ?? '') === '' ? '' : `${quantity}${unitName ?? ''}`;

/** What a card says of a product. Records of foreign trade have the same thing under several names. */
export const productLine = (product: TradeProduct): ProductLine => ({
  productName: product.productName || product.className,
  brandName: product.productBrand || product.brandName,
  stardName: product.productSpecification || product.stardName,
  sizeName: product.sizeValue || product.regularSizeValue || product.productRegularSizeValue,
  modelName: product.productModel || product.modelName,
  materialName: product.materialName || product.productMaterial,
  gradeName: product.productGrade || product.gradeName,
  colorName: product.productColor || product.colorName,
  picture: unit.getUploadUrl(product.productImg || product.pic || product.pic1),
});
