import type { CheckItem } from '@/api/records/mom/inspections';
import { math } from '@/core/unit/money';
import { type FloatingSpan, isHours, isMeasured, isSpan, prefixMap } from './judging';

/** The standard of an item, in words. Departments are used to different wordings: `inspectionRules` says who reads which. */

const unitMap: Record<string, string | undefined> = { MULTIPLE: '倍', PERCENT: '%', MINUTE: '分钟', HOUR: '小时', NONE: '' };

/** The name of a unit, which is stored as a code or as a name. */
const unitText = (code?: string): string => unitMap[code ?? ''] ?? code ?? '';

/** "≤0.5mm": every standard without a tolerance. */
const boundText = ({ inspectionRelation: relation, standardValues }: CheckItem, unitName: string): string =>
  `${prefixMap[relation ?? 'NONE']}${standardValues ?? ''}${unitName}`;

/** "30+10分钟", "≤2小时" */
export function getTimeInspect(item: CheckItem): string {
  const { inspectionRelation: relation, standardValues, volatility } = item;
  if (!relation || relation === 'NONE') return '';
  const unitName = isHours(item, 'added') ? '小时' : '分钟';
  return relation === 'FLOATING' ? `${standardValues ?? ''}+${volatility ?? 0}${unitName}` : boundText(item, unitName);
}

/** "0.8±0.1mm", "≤3μm" */
function measureText(item: CheckItem): string {
  const { inspectionRelation, standardValues, volatility, volatilityUnit, unit: own, indicators } = item;
  if (inspectionRelation === 'FLOATING') return `${standardValues ?? ''}±${volatility ?? 0}${unitText(volatilityUnit) || unitText(own)}`;
  return boundText(item, unitText(own)) || indicators || '';
}

/** The standard of an item. For a choice: all its answers. */
export function standardText(item: CheckItem): string {
  if (isSpan(item)) return getTimeInspect(item);
  return isMeasured(item) ? measureText(item) : (item.standardValues ?? '');
}

/** The standard of an item. For a choice: only the good answer. */
export const plainStandard = (item: CheckItem): string => (isSpan(item) || isMeasured(item) ? standardText(item) : '合格');

/** "时间段 30 ～ 60 分钟", "≤ 2 小时" */
function wordedSpan({ inspectionRelation: relation, standardValues, volatility, volatilityUnit }: CheckItem): string {
  if (!relation || relation === 'NONE') return '';
  const words = relation === 'FLOATING' ? ['时间段', standardValues, '～', volatility] : [prefixMap[relation], standardValues];
  return [...words, unitText(volatilityUnit)].join(' ');
}

export const wordedStandard = (item: CheckItem): string => (isSpan(item) ? wordedSpan(item) : plainStandard(item));

/** The unit stands behind each number: "30分钟~40分钟", "≤2小时". A floating span is shown from its standard to its end. */
export function describedStandard(item: CheckItem, floating: FloatingSpan): string {
  if (!isSpan(item) && !isMeasured(item)) return '合格';
  const { inspectionRelation, standardValues, volatility, volatilityUnit, unit: own } = item;
  const unitName = unitMap[volatilityUnit ?? ''] ?? unitText(own);
  if (inspectionRelation !== 'FLOATING') return boundText(item, unitName);
  if (isMeasured(item)) return `${standardValues ?? ''}±${volatility ?? 0}${unitText(own)}`;
  const end = floating === 'added' ? math.add(standardValues, volatility) : volatility;
  return `${standardValues ?? ''}${unitName}~${end ?? ''}${unitName}`;
}

/** The standard as it was written down. A span gets its unit if that is missing. */
export const writtenStandard = (item: CheckItem): string => {
  const text = item.indicators ?? '';
  return isSpan(item) && /\d$/.test(text) ? text + unitText(item.timeUnit) : text;
};
