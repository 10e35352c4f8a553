import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { RefreshControl } from 'react-native';
import type { Order } from '@/api/records/ordering/orders';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import type { Kind } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { afterSecrecy, checkUserSecrecy } from '@/orders/secrecy';
import {
  VodidiPurchaseDomestic,
  VodidiPurchaseDomesticDetail,
  VodidiSaleOrder,
  VodidiSaleOrderDetail,
} from '@/screens/vodidi/ordering/orders/orderScreens';
import { purchaseOrders } from '@/screens/vodidi/ordering/orders/purchaseOrders';
import { saleOrders } from '@/screens/vodidi/ordering/orders/saleOrders';
import { PurchaseSendModal, SaleSendModal } from '@/orders/shipping/SendModal';
import { agentOrders } from '@/screens/zezeva/agent/orders/agentOrders';
import { AgentSendModal } from '@/screens/zezeva/orders/sendDialogs';
import { ordering } from '../../server/handlers/ordering/entry';
import { listedOrders, orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { takeBack as takeReceivedBack } from '../../server/world/receiving/stockIn';
import { waitingBills } from '../../server/world/finance/invoices';
import {
  consignments,
  followPurchases,
  inStock as restOf,
  setConsignmentState,
  ship,
  takeBack,
  travel,
} from '../../server/world/ordering/consignments';
import { addressesOf, partnerAddresses, vehicles } from '../../server/world/ordering/logistics';
import { orders, placeOrder, setState, type StoredOrder } from '../../server/world/ordering/orders';
import { customers } from '../../server/world/partners';
import type { Body } from '../../server/world/record';
import { stockOf, takeStock } from '../../server/world/stock';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';

let isSecret = false;
const secrecy = { vodidiSale: { checkUserSecrecy: () => isSecret } };
const points = pointsOf(['查询', '新增', '修改']);
const page = { authorityId: 204, pointList: points };

beforeAll(() => connectStandIn([secrecy, ordering, orderOperations]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

/** 100 boxes of tiles, with which the customer gets three cutters. */
function orderInStock(): StoredOrder {
  const { relationId } = customers.find(({ shortname }) => shortname === '北岸商行')!;
  const packingUnitDTOList = [{ packageValue: 3, smallUnitName: '片', bigUnitName: '箱' }];
  const line = { materialId: '7002', orderQuantity: 100, unitPrice: 42, packingUnitDTOList };
  const order = placeOrder({ customerId: relationId, orderMerchandiseDTO: [line] }, 'Sale', { createUser: 'wangfang' });
  setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
  return order;
}

async function fillTransport(receiver: string): Promise<void> {
  await press('请选择收货人');
  await tap(receiver);
  await press(/^车辆/);
  await tap(/^郝师傅/);
}

test('ships to the chosen receiver what is typed of the ticked lines, gifts among them, and then the rest', async () => {
  const { orderNo, customerId } = orderInStock();
  open(VodidiSaleOrderDetail, { ...page, orderNo });
  const shipped = () => consignments[0]!.orderMerchandiseDTOS.map(({ businessQuantity }) => businessQuantity);
  const tickAll = async () => (await screen.findAllByRole('checkbox')).forEach((box) => fireEvent.press(box));
  await tickAll();
  await tap('代客发货');
  await fillTransport('章国荣');
  // The field keeps the focus, since a phone's keyboard may stay open.
  fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, '301');
  await tap('提交');
  await screen.findByText('发货量不能大于最大发货量300片');
  act(() => Toast.hide());
  const sent = consignments.length;
  await tap('提交');
  await screen.findByText('发货量不能大于最大发货量300片');
  expect(screen.getAllByLabelText('数量')[0]).toHaveProp('value', '301');
  expect(consignments).toHaveLength(sent);
  // An unreadable quantity is refused. Otherwise only the other line would be sent.
  for (const text of ['1', '1,000']) fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, text);
  await tap('提交');
  await screen.findByText('数量只能输入数字');
  expect(screen.getAllByLabelText('数量')[0]).toHaveProp('value', '1,000');
  fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, '1.5');
  await tap('提交');
  await screen.findByText('发货量为11位以下的正整数');
  fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, '7');
  await tap('提交');
  await screen.findByText('操作成功');
  expect(shipped()).toEqual([7, 3]);
  const [home] = addressesOf(customerId);
  const recipient = { recipientName: '章国荣', recipientPhone: home!['phone'], recipientAddressId: home!['addressId'] };
  expect(consignments[0]).toMatchObject({ ...recipient, recipientAddress: expect.stringContaining(home!['address']) });

  await screen.findByText('x293片');
  act(() => Toast.hide());
  await tickAll();
  await tap('代客发货');
  await fillTransport('章国荣');
  await tap('提交');
  await screen.findByText('操作成功');
  expect(shipped()).toEqual([293]);
  // An order whose goods have left is not a consignment, and has none of its buttons.
  // The state is shown for the order and for both its lines.
  await waitFor(() => expect(screen.getAllByText('待发')).toHaveLength(3));
  expect(screen.getByText(orderNo)).toBeTruthy();
  expect(screen.queryByText('取消')).toBeNull();
  screen.unmount();
});

