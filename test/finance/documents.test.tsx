import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { Toast } from '@/core/overlay/Toast';
import { yuan } from '@/core/unit/money';
import { billBody } from '@/screens/vodidi/finance/documents/billRecord';
import {
  VodidiFinanceBillRecord,
  VodidiFinanceBillRecordDetail,
  VodidiFinanceElectricityCost,
  VodidiFinanceInventorySurplus,
  VodidiFinanceSpecialEntry,
  VodidiFinanceTaxRefundDetail,
} from '@/screens/vodidi/finance/documents/documentScreens';
import { costBody } from '@/screens/vodidi/finance/documents/electricityCost';
import {
  addEntryLine,
  enteredSubjects,
  entryBody,
  entryEntered,
  entryTexts,
  localCurrency,
  type EntryLine,
} from '@/screens/vodidi/finance/documents/entryLines';
import { addSurplus } from '@/screens/vodidi/finance/documents/surplusLines';
import { monthSeries } from '@/screens/vodidi/finance/overview/figures';
import VodidiFinancePayableReconciliation from '@/screens/vodidi/finance/payables/VodidiFinancePayableReconciliation';
import { financeDocuments } from '../../server/handlers/finance/documents';
import { financeFigures } from '../../server/handlers/finance/overview';
import type { Handlers } from '../../server/handlers/handler';
import { vehicleSales } from '../../server/handlers/issuing/vehicleSale';
import { constructionProjects } from '../../server/world/finance/projects';
import { billRecords, electricityCosts, receipts, taxRefunds } from '../../server/world/finance/documents';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 13, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

beforeEach(() => connectStandIn([financeDocuments, financeFigures, vehicleSales]));
afterEach(() => Toast.hide());

describe('the texts of an entry', () => {
  const side = (id: string, subjectName: string, money: number, groupNo = 1) => ({
    subjectPath: `1/${id}`,
    subjectName,
    money,
    currencyId: groupNo === 1 ? '0' : '1',
    groupNo,
  });
  const [a, b] = [side('12', 'A', 100), side('34', 'B', 100)];

  test.each<[string, EntryLine[], string[]]>([
    ['on one line', [{ borrow: a, loan: b }], ['12:A:100:0@34:B:100:0']],
    ['on two lines', [{ borrow: a }, { loan: b }], ['12:A:100:0@', '34:B:100:0']],
    [
      'with two debits',
      [{ borrow: side('12', 'A', 60) }, { borrow: side('13', 'C', 40) }, { loan: b }],
      ['12:A:60:0', '13:C:40:0', '@34:B:100:0'],
    ],
    [
      'with its credit entered first',
      [{ borrow: side('12', 'A', 60), loan: b }, { borrow: side('13', 'C', 40) }],
      ['13:C:40:0', '12:A:60:0@34:B:100:0'],
    ],
    [
      'with two credits',
      [{ loan: side('34', 'B', 60) }, { borrow: a }, { loan: side('35', 'D', 40) }],
      ['12:A:100:0@', '34:B:60:0', '35:D:40:0'],
    ],
    [
      'of fractions',
      [{ borrow: side('12', 'A', 0.1) }, { borrow: side('13', 'C', 0.2) }, { loan: side('34', 'B', 0.3) }],
      ['12:A:0.1:0', '13:C:0.2:0', '@34:B:0.3:0'],
    ],
    [
      'in two currencies, each at its own rate',
      [{ borrow: side('12', 'A', 100, 7.1) }, { borrow: side('13', 'C', 90) }, { loan: side('34', 'B', 800) }],
      ['12:A:100:1', '13:C:90:0', '@34:B:800:0'],
    ],
  ])('%s', (_case, lines, texts) => {
    const before = [...lines];
    expect(entryTexts(lines)).toEqual(texts);
    expect(lines).toEqual(before);
  });

  test('are refused while both sides differ, at the rates of their own amounts', () => {
    // At the rate of the last amount alone, both sides would be 200.
    const lines = [{ borrow: side('12', 'A', 100, 7.1) }, { borrow: side('13', 'C', 100) }, { loan: side('34', 'B', 200) }];
    expect(() => entryTexts(lines)).toThrow('请确认: 借的金额总额 = 贷的金额总额');
    expect(() => entryTexts([])).toThrow('请先添加数据');
  });

  test.each([
    ['', '请前往:财务管理-币别汇率设置'],
    ['abc', '汇率应为大于零的数字'],
  ])('have no amount in another currency at a rate of "%s"', (exchangeRate, fault) => {
    const cost = { value: '100', currency: { label: '美元', value: '1' }, exchangeRate };
    expect(() => addEntryLine([], { borrow: { value: [{ label: 'A', value: '12' }] }, cost })).toThrow(fault);
  });

  test('are entered anew where a saved entry has sums alone', () => {
    const saved = { borrowList: [{ money: 320, groupNo: 1 }], loanList: [{ money: 320, groupNo: 1 }] };
    expect(() => entryBody(entryEntered({ ...saved, billTypeName: '往来调账' }))).toThrow('科目信息不完整，请删除后重新添加');
    // An unknown amount is not booked as 0.
    const unknown = { subjectPath: '1/12', subjectName: 'A', currencyId: 0 } as const;
    expect(() => entryBody(entryEntered({ borrowList: [unknown], loanList: [unknown], billTypeName: '往来调账' }))).toThrow(
      '科目信息不完整',
    );
    // A project must be chosen again, which also fills in its subjects.
    expect(entryEntered({ ...saved, billTypeName: '在建工程', sourceNo: 'GC1' }).head.billNo).toBeUndefined();
  });

  test('never have several amounts on both sides', () => {
    const subject = { value: [{ label: 'A', value: '12' }] };
    const amount = { value: '5', currency: localCurrency, exchangeRate: '1' };
    const lines = [{ borrow: a }, { borrow: a }, { loan: b }];
    expect(() => addEntryLine(lines, { loan: subject, cost2: amount })).toThrow('借方和贷方不能都有多个科目');
    expect(addEntryLine(lines, { borrow: subject, cost: amount })).toHaveLength(4);
  });
});

