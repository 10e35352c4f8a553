import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { hidePolicy, policyMap, taxRateText } from '@/vocabulary/orders';

const toNumber = (value: unknown): number => Number(value) || 0;

/** The non-empty parts, with a blank between them. */
export const getShowLine = (parts: (string | number | undefined)[]): string => unit.getFormatShowName(parts);

export const getFormatProductAttrs = (line: OrderLine): string => unit.getFormatProductAttrs(line);

function policyLabels({ isMain, policyType, selectedPolicyList }: OrderLine): string[] {
  const kinds = [policyType ?? []].flat();
  const selected = selectedPolicyList ?? [];
  if (!isMain) {
    const label = policyMap[kinds[0] || selected[0] || ''];
    return label ? [label] : [];
  }
  const shown = [...kinds, ...selected].filter((kind) => !hidePolicy.includes(kind));
  return [...new Set(shown.map((kind) => policyMap[kind]).filter((label) => label !== undefined))];
}

/** An order line as product lists draw it: a copy with picture, prices and quantity, and with its policies when asked for. */
export function formatItem<Line extends OrderLine>(line = {} as Line, withPolicies = false): Line & ProductLine {
  const { picturePath, productImg, unitPrice, businessQuantity, taxRate, dealPrice, makeUpPrice } = line;
  const disPrice = dealPrice === undefined ? undefined : unit.math.subtract(dealPrice, makeUpPrice);
  return {
    ...line,
    // Lists draw the class first, since that is where a warehouse has the name of its goods.
    className: line.productName || line.className,
    picture: unit.getUploadUrl(picturePath || productImg),
    price: unitPrice ?? (disPrice === undefined ? '-' : undefined),
    quantity: toNumber(businessQuantity),
    taxRate: taxRateText(taxRate),
    disPrice,
    smallUnitName: getBaseUnitName(line),
    ...(withPolicies && { policy: policyLabels(line) }),
  };
}

const childPolicies: Record<string, string> = { Buy_Gifts: '买赠商品', Tying: '搭售商品' };

/** When a line is wanted, if somebody has said so. */
export const demandOf = ({ demandDeliveryTime }: OrderLine) =>
  demandDeliveryTime ? [{ label: '需求到达时间', value: unit.formatDate(demandDeliveryTime, 'YYYY-MM-DD') }] : [];

/** A main line or one of its gift and tying lines, as a flat list of rows shows them. */
export interface OrderRow extends OrderLine {
  policyName?: string;
  parentMaterialCode?: string;
  parentMaterialId?: string;
  parentPackageValueList?: string;
}

/** The lines that a record holds under a name of its own. */
function linesUnder(record: object, key: string): OrderLine[] {
  const lines = (record as Record<string, unknown>)[key];
  return Array.isArray(lines) ? lines : [];
}

/** The rows of an order: each main line followed by its gifts and tied products, which get the names of that line. */
export function getConnectAddData(order: Order = {}, listKey = 'orderMerchandiseDTO', childrenKey = 'orderMerchandiseDTOList'): OrderRow[] {
  return linesUnder(order, listKey).flatMap((line) => {
    const policyName = line.selectedPolicyList?.[0] === 'Quantity' ? '数量折扣' : '--';
    const parent = {
      parentMaterialCode: line.materialCode,
      parentMaterialId: line.materialId,
      parentPackageValueList: line.packageValueList ?? '',
    };
    const children = linesUnder(line, childrenKey).filter(({ policyType }) => String(policyType) in childPolicies);
    return [
      { ...line, isMain: true, policyName },
      ...children.map((child): OrderRow => Object.assign(child, parent, { policyName: childPolicies[String(child.policyType)] })),
    ];
  });
}

/** The rows of an order with a partner without system connection, which has main lines alone. */
export const getNoConnectAddData = (order: Order = {}): OrderRow[] =>
  (order.orderMerchandiseDTO ?? []).map((line) => ({ ...line, isMain: true, policyName: '--' }));

/** Each main line followed by all its child lines; an index into this list names a line. */
export const flatLines = (order: Order, childrenKey = 'orderMerchandiseDTOList'): OrderLine[] =>
  (order.orderMerchandiseDTO ?? []).flatMap((line) => [line, ...linesUnder(line, childrenKey)]);

/** The order's cash back as money text; 0 for an order without lines. */
export function getCashBackSum({ orderMerchandiseDTO }: Order): string | number {
  const lines = orderMerchandiseDTO ?? [];
  if (!lines.length) return 0;
  const round = (value: number | string): number => Number(Number(value).toFixed(2));
  const rebate = (kind: 'Buy_Rebate' | 'Total_Buy_Rebate', line: OrderLine): number =>
    toNumber(line.otherPolicyList?.[kind]?.[0]?.orderEnjoymentValue);
  const sum = lines.reduce((total, line) => {
    const enjoyed = round(unit.math.add(rebate('Buy_Rebate', line), rebate('Total_Buy_Rebate', line)));
    return round(unit.math.add(total, enjoyed));
  }, 0);
  return sum.toFixed(2);
}

/** The largest quantity of a tied product that the free main quantity allows: `ratio` of it, up to the policy's own maximum. */
export function tringMaxNumber(maxTyNum: number | string | undefined, ratio: number | string | undefined, freeQuantity: number): number {
  const byRatio = toNumber(unit.math.multiply(freeQuantity, toNumber(ratio)));
  return toNumber(maxTyNum) > 0 ? Math.min(toNumber(maxTyNum), byRatio) : byRatio;
}
