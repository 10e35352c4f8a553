import type { Call } from '@/api/endpoint';
import type { MeasuredLine } from '@/api/records/ordering/shipping';
import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsVersion } from '@/documents/changes';
import type { Kind } from '@/documents/kind';
import { standingOf } from '@/documents/standing';
import { noteChanges } from '@/orders/terms/orderTerms';
import { purchaseOrders as ownPurchases } from '@/screens/vodidi/ordering/orders/purchaseOrders';
import { Zezeva2PurchaseDomesticDetail, Zezeva2SaleOrder, Zezeva2SaleOrderDetail } from '@/screens/zezeva/account/orders/orderScreens';
import { purchaseOrders } from '@/screens/zezeva/account/orders/purchaseOrders';
import { saleOrders } from '@/screens/zezeva/account/orders/saleOrders';
import { agentOrders } from '@/screens/zezeva/agent/orders/agentOrders';
import { AgentSendModal } from '@/screens/zezeva/orders/sendDialogs';
import { agentOrders as agency } from '../../server/handlers/zezeva/agentOrders';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import type { Body } from '../../server/handlers/handler';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { tradedOrders } from '../../server/handlers/zezeva/orders';
import { ship } from '../../server/world/ordering/consignments';
import { findOrder, placeOrder, setState, specialOrders } from '../../server/world/ordering/orders';
import { placePurchase } from '../../server/world/ordering/partnerOrders';
import '../../server/world/specialSales/openCustom';
import { connectStandIn, open, press, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const inStock = 'IN_THE_WAREHOUSE_ORDER_STATUS';
const elsewhere = 'In_Local_Warehouse';

test.each<[string, Kind, tab: string, asked: object]>([
  ['own purchases', ownPurchases, elsewhere, { orderStatus: inStock }],
  ['purchases of a trading account', purchaseOrders, inStock, { orderStatusArray: [inStock, elsewhere] }],
  ['orders of an agent', agentOrders, inStock, { orderStatusArray: [inStock, elsewhere] }],
])('goods in a warehouse elsewhere stand with the stock where they have no tab: %s', (_name, kind, tab, asked) => {
  expect(standingOf({ kind, route: {} }, { orderStatus: elsewhere }).tab.value).toBe(tab);
  const list = kind.tabs.find(({ value }) => value === inStock)!.list as Call;
  const { orderStatus, orderStatusArray } = list.body as Record<string, unknown>;
  expect({ orderStatus, orderStatusArray }).toEqual(asked);
});

test('a consignment names all orders whose goods it holds', async () => {
  const consignment = { orderNo: 'CG1', orderMerchandiseDTOS: [{ orderNo: 'CG1' }, { orderNo: 'CG2' }, { orderNo: 'CG2' }] };
  connectStandIn([{ vodidiOrder: { purchaseGetOrderConsignment: () => [consignment], calculateVolumeAndWeight: () => [] } }]);
  open(Zezeva2SaleOrderDetail, { tabValue: 'TO_BE_DELIVERED_ORDER_STATUS', orderConsignmentBillId: '1' });
  await screen.findByText('订单号：CG1、CG2');
});

test('whoever confirms that goods have left reads on which vehicle they are', async () => {
  const consignment = {
    deliveryApplyNo: 'TY1',
    orderStatus: 'TO_BE_DELIVERED_ORDER_STATUS',
    numberPlate: '沪A·15069',
    driverName: '李师傅',
  };
  const queryConsignmentNoteInfoPage = () => ({ itemList: [consignment], totalNum: 1, totalPage: 1, currentPage: 1 });
  connectStandIn([{ vodidiOrder: { queryConsignmentNoteInfoPage } }, ...standIn], 'qinghe_trade');
  open(Zezeva2SaleOrder);
  await tap('待发');
  await screen.findByText('车辆 沪A·15069 李师傅');
  await tap('在途', -1);
  await screen.findByText('TY1 沪A·15069 李师傅');
});

test.each([
  [inStock, false],
  ['all', true],
])('of an order that is partly on its way only the rest can be sent for, under %s', async (tabValue, isWhole) => {
  const lines = [
    { id: '1', productName: '抛光砖', orderStatus: inStock, smallestUnitId: '1', businessQuantity: 5 },
    { id: '2', productName: '仿古砖', orderStatus: 'ON_THE_WAY_ORDER_STATUS', smallestUnitId: '1', businessQuantity: 7 },
  ];
  const calculateVolumeAndWeight = jest.fn((_lines: MeasuredLine[]) => []);
  const getOrderInfoByParam = ({ orderStatus: asked }: Body) => {
    const orderMerchandiseDTO = lines.filter(({ orderStatus }) => !asked || orderStatus === asked);
    return { itemList: [{ orderNo: 'CG1', orderStatus: inStock, packingConfirm: 'Indefinite_Packing', orderMerchandiseDTO }] };
  };
  connectStandIn([{ vodidiOrder: { getOrderInfoByParam, calculateVolumeAndWeight } }]);
  open(Zezeva2PurchaseDomesticDetail, { orderNo: 'CG1', tabValue });
  await screen.findAllByText(/抛光砖/);
  expect(screen.queryAllByText(/仿古砖/).length > 0).toBe(isWhole);
  expect(screen.queryAllByText('在途').length > 0).toBe(isWhole);
  // The total is unknown, which isn't 0.
  expect(screen.queryByText(/^总额/)).toBeNull();
  calculateVolumeAndWeight.mockClear();
  if (isWhole) await press('选择仿古砖');
  await tap('申请发货');
  await waitFor(() => expect(calculateVolumeAndWeight).toHaveBeenCalled());
  // The server gives the stated weight of goods with open packing only if this field is sent.
  expect(calculateVolumeAndWeight.mock.calls[0]![0]).toMatchObject([{ orderMerchandiseId: '1', packingConfirm: 'Indefinite_Packing' }]);
});

test('what an order weighs is asked for only where nobody has packed it yet', async () => {
  const calculateVolumeAndWeight = jest.fn(() => []);
  const orderMerchandiseDTO = [{ id: '1', productName: '抛光砖', businessQuantity: 5 }];
  for (const packingConfirm of [undefined, 'Indefinite_Packing']) {
    const getOrderDetailInfoByParam = () => [{ orderNo: 'XS1', packingConfirm, orderMerchandiseDTO }];
    connectStandIn([{ vodidiOrder: { getOrderDetailInfoByParam, calculateVolumeAndWeight } }]);
    open(Zezeva2SaleOrderDetail, { orderNo: 'XS1', tabValue: 'PENDING_REVIEW_ORDER_STATUS' });
    await screen.findAllByText(/抛光砖/);
    expect(calculateVolumeAndWeight).toHaveBeenCalledTimes(packingConfirm ? 1 : 0);
    screen.unmount();
  }
});

const standIn = [sharedMethods, ordering, orderOperations, agency, tradedOrders];

test('a trading account changes what it has ordered, until its seller has approved it', async () => {
  const line = { materialId: '7001', orderQuantity: 40, unitPrice: 18.5 };
  for (const customerId of ['2001-2101', '1001-2101']) {
    const { orderNo } = placePurchase({ customerId, orderMerchandiseDTO: [line] }, { createUser: 'chunhui_trade' });
    connectStandIn(standIn, 'chunhui_trade');
    open(Zezeva2PurchaseDomesticDetail, { orderNo, tabValue: 'PENDING_REVIEW_ORDER_STATUS' });
    await tap('修改');
    await screen.findByLabelText('抛光砖 600×600 业务量');
    await type('抛光砖 600×600 业务量', '60');
    await tap('提交');
    await screen.findByText('x60片');
    expect(findOrder({ orderNo })).toMatchObject({ orderStatus: 'PENDING_REVIEW_ORDER_STATUS', createUser: 'chunhui_trade' });

    // Meanwhile the seller has accepted the order.
    setState(findOrder({ orderNo })!, 'ACCEPT_ORDER_STATUS');
    const before = documentsVersion();
    await tap('修改');
    await screen.findByText('订单已审批，不能修改');
    await waitFor(() => expect(documentsVersion()).toBeGreaterThan(before));
    screen.unmount();
  }
});

test('what one trading account orders from another is accepted after some minutes', () => {
  const body = { customerId: '2001-2101', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 40, unitPrice: 18.5 }] };
  const placed = [0, 5].map((minutes) => placePurchase(body, { createUser: 'chunhui_trade', createDate: Date.now() - minutes * 60_000 }));
  orderOperations.vodidiOrder.getSaleOrderInfo({ orderType: 'Purchase' }, 'chunhui_trade');
  expect(placed.map(({ orderStatus }) => orderStatus)).toEqual(['PENDING_REVIEW_ORDER_STATUS', 'ACCEPT_ORDER_STATUS']);
});

