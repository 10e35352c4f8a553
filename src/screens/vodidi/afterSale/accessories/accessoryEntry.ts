import type { AccessoryEntry, AccessoryLine, AccessorySale, Repair } from '@/api/records/afterSale/afterSale';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { getPayTerm } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';
import { addPart, type PartForm } from '../kit/spareParts';

/** The customer, the repair, and the terms of payment. */
export interface AccessoryHead {
  customerName?: Choice;
  orderNo?: Chosen<Repair>;
  product?: Choice;
  payTerm?: Choice;
  maxPayDayAfterReceipt?: Choice;
}

export type EnteredSale = Entered<AccessoryHead, AccessoryLine>;

export const isPaidOnDelivery = ({ payTerm }: AccessoryHead): boolean => getPayTerm(payTerm?.value) === '货到付款';

/** An existing sale, as the dialog holds it. A choice without a name couldn't be seen, and has to be made again. */
export function toEntered(sale: AccessorySale): EnteredSale {
  const { purchaseEnterpriseName, purchaseEnterpriseId, maintenanceNo, sourceProductId, sourceProductName } = sale;
  const code = sale.payTerm ?? '0';
  return {
    head: {
      customerName: purchaseEnterpriseName ? { label: purchaseEnterpriseName, value: purchaseEnterpriseId } : undefined,
      orderNo: maintenanceNo
        ? { label: maintenanceNo, value: maintenanceNo, productName: sourceProductName, productId: sourceProductId }
        : undefined,
      payTerm: { label: getPayTerm(code), value: code },
      maxPayDayAfterReceipt: { value: sale.maxPayDayAfterReceipt ?? '' },
    },
    lines: sale.itemDTOS ?? [],
  };
}

/** The fields of a product that the server keeps with a line. */
function describe(product: SampleProduct): Omit<AccessoryLine, keyof PartForm> {
  const names = ['classId', 'className', 'brandId', 'brandName', 'stardId', 'stardName', 'modelId', 'modelName'] as const;
  const more = ['gradeId', 'gradeName', 'colorId', 'colorName'] as const;
  return {
    ...Object.fromEntries([...names, ...more].map((name) => [name, product[name] ?? ''])),
    unitId: product.baseUnitId ?? '',
    picturePath: product.pic1 ?? '',
    materialCode: product.productCode ?? '',
  };
}

export const addAccessory = (lines: AccessoryLine[], values: PartForm): AccessoryLine[] => addPart(lines, values, describe);

/** The sale as the server takes it. Throws what is wrong. */
export function accessoryBody({ head, lines }: EnteredSale): AccessoryEntry {
  const { customerName, orderNo, payTerm, maxPayDayAfterReceipt } = head;
  const days = textOf(maxPayDayAfterReceipt);
  if (isPaidOnDelivery(head) && !isNumber(days, { decimals: 0, from0: true })) throw '货到付款时间请填写整数天数';
  return {
    purchaseEnterpriseId: customerName?.value ?? '',
    purchaseEnterpriseName: customerName?.label ?? '',
    maintenanceNo: orderNo?.value ?? '',
    sourceProductId: orderNo?.productId ?? '',
    sourceProductName: orderNo?.productName ?? '',
    itemDTOS: lines,
    payTerm: payTerm?.value ?? '0',
    maxPayDayAfterReceipt: days,
  };
}
