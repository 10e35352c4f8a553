import type { VehicleSaleLine, VehicleStock } from '@/api/vehicleSales';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';

type Goods = Partial<VehicleSaleLine> & VehicleStock;

/** Goods from a vehicle as products are shown, whether they are on a bill or still being entered. */
export function soldGoods(goods: Goods): ProductLine {
  const { productName, className, brandName, startName, stardName, modelName, gradeName, colorName } = goods;
  const { picturePath, pic1, unitPrice, quantity, unitName, baseUnitName } = goods;
  return {
    className: productName || className,
    ...{ brandName, stardName: startName ?? stardName, modelName, gradeName, colorName },
    picture: unit.getUploadUrl(picturePath ?? pic1 ?? ''),
    price: unitPrice,
    quantity: `${quantity ?? 0}${baseUnitName ?? unitName ?? ''}`,
  };
}
