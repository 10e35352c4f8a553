import { screen, waitFor } from '@testing-library/react-native';
import type { AssetSale, SaleTax } from '@/api/records/finance/fixedAssets';
import { numberMessage } from '@/components/form/entries';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { usageOf } from '@/screens/vodidi/finance/assets/equipmentAssets';
import { depreciationFields, depreciationOf } from '@/screens/vodidi/finance/assets/kit/assetUse';
import { depositRows, payTermsBody, payValuesOf } from '@/screens/vodidi/finance/assets/kit/payment';
import { termRows, termsBody } from '@/screens/vodidi/finance/assets/leaseTerms';
import { usageFacts } from '@/screens/vodidi/finance/assets/ledger';
import { rateTypeOf } from '@/screens/vodidi/finance/assets/SaleApplicationDialog';
import { payStatusOf } from '@/screens/vodidi/finance/assets/sales';
import { addTax } from '@/screens/vodidi/finance/assets/TaxDialog';
import { purchaseBody } from '@/screens/vodidi/finance/assets/PurchaseDialog';
import {
  VodidiAssetsLeaseOut,
  VodidiAssetsOrdinaryLease,
  VodidiAssetsPurchase,
  VodidiAssetsPurchaseDetail,
  VodidiAssetsSaleDetail,
} from '@/screens/vodidi/finance/assets/assetScreens';
import { assetLeases } from '../../server/handlers/finance/assetLeases';
import { assetPurchases } from '../../server/handlers/finance/assetPurchases';
import { assetSales } from '../../server/handlers/finance/assetSales';
import { fixedAssets } from '../../server/handlers/finance/assets';
import { organization } from '../../server/handlers/organization';
import { leases } from '../../server/world/finance/assetLeases';
import { purchases } from '../../server/world/finance/assetPurchases';
import { sales } from '../../server/world/finance/assetSales';
import { ledgerAssets } from '../../server/world/finance/assets';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

const entries = (values: Record<string, unknown>) => Object.fromEntries(Object.entries(values).map(([name, value]) => [name, { value }]));

const instalments = (payCount: number, ...money: number[]) =>
  entries({ payType: 'PERIODPAYMONEY', payCount, priceFirst: money[0], priceSecond: money[1], priceThree: money[2] });

test.each([
  [instalments(2, 300.1, 700.2), 1000.3, { payNum: 2 }],
  [instalments(2, 0.1, 0.2), 0.3, { payNum: 2 }],
  [instalments(3, 30, 30, 40), 100, { payNum: 3, lastMoney: 40 }],
  // The third instalment was entered before the user chose two.
  [instalments(2, 30, 30, 40), 100, undefined],
  [instalments(2, 300, 600), 1000, undefined],
])('instalments have to come to the price (%#)', (values, price, periodPayMoney) => {
  const send = () => payTermsBody(values, price);
  if (periodPayMoney) expect(send()).toMatchObject({ payCondition: 'PERIODPAYMONEY', periodPayMoney });
  else expect(send).toThrow('分期付款总金额不等于出售金额');
});

test('an instalment with a date and no amount is none', () => {
  const terms = { payCondition: 'PERIODPAYMONEY', firstMoney: 1, secondMoney: 2, lastDate: '2027-01-01', lastMoney: undefined };
  expect(payValuesOf(terms)).toMatchObject({ payCount: 2, priceFirst: '1.00', priceSecond: '2.00' });
});

test('the last instalment is what is left of the price that counts now', () => {
  const two = { payCondition: 'PERIODPAYMONEY', firstMoney: 30, secondMoney: 70 };
  expect(payValuesOf(two, 100)).toMatchObject({ priceFirst: '30.00', priceSecond: '70.00' });
  expect(payValuesOf(two, 90)).toMatchObject({ priceFirst: '30.00', priceSecond: '60.00' });
  const three = { ...two, lastDate: '2027-01-01', lastMoney: 20 };
  expect(payValuesOf(three, 150)).toMatchObject({ priceSecond: '70.00', priceThree: '50.00' });
});

test('one tax may be paid to one office twice, but not the same amount', () => {
  const pay = (taxes: SaleTax[], taxMoney: string) =>
    addTax(taxes, entries({ taxType: '印花税', departmentName: '南京市税务局', taxMoney }));
  const paid = pay([], '750.5');
  expect(pay(paid, '750.50')).toBe(paid);
  expect(pay(paid, '800')).toHaveLength(2);
});

test.each([
  ['0', false],
  ['12.345', false],
  ['123456789.01', false],
  ['12345678.01', true],
])('a deposit of %s', (value, isTaken) =>
  expect(numberMessage(depositRows, { deposit: { value } })).toBe(isTaken ? undefined : '非法金额,可保留两位小数'),
);