test('what a colleague changes of an order while its form is open is taken back only after the user was told', async () => {
  const order = orders.find(
    ({ orderType, orderStatus, zezevaDemandConnection }) =>
      orderType === 'Sale' && orderStatus === 'PENDING_REVIEW_ORDER_STATUS' && zezevaDemandConnection === 'no_connect',
  )!;
  open(VodidiSaleOrderDetail, { ...page, orderNo: order.orderNo, tabValue: order.orderStatus, saidOnlyByTheList: true });
  await tap('修改');
  await screen.findByText('提交');
  // Other customers have got some of the same goods.
  order.orderMerchandiseDTO[0]!['stockQuantity'] = 1;
  await tap('提交');
  await screen.findByText('操作成功');
  await tap('修改');
  await screen.findByText('提交');
  order.orderMerchandiseDTO[0]!.orderQuantity = 7;
  await tap('提交');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
  await tap('提交');
  await screen.findByText('操作成功');
});

test('a refused shipment takes nothing off its order, and one that was cancelled stays so', () => {
  const order = orderInStock();
  const { orderMerchandiseDTO: lines } = order;
  const asked = (shipmentsQuantity: number) => ({ id: lines[0]!['id'], shipmentsQuantity });
  const shipping = (...quantities: number[]) => ship({ orderMerchandiseDTOS: quantities.map(asked) });
  expect(() => shipping(200, 200)).toThrow('仿古砖 800×800发货量不能大于100');
  const sent = shipping(300);
  setState(order, 'INVALID_ORDER_STATUS');
  takeBack(sent);
  expect(restOf(order)).toMatchObject({ orderStatus: 'INVALID_ORDER_STATUS', orderMerchandiseDTO: [{ businessQuantity: 300 }] });
});

test('several orders leave together, without what is still being made or has left meanwhile, and with them ends their choice', async () => {
  const together = [orderInStock(), orderInStock()] as const;
  const numbers = together.map(({ orderNo }) => orderNo);
  const [[gift]] = together.map(({ orderMerchandiseDTO }) => orderMerchandiseDTO[0]!['orderMerchandiseDTOList']) as [[Body]];
  gift['orderStatus'] = 'MAKING_ORDER_STATUS';
  open(VodidiSaleOrder, { ...page, tabIndex: '在库' });
  await tap('批量发货');
  for (const number of numbers) await press(`选择${number}`);
  // A colleague ships some of the goods first.
  const [{ orderMerchandiseDTO: lines }] = together;
  ship({ orderMerchandiseDTOS: [{ id: lines[0]!['id'], shipmentsQuantity: 100 }] });
  await tap('申请发货');
  await fillTransport('章国荣');
  await tap('提交');
  await screen.findByText('批量发货');
  const shipped = consignments[0]!.orderMerchandiseDTOS.map(({ orderNo, businessQuantity }) => `${orderNo} ${businessQuantity}`);
  const [first, second] = numbers;
  expect(new Set(shipped)).toEqual(new Set([`${first} 200`, `${second} 3`, `${second} 300`]));
  expect(screen.queryAllByRole('checkbox')).toEqual([]);
  screen.unmount();
});

/** Makes a change, and loses its answer. */
const losing =
  (change: (body: Body) => unknown) =>
  (body: Body): never => {
    change(body);
    throw '网络连接失败，请检查网络后重试';
  };

