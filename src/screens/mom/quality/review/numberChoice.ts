import type { FieldSettings } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

const all: Choice = { label: '全选', value: 'all' };

/** Offers the numbers of pieces, to be chosen one by one or all at once. */
export function numberChoice(numbers: string[]): FieldSettings {
  const list = numbers.map((number): Choice => ({ label: number, value: number }));
  const afterTick = (ticked: Choice[], pressed: Choice): Choice[] => {
    if (pressed.value !== all.value) return ticked;
    return ticked.length > list.length ? [] : list;
  };
  return { multiple: true, showAll: false, list: list.length > 1 ? [all, ...list] : list, afterTick };
}