test('subjects that the system books by itself are not offered', () => {
  const tree = [
    { value: '1', children: [{ value: '11' }, { value: '52' }, { value: '125' }] },
    { value: '2', children: [{ value: '52' }] },
    { value: '9999' },
  ];
  expect(enteredSubjects(tree)).toEqual([
    { value: '1', children: [{ value: '11' }] },
    { value: '2', children: [{ value: '52' }] },
  ]);
});

test('the same goods at the same price are one line', () => {
  const add = (lines: Parameters<typeof addSurplus>[0], amount: string, price = '5', unitType = 'Weight_Unit') =>
    addSurplus(lines, {
      goodsInfo: { value: '1', productId: '1', unitType },
      subjectName: { value: '2' },
      warehouseName: { value: '3' },
      taxUnit: { value: price },
      amount: { value: amount },
    });
  const lines = add([], '1.1');
  expect(add(lines, '2.2')).toEqual([expect.objectContaining({ checkAmount: 3.3, unitPrice: 5 })]);
  expect(add(lines, '2.2', '5.5')).toHaveLength(2);
  const measured = '计划量请输入最多保留四位小数的正数且字符长度不能大于15位';
  expect(() => add([], '1.23456')).toThrow(measured);
  expect(() => add([], '0')).toThrow(measured);
  expect(() => add([], '1.5', '5', 'Quantity_Unit')).toThrow('计划量请输入正整数且字符长度不能大于15位');
  expect(() => add([], '1', '-5')).toThrow('未税单价请输入不小于0的数字');
  expect(() => add([], '1', '1234567890123456')).toThrow('字符长度不能大于15位');
});

test.each([
  [{}, undefined],
  [{ deposit: 'x' }, '押金请输入最多保留两位小数的正数'],
  [{ money: '1.005' }, '金额请输入最多保留两位小数的正数'],
  [{ limit: '1.5' }, '票据期限请输入正整数'],
  [{ limit: '0' }, '票据期限请输入正整数'],
  [{ rate: '0' }, '非法字符'],
  [{ rate: '100.01' }, '非法字符'],
  [{ rate: '0.50' }, undefined],
  [{ money: '012', rate: '5.' }, undefined],
  [{ money: '1234567890123456' }, '字符长度不能大于15位'],
])('a bill with %p: %s', (own, fault) => {
  const texts = { money: '0', deposit: '', limit: '90', rate: '100', ...own };
  const entered = Object.fromEntries(Object.entries(texts).map(([name, value]) => [name, { value }]));
  const type = { label: '应收票据 / 银行承兑汇票', value: [{ value: '31' }, { value: '3101' }] };
  const body = () => billBody({ ...entered, type });
  if (fault) expect(body).toThrow(fault);
  else expect(body()).toMatchObject({ receiptTypeId: '31', receiptTypeName: '应收票据 / 银行承兑汇票', deposit: 0 });
});

