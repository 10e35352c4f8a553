import React from 'react';
import { Listeners } from '@/core/Listeners';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { ListRows } from './KtDataList';

/**
 * One tick in a whole list, on a row or on a line of its card: the next one takes the last back. It stays when the row is
 * scrolled away, and goes when that leaves the list or is read anew. Every tab has one of its own.
 */
export class OneTick<Item extends object> {
  private ticked?: { item: Item; row: object };
  /** What was ticked has left the list since, and nobody has ticked anything else. */
  isGone = false;
  private listeners = new Listeners();

  /** For operations. What is drawn asks `useTicked`. */
  get item(): Item | undefined {
    return this.ticked?.item;
  }

  listen = this.listeners.add;

  private set(ticked?: { item: Item; row: object }, isGone = false): void {
    this.ticked = ticked;
    this.isGone = isGone;
    this.listeners.tell();
  }

  /** `row` is the one on whose card a line stands. Pressed again, nothing is ticked. */
  press(item: Item, row: object): void {
    this.set(item === this.item ? undefined : { item, row });
  }

  keepTo(rows?: readonly unknown[]): void {
    if (this.ticked && rows?.includes(this.ticked.row) === false) this.set(undefined, true);
  }
}

export const useTicked = <Item extends object>(ticks: OneTick<Item>): Item | undefined =>
  React.useSyncExternalStore(ticks.listen, () => ticks.item);

/** Whether a row, or a line of its card, is ticked, and what a press on it does. */
export function useTick<Item extends object>(ticks: OneTick<Item>, item: Item, row: object = item): [isTicked: boolean, press: () => void] {
  const rows = React.useContext(ListRows);
  // Any card that is drawn does it for those that are not.
  React.useEffect(() => ticks.keepTo(rows), [ticks, rows]);
  return [useTicked(ticks) === item, () => ticks.press(item, row)];
}

interface Props<Item extends object> {
  ticks: OneTick<Item>;
  item: Item;
  row?: object;
  /** What screen readers say is chosen. */
  label: string;
}

export function TickBox<Item extends object>({ ticks, item, row, label }: Props<Item>): React.ReactNode {
  const [isTicked, press] = useTick(ticks, item, row);
  return (
    <Touch accessibilityRole="radio" accessibilityState={{ checked: isTicked }} accessibilityLabel={label} onPress={press}>
      <Tick isChosen={isTicked} />
    </Touch>
  );
}
