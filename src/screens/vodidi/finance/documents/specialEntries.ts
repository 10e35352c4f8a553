import { call } from '@/api/endpoint';
import type { FinanceState } from '@/api/records/finance/documents';
import type { EntryAmount, SpecialEntry } from '@/api/records/finance/specialEntries';
import { vodidiFinance } from '@/api/vodidiFinance';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { financeRules, remarkOf } from '../kit/financeRules';
import { EntryDialog } from './EntryDialog';
import { amountLine, currentTypes, enteredSubjects, entryBody, entryEntered } from './entryLines';
import { financeTabs, numberField, usualStates, usualTabs } from './financeTabs';

const idOf = ({ specialEntryId }: SpecialEntry) => ({ specialEntryId });

const side = (amounts?: EntryAmount[]): string => (amounts ?? []).map(amountLine).join('\n');

const facts = (entry: SpecialEntry): Fact[] => [
  ['分录号', entry.billNo],
  ['单据类型', entry.billTypeName],
  ['单据号', entry.sourceNo],
  [`${labelOf(currentTypes, entry.currentType)}往来`, entry.currentName],
  ['借', side(entry.borrowList)],
  ['贷', side(entry.loanList)],
  ['创建时间', unit.formatDate(entry.createDate)],
];

const search = (status: FinanceState) => (): FormField[] => [
  numberField(vodidiFinance.billNoGet, status),
  choiceField('往来单位', 'currentId', 'selectStr', choices(vodidiFinance.currentNameGet, 'label', 'value', { status })),
  periodField,
];

const inState = financeTabs<SpecialEntry, FinanceState>({
  id: 'specialEntryId',
  list: ({ state, ...asked }) => call(vodidiFinance.specialEntryPage, { ...asked, ...(state && { status: state }) }),
  search,
  facts,
  approvalType: 'SPECIAL_ENTRY',
});

/** This method's names for the verdicts. */
const verdicts = { Already_Ratify: '1', Already_Fail: '2', ALREADY_REJECT: '5' } as const;

async function askForEntry(title: '新增' | '修改', { read }: Page, entry?: SpecialEntry) {
  const subjects = enteredSubjects(await read(call(vodidiFinance.getSubjectCascade, {})));
  return dialog(EntryDialog, { title, subjects, given: entry && entryEntered(entry) });
}

/** Entries that are booked by hand. */
export const specialEntries = approvedKind({
  ...financeRules,
  title: '特殊分录',
  pageId: 675,
  tabs: usualTabs(inState),
  stateName: 'status',
  states: usualStates,
  canReject: true,
  add: adding({
    ask: (page) => askForEntry('新增', page),
    send: (entered, { pageId }) => call(vodidiFinance.specialEntryAdd, { ...entryBody(entered), pageId }),
  }),
  edit: editing({
    ask: (entry: SpecialEntry, page) => askForEntry('修改', page, entry),
    send: (entry, entered, { pageId }) => call(vodidiFinance.specialEntryUpdate, { ...entryBody(entered), ...idOf(entry), pageId }),
  }),
  submit: ({ specialEntryId }, { pageId }) => call(vodidiFinance.specialSubmit, { idList: [specialEntryId], pageId }),
  cancel: (entry) => call(vodidiFinance.specialEntryCancel, idOf(entry)),
  approve: ({ specialEntryId }, { result, remark }) =>
    call(vodidiFinance.specialEntryStatusUpdate, { idStr: specialEntryId, status: verdicts[result], ...remarkOf(remark) }),
  remove: (entry) => call(vodidiFinance.specialEntryDelete, idOf(entry)),
});
