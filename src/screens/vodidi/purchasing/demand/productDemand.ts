import type { DemandedProduct, PurchaseDemand, PurchaseDemandEntry } from '@/api/records/purchasing/demands';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths, pathsIn } from '@/components/form/uploads';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import type { WithChosen } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';

/** The fields that hold for all products of a demand. */
export interface DemandHead {
  departmentName?: Choice;
  staffName?: Choice;
  priceDesc?: Choice;
  file?: UploadEntry[];
  orderAccessoryName?: Choice;
}

export interface ProductValues {
  product?: Chosen<SampleProduct>;
  number?: Choice;
}

/** A product with its quantity, while it is entered. */
export type DemandLine = DemandedProduct & WithChosen;

export const quantityText = ({ orderQuantity, unitName }: DemandedProduct): string => shownQuantity(orderQuantity, unitName);

/** The lines with one more. Throws what is wrong with it. */
export function addProduct(lines: DemandLine[], { product = {}, number }: ProductValues): DemandLine[] {
  const fault = orderQuantityFault(textOf(number), product.unitType, '下单量');
  if (fault) throw fault;
  if (lines.some(({ materialId }) => String(materialId) === String(product.value))) throw '请勿重复添加';
  const { productId: materialId, productName, baseUnitId, unitId = baseUnitId, baseUnitName, unitName = baseUnitName, unitType } = product;
  return [...lines, { materialId, productName, unitId, unitName, unitType, orderQuantity: textOf(number), chosen: product }];
}

/** The head of a demand as its form shows it. A department or person without a name couldn't be seen, and has to be chosen again. */
export const demandHeadOf = (demand: PurchaseDemand): GivenValues<DemandHead> => {
  const { departmentId, departmentName, staffId, staffName, priceDesc, orderAccessory, orderAccessoryName } = demand;
  return {
    departmentName: departmentName ? { label: departmentName, value: departmentId } : undefined,
    staffName: departmentName && staffName ? { label: staffName, value: staffId } : undefined,
    file: pathsIn(orderAccessory),
    priceDesc,
    orderAccessoryName,
  };
};

/** The head of a demand as the server takes it. Throws what is wrong. */
export function headBody(head: DemandHead, moduleId: number): Omit<PurchaseDemandEntry, 'demandType'> {
  const { departmentName, staffName, priceDesc, file, orderAccessoryName } = head;
  const files = filePaths(file);
  const title = textOf(orderAccessoryName);
  if (Boolean(title) !== files.length > 0) throw '请补充附件信息';
  return {
    orderType: 'Purchase',
    moduleId,
    priceDesc: textOf(priceDesc),
    departmentId: departmentName?.value,
    departmentName: departmentName?.label,
    staffId: staffName?.value,
    staffName: staffName?.label,
    orderAccessory: files.join(','),
    orderAccessoryName: title,
  };
}