test.each([
  ['5', '10', '0.05'],
  ['0.50', '10', '0.005'],
  ['100', '1', '1.00'],
  ['0', '10', '残值率为大于0小于100的浮点型'],
  ['abc', '10', '残值率为大于0小于100的浮点型'],
  ['5', '1.5', '折旧年限为非零正整数'],
])('an asset that is worth %s%% after %s months: %s', (tax, term, expected) => {
  const entered = { tax: { value: tax }, term: { value: term } };
  if (/\d$/.test(expected)) expect(depreciationOf(entered)).toEqual({ remainsRate: expected, depreciationTerm: term });
  expect(numberMessage(depreciationFields(), entered)).toBe(/\d$/.test(expected) ? undefined : expected);
});

const rented = { period: 'paymentPeriod', periodLabel: '交租周期' } as const;
const lent = { period: 'putPeriod', periodLabel: '收租周期' } as const;

test.each([
  [rented, ['0', '3', '12'], '月租金为1-11位的数字(最多两位小数)'],
  [rented, ['12.345', '3', '12'], '月租金为1-11位的数字(最多两位小数)'],
  [rented, ['100', '0', '12'], '交租周期为非零正整数'],
  [lent, ['100', '1.5', '12'], '收租周期为非零正整数'],
  [rented, ['100', '3', '0'], '租期为非零正整数'],
  // The values are compared as numbers, not as texts.
  [lent, ['100', '13', '9'], '收租周期需小于租期'],
  [lent, ['100', '9', '13'], undefined],
  [rented, ['100', '12', '12'], undefined],
])('terms of a lease (%#)', (family, [monthRent, rentCycle, rentTerm], fault) => {
  const entered = entries({ monthRent, rentCycle, rentTerm });
  const send = () => {
    const wrong = numberMessage(termRows(family), entered);
    if (wrong) throw wrong;
    return termsBody(entered, family);
  };
  if (fault) expect(send).toThrow(fault);
  else expect(send()).toEqual({ monthRentAmount: '100.00', [family.period]: rentCycle, rentTerm });
});

test.each<[AssetSale, string]>([
  [{ assetsSellStatus: 'WAIT' }, '未付款'],
  [{ assetsSellStatus: 'APPROVE' }, '-'],
  [{ assetsSellStatus: 'WAIT', sellInfo: { isPayed: 'UnReceive' } }, '未收款'],
  [{ assetsSellStatus: 'APPROVE', sellType: 'HOUSE', sellInfo: { payStatus: 'PARTPAY', depositStatus: 'RECEIVED' } }, '部分付款'],
  [{ assetsSellStatus: 'APPROVE', sellType: 'OTHER', sellInfo: { payStatus: 'PARTPAY', depositStatus: 'RECEIVED' } }, '已收款'],
])('how far a sale is paid (%#)', (sale, text) => expect(payStatusOf(sale)).toBe(text));

test('houses have a tax rate of their own, unless they are taxed in the simple way', () => {
  const house = { assetsCategory: 'HOUSE' };
  expect([rateTypeOf(house, '1'), rateTypeOf(house, '0'), rateTypeOf({}, '0')]).toEqual(['Simple_Tax', 'SALE_HOUSE', 'GENERAL_RATE']);
});

test('what became of an asset is told by the tab that it stands under', () => {
  const sold = { useStatus: 'SELLED', businessTime: '2026-12-01 10:00:00', departmentName: '生产部' };
  const labels = (fate: string) => usageFacts(sold, fate).map((fact) => (Array.isArray(fact) ? fact[0] : fact.label));
  expect(labels('SCRAPED')).toEqual(['出售时间']);
  expect(labels('all')).toEqual(['使用部门', '使用状态', '资产减值准备']);
  expect(usageOf(sold, 'SELLED')).toEqual({
    title: '出售信息',
    facts: [
      ['客户名称', '无'],
      ['出售时间', '2026.12.01'],
    ],
  });
  expect(usageOf(sold, 'IMPROVED')).toEqual({ title: '', facts: [] });
});