test.each([
  ['seller', saleOrders, { billNo: 'XS1', approvalType: 'Custom' }],
  ['buyer', purchaseOrders, undefined],
])('what managers have decided about an order: the %s reads it as %j', (_reader, { tabs: [all] }, shown) =>
  expect(all!.approvals!({ orderNo: 'XS1', approvalType: 'Custom', companyInfo: { companyName: '筑和建材' } }, {})).toEqual(shown),
);

test('what is made for a buyer is not changed in the ordinary form', async () => {
  const { orderNo } = specialOrders.find(
    ({ orderStatus, purchaseEnterpriseId }) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && purchaseEnterpriseId === '2101',
  )!;
  connectStandIn(standIn, 'chunhui_trade');
  open(Zezeva2PurchaseDomesticDetail, { orderNo, tabValue: 'all' });
  await screen.findByText('取消');
  expect(screen.queryByText('修改')).toBeNull();
});

test('what was shipped of an order is taken off once in its details', () => {
  const orderMerchandiseDTO = [{ materialId: '7005', orderQuantity: 12, unitPrice: 8 }];
  const order = placeOrder({ customerId: '3002', orderMerchandiseDTO }, 'Purchase', { createUser: 'wangfang' });
  setState(order, inStock);
  ship({ orderMerchandiseDTOS: [{ id: order.orderMerchandiseDTO[0]!['id'], shipmentsQuantity: 5 }] });
  const asked = { orderType: 'Purchase', orderNo: order.orderNo };
  const rest = { orderMerchandiseDTO: [{ businessQuantity: 7 }] };
  expect(tradedOrders.vodidiOrder.getOrderDetailInfoByParam(asked, 'wangfang')).toMatchObject([rest]);
});

