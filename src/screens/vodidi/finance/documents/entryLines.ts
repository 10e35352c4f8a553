import type { FinanceUnit } from '@/api/records/finance/documents';
import type { CurrentType, EntryAmount, EntryProject, SpecialEntry, SpecialEntryBody } from '@/api/records/finance/specialEntries';
import type { SubjectNode } from '@/api/vodidiFinance';
import { lastLevel, namedChoice, knownText } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import type { CostAmount } from '../../trade/kit/costs';
import { checkedRate } from '../../trade/kit/exchangeRates';
import { moneyOf } from '../kit/amountForms';
import { longest } from './amounts';

/** Construction in progress. The construction is on the debit side, the debt to the builder on the credit side. */
const construction = '在建工程';
export const payables = ['2', '148'];

export const billTypes: Choice[] = [construction, '费用报销', '往来调账', '资产处置'].map((name) => ({ label: name, value: name }));

export const currentTypes: { label: string; value: CurrentType }[] = [
  { label: '内部', value: 'INNER_CURRENT' },
  { label: '外部', value: 'OUTTER_CURRENT' },
];

/** One side of a line: a subject and an amount. */
interface Side {
  subject?: Choice;
  amount?: CostAmount;
}

/** The document and the partner of an entry. For a construction project that is all, since its subjects are known. */
export interface EntryHead {
  billName?: Choice;
  billNo?: Chosen<EntryProject>;
  type?: Choice;
  currentName?: Chosen<FinanceUnit>;
  borrow?: Choice;
  loan?: Choice;
  cost?: CostAmount;
}

export interface EntryForm {
  borrow?: Choice;
  cost?: CostAmount;
  loan?: Choice;
  cost2?: CostAmount;
}

/** An amount on the debit side, on the credit side, or on both. */
export interface EntryLine {
  borrow?: EntryAmount;
  loan?: EntryAmount;
}

export const isConstruction = ({ billName }: EntryHead): boolean => billName?.value === construction;

export const localCurrency = { label: '元', value: '0', currencyId: '0', currencyUnit: '元', rate: '1' };
export const noAmount: CostAmount = { value: '', currency: localCurrency, exchangeRate: '1' };

/** An amount, if it has a subject. Without one it couldn't be changed any more, and would block the form. */
export const amountUnder = (subject?: Choice, amount?: CostAmount): CostAmount => (lastLevel(subject)?.value && amount) || noAmount;

/** Subjects that the system books automatically, which cannot be chosen. */
const automatic = new Set('52 55 56 59 60 61 62 63 64 70 71 72 73 96 102 125'.split(' '));
const outside = new Set(['9999', '10000', '10001']);

export const enteredSubjects = (tree: SubjectNode[] = []): SubjectNode[] =>
  tree
    .filter(({ value }) => !outside.has(String(value)))
    .map((node) =>
      String(node.value) === '1' ? { ...node, children: node.children?.filter(({ value }) => !automatic.has(String(value))) } : node,
    );

/** The entered amount of one side. Undefined if the side is empty. Throws what is missing. */
function amountOf({ subject, amount }: Side, name: string): EntryAmount | undefined {
  const last = lastLevel(subject);
  if (!last?.value) {
    if (amount?.value) throw `请选择${name}科目`;
    return undefined;
  }
  const money = moneyOf(amount, longest);
  const currency = amount?.currency;
  if (!currency) throw '请选择货币单位';
  return {
    subjectPath: [subject?.value]
      .flat()
      .map((node: Choice) => node.value)
      .join('/'),
    subjectName: last.label,
    money,
    currencyId: currency.value,
    currencyName: currency.label,
    groupNo: checkedRate(currency, amount.exchangeRate),
  };
}

const borrowsOf = (lines: EntryLine[]): EntryAmount[] => lines.flatMap(({ borrow }) => borrow ?? []);
const loansOf = (lines: EntryLine[]): EntryAmount[] => lines.flatMap(({ loan }) => loan ?? []);

/** The lines with the entered one. Throws what is wrong with it. */
export function addEntryLine(lines: EntryLine[], { borrow, cost, loan, cost2 }: EntryForm): EntryLine[] {
  const line = { borrow: amountOf({ subject: borrow, amount: cost }, '借方'), loan: amountOf({ subject: loan, amount: cost2 }, '贷方') };
  if (!line.borrow && !line.loan) throw '请选择借方或贷方科目';
  const added = [...lines, line];
  // With several amounts on both sides, nobody could tell which ones belong together.
  if (borrowsOf(added).length > 1 && loansOf(added).length > 1) throw '借方和贷方不能都有多个科目，请分开录入';
  return added;
}