test('a vehicle whose driver is changed after it was chosen leaves with the new one, and loses the picture that was removed', async () => {
  const { orderNo } = orderInStock();
  const vehicle = vehicles.find(({ driverName }) => driverName === '郝师傅')!;
  Object.assign(vehicle, { vehicleFrontImg: '1.png', vehicleBackImg: '2.png', vehicleSideImg: '3.png' });
  open(VodidiSaleOrderDetail, { ...page, orderNo });
  (await screen.findAllByRole('checkbox')).forEach((box) => fireEvent.press(box));
  await tap('代客发货');
  await fillTransport('章国荣');
  await press(/^车辆/);
  await press(/^编辑郝师傅/);
  fireEvent.changeText(await screen.findByLabelText('手机号码'), '13912345678');
  await press('删除文件');
  const { vodidiStorage } = orderOperations;
  jest.spyOn(vodidiStorage, 'vehicleUpdate').mockImplementationOnce(losing(vodidiStorage.vehicleUpdate));
  await tap('确定');
  await press('返回', -1);
  await tap('确认');
  await press('返回', -1);
  await screen.findByLabelText(/^车辆 郝师傅.*13912345678/);
  await tap('提交');
  await screen.findByText('操作成功');
  expect(consignments[0]).toMatchObject({ driverPhone: '13912345678' });
  expect(vehicle).toMatchObject({ vehicleFrontImg: '2.png', vehicleBackImg: '3.png', vehicleSideImg: '' });
  screen.unmount();
});

test('an address that is changed after it was chosen is sent as it is now, and a deleted one not at all', async () => {
  const { orderNo, customerId } = orderInStock();
  open(VodidiSaleOrderDetail, { ...page, orderNo });
  (await screen.findAllByRole('checkbox')).forEach((box) => fireEvent.press(box));
  await tap('代客发货');
  await fillTransport('章国荣');
  await press('收货人章国荣');
  await press('编辑章国荣');
  fireEvent.changeText(await screen.findByDisplayValue('章国荣'), '章小荣');
  // Meanwhile a colleague has added so many addresses that this one is no longer on the first page.
  const [home] = addressesOf(customerId);
  const others = Array.from({ length: 20 }, (_other, index) => ({ ...home, receiverName: '倪虹', addressId: `other${index}` }));
  partnerAddresses.unshift(...others);
  await tap('保存');
  await waitFor(() => expect(screen.queryByText('编辑地址')).toBeNull());
  await press('返回', -1);
  partnerAddresses.splice(1, others.length - 1);
  const { account } = orderOperations;
  const method = 'deleteCustomerReceivingAddressStatus';
  jest.spyOn(account, method).mockImplementationOnce(losing(account[method]));
  await press('收货人章小荣');
  await press('删除章小荣');
  await tap('确认');
  await screen.findByLabelText('请选择收货人');
  // Nobody is asked about the lost answer when another address is deleted.
  await press('删除倪虹');
  await tap('确认');
  await waitFor(() => expect(partnerAddresses).not.toContain(others[0]));
  screen.unmount();
});

test('addresses that come late take no choice back', async () => {
  const { orderNo } = orderInStock();
  const { addressListSearchByCompanyId } = orderOperations.vodidiStorage;
  let answer = (): void => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  const first = async (body: object) => (await late, addressListSearchByCompanyId(body));
  connectStandIn([{ vodidiStorage: { addressListSearchByCompanyId: first } }, secrecy, ordering, orderOperations]);
  open(VodidiSaleOrderDetail, { ...page, orderNo });
  (await screen.findAllByRole('checkbox')).forEach((box) => fireEvent.press(box));
  await tap('代客发货');
  await fillTransport('章国荣');
  answer();
  await screen.findByLabelText(/^发货人/);
  expect(screen.getByLabelText('收货人章国荣')).toBeTruthy();
  expect(screen.getByLabelText(/^车辆 郝师傅/)).toBeTruthy();
  screen.unmount();
  connectStandIn([secrecy, ordering, orderOperations]);
});

const line = { orderStatus: 'IN_THE_WAREHOUSE_ORDER_STATUS', smallestUnitId: '1' };
const inStock = (order: Order): Order => ({ orderMerchandiseDTO: [line], ...order });
const local = { ...line, orderStatus: 'In_Local_Warehouse' };

