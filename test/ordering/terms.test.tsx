import { fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import type { Order, OrderType } from '@/api/records/ordering/orders';
import { KtTextList } from '@/components/card/KtTextList';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { pagePermissions } from '@/components/page/granted';
import { Toast } from '@/core/overlay/Toast';
import type { Authority } from '@/core/store/records';
import { toRow } from '@/documents/facts';
import type { Page } from '@/documents/operation';
import { paymentDates } from '@/orders/OrderCells';
import { termsOf } from '@/orders/terms/paymentTerms';
import { additionsTo, orderTerms } from '@/orders/terms/orderTerms';
import { ordering } from '../../server/handlers/ordering/entry';
import { orders, setState } from '../../server/world/ordering/orders';
import { connectStandIn, tap } from '../standIn';

beforeAll(() => connectStandIn([ordering]));
afterEach(() => Toast.hide());

const page = (...names: string[]): Page => ({
  routeParams: { authorityId: 204, pointList: names.map((authorityName) => ({ authorityName, authorityNum: 4 }) as Authority) },
  pageId: 1,
  permissions: pagePermissions({}),
  isDetail: true,
  read: jest.fn(),
  chosen: (lines) => lines,
  gestureEnabled: () => {},
  openRoute: () => {},
});

/** An order that waits for its approval and has no deposit yet. */
const waiting = (orderType: OrderType) =>
  orders.find((order) => order.orderType === orderType && order.orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && !order['earnestMoney'])!;

/**
 * The rows get a copy of the order, so a later change in the shared order can't come from the
 * screen editing its own object. It also means a drawn screen doesn't follow the order: draw again
 * to see new values.
 */
const draw = (order: ReturnType<typeof waiting>, ...points: string[]): void =>
  void render(
    <>
      <KtTextList list={orderTerms(structuredClone(order), additionsTo(order.orderType), page(...points)).map(toRow)} />
      <OverlayHost />
    </>,
  );

test('what was entered is read again, and what is missing can be added until the order is approved', async () => {
  const policyCouponInfoDTOList = [{ id: 'c1', name: '瓷砖满减券' }];
  const entered = { itemNumber: 'XM1', orderAccessory: 'a.pdf', orderAccessoryName: '图纸', policyCouponInfoDTOList };
  const order = Object.assign(waiting('Purchase'), entered);
  draw(order);
  for (const text of ['XM1', '图纸', '瓷砖满减券']) expect(screen.getByText(text)).toBeTruthy();
  await tap('订金');
  const deposit = await screen.findByPlaceholderText('请填写订金');
  // Zero is refused as a deposit, and the input stays mounted, so the same element takes 20.5
  // next.
  fireEvent.changeText(deposit, '0');
  await tap('确定');
  await screen.findByText('订金格式不正确');
  fireEvent.changeText(deposit, '20.5');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(order['earnestMoney']).toBe(20.5);

  // Approval is set straight on the shared order, hence the unmount and second draw. The stored
  // 20.5 then reads 20.50元, and no add button is left.
  setState(order, 'ACCEPT_ORDER_STATUS');
  screen.unmount();
  draw(order);
  expect(screen.getByText('20.50元')).toBeTruthy();
  expect(screen.queryByText('添加')).toBeNull();
});

test('a seller who may only see orders can add to them: the server decides', () => {
  draw(waiting('Sale'), '查询');
  expect(screen.getAllByText('添加')).toHaveLength(3);
});

const firstTwo = { firstPayTime: '2026-12-01', firstPayMoney: 30, secondPayTime: '2026-12-20', secondPayMoney: 70 };
const listed = [
  { payNumber: 1, payTime: '2026-12-01', payMoney: 30 },
  { payNumber: 2, payTime: '2026-12-20', payMoney: 70 },
];

// The same two payments get different names by shape: flat fields call the second 二次, while a list
// calls its last one 尾.
test.each<[string, Order, string[]]>([
  ['two', firstTwo, ['首次', '二次']],
  ['three', { ...firstTwo, thirdPayTime: '2026-12-31', thirdPayMoney: 5 }, ['首次', '二次', '尾']],
  ['a list of two', { paymentTerms: { payDetailList: listed } }, ['首次', '尾']],
])('the payments of an order have their names: %s', (_case, terms, names) => {
  const labels = paymentDates({ payTerm: 'Installment', ...terms }, String).map(([label]) => label);
  // Each payment gives two labels, so two names expect four entries.
  expect(labels).toEqual(names.flatMap((name) => [`${name}付款时间`, '金额']));
});

// Zero days must survive as 0, so a plain truthiness check in `termsOf` would break the last case.
test.each([
  ['CashShip', 15, undefined],
  ['CashOnDelivery', 15, 15],
  ['CashOnDelivery', 0, 0],
])('the days of an order under %s come along where they count', (payTerm, maxPayDayAfterReceipt, days) => {
  expect(termsOf({ payTerm, maxPayDayAfterReceipt })['days']).toBe(days);
});
