import type { GradeGroup } from '@/api/records/saleProjects/grades';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { LineValues, NewLine } from '@/orders/entry/draftRecords';
import { toNewLine } from '@/orders/entry/NewLineForm';
import { formatConnectSubmitItem } from '@/orders/entry/pricingBody';
import type { ProductOffer } from '@/orders/entry/productOffer';
import { chosenPackings, isIndefinite, type PackingChoice, packingFactor, packingOfLine } from '@/orders/goods/packing';
import { type AskedRanges, gradeOfLine } from './grades';

/** The values of a line's fields. */
export type ProductLineValues = LineValues &
  AskedRanges & {
    groupName?: Chosen<GradeGroup>;
    /** `isCalculated`: the entered quantity can be there on this day, which says nothing of another one. */
    demandDeliveryTime?: Choice & { isCalculated?: boolean };
  };

export interface LineOffer extends ProductOffer {
  /** The unit in which the quantity is typed. Undefined if it is the product's own unit. */
  unitName?: string;
  group?: GradeGroup;
}

/** A product with what the user asks for of it, before it is a line of an order. */
export interface ProductEntry extends NewLine {
  /** The packings up to the one in which the quantity is counted. Empty if it is counted in the product's own unit. */
  counted: PackingChoice[];
  group?: GradeGroup;
  asked: AskedRanges;
  isDayCalculated?: boolean;
}

/** The units in which a quantity can be typed: the product's own, and each packing with a fixed content. */
export const unitsOf = (offer: ProductOffer): string[] => {
  const packings = offer.chain.filter((packing) => !isIndefinite(packing));
  const packed = packings.map(({ packingName, bigUnitName }) => packingName || bigUnitName || '');
  return [getBaseUnitName(offer.product), ...packed].filter(Boolean);
};

export const unitNameOf = (offer: LineOffer): string => offer.unitName ?? getBaseUnitName(offer.product);

/** Chooses another packing. The quantity keeps its unit if the new packing has it. If not, it counts in the product's own unit. */
export function repack(offer: LineOffer, path?: Choice[]): Pick<LineOffer, 'chain' | 'unitName'> {
  const chain = chosenPackings(offer.packings, path);
  return { chain, unitName: unitsOf({ ...offer, chain }).find((unitName) => unitName === unitNameOf(offer)) };
}

export function toEntry(values: ProductLineValues, offer: LineOffer): ProductEntry {
  const level = unitsOf(offer).indexOf(unitNameOf(offer));
  const { length, diameter, demandDeliveryTime: day } = values;
  const counted = offer.chain.filter((packing) => !isIndefinite(packing)).slice(0, Math.max(0, level));
  return { ...toNewLine(values, offer), counted, group: offer.group, asked: { length, diameter }, isDayCalculated: day?.isCalculated };
}

/** The entry as a line of an order, with the quantity in the product's own unit and the packing beside it. */
export const lineOfEntry = ({
  product,
  price,
  quantity,
  counted,
  packings,
  group,
  asked,
  demandDeliveryTime,
}: ProductEntry): OrderLine => ({
  materialId: product.productId ?? product.materialId,
  materialCode: product.productCode,
  productName: product.productName,
  orderQuantity: unit.math.multiply(Number(quantity), packingFactor(counted)),
  unitPrice: Number(price) || 0,
  ...packingOfLine(packings),
  ...gradeOfLine(group, asked),
  demandDeliveryTime,
});

/** The fields that these lines have and those of other orders don't. */
export function ownFields(line: OrderLine): OrderLine {
  const { productName, orderProductGradeDTOS, lengthRangeStr, diameterRangeStr, makeUpPrice, totalMakeUpPrice } = line;
  return {
    productName,
    ...(orderProductGradeDTOS && { orderProductGradeDTOS, lengthRangeStr, diameterRangeStr }),
    ...(line.warehouseType === 'DIFFERENT_WAREHOUSE' && { makeUpPrice, totalMakeUpPrice }),
  };
}

/** A line as the server prices it. */
export const pricedLine = (line: OrderLine): OrderLine => ({ ...formatConnectSubmitItem(line), ...ownFields(line) });
