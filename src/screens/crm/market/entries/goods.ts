import { isSame } from '@/core/trees';
import type {
  ActivityGoods,
  ActivityLine,
  ActivityOrderLine,
  ActivityPurchaseEntry,
  UnlinkedSupplier,
  UseEntry,
} from '@/api/records/crm/taskEntries';
import type { ActivityType } from '@/api/records/crm/tasks';
import type { StaffRecord } from '@/api/records/people/staff';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { packageText, typedQuantity } from './orderLines';

/** The fields that describe a product in the documents of an activity. Missing values are sent as empty texts. */
const nameFields = [
  ...(['classId', 'className', 'brandId', 'brandName', 'gradeName', 'gradeId', 'stardName', 'stardId'] as const),
  ...(['modelName', 'modelId', 'colorName', 'colorId', 'baseUnitName', 'baseUnitId'] as const),
];

const namesOf = (goods: Partial<Record<(typeof nameFields)[number], unknown>>) =>
  Object.fromEntries(nameFields.map((name) => [name, goods[name] ?? ''])) as Pick<ActivityLine, (typeof nameFields)[number]>;

// Goods that are taken from the company's own stock

export interface UseForm {
  product?: Chosen<ActivityGoods>;
  number?: Choice;
}

/** The lines with the entered goods. The same product stays in one line. */
export function addUse(lines: ActivityLine[], { product = {}, number }: UseForm): ActivityLine[] {
  const quantity = typedQuantity(number, product.unitType, '数量');
  const same = lines.find(({ productId }) => isSame(productId, product.productId));
  if (same) return lines.map((line) => (line === same ? { ...line, quantity: unit.math.add(line.quantity, quantity) } : line));
  const { productId = '', productCode: materialCode = '', productName, unitType, taxRate, subjectId = '', subjectName = '' } = product;
  const { price, pic1: shopPic, packageJsonValue, smallUnitName } = product;
  const names = namesOf(product);
  return [
    ...lines,
    {
      taskType: 'Use_Goods',
      ...names,
      smallUnitName: smallUnitName ?? '',
      quantity,
      unitType,
      taxRate,
      materialCode,
      productId,
      productName: productName ?? '',
      subjectId,
      subjectName,
      shopPic,
      showPrice: price,
      price,
      unitId: names.baseUnitId,
      unitName: names.baseUnitName,
      unitJson: packageJsonValue ?? '',
    },
  ];
}

export const requisition = (lines: ActivityLine[], activityType?: ActivityType): UseEntry => ({
  activityType,
  taskType: 'Use_Goods',
  detailDTOS: lines.map((line) => ({ ...line, activityType })),
});

// Goods that are bought for the activity

export interface PurchaseForm {
  companyName?: Chosen<UnlinkedSupplier>;
  paymentState?: Choice;
  /** The person who pays in advance. */
  staffName?: Chosen<StaffRecord>;
  product?: Chosen<ActivityGoods>;
  number?: Choice;
  price?: Choice;
}

/** The lines with the entered goods. The same product with the same price and packing stays in one line. */
export function addPurchase(lines: ActivityOrderLine[], { product = {}, number, price }: PurchaseForm): ActivityOrderLine[] {
  const orderQuantity = typedQuantity(number, product.unitType, '下单量');
  const unitPrice = textOf(price);
  const { packingUnitDTO, productId = '', productCode = '', productName, taxRate, pic } = product;
  const packageValueList = packageText(packingUnitDTO);
  const same = lines.find(
    (line) =>
      isSame(line.materialId, productId) &&
      Number(line.unitPrice) === Number(unitPrice) &&
      (line.packageValueList ?? '') === packageValueList,
  );
  if (same)
    return lines.map((line) => (line === same ? { ...line, orderQuantity: unit.math.add(line.orderQuantity, orderQuantity) } : line));
  const { classId, className, brandId, brandName, gradeName, stardName, modelName, colorName } = namesOf(product);
  const smallUnitName = product.smallUnitName ?? '';
  return [
    ...lines,
    {
      classId,
      className,
      brandId,
      brandName,
      gradeName,
      stardName,
      modelName,
      colorName,
      smallUnitName,
      baseUnitName: smallUnitName,
      unitPrice,
      orderQuantity,
      taxRate: taxRate ?? '',
      packageValueList,
      packingUnitDTOList: packingUnitDTO ? [packingUnitDTO] : [],
      shopPic: pic,
      materialCode: productCode,
      materialId: productId,
      productName: productName ?? '',
    },
  ];
}

/** The priced purchase as the server takes it, without the activity. Throws what is missing. */
export function purchaseEntry(
  lines: ActivityOrderLine[],
  { companyName: supplier, paymentState, staffName: payer }: PurchaseForm,
  activityType?: ActivityType,
): ActivityPurchaseEntry {
  const fault = purchaseFault({ companyName: supplier, paymentState });
  if (fault) throw fault;
  return {
    activityType,
    taskType: 'Sample_Buy',
    supplierName: supplier?.label ?? '',
    supplierId: supplier?.value,
    relationId: supplier?.relationId,
    paymentState: paymentState?.value,
    advancesPersonName: payer?.label ?? '',
    advancesPersonId: payer?.value ?? '',
    detailDTOS: lines.map((line) => ({
      ...namesOf(line),
      activityType,
      taskType: 'Sample_Buy',
      smallUnitName: line.smallestUnitName ?? '',
      taxRate: line.taxRate,
      shopPic: line.picturePath,
      unitJson: line.packageJsonValue ?? '',
      unitType: line.unitType,
      unitId: line.baseUnitId ?? '',
      unitName: line.baseUnitName ?? '',
      materialCode: line.materialCode ?? '',
      productId: line.materialId,
      productName: line.productName ?? '',
      price: line.unitPrice,
      money: line.dealTotalPrice,
      quantity: line.businessQuantity,
      packingStard: line.packageValueList,
      packingUnitList: JSON.stringify(line.packingUnitDTOList ?? []),
      subjectId: line.subjectId,
      subjectName: line.subjectName,
    })),
  };
}

/** What must be filled in before goods can be bought. Undefined if nothing is missing. */
export function purchaseFault({ companyName, paymentState }: PurchaseForm): string | undefined {
  if (!companyName?.value) return '供应商名称不能为空';
  return paymentState?.value ? undefined : '付款条件不能为空';
}