test.each<[refusal: string, kind: Kind, chosen: Order[]]>([
  ['请至少选择一个商品信息', saleOrders, []],
  ['异地仓 本仓在库不能进行发货', saleOrders, [{ orderMerchandiseDTO: [{ ...line, orderMerchandiseDTOList: [local] }] }]],
  ['垫付不能和其他付款方式一起申请发货', purchaseOrders, [{ payTerm: 'AdvancePayment' }, { payTerm: 'CashPay', supplierId: '2' }]],
  ['不同供应商不能同时进行申请发货', purchaseOrders, [{ supplierId: '1' }, { supplierId: '2', zezevaDemandConnection: 'connect' }]],
  ['不同供应商不能同时进行申请发货', saleOrders, [{ purchaseEnterpriseId: '1' }, { purchaseEnterpriseId: '2', agentCompanyId: '3' }]],
  ['不同供应商不能同时进行申请发货', agentOrders, [{ supplierEnterpriseId: '1' }, { supplierEnterpriseId: '2', agentCompanyId: '3' }]],
  ['同一客户不同代理商不能同时进行申请发货', saleOrders, [{ agentCompanyId: '1' }, { agentCompanyId: '2' }]],
  ['有链无链不能同时进行申请发货', saleOrders, [{ zezevaDemandConnection: 'connect' }, { zezevaDemandConnection: 'no_connect' }]],
  ['没有最小单位', purchaseOrders, [{}, { orderMerchandiseDTO: [{}] }]],
  ['', purchaseOrders, [{ payTerm: 'AdvancePayment' }, { payTerm: 'AdvancePayment', agentCompanyId: '2' }]],
  ['', purchaseOrders, [{ payTerm: 'AdvancePayment', orderMerchandiseDTO: [line, { ...line, payTerm: undefined }] }]],
])('one shipment of several orders: "%s"', (refusal, { tabs }, chosen) => {
  const { ask } = tabs.find(({ batch }) => batch)!.batch!.operation;
  const attempt = () => (ask as (orders: Order[], page: object) => unknown)(chosen.map(inStock), {});
  if (refusal) expect(attempt).toThrow(refusal);
  else expect(attempt()).toBeTruthy();
});

test.each([
  ['a sale leaves from', SaleSendModal, 'addDeilvery', 'editDeilvery', 'getDeilveryList'],
  ['a sale goes to', SaleSendModal, 'addShip', 'editShip', 'getShipList'],
  ['a purchase leaves from', PurchaseSendModal, 'addDeilvery', 'editDeilvery', 'getDeilveryList'],
  ['a purchase goes to', PurchaseSendModal, 'addShip', 'editShip', 'getShipList'],
  ['an agent’s order leaves from', AgentSendModal, 'addDeilvery', 'editDeilvery', 'getDeilveryList'],
  ['an agent’s order goes to', AgentSendModal, 'addShip', 'editShip', 'getShipList'],
] as const)('an address that %s is entered and changed where its list is read', async (_where, Dialog, add, edit, list) => {
  const ref = React.createRef<SaleSendModal>();
  const order = { customerId: '3102', purchaseEnterpriseId: '2102', supplierId: '2001-2102', supplierEnterpriseId: '2001' };
  render(<Dialog ref={ref} orders={[order]} onSubmit={jest.fn()} close={jest.fn()} />);
  const dialog = ref.current!;
  const named = async (name: string) => (await dialog[list]()).itemList.find(({ contactName }) => contactName === name);
  const region = { province: '浙江省', provinceCode: '330000', city: '杭州市', cityCode: '330100', area: '余杭区', areaCode: '330110' };
  const entered = { ...region, contactName: '甲乙', phone: '13911112222', address: '文一西路1号', longitude: 120.02, latitude: 30.28 };

  await dialog[add](entered, jest.fn(), {});
  const found = await named('甲乙');
  expect(found).toMatchObject(entered);
  await dialog[edit]({ ...found, contactName: '丙丁' }, jest.fn(), {});
  expect(await named('甲乙')).toBeUndefined();
  expect(await named('丙丁')).toMatchObject({ ...entered, contactName: '丙丁' });
  screen.unmount();
});

test('money that is secret stands nowhere', async () => {
  isSecret = true;
  open(VodidiSaleOrder, { ...page, tabIndex: '在库' });
  await screen.findByText(/总金额为\*\*\*万元$/);
  expect(screen.queryByText(/¥/)).toBeNull();
  await tap('代客发货');
  await screen.findByText(/^总体积/);
  expect(screen.queryByText(/¥/)).toBeNull();
  screen.unmount();
  open(VodidiSaleOrderDetail, { ...page, orderNo: orders[0]!.orderNo });
  await screen.findByText('总额：***');
  expect(screen.queryByText(/¥/)).toBeNull();
  screen.unmount();
  isSecret = false;
});

test('orders stand there without money as long as nobody knows whether it is secret, and a pull asks again', async () => {
  const question = jest.spyOn(secrecy.vodidiSale, 'checkUserSecrecy').mockRejectedValue('服务繁忙' as never);
  open(VodidiSaleOrderDetail, { ...page, orderNo: orders[0]!.orderNo });
  await screen.findByText('服务繁忙');
  await screen.findByText('总额：***');
  expect(screen.queryByText(/¥/)).toBeNull();
  question.mockRestore();
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await screen.findByText(/^总额：¥/);
  screen.unmount();
});

