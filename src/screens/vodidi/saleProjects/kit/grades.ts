import type { GradeGroup, GradeRange, LineGrade } from '@/api/records/saleProjects/grades';
import type { NumberRange } from '@/components/form/formField';
import { isNumber } from '@/vocabulary/quantities';

/** The measures of graded goods. A grade may lack one of them. */
export const measures = [
  { name: 'length', title: '长度', ranges: 'lengthRangeList' },
  { name: 'diameter', title: '直径', ranges: 'diameterRangeList' },
] as const;

export type Measure = (typeof measures)[number];

/** The wanted part of a grade, by measure. */
export type AskedRanges = { [Name in Measure['name']]?: NumberRange };

/** From the smallest to the largest of a grade's ranges. */
interface Span {
  min: number;
  max: number;
  unitName: string;
}

export function spanOf(group: GradeGroup | undefined, { ranges }: Measure): Span | undefined {
  const found = group?.[ranges] ?? [];
  const [first] = found;
  const numbers = (field: keyof GradeRange): number[] => found.map((range) => Number(range[field]) || 0);
  return first && { min: Math.min(...numbers('minValue')), max: Math.max(...numbers('maxValue')), unitName: first.unitName ?? '' };
}

const isMeasure = (text: string): boolean => isNumber(text.replace(/^-/, ''), { decimals: 1, from0: true });

/** The checks in their order. Each is made for both measures before the next one. */
const checks: ((span: Span, from: string, to: string) => string | false)[] = [
  (_span, from, to) => !from && !to && '不能为空',
  (_span, from, to) => [from, to].some((text) => text && !isMeasure(text)) && '保留一位小数',
  (_span, from, to) => Boolean(from && to) && Number(from) >= Number(to) && '最小值不能大于等于最大值',
  ({ min, max }, from, to) => [from, to].some((text) => text && (Number(text) < min || Number(text) > max)) && '不在区间范围',
];

/** The first fault of the wanted part of a grade. */
export function rangeFault(group: GradeGroup | undefined, asked: AskedRanges): string | undefined {
  for (const check of checks) {
    for (const measure of measures) {
      const span = spanOf(group, measure);
      const { from = '', to = '' } = asked[measure.name]?.value ?? {};
      const fault = span && check(span, from, to);
      if (fault) return measure.title + fault;
    }
  }
  return undefined;
}

/** The fields for a line's grade. If one end of a range was left open, it is that of the grade. */
export function gradeOfLine(group: GradeGroup | undefined, asked: AskedRanges) {
  if (!group) return {};
  const grade: LineGrade = { groupId: group.sameIdentity, groupName: group.groupName };
  const texts = measures.map((measure) => {
    const span = spanOf(group, measure);
    if (!span) return '';
    const { from, to } = asked[measure.name]?.value ?? {};
    const [min, max] = [from || String(span.min), to || String(span.max)];
    Object.assign(grade, { [`${measure.name}Min`]: min, [`${measure.name}Max`]: max });
    return `${measure.title}${min}${span.unitName}~${max}${span.unitName}`;
  });
  return { orderProductGradeDTOS: [grade], lengthRangeStr: texts[0], diameterRangeStr: texts[1] };
}
