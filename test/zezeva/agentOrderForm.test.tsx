import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import type { Call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { readPage } from '@/components/list/readPage';
import type { Page } from '@/documents/operation';
import { loadOffer } from '@/orders/entry/productOffer';
import { AgentDraft } from '@/screens/zezeva/agent/orders/AgentDraft';
import { AgentOrderForm } from '@/screens/zezeva/agent/orders/AgentOrderForm';
import { agentSide } from '@/screens/zezeva/agent/orders/agentSide';
import { TradingDraft } from '@/screens/zezeva/account/orders/purchaseForms';
import { refuseDecided } from '@/screens/zezeva/orders/refuseDecided';
import { agentOrders } from '../../server/handlers/zezeva/agentOrders';
import { ordering } from '../../server/handlers/ordering/entry';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { partnerOrders } from '../../server/world/ordering/orders';
import { connectStandIn, press, readRefusal, tap, type } from '../standIn';

beforeAll(() => connectStandIn([ordering, agentOrders, sharedMethods], 'wangfang'));
afterEach(() => {
  jest.restoreAllMocks();
  act(() => Toast.hide());
});

const granted = { check: true, rel: '224,1' };
const rel = { perSearchRel: granted, perAddRel: granted, perEditRel: granted, perDelRel: granted, perSwitchRel: granted };

const openForm = (order?: Order) =>
  render(
    <>
      <AgentOrderForm rel={rel} pageId={224} order={order} onSubmit={() => {}} close={() => {}} />
      <OverlayHost />
    </>,
  );

async function choose(row: string, option: string): Promise<void> {
  await press(new RegExp(`^${row}`));
  await tap(new RegExp(option), -1);
  await screen.findByLabelText(new RegExp(`^${row} .*${option}`));
  // Requests that follow from the choice are answered.
  await act(async () => {});
}

const waitingFor = (customerName: string): Order =>
  partnerOrders.find((order) => order['customerName'] === customerName && order.orderStatus === 'AGENT_APPROVAL_STATUS')!;

/** The agreed values of an order, as the server has stored them. */
function agreed({ orderMerchandiseDTO, paymentTerms, ...order }: Order) {
  const { earnestMoney, itemNumber, orderRemarks, orderAccessory, orderAccessoryName, customerId, orderNo, orderDealTotalPrice } = order;
  const { firstPayTime, firstPayMoney, secondPayTime, secondPayMoney } = paymentTerms ?? {};
  return {
    earnestMoney,
    itemNumber,
    orderRemarks,
    orderAccessory,
    orderAccessoryName,
    customerId,
    orderNo,
    orderDealTotalPrice,
    payments: [String(firstPayTime).slice(0, 10), Number(firstPayMoney), String(secondPayTime).slice(0, 10), Number(secondPayMoney)],
    lines: orderMerchandiseDTO?.flatMap((line) =>
      [line, ...(line.orderMerchandiseDTOList ?? [])].map((each) => [each.materialId, each.orderQuantity, each.packageJsonValue]),
    ),
  };
}

it('chooses what leaves no choice, and takes it back with the company whose goods are sold', async () => {
  const [only] = agentOrders.vodidiSale.getManagerDownList({ state: 'open', resourceName: '云岭涂料' }).itemList;
  const list = jest.spyOn(agentOrders.vodidiSale, 'getManagerDownList').mockReturnValue({ itemList: [only] } as never);
  jest.spyOn(ordering.account, 'downLimit').mockReturnValue({ storageWarehouseList: [], limitFlag: 'LIMIT_NO' });
  openForm();
  await screen.findByLabelText('授权客户 云岭涂料');
  expect(screen.getByLabelText('客户 和顺装饰')).toBeTruthy();
  expect(screen.getByLabelText('仓库 本仓')).toBeTruthy();

  list.mockRestore();
  await choose('授权客户', '青禾建材');
  expect(screen.queryByLabelText('客户 和顺装饰')).toBeNull();
  expect(screen.queryByLabelText('仓库 本仓')).toBeNull();
  await press(/^客户/);
  expect(await screen.findByText('绿洲置业')).toBeTruthy();
  expect(screen.queryByText('和顺装饰')).toBeNull();
});

it('places an order for a customer, at its supplier’s prices', async () => {
  openForm();
  await choose('授权客户', '青禾建材');
  await choose('客户', '鼎盛工程');
  await screen.findByText('您当前可用下单金额为260000.50元');
  await choose('商品信息', '抛光砖');
  await screen.findByLabelText('包装规格 4片/箱');
  expect(screen.queryByLabelText(/^需求到达时间/)).toBeNull();
  await type('业务量', '100');
  await press('添加');
  const quantity = await screen.findByLabelText('抛光砖 600×600 业务量');
  jest.spyOn(agentOrders.vodidiOrder, 'agentOrderAddition').mockImplementationOnce(() => {
    throw '库存不足';
  });
  const create = jest.spyOn(agentOrders.vodidiOrder, 'agentCreateOrder');
  fireEvent.changeText(quantity, '900');
  await tap('提交');
  await screen.findByText('库存不足');
  // A user in a hurry presses twice.
  await tap('提交');
  await readRefusal();
  expect(create).not.toHaveBeenCalled();
  expect(quantity).toHaveDisplayValue('900');

  fireEvent.changeText(quantity, '100');
  await tap('提交');
  await screen.findByText('操作成功');
  expect(create).toHaveBeenCalledTimes(1);
  expect(create.mock.calls[0]![0]).toMatchObject({
    customerId: '2001-2110',
    tradeCompanyId: '2110',
    purchasePageId: 224,
    salePageId: 224,
    rel: '224,1',
    orderMerchandiseDTO: [{ materialId: '7001', orderQuantity: 100 }],
  });
  expect(partnerOrders[0]).toMatchObject({ supplierName: '青禾建材', customerName: '鼎盛工程', orderStatus: 'AGENT_APPROVAL_STATUS' });
});

it('tells what goods from another warehouse cost more, as their total does', async () => {
  openForm();
  await choose('授权客户', '青禾建材');
  await choose('客户', '春晖装饰');
  await choose('仓库', '华东中转仓');
  await choose('商品信息', '瓷砖切割刀');
  await type('业务量', '100');
  await press('添加');
  await screen.findByText('异地仓加价：0.50元/把');
  screen.getByText('¥3,650.00');
});

it('names products by all that tells them apart, and customers without a short name by their whole one', async () => {
  const product = { productId: '1', brandName: '禾砖', className: '抛光砖', stardName: '600×600', colorName: '雪白', baseUnitName: '片' };
  const packingUnitDTO = { packageValue: 4, smallUnitName: '片', packingName: '箱' };
  connectStandIn([
    {
      product: { pageQueryAuthorizedProduct: () => ({ itemList: [{ ...product, packingUnitDTO }] }) },
      vodidiSale: { getDeviceSupplier: () => ({ itemList: [{ companyId: '2', companyName: '绿洲置业有限公司' }] }) },
    },
  ]);
  const side = agentSide((params) => params);
  expect(readPage(await side.products({}, {})({})).rows[0]!.label).toBe('禾砖 抛光砖 600×600 雪白 片 4片/箱');
  expect(readPage(await side.partners({})).rows[0]!.label).toBe('绿洲置业有限公司');
  connectStandIn([ordering, agentOrders, sharedMethods], 'wangfang');
});

it('opens a waiting order with all that it had, and leaves nothing out', async () => {
  const order = waitingFor('绿洲置业');
  const before = structuredClone(agreed(order));
  expect(before.lines).toHaveLength(3);
  // The seller has another name by now.
  openForm({ ...order, supplierEnterpriseShortName: '青禾集团', supplierName: '青禾集团' });
  await screen.findByLabelText('授权客户 青禾集团');
  await screen.findByText('客户自提，提前一天备好');
  // The server has fields for three payments.
  await tap('定义');
  await press(/^付款次数/);
  await screen.findByRole('radio', { name: '3' });
  expect(screen.queryByRole('radio', { name: '4' })).toBeNull();
  await press('关闭');
  await tap('返回', -1);
  const change = jest.spyOn(agentOrders.vodidiOrder, 'agentUpdateOrder');
  await tap('提交');
  await screen.findByText('操作成功');
  // The tied product stands between the two lines, and has no policies of its own.
  expect(change.mock.lastCall![0].orderMerchandiseDTO).toMatchObject([{ selectedPolicyList: ['Tying'] }, { selectedPolicyList: ['Base'] }]);
  expect(agreed(waitingFor('绿洲置业'))).toEqual(before);
});

it('has a change priced as one of the order that it is made to', async () => {
  const order = waitingFor('北岸商行');
  const { orderNo, orderId } = order;
  const price = jest.spyOn(agentOrders.vodidiOrder, 'orderAdditionAgent');
  openForm(order);
  const quantity = await screen.findByLabelText('抛光砖 600×600 业务量');
  fireEvent.changeText(quantity, '50');
  await tap('提交');
  await screen.findByText('操作成功');
  expect(price.mock.calls[0]![0]).toMatchObject({ orderNo, orderId, customerId: '2001-2102', tradeCompanyId: '2102' });
  expect(waitingFor('北岸商行')).toMatchObject({ orderNo, orderMerchandiseDTO: [{ orderQuantity: 50 }, {}] });
});

it('places no order with less tied to it than was entered, before somebody can have read that', async () => {
  const isTied = ({ orderMerchandiseDTO: lines }: Order): boolean => lines?.[0]?.materialId === '7003';
  openForm(
    partnerOrders.find((order) => order['customerName'] === '春晖装饰' && order.orderStatus === 'AGENT_APPROVAL_STATUS' && isTied(order)),
  );
  const change = jest.spyOn(agentOrders.vodidiOrder, 'agentUpdateOrder');
  fireEvent.changeText(await screen.findByLabelText('内墙乳胶漆 业务量'), '16');
  await tap('提交');
  await screen.findByText('搭售已相应调整：滚筒刷由2减为1');
  await tap('提交');
  await readRefusal();
  expect(change).not.toHaveBeenCalled();
  await tap('提交');
  await waitFor(() => expect(change).toHaveBeenCalledTimes(1));
});

it('tells why an order cannot be changed, before it opens', async () => {
  const page = { read: ({ method, body }: Call<unknown>) => method({ ...(body as object), rel: '224,1' }) } as Page;
  await expect(refuseDecided(waitingFor('春晖装饰'), page)).rejects.toBe('订单正在审批，暂时不能修改');
});

it.each([
  ['绿洲置业', undefined, true],
  ['宏宇建设', '单价格式不正确', false],
  ['锦绣家居', '单价格式不正确', false],
])('has a price typed only where the supplier’s policies do not set it: %s', async (customer, fault, hasPolicies) => {
  const side = agentSide((body) => body);
  const { rows } = readPage(await side.partners({ customerId: '2001', shortname: customer }));
  const draft = new AgentDraft(side);
  await draft.changeCustomer({ ...rows[0], principal: { resourceId: '2001', enterpriseId: '2001' } });
  const [product = {}] = readPage(await side.products(draft.partner, {})({ condition: '抛光砖' })).rows;
  const line = { product, quantity: '100', packings: [], hasPackings: false };
  expect(draft.validateDialog({ ...line, price: '123456789012' })).toBe(fault);
  expect(draft.validateDialog({ ...line, price: '12.3456' })).toBeUndefined();
  const { policies } = await loadOffer(draft, product);
  expect(policies.length > 0).toBe(hasPolicies);
});

it.each([AgentDraft, TradingDraft])('sends all policies of a line: %p', (Draft) => {
  const draft = new Draft(agentSide((params) => params));
  draft.partner = { connectionFlag: 'connect' };
  const selectedPolicyList = ['Base', 'Quantity'];
  draft.rows = [{ isMain: true, orderQuantity: 2, selectedPolicyList }];
  expect(draft.body().orderMerchandiseDTO).toMatchObject([{ selectedPolicyList }]);
});