test('a list that was opened without a network has its money as soon as it can be read', async () => {
  const read = jest.fn().mockRejectedValueOnce('网络连接失败').mockResolvedValue(false);
  const opened = { read } as unknown as Page;
  await checkUserSecrecy(opened);
  await afterSecrecy([], opened);
  expect(opened.secrecyFlag).toBe(false);
});

test('the sum above a searched list is that of the orders found', async () => {
  open(VodidiSaleOrder, { ...page, tabIndex: '待审批' });
  await screen.findByText(/^共有16条业务信息,总金额为8/);
  await press('搜索');
  await press(/^商品/);
  await tap(/^禾砖 抛光砖 600/);
  await tap('确定');
  await screen.findByText('共有1条业务信息,总金额为0.0184万元');
  screen.unmount();
});

test.each([
  ['no_connect', 1],
  // Their own staff may have placed it.
  ['connect', 0],
])(
  'an order names the colleague who has placed it for a customer, but no staff of the customer: %s',
  async (zezevaDemandConnection, count) => {
    connectStandIn([secrecy, ordering, orderOperations, organization]);
    const { orderNo } = Object.assign(orderInStock(), { zezevaDemandConnection });
    open(VodidiSaleOrderDetail, { ...page, orderNo });
    await screen.findByText(orderNo);
    expect(screen.queryAllByText('王芳')).toHaveLength(count);
    screen.unmount();
  },
);

test('the outside order of one linked vehicle is not that of the next', async () => {
  open(VodidiPurchaseDomestic, { ...page, tabIndex: '受订' });
  await tap('关联车辆', 1);
  await press(/^关联客户名称/);
  // The orders behind the list also show this name.
  await pick('石桥五金');
  await press(/^单据号/);
  await tap(/^WX/);
  await tap('我知道了');
  await tap('取消', -1);
  await waitFor(() => {
    // The page can be pressed again a moment after its dialog has closed.
    fireEvent.press(screen.getAllByText('关联车辆')[0]!);
    expect(screen.getByLabelText('请选择发货人')).toBeTruthy();
  });
  await press('请选择发货人');
  await tap('胡永年');
  await fillTransport('周建国');
  await tap('提交');
  await waitFor(() => expect(consignments[0]).toMatchObject({ orderType: 'Purchase', outsideAssistCname: '', outsideAssistNo: '' }));
  screen.unmount();
});

test.each([
  ['Sale', VodidiSaleOrderDetail, 'sourceFromSn'],
  ['Purchase', VodidiPurchaseDomesticDetail, 'purchaseNo'],
] as const)('an order tells when its goods will be there, and stands there also when nobody knows: %s', async (type, Detail, name) => {
  const order = orders.find(({ orderType, orderStatus }) => orderType === type && orderStatus === 'MAKING_ORDER_STATUS')!;
  const [first] = order.orderMerchandiseDTO;
  const period = jest
    .spyOn(orderOperations.vodidiProduction, 'getDeliveryPeriod')
    .mockImplementationOnce(({ itemList }) => ({
      itemList: [{ [name]: itemList[0][name], items: [{ itemId: first!['itemId'], planDate: '2027-03-01' }] }],
    }));
  open(Detail, { ...page, orderNo: order.orderNo });
  await screen.findByText(/^预计交期：2027-03-01/);
  screen.unmount();
  period.mockImplementationOnce(() => {
    throw '生产系统维护中';
  });
  open(Detail, { ...page, orderNo: order.orderNo });
  await screen.findByText('生产系统维护中');
  expect(screen.getByText(order.orderNo)).toBeTruthy();
  screen.unmount();
});

test.each([
  ['到货', /^本月已有\d+个托运单到货$/],
  ['退回', /^本年已有0个产品退回, 金额为0\.0000万元$/],
])('consignments under %s are summed up for their period', async (tabIndex, text) => {
  open(VodidiSaleOrder, { ...page, tabIndex });
  await screen.findByText(text);
  screen.unmount();
});

