import type { LinkedType } from '@/api/records/administration/purchases';
import { linkedBillSettings } from '@/components/business/linkedBills';
import { textChoice } from '@/components/form/entries';
import type { Choice, FormField } from '@/components/form/formField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { EnteredPurchase } from './purchaseLines';

/** To what a purchase can be tied, as requests say it. */
export const linkedTypes = [
  { label: '其他事务单号', value: 'OTHERNO' },
  { label: '在建工程', value: 'CONSTRUCTION_PROGRESS' },
  { label: '研发', value: 'RESEARCH' },
] as const satisfies (Choice & { value: LinkedType })[];

export const numbersIn = (otherNo?: string | null): string[] => (otherNo ?? '').split(',').filter(Boolean);

/** The chosen numbers, with commas between them. */
export const chosenNumbers = (entry?: Choice): string =>
  [entry?.value ?? []]
    .flat()
    .map((chosen: string | Choice) => (typeof chosen === 'string' ? chosen : chosen.value))
    .join(',');

/** What a request is tied to, as the form holds it. */
export function givenLink(type?: string | null, otherNo?: string | null) {
  const numbers = numbersIn(otherNo).map(textChoice);
  const linked = linkedTypes.find(({ label }) => label === type);
  const several = { label: numbers.map(({ label }) => label).join('、'), value: numbers };
  return { type: linked, orderNo: !linked || !numbers.length ? undefined : linked.value === 'OTHERNO' ? several : numbers[0] };
}

/** The rows in which a purchase is tied to another document. Some companies want that of all. */
export function linkFields(
  { type, supplier }: EnteredPurchase,
  isNeeded: boolean,
  rel: PermissionRecord,
  staffId?: string | number,
): FormField<EnteredPurchase>[] {
  const settings = linkedBillSettings(type?.value, staffId);
  // What is being built is asked for by who works on it.
  const more = type?.value === 'CONSTRUCTION_PROGRESS' ? { unitId: supplier?.companyId } : {};
  return [
    {
      ...{ type: 'picker', title: '关联业务类型', name: 'type', required: isNeeded },
      attr: { placeholder: '请选择', items: [...linkedTypes] },
    },
    {
      ...{ type: 'select', title: '关联单号', name: 'orderNo', required: isNeeded || Boolean(type?.value) },
      attr: {
        ...settings,
        placeholder: '请选择关联单号',
        params: withRel({ ...settings.params, ...more }, rel),
        refusal: () => (type?.value ? undefined : '请先选择关联业务类型'),
      },
    },
  ];
}
