import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { BankLoan } from '@/api/records/finance/loans';
import { KtImage } from '@/components/base/KtImage';
import { TextTips } from '@/components/base/TextTips';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { role } from '@/components/theme';
import { isPicture } from '@/components/viewer/attachments';
import { fileViewer } from '@/components/viewer/fileViewer';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import type { Amount } from '@/core/unit/money';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { shownMoney } from '../kit/amountForms';

/** An amount with its unit. Loans that are repaid in instalments are entered and listed in units of 10,000 yuan, others in yuan. */
const amountIn = (inInstalments: boolean, amount: Amount): string =>
  shownMoney(amount) && `${shownMoney(amount)} ${inInstalments ? '万元' : '元'}`;

function openContract(path: string): void {
  const url = unit.getUploadUrl(path);
  if (isPicture(path)) ImageZoomViewer.show([{ url }]);
  else if (fileViewer.getFileType(path) === 'unkown') unit.Toast.show('当前文件不支持预览');
  else fileViewer.show({ url });
}

function contract({ contractUrl }: BankLoan): Fact {
  if (!contractUrl) return ['合同', ''];
  return {
    label: '合同',
    value: '查看',
    render: () => <KtImage source={fileTypeIcons.getFileIcon(contractUrl)} accessibilityLabel="查看合同" style={styles.file} />,
    onPress: () => openContract(contractUrl),
  };
}

/** The number of a loan. If there are several, a press shows them all. */
function vouchers(numbers: string[]): Fact {
  const [first = ''] = numbers;
  if (numbers.length < 2) return ['单据号', first];
  const all = (): React.ReactNode => (
    <View style={styles.numbers}>
      {numbers.map((number) => (
        <Text key={number} style={styles.number}>
          {number}
        </Text>
      ))}
    </View>
  );
  return {
    label: '单据号',
    value: first,
    render: () => <TextTips value={first} numberOfLines={1} placement="bottom-end" TipsComponent={all} textStyle={styles.link} />,
  };
}

/** A loan's number, with its title in the present state. */
function numberFact({ status, loanNo, applyNo, relVoucerNoList }: BankLoan): Fact {
  const isLent = status === 'HAS_BORROW' || status === 'CLOSE';
  if (isLent && relVoucerNoList?.length) return vouchers(relVoucerNoList);
  if (isLent || status === 'WAIT_REPAY' || status === 'HAS_REPAY') return ['单据号', applyNo];
  return [status === 'AUDIT' ? '借款单号' : '申请单号', loanNo];
}

const eachMonth = (day: Amount): string => (day ? `每月${day}日` : '');

/** The terms that were agreed with the bank. */
function terms(loan: BankLoan, inInstalments: boolean): Fact[] {
  const { loanStartDate, loanEndDate, interestDate, repaymentDay, loanTime } = loan;
  const day = (date: BankLoan['loanStartDate']): string => unit.formatDate(date, 'YYYY-MM-DD');
  const period: Fact[] = inInstalments
    ? [
        ['借款起始日', day(loanStartDate)],
        ['贷款期限', withUnitName(loanTime, '月')],
        ['还款日', eachMonth(repaymentDay)],
      ]
    : [
        ['借款期间', [loanStartDate, loanEndDate].map(day).filter(Boolean).join(' ~ ')],
        ['付息日', eachMonth(interestDate)],
      ];
  return [...period, principal(loan, inInstalments)];
}

const bankOf = ({ bankName, interestRate }: BankLoan): Fact[] => [
  ['银行名称', bankName],
  ['年利率', unit.percent(interestRate, { mult: true, fixed: 4, rate: '%' })],
];

const waiting = ({ awaitAmount }: BankLoan, inInstalments: boolean): Fact => ['待还款金额', amountIn(inInstalments, awaitAmount)];
const repaid = (title: string, { repayAmount }: BankLoan, inInstalments: boolean): Fact => [title, amountIn(inInstalments, repayAmount)];
const principal = ({ loanPrincipal }: BankLoan, inInstalments: boolean): Fact => [
  '借款金额',
  amountIn(inInstalments, inInstalments && loanPrincipal ? unit.math.divide(loanPrincipal, 10_000) : loanPrincipal),
];

/** The facts on a loan's card. Only the whole card can be pressed, so a single number is shown. */
export function cardFacts(loan: BankLoan, inInstalments: boolean): Fact[] {
  const { status, strPeriod, relVoucerNoList } = loan;
  const [number] = [relVoucerNoList].flat();
  const known: Fact[] = [numberFact({ ...loan, relVoucerNoList: number ? [number] : undefined }), ...bankOf(loan)];
  if (status === 'WAIT_REPAY') return [...known, ['还款期数', strPeriod], waiting(loan, inInstalments)];
  if (status === 'HAS_REPAY') return [...known, ['还款期数', strPeriod], repaid('还款金额', loan, inInstalments)];
  return status === 'HAS_BORROW'
    ? [...known, principal(loan, inInstalments), waiting(loan, inInstalments)]
    : [...known, principal(loan, inInstalments)];
}

/** The facts on the details. They depend on the state: an application, a loan, or one of its repayments. */
export function loanFacts(loan: BankLoan, inInstalments: boolean): Fact[] {
  const { status, loanNo, strPeriod, remark } = loan;
  const source: Fact = ['关系来源单号', loanNo];
  const end: Fact[] = [contract(loan), ['备注', remark]];
  const number = numberFact(loan);
  switch (status) {
    case 'HAS_BORROW':
      return [
        number,
        source,
        ...bankOf(loan),
        ...terms(loan, inInstalments),
        ['已还期数', `${loan.payedPeriod ?? 0}期`],
        repaid('已还款金额', loan, inInstalments),
        ['待还期数', withUnitName(loan.waitpayPeriod, '期')],
        waiting(loan, inInstalments),
        ...end,
      ];
    case 'WAIT_REPAY':
      return [number, source, ...bankOf(loan), ['还款期数', strPeriod], waiting(loan, inInstalments), ...end];
    case 'HAS_REPAY':
      return [number, source, ...bankOf(loan), ['还款期数', strPeriod], repaid('还款金额', loan, inInstalments), ...end];
    default:
      return [number, ...bankOf(loan), ...terms(loan, inInstalments), ...end];
  }
}

const styles = StyleSheet.create({
  file: { width: 32, height: 32 },
  link: { color: role.action },
  numbers: { padding: 12 },
  number: { fontSize: 14, lineHeight: 24, color: role.ink },
});
