import type { Order, OrderEntry } from '@/api/records/ordering/orders';
import type { CustomPurchase } from '@/api/records/specialSales/customPurchases';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { user } from '@/core/user';
import type { Approval } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { CustomPurchaseDraft } from '@/screens/vodidi/specialSales/personalizedPurchase/CustomPurchaseDraft';
import { customPurchaseSide } from '@/screens/vodidi/specialSales/personalizedPurchase/customPurchaseSide';
import {
  VodidiPurchasePersonalized,
  VodidiPurchasePersonalizedDetail,
} from '@/screens/vodidi/specialSales/personalizedPurchase/personalizedPurchaseScreens';
import { approve } from '@/screens/vodidi/specialSales/personalizedPurchase/purchaseOperations';
import { type Transfer, transferBody } from '@/screens/vodidi/specialSales/personalizedPurchase/transfer';
import { frame } from '../../server/handlers/frame';
import { specialOrders as specialAnswers } from '../../server/handlers/specialSales/configured';
import { customOrders } from '../../server/handlers/specialSales/personalized';
import { customPurchases } from '../../server/handlers/specialSales/personalizedPurchase';
import { fiduciaryOrders } from '../../server/handlers/specialSales/fiduciary';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { customCategory, make } from '../../server/world/specialSales/making';
import { approvePurchases, placePurchase, pricePurchase, toBeBought } from '../../server/world/specialSales/personalizedPurchase';
import { consignments, followPurchases, informWarehouse, ship } from '../../server/world/ordering/consignments';
import { closePlan, documents } from '../../server/world/receiving/stockIn';
import { specialOrders } from '../../server/world/ordering/orders';
import { connectStandIn, open, pointsOf, press, readRefusal, tap } from '../standIn';

beforeAll(() =>
  connectStandIn(
    [customPurchases, customOrders, fiduciaryOrders, ordering, orderOperations, organization, frame, specialAnswers],
    'wangfang',
  ),
);
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const names = ['查询', '新增', '修改', '停启用'];
const page = { authorityId: 380, pointList: pointsOf(names) };

const choose = async (row: RegExp, option: string | RegExp): Promise<void> => {
  await press(row, -1);
  await tap(option, -1);
};

test('each line of a transfer is of the first product, and keeps its own amounts', () => {
  const transfer: Transfer = {
    supplier: { relationId: '8' },
    warehouse: { label: '本仓', value: '0' },
    terms: { codeListId: '2' },
    offers: [{ productId: '1', productCode: 'A' }, { productId: '2' }],
  };
  const lines = [{ orderQuantity: 2, unitPrice: 5, totalTax: 1.15, dealTotalPrice: 10, materialName: '红松' }, { unitPrice: 7 }];
  const { orderMerchandiseDTO, ...body } = transferBody({ orderNo: 'XS1', customerName: '鼎盛工程' }, transfer, lines);
  const own = { warehouseType: 'LOCAL_WAREHOUSE', warehouseId: '', warehouseName: '本仓', materialId: '1', materialCode: 'A' };
  expect(orderMerchandiseDTO).toMatchObject([
    { ...own, orderQuantity: 2, finalTotalTax: 1.15, finalDealTotalPrice: 10, customMateriaName: '红松' },
    { ...own, orderQuantity: '', finalTotalTax: 0, finalDealTotalPrice: '', customLength: '' },
  ]);
  expect(body).toMatchObject({ transferOrderNo: 'XS1', itemNumber: '', earnestMoney: '' });
  expect(body.customizeInstallAddressDTO).toMatchObject({ customerName: '鼎盛工程', contactPerson: '', areaCode: '' });
});

test('what is bought in by instalments is approved once its payments are settled', () => {
  const decide = (more: CustomPurchase, result: Approval['result'] = 'Already_Ratify') =>
    approve.send?.({ orderNo: 'CG1', payTerm: 'Installment', ...more }, { result, remark: '' }, { pageId: 7 } as Page);
  const untold = { paymentTerms: { firstPayMoney: 0 } };
  expect(() => decide(untold)).toThrow('请先修改订单，定义分期付款条件！');
  const settled = { paymentTerms: { firstPayMoney: 30, firstPayTime: '2027-01-05' } };
  // Records of the list may lack the payment terms.
  for (const call of [decide(untold, 'Already_Fail'), decide(settled), decide({})]) expect(call?.body).toMatchObject({ pageId: 7 });
});

