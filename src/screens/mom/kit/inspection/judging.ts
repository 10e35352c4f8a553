import type { CheckItem, Relation, Verdict } from '@/api/records/mom/inspections';
import type { Choice } from '@/components/picker/choice';
import { math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { numberOf } from '@/vocabulary/quantities';
import { breaksStandard } from '@/vocabulary/standards';

export type Result = '合格' | '不合格' | '';

/** A reading as the server has stored it. Measured values may be numbers. */
export type Stored = string | number;

/** The result of a whole inspection, as the server takes it. An empty result counts as bad. */
export const verdictOf = (result: Result): Verdict => (result === '合格' ? 'QUALIFIED' : 'UN_QUALIFIED');

export const inspectionTimesMap: Record<string, number | undefined> = { ONE: 1, TWO: 2, THREE: 3, FOUR: 4, FIVE: 5 };

/** The sign before a standard, or between a standard and its tolerance. */
export const prefixMap: Record<Relation, string> = {
  FLOATING: '±',
  LARGER: '>',
  LARGER_EQUALS: '≥',
  SMALL: '<',
  SMALL_EQUALS: '≤',
  EQUALS: '=',
  NONE: '',
};

/** The two lubricants. A joint is greased with both, and each is measured. */
export const queryList = ['Aero shell22', '二硫化钼'] as const;

export const namesBoth = ({ inspectProject }: CheckItem): boolean => queryList.every((name) => inspectProject?.includes(name));

export const isMeasured = ({ inspectIndicatorType }: CheckItem): boolean => inspectIndicatorType === 'QUANTITATIVE';
export const isSpan = ({ inspectIndicatorType }: CheckItem): boolean => inspectIndicatorType === 'TIME';

/** The number that somebody has read, which may be below 0. Undefined if it cannot be read or has too many decimals. */
export function readingOf(text: string, decimals: number): number | undefined {
  const size = numberOf(text.replace(/^-/, ''), { decimals, from0: true });
  if (size === undefined) return undefined;
  return text.startsWith('-') ? -size : size;
}

/** Some servers store the verdict instead of the answer. */
const verdictNames: Record<string, string | undefined> = { QUALIFIED: '合格', UN_QUALIFIED: '不合格' };

/** An answer and its detail, if one was chosen, are stored as one text. */
const partsOf = (value: Stored = ''): string[] => {
  const [answer = '', ...details] = String(value).split('&&');
  return [verdictNames[answer] ?? answer, ...details];
};
export const answerOf = (value?: Stored): string => partsOf(value)[0]!;
export const shownAnswer = (value?: Stored): string => partsOf(value).join('/');

export const listed = (text?: Stored): string[] =>
  String(text ?? '')
    .split('、')
    .filter(Boolean);

const detailLists = {
  合格: 'detailedIndicatorListQualified',
  不合格: 'detailedIndicatorListUnQualified',
  不涉及: 'detailedIndicatorListUninvolved',
} as const;

/** Whether any answer of the item has details. */
export const isDetailed = (item: CheckItem): boolean => Object.values(detailLists).some((name) => item[name]?.some(Boolean));

export const usualAnswers = ['合格', '不合格'];

const choice = (text: string, children?: Choice[]): Choice => ({ label: text, value: text, ...(children?.length && { children }) });

/** The answers that an item offers, each with its details. */
export function answersOf(item: CheckItem, answers = listed(item.standardValues), hasDetails = true): Choice[] {
  const detailsOf = (answer: string): string[] => {
    const name = detailLists[answer as keyof typeof detailLists];
    return hasDetails && name && !item.detailedIndicatorFalg ? (item[name] ?? []).flatMap((text) => text || []) : [];
  };
  return (answers.length ? answers : usualAnswers).map((answer) =>
    choice(
      answer,
      detailsOf(answer).map((detail) => choice(detail)),
    ),
  );
}

const symbolOf = ({ inspectionRelation }: CheckItem): string => prefixMap[inspectionRelation ?? 'NONE'];

/** Judges a number or an answer. */
export function getInspectFlag(item: CheckItem, value?: string): Verdict {
  if (!value) return '';
  if (!isMeasured(item)) return answerOf(value) === '不合格' ? 'UN_QUALIFIED' : 'QUALIFIED';
  const reading = readingOf(value, Infinity);
  if (reading === undefined) return '';
  const { standardValues: standardValue, volatility: floatValue } = item;
  return breaksStandard(reading, { symbol: symbolOf(item), standardValue, floatValue }) ? 'UN_QUALIFIED' : 'QUALIFIED';
}

/** The start and the end from one text, whatever separates them. Either may be missing. */
export function spanOf(value?: Stored): [start: string, end: string] {
  const text = String(value ?? '');
  const times = (text.match(/\d{4}[-/.]\d{1,2}[-/.]\d{1,2} \d{1,2}:\d{2}/g) ?? []).map((time) => unit.formatDate(time, 'YYYY/MM/DD HH:mm'));
  const [first = '', second = ''] = times;
  return /^\d/.test(text) ? [first, second] : ['', first];
}

export const spanText = (start: string, end: string): string => (start || end ? `${start} - ${end}` : '');

/** The longest time of a floating span: its standard plus its tolerance ("added"), or the tolerance alone ("upTo"). */
export type FloatingSpan = 'added' | 'upTo';

/** Whether the times of an item are hours. Otherwise they are minutes. */
export const isHours = ({ timeUnit, volatilityUnit }: CheckItem, floating: FloatingSpan): boolean =>
  (floating === 'added' ? timeUnit || volatilityUnit : volatilityUnit || timeUnit) === 'HOUR';

/** Judges the minutes between start and end. */
export function getTimeFlag(item: CheckItem, value?: string, floating: FloatingSpan = 'added'): Verdict {
  const [start, end] = spanOf(value);
  const { inspectionRelation: relation, standardValues, volatility } = item;
  if (!start || !end || !relation || relation === 'NONE') return '';
  const minutes = (time?: string): number => math.multiply(time, isHours(item, floating) ? 60 : 1);
  const taken = unit.dateDiff(start, end, 'm');
  const least = minutes(standardValues);
  const most = floating === 'added' ? math.add(least, minutes(volatility)) : minutes(volatility);
  const isBad =
    relation === 'FLOATING' ? taken < least || taken > most : breaksStandard(taken, { symbol: symbolOf(item), standardValue: least });
  return isBad ? 'UN_QUALIFIED' : 'QUALIFIED';
}
