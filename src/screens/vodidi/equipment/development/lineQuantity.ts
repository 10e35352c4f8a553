import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

/** The number of decimals, and the faults that the user reads. */
export interface QuantityRule {
  decimals: number;
  texts: { missing: string; counted: string; measured: string };
}

/** The typed quantity of a line. Throws if goods of this type cannot have it. */
export function typedQuantity(entry: Choice | undefined, unitType: string | undefined, { decimals, texts }: QuantityRule): string {
  const text = textOf(entry);
  if (!text) throw texts.missing;
  if (!fitsQuantity(text, unitType, { decimals })) throw isCounted(unitType) ? texts.counted : texts.measured;
  return text;
}
