import type { ProbationMarks, ProbationStandard } from '@/api/records/people/employment';
import { numberOf } from '@/vocabulary/quantities';

/** The marks, by the ids of their standards. Undefined if a standard has none yet. */
export type Marks = Record<string, number | undefined>;

export const fullScoreOf = ({ fullScore }: ProbationStandard): number => fullScore ?? 100;

/** A typed mark. Undefined if the field is empty. Throws what is wrong with it. */
export function markOf(standard: ProbationStandard, text: string): number | undefined {
  if (!text) return undefined;
  const most = fullScoreOf(standard);
  const mark = numberOf(text, { from0: true, most });
  if (mark === undefined) throw `${standard.standardName ?? '评分'}：请填写0到${most}的分数`;
  return mark;
}

/** The marks as they are sent. Some can be kept for later, but only all of them can be submitted. */
export function scoresOf(standards: ProbationStandard[], marks: Marks, isSubmit: boolean): ProbationMarks['scoreList'] {
  const scores = standards.flatMap(({ standardId }) => {
    const score = marks[standardId];
    return score === undefined ? [] : [{ standardId, score }];
  });
  if (isSubmit && scores.length < standards.length) {
    const missing = standards.filter(({ standardId }) => marks[standardId] === undefined);
    throw `请填写评分：${missing.map(({ standardName }) => standardName ?? '').join('、')}`;
  }
  if (!scores.length) throw '请先填写评分';
  return scores;
}
