import React from 'react';
import { Listeners } from '@/core/Listeners';
import { movedOn } from '@/core/outdated';
import { unit } from '@/core/unit';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { ListRows } from './KtDataList';
import { readByItself } from './ListLoader';

/** What stands in `now` where `item` stands in `row`, which says the same. */
function placeIn(now: any, row: any, item: object): any {
  if (row === item) return now;
  const names = row instanceof Object ? Object.keys(row) : [];
  return names.map((name) => placeIn(now[name], row[name], item)).find(Boolean);
}

/**
 * One tick in a whole list, on a row or on a line of its card: a new tick removes the last one. The tick stays if its row is scrolled
 * away, and goes if the row leaves the list, or the user loads it again. Every tab has its own.
 */
export class OneTick<Item extends object> {
  private ticked?: { item: Item; row: object };
  /** The ticked item has left the list, and nothing else was ticked since. */
  isGone = false;
  private listeners = new Listeners();

  /** The ticked item, for operations. Components use `useTicked`. */
  get item(): Item | undefined {
    return this.ticked?.item;
  }

  /** The row in which it stands. */
  get row(): object | undefined {
    return this.ticked?.row;
  }

  listen = this.listeners.add;

  private set(ticked?: { item: Item; row: object }, isGone = false): void {
    this.ticked = ticked;
    this.isGone = isGone;
    this.listeners.tell();
  }

  /** Ticks an item, or unticks it if it was ticked. If the item is a line of a card, `row` is the card's row. */
  press(item: Item, row: object): void {
    this.set(item === this.item ? undefined : { item, row });
  }

  keepTo(rows?: readonly unknown[]): void {
    if (!this.ticked || !rows || rows.includes(this.ticked.row)) return;
    const { item, row } = this.ticked;
    const isKept = readByItself.has(rows) && !movedOn.has(item);
    const now = isKept ? (rows.find((other) => unit.isEqual(other, row)) as object | undefined) : undefined;
    this.set(now && { item: placeIn(now, row, item), row: now }, !now);
  }
}

export const useTicked = <Item extends object>(ticks: OneTick<Item>): Item | undefined =>
  React.useSyncExternalStore(ticks.listen, () => ticks.item);

/** Whether a row, or a line of its card, is ticked, and what a press on it does. */
export function useTick<Item extends object>(ticks: OneTick<Item>, item: Item, row: object = item): [isTicked: boolean, press: () => void] {
  const rows = React.useContext(ListRows);
  // Any drawn card checks this, since the card with the tick may not be drawn.
  React.useEffect(() => ticks.keepTo(rows), [ticks, rows]);
  return [useTicked(ticks) === item, () => ticks.press(item, row)];
}

interface Props<Item extends object> {
  ticks: OneTick<Item>;
  item: Item;
  row?: object;
  /** The name of the item for screen readers. */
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
