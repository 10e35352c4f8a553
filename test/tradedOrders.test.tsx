import type { Call } from '@/api/endpoint';
import { screen } from '@testing-library/react-native';
import type { Kind } from '@/documents/kind';
import { purchaseOrders as ownPurchases } from '@/screens/vodidi/ordering/orders/purchaseOrders';
import { Zezeva2SaleOrderDetail } from '@/screens/zezeva/account/orders/orderScreens';
import { purchaseOrders } from '@/screens/zezeva/account/orders/purchaseOrders';
import { agentOrders } from '@/screens/zezeva/agent/orders/agentOrders';
import { connectStandIn, open } from './standIn';

const inStock = 'IN_THE_WAREHOUSE_ORDER_STATUS';
const elsewhere = 'In_Local_Warehouse';

test.each<[string, Kind, tab: string, asked: object]>([
  ['own purchases', ownPurchases, elsewhere, { orderStatus: inStock }],
  ['purchases of a trading account', purchaseOrders, inStock, { orderStatusArray: [inStock, elsewhere] }],
  ['orders of an agent', agentOrders, inStock, { orderStatusArray: [inStock, elsewhere] }],
])('goods in a warehouse elsewhere stand with the stock where they have no tab: %s', (_name, { tabs, stateOf }, tab, asked) => {
  expect(stateOf?.({ orderStatus: elsewhere }, {})).toBe(tab);
  const list = tabs.find(({ value }) => value === inStock)!.list as Call;
  const { orderStatus, orderStatusArray } = list.body as Record<string, unknown>;
  expect({ orderStatus, orderStatusArray }).toEqual(asked);
});

test('a consignment names all orders whose goods it holds', async () => {
  const consignment = { orderNo: 'CG1', orderMerchandiseDTOS: [{ orderNo: 'CG1' }, { orderNo: 'CG2' }, { orderNo: 'CG2' }] };
  connectStandIn([{ vodidiOrder: { purchaseGetOrderConsignment: () => [consignment], calculateVolumeAndWeight: () => [] } }]);
  open(Zezeva2SaleOrderDetail, { tabValue: 'TO_BE_DELIVERED_ORDER_STATUS', orderConsignmentBillId: 1 });
  await screen.findByText('订单号：CG1、CG2');
});
