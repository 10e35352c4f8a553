import type { Linked } from '@/api/records/administration/expenses';
import { linkedBills, linkedBillSettings, namedBill } from '@/components/business/linkedBills';
import { knownText } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';
import { linkedNumbers } from './linkedNumbers';

/** The values for the business documents to which an application is linked: a type, and numbers of that type. */
export interface LinkedRows {
  type?: Choice;
  orderNo?: Choice;
}

interface Settings {
  /** The chosen type. */
  type?: string;
  /** The counterparty. If given, its documents are offered. */
  unitId?: string;
  /** Whether trips can be chosen. Only applications about a trip can be linked to one. */
  isForTrip?: boolean;
  /** The types that can be chosen. Undefined for all. */
  types?: string[];
  /** Whether a document has to be chosen. */
  isNeeded?: boolean;
  /** The page's permission to search. */
  rel?: PermissionRecord;
}

const partyNames: Record<string, string | undefined> = { CONSTRUCTION_PROGRESS: 'unitId', PURCHASE: 'supplierId' };

export function linkedFields({ type, unitId, isForTrip = false, types, isNeeded = false, rel }: Settings): FormField<LinkedRows>[] {
  const items = linkedBills
    .filter((bill) => types?.includes(bill.type) ?? (isForTrip || bill.type !== 'BUSINESSTRIPNO'))
    .map((bill) => ({ label: bill.label, value: bill.type }));
  const { params, ...settings } = linkedBillSettings(type, appStore.getState().account.staffInfo.staffId);
  const party = partyNames[type ?? ''];
  const refusal = (): string | undefined => (type ? undefined : '请先选择关联业务类型');
  const asked = { ...params, ...(party && unitId && { [party]: unitId }) };
  return [
    { type: 'picker', title: '关联业务类型', name: 'type', required: isNeeded, attr: { items }, empties: ['orderNo'] },
    {
      type: 'select',
      title: '关联业务单号',
      name: 'orderNo',
      required: isNeeded || Boolean(type),
      attr: { ...settings, params: rel ? withRel(asked, rel) : asked, refusal },
    },
  ];
}

/** The chosen numbers: one, or several. */
const numbersIn = (orderNo?: Choice): string[] =>
  [orderNo?.value].flat().map((chosen: Choice | string | undefined) => (typeof chosen === 'object' ? chosen.value : (chosen ?? '')));

export function linkedEntry({ type, orderNo }: LinkedRows): { type?: string; otherNo: string } {
  const otherNo = numbersIn(orderNo).filter(Boolean).join(',');
  return { type: otherNo ? type?.value : undefined, otherNo };
}

/** The linked documents of a record, as the form holds them. A type that is missing, or isn't offered here, stays as it is. */
export function givenLinked(record: Linked): LinkedRows {
  const { relationTypeEnum: named } = record;
  const bill = namedBill(named);
  const chosen = linkedNumbers(record).map((number) => ({ label: number, value: number }));
  if (!chosen.length) return {};
  const isSeveral = bill?.settings.multiple ?? chosen.length > 1;
  const orderNo = isSeveral ? { label: chosen.map((each) => each.label).join('、'), value: chosen } : chosen[0];
  return { type: bill ? { label: bill.label, value: bill.type } : knownText(named), orderNo };
}
