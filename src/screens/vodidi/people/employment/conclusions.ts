import type { ProbationConclusion } from '@/api/records/people/employment';

/** What can become of somebody whose probation ends. */
export const conclusions: { label: string; value: ProbationConclusion }[] = [
  { label: '同意', value: 'AGREE' },
  { label: '建议辞退', value: 'SUGGEST_DISMISSAL' },
];
