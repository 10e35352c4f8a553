import type { Portrait, PortraitDimension, PortraitPeriod } from '@/api/records/crm/behaviour';

export const periods: { label: string; value: PortraitPeriod }[] = [
  { label: '上个月', value: 'ONR_MONTHS' },
  { label: '前三个月', value: 'THREE_MONTHS' },
  { label: '前六个月', value: 'SIX_MONTHS' },
];

/** The six dimensions, in their order around the chart. */
export const dimensions: { key: PortraitDimension; name: string }[] = [
  { key: 'creditType', name: '信用价值' },
  { key: 'orderSize', name: '单次下单规模' },
  { key: 'brandValue', name: '品牌感知度' },
  { key: 'comprehensiveValue', name: '综合价值类型' },
  { key: 'rfmValue', name: 'RFM价值' },
  { key: 'priceSensitivity', name: '价格敏感度' },
];

export interface Radar {
  indicator: { name: string; max: number; min?: number | '' }[];
  value: (number | undefined)[];
}

/** The empty chart, as long as no customer was chosen. */
export const emptyRadar: Radar = { indicator: dimensions.map(({ name }) => ({ name, max: 1 })), value: [] };

/** The six axes, each with the customer's value. Undefined if an axis is missing, as the chart would be misleading. */
export function radarOf(portrait: Portrait): Radar | undefined {
  const axes = dimensions.flatMap(({ key, name }) => {
    const { value, maxValue, minValue } = portrait[key] ?? {};
    if (!portrait[key]) return [];
    // The best credit is to owe nothing, so this axis ends at 0.
    if (key === 'creditType') return [{ value, indicator: { name, max: 0, min: minValue || -1 } }];
    const min = maxValue === minValue ? ('' as const) : (minValue ?? 0);
    return [{ value, indicator: { name, max: maxValue || 1, min } }];
  });
  if (axes.length < dimensions.length) return undefined;
  return { indicator: axes.map(({ indicator }) => indicator), value: axes.map(({ value }) => value) };
}
