import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { AssetOrder, AssetOrderLine } from '@/api/records/issuing/assetOrders';
import { numberMessage } from '@/components/form/entries';
import { Toast } from '@/core/overlay/Toast';
import { depositRows } from '@/screens/vodidi/finance/assets/kit/assetOrderOperations';
import { addAsset, changeAssetQuantity, termsAfter, toSubmission } from '@/screens/vodidi/finance/assets/kit/assetPurchase';
import { termsBody, termsOf } from '@/screens/vodidi/finance/assets/kit/assetTerms';
import { depreciationFields, startBody, startSeveralBody, waitingOf } from '@/screens/vodidi/finance/assets/kit/assetUse';
import { VodidiStorageForklift, VodidiStorageForkliftDetail } from '@/screens/vodidi/issuing/forklift/forkliftScreens';
import { forklifts } from '../../server/handlers/issuing/forklift';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { forkliftOrders } from '../../server/world/issuing/forklift';
import { closeKeyboard, connectStandIn, open, pointsOf, press, tap } from '../standIn';

afterEach(() => Toast.hide());

const entered = (number: string, money: string, unitType?: string) => ({
  product: { value: '1', productId: '1', unitType },
  number: { value: number },
  money: { value: money },
});

test('a forklift stands in one line for each price', () => {
  const lines = addAsset(addAsset([], entered('2', '100')), entered('012', '100.0000'));
  expect(lines).toMatchObject([{ productId: '1', orderQuantity: 14 }]);
  expect(addAsset(lines, entered('1', '90'))).toHaveLength(2);
  expect(changeAssetQuantity(lines[0]!, '015')).toMatchObject({ orderQuantity: '15' });
});

test.each([
  ['0', '5', undefined, '数量为0以上11位以下的正整数'],
  ['1.5', '5', 'Quantity_Unit', '数量为0以上11位以下的正整数'],
  ['1e3', '5', undefined, '数量为0以上11位以下的正整数'],
  ['1.23456', '5', 'Length_Unit', '数量>0且最大保留4位小数的值'],
  ['1', '0', undefined, '单价请输入1-11位的数字(四位小数)'],
  ['1', '12.34567', undefined, '单价请输入1-11位的数字(四位小数)'],
])('%s pieces at %s are refused (%s)', (number, money, unitType, fault) => {
  expect(() => addAsset([], entered(number, money, unitType))).toThrow(fault);
});

test('what is submitted has the prices of the server, and whole pieces', () => {
  const line: AssetOrderLine = { productId: '1', unitPrice: '5', orderQuantity: '2', dealPrice: 4.5, totalTax: 1, dealTotalPrice: 9 };
  expect(toSubmission([line], '3', 2070).orderMerchandiseDTO).toMatchObject([
    { materialId: '1', unitPrice: 4.5, finalTotalTax: 1, finalDealTotalPrice: 9 },
  ]);
  expect(() => toSubmission([{ ...line, orderQuantity: '2.5' }], '3', 2070)).toThrow('数量为0以上11位以下的正整数');
});

const order: AssetOrder = {
  payTerm: 'Installment',
  orderDealTotalPrice: 10_000,
  firstPayTime: '2026-12-01 00:00:00',
  firstPayMoney: 5000,
  secondPayTime: '2026-12-31 00:00:00',
  secondPayMoney: 5000,
};
const third = { secondPayMoney: 2500.1, thirdPayTime: '2027-01-31', thirdPayMoney: 2499.9 };

test.each<[string, AssetOrder, number, object]>([
  ['as they were agreed on', order, 3000, { payCount: 2, price1: 5000, price2: 5000, date1: '2026-12-01' }],
  ['with all three', { ...order, ...third }, 3000, { payCount: 3, price1: 5000, price2: 2500.1, price3: 2499.9 }],
  ['for what the order costs by now', { ...order, orderDealTotalPrice: 12_000 }, 3000, { price1: 5000, price2: 7000 }],
  ['as the supplier wants them', { payTerm: 'Installment', orderDealTotalPrice: 10_000 }, 3000, { price1: '3000.00', price3: '7000.00' }],
])('instalments are proposed %s', (_case, given, firstPayment, proposed) => {
  expect(termsOf(given, firstPayment)).toMatchObject(proposed);
});

test('terms and deposits that make no sense are refused', () => {
  const onDelivery = (days: string) => termsBody(order, { payType: { value: 'GOODSPAYMONEY' }, days: { value: days } });
  expect(() => onDelivery('0')).toThrow('时间请输入正整数');
  expect(onDelivery('30').paymentTerms).toEqual({ payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: '30' });
  for (const value of ['0', '12.345']) expect(numberMessage(depositRows, { money: { value } })).toBe('金额请输入最多保留两位小数的正数');
});

test.each([
  ['100', '10', 1],
  ['0.05', '1', 0.0005],
  ['101', '10', undefined],
  ['0.50', '10', 0.005],
  ['5', '01', undefined],
])('a forklift that is worth %s%% after %s months', (tax, term, remainsRate) => {
  const entered = { tax: { value: tax }, term: { value: term } };
  if (remainsRate) expect(startBody('7', entered)).toMatchObject({ remainsRate, fixedId: '7' });
  expect(numberMessage(depreciationFields('!'), entered)).toBe(remainsRate ? undefined : '!');
});

