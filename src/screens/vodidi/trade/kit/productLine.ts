import type { TradeProduct } from '@/api/records/trade/foreignTrade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';

/** A quantity with its unit. Empty if it is unknown. */
export const quantityText = (quantity: Amount, unitName?: string): string =>
  (quantity ?? '') === '' ? '' : `${quantity}${unitName ?? ''}`;

/** A product as cards show it. Records of foreign trade have several names for the same field. */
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
