import { getFormatShowName } from './unit/texts';

type Name = string | null | undefined;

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
  unitName?: Name;
}

/** The non-empty parts, with a blank or another separator between them. */
export const getProductShowName = getFormatShowName;

/** Brand, goods, specification, size, model, material, grade and colour. */
export function getProductLabel(product: ProductNames | null | undefined): string {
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
export function getProductLabelWithUnit(product: ProductNames | null | undefined, { sign = ' ' } = {}): string {
  const names = product ?? {};
  const specification = `${names.stardName || names.specificationName || ''}${names.modelName ?? ''}`;
  const attributes = [specification, names.gradeName, names.colorName, names.baseUnitName || names.unitName];
  return getProductShowName([names.brandName, names.className || names.goodsName, attributes.map((name) => name ?? '').join(' ')], sign);
}