test('above all sales of a trading account no blank stands around the amount', async () => {
  connectStandIn(standIn, 'qinghe_trade');
  open(Zezeva2SaleOrder);
  await screen.findByText(/^当前未交付订单\d+个,总金额为[\d.]+万元$/);
});

test.each([
  [true, { orderAccessoryName: '合同' }],
  [false, {}],
])('an attachment is sent with a name where one is kept: %s', (isTitled, title) => {
  const { send } = noteChanges('Sale', {}, { isTitled }).accessory;
  const { body } = send!({ orderNo: 'XS1' }, { file: ['a.pdf'], orderAccessoryName: { value: '合同' } }, undefined as never);
  expect(body).toEqual({ orderNo: 'XS1', orderAccessory: 'a.pdf', orderType: 'Sale', ...title });
});

test('an address to which an agent has goods sent stays one that receives', async () => {
  const addressUpdate = jest.fn();
  connectStandIn([{ vodidiStorage: { addressUpdate } }]);
  const none = { check: false, rel: '' };
  const rel = { perSearchRel: none, perAddRel: none, perEditRel: none, perDelRel: none, perSwitchRel: none };
  const address = {
    addressId: '7',
    addressType: 'DELIVER',
    phone: '13800001234',
    contactName: '沈立',
    province: '上海市',
    address: '米泉路8号',
  };
  await new AgentSendModal({ orders: [], rel, onSubmit: () => {}, close: () => {} }).editShip(address, () => {}, {});
  expect(addressUpdate.mock.calls[0][0]).toMatchObject({ addressId: '7', addressType: 'OBTAIN' });
});
