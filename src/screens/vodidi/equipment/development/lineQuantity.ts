import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { isCounted } from '@/vocabulary/quantities';

/** How exactly goods are measured, and what the user reads. */
export interface QuantityRule {
  measured: RegExp;
  texts: { missing: string; counted: string; measured: string };
}

/** The typed quantity of a line. Throws why it isn't one of goods of this type. */
export function typedQuantity(entry: Choice | undefined, unitType: string | null | undefined, { measured, texts }: QuantityRule): string {
  const text = textOf(entry);
  if (!text) throw texts.missing;
  const [pattern, fault] = isCounted(unitType) ? [regexp.posInt, texts.counted] : [measured, texts.measured];
  if (!pattern.test(text) || text.length > 11) throw fault;
  return text;
}