test('a sales order is bought in, once a supplier makes it', async () => {
  jest.spyOn(user, 'getPointRelPath').mockReturnValue({ authorityId: 275 });
  const [sale] = toBeBought();
  open(VodidiPurchasePersonalized, page);
  await tap('受订');
  await tap('转单');
  await choose(/^供应商 /, '石桥五金');
  await choose(/^仓库选择 /, '本仓');
  await screen.findByText('商品信息不能为空');
  await choose(/^供应商 /, '青禾建材');
  // The warehouse that was chosen for one supplier is not kept for the next.
  await screen.findByLabelText('仓库选择 请选择');
  await choose(/^仓库选择 /, '本仓');
  await screen.findByText('¥960.00');
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 12 * 3_600_000);
  const price = jest.spyOn(customPurchases.vodidiOrder, 'customPurchaseOrderAdditon').mockImplementationOnce((body) => {
    const priced = pricePurchase(body);
    return { ...priced, orderMerchandiseDTO: priced['orderMerchandiseDTO'].map((line: object) => ({ ...line, unitPrice: 990 })) };
  });
  await tap('确定', -1);
  await screen.findByText('价格或商品已更新，请核对后再提交');
  await screen.findByText('¥990.00');
  expect(price).toHaveBeenCalledTimes(1);
  clock.mockRestore();
  await readRefusal();
  await tap('确定', -1);
  await waitFor(() => expect(specialOrders[0]).toMatchObject({ transferOrderNo: sale!['orderNo'], supplierName: '青禾建材' }));
});

test('a sales order for less than the minimum can be bought in and changed', () => {
  const draft = new CustomPurchaseDraft(customPurchaseSide((body) => body));
  const line = { orderQuantity: 12, lowVolume: 30, baseUnitName: '樘' };
  expect(draft.validateOrderNum(line, 12)).toBeUndefined();
  expect(draft.validateOrderNum(line, 13)).toBe('业务量不能小于最低下单量30樘');
});

test.each([
  ['whose id comes back as a number', '650', 650],
  ['that has none', undefined, ''],
])('goods of the same material stand in one line: one %s', async (_which, materialId, answered) => {
  const price = async ({ orderMerchandiseDTO }: OrderEntry): Promise<Order> => ({
    orderMerchandiseDTO: (orderMerchandiseDTO ?? []).map((line) => ({ ...line, customMateriaId: answered })),
  });
  const draft = new CustomPurchaseDraft({ ...customPurchaseSide((body) => body), price });
  draft.paymentKind = { codeListId: '0' };
  const line = {
    product: { productId: '7506' },
    quantity: '2',
    packings: [],
    hasPackings: false,
    material: { materialId },
    sizes: {},
    costs: {},
  };
  for (const each of [line, line]) await draft.addLine(each);
  expect(draft.rows.map(({ orderQuantity }) => orderQuantity)).toEqual([4]);
});

const type = (label: string, text: string): void => fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text);

test('a door is ordered by material and size, in packs of 12 and at least 30', async () => {
  open(VodidiPurchasePersonalized, { ...page, subject: 'purchaseOrder' });
  await press('新增');
  await choose(/^客户名称 /, '青禾建材');
  await screen.findByLabelText('仓库选择 本仓');
  await choose(/^商品信息 /, '定制木门 平开门 12樘/托');
  await choose(/^材质 /, '红松');
  await press(/^可选尺寸/);
  type('宽', '300');
  type('高', '2100');
  type('厚', '40');
  await tap('确定', -1);
  await screen.findByText('宽应在600-1200之间');
  type('宽', '900');
  await tap('确定', -1);
  await screen.findByLabelText('可选尺寸： 宽900×高2100×厚40');
  await screen.findByDisplayValue('860');
  type('业务量', '2');
  await press('添加');
  await screen.findByText('业务量不能小于最低下单量3托');
  type('业务量', '3');
  await press('添加');
  await screen.findAllByText('¥30,960.00');
  type('联系人', '钱玉梅');
  await tap('提交', -1);
  await waitFor(() => expect(specialOrders[0]).toMatchObject({ customOrderType: 3, orderDealTotalPrice: 30960 }));
  expect(specialOrders[0]).toMatchObject({
    customizeInstallAddressDTO: { contactPerson: '钱玉梅' },
    orderMerchandiseDTO: [{ materialName: '红松', customMateriaName: '红松', customDriftSizeTwo: '900*2100*40', businessQuantity: 36 }],
  });
});

