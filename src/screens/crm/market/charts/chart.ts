import type React from 'react';
import type { Call } from '@/api/endpoint';
import type { FormField } from '@/components/form/formField';
import type { Amount } from '@/core/unit/money';
import type { BarAxes } from './CrmStatisticsBarChart';
import type { Cell, Slice } from './figures';

/** Asks the server under the page's permission to search. */
export type Read = <Answer>(call: Call<Answer>) => Promise<Answer>;

/** What is drawn of an answer, with the figures below it. */
export type Drawing =
  | { bars: { name: string; value: Amount; other?: Amount }[]; axes: BarAxes; cells: Cell[] }
  | { slices: Slice[]; cells: Cell[] };

/** A chart screen: a table is all that tells it from others. */
export interface Chart<Asked = any, Values = any> {
  title: string;
  /** In the header's menu, where several charts share a screen. */
  name?: string;
  /** What is asked for before anybody has searched. */
  first: () => Asked;
  search: () => FormField<Values>[];
  /** What a confirmed search asks for. */
  searched: (values: Values, before: Asked) => Asked;
  /** Above the chart: what it shows, and of when. */
  strip: (asked: Asked) => [label: string, value: string][];
  /** Nothing while the user has to say more first. */
  read: (asked: Asked, read: Read) => Promise<Drawing | undefined>;
  /** What the user has to say first. */
  emptyText?: string;
  /** What a ring is drawn by, and the colours of its slices. */
  Ring?: React.ComponentType<{ data: { name: string; value: number }[] }>;
  /** The ring lies on a ground of its own, as bars do. */
  isBoxed?: boolean;
  colours?: readonly string[];
  /** What its card calls a ring. */
  caption?: string;
  /** What the two bars of each point stand for. */
  legend?: readonly [string, string];
}

/** Has the checker compare a chart's parts with each other. */
export const chart = <Asked, Values>(table: Chart<Asked, Values>): Chart => table;
