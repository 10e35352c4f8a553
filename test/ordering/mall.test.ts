import type { DailyAmounts } from '@/api/vodidiCommercial';
import { appStore } from '@/core/store/appStore';
import type { OrderSide } from '@/orders/entry/orderSide';
import { getSeries } from '@/screens/vodidi/ordering/commercial/amounts';
import { getDateTime, getOrderParams } from '@/orders/periods';
import { CartDraft, cartOf, withCartOf } from '@/screens/vodidi/ordering/mall/CartDraft';
import { type CartRow, mallRecord, type MallSupplier } from '@/screens/vodidi/ordering/mall/mallRecord';
import { hasSignedIn } from '@/screens/vodidi/ordering/mall/signedIn';

const com: MallSupplier = {
  companyId: '1',
  companyName: '青禾建材',
  supplierCompanyId: '31',
  connectionFlag: 'connect',
  codeListId: '0',
  warehouseId: '0',
};
const local = { warehouseType: 'LOCAL_WAREHOUSE' };
const row = (materialId: string, more: Partial<CartRow> = {}): CartRow => ({
  materialId,
  materialCode: `C${materialId}`,
  isMain: true,
  orderQuantity: 1,
  m_companyId: '1',
  ...local,
  ...more,
});
const product = (productId: string) => ({ productId, productCode: `C${productId}`, price: '5' });

/** An order's side that prices all lines, and notes them in `sent`. */
const side = (sent: Record<string, any>[]): OrderSide =>
  ({
    orderType: 'Purchase',
    price: async (body: Record<string, any>) => {
      sent.push(body);
      return { orderMerchandiseDTO: body['orderMerchandiseDTO'] };
    },
  }) as unknown as OrderSide;

const line = (productId: string, policy?: string) => ({
  product: product(productId),
  price: '5',
  quantity: '1',
  packings: [],
  hasPackings: false,
  policy,
});

test('a product joins what the supplier has in the cart, and its like if there is one', async () => {
  const sent: Record<string, any>[] = [];
  const cart = new CartDraft(side(sent), com, [row('1')]);
  await cart.addLine(line('1'));
  await cart.addLine(line('2'));
  expect(sent[0]).toMatchObject({ customerId: '31', zezevaFlag: true, paymentTerms: { payTerm: '0' } });
  expect(cart.rows.map(({ materialId, orderQuantity }) => [materialId, orderQuantity])).toEqual([
    ['1', 2],
    ['2', 1],
  ]);
});

test.each([
  ['a quantity policy beside a tying one', 'Quantity', row('1', { selectedPolicyList: ['Tying'] }), '2', '搭售政策和数量政策不能同时添加'],
  [
    'the same product from another warehouse',
    undefined,
    row('2', { warehouseType: 'DIFFERENT_WAREHOUSE' }),
    '2',
    '同一商品只能有一种仓库选择',
  ],
])('the cart refuses %s', async (_name, policy, inCart, productId, fault) => {
  const sent: object[] = [];
  await expect(new CartDraft(side(sent), com, [inCart]).addLine(line(productId, policy))).rejects.toBe(fault);
  expect(sent).toEqual([]);
});

test("a supplier's rows are replaced where they stand, the others' stay", () => {
  const [first, last] = ['2', '3'].map((m_companyId) => row(m_companyId, { m_companyId }));
  const cart = withCartOf(com, [first!, row('1'), last!], [row('8'), row('9')]);
  expect(cart.map(({ materialId }) => materialId)).toEqual(['2', '8', '9', '3']);
  expect(cartOf(com, cart)[0]).toMatchObject({ m_companyName: '青禾建材', com });
  expect(withCartOf(com, [first!, last!], [row('1')]).map(({ materialId }) => materialId)).toEqual(['2', '3', '1']);
});

test('a new day begins at midnight', () => {
  const now = new Date(2026, 11, 22, 0, 10);
  expect(hasSignedIn({ lastUpdatetime: '2026-12-21 23:50:00' }, now)).toBe(false);
  expect(hasSignedIn({ lastUpdatetime: '2026-12-22 00:05:00' }, now)).toBe(true);
  expect(hasSignedIn({}, now)).toBe(false);
});

test.each([
  ['a Sunday', '2026-12-20', ['2026-12-14 00:00:00', '2026-12-20 23:59:59'], ['2026-12-01 00:00:00', '2026-12-31 23:59:59']],
  ['a leap year', '2028-02-29', ['2028-02-28 00:00:00', '2028-03-05 23:59:59'], ['2028-02-01 00:00:00', '2028-02-29 23:59:59']],
])('week and month of %s', (_name, day, week, month) => {
  const [, thisWeek, thisMonth] = getDateTime(day);
  expect([thisWeek?.startTime, thisWeek?.endTime]).toEqual(week);
  expect([thisMonth?.startTime, thisMonth?.endTime]).toEqual(month);
  expect(getOrderParams(true, '2026-12-20')).toEqual({ startTime: '2026-12-10 00:00:00', endTime: '2026-12-20 23:59:59' });
});

test('a day without any amount interrupts all lines', () => {
  const rows: DailyAmounts[] = [{ orderDate: '2026-12-01', orderMoney: 5 }, { orderDate: '2026-12-02' }];
  expect(getSeries(rows).map(({ data }) => data.map(({ value }) => value))).toEqual([
    [5, ''],
    [0, ''],
    [0, ''],
  ]);
});

test('what lies in the cart when the phone closes the application is there again for the same user, not for the next one', async () => {
  const signIn = (uname: string): void => void appStore.dispatch({ type: 'SET_USERINFO', userInfo: { cid: '1001', uname } });
  signIn('wang');
  await mallRecord.saveStore({ com, cardInfo: [row('7')] });
  signIn('li');
  expect(await mallRecord.getStore()).toEqual({});
  signIn('wang');
  expect(await mallRecord.getStore()).toEqual({ com, cardInfo: [row('7')] });
});
