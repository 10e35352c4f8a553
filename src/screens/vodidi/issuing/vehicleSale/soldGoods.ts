import type { VehicleSaleLine, VehicleStock } from '@/api/records/issuing/vehicleSales';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { shownQuantity } from '@/vocabulary/quantities';

type Goods = Partial<VehicleSaleLine> & VehicleStock;

/** The unit in which a product is counted: packs, if it is sold in packs. */
export const countedIn = (goods: Goods): string =>
  goods.packingUnitDTO ? (goods.packingUnitDTO.packingName ?? '') : getBaseUnitName(goods);

/** Goods from a vehicle as products are shown, whether they are on a bill or still being entered. */
export function soldGoods(goods: Goods): ProductLine {
  const { productName, className, brandName, startName, stardName, modelName, gradeName, colorName } = goods;
  const { picturePath, pic1, unitPrice, quantity } = goods;
  return {
    className: productName || className,
    brandName,
    stardName: startName ?? stardName,
    modelName,
    gradeName,
    colorName,
    picture: unit.getUploadUrl(picturePath ?? pic1),
    price: unitPrice,
    quantity: shownQuantity(quantity, countedIn(goods)),
  };
}
