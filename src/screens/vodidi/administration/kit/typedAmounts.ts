import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

/** An amount as it was typed, or nothing where the row may stay empty. Throws `fault` for anything else. */
export function amountIn(entry: Choice | undefined, fault = '非法金额，保留两位小数', pattern = regexp.currency): string | undefined {
  const typed = textOf(entry);
  if (typed && (typed.length > 11 || !pattern.test(typed))) throw fault;
  return typed || undefined;
}
