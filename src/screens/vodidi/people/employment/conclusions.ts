import type { ProbationConclusion } from '@/api/records/people/employment';

/** The possible decisions at the end of a probation. */
export const conclusions: { label: string; value: ProbationConclusion }[] = [
  { label: '同意', value: 'AGREE' },
  { label: '建议辞退', value: 'SUGGEST_DISMISSAL' },
];
