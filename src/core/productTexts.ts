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

/** The fields that tell products of the same name and size apart. */
export const variantOf = ({ brandName, modelName, gradeName, colorName }: ProductNames = {}) => ({
  brandName,
  modelName,
  gradeName,
  colorName,
});

type Units = Pick<ProductNames, 'baseUnitName' | 'smallestUnitName' | 'unitName'> | undefined;

/** The unit in which the product itself is counted, not its packing. */
export const getBaseUnitName = (product: Units): string => product?.baseUnitName || product?.smallestUnitName || product?.unitName || '';

/** The unit in which a record counts its product. */
export const getUnitName = (counted: Units): string => counted?.unitName || getBaseUnitName(counted);

/** The unit of a price: "元/片". */
export const yuanPer = (unitName?: string): string => (unitName ? `元/${unitName}` : '元');

/** The non-empty parts, with a blank or another separator between them. */
export const getProductShowName = getFormatShowName;

type Named = ProductNames & { productName?: Name };

/** Any record that may name a product. */
export type ProductRecord = Named & { productCode?: Name; materialCode?: Name };

/** The part to add to a name: empty if the name contains it already. */
const unsaidIn = (name: string, part: Name): Name => (` ${name} `.includes(` ${part} `) ? '' : part);

/** The facts that tell a product from others of its name, the brand first. */
export const factsOf = (product: ProductNames): Name[] => [
  product.brandName,
  product.stardName || product.specificationName,
  product.customDriftSizeTwo || product.dimension || product.sizeValue || product.customBaseSize,
  product.modelName,
  product.material || product.textureName || product.customMateriaName || product.materialName,
  product.gradeName,
  product.colorName,
];

/** Those of the facts that a shown name leaves out. */
export const unsaidFacts = (product: Named, name: string): string =>
  getProductShowName(factsOf(product).map((fact) => unsaidIn(name, fact)));

/**
 * The name of a product with all facts that may tell it from others, for pickers and lists of products. Facts that the name contains
 * already are not repeated.
 */
export function getDistinctProductName(product: Named = {}): string {
  const name = product.productName || product.goodsName || product.className || '';
  const [brand, ...others] = factsOf(product).map((fact) => unsaidIn(name, fact));
  return getProductShowName([brand, name, ...others]);
}

/** A name with the unit, if products may differ in the unit alone. */
export const withUnit = (name: string, product: Units): string => getProductShowName([name, unsaidIn(name, getBaseUnitName(product))]);

/** The name of a product in documents: its own name, or if it has none, a name made of its facts. */
export const getDocumentProductName = (product?: Named): string => product?.productName || getDistinctProductName(product);

const dimensions: Record<string, string> = { RADIUS: '半径', LENGTH: '长', WIDTH: '宽', HIGH: '高', THICK: '厚' };

/** The dimensions that a size type such as LENGTH_WIDTH is made of. */
export const getSizeEnum = (sizeType?: Name): string[] => (sizeType ? sizeType.split('_').map((code) => dimensions[code] ?? code) : []);

/** A custom size with the names of its dimensions: "长20×宽30". A size with another number of parts stays as it is. */
export function getSize(names: string[], size?: Name | number): string {
  const text = String(size ?? '');
  const parts = text.split(/[*×]/);
  const isNamed = text && parts.length === names.length;
  return isNamed ? parts.map((part, index) => `${names[index]}${part.trim()}`).join('×') : text;
}