test('who enters an order, or changes one, reads what there is of its goods by now', () => {
  const { orderNo } = orderInStock();
  const shown = (): number[] => [
    (ordering.product.pageQueryAuthorizedProduct({ condition: '仿古砖 800×800' }).records[0] as Body)['stockQuantity'],
    (ordering.vodidiOrder.pusrchaseUpdateSearch({ orderNo }) as StoredOrder).orderMerchandiseDTO[0]!['stockQuantity'],
  ];
  const [before = 0] = shown();
  takeStock({ productId: '7002', placeId: '8001010101' }, 5);
  expect(shown()).toEqual([before - 5, before - 5]);
});

/** Puts all of an order's first line, or only this quantity, on a vehicle. */
const sending = ({ orderMerchandiseDTO: [line] }: StoredOrder, shipmentsQuantity: number = line!['businessQuantity']) => ({
  orderMerchandiseDTOS: [{ id: line!['id'], shipmentsQuantity }],
  logisticsCompanyType: 'ECTOCYST',
  numberPlate: '沪A·D8356',
});

test('what was bought is expected by the warehouse, arrives there, and has come in once all of it was received', () => {
  const { vodidiOrder } = orderOperations;
  const { vodidiStorage } = receiving;
  const body = { customerId: '3002', orderMerchandiseDTO: [{ materialId: '7005', orderQuantity: 12, unitPrice: 8 }] };
  const order = placeOrder(body, 'Purchase', { createUser: 'wangfang' });
  vodidiOrder.unconnectedPurchaseOrderAssociatedVehicle(sending(order));
  const [consignment] = consignments;
  const warehousingPlanSn = consignment!.deliveryApplyNo;
  const plansIn = (status: string) => {
    followPurchases();
    return vodidiStorage.warehousingPlanListSearch({ inboundCategory: 'COMMODITY_STORAGE', status }).records;
  };
  const expected = { warehousingPlanSn, carSn: '沪A·D8356', items: [{ sourceRelationOrderSn: order.orderNo, planQuantity: 12 }] };
  expect(plansIn('INTEND')[0]).toMatchObject(expected);
  setConsignmentState(consignment!, 'THE_ARRIVAL_ORDER_STATUS');
  const [plan] = plansIn('ARRIVED');
  expect(plan).toMatchObject(expected);
  const items = plan!.items.map((item) => ({ ...item, qualifiedQuantity: 12, warehouseId: '8001010101' }));
  vodidiStorage.stockInput({ ...plan, items });
  followPurchases();
  expect(consignment!.orderStatus).toBe('STORAGE_ORDER_STATUS');
  expect(() => vodidiOrder.returnOrderGoods({ deliveryApplyNo: warehousingPlanSn })).toThrow('商品已入库，不能退回');
});

test('remarks of the seller are not for the buyer', () => {
  const body = { customerId: '2101', orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 8, unitPrice: 18 }] };
  const { orderNo } = placeOrder(body, 'Sale', { createUser: 'sunjiayi' });
  const say = (orderRemarks: string, userName: string) =>
    ordering.vodidiOrder.updateOrderRemarks({ orderNo, orderRemarks, orderType: 'Sale' }, userName);
  say('毛利低', 'wangfang');
  // Trading accounts name the type of the order as its seller does.
  say('上午送', 'chunhui_trade');
  const remarks = (userName: string, orderType: string) =>
    listedOrders({ orderType, orderNo, orderStatus: 'PENDING_REVIEW_ORDER_STATUS' }, userName).map(({ orderRemarks }) => orderRemarks);
  expect([remarks('wangfang', 'Sale'), remarks('chunhui_trade', 'Purchase')]).toEqual([['毛利低'], ['上午送']]);
});

test('what a colleague has moved on meanwhile is refused', () => {
  const { vodidiOrder } = orderOperations;
  const body = { customerId: '3002', orderMerchandiseDTO: [{ materialId: '7005', orderQuantity: 12, unitPrice: 8 }] };
  const order = placeOrder(body, 'Purchase', { createUser: 'wangfang' });
  const { orderNo } = order;
  expect(() => vodidiOrder.orderInStock({ orderNo })).toThrow('单据状态已变更');
  ordering.vodidiOrder.orderAddDeposit({ orderNo, orderDeposit: '10' });
  setState(order, 'ACCEPT_ORDER_STATUS');
  expect(() => ordering.vodidiOrder.orderAddDeposit({ orderNo, orderDeposit: '20' })).toThrow('订单已审批');
  expect(() => ordering.vodidiOrder.updateOrderRemarks({ orderNo, orderRemarks: '急' }, 'wangfang')).toThrow('订单已审批');
  setState(order, 'INVALID_ORDER_STATUS');
  expect(() => vodidiOrder.applyForDelivery(sending(order))).toThrow('订单已取消');
  setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
  const consignment = ship(sending(order));
  const { deliveryApplyNo, orderConsignmentBillId } = consignment;
  expect(() => vodidiOrder.returnOrderGoods({ deliveryApplyNo })).toThrow('单据状态已变更');
  setConsignmentState(consignment, 'THE_ARRIVAL_ORDER_STATUS');
  expect(() => vodidiOrder.manualChangeOnTheWay([{ orderConsignmentBillId }], 'wangfang')).toThrow('单据状态已变更');
  expect(() => vodidiOrder.modifyLogisticsChauffeur({ deliveryApplyNo, driverName: '郝师傅' })).toThrow('单据状态已变更');
  expect(() => vodidiOrder.cancelShippingOrder([{ deliveryApplyNo }])).toThrow('商品已出库');
});

