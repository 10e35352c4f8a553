import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { rejectsApprovalResult } from '@/vocabulary/manufacturing';
import { isCounted } from '@/vocabulary/quantities';

/** The results that a review of bad pieces can have. */
export const reviewResults: Choice[] = Object.entries(rejectsApprovalResult).map(([value, label]) => ({ label, value }));

/** The field for the quantity of bad pieces. */
export const quantityInput = (unitName?: string): Pick<FormField, 'number' | 'attr'> => ({
  number: 'byScreen',
  attr: { placeholder: '请输入', suffix: unitName || '单位' },
});

/** The message about an invalid quantity. `noun` names the quantity. */
export const expectedQuantity = (noun: string, unitType?: string): string =>
  noun + (isCounted(unitType) ? '请输入正整数' : '请输入最多保留四位小数的正数');
