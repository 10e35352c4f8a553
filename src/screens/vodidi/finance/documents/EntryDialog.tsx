import React from 'react';
import type { Params } from '@/api/endpoint';
import { StyleSheet, Text, View } from 'react-native';
import { vodidiFinance, type SubjectNode } from '@/api/vodidiFinance';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiHuman } from '@/api/vodidiHuman';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { lastLevel } from '@/components/form/entries';
import { role } from '@/components/theme';
import { findPath } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { amountField } from '../../trade/kit/costs';
import { withStored } from '../kit/amountForms';
import {
  addEntryLine,
  amountLine,
  amountUnder,
  billTypes,
  currentTypes,
  type EntryForm,
  type EntryHead,
  type EntryLine,
  isConstruction,
  localCurrency,
  noAmount,
  payables,
} from './entryLines';
import { financeUnits } from './financeUnits';

interface Props extends Asked<Entered<EntryHead, EntryLine>> {
  title: '新增' | '修改';
  subjects: SubjectNode[];
  given?: Entered<EntryHead, EntryLine>;
}

/** The currencies of a subject's account with this partner. Accounts with the company's own staff are in the local currency. */
const currencies: ChoiceLoader = async ({ rel, customerType, businessId, subjectId }) => {
  if (!businessId) return [localCurrency];
  const found = (await vodidiFinance.getCurrencyInfoBySupplier({ customerType, businessId, subjectId, rel })) ?? [];
  if (!found.length) return [localCurrency];
  return found.map(({ currencyId, currencyName, rate }) => ({
    label: currencyName,
    value: currencyId,
    currencyId,
    currencyUnit: currencyName,
    rate,
  }));
};

/** The query for these currencies. Undefined until subject and partner are chosen. */
function dealingOf({ type, currentName }: EntryHead, subjectId: unknown): Params | undefined {
  if (!subjectId || !currentName?.value) return undefined;
  const outside = { customerType: currentName.customerType ?? '', businessId: currentName.value };
  return { subjectId: Number(subjectId), ...(type?.value === 'OUTTER_CURRENT' && outside) };
}

function sourceField(head: EntryHead, subjects: SubjectNode[]): FormField<EntryHead> {
  const refusal = (): string | undefined => (head.billName?.value ? undefined : '请先选择单据类型');
  const projects = choices(vodidiFixedAssets.project.getinformationListProjectName, 'projectNo', 'projectNo', {
    acceptancePhase: 'STAYCHECK',
  });
  const bills = choices(vodidiFinance.billTypeListGet, 'billTypeName', 'billTypeId', { billTypeName: head.billName?.value });
  const field = isConstruction(head)
    ? choiceField('单据号', 'billNo', 'projectNo', projects, { refusal })
    : choiceField('单据号', 'billNo', 'selectStr', bills, { refusal });
  const follow = (held: Partial<EntryHead>) =>
    isConstruction(held) ? { borrow: findPath(subjects, held.billNo?.projectSubjectId), loan: findPath(subjects, payables) } : undefined;
  return { ...field, required: true, follow };
}

function partyField({ type }: EntryHead): FormField<EntryHead> {
  const refusal = (): string | undefined => (type?.value ? undefined : '请先选择往来类型');
  const people = choices(vodidiHuman.getResignSprcialMonthStaffByDepartId, staffLabel, 'staffId', { month: '6' });
  const field =
    type?.value === 'INNER_CURRENT'
      ? choiceField('往来单位', 'currentName', 'staffName', people, { refusal })
      : choiceField('往来单位', 'currentName', 'selectStr', financeUnits(), { refusal });
  return { ...field, required: true };
}

const subjectField = <Name extends string>(title: string, name: Name, data: SubjectNode[]): FormField & { name: Name } => ({
  type: 'cascader',
  title,
  name,
  attr: { data },
});

