import type {
  DistributionEntry,
  GroupDistribution,
  MemberCompany,
  PlanLine,
  SupplierLine,
  TaxRate,
} from '@/api/records/group/distributions';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import { knownName, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { chosenPackings, type PackingChoice, packingFactor, packingOfLine, parsePackings } from '@/orders/goods/packing';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { isNumber } from '@/vocabulary/quantities';

/** A line of a plan with its company, as several plans can be distributed together. */
export type PlannedLine = PlanLine & MemberCompany;

/** A company of the group, and how much of the product it still wants. */
export type MemberChoice = Chosen<{ planQuantity: number }>;

/** The values of the form for the next supplier. */
export interface SupplierValues {
  supplier?: Chosen<ProductSupplier>;
  /** The chosen packings, from the smallest to the largest. */
  packing?: { label?: string; value?: Choice[] };
  price?: Choice;
  orderNum?: Choice;
  payType?: Choice;
  days?: Choice;
  /** The packings and the tax of the chosen supplier. The form has no row for them. */
  offer?: Offer;
}

/** The packings and the tax with which a supplier offers the product. */
export interface Offer {
  packings: PackingChoice[];
  productTax?: TaxRate;
}

const freeQuantity = ({ planQuantity, distributionQuantity }: PlanLine): number => unit.math.subtract(planQuantity, distributionQuantity);

/** The companies of the lines, in the order of the lines. */
export const membersOf = (lines: PlannedLine[]): MemberChoice[] =>
  [...new Set(lines.map(({ childrenCompanyId }) => childrenCompanyId))].map((id) => {
    const own = lines.filter(({ childrenCompanyId }) => childrenCompanyId === id);
    return { label: own[0]?.childrenCompanyName || '-', value: id, planQuantity: unit.math.add(...own.map(freeQuantity)) };
  });

/** Throws if the lines are for different products, which can't be distributed together. */
export function checkProduct(lines: PlanLine[]): void {
  if (new Set(lines.map(({ productId }) => productId)).size > 1) throw '不同商品不能同时进行分配';
}

/** The unit of a supplier's packs. */
export const countedIn = (product: PlanLine | undefined, packings: { bigUnitName?: string }[]): string =>
  packings.at(-1)?.bigUnitName || getUnitName(product);

/** The days between the delivery of goods and their payment. Throws what is wrong with them. */
export function daysIn(entry?: Choice): string {
  const days = textOf(entry);
  if (!isNumber(days, { decimals: 0, from0: true, length: 4 })) throw '货到付款时间请填写整数天数';
  return days;
}

/** The quantity that is left for other suppliers. */
export const leftBy = (lines: SupplierLine[], free = 0): number =>
  Math.max(0, unit.math.subtract(free, ...lines.map(({ planQuantity }) => planQuantity)));

/** The suppliers with a new one added. Nothing changes if the same supplier is there with the same terms. Throws what is wrong. */
export function addSupplier(
  lines: SupplierLine[],
  { supplier, packing, price, orderNum, payType, days }: SupplierValues,
  { product, offer, free }: { product: PlanLine; offer: Offer; free: number },
): SupplierLine[] {
  const [unitPrice, packagingQuantity] = [textOf(price), textOf(orderNum)];
  const fault = orderQuantityFault(packagingQuantity, product.unitType || undefined, '采购量');
  if (fault) throw fault;
  const payCategory: string = payType?.value;
  const paidAfter = payCategory === 'CashOnDelivery' ? daysIn(days) : undefined;

  const chain = chosenPackings(offer.packings, packing?.value);
  const { packageValueList, producePackageJson: packingUnitDTOList } = packingOfLine(chain);
  const factor = packingFactor(chain);
  const planQuantity = unit.math.multiply(packagingQuantity, factor);
  const left = leftBy(lines, free);
  const excess = unit.math.subtract(planQuantity, left);
  // Only whole packs can be bought. So the last pack may hold more than is needed.
  if (chain.length ? excess >= factor : excess > 0) throw `采购量不能超过未分配的${left}${getUnitName(product)}`;

  const isSame = (line: SupplierLine): boolean => line.suppierId === supplier?.value && line.payCategory === payCategory;
  if (lines.some(isSame)) return lines;
  return [
    ...lines,
    {
      subjectId: product.subjectId,
      subjectName: product.subjectName,
      productId: product.productId,
      productName: product.productName,
      suppierId: supplier?.value,
      suppierName: supplier?.label,
      relationId: supplier?.relationId,
      zezevaFlag: supplier?.isZezeva,
      payCategory,
      ...(paidAfter && { days: paidAfter, maxPayDayAfterReceipt: paidAfter }),
      packageName: countedIn(product, chain),
      packageValueList,
      packingUnitDTOList,
      planQuantity,
      packagingQuantity,
      unitPrice,
      productTax: offer.productTax,
    },
  ];
}

/** The suppliers of a distribution, in the form in which the dialog changes them. */
export const suppliersOf = (distribution: GroupDistribution): SupplierLine[] => {
  const { zezevaFlag, suppierId, suppierName, relationId, payCategory, maxPayDayAfterReceipt } = distribution;
  return (distribution.distributionPlanItemEntityList ?? []).map((line) => {
    const { subjectId, subjectName, productId, productName, packageValueList, unitPrice, productTax } = line;
    const packings = parsePackings(line.packingUnitDTOList);
    const planQuantity = line.planQuantity ?? 0;
    const isPaidLater = payCategory === 'CashOnDelivery' && maxPayDayAfterReceipt != null;
    return {
      subjectId,
      subjectName,
      productId,
      productName,
      packageValueList,
      packingUnitDTOList: packings.length ? JSON.stringify(packings) : '',
      unitPrice,
      productTax,
      planQuantity,
      zezevaFlag,
      suppierId,
      suppierName,
      relationId,
      payCategory,
      ...(isPaidLater && { days: maxPayDayAfterReceipt, maxPayDayAfterReceipt }),
      packagingQuantity: line.packagingQuantity ?? planQuantity,
      packageName: line.packagingQuantity == null ? getUnitName(line) : countedIn(line, packings),
    };
  });
};

/** A distribution as it is sent. Only the ticked lines of the chosen company are included. */
export const entryOf = (ticked: PlannedLine[], member: MemberChoice | undefined, suppliers: SupplierLine[]): DistributionEntry => ({
  childrenCompanyId: member?.value,
  childrenCompanyName: knownName(member),
  planItemIdList: ticked.filter(({ childrenCompanyId }) => childrenCompanyId === member?.value).map(({ id }) => id),
  productId: ticked[0]?.productId,
  planQuantity: member?.planQuantity ?? 0,
  distributionPurchaseItemDTOS: suppliers,
});
