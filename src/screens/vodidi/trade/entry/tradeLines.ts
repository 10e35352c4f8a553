import type {
  AgreedTerms,
  Currency,
  PayCondition,
  PayWay,
  TradeOrderEntry,
  TradeParty,
  TradeProduct,
  TradeTerms,
} from '@/api/records/trade/foreignTrade';
import type { PackingUnit } from '@/api/records/ordering/orders';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { getSelectedPackage, type PackingChoice, packingFactor } from '@/orders/goods/packing';
import { isAmount } from '@/orders/goods/quantityChecks';
import { isRate, wrongRate } from '../kit/exchangeRates';
import { checkLines, quantityFault, type TypedLine } from '../kit/typedQuantity';
import type { EntrySide } from './entrySides';
import { byInstalments, type InstalmentValues, instalmentsOf } from './instalments';

/** The customer or supplier, and the terms. */
export interface TradeHead extends InstalmentValues {
  customer?: Chosen<TradeParty>;
  moneyType?: Chosen<Currency>;
  exchangeRate?: Choice;
  tradeWay?: Chosen<TradeTerms>;
  payWay?: Chosen<PayWay>;
  payCondition?: Chosen<PayCondition>;
  remark?: Choice;
}

/** The values of a line's fields. */
export interface TradeLineValues {
  goodsMess?: Chosen<TradeProduct>;
  money?: Choice;
  packagingUnit?: { value?: PackingChoice[] };
  number?: Choice;
  /** The possible packings of the goods. They have no row of their own. */
  packings?: PackingChoice[];
}

export interface TradeLine extends TypedLine {
  productName?: string;
  product: TradeProduct;
  /** The price of one base unit, in the order's currency. */
  foreignPrice: string;
  currencyMark: string;
  /** The packing. One pack holds `packageValue` base units. */
  packing?: PackingUnit;
}

export const baseUnitOf = ({ baseUnitName, baseUnit, unitName }: TradeProduct = {}): string =>
  baseUnitName || baseUnit || unitName || '单位';

/** The unit in which a quantity is entered. */
export const enteredIn = (side: EntrySide, product?: TradeProduct): string =>
  (!side.packings && product?.packingUnitDTO?.packingName) || baseUnitOf(product);

const packSize = ({ packing }: Pick<TradeLine, 'packing'>): number => Number(packing?.packageValue) || 1;

/** What is wrong with the typed quantity of a line, in base units. */
export function lineFault({ noun, isInquiry }: EntrySide, line: TradeLine, text = line.inputCount): string | undefined {
  const fault = quantityFault(text, line.product.unitType, {
    empty: `${noun}不能为空`,
    whole: `${noun}为大于零11位以下的正整数`,
    decimal: '大于零11位以下的数字(四位小数)',
  });
  const isFull = isInquiry || Number.isInteger(unit.math.divide(text, packSize(line)));
  return fault ?? (isFull ? undefined : `请输入符合包装单位的${noun}`);
}

export const wrongPrice = '价格应为大于零11位以下数字(四位小数)';

function packingOf(side: EntrySide, { goodsMess, packagingUnit }: TradeLineValues): PackingUnit | undefined {
  if (!side.packings) return goodsMess?.packingUnitDTO;
  const chain = getSelectedPackage(packagingUnit?.value);
  return chain.length ? { ...chain.at(-1), smallUnitName: chain[0]?.smallUnitName, packageValue: packingFactor(chain) } : undefined;
}

/** The lines with one more. Throws what is wrong with it. */
export function addLine(side: EntrySide, lines: TradeLine[], values: TradeLineValues, { moneyType }: TradeHead): TradeLine[] {
  const { label: _label, value: _value, ...product } = values.goodsMess ?? {};
  const foreignPrice = textOf(values.money);
  if (!side.isInquiry && !isAmount(foreignPrice)) throw wrongPrice;
  const packing = packingOf(side, values);
  const entered = textOf(values.number);
  // A text that is no number stays as it is, and is refused below.
  const inputCount = !side.packings && Number(entered) ? String(unit.math.multiply(entered, packSize({ packing }))) : entered;
  const line: TradeLine = {
    product,
    productName: product.productName,
    foreignPrice,
    currencyMark: moneyType?.currencyMark ?? '',
    packing,
    inputCount,
    quantity: Number(inputCount),
  };
  const fault = lineFault(side, line);
  if (fault) throw fault;
  return [...lines, line];
}

export const packsOf = (line: TradeLine): number => unit.math.divide(line.quantity, packSize(line));
export const lineTotal = ({ foreignPrice, quantity }: TradeLine): number => unit.math.multiply(foreignPrice, quantity);

/** The goods with their packing in this line, which may not be the usual one, or none. */
export const packedProduct = ({ product: { packingId, packingUnitDTO: _usual, ...product }, packing }: TradeLine): TradeProduct => ({
  ...product,
  ...(packing && { packingId: packing.packingId ?? packingId, packingUnitDTO: packing }),
});

/** The packings of the lines as a text. If a line has several, the last one is in brackets. */
export const packingText = (lines: TradeLine[]): string =>
  lines
    .flatMap(({ packing }, index) => {
      const text = unit.getFormatProductAttrs(packing);
      if (!text) return [];
      return [index > 0 && index === lines.length - 1 ? `(${text})` : text];
    })
    .join(',');

/** The packings of the lines, by the ids of product, unit and packing. */
export const packingIds = (lines: TradeLine[]): string =>
  lines
    .filter(({ packing }) => packing)
    .map(packedProduct)
    .flatMap(({ productCode, baseUnitId, packingId }) => [productCode, baseUnitId, packingId])
    .join(',');

/** The customer or supplier and the currency, as they are sent. */
export const partnerOf = ({ customer, moneyType }: TradeHead) => ({
  customerId: customer?.customerId,
  customerName: customer?.customerName ?? '',
  currencyId: moneyType?.currencyId,
  currencyUnit: moneyType?.currencyUnit,
  currencyMark: moneyType?.currencyMark,
});

/** Trade terms, way and condition of payment as they are sent. Throws what is wrong with instalments. */
export const agreedTerms = ({ tradeWay, payWay, payCondition, ...instalments }: TradeHead): AgreedTerms => ({
  transactionId: tradeWay?.transactionId,
  transactionTerms: tradeWay?.transactionTerms,
  paymentId: payWay?.paymentId,
  paymentName: payWay?.paymentName,
  paymentTypeId: payCondition?.paymentTypeId,
  paymentType: payCondition?.paymentTypeName,
  ...(payCondition?.paymentTypeName === byInstalments && { arrSale: instalmentsOf(instalments) }),
});

/** The entered exchange rate. Throws what is wrong with it. */
export function checkedRate(head: TradeHead): string {
  const exchangeRate = textOf(head.exchangeRate);
  if (!isRate(exchangeRate)) throw wrongRate;
  return exchangeRate;
}

/** An order as it is sent. Throws what is wrong. */
export function orderEntry(side: EntrySide, head: TradeHead, lines: TradeLine[]): TradeOrderEntry {
  const exchangeRate = checkedRate(head);
  const terms = agreedTerms(head);
  checkLines(lines, (line) => lineFault(side, line));
  return {
    ...partnerOf(head),
    exchangeRate,
    ...terms,
    packingUnit: packingText(lines),
    packingUnitIds: packingIds(lines),
    items: lines.map((line) => ({
      ...packedProduct(line),
      quantity: packsOf(line),
      baseQuantity: line.quantity,
      foreignPrice: line.foreignPrice,
      total: lineTotal(line),
    })),
  };
}
