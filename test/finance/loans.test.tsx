import { textChoice } from '@/components/form/entries';
import { screen } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { withStored } from '@/screens/vodidi/finance/kit/amountForms';
import {
  changedInstalments,
  earlyBody,
  instalmentEntry,
  type InstalmentForm,
  instalmentValues,
  interestFirstValues,
} from '@/screens/vodidi/finance/loans/loanForms';
import { VodidiFinanceLoanInstalmentDetail } from '@/screens/vodidi/finance/loans/loanScreens';
import { loans } from '../../server/handlers/finance/loans';
import { organization } from '../../server/handlers/organization';
import { connectStandIn, open, outcome } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const entered: InstalmentForm = {
  bankName: { label: '银行', value: '1' },
  loanMoney: textChoice('1.13'),
  rate: textChoice('4.35'),
  loanPeriod: textChoice('2026-03-01'),
  loanTerm: textChoice('360'),
  repaymentDay: textChoice('15'),
};
test('a loan whose end nobody knows is asked for its period anew', () =>
  expect(interestFirstValues({ loanStartDate: '2026-03-01' }).date).toBeUndefined());

const rateFault = '年利率请输入最多保留四位小数的正数';

test.each([
  ['loanMoney', '0.00', '金额请输入最多保留两位小数的正数'],
  ['loanMoney', '1234567890123.45', '字符长度不能大于15位'],
  ...['0', '0.0000', '.5', '05', '4.35001'].map((rate) => ['rate', rate, rateFault]),
  ...['0', '012', '12.5'].map((term) => ['loanTerm', term, '请输入1～360 正整数']),
  ['loanTerm', '361', '贷款期限不能大于360个月'],
] as [keyof InstalmentForm, string, string][])('a loan whose %s is %s is refused', (name, text, fault) =>
  expect(outcome(() => instalmentEntry({ ...entered, [name]: textChoice(text) }))).toBe(fault),
);

test('a loan is sent in yuan, to the last one, and loses what was taken out of its form', () => {
  const body = { loanPrincipal: 11_300, interestRate: '4.35', loanTime: '360', loanStartDate: '2026-03-01', repaymentDay: '15' };
  expect(instalmentEntry(entered)).toEqual({ ...body, bankName: '银行', bankId: '1' });
  expect(changedInstalments({ remark: '旧', contractUrl: 'old.pdf' }, entered)).toMatchObject({ remark: '', contractUrl: '' });
  expect(changedInstalments({ remark: '旧' }, { ...entered, remarks: textChoice('新') })).toMatchObject({ remark: '新' });
});

test('a principal that is more exact than an entry stays until another one is typed', () => {
  const loan = { loanPrincipal: 1_234_567.89 };
  const change = (loanMoney: string) =>
    outcome(() => changedInstalments(loan, withStored({ ...entered, loanMoney: textChoice(loanMoney) }, instalmentValues(loan))));
  expect(change('123.456789')).toMatchObject(loan);
  expect(change('123.456788')).toBe('金额请输入最多保留两位小数的正数');
});

test.each([
  [true, '1.13', { loanId: '7', amount: 11_300, preDate: '2026-04-01' }],
  [true, '1.1367', { loanId: '7', amount: 11_367, preDate: '2026-04-01' }],
  [true, '1.1366', '金额请输入最多保留两位小数的正数'],
  [true, '1.14', '输入金额不能大于待还款金额'],
  [false, '900.50', { loanId: '7', amount: '900.50' }],
])('in instalments: %s; %s are repaid early', (inInstalments, money, expected) =>
  expect(
    outcome(() =>
      earlyBody({ loanId: '7', awaitAmount: '1.1367' }, { money: textChoice(money), date: textChoice('2026-04-01') }, inInstalments),
    ),
  ).toEqual(expected),
);

test.each([
  [
    'an approval',
    { _sourceType: 'approval', dispatchNo: 'DK1', loanId: '7', _status: 'WAIT_AUDIT' },
    { billNo: 'DK1', status: 'WAIT_AUDIT' },
  ],
  ['a repayment', { loanId: '7', repayId: '9', status: 'HAS_REPAY', tabValue: 'HAS_REPAY' }, { id: '9', status: 'HAS_REPAY' }],
  ['a loan', { loanId: '7', repayId: '9', status: 'HAS_BORROW', tabValue: 'HAS_BORROW' }, { id: '7', status: 'HAS_BORROW' }],
])('%s names its document', async (_what, params, expected) => {
  const read = jest
    .fn()
    .mockReturnValue({ status: 'HAS_BORROW', interestRate: 0.0435, loanPrincipal: 15e5, relVoucerNoList: ['PZ1', 'PZ2', 'PZ3'] });
  connectStandIn([{ vodidiFinance: { getBankLoanDetailByType: read } }, loans, organization]);
  open(VodidiFinanceLoanInstalmentDetail, params);
  await screen.findByText('4.3500%');
  expect(read.mock.calls[0]![0]).toEqual(expected);
  expect(screen.getByText('150.00 万元')).toBeTruthy();
  expect(screen.getByText('0期')).toBeTruthy();
  expect(screen.queryByText('PZ2')).toBeNull();
});