test('a product that leaves no choice has its price at once, and where it is installed stays when its line goes', async () => {
  open(VodidiPurchasePersonalized, { ...page, subject: 'purchaseOrder' });
  await press('新增');
  await choose(/^客户名称 /, '青禾建材');
  await screen.findByLabelText('仓库选择 本仓');
  const add = async (): Promise<void> => {
    await choose(/^商品信息 /, '定制色漆 木器漆');
    await screen.findByDisplayValue('29.5');
    type('业务量', '10');
    await press('添加');
    await screen.findAllByText('¥295.00');
  };
  await add();
  type('联系人', '钱玉梅');
  await press(/^删除/);
  await waitFor(() => expect(screen.queryByText('安装信息')).toBeNull());
  await add();
  expect(screen.getByLabelText('联系人')).toHaveDisplayValue('钱玉梅');
});

test('a consignment opens', async () => {
  const sent = consignments.find((each) => each['customOrderType'] === 3 && each.orderStatus === 'TO_BE_DELIVERED_ORDER_STATUS')!;
  open(VodidiPurchasePersonalizedDetail, { ...page, ...sent, subject: 'purchaseOrder', tabValue: sent.orderStatus });
  await screen.findByText(sent.deliveryApplyNo);
});

test('a notice names an order alone: the server knows its subject, and mostly how far its goods are', async () => {
  const order = specialOrders.find((each) => each['customOrderType'] === 2 && each.orderStatus === 'MAKING_ORDER_STATUS')!;
  const route = { ...page, dispatchNo: order.orderNo, subject: 'purchaseOrder', tabValue: order.orderStatus };
  jest.spyOn(fiduciaryOrders.vodidiProduction, 'getInSystemDeliveryPeriod').mockImplementationOnce(() => {
    throw '服务繁忙';
  });
  open(VodidiPurchasePersonalizedDetail, route);
  await screen.findByText('服务繁忙');
  await screen.findByText(`订单号：${order.orderNo}`);
  expect(screen.queryByText(/预计交期/)).toBeNull();
  screen.unmount();
  open(VodidiPurchasePersonalizedDetail, route);
  await screen.findByText(/预计交期/);
});

test('a sales order that is bought in can be shipped once the warehouse has its goods', () => {
  const clock = jest.spyOn(Date, 'now');
  const later = (): void => {
    clock.mockReturnValue(Date.now() + 10_000);
    followPurchases();
  };
  const sale = specialOrders.find(({ orderCategory, orderStatus }) => {
    return orderCategory === customCategory && orderStatus === 'PENDING_REVIEW_ORDER_STATUS';
  })!;
  make(sale);
  expect(toBeBought().map(({ orderNo }) => orderNo)).not.toContain(sale.orderNo);
  later();
  expect(toBeBought().map(({ orderNo }) => orderNo)).toContain(sale.orderNo);

  const { materialId, businessQuantity } = sale.orderMerchandiseDTO[0]!;
  const line = { materialId, orderQuantity: businessQuantity, unitPrice: 100 };
  const asked = { customerId: '3006', transferOrderNo: sale.orderNo, customOrderType: 'FromBySale', orderMerchandiseDTO: [line] };
  const purchase = placePurchase(asked, { createUser: 'wangfang' });
  approvePurchases({ orderDTOList: [purchase], approvalEnum: 'Already_Ratify' }, 'linjianjun');
  later();
  later();
  expect(purchase.orderStatus).toBe('IN_THE_WAREHOUSE_ORDER_STATUS');
  const consignment = ship({ orderMerchandiseDTOS: [{ id: purchase.orderMerchandiseDTO[0]!['id'], shipmentsQuantity: businessQuantity }] });
  informWarehouse(consignment);
  later();
  later();
  const receipt = documents.find(({ warehousingPlanSn }) => warehousingPlanSn === consignment.deliveryApplyNo)!;
  expect(receipt.status).toBe('ARRIVED');
  expect(sale.orderStatus).toBe('PENDING_ORDER_STATUS');
  receipt.items[0]!['inboundQuantity'] = businessQuantity;
  closePlan(receipt);
  later();
  expect(sale.orderStatus).toBe('IN_THE_WAREHOUSE_ORDER_STATUS');
  clock.mockRestore();
});
