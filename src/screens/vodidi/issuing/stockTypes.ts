import { labelOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';

/** What an inspector has found goods to be. */
export const stockTypes: Choice[] = [
  { label: '合格品', value: 'QUALIFIED' },
  { label: '次品', value: 'DEFECTIVE' },
];

/** They are good unless something else is said. */
export const stockTypeName = (stockType?: string): string => labelOf(stockTypes, stockType || 'QUALIFIED');