test('a purchase of which the warehouse has taken in nothing has not come in, and can go back', () => {
  const { queryConsignmentNoteInfoPage, returnOrderGoods } = orderOperations.vodidiOrder;
  const { warehousingPlanClosing, warehousingPlanListSearch } = receiving.vodidiStorage;
  const body = { customerId: '3002', orderMerchandiseDTO: [{ materialId: '7005', orderQuantity: 12, unitPrice: 8 }] };
  const { deliveryApplyNo } = ship(sending(placeOrder(body, 'Purchase', { createUser: 'wangfang' })));
  setConsignmentState(consignments[0]!, 'THE_ARRIVAL_ORDER_STATUS');
  followPurchases();
  warehousingPlanClosing({ businessNo: deliveryApplyNo });
  followPurchases();
  expect(consignments[0]!.orderStatus).toBe('THE_ARRIVAL_ORDER_STATUS');
  returnOrderGoods({ deliveryApplyNo });
  const sentBack = queryConsignmentNoteInfoPage({ orderType: 'Purchase', orderStatus: 'RETURN_ORDER_STATUS' }, 'wangfang').records;
  expect(sentBack).toMatchObject([{ deliveryApplyNo }]);
  expect(warehousingPlanListSearch({ planNumber: deliveryApplyNo }).records).toMatchObject([{ status: 'CLOSED' }]);
});

test.each([
  ['TO_BE_DELIVERED_ORDER_STATUS', 'INTEND'],
  ['LOADING_ORDER_STATUS', 'INTEND'],
  ['ON_THE_WAY_ORDER_STATUS', 'INTEND'],
  ['THE_ARRIVAL_ORDER_STATUS', 'ARRIVED'],
  ['STORAGE_ORDER_STATUS', 'CLOSED'],
])('the warehouse knows once, and in the same words, of purchases that were sent before: %s', (orderStatus, status) => {
  followPurchases();
  const { queryConsignmentNoteInfoPage } = orderOperations.vodidiOrder;
  const { warehousingPlanListSearch } = receiving.vodidiStorage;
  const { records: sent } = queryConsignmentNoteInfoPage({ orderType: 'Purchase', orderStatus }, 'wangfang');
  expect(sent).not.toHaveLength(0);
  for (const { deliveryApplyNo: planNumber, orderMerchandiseDTOS: lines, supplierEnterpriseId: customerId } of sent) {
    const items = (lines as Body[]).map(({ orderNo, productName, businessQuantity, smallestUnitName }) => ({
      sourceRelationOrderSn: orderNo,
      productName,
      planQuantity: businessQuantity,
      unitName: smallestUnitName,
    }));
    const { records: plans } = warehousingPlanListSearch({ inboundCategory: 'COMMODITY_STORAGE', planNumber });
    expect(plans).toMatchObject([{ status, customerId, items }]);
  }
});

