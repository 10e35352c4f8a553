import type { TextRow } from '@/components/card/KtTextItem';
import type { Fact } from './kind';

/** A fact as a row. An unknown value reads "-". */
export const toRow = (fact: Fact): TextRow & { label: string } => {
  const { label = '', value, ...row }: TextRow = Array.isArray(fact) ? { label: fact[0], value: fact[1] } : fact;
  return { ...row, label, value: value === undefined || value === null || value === '' ? '-' : value };
};
