import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PreOrderStatus } from '@/api/records/zezeva/agentPreOrders';
import { Toast } from '@/core/overlay/Toast';
import { ZezevaMyAgentOrderFormDetail } from '@/screens/zezeva/agent/preOrders/preOrderScreens';
import { agentPreOrders } from '../../server/handlers/zezeva/preOrders';
import { organization } from '../../server/handlers/organization';
import { preOrders } from '../../server/world/zezeva/preOrders';
import { closeKeyboard, connectStandIn, open, pointsOf, type } from '../standIn';

const update = jest.fn(agentPreOrders.vodidiOrder.updateZezevaAgentOrder);
const answers = { vodidiOrder: { ...agentPreOrders.vodidiOrder, updateZezevaAgentOrder: update } };

beforeAll(() => connectStandIn([answers, organization]));
beforeEach(() => update.mockClear());
afterEach(() => Toast.hide());

const [order] = preOrders;

/** Opens it for somebody with these permissions. */
const openOrder = (status: PreOrderStatus, points: string[]): void => {
  order!.orderStatus = status;
  const pointList = pointsOf(points);
  open(ZezevaMyAgentOrderFormDetail, { id: order!.id, tabValue: status, authorityId: 7, pointList });
};

const field = (name: string) => screen.getByLabelText(`${name} 业务量`);
const enter = (name: string, text: string): void => {
  type(`${name} 业务量`, text);
  closeKeyboard();
};

test('quantities are sent once their fields are left, one after the other; refused ones are put back', async () => {
  openOrder('SUBMIT', ['查询', '修改']);
  await screen.findByText('¥1,744.00');
  // 42 tiles are the least, and a box holds 4.
  enter('抛光砖 600×600', '10');
  await screen.findByText('业务量不能小于最低下单量11箱');
  expect(field('抛光砖 600×600').props.value).toBe('12');
  fireEvent.changeText(field('瓷砖切割刀'), '7');
  expect(update).not.toHaveBeenCalled();

  enter('瓷砖切割刀', '8');
  enter('抛光砖 600×600', '11');
  await screen.findByText('¥1,742.00');
  expect(
    update.mock.calls.map(([{ productName, orderQuantity, ...sent }]) => [productName, orderQuantity, 'rel' in sent && sent.rel]),
  ).toEqual([
    ['瓷砖切割刀', 8, '7,2'],
    ['抛光砖 600×600', 11, '7,2'],
  ]);

  // Somebody has submitted it meanwhile.
  order!.orderStatus = 'EFFECTIVE';
  enter('瓷砖切割刀', '9');
  await screen.findByText('预订单已提交，不能修改');
  await waitFor(() => expect(screen.queryByLabelText(/业务量/)).toBeNull());
  screen.getByText('x8把');
});

test.each<[PreOrderStatus, string[]]>([
  ['SUBMIT', ['查询']],
  ['EFFECTIVE', ['查询', '修改']],
])('in the state %s, whoever has the permissions %j only reads', async (status, points) => {
  openOrder(status, points);
  await screen.findByText('瓷砖切割刀');
  expect(screen.queryByLabelText(/业务量/)).toBeNull();
});
