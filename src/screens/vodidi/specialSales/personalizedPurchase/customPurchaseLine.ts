import type { CustomOffer, CustomPrice, CustomPurchaseLine, Sizes } from '@/api/records/specialSales/customPurchases';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { LineValues, NewLine } from '@/orders/entry/draftRecords';
import { toNewLine } from '@/orders/entry/NewLineForm';
import type { ProductOffer } from '@/orders/entry/productOffer';
import { sizeNames } from '../personalized/sizes';
import { sizesIn } from './transfer';

/** The values of a line's fields. */
export type CustomLineValues = LineValues & { material?: Chosen<CustomOffer>; size?: { label?: string; value?: Sizes } };

export interface CustomLineOffer extends ProductOffer {
  materials?: Choice[];
  sizeUnit?: string;
  /** The price of the chosen material and size by the supplier's policy. */
  policy?: CustomPrice;
}

/** A product in a material and a size, before it is a line of the order. */
export interface CustomNewLine extends NewLine {
  material: CustomOffer;
  sizes: Sizes;
  costs: CustomPrice;
}

export const toCustomLine = (values: CustomLineValues, offer: CustomLineOffer): CustomNewLine => ({
  ...toNewLine(values, offer),
  material: values.material ?? {},
  sizes: values.size?.value ?? {},
  costs: offer.policy ?? {},
});

/** "3200*600*850" */
export const sizeText = (sizes: Sizes): string =>
  sizeNames
    .map((name) => sizes[name])
    .filter(Boolean)
    .join('*');

/** The fields that tell how a new line is made. */
export const madeAs = ({ material, sizes, costs }: CustomNewLine): CustomPurchaseLine => ({
  customMateriaId: material.materialId,
  customMateriaName: material.materialName,
  customBaseSize: material.regularSizeValue,
  ...sizes,
  sizeValue: sizeText(sizes),
  customDriftSizeTwo: sizeText(sizes),
  customRate: costs.customRate,
  customDiscountFormula: costs.customDiscountFormula,
  floatingDiscountFormula: costs.floatingDiscountFormula,
  standardUnitPrice: costs.standardUnitPrice,
});

/** The fields by which an existing line was made, as they go back to the server. */
export function ownFields(line: OrderLine & CustomPurchaseLine): CustomPurchaseLine {
  const { customRate, customBaseSize, customDiscountFormula, floatingDiscountFormula, standardUnitPrice, customDriftSizeTwo } = line;
  return {
    customRate,
    customBaseSize,
    customDiscountFormula,
    floatingDiscountFormula,
    standardUnitPrice,
    customDriftSizeTwo,
    ...sizesIn(line),
    // An existing order has material and size in other fields than those by which it is priced.
    materialName: line.materialName || line.customMateriaName || '',
    sizeValue: line.sizeValue || customDriftSizeTwo || '',
    customMateriaName: line.customMateriaName ?? '',
    customMateriaId: line.customMateriaId ?? '',
  };
}