/** The total in the local currency. Each amount has its own rate. */
const totalOf = (amounts: EntryAmount[]): string =>
  unit.currency(unit.math.add(...amounts.map(({ money, groupNo }) => unit.math.multiply(money, groupNo || 1))), { prefix: '', fixed: 2 });

/** Whether an amount has its subject and currency. For a saved entry, the server may only name the total. */
const isWhole = ({ subjectPath, currencyId, money }: EntryAmount): boolean => Boolean(subjectPath) && [currencyId, money].every(isKnown);

const textOf = ({ subjectPath, subjectName, money, currencyId }: EntryAmount): string =>
  [subjectPath?.split('/').at(-1), subjectName, money, currencyId].join(':');

const rank = ({ borrow, loan }: EntryLine): number => (loan ? (borrow ? 1 : 2) : 0);

/** The lines as the server reads them: one after the other, with one "@" between the debit and the credit side. Throws what is wrong. */
export function entryTexts(lines: EntryLine[]): string[] {
  const [borrows, loans] = [borrowsOf(lines), loansOf(lines)];
  if (!lines.length) throw '请先添加数据';
  if (![...borrows, ...loans].every(isWhole)) throw '科目信息不完整，请删除后重新添加';
  if (totalOf(borrows) !== totalOf(loans)) throw '请确认: 借的金额总额 = 贷的金额总额';
  const isBehindBorrow = borrows.length <= 1;
  return [...lines]
    .sort((one, other) => rank(one) - rank(other))
    .map(({ borrow, loan }) =>
      [borrow && textOf(borrow), borrow && isBehindBorrow && '@', loan && !isBehindBorrow && '@', loan && textOf(loan)]
        .filter(Boolean)
        .join(''),
    );
}

/** The entry as the server takes it. Throws what is wrong. */
export function entryBody({ head, lines }: Entered<EntryHead, EntryLine>): Omit<SpecialEntryBody, 'pageId'> {
  const { billName, billNo, type, currentName, borrow, loan, cost } = head;
  if (isConstruction(head) && !borrow?.value) throw '该工程没有会计科目，请选择其他单据号';
  return {
    billTypeName: billName?.label,
    sourceId: billNo?.value,
    sourceNo: billNo?.label,
    currentType: type?.value,
    currentId: currentName?.value,
    currentName: currentName?.label,
    customerType: currentName?.customerType ?? '',
    entryList: entryTexts(isConstruction(head) ? addEntryLine([], { borrow, loan, cost, cost2: cost }) : lines),
  };
}

const subjectOf = ({ subjectPath, subjectName }: EntryAmount = {}): Choice => ({
  label: subjectName ?? '',
  value: (subjectPath ?? '').split('/').map((value) => ({ label: subjectName ?? '', value })),
});

/** The entry that is changed, as the dialog holds it. */
export function entryEntered(entry: SpecialEntry): Entered<EntryHead, EntryLine> {
  const { billTypeName, sourceId, sourceNo, currentType, currentId, currentName, customerType } = entry;
  const [borrows, loans] = [entry.borrowList ?? [], entry.loanList ?? []];
  const head: EntryHead = {
    billName: knownText(billTypeName),
    billNo: namedChoice(sourceNo, sourceId),
    type: currentTypes.find(({ value }) => value === currentType),
    currentName: currentName ? { label: currentName, value: currentId, customerType } : undefined,
  };
  if (!isConstruction(head)) return { head, lines: [...borrows.map((borrow) => ({ borrow })), ...loans.map((loan) => ({ loan }))] };
  const [{ money, currencyId, currencyName, groupNo } = {}] = borrows;
  // The number has to be chosen again, which also fills in the subjects.
  if (![...borrows, ...loans].every(isWhole)) return { head: { ...head, billNo: undefined, cost: noAmount }, lines: [] };
  const currency = { label: currencyName ?? '', value: currencyId, currencyId, currencyUnit: currencyName, rate: groupNo };
  const cost = { value: String(money ?? ''), currency, exchangeRate: String(groupNo ?? '') };
  return { head: { ...head, borrow: subjectOf(borrows[0]), loan: subjectOf(loans[0]), cost }, lines: [] };
}

/** "银行存款 100美元" */
export const amountLine = ({ subjectName, money, currencyName }: EntryAmount): string =>
  `${subjectName ?? ''} ${money ?? ''}${currencyName ?? ''}`;
