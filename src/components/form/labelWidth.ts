import type { FormField } from './formField';

/** The rule counts in characters of 12 points; titles are drawn at 16. */
const scale = 16 / 12;

/** Width of the column of titles, by the longest one. */
export function labelWidth(fields: FormField[]): number {
  const longest = Math.max(0, ...fields.map((field) => field.title?.length ?? 0));
  return (longest <= 4 ? 50 : 60 + 12 * (longest - 4)) * scale;
}
