import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { rejectsApprovalResult } from '@/vocabulary/manufacturing';
import { isCounted } from '@/vocabulary/quantities';

/** What can be decided about bad pieces. */
export const reviewResults: Choice[] = Object.entries(rejectsApprovalResult).map(([value, label]) => ({ label, value }));

/** How many of them. */
export const quantityInput = (unitName?: string): Pick<FormField, 'number' | 'attr'> => ({
  number: 'byScreen',
  attr: { placeholder: '请输入', suffix: unitName || '单位' },
});

/** What to enter in place of what is no quantity. `noun` says what it is of. */
export const expectedQuantity = (noun: string, unitType?: string): string =>
  noun + (isCounted(unitType) ? '请输入正整数' : '请输入最多保留四位小数的正数');
