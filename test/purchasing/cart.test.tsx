import { screen, waitFor } from '@testing-library/react-native';
import { user } from '@/core/user';
import { VodidiPurchaseDomesticCart, VodidiPurchaseDomesticCartList } from '@/screens/vodidi/purchasing/cart/cartScreens';
import { ordering } from '../../server/handlers/ordering/entry';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { addToCart, cartEntry, carts } from '../../server/world/purchasing/cart';
import { findGoods } from '../../server/world/goods';
import { lineOf, orders } from '../../server/world/ordering/orders';
import { priceOrder } from '../../server/world/ordering/pricing';
import { couponsFor, redEnvelopesOf } from '../../server/world/ordering/vouchers';
import { findPartner } from '../../server/world/partners';
import { connectStandIn, open, pointsOf, tap } from '../standIn';

test.each([
  { passed: 0, newer: 0 },
  { passed: 60_000, newer: 0 },
  { passed: 0, newer: 25 },
])(
  'an order of the cart that was changed since is looked at again before it is placed, after $passed ms and $newer newer ones',
  async ({ passed, newer }) => {
    connectStandIn([purchasing, ordering]);
    jest.spyOn(user, 'getPointRelPath').mockReturnValue({ authorityId: 5 });
    open(VodidiPurchaseDomesticCartList, { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) });
    await screen.findAllByText('提交订单');
    const before = orders.length;
    const [line] = carts[0]!.order['orderMerchandiseDTO'];
    line.orderQuantity += 1;
    for (let count = 0; count < newer; count++) addToCart(carts[0]!.body);
    const now = Date.now();
    jest.spyOn(Date, 'now').mockImplementation(() => now + passed);
    await tap('提交订单');
    await screen.findByText('购物车内容已更新，请确认后重新提交');
    jest.mocked(Date.now).mockRestore();
    expect(orders).toHaveLength(before);
    carts.splice(0, newer);
  },
);

test.each([
  { chosen: {}, isAsked: true },
  { chosen: { policyCouponInfoDTOList: couponsFor('2001', 1200) }, isAsked: false },
  { chosen: { promoPolicyGetDTOS: redEnvelopesOf('2001') }, isAsked: false },
])('an order of the cart is placed without a question if it uses vouchers: $chosen', async ({ chosen, isAsked }) => {
  connectStandIn([purchasing, ordering]);
  jest.spyOn(user, 'getPointRelPath').mockReturnValue({ authorityId: 5 });
  const lines = [lineOf(findGoods('7001')!, 100)];
  addToCart({ customerId: findPartner('2001')!.relationId, useCutBillFlag: '1', orderMerchandiseDTO: lines, ...chosen });
  const before = orders.length;
  open(VodidiPurchaseDomesticCartList, { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) });
  await screen.findAllByText('提交订单');
  await tap('提交订单');
  if (isAsked) await screen.findByText(/未使用，确认要提交吗？$/);
  else await waitFor(() => expect(orders).toHaveLength(before + 1));
});

test('gifts of an agent stay in the cart when their order is changed', async () => {
  connectStandIn([purchasing, ordering]);
  const agent = findPartner('3005')!;
  expect(agent).toMatchObject({ resourceType: 'AGENT', connectionFlag: 'no_connect' });
  addToCart({ customerId: agent.relationId, useCutBillFlag: '1', orderMerchandiseDTO: [lineOf(findGoods('7002')!, 40)] });
  const [entry] = carts;
  open(VodidiPurchaseDomesticCart, { ...cartEntry(entry!), authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await screen.findByText('瓷砖切割刀');
  await tap('提交');
  await waitFor(() => expect(entry!.body['purchasePageId']).toBe(7));
  expect(entry!.body['orderMerchandiseDTO']).toMatchObject([{ orderMerchandiseDTOList: [{ materialId: '7004', orderQuantity: 1 }] }]);
});

test('what another warehouse costs more looks like no reduction in the cart', async () => {
  connectStandIn([purchasing, ordering]);
  open(VodidiPurchaseDomesticCartList, { authorityId: 7, pointList: pointsOf(['查询']) });
  await screen.findByText('¥12.80');
  // That of a tied product is one.
  expect([screen.queryByText('¥13.40'), screen.queryByText('¥9.90')]).toEqual([null, expect.anything()]);
});

test('goods from a warehouse elsewhere cost more, each time they are priced', () => {
  const elsewhere = { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101' };
  const line = { materialId: '7003', orderQuantity: 10, unitPrice: 12.8, ...elsewhere };
  const priced = priceOrder({ customerId: '3002', orderMerchandiseDTO: [line] }, 'Purchase');
  expect(priced).toMatchObject({ orderDealTotalPrice: 134, orderMerchandiseDTO: [{ makeUpPrice: 0.6, dealPrice: 13.4 }] });
});
