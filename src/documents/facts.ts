import type { TextRow } from '@/components/card/KtTextItem';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import type { Fact, Owner } from './kind';

/** The company whose document it is, and since which day. */
export const companyOwner = (name: string | null | undefined, createDate: DateValue): Owner => ({
  company: { name: name || '-', date: unit.formatDate(createDate) },
});

/** What a document does not say reads "-". */
export const toRow = (fact: Fact): TextRow & { label: string } => {
  const { label = '', value, ...row }: TextRow = Array.isArray(fact) ? { label: fact[0], value: fact[1] } : fact;
  return { ...row, label, value: value === undefined || value === null || value === '' ? '-' : value };
};
