import type { Params } from '@/api/endpoint';
import { type FormField, settingsOf } from '@/components/form/formField';
import { offeredIn } from '@/components/form/lookup';
import { isSet } from '@/components/list/searchParams';
import { unit } from '@/core/unit';
import type { Kind, Tab } from './kind';
import type { Page } from './operation';

/** The conditions under which the look-up of a row always asks. Undefined if the row has no look-up. */
function conditionsOf(row: FormField): Params | undefined {
  const { list } = settingsOf(row);
  if (typeof list !== 'function') return undefined;
  const { asked = {} } = list;
  return { ...(typeof asked === 'function' ? asked() : asked) };
}

/** Whether a row's look-up asks under a condition that the same row of another tab doesn't have. */
function isNarrower(row: FormField, other: FormField): boolean {
  const others = row.title === other.title ? conditionsOf(other) : undefined;
  if (!others) return false;
  return Object.entries(conditionsOf(row) ?? {}).some(([name, value]) => isSet(value) && !unit.isEqual(value, others[name]));
}

/** The rows of a tab's search. A look-up that is narrower than in other tabs knows only what stands in this one: its picker says so. */
export function searchIn<Doc>({ tabs, tabsAreViews }: Kind<Doc>, tab: Tab<Doc>, page: Page): FormField[] {
  const rows = tab.search?.(page) ?? [];
  if (tabsAreViews) return rows;
  const others = tabs.filter((other) => other !== tab).flatMap((other) => other.search?.(page) ?? []);
  return rows.map((row) => (others.some((other) => isNarrower(row, other)) ? offeredIn(tab.title, row) : row));
}
