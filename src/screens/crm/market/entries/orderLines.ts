import type { ActivityOrderLine, ActivityOrderPricing, TaskBuyer, TaskOrderEntry, TaskProduct } from '@/api/records/crm/taskEntries';
import type { PackingUnit } from '@/api/records/ordering/orders';
import type { TaskSource } from '@/api/records/crm/tasks';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isCounted, numberOf, quantityRule } from '@/vocabulary/quantities';
import { openTerms } from '@/screens/vodidi/administration/purchases/purchaseLines';
import { chosenPackings, type PackingChoice, packingOfLine } from '@/orders/goods/packing';

/** The values of the dialog for an order: the customer, and the next line. */
export interface OrderForm {
  customerName?: Chosen<TaskBuyer>;
  product?: Chosen<TaskProduct>;
  /** The chosen packings, from the smallest to the largest. */
  packageName?: { label?: string; value?: Choice[] };
  number?: Choice;
  price?: Choice;
  /** The possible packings of the product. The form has no row for them. */
  packings?: PackingChoice[];
}

/** A packing as the look-ups of products show it: "10个/箱". */
export const packageText = ({ packageValue, smallUnitName, packingName }: PackingUnit = {}): string =>
  `${packageValue ?? ''}${smallUnitName ?? ''}${packingName ? `/${packingName}` : ''}`;

/** An entered quantity: whole pieces, or up to four decimals for measured goods. Throws what is wrong, beginning with `noun`. */
export function typedQuantity(entry: Choice | undefined, unitType: string | undefined, noun: '数量' | '下单量'): number {
  const quantity = numberOf(textOf(entry), quantityRule(unitType));
  if (quantity === undefined) throw `${noun}请输入${isCounted(unitType) ? '正整数' : '最多保留四位小数的正数'}`;
  return quantity;
}

/** The lines with the entered goods. The same product with the same price and packing stays in one line. */
export function addOrderLine(
  lines: ActivityOrderLine[],
  { product = {}, packageName, number, price }: OrderForm,
  offered: PackingChoice[],
): ActivityOrderLine[] {
  const orderQuantity = typedQuantity(number, product.unitType, '下单量');
  const unitPrice = Number(textOf(price));
  if (unitPrice < Number(product.minPrice ?? 0)) throw `单价不能小于最低价:${product.minPrice}元`;
  const packing = packingOfLine(chosenPackings(offered, packageName?.value));
  const same = lines.find(
    (line) =>
      isSame(line.materialId, product.productId) &&
      (line.packageValueList ?? '') === packing.packageValueList &&
      Number(line.unitPrice) === unitPrice,
  );
  if (same)
    return lines.map((line) =>
      line === same ? { ...line, unitPrice, orderQuantity: unit.math.add(line.orderQuantity, orderQuantity) } : line,
    );
  const { productId: materialId, productCode: materialCode, productName, unitType, baseUnitName, value } = product;
  const warehouse = { warehouseType: 'LOCAL_WAREHOUSE', warehouseId: '0', warehouseName: '本仓' };
  const names = { productName, unitType, baseUnitName };
  return [
    ...lines,
    { ...names, materialId, materialCode, orderQuantity, unitPrice, businessDealPrice: unitPrice, ...warehouse, ...packing, value },
  ];
}

/** Whether orders have fewer fields, as in market development. */
const isBrief = (source?: TaskSource): boolean => source === 'MARKET_DEVELOPMENT';

export const orderPricing = (
  lines: ActivityOrderLine[],
  { relationId, companyName }: TaskBuyer = {},
  source?: TaskSource,
): ActivityOrderPricing => ({
  customerId: relationId,
  ...(!isBrief(source) && { companyName }),
  paymentTerms: openTerms,
  orderMerchandiseDTO: lines,
});

/** The priced order as the server takes it, without the task. */
export const orderEntry = (
  lines: ActivityOrderLine[],
  { relationId, companyId, companyName }: TaskBuyer = {},
  source?: TaskSource,
): TaskOrderEntry => ({
  relationId,
  customerId: companyId,
  customerName: companyName,
  source,
  productList: lines.map(({ materialId, packingUnitDTOList, orderQuantity, dealPrice, producePackageJson, packageValueList }) => ({
    productId: materialId,
    packingInfoId: packingUnitDTOList?.[0]?.packingInfoId ?? '',
    planVolume: orderQuantity,
    planPrice: dealPrice,
    producePackageJson: producePackageJson ?? '',
    ...(!isBrief(source) && { packageValueList: packageValueList ?? '' }),
  })),
});
