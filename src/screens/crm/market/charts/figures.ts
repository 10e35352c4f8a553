import type { WrittenDate } from '@/core/unit/dates';
import type { KeyFigures } from '@/api/records/crm/statistics';
import { type Amount, math } from '@/core/unit/money';
import { unit } from '@/core/unit';

/** A part of a ring. */
export interface Slice {
  name: string;
  value: Amount;
}

/** A figure below a chart. */
export interface Cell {
  name: string;
  value: string;
}

const money = (value: Amount): string => unit.currency(value, { prefix: '' });

/** The month of a day: "1月". */
export const monthOnly = (day?: WrittenDate): string => unit.formatDate(day, 'M').replace(/.$/, '$&月');

/** The month of a day, with the year in January: "11月", "12月", "2024年1月", "2月". */
export const monthLabel = (day?: string): string => monthOnly(day).replace(/^1月/, `${unit.formatDate(day, 'YYYY')}年1月`);

/** The whole part of an amount. Sums are built from whole parts, unless a chart counts in large units. */
const whole = (value: Amount): number => Math.trunc(Number(value) || 0);
export const exactly = (value: Amount): number => Number(value) || 0;

/** The highest and the lowest value, the average and the sum, under these names. */
export function keyCells(names: readonly string[], values: Amount[], partOf = whole): Cell[] {
  // A month without a figure counts as 0.
  const sorted = values.map((value) => value || 0).sort((one, other) => Number(one) - Number(other));
  const sum = math.add(...values.map(partOf));
  const figures = [sorted.at(-1) ?? 0, sorted[0] ?? 0, money(math.divide(sum, values.length)), sum];
  return names.map((name, index) => ({ name, value: String(figures[index]) }));
}

/** The key figures that the server has calculated, under these names. */
export const givenCells = (names: Record<keyof KeyFigures, string>, figures: KeyFigures): Cell[] =>
  (Object.keys(names) as (keyof KeyFigures)[]).map((key) => ({ name: names[key], value: String(figures[key] || 0) }));

export const countCells = (slices: Slice[]): Cell[] => slices.map(({ name, value }) => ({ name, value: String(value || 0) }));

const most = 6;

/** The share of each slice in percent. If there are more than six slices, the last cell stands for all others. */
export function shareCells(slices: Slice[]): Cell[] {
  const total = math.add(...slices.map(({ value }) => value));
  const shares = slices.map(({ value }) => money(math.multiply(math.divide(value, total), 100)));
  if (slices.length <= most) return slices.map(({ name }, index) => ({ name, value: `${shares[index]}%` }));
  const first = slices.slice(0, most - 1).map(({ name }, index) => ({ name, value: `${shares[index]}%` }));
  return [...first, { name: '其他', value: `${money(math.subtract(100, ...shares.slice(0, most - 1)))}%` }];
}

/** The place of the slice that a cell below the ring belongs to. -1 if the cell stands for several slices and none has its name. */
export const sliceOf = (slices: Slice[], name: string, place: number): number =>
  slices[place]?.name === name ? place : slices.findIndex((slice) => slice.name === name);