test('several forklifts of an order are put to use together', () => {
  const lines = ['7', '8'].map((fixedAssetsItemId) => ({ fixedAssetsItemId, orderNo: 'CC1' }));
  expect(startSeveralBody(lines, { tax: { value: '5' }, term: { value: '10' } })).toMatchObject({
    fixedIdList: ['7', '8'],
    fixedId: '7',
    purchaseOrderNo: 'CC1',
  });
});

test('of what came with an order, only what nobody has used, sold or scrapped waits for its use', () => {
  const states = ['WAITUSE', undefined, 'USING', 'SELLED', 'RENTED', 'SCRAPED', 'RECEIVED'];
  const orderMerchandiseDTO = states.map((useStatus, index) => ({ useStatus, fixedAssetsItemId: String(index + 1) }));
  expect(waitingOf({ orderMerchandiseDTO }).map(({ useStatus }) => useStatus)).toEqual(['WAITUSE', undefined]);
});

const points = pointsOf(['查询', '新增', '修改', '停启用']);
const granted = { authorityId: 1, pointList: points };

describe('entering an order', () => {
  const refusal = { isRefusing: false };
  const price = forklifts.vodidiOrder.addForkliftPurchaseOrder;
  const refuse: typeof price = (body) => {
    if (refusal.isRefusing) throw '价格已过期';
    return price(body);
  };
  const table = { ...forklifts, vodidiOrder: { ...forklifts.vodidiOrder, addForkliftPurchaseOrder: refuse } };
  beforeAll(() => connectStandIn([table, sharedMethods, ordering, organization]));

  test('a refused quantity stands there until it is corrected, and what was typed last is sent', async () => {
    const changed = forkliftOrders.find(({ orderStatus, itemNumber }) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && itemNumber)!;
    // Some servers leave out the calculated values of an order's lines.
    for (const line of changed['orderMerchandiseDTO']) Object.assign(line, { totalTax: undefined, dealTotalPrice: undefined });
    open(VodidiStorageForkliftDetail, { ...granted, orderNo: changed['orderNo'], tabValue: '0', path: 'VodidiStorageForklift' });
    await tap('修改');
    await screen.findByLabelText('山禾电动叉车 数量');
    await tap('确定');
    await screen.findByText('操作成功');
    act(() => Toast.hide());
    await tap('修改');
    const quantity = () => screen.getByLabelText('山禾电动叉车 数量');
    const type = (text: string): void => {
      fireEvent.changeText(quantity(), text);
      closeKeyboard();
    };
    await screen.findByLabelText('山禾电动叉车 数量');
    refusal.isRefusing = true;
    type('3');
    await screen.findByText('价格已过期');
    expect(quantity()).toHaveDisplayValue('3');
    refusal.isRefusing = false;
    fireEvent.changeText(quantity(), '4');
    await tap('确定');
    await waitFor(() => expect(changed['orderMerchandiseDTO'][0].orderQuantity).toBe(4));
  });

  test('an order with gaps still gets its terms, and keeps its supplier when it is changed', async () => {
    const { orderNo } = forkliftOrders.find(({ payTerm, supplierName }) => !payTerm && !supplierName)!;
    open(VodidiStorageForkliftDetail, { ...granted, orderNo, tabValue: '0', path: 'VodidiStorageForklift' });
    await screen.findByText('定义');
    await tap('修改');
    await screen.findByLabelText('供应商 -');
  });

  test('a new order has nothing of one that was not changed after all', async () => {
    const count = forkliftOrders.length;
    open(VodidiStorageForklift, granted);
    await tap('修改');
    await screen.findByLabelText(/数量$/);
    await tap('返回');
    await press('新增');
    await tap('确定');
    await screen.findByText('请添加数据');
    expect(screen.getByLabelText('供应商 请选择')).toBeTruthy();
    expect(forkliftOrders).toHaveLength(count);
  });
});

test('an order that is changed keeps its instalments as long as it comes to the same total', () => {
  const order = { payTerm: 'Installment', orderDealTotalPrice: 100, firstPayMoney: 30, secondPayMoney: 70, firstPayTime: '2026-01-15' };
  const lines = [{ dealTotalPrice: 60 }, { dealTotalPrice: 40 }];
  expect(termsAfter(order, lines)).toMatchObject({ payTerm: '4', firstPayTime: '2026-01-15', firstPayMoney: 30, secondPayMoney: 70 });
  expect(termsAfter(order, lines.slice(1))).toMatchObject({ payTerm: '5', firstPayTime: '', firstPayMoney: 0 });
});

test('an order that is changed keeps all other terms, whatever it comes to', () => {
  const order = { payTerm: 'CashOnDelivery', orderDealTotalPrice: 100, maxPayDayAfterReceipt: 45 };
  expect(termsAfter(order, [{ dealTotalPrice: 60 }])).toMatchObject({ payTerm: '2', maxPayDayAfterReceipt: 45 });
});
