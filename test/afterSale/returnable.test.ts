import type { ReturnableQuery } from '@/api/records/afterSale/returns';
import { ungranted } from '@/components/page/permissions';
import {
  bought,
  deliveredProducts,
  orderField,
  partnerField,
  readInvoices,
  returnablePrices,
  sold,
} from '@/screens/vodidi/afterSale/returnable/lookups';
import { addLine, checkLines, openBeside, type QuantityRule, type ReturnLine } from '@/screens/vodidi/afterSale/returnable/returnLines';
import { ordering } from '../../server/handlers/ordering/entry';
import { returnable } from '../../server/handlers/afterSale/returnable';
import { deliveries } from '../../server/world/afterSale/deliveries';
import { addReturn } from '../../server/world/afterSale/returns';
import { connectStandIn } from '../standIn';

beforeEach(() => connectStandIn([returnable, ordering]));

const rule: QuantityRule = { counted: '正整数', measured: '四位小数', decimals: 4, excess: '不能大于' };
const line = (quantity: string, more: Partial<ReturnLine> = {}): ReturnLine => ({
  materialCode: 'A',
  businessDealPrice: 10,
  businessQuantity: 20,
  unitType: 'Weight_Unit',
  quantity,
  ...more,
});

test.each<[string, Partial<ReturnLine>, string]>([
  ['0', { unitType: 'Quantity_Unit' }, '正整数'],
  ['1.5', { unitType: 'Quantity_Unit' }, '正整数'],
  ['1.5', { unitType: undefined }, '正整数'],
  ['0.0', {}, '四位小数'],
  ['1.', {}, '四位小数'],
  ['1.23456', {}, '四位小数'],
  ['20.1', {}, '不能大于20'],
])('%s of %j cannot go back', (quantity, more, fault) => expect(() => addLine([], line(quantity, more), rule)).toThrow(fault));

test('all that is left of weighed goods can go back', () =>
  expect(addLine([], line('20.12345', { businessQuantity: 20.12345 }), rule)).toHaveLength(1));

test('a product joins its line at the same price, up to what may go back', () => {
  const lines = addLine(addLine([], line('1.2345'), rule), line('2.2', { businessDealPrice: '10.00' }), rule);
  expect(lines).toMatchObject([{ quantity: 3.4345 }]);
  expect(() => addLine(lines, line('17'), rule)).toThrow('不能大于20');
  expect(addLine(lines, line('17', { businessDealPrice: 9 }), rule)).toHaveLength(2);
  expect(addLine(lines, line('17', { itemId: '7' }), rule)).toHaveLength(2);
});

test('beside what is listed the rest is proposed, and can go back as it is', () => {
  const more = { businessQuantity: 20.12345 };
  const lines = [line('18', more)];
  const rest = openBeside(lines, line('', more));
  expect(rest).toBe(2.12345);
  expect(addLine(lines, line(String(rest), more), rule)).toMatchObject([{ quantity: 20.12345 }]);
  expect(openBeside(lines, line('', { ...more, itemId: '7' }))).toBe(20.12345);
  expect(openBeside(lines, line('', { businessQuantity: undefined }))).toBeUndefined();
});

test('lines that were changed are checked together', () => {
  expect(() => checkLines([line('12'), line('9')], rule)).toThrow('不能大于20');
  expect(() => checkLines([line('')], rule)).toThrow('四位小数');
  expect(() => checkLines([line('12'), line('8')], rule)).not.toThrow();
});

const orderWith = (invoiceNo?: string) => deliveries().find((delivery) => delivery.invoiceNo === invoiceNo)!;

test('what was asked back is not offered a second time, unless that return is the one that is changed', async () => {
  const { orderNo, partnerId } = orderWith();
  const given = { orderType: 'Sale', orderNo } as const;
  const query = { ...given, purchaserId: partnerId, invoiceNo: '', productCodes: ['CZ-600'] };
  const offered = async (more = {}) =>
    (await returnablePrices({ ...query, ...more }, ungranted, 2)).map(({ label, businessQuantity }) => `${label} ${businessQuantity}`);
  expect(await offered()).toEqual(['¥18.50 40', '¥17.80 20']);
  const content = { ...given, partnerId, method: 'Return_Goods' } as const;
  const { returnNo } = addReturn({ ...content, lines: [{ materialCode: 'CZ-600', price: 17.8, quantity: '12' }] }, 'wangfang');
  expect(await offered()).toEqual(['¥18.50 40', '¥17.80 8']);
  expect(await offered({ filterReturnNo: returnNo })).toEqual(['¥18.50 40', '¥17.80 20']);
  expect(() => addReturn({ ...content, lines: [{ materialCode: 'CZ-600', price: 17.8, quantity: 9 }] }, 'wangfang')).toThrow('退货量8');
});

test('purchases at one price are told apart by what may go back', async () => {
  const query: ReturnableQuery = { orderType: 'Purchase', supplierId: '2006', invoiceNo: '', productCodes: ['CZ-600'] };
  const prices = await returnablePrices(query, ungranted, 2);
  expect(prices.map(({ label }) => label)).toEqual(prices.map(({ businessQuantity }) => `¥11.20（可退${businessQuantity}）`));
  expect(prices.length).toBeGreaterThan(1);
});

test('only an order with a certified invoice has numbers to choose from', async () => {
  const read = async ({ orderNo, partnerId }: ReturnType<typeof orderWith>) => {
    const { statuses, numbers } = await readInvoices({ orderNo }, { customerId: partnerId, orderOn: orderNo }, ungranted);
    return [...statuses, ...numbers].map(({ label }) => label);
  };
  expect(await read(orderWith())).toEqual(['未开票']);
  expect(await read(orderWith('04471190'))).toEqual(['已认证', '04471190', '04471191']);
  expect(await read(orderWith('04471215'))).toEqual(['已认证', '未开票', '04471215']);
});

test.each([sold, bought])('a partner, its orders and what they have brought: $orderType', async (side) => {
  const { partnerId, orderNo } = deliveries().find(({ orderType }) => orderType === side.orderType)!;
  const first = async (list: unknown, params = {}) => (await (list as (asked: object) => Promise<{ itemList: object[] }>)(params)).itemList;
  expect(await first(partnerField(side, 'partner').attr?.list)).toContainEqual(expect.objectContaining({ value: partnerId }));
  const orders = await first(orderField(side, 'order', 'partner').attr?.list, { [side.partner]: partnerId });
  expect(orders).toContainEqual(expect.objectContaining({ value: orderNo }));
  const query = { orderType: side.orderType, [side.partner]: partnerId, orderNo };
  expect((await first(deliveredProducts(() => query))).length).toBeGreaterThan(0);
});
