import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { ZezevaMyAgentOrder, ZezevaMyAgentOrderDetail } from '@/screens/zezeva/agent/orders/orderScreens';
import { agentOrders } from '../../server/handlers/zezeva/agentOrders';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { tradedOrders } from '../../server/handlers/zezeva/orders';
import { partnerOrders, setState, type StoredOrder } from '../../server/world/ordering/orders';
import { connectStandIn, open, tap } from '../standIn';

beforeAll(() => connectStandIn([ordering, orderOperations, agentOrders, tradedOrders], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const orderIn = (state: StoredOrder['orderStatus']): StoredOrder => partnerOrders.find(({ orderStatus }) => orderStatus === state)!;

test('an order that waits for its agent stands among all, and is decided on there', async () => {
  const { orderNo } = orderIn('AGENT_APPROVAL_STATUS');
  open(ZezevaMyAgentOrder);
  await screen.findByText(new RegExp(orderNo));
  await tap('取消');
  await tap('确认');
  await waitFor(() => expect(screen.queryByText(new RegExp(orderNo))).toBeNull());
  screen.unmount();
});

test.each([
  ['Wait_Audit', 'AGENT_APPROVAL_STATUS', '代理商代审'],
  ['Wait_Up_Audit', 'AGENT_APPROVAL_STATUS', '代理商代审'],
  ['Already_Ratify', 'TO_BE_DELIVERED_ORDER_STATUS', '待发'],
  ['Already_Fail', 'INVALID_ORDER_STATUS', '失效'],
] as const)('a notice of an approval finds its order, however far it has come: %s', async (auditState, state, label) => {
  const { orderNo } = orderIn(state);
  open(ZezevaMyAgentOrderDetail, { _sourceType: 'approval', auditState, dispatchNo: orderNo });
  await screen.findByText(orderNo);
  expect(screen.getAllByText(label)).not.toHaveLength(0);
  screen.unmount();
});

test('whoever decides on an order from a notice reads what has become of it', async () => {
  const order = orderIn('AGENT_APPROVAL_STATUS');
  open(ZezevaMyAgentOrderDetail, { _sourceType: 'approval', auditState: 'Wait_Audit', dispatchNo: order.orderNo });
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(screen.queryByText('审批')).toBeNull());
  expect(order.orderStatus).not.toBe('AGENT_APPROVAL_STATUS');
  expect(screen.queryByText('单据不存在或已被处理')).toBeNull();
});

describe('goods that colleagues have sent since the list was read', () => {
  const order = orderIn('IN_THE_WAREHOUSE_ORDER_STATUS');
  const [line] = order.orderMerchandiseDTO;

  beforeEach(async () => {
    partnerOrders.filter((other) => other !== order).forEach((other) => setState(other, 'ACCEPT_ORDER_STATUS'));
    open(ZezevaMyAgentOrder, { authorityId: 1, pointList: [{ authorityName: '修改', authorityNum: 2 }] });
    await tap('在库');
    await screen.findByText('申请发货');
  });

  test('are not offered again', async () => {
    line!.businessQuantity = 3;
    await tap('申请发货');
    await screen.findByDisplayValue('3');
    screen.unmount();
  });

  test('take their order out of the list', async () => {
    setState(order, 'TO_BE_DELIVERED_ORDER_STATUS');
    await tap('申请发货');
    await waitFor(() => expect(screen.queryByText('申请发货')).toBeNull());
  });
});