describe('on their screens', () => {
  const granted = { authorityId: 1, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
  const settings = { ...granted, path: 'List' };
  beforeEach(() => connectStandIn([fixedAssets, assetPurchases, assetLeases, assetSales, organization]));
  afterEach(() => {
    Layer.closeAll();
    Toast.hide();
  });

  test('a purchase that was put to use stands in the ledger as used, and loses its value from then on', async () => {
    const { buyId, fixedId } = purchases.find(({ assetsBuyStatus }) => assetsBuyStatus === 'WAITUSE')!;
    open(VodidiAssetsPurchaseDetail, { ...settings, buyId, tabValue: 'WAITUSE' });
    await tap('启用');
    await press(/^使用部门/);
    await tap('技术部');
    await press(/^负责人/);
    await pick(/^陆文博/);
    await type('净残值率', '5');
    await type('折旧年限', '240');
    await tap('确定');
    const asset = () => ledgerAssets().find((row) => row.fixedId === fixedId);
    await waitFor(() => expect(asset()).toMatchObject({ useStatus: 'USING', departmentName: '技术部', depreciationTerm: 240 }));
  });

  /** Waits for the text `shown` in the first document, and changes its asset. */
  const changeToShowroom = async (shown: string, row: RegExp): Promise<void> => {
    await tap('修改');
    await screen.findByDisplayValue(shown);
    await press(row);
    await pick('展厅');
    await tap('确定');
  };

  test('no house is bought with the area and at the price of the one that was meant before', async () => {
    const pageQueryAuthorizedProduct = () => ({ itemList: [{ productId: '1', productName: '展厅' }] });
    connectStandIn([{ product: { pageQueryAuthorizedProduct } }, fixedAssets, assetPurchases, organization]);
    open(VodidiAssetsPurchase, granted);
    await changeToShowroom('1280.50', /^商品信息/);
    await screen.findByText('“采购金额”不能为空！');
    expect(screen.queryByDisplayValue('1280.50')).toBeNull();
  });

  test('a sale that says neither its state nor its type has those of its list', async () => {
    const updateSell = jest.fn();
    const sellInfo = { sellInfoId: '8', customerName: '宏宇建设', customerId: '1', sellPrice: 100, simpleTax: '1', taxRate: 0.05 };
    const find = () => ({ itemList: [{ sellId: '7', sellInfo }] });
    connectStandIn([{ vodidiFixedAssets: { assetSale: { find, updateSell } } }, organization]);
    open(VodidiAssetsSaleDetail, { ...settings, sellId: '7', subject: 'HOUSE', tabValue: 'WAIT' });
    await screen.findByText('出售信息');
    await tap('修改');
    await tap('确定');
    await waitFor(() => expect(updateSell.mock.calls[0]?.[0]).toMatchObject({ sellType: 'HOUSE', sellInfoId: '8' }));
  });

  test('the deposit of a sale is added once, and changed from then on', async () => {
    const sale = sales.find(({ assetsSellStatus, deposit, isAudit }) => assetsSellStatus === 'WAIT' && !deposit && isAudit !== false)!;
    open(VodidiAssetsSaleDetail, { ...settings, sellId: sale.sellId, subject: sale.sellType, tabValue: 'WAIT' });
    const enter = async (title: string, money: string): Promise<void> => {
      await screen.findByText(title);
      await type('金额', money);
      await tap('确定');
    };
    // Taxes can be added to the new document, too.
    await tap('添加');
    await enter('添加订金', '100');
    await tap('100.00元');
    await enter('修改订金', '99999999');
    await screen.findByText(/^订金不能大于总金额/);
    await enter('修改订金', '250');
    await screen.findByText('250.00元');
    expect(sale.deposit).toBe(250);
  });

  test.each([
    [
      'purchase',
      VodidiAssetsPurchaseDetail,
      () => purchases.find(({ assetsBuyStatus, deposit }) => assetsBuyStatus === 'WAIT_SUBMIT' && !deposit),
    ],
    [
      'sale',
      VodidiAssetsSaleDetail,
      () => sales.find(({ assetsSellStatus, sellInfo }) => assetsSellStatus === 'WAIT' && !sellInfo?.deposit),
    ],
  ])('whoever reads a %s can enter its deposit', async (_name, Detail, find) => {
    const doc = find()!;
    const tabValue = 'sellId' in doc ? 'WAIT' : 'WAIT_SUBMIT';
    open(Detail, { ...settings, ...doc, pointList: pointsOf(['查询']), subject: doc['sellType'], tabValue });
    await tap('添加');
    await screen.findByText('添加订金');
  });

  test('only rent and terms of a lease can be changed that continues another one, and nothing else is missed', async () => {
    open(VodidiAssetsLeaseOut, granted);
    const entered = leases.letting.filter(({ rentStatus }) => rentStatus === 'WAIT_SUBMIT');
    const place = entered.findIndex(({ continueRent }) => continueRent);
    await tap('修改', place);
    await screen.findByText('收租周期');
    const isOpen = (label: string): boolean => screen.getByLabelText(label).props['editable'] !== false;
    expect(['月租金', '收租周期', '租期', '押金'].map(isOpen)).toEqual([true, true, true, false]);
    await type('月租金', '990');
    await tap('确定');
    await waitFor(() => expect(entered[place]!.monthRentAmount).toBe('990.00'));
  });

  test('another asset is not rented at the price of the one before, and its lessor can be chosen', async () => {
    const getProductBySubjectList = () => ({ itemList: [{ productName: '展厅', productId: '3' }] });
    connectStandIn([{ product: { getProductBySubjectList } }, fixedAssets, assetLeases, organization]);
    open(VodidiAssetsOrdinaryLease, granted);
    await changeToShowroom('12500.50', /^资产名称/);
    await screen.findByText('“客户名称,月租金”不能为空！');
    await press(/^客户名称/);
    await pick('杭州青禾建材有限公司');
  });

  test('the lessor and the rent of a lease come back with its own asset', async () => {
    const { productId, assetsName: productName, customerName } = leases.ordinary[0]!;
    const itemList = [
      { productName: '展厅', productId: '3' },
      { productName, productId },
    ];
    connectStandIn([{ product: { getProductBySubjectList: () => ({ itemList }) } }, fixedAssets, assetLeases, organization]);
    open(VodidiAssetsOrdinaryLease, granted);
    await tap('修改');
    await screen.findByDisplayValue('12500.50');
    await press(/^资产名称/);
    await pick('展厅');
    await screen.findByLabelText('客户名称 请选择');
    await press(/^资产名称/);
    await pick(productName!);
    await screen.findByDisplayValue('12500.50');
    await screen.findByLabelText(`客户名称 ${customerName}`);
  });

  test('an asset is let once only', () => {
    const { add, batchSubmit, batchApprove } = assetLeases.vodidiFixedAssets.assetLeasing;
    const [first] = leases.letting.filter(({ rentStatus }) => rentStatus === 'WAIT_SUBMIT');
    add({ fixedId: first!.fixedId }, 'wangfang');
    const [second] = leases.letting;
    batchSubmit({ ids: [first!['rentId']] });
    const refusal = `${first!.assetsName}已出售、出租或投资，请重新选择`;
    second!.assetsName = first!.assetsName;
    expect(outcome(() => batchSubmit({ ids: [second!['rentId']] }))).toBe(refusal);
    second!.rentStatus = 'WAIT';
    expect(outcome(() => batchApprove({ rentId: second!['rentId'], status: 'APPROVE' }, 'shenguoping'))).toBe(refusal);
    leases.letting.shift();
    batchApprove({ rentId: first!['rentId'], status: 'APPROVE' }, 'shenguoping');
    expect(first!.rentStatus).toBe('APPROVE');
  });

  test('whoever doubts about simple taxation gets no rate that was asked for before', async () => {
    let answer = (_rate: { rate: number }): void => {};
    const getTaxRate = () => new Promise<{ rate: number }>((resolve) => void (answer = resolve));
    connectStandIn([{ vodidiFixedAssets: { assets: { getTaxRate } } }, fixedAssets, assetLeases, organization]);
    open(VodidiAssetsLeaseOut, granted);
    await press('新增');
    for (const choice of ['是', '否']) {
      await press(/^简易计税/); // oxlint-disable-line no-await-in-loop -- one after the other.
      await tap(choice, -1); // oxlint-disable-line no-await-in-loop -- one after the other.
    }
    answer({ rate: 0.03 });
    await waitFor(() => {});
    expect(screen.queryByDisplayValue('3.00')).toBeNull();
  });

  test('a lease is continued once for the same months', async () => {
    open(VodidiAssetsOrdinaryLease, { ...granted, tabIndex: 'USING' });
    for (const outcome of ['操作成功', /^该租赁已续租/]) {
      await tap('续租');
      await screen.findByDisplayValue('12500.50');
      await tap('确定');
      await screen.findByText(outcome);
    }
  });
});

test('a supplier whose name nobody knows is not called "-" from then on', () => {
  const sent = purchaseBody({ supplier: { label: '-', value: '2004' } }, { pageId: 1 });
  expect(sent).toMatchObject({ providerId: '2004', providerName: undefined });
});

test('a purchase that is changed loses the area that was taken out', () => {
  expect(purchaseBody({}, { pageId: 1 }, { assetsList: [{ taxArea: 80 }] })).toMatchObject({ taxArea: '' });
  expect(purchaseBody({}, { pageId: 1 }, { assetsList: [{}] })).not.toHaveProperty('taxArea');
});