test.each([
  ['0.000001', '1.0001', undefined],
  ['0.0000001', '1', '单价请输入最多保留六位小数的正数且字符长度不能大于15位'],
  ['1x5', '1', '单价请输入最多保留六位小数的正数且字符长度不能大于15位'],
  ['1', '1.00001', '使用量请输入最多保留四位小数的正数且字符长度不能大于15位'],
  ['1', '0', '使用量请输入最多保留四位小数的正数且字符长度不能大于15位'],
])('electricity at %s for %s units: %s', (price, usage, fault) => {
  const body = () => costBody({ price: { value: price }, usage: { value: usage } });
  if (fault) expect(body).toThrow(fault);
  else expect(body()).toMatchObject({ price, useQuantity: usage });
});

test('months that nobody reports are drawn as 0 where they belong', () => {
  const recPayMonthInfoDTOList = [
    { moon: 3, receive: 5, pay: 1 },
    { moon: 6, receive: 7, pay: undefined },
  ];
  expect(monthSeries({ recPayMonthInfoDTOList })).toEqual({ dataIn: [0, 0, 5, 0, 0, 7], dataOut: [0, 0, 1, 0, 0, 0] });
  expect(monthSeries({ recPayMonthInfoDTOList: undefined })).toEqual({ dataIn: [], dataOut: [] });
});

const approve = async (): Promise<void> => {
  await tap('审批');
  await press(/^审批结果/);
  await tap('同意');
  await tap('确定');
  await screen.findByText('操作成功');
};

test('an entry for a construction project debits it, and credits what is owed', async () => {
  const project = constructionProjects.find(({ projectState }) => projectState === 'END')!;
  open(VodidiFinanceSpecialEntry, page);
  await press('新增');
  await press('单据号 请选择');
  await screen.findByText('请先选择单据类型');
  await press(/^单据类型/);
  await pick('在建工程');
  await press(/^单据号/);
  await pick(project.projectNo);
  await press(/^往来类型/);
  expect(screen.queryByText('内部')).toBeNull();
  await pick('外部');
  await press(/^往来单位/);
  await tap('上海燃气有限公司');
  await type('金额', '99.5');
  await press('金额货币 元');
  await pick('美元');
  await screen.findByLabelText('金额货币 美元');
  await press(/^往来单位/);
  await pick('上海城投水务（集团）有限公司嘉定分公司');
  await screen.findByLabelText('金额货币 美元');
  // The other company isn't paid in dollars. If it was chosen by mistake, they return.
  await press(/^往来单位/);
  await pick('国网上海市电力公司');
  await screen.findByLabelText('金额货币 请选择');
  await press(/^往来单位/);
  await pick('上海城投水务（集团）有限公司嘉定分公司');
  await screen.findByLabelText('金额货币 美元');
  await press(/^往来单位/);
  await pick('国网上海市电力公司');
  await screen.findByLabelText('金额货币 请选择');
  await tap('确定');
  await screen.findByText('请选择货币单位');
  await press('金额货币 请选择');
  await pick('元');
  await screen.findByLabelText('金额货币 元');
  await tap('确定');
  await screen.findByText('操作成功');
  await screen.findByText(`${project.projectName} 99.5元`);
  await screen.findByText('应付账款 99.5元');
});

test('an amount goes with the subject that is taken back, but stays with another party', async () => {
  open(VodidiFinanceSpecialEntry, page);
  await press('新增');
  await press(/^单据类型/);
  await pick('费用报销');
  await press(/^往来类型/);
  await pick('外部');
  await press(/^往来单位/);
  await tap('上海燃气有限公司');
  await press(/^借方科目/);
  await tap('损益');
  await tap('财务费用');
  await type('借方金额', '60');
  await press(/^往来单位/);
  await pick('国网上海市电力公司');
  await press(/^借方科目/);
  expect(screen.getByDisplayValue('60')).toBeTruthy();
  await tap('清除所选借方科目');
  expect(screen.queryByDisplayValue('60')).toBeNull();
  await tap('返回');
  await tap('确认');
});

test('a bill that was approved is handled once, and moved from where it lies', async () => {
  const { billNo, receiptPaymentId } = billRecords.find(({ state }) => state === 'Wait_Audit')!;
  open(VodidiFinanceBillRecordDetail, { ...page, _sourceType: 'approval', auditState: 'Wait_Audit', dispatchNo: billNo });
  await approve();
  open(VodidiFinanceBillRecordDetail, { ...page, billNo, receiptPaymentId, tabValue: 'Already_Ratify' });
  await tap('办理');
  await type('票据号', 'P1');
  await tap('确定');
  await screen.findByText('P1');
  expect(screen.queryByText('办理')).toBeNull();
  for (const [from, to] of [
    ['现金', '收款码'],
    ['', '现金'],
  ] as const) {
    await tap('转账');
    if (from) {
      await press(/^转出账户/);
      await tap(from, -1);
    }
    await press(/^转入账户/);
    await tap(to, -1);
    await tap('确定');
    await screen.findByText('操作成功');
    await screen.findByText(to);
    act(() => Toast.hide());
  }
});

