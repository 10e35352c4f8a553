import { labelOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';

/** The results of an inspection. */
export const stockTypes: Choice[] = [
  { label: '合格品', value: 'QUALIFIED' },
  { label: '次品', value: 'DEFECTIVE' },
];

/** Goods are good unless the inspection says otherwise. */
export const stockTypeName = (stockType?: string): string => labelOf(stockTypes, stockType || 'QUALIFIED');
