import type { LabelledProduct, LabellingLine } from '@/api/records/scanning/labelling';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { getProductShowName } from '@/core/productTexts';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';
import { isKnown } from '@/core/unit/money';

/** The values of the form for goods that come in with labels. */
export interface PieceValues {
  quantity?: Choice;
  packageName?: Choice;
  attribute?: Choice;
  batchNo?: Choice;
  inboundDate?: Choice;
}

/** Goods of a plan line that are packed and labelled alike. */
export interface Piece {
  quantity: string;
  packageName?: string;
  /** The name and the value of a measure that only this packing has. */
  customAttribute?: string;
  customValve?: string;
  batchNo?: string;
  /** When goods with a shelf life were made. */
  inboundDate?: string;
}

export const attributeName = ({ storageIndefiniteInfoDTO }: LabellingLine): string =>
  storageIndefiniteInfoDTO?.customAttribute || '自定义属性';

/** The piece that the user has entered, without empty fields. */
export function toPiece(line: LabellingLine, values: PieceValues): Piece {
  const [packageName, customValve, batchNo] = [values.packageName, values.attribute, values.batchNo].map(textOf);
  return {
    quantity: textOf(values.quantity),
    ...(packageName && { packageName }),
    ...(customValve && { customAttribute: attributeName(line), customValve }),
    ...(batchNo && { batchNo }),
    ...(line.expirationDate && { inboundDate: textOf(values.inboundDate) }),
  };
}

/** Why this quantity cannot come in. `counted` is the fault for goods that are counted in pieces. */
export function quantityFault({ unitType }: LabellingLine, { quantity }: Piece, counted: string): string | undefined {
  if (fitsQuantity(quantity, unitType)) return undefined;
  return isCounted(unitType) ? counted : '入库量应为大于零11位以下的数字(四位小数)';
}

/** Why the piece cannot come in beside the others: together they may not exceed what the plan awaits. */
export function excessFault({ noInboundQuantity }: LabellingLine, pieces: Piece[], { quantity }: Piece): string | undefined {
  const sum = unit.math.add(quantity, ...pieces.map((piece) => piece.quantity));
  return isKnown(noInboundQuantity) && sum > Number(noInboundQuantity) ? `入库量不能大于计划量:${noInboundQuantity}` : undefined;
}

/** The product's name, or what it is made up of. */
export const productLabel = (product: LabelledProduct): string =>
  product.productName ||
  getProductShowName([
    product.brandName,
    product.className || product.goodsName,
    product.stardName || product.specificationName,
    product.dimension || product.regularSizeValue || product.sizeName || product.sizeValue,
    product.modelName,
    product.material || product.materialName,
    product.gradeName,
    product.colorName,
  ]);
