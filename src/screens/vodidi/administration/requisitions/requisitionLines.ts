import type { Requisition, RequisitionEntry, RequisitionLine } from '@/api/records/administration/requisitions';
import type { TradedProduct } from '@/api/records/ordering/trade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { lastLevel, namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { fitsQuantity } from '@/vocabulary/quantities';

/** The department that needs the goods, and the project. */
export interface RequisitionHead {
  department?: Choice;
  orderNo?: Choice;
}

export interface EnteredGoods {
  goodMess?: Chosen<TradedProduct>;
  inputCount?: Choice;
}

/** A line with its quantity as it was typed. */
export interface EnteredLine extends RequisitionLine {
  inputCount: string;
}

const wrongQuantity = '计划量格式错误';

/** The line with a typed quantity. Throws if it is wrong: goods in pieces need a whole number. */
export function withCount(line: EnteredLine, text: string): EnteredLine {
  if (!fitsQuantity(text, line.unitType)) throw wrongQuantity;
  return { ...line, inputCount: text };
}

/** The lines with the entered product. A product stands in one line. */
export function addRequisitionLine(lines: EnteredLine[], { goodMess: product = {}, inputCount }: EnteredGoods): EnteredLine[] {
  const { classId, className, brandId, brandName, gradeName, stardName, modelName, colorName, productName } = product;
  const { productId, materialId = productId, productCode, baseUnitId, baseUnitName, unitType, subjectId, subjectName, pic1 } = product;
  const line: EnteredLine = {
    classId,
    className,
    brandId,
    brandName,
    gradeName,
    stardName,
    modelName,
    colorName,
    productName,
    productId: productId ?? materialId,
    materialCode: productCode,
    unitId: baseUnitId,
    unitName: baseUnitName,
    smallUnitName: baseUnitName,
    unitType,
    subjectId,
    subjectName,
    shopPic: pic1,
    unitJson: product.packageJsonValue,
    inputCount: '',
  };
  const entered = withCount(line, textOf(inputCount));
  const same = lines.find((other) => String(other.productId) === String(line.productId));
  if (!same) return [...lines, entered];
  const sum = String(unit.math.add(same.inputCount, entered.inputCount));
  return lines.map((each) => (each === same ? withCount(each, sum) : each));
}

/** A requisition as the form holds it. Stored lines have their quantity in another field. */
export const toForm = (requisition: Requisition): { head: GivenValues<RequisitionHead>; lines: EnteredLine[] } => {
  const { receiveDepartId, receiveDepartName, correlationNo, correlationKindName, receiveShopList } = requisition;
  return {
    head: {
      department: namedChoice(receiveDepartName, receiveDepartId),
      orderNo: namedChoice(unit.getFormatShowName([correlationKindName, correlationNo]), correlationNo),
    },
    lines: (receiveShopList ?? []).map((line) => ({ ...line, inputCount: String(line.shopNum ?? '') })),
  };
};

const sentLine = (line: EnteredLine): RequisitionLine => {
  const {
    classId = '',
    className,
    brandId = '',
    brandName,
    gradeName,
    stardName,
    modelName,
    colorName,
    productName,
    productId = '',
  } = line;
  const { smallUnitName, unitName = smallUnitName, inputCount, materialCode, unitId = '', subjectId, subjectName } = line;
  return {
    classId,
    className: className ?? '',
    brandId,
    brandName: brandName ?? '',
    gradeName: gradeName ?? '',
    stardName: stardName ?? '',
    modelName: modelName ?? '',
    colorName: colorName ?? '',
    productName: productName ?? '',
    productId,
    smallUnitName: unitName ?? '',
    shopNum: Number(inputCount),
    materialCode: materialCode ?? '',
    unitId,
    unitName: unitName ?? '',
    subjectId: Number(subjectId) || '',
    subjectName: subjectName ?? '',
    shopPic: line.shopPic,
    unitJson: line.unitJson ?? '',
    unitType: line.unitType,
  };
};

/** The requisition as it is sent. Throws what is wrong. */
export function requisitionEntry({ head, lines }: Entered<RequisitionHead, EnteredLine>): RequisitionEntry {
  if (!lines.every(({ inputCount, unitType }) => fitsQuantity(inputCount, unitType))) throw wrongQuantity;
  const department = lastLevel(head.department);
  return {
    pageId: 363,
    receiveDepartId: department?.value,
    receiveDepartName: department?.label,
    receiveShopList: lines.map(sentLine),
    ...(head.orderNo?.value && { correlationNo: head.orderNo.value }),
  };
}

export const requisitionLine = (line: RequisitionLine): ProductLine => ({
  productName: line.productName || line.className,
  brandName: line.brandName,
  stardName: line.stardName,
  modelName: line.modelName,
  gradeName: line.gradeName,
  colorName: line.colorName,
  picture: unit.getUploadUrl(line.shopPic),
});
