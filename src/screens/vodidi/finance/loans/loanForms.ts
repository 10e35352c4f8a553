import { account } from '@/api/account';
import type { BankLoan, EarlyRepayment, InstalmentLoanEntry, InterestFirstEntry } from '@/api/records/finance/loans';
import type { PayingUnit } from '@/api/records/people/pay';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { pathOf } from '@/components/form/uploads';
import { isKnown } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { amountRow, figureOf, moneyTextOf, plainMoney, plainPercent } from '../kit/amountForms';
import { documentUpload } from '@/components/form/uploadFields';

/** Forms for loans and early repayments. */

/** The days of a month that can be chosen. Banks don't accept the 31st. */
const days: Choice[] = Array.from({ length: 30 }, (_, index) => ({ label: String(index + 1), value: String(index + 1) }));

const dayRow = <Name extends string>(title: string, name: Name) => ({
  type: 'picker' as const,
  title,
  name,
  required: true,
  attr: { items: days },
});

const bankRow = <Name extends string>(name: Name) => ({
  ...choiceField('银行名称', name, 'selectStr', choices(account.dealingsUnitListSearch, 'unitName', 'unitId', { type: 'Bank' })),
  required: true,
});

/** The interest rate in percent, as it is sent. */
const rateOf = (entry: Choice): string => figureOf(entry, { decimals: 4 }, '年利率请输入最多保留四位小数的正数');

/** An amount in yuan, as it is sent. It is entered in units of 10,000 yuan. */
const yuanOf = (amount: string): number => unit.math.multiply(amount, 10_000);

// Loans with the interest paid first

export interface InterestFirstForm {
  bank: Chosen<PayingUnit>;
  price: Choice;
  rate: Choice;
  date: DateRange;
  end: Choice;
}

export const interestFirstRows = (): FormField<InterestFirstForm>[] => [
  bankRow('bank'),
  amountRow('借款金额', 'price'),
  amountRow('年利率', 'rate', '%'),
  { type: 'daterange', title: '借款期间', name: 'date', required: true },
  dayRow('付息日', 'end'),
];

export const interestFirstValues = (loan: BankLoan): GivenValues<InterestFirstForm> => ({
  bank: loan.bankName ? { label: loan.bankName, value: loan.bankId, contactsType: loan.contactsType } : undefined,
  price: plainMoney(loan.loanPrincipal),
  rate: plainPercent(loan.interestRate),
  date: loan.loanStartDate && loan.loanEndDate ? [loan.loanStartDate, loan.loanEndDate] : undefined,
  end: String(loan.interestDate ?? ''),
});

export const interestFirstEntry = (values: InterestFirstForm): Omit<InterestFirstEntry, 'type' | 'moduleId'> => ({
  loanPrincipal: moneyTextOf(values.price),
  interestRate: rateOf(values.rate),
  bankName: values.bank.label,
  bankId: values.bank.value,
  contactsType: values.bank.contactsType,
  loanStartDate: values.date.startTime,
  loanEndDate: values.date.endTime,
  interestDate: values.end.value,
});

// Loans with instalments

export interface InstalmentForm {
  bankName: Choice;
  loanMoney: Choice;
  rate: Choice;
  loanPeriod: Choice;
  loanTerm: Choice;
  repaymentDay: Choice;
  remarks?: Choice;
  contract?: UploadEntry[];
}

export const instalmentRows = (): FormField<InstalmentForm>[] => [
  bankRow('bankName'),
  amountRow('借款金额', 'loanMoney', '万元'),
  amountRow('年利率', 'rate', '%'),
  { type: 'date', title: '借款起始日', name: 'loanPeriod', required: true },
  amountRow('贷款期限', 'loanTerm', '月'),
  dayRow('还款日', 'repaymentDay'),
  { type: 'input', title: '备注', name: 'remarks', attr: { numberOfLines: 2, maxLen: 50 } },
  { type: 'upload', title: '合同', name: 'contract', attr: documentUpload },
];

/** The principal in units of 10,000 yuan, as it is entered. */
const principalOf = ({ loanPrincipal }: BankLoan): string => (loanPrincipal ? String(unit.math.divide(loanPrincipal, 10_000)) : '');

export const instalmentValues = (loan: BankLoan): GivenValues<InstalmentForm> => ({
  bankName: namedChoice(loan.bankName, loan.bankId),
  loanMoney: principalOf(loan),
  rate: plainPercent(loan.interestRate),
  loanPeriod: loan.loanStartDate,
  loanTerm: String(loan.loanTime ?? ''),
  repaymentDay: String(loan.repaymentDay ?? ''),
  remarks: loan.remark ?? '',
  contract: loan.contractUrl ? [{ filename: loan.contractName ?? '', url: loan.contractUrl }] : [],
});

function termOf(entry: Choice): string {
  figureOf(entry, { decimals: 0 }, '请输入1～360 正整数');
  return figureOf(entry, { most: 360 }, '贷款期限不能大于360个月');
}

/** The uploaded contract. */
function contractOf([file]: UploadEntry[] = []) {
  const contractUrl = file && pathOf(file);
  return contractUrl ? { contractName: typeof file === 'object' ? file.filename : undefined, contractUrl } : {};
}

export const instalmentEntry = (values: InstalmentForm): Omit<InstalmentLoanEntry, 'type' | 'moduleId'> => ({
  loanPrincipal: yuanOf(moneyTextOf(values.loanMoney)),
  interestRate: rateOf(values.rate),
  loanTime: termOf(values.loanTerm),
  bankName: values.bankName.label,
  bankId: values.bankName.value,
  loanStartDate: values.loanPeriod.label,
  repaymentDay: values.repaymentDay.label,
  ...(textOf(values.remarks) && { remark: textOf(values.remarks) }),
  ...contractOf(values.contract),
});

/** The changed loan as it is sent. Fields that were emptied are sent empty. */
export const changedInstalments = (loan: BankLoan, values: InstalmentForm): ReturnType<typeof instalmentEntry> => ({
  ...(loan.remark && { remark: '' }),
  ...(loan.contractUrl && { contractName: '', contractUrl: '' }),
  ...instalmentEntry(values),
});

// Early repayment

export interface EarlyForm {
  money: Choice;
  date?: Choice;
}

export const earlyRows = (loan: BankLoan, inInstalments: boolean): FormField<EarlyForm>[] => {
  if (!inInstalments) return [amountRow('还款金额', 'money')];
  const { awaitAmount } = loan;
  return [
    amountRow('还款金额', 'money', '万元', isKnown(awaitAmount) ? `最多${awaitAmount}` : '请输入'),
    { type: 'date', title: '还款日期', name: 'date', required: true },
  ];
};

/** The entered early repayment as it is sent. Throws what is wrong. */
export function earlyBody(loan: BankLoan, { money, date }: EarlyForm, inInstalments: boolean): Omit<EarlyRepayment, 'type'> {
  const { loanId, awaitAmount } = loan;
  // The whole rest can be repaid, even if it has more decimals than an entry can have in units of 10,000 yuan.
  const isAll = Number(awaitAmount) > 0 && textOf(money) === String(awaitAmount);
  const amount = isAll ? textOf(money) : moneyTextOf(money, Infinity);
  if (!inInstalments) return { loanId, amount };
  if (isKnown(awaitAmount) && Number(amount) > Number(awaitAmount)) throw '输入金额不能大于待还款金额';
  return { loanId, amount: yuanOf(amount), preDate: date?.value };
}
