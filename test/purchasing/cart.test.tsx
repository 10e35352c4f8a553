import { screen } from '@testing-library/react-native';
import { user } from '@/core/user';
import { VodidiPurchaseDomesticCartList } from '@/screens/vodidi/purchasing/cart/cartScreens';
import { ordering } from '../../server/handlers/ordering/entry';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { carts } from '../../server/world/purchasing/cart';
import { orders } from '../../server/world/ordering/orders';
import { connectStandIn, open, pointsOf, tap } from '../standIn';

test('an order of the cart that was changed since is looked at again before it is placed', async () => {
  connectStandIn([purchasing, ordering]);
  jest.spyOn(user, 'getPointRelPath').mockReturnValue({ authorityId: 5 });
  open(VodidiPurchaseDomesticCartList, { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) });
  await screen.findAllByText('提交订单');
  const before = orders.length;
  const [line] = carts[0]!.order['orderMerchandiseDTO'];
  line.orderQuantity += 1;
  await tap('提交订单');
  await screen.findByText('购物车内容已更新，请确认后重新提交');
  expect(orders).toHaveLength(before);
});
