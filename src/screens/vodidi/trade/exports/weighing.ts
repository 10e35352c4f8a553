import React from 'react';
import type { ExportDocument, ExportItem, GoodsWeight } from '@/api/records/trade/exportOrders';
import { vodidiInternational } from '@/api/vodidiInternational';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { leftToMove, type MovedLine } from '../kit/typedQuantity';
import { linesIn } from './exportStates';

/** Goods that are shipped or packed, with their weight. */
export interface WeighedLine extends MovedLine {
  itemId?: string;
  productName?: string;
  product: ExportItem;
  /** In kg. Undefined if it could not be calculated. */
  weight?: number;
  /** In m³. */
  volume?: number;
}

const withWeight = (line: WeighedLine, found?: GoodsWeight): WeighedLine => ({
  ...line,
  weight: found && (Number(found.weight) || 0),
  volume: found && (Number(found.volume) || 0),
});

const weigh = async (lines: WeighedLine[]): Promise<GoodsWeight[]> =>
  (await vodidiInternational.getWeightAndVolume(
    lines.map(({ product: { customerId = '', productId = '', unitType, baseUnitName }, quantity }) => ({
      customerId,
      productId,
      quantity,
      unitType: unitType ?? '',
      baseUnit: baseUnitName ?? '',
    })),
  )) ?? [];

/** The goods of a document that are in the state from which they move on. */
export async function movingLines(document: ExportDocument, state: ExportItem['exportOrderStatus']): Promise<WeighedLine[]> {
  const { customerId } = document;
  const lines = linesIn(document, state).map((item): WeighedLine => {
    const quantity = String(item.quantity ?? '');
    return {
      itemId: item.itemId,
      productName: item.productName,
      product: { customerId, ...item },
      baseQuantity: quantity,
      inputCount: quantity,
      quantity: Number(quantity) || 0,
    };
  });
  try {
    const weights = await weigh(lines);
    return lines.map((line, index) => withWeight(line, weights[index]));
  } catch (message) {
    tellUnread(message);
    // oxlint-disable-next-line local/unknown-is-not-none -- the user is told, and goods can leave without their weight.
    return lines;
  }
}

const sumOf = (parts: (number | undefined)[]): string | undefined =>
  parts.includes(undefined) ? undefined : unit.currency(unit.math.add(...parts), { prefix: '' });

/** The total weight and volume. Undefined if one of the lines has none. */
export const totalsOf = (lines: Pick<WeighedLine, 'weight' | 'volume'>[]) => ({
  weight: sumOf(lines.map(({ weight }) => weight)),
  volume: sumOf(lines.map(({ volume }) => volume)),
});

/** Lines whose weight is calculated again when a quantity is accepted. `onWeighed` gets the totals. */
export function useWeighed(given: WeighedLine[], onWeighed?: (totals: ReturnType<typeof totalsOf>) => void) {
  const [lines, setLines] = React.useState(given);
  const latest = React.useRef(given);
  const weighings = React.useRef(new Set<Promise<boolean>>());
  const isOpen = React.useRef(false);
  React.useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  const show = (changed: WeighedLine[]): void => {
    latest.current = changed;
    setLines(changed);
  };

  const weighAgain = async (line: WeighedLine): Promise<boolean> => {
    // The quantity may have changed in the meantime, or the line may have been removed.
    const isSame = ({ product, quantity }: WeighedLine): boolean => product === line.product && quantity === line.quantity;
    const take = (weight?: GoodsWeight): void => {
      if (!latest.current.some(isSame)) return;
      show(latest.current.map((each) => (isSame(each) ? withWeight(each, weight) : each)));
      onWeighed?.(totalsOf(latest.current));
    };
    try {
      const [weight] = await weigh([line]);
      take(weight);
      return true;
    } catch (message) {
      unit.Toast.show(message);
      take();
      return false;
    }
  };

  const beginWeighing = (line: WeighedLine): void => {
    const weighing = weighAgain(line);
    weighings.current.add(weighing);
    void weighing.then(() => weighings.current.delete(weighing));
  };

  const change = (changed: WeighedLine[]): void => {
    const before = latest.current;
    show(changed);
    if (changed.length < before.length) onWeighed?.(totalsOf(changed));
    else changed.filter(({ quantity }, index) => quantity !== before[index]?.quantity).forEach(beginWeighing);
  };

  const update = (now: WeighedLine[]): void => {
    show(leftToMove(latest.current, now, 'itemId'));
    onWeighed?.(totalsOf(latest.current));
  };

  /** Hands over the lines once all weights fit their quantities. After a failure, the user has to look at them again first. */
  const submit = async (accept: (lines: WeighedLine[]) => void): Promise<void> => {
    if (weighings.current.size) {
      ToastLoading.show('正在加载中...');
      const answers = await Promise.all(weighings.current);
      ToastLoading.hide();
      if (answers.includes(false) || !isOpen.current) return;
    }
    accept(latest.current);
  };

  return { lines, change, update, submit };
}
