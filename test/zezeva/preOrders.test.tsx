import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { AgentPreOrder, PreOrderStatus } from '@/api/records/zezeva/agentPreOrders';
import { Toast } from '@/core/overlay/Toast';
import type { Page } from '@/documents/operation';
import { foundText } from '@/orders/orderSums';
import { ZezevaMyAgentOrderFormDetail } from '@/screens/zezeva/agent/preOrders/preOrderScreens';
import { agentPreOrders } from '../../server/handlers/zezeva/preOrders';
import { organization } from '../../server/handlers/organization';
import { preOrders } from '../../server/world/zezeva/preOrders';
import { closeKeyboard, connectStandIn, open, pointsOf, type } from '../standIn';

const update = jest.fn(agentPreOrders.vodidiOrder.updateZezevaAgentOrder);
const preOrderDetail = jest.fn(async (asked: Pick<AgentPreOrder, 'id'>) => agentPreOrders.vodidiOrder.preOrderDetail(asked));
const answers = { vodidiOrder: { ...agentPreOrders.vodidiOrder, preOrderDetail, updateZezevaAgentOrder: update } };

beforeAll(() => connectStandIn([answers, organization]));
beforeEach(() => update.mockClear());
afterEach(() => Toast.hide());

const [order] = preOrders;

/** Opens the order in this state, for a user with these permissions. */
const openOrder = (status: PreOrderStatus, points: string[]): void => {
  order!.orderStatus = status;
  const pointList = pointsOf(points);
  open(ZezevaMyAgentOrderFormDetail, { id: order!.id, tabValue: status, authorityId: 7, pointList });
};

const field = (name: string) => screen.getByLabelText(`${name} 业务量`);
const enter = async (name: string, text: string): Promise<void> => {
  await type(`${name} 业务量`, text);
  closeKeyboard();
};

test('quantities are sent once their fields are left, one after the other; refused ones are put back', async () => {
  openOrder('SUBMIT', ['查询', '修改']);
  await screen.findByText('¥1,744.00');
  // The minimum is 42 tiles, and a box holds 4.
  await enter('抛光砖 600×600', '10');
  await screen.findByText('业务量不能小于最低下单量11箱');
  expect(field('抛光砖 600×600').props.value).toBe('12');
  fireEvent.changeText(field('瓷砖切割刀'), '7');
  expect(update).not.toHaveBeenCalled();

  await enter('瓷砖切割刀', '8');
  await enter('抛光砖 600×600', '11');
  await screen.findByText('¥1,742.00');
  expect(
    update.mock.calls.map(([{ productName, orderQuantity, ...sent }]) => [productName, orderQuantity, 'rel' in sent && sent.rel]),
  ).toEqual([
    ['瓷砖切割刀', 8, '7,2'],
    ['抛光砖 600×600', 11, '7,2'],
  ]);

  // Meanwhile somebody has submitted the order.
  order!.orderStatus = 'EFFECTIVE';
  await enter('瓷砖切割刀', '9');
  await screen.findByText('预订单已提交，不能修改');
  await waitFor(() => expect(screen.queryByLabelText(/业务量/)).toBeNull());
  screen.getByText('x8把');
});

test('a quantity that is put right at once is sent, too', async () => {
  let isLate = false;
  const late = () => new Promise((answer) => setTimeout(answer, 1000));
  preOrderDetail.mockImplementation(async (asked) => {
    if (isLate) await late();
    return agentPreOrders.vodidiOrder.preOrderDetail(asked);
  });
  openOrder('SUBMIT', ['查询', '修改']);
  await screen.findByLabelText('抛光砖 600×600 业务量');
  const before = String(field('抛光砖 600×600').props.value);
  isLate = true;
  for (const quantity of ['24', before]) {
    await enter('抛光砖 600×600', quantity);
    await waitFor(() => expect(order!.productList?.[0]?.orderQuantity).toBe(Number(quantity)));
  }
});

test.each<[PreOrderStatus, string[]]>([
  ['SUBMIT', ['查询']],
  ['EFFECTIVE', ['查询', '修改']],
])('in the state %s, whoever has the permissions %j only reads', async (status, points) => {
  openOrder(status, points);
  await screen.findByText('瓷砖切割刀');
  expect(screen.queryByLabelText(/业务量/)).toBeNull();
});

test.each([
  [12, 34567, '共有12个预订单,总金额为3.4567万元'],
  [12, undefined, '共有12个预订单'],
  [0, undefined, '共有0个预订单,总金额为0.0000万元'],
])('of %s orders whose sum is %s one reads %s', (count, sum, text) => {
  expect(foundText('个预订单', count, sum, {} as Page)).toBe(text);
});
