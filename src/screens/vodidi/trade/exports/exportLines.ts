import type { ExportDocument, ExportShipmentEntry, PackingEntry } from '@/api/records/trade/exportOrders';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';
import { needed } from '../kit/corrections';
import { checkLines, quantityFault } from '../kit/typedQuantity';
import { type ShippingCosts, shippedFault, shippingCosts } from '../orders/shipping';
import { totalsOf, type WeighedLine } from './weighing';

export interface ExportShipmentValues extends ShippingCosts {
  date?: Choice;
  ship?: ShipName;
}

/** A ship, and the number of its voyage. */
export interface ShipName {
  value: string;
  voyage: string;
}

export interface ExportShipment {
  values: ExportShipmentValues;
  lines: WeighedLine[];
}

export interface PackingValues {
  sn?: Choice;
  weight2?: Choice;
  volume?: Choice;
}

export interface Packing {
  values: PackingValues;
  lines: WeighedLine[];
}

/** What is wrong with the quantity that was typed for a packed line. */
export const packedFault = ({ baseQuantity, inputCount }: Pick<WeighedLine, 'baseQuantity' | 'inputCount'>, text = inputCount) => {
  const wrong = '请输入正确格式的商品量(四位小数)';
  const fault = quantityFault(text, undefined, { empty: '发货量不能为空', whole: wrong, decimal: wrong }, baseQuantity);
  return fault ?? (Number(text) > Number(baseQuantity) ? '商品量不能大于销售量' : undefined);
};

/** The lines as they are sent. Throws what is wrong with them. */
function movedItems(lines: WeighedLine[], faultOf: (line: WeighedLine) => string | undefined): PackingEntry['items'] {
  if (!lines.length) throw '请添加商品';
  checkLines(lines, faultOf);
  return lines.map(({ itemId, quantity }) => ({ itemId, quantity }));
}

export const shipNames = ({ value = '', voyage = '' }: Partial<ShipName> = {}) => ({
  transportationInstrument: needed({ value }, '船名'),
  voyageNumber: needed({ value: voyage }, '航次'),
});

/** A shipment as it is sent. Throws what is wrong. */
export const exportShipmentEntry = ({ exportOrderId }: ExportDocument, { values, lines }: ExportShipment): ExportShipmentEntry => ({
  exportOrderId,
  schedule: textOf(values.date),
  ...shipNames(values.ship),
  ...shippingCosts(values),
  ...totalsOf(lines),
  items: movedItems(lines, (line) => shippedFault(line)),
});

/** A measured weight or volume. Throws what is wrong with it. */
function measured(entry: Choice | undefined, name: string): string {
  const text = textOf(entry);
  if (!isNumber(text, { from0: true })) throw `${name}应为不小于零的数字`;
  return text;
}

/** A packing as it is sent. Throws what is wrong. */
export const packingEntry = ({ exportTransportId }: ExportDocument, { values, lines }: Packing): PackingEntry => ({
  exportTransportId,
  billOfLadingNumber: textOf(values.sn),
  weight: measured(values.weight2, '净重'),
  volume: measured(values.volume, '体积'),
  items: movedItems(lines, (line) => packedFault(line)),
});
