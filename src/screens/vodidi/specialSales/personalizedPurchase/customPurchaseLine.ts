import type { CustomOffer, CustomPrice, CustomPurchaseLine, Sizes } from '@/api/records/specialSales/customPurchases';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { LineValues, NewLine } from '@/orders/entry/draftRecords';
import { toNewLine } from '@/orders/entry/NewLineForm';
import type { ProductOffer } from '@/orders/entry/productOffer';
import { sizeNames } from '../personalized/sizes';
import { sizesIn } from './transfer';

/** What the fields of a line hold. */
export type CustomLineValues = LineValues & { material?: Chosen<CustomOffer>; size?: { label?: string; value?: Sizes } };

export interface CustomLineOffer extends ProductOffer {
  materials?: Choice[];
  sizeUnit?: string;
  /** What the supplier's policy says of the chosen material and size. */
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

/** How a new line is to be made. */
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

/** The same of a line that the order holds, as it goes back to the server. */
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
    // An order that was placed names both under one name alone, and is priced by the other.
    materialName: line.materialName || line.customMateriaName || '',
    sizeValue: line.sizeValue || customDriftSizeTwo || '',
    customMateriaName: line.customMateriaName ?? '',
    customMateriaId: line.customMateriaId ?? '',
  };
}
