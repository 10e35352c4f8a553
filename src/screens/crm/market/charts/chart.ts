import type React from 'react';
import type { Call } from '@/api/endpoint';
import type { FormField } from '@/components/form/formField';
import type { Amount } from '@/core/unit/money';
import type { BarAxes } from './CrmStatisticsBarChart';
import type { Cell, Slice } from './figures';

/** Asks the server under the page's permission to search. */
export type Read = <Answer>(call: Call<Answer>) => Promise<Answer>;

/** What a chart shows: bars or slices, and the figures below them. */
export type Drawing =
  | { bars: { name: string; value: Amount; other?: Amount }[]; axes: BarAxes; cells: Cell[] }
  | { slices: Slice[]; cells: Cell[] };

/** The table of a chart screen. It holds everything in which chart screens differ. */
export interface Chart<Asked = any, Values = any> {
  title: string;
  /** The name in the header's menu, if several charts share a screen. */
  name?: string;
  /** The conditions before the first search. */
  first: () => Asked;
  search: () => FormField<Values>[];
  /** The conditions of a search. */
  searched: (values: Values, before: Asked) => Asked;
  /** The conditions as they are shown above the chart. */
  strip: (asked: Asked) => [label: string, value: string][];
  /** Reads the chart. Undefined if the user has to choose more first. */
  read: (asked: Asked, read: Read) => Promise<Drawing | undefined>;
  /** The hint about what the user has to choose first. */
  emptyText?: string;
  /** The component that draws a ring. */
  Ring?: React.ComponentType<{ data: { name: string; value: number }[] }>;
  /** The ring has a background of its own, like bars. */
  isBoxed?: boolean;
  colours?: readonly string[];
  /** The title on the card of a ring. */
  caption?: string;
  /** The meanings of the two bars at each place. */
  legend?: readonly [string, string];
}

/** A chart's table. This function only lets the compiler compare the types of its parts. */
export const chart = <Asked, Values>(table: Chart<Asked, Values>): Chart => table;
