import { getFormatShowName } from './unit/texts';

type Name = string | undefined;

/** The fields that name a product. Records of different origin hold the same thing under different names. */
export interface ProductNames {
  brandName?: Name;
  className?: Name;
  goodsName?: Name;
  stardName?: Name;
  specificationName?: Name;
  dimension?: Name;
  sizeValue?: Name;
  customBaseSize?: Name;
  modelName?: Name;
  material?: Name;
  textureName?: Name;
  customMateriaName?: Name;
  materialName?: Name;
  gradeName?: Name;
  colorName?: Name;
  baseUnitName?: Name;
  smallestUnitName?: Name;
  unitName?: Name;
}

/** What tells a product from others of its name and size. */
export const variantOf = ({ brandName, modelName, gradeName, colorName }: ProductNames = {}) => ({
  brandName,
  modelName,
  gradeName,
  colorName,
});

type Units = Pick<ProductNames, 'baseUnitName' | 'smallestUnitName' | 'unitName'> | undefined;

/** In what the product itself is counted, whatever it is packed in. */
export const getBaseUnitName = (product: Units): string => product?.baseUnitName || product?.smallestUnitName || product?.unitName || '';

/** In what a record counts its product. */
export const getUnitName = (counted: Units): string => counted?.unitName || getBaseUnitName(counted);

/** Behind a price: of what it is the price. "元/片" */
export const yuanPer = (unitName?: string): string => (unitName ? `元/${unitName}` : '元');

/** The non-empty parts, with a blank or another separator between them. */
export const getProductShowName = getFormatShowName;

/** Brand, goods, specification, size, model, material, grade and colour. */
export function getProductLabel(product: ProductNames | undefined): string {
  const names = product ?? {};
  return getProductShowName([
    names.brandName,
    names.goodsName || names.className,
    names.stardName || names.specificationName,
    names.dimension || names.sizeValue || names.customBaseSize,
    names.modelName,
    names.material || names.textureName || names.customMateriaName || names.materialName,
    names.gradeName,
    names.colorName,
  ]);
}

/** Brand, class, and in one string its measures with model, grade, colour and unit. */
export function getProductLabelWithUnit(product: ProductNames | undefined, { sign = ' ' } = {}): string {
  const names = product ?? {};
  const specification = `${names.stardName || names.specificationName || ''}${names.modelName ?? ''}`;
  const attributes = [specification, names.gradeName, names.colorName, getBaseUnitName(names)];
  return getProductShowName([names.brandName, names.className || names.goodsName, attributes.map((name) => name ?? '').join(' ')], sign);
}

/** The product's own name, or what makes it up; its packing is never part of it. */
export const getProductName = (product?: ProductNames & { productName?: Name }): string => product?.productName || getProductLabel(product);

/** With brand, size, grade and colour: where products are chosen and listed that may differ in nothing else. */
export const getFullProductName = (product?: ProductNames & { productName?: Name }): string =>
  getProductLabel({ ...product, goodsName: product?.productName || product?.goodsName });

/** The name with its size, where it does not hold that already. */
export function getProductSizeName(product?: ProductNames & { productName?: Name; customDriftSizeTwo?: Name }): string {
  const name = getProductName(product);
  const size = product?.customDriftSizeTwo || product?.sizeValue || product?.customBaseSize || product?.dimension || '';
  return name.includes(size) ? name : getProductShowName([name, size]);
}

/** The same with grade and colour, which products of one name may differ in alone. */
export const getProductVariantName = (product?: ProductNames & { productName?: Name }): string =>
  getProductShowName([getProductSizeName(product), product?.gradeName, product?.colorName]);

const dimensions: Record<string, string> = { RADIUS: '半径', LENGTH: '长', WIDTH: '宽', HIGH: '高', THICK: '厚' };

/** The dimensions that a size type such as LENGTH_WIDTH is made of. */
export const getSizeEnum = (sizeType?: Name): string[] => (sizeType ? sizeType.split('_').map((code) => dimensions[code] ?? code) : []);

/** A custom size with the names of its dimensions: "长20×宽30". A size that is not made of them stands as it is. */
export function getSize(names: string[], size?: Name | number): string {
  const text = String(size ?? '');
  const parts = text.split(/[*×]/);
  const isNamed = text && parts.length === names.length;
  return isNamed ? parts.map((part, index) => `${names[index]}${part.trim()}`).join('×') : text;
}
