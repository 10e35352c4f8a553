import type { CostApplication, CostEntry, CostSubject } from '@/api/records/administration/expenses';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { pathOf } from '@/components/form/uploads';
import { getFileName } from '@/core/fileKinds';
import type { Page } from '@/documents/operation';
import { givenLinked, linkedEntry, type LinkedRows } from '../kit/linkedRows';
import { type Counterparty, partyChoice, partyEntry } from './counterparty';

interface Carrier {
  departmentId: string;
  departmentName: string;
  departmentProperty?: string;
}

export interface CostForm extends LinkedRows {
  customerName: Counterparty;
  costName: Choice;
  department: Chosen<Carrier>;
  money: Choice;
  staffName?: Chosen<{ staffName?: string }>;
  file?: UploadEntry[];
  /** The accounting subject of the cost. Some costs have none. It has no row of its own. */
  subject?: CostSubject;
  /** The kinds of departments that can carry the cost. */
  carriers?: string[];
}

/** Costs that any department can carry, and that need no accounting subject of their own. */
const exempt = ['手续费', '工程款'];
export const isExempt = (costName?: string): boolean => exempt.includes(costName ?? '');

/** Whether a department of this kind can carry a cost. `kinds` are those that can. Empty: all. */
export const mayCarry = (property: string | undefined, kinds: string[]): boolean =>
  !kinds.length || kinds.includes(property ?? '') || (property === 'purchase' && kinds.includes('other'));

function fileOf([file]: UploadEntry[] = []): Pick<CostEntry, 'wordName' | 'wordPath'> {
  if (!file) return { wordName: '', wordPath: '' };
  const wordPath = pathOf(file);
  return { wordPath, wordName: (typeof file === 'string' ? undefined : file.filename) ?? getFileName(wordPath) };
}

/** The entry as it is sent. Emptied fields are sent, too: without them, the server would keep the old values. */
export function costEntry(values: CostForm, { pageId }: Page): CostEntry {
  const { customerName, costName, department, money, staffName, file, subject } = values;
  return {
    ...partyEntry(customerName),
    costName: costName.value,
    costDepartId: department.value,
    costDepartName: department.label ?? '',
    departmentProperty: department.departmentProperty,
    subjectId: subject?.subjectId ?? '',
    subjectName: subject?.subjectName ?? '',
    ...linkedEntry(values),
    money: textOf(money),
    advanceStaffId: staffName?.value ?? '',
    advanceStaffName: staffName?.staffName ?? staffName?.label ?? '',
    ...fileOf(file),
    moduleId: pageId,
  };
}

/** The values of the form for an application that is changed. */
export function givenCost(cost: CostApplication): Partial<CostForm> {
  const { customerName, customerId, costName, costDepartName, costDepartId, departmentProperty, money, advanceStaffName } = cost;
  return {
    customerName: partyChoice({ label: customerName, value: customerId }),
    costName: knownText(costName),
    department: costDepartName ? { label: costDepartName, value: costDepartId, departmentProperty } : undefined,
    ...givenLinked(cost),
    money: knownText(money),
    staffName: namedChoice(advanceStaffName, cost.advanceStaffId ?? ''),
    file: cost.wordPath ? [{ filename: cost.wordName, url: cost.wordPath }] : [],
    subject: { subjectId: cost.subjectId, subjectName: cost.subjectName },
  };
}
