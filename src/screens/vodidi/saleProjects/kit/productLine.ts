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

/** What the fields of a line hold. */
export type ProductLineValues = LineValues & AskedRanges & { groupName?: Chosen<GradeGroup> };

export interface LineOffer extends ProductOffer {
  /** The unit in which the quantity is typed, once it is another than the product's own. */
  unitName?: string;
  group?: GradeGroup;
}

/** A product with what the user asks for of it, before it is a line of an order. */
export interface ProductEntry extends NewLine {
  /** The packings up to the one in which the quantity counts. None: it counts in the product's own unit. */
  counted: PackingChoice[];
  group?: GradeGroup;
  asked: AskedRanges;
}

/** What can be counted: the product's own unit, and each packing that holds a fixed number. */
export const unitsOf = (offer: ProductOffer): string[] => {
  const packings = offer.chain.filter((packing) => !isIndefinite(packing));
  const packed = packings.map(({ packingName, bigUnitName }) => packingName || bigUnitName || '');
  return [getBaseUnitName(offer.product), ...packed].filter(Boolean);
};

export const unitNameOf = (offer: LineOffer): string => offer.unitName ?? getBaseUnitName(offer.product);

/** Another packing. The quantity goes on counting in its unit, if that is there: otherwise nobody knows how much is meant. */
export function repack(offer: LineOffer, path?: Choice[]): Pick<LineOffer, 'chain' | 'unitName'> {
  const chain = chosenPackings(offer.packings, path);
  return { chain, unitName: unitsOf({ ...offer, chain }).find((unitName) => unitName === unitNameOf(offer)) };
}

export function toEntry(values: ProductLineValues, offer: LineOffer): ProductEntry {
  const level = unitsOf(offer).indexOf(unitNameOf(offer));
  const { length, diameter } = values;
  const counted = offer.chain.filter((packing) => !isIndefinite(packing)).slice(0, Math.max(0, level));
  return { ...toNewLine(values, offer), counted, group: offer.group, asked: { length, diameter } };
}

/** The entry as a line of an order, which counts in the product's own unit and tells its packing beside that. */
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

/** What these lines have beside those of other orders. */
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