test('what went back to a supplier after all was not delivered: it is not owed, and can be sent again', () => {
  const { stockInput, inboundOrderListSearch, warehousingPlanListSearch } = receiving.vodidiStorage;
  const body = { customerId: '3002', orderMerchandiseDTO: [{ materialId: '7005', orderQuantity: 12, unitPrice: 8 }] };
  const order = placeOrder(body, 'Purchase', { createUser: 'wangfang' });
  setState(order, 'ACCEPT_ORDER_STATUS');
  const consignment = ship(sending(order));
  const { deliveryApplyNo: planNumber } = consignment;
  followPurchases();
  const [plan] = warehousingPlanListSearch({ planNumber }).records;
  stockInput({ ...plan, items: plan!.items.map((item) => ({ ...item, qualifiedQuantity: 12, warehouseId: '8001010101' })) });
  const [receipt] = inboundOrderListSearch({ planNumber }).records;
  const bringBack = (quantity: number): void => {
    const { storageInputItemId } = receipt!.items[0]!;
    takeReceivedBack({ ...receipt, items: [{ storageInputItemId, quantity }] });
    followPurchases();
  };
  bringBack(2);
  expect(consignment).toMatchObject({ orderStatus: 'STORAGE_ORDER_STATUS', orderMerchandiseDTOS: [{ businessQuantity: 10 }] });
  expect(waitingBills()).toContainEqual(expect.objectContaining({ noInvoiceMoney: 80 }));
  expect(restOf(order)).toMatchObject({ orderDealTotalPrice: 16, orderMerchandiseDTO: [{ businessQuantity: 2 }] });
  bringBack(10);
  expect(consignment.orderStatus).toBe('RETURN_ORDER_STATUS');
  expect(waitingBills()).not.toContainEqual(expect.objectContaining({ noInvoiceMoney: 80 }));
});

test('who cancels what is left of an order cancels only that, at its price and with its tax', () => {
  const { getSaleOrderInfo, cancelOrderMerchandiseByStorage } = orderOperations.vodidiOrder;
  const order = orderInStock();
  const { orderNo, orderMerchandiseDTO: lines } = order;
  ship(sending(order, 200));
  const asked = { orderType: 'Sale', orderNo };
  const shown = (orderStatus: string) => getSaleOrderInfo({ ...asked, orderStatus }, 'wangfang').records;
  const rest = { orderDealTotalPrice: 4200, tax: 483.19, orderMerchandiseDTO: [{ businessQuantity: 100 }] };
  expect(shown('IN_THE_WAREHOUSE_ORDER_STATUS')).toMatchObject([rest]);
  cancelOrderMerchandiseByStorage({ idList: [lines[0]!['id']] });
  expect(shown('INVALID_ORDER_STATUS')).toMatchObject([rest]);
  const sent = { orderDealTotalPrice: 8400, tax: 966.37, orderMerchandiseDTOS: [{ businessQuantity: 200 }] };
  expect(consignments[0]).toMatchObject({ orderStatus: 'TO_BE_DELIVERED_ORDER_STATUS', ...sent });
});

test('what a customer has ordered uses up its credit once it is approved, and until it is cancelled', () => {
  const { relationId, companyId: customerId } = customers.find(({ shortname }) => shortname === '春晖装饰')!;
  const left = (): number => ordering.vodidiOrder.getCustomerUnShippedAmount({ customerId }, 'wangfang');
  const before = left();
  const orderMerchandiseDTO = [{ materialId: '7005', orderQuantity: 12, unitPrice: 15 }];
  const order = placeOrder({ customerId: relationId, orderMerchandiseDTO }, 'Sale', { createUser: 'wangfang' });
  const leftIn = (state: StoredOrder['orderStatus']): number => {
    setState(order, state);
    return left();
  };
  expect(left()).toBe(before);
  expect(leftIn('ACCEPT_ORDER_STATUS')).toBe(before - 180);
  expect(leftIn('INVALID_ORDER_STATUS')).toBe(before);
});

test('an accepted sale lies in the warehouse once its goods do, without those that other orders were promised', () => {
  const { applyForDelivery, saleApprovalOrder } = orderOperations.vodidiOrder;
  const { relationId } = customers.find(({ shortname }) => shortname === '北岸商行')!;
  const sell = (orderQuantity: number): StoredOrder => {
    const orderMerchandiseDTO = [{ materialId: '7206', orderQuantity, unitPrice: 1 }];
    const order = placeOrder({ customerId: relationId, orderMerchandiseDTO }, 'Sale', { createUser: 'wangfang', pricing: 'typed' });
    saleApprovalOrder({ orderDTOList: [order], approvalEnum: 'Already_Ratify' }, 'shenguoping');
    return order;
  };
  const first = sell(stockOf('7206') - 10);
  expect(first.orderStatus).toBe('IN_THE_WAREHOUSE_ORDER_STATUS');
  const second = sell(12);
  expect(second.orderStatus).toBe('ACCEPT_ORDER_STATUS');
  applyForDelivery(sending(first));
  travel();
  expect(second.orderStatus).toBe('ACCEPT_ORDER_STATUS');
  takeStock({ productId: '7206', placeId: '8001010101' }, -2);
  travel();
  expect(second.orderStatus).toBe('IN_THE_WAREHOUSE_ORDER_STATUS');
});