/** The fields for the document and the partner. They are locked while there are lines, whose subjects and currencies depend on them. */
function headFields(head: EntryHead, hasLines: boolean, { subjects }: Props): FormField<EntryHead>[] {
  const ofProject: FormField<EntryHead>[] = [
    { ...subjectField('借方科目', 'borrow', subjects), disabled: true },
    { ...subjectField('贷方科目', 'loan', subjects), disabled: true },
    amountField('金额', 'cost', currencies, { params: dealingOf(head, payables.at(-1)), required: true }),
  ];
  /** Fields that the server has left empty can still be filled in. */
  const isLocked = (name: keyof EntryHead): boolean => hasLines && Boolean(head[name]?.value);
  const types = isConstruction(head) ? currentTypes.filter(({ value }) => value === 'OUTTER_CURRENT') : currentTypes;
  return [
    {
      type: 'picker',
      title: '单据类型',
      name: 'billName',
      required: true,
      disabled: isLocked('billName'),
      attr: { items: billTypes },
      empties: ['billNo', 'type', 'borrow', 'loan'],
      follow: () => ({ cost: noAmount }),
    },
    sourceField(head, subjects),
    {
      type: 'picker',
      title: '往来类型',
      name: 'type',
      required: true,
      disabled: isLocked('type'),
      attr: { items: types },
      empties: ['currentName'],
    },
    { ...partyField(head), disabled: isLocked('currentName') },
    ...(isConstruction(head) ? ofProject : []),
  ];
}

function lineFields(head: EntryHead, { borrow, loan }: EntryForm, { subjects }: Props): FormField<EntryForm>[] {
  const [debited, credited] = [lastLevel(borrow)?.value, lastLevel(loan)?.value];
  return [
    { ...subjectField('借方科目', 'borrow', subjects), follow: (held) => ({ cost: amountUnder(held.borrow, held.cost) }) },
    amountField('借方金额', 'cost', currencies, { params: dealingOf(head, debited), disabled: !debited }),
    { ...subjectField('贷方科目', 'loan', subjects), follow: (held) => ({ cost2: amountUnder(held.loan, held.cost2) }) },
    amountField('贷方金额', 'cost2', currencies, { params: dealingOf(head, credited), disabled: !credited }),
  ];
}

const Side = ({ name, amounts }: { name: string; amounts: string[] }): React.ReactNode => (
  <View style={styles.side}>
    <Text style={styles.name}>{name}：</Text>
    <Text style={styles.amounts}>{amounts.join('\n')}</Text>
  </View>
);

/** Both sides of the entry so far. They belong together, and are removed together. */
const drawEntry = (lines: EntryLine[], _remove: unknown, replace: (lines: EntryLine[]) => void): React.ReactNode =>
  lines.length > 0 && (
    <View style={styles.entry}>
      <View style={styles.sides}>
        <Side name="借" amounts={lines.flatMap(({ borrow }) => (borrow ? amountLine(borrow) : []))} />
        <Side name="贷" amounts={lines.flatMap(({ loan }) => (loan ? amountLine(loan) : []))} />
      </View>
      <DeleteIcon onPress={() => replace([])} />
    </View>
  );

/** Asks which amounts are booked on which subjects. */
export function EntryDialog(props: Props): React.ReactNode {
  const { title, given, onSubmit, close } = props;

  return (
    <LinesDialog<EntryHead, EntryLine, EntryForm>
      title={title}
      head={({ head, lines }) => headFields(head, lines.length > 0, props)}
      decisive={['billName']}
      hasLines={(head) => !isConstruction(head)}
      fields={({ head, begun }) => lineFields(head, begun, props)}
      valuesFor={() => ({ cost: noAmount, cost2: noAmount })}
      add={addEntryLine}
      given={given}
      renderLines={drawEntry}
      onSubmit={({ head, lines }) => onSubmit({ head: withStored(head, given?.head), lines })}
      close={close}
    />
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'flex-start', marginTop: 8, padding: 12, backgroundColor: role.surface },
  sides: { flex: 1, gap: 8 },
  side: { flexDirection: 'row' },
  name: { fontSize: 14, lineHeight: 22, color: role.quiet },
  amounts: { flex: 1, fontSize: 14, lineHeight: 22, color: role.ink },
});
