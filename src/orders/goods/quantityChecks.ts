import type { PackingUnit } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { fitsQuantity, isCounted, isNumber, isQuantity, type Measured } from '@/vocabulary/quantities';
import { packingFactor } from './packing';

const COUNTED = 'Quantity_Unit';

/** Counted goods are ordered in whole pieces, measured ones with up to 4 decimals. Answers with the fault, if there is one. */
export function orderQuantityFault(quantity: Amount, givenType?: string, noun = '业务量', measured?: Measured): string | undefined {
  const text = String(quantity ?? '');
  const unitType = givenType ?? COUNTED;
  if (isCounted(unitType)) return fitsQuantity(text, unitType) ? undefined : `${noun}为0以上11位以下的正整数`;
  return isQuantity(text, unitType, measured) ? undefined : `${noun}>0且最大保留4位小数的值`;
}

interface Minimum {
  quantity: Amount;
  /** The least that may be ordered, in base units. */
  lowVolume?: number | string;
  packings?: PackingUnit[];
  unitType?: string;
  unitName?: string;
  /** The product that has this minimum. */
  name?: string;
}

/** The minimum is named in whole packings of the kind that is ordered. */
export function minimumFault({ quantity, lowVolume, packings = [], unitType, unitName = '', name }: Minimum): string | undefined {
  const minimum = Number(lowVolume) || 0;
  const factor = packingFactor(packings);
  if (unit.math.multiply(factor, Number(quantity) || 0) >= minimum) return undefined;
  const fault = `${name ? `${name}：` : ''}业务量不能小于最低下单量`;
  if (!packings.length) return `${fault}${minimum}${unitName}`;
  const inPacks = unit.math.divide(minimum, factor);
  // Rounded up: the quantity that is named has to be enough.
  const upTo4 = Math.ceil(unit.math.multiply(inPacks, 10_000)) / 10_000;
  const shown = isCounted(unitType ?? COUNTED) ? Math.ceil(inPacks) : unit.currency(upTo4, { prefix: '', fixed: 4 });
  return `${fault}${shown}${packings.at(-1)?.bigUnitName ?? ''}`;
}

/** An amount above 0 with up to 4 decimals. */
export const isAmount = (text = ''): boolean => isNumber(text, { decimals: 4, length: 11 });

/** The price that a buyer types for a partner without system connection. */
export function priceFault(price: Amount, decimals: number): string | undefined {
  const text = String(price ?? '');
  if (text.length > 20) return '单价格式不正确';
  if (isNumber(text, { decimals })) return undefined;
  return Number(text) === 0 ? '单价应大于0' : `单价请保留${decimals}位小数`;
}
