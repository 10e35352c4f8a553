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
  customDriftSizeTwo?: Name;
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

type Named = ProductNames & { productName?: Name };

/** Any record that may name a product. */
export type ProductRecord = Named & { productCode?: Name; materialCode?: Name };

/** What a name says already isn't repeated behind it. */
const unsaidIn = (name: string, part: Name): Name => (` ${name} `.includes(` ${part} `) ? '' : part);

/**
 * A product with all that may tell it from another one: in pickers, and wherever several stand side by side. What its name says
 * already isn't repeated.
 */
export function getDistinctProductName(product: Named = {}): string {
  const name = product.productName || product.goodsName || product.className || '';
  const unsaid = (part: Name): Name => unsaidIn(name, part);
  return getProductShowName([
    unsaid(product.brandName),
    name,
    unsaid(product.stardName || product.specificationName),
    unsaid(product.customDriftSizeTwo || product.dimension || product.sizeValue || product.customBaseSize),
    unsaid(product.modelName),
    unsaid(product.material || product.textureName || product.customMateriaName || product.materialName),
    unsaid(product.gradeName),
    unsaid(product.colorName),
  ]);
}

/** A name with the unit, where products may differ in that alone. */
export const withUnit = (name: string, product: Units): string => getProductShowName([name, unsaidIn(name, getBaseUnitName(product))]);

/** What else a record says of a product, where another one has the same name: what makes it up, its unit and its code. */
export function getDistinction(product: ProductRecord, name = ''): string {
  const whole = getDistinctProductName({ ...product, productName: name });
  const rest = whole.replace(name, '').replace(/\s+/g, ' ').trim();
  return getProductShowName([rest, getUnitName(product), product.productCode ?? product.materialCode]);
}

/** What documents call a product: by its own name. One that has none is called by what makes it up. */
export const getDocumentProductName = (product?: Named): string => product?.productName || getDistinctProductName(product);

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