test('who may only enter documents submits them, and decides nothing', async () => {
  open(VodidiFinanceInventorySurplus, { ...page, pointList: pointsOf(['查询', '新增']) });
  await tap('取消');
  expect(screen.queryByText('您确认要取消吗?')).toBeNull();
  await tap('提交');
  await screen.findByText('您确定要提交吗？');
  await tap('取消', -1);
});

test('electricity costs what its document says, until price or quantity is another one', async () => {
  const isOpen = ({ status }: { status?: string }) => status === 'WAIT_SUBMIT';
  open(VodidiFinanceElectricityCost, page);
  await tap('修改');
  await screen.findByDisplayValue('13500');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(electricityCosts.find(isOpen)).toMatchObject({ money: '13500' });
  await tap('修改');
  await type('使用量', '100');
  await tap('确定');
  await waitFor(() => expect(electricityCosts.find(isOpen)).toMatchObject({ useQuantity: '100', money: '72.15' }));
  await tap('修改');
  await press(/^费用类型/);
  await pick('水费');
  await tap('确定');
  await screen.findByText('“单价,使用量”不能为空！');
  await tap('返回');
});

test('a document without a number is found by its id', async () => {
  const [{ taxRefundId, money }] = taxRefunds as [(typeof taxRefunds)[0]];
  open(VodidiFinanceTaxRefundDetail, { ...page, taxRefundId, tabValue: 'WAIT_SUBMIT' });
  await screen.findByText(yuan(Number(money)));
});

test('electricity that was approved can be taken back', async () => {
  open(VodidiFinanceElectricityCost, { ...page, tabIndex: '已审批' });
  await tap('取消');
  await tap('确认');
  await screen.findByText('操作成功');
});

test('money that was received is not cancelled', () => {
  const [{ cashBillId }] = receipts as [(typeof receipts)[0]];
  financeDocuments.vodidiFinance.receiptAudit({ cashBillId, status: 'Already_Take' }, 'shenguoping');
  expect(() => financeDocuments.vodidiFinance.receiptCancel({ cashBillId })).toThrow('单据状态已变更，请刷新后重试');
});

test("one supplier's totals do not stand above another one's documents", async () => {
  let failing = '';
  const { paymentVerificationSum, selectPaymentVerification } = financeFigures.vodidiFinance;
  const unlessFailing =
    <Asked, Answer>(name: string, answer: (asked: Asked) => Answer) =>
    (asked: Asked): Answer => {
      if (failing === name) throw `${name}失败`;
      return answer(asked);
    };
  const unsure = {
    vodidiFinance: {
      paymentVerificationSum: unlessFailing('合计', paymentVerificationSum),
      selectPaymentVerification: unlessFailing('明细', selectPaymentVerification),
    },
  } satisfies Handlers;
  connectStandIn([unsure, financeFigures]);
  open(VodidiFinancePayableReconciliation, page);
  await screen.findAllByText('请先选择供应商');
  const choose = async (name: RegExp): Promise<void> => {
    await press('搜索');
    await press(/^供应商名称/);
    await tap(name, -1);
    await tap('确定', -1);
  };
  await choose(/青禾建材/);
  await screen.findByText(/^金额：\d/);
  failing = '合计';
  await choose(/石桥五金/);
  await screen.findByText('合计失败');
  expect(screen.getByText('苏州石桥五金有限公司')).toBeTruthy();
  await screen.findByText('金额：--');
  failing = '明细';
  await choose(/青禾建材/);
  await screen.findByText('明细失败');
  await screen.findByText(/^金额：\d/);
  expect(screen.queryByText(/\.\.\./)).toBeNull();
  failing = '';
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await screen.findAllByText(/\.\.\./);
});

test('a bill that is changed shows its rate in per cent, and that it has no deposit', async () => {
  open(VodidiFinanceBillRecord, page);
  await tap('修改');
  await screen.findByDisplayValue('4.35');
  expect(screen.getByDisplayValue('0')).toBeTruthy();
  await tap('返回');
  await tap('取消');
  await tap('确认');
  await screen.findByText('操作成功');
});
