import type { FeeUnit, ForeignAmount, ImportOrder, ShipmentEntry, TradeProduct } from '@/api/records/trade/foreignTrade';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { checkedAmount, type CostAmount } from '../kit/costs';
import { checkLines, type MovedLine, quantityFault } from '../kit/typedQuantity';
import { stateOfLine } from './importStates';

/** Which costs the buyer pays by these terms. The seller pays the others. */
export const paidByBuyer = (transactionTerms?: string): { freight: boolean; insurance: boolean } => ({
  freight: transactionTerms === 'FOB',
  insurance: transactionTerms !== 'CIF',
});

export interface ShippedLine extends MovedLine {
  orderItemId?: string;
  productName?: string;
  product: TradeProduct;
  countPrice: number;
}

/** The lines that are still to be shipped. */
export const shippedLines = ({ items }: ImportOrder): ShippedLine[] =>
  (items ?? [])
    .filter((item) => (stateOfLine(item) ?? 'SUBSCRIBED') === 'SUBSCRIBED')
    .map(({ orderItemId, productName, quantity, foreignPrice, pic, baseUnitName, productOutDTO }) => ({
      orderItemId,
      productName: productName || productOutDTO?.productName,
      countPrice: Number(foreignPrice) || 0,
      product: { baseUnitName, pic1: pic, ...productOutDTO },
      baseQuantity: String(quantity ?? ''),
      inputCount: String(quantity ?? ''),
      quantity: Number(quantity) || 0,
    }));

/** What is wrong with the typed quantity of a line. */
export const shippedFault = (
  { product, baseQuantity, inputCount }: Pick<ShippedLine, 'product' | 'baseQuantity' | 'inputCount'>,
  text = inputCount,
): string | undefined =>
  quantityFault(
    text,
    product.unitType,
    { empty: '发货量不能为空', whole: '发货量应为大于零11位以下的正整数', decimal: '发货量应为大于零11位以下的数字(四位小数)' },
    baseQuantity,
  ) ?? (Number(text) > Number(baseQuantity) ? `不能大于最大申请量${baseQuantity}` : undefined);

export const shippedTotal = (lines: ShippedLine[]): number =>
  unit.math.add(...lines.map(({ countPrice, quantity }) => unit.math.multiply(countPrice, quantity)));

/** The costs of a shipment, and the companies that are paid. */
export interface ShippingCosts {
  shipCompany?: Chosen<FeeUnit>;
  freight?: CostAmount;
  forwarder?: Chosen<FeeUnit>;
  forwarding?: CostAmount;
  safeCompany?: Chosen<FeeUnit>;
  insurance?: CostAmount;
}

export interface ShipmentValues extends ShippingCosts {
  sn?: Choice;
  date?: Choice;
}

export interface Shipment {
  values: ShipmentValues;
  lines: ShippedLine[];
}

const costOf = (cost?: CostAmount): ForeignAmount | undefined => (cost?.value ? checkedAmount(cost) : undefined);

/** The costs of a shipment as they are sent. Throws what is wrong with an amount. */
export const shippingCosts = ({ shipCompany, forwarder, safeCompany, freight, forwarding, insurance }: ShippingCosts) => ({
  shipCompanyId: shipCompany?.unitId,
  shipCompanyName: shipCompany?.label,
  forwarderId: forwarder?.unitId,
  forwarderName: forwarder?.label,
  insurerId: safeCompany?.unitId,
  insurerName: safeCompany?.label,
  freight: costOf(freight),
  forwarding: costOf(forwarding),
  insurance: costOf(insurance),
});

/** A shipment as it is sent. Throws what is wrong. */
export function shipmentEntry({ orderId }: ImportOrder, { values, lines }: Shipment): ShipmentEntry {
  const costs = shippingCosts(values);
  checkLines(lines, (line) => shippedFault(line));
  return {
    orderId,
    billOfLadingNumber: textOf(values.sn),
    schedule: textOf(values.date),
    ...costs,
    items: lines.map(({ orderItemId, quantity }) => ({ orderItemId, quantity })),
  };
}
