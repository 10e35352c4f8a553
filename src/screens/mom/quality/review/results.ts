import type { Choice } from '@/components/form/formField';
import { rejectsApprovalResult } from '@/vocabulary/manufacturing';

/** What can be decided about bad pieces. */
export const reviewResults: Choice[] = Object.entries(rejectsApprovalResult).map(([value, label]) => ({ label, value }));
