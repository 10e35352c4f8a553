import type { OfferedProduct } from '@/api/records/purchasing/demands';
import type { ReformedProduct, ReformProducts, ReformSetting } from '@/api/records/afterSale/reformSettings';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { isNumber } from '@/vocabulary/quantities';

/** Products, and those into which they can be made. */
export interface Reform {
  products: OfferedProduct[];
  reformed: ReformedProduct[];
}

export type ChosenProduct = Chosen<OfferedProduct>;

const isAmong = (products: OfferedProduct[], { productId }: OfferedProduct): boolean =>
  products.some((product) => isSame(product.productId, productId));

/** The record of a chosen product, without the picker's fields. */
const recordOf = ({ label: _label, value, ...product }: ChosenProduct): OfferedProduct => ({ ...product, productId: value });

/** The setting with one more product. Throws why it cannot be added. */
export function addProduct(reform: Reform, chosen: ChosenProduct): Reform {
  const product = recordOf(chosen);
  if (isAmong(reform.products, product)) throw '产品信息不能重复添加';
  if (isAmong(reform.reformed, product)) throw '产品信息和可改制产品信息不能一致';
  return { ...reform, products: [...reform.products, product] };
}

/** The setting with one more product into which the others can be made. Throws why it cannot be added. */
export function addReformed(reform: Reform, chosen: ChosenProduct, days?: Choice): Reform {
  const product = recordOf(chosen);
  if (isAmong(reform.reformed, product)) throw '可改制产品信息不能重复添加';
  if (isAmong(reform.products, product)) throw '产品信息和可改制产品信息不能一致';
  const warehouseTime = textOf(days);
  if (!isNumber(warehouseTime, { decimals: 0, most: 9999 })) throw '入库时间请输入1到9999的整数';
  return { ...reform, reformed: [...reform.reformed, { ...product, warehouseTime }] };
}

export const toReform = (setting: ReformSetting = {}): Reform => ({
  products: setting.orderProductReformAttributeMainItemSaveDtoList ?? [],
  reformed: setting.orderProductReformAttributeItemSaveDtoList ?? [],
});

/** The setting as the server takes it. Throws what is missing. */
export function reformBody({ products, reformed }: Reform): ReformProducts {
  if (!products.length || !reformed.length) throw '请添加产品信息和可改制产品信息';
  return { orderProductReformAttributeMainItemSaveDtoList: products, orderProductReformAttributeItemSaveDtoList: reformed };
}
