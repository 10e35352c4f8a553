import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { SpecialQuery } from '@/api/records/specialSales/specialOrders';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import {
  VodidiSaleAdvancedConfigOrderDetail,
  VodidiSaleConfigOrderDetail,
} from '@/screens/vodidi/specialSales/configured/configuredScreens';
import { configuredFault } from '@/screens/vodidi/specialSales/configured/configuredShipment';
import { shipmentBody } from '@/orders/shipping/shipmentBody';
import { cardLines } from '@/screens/vodidi/specialSales/kit/specialLines';
import { inState, type StateTab, tabOf } from '@/screens/vodidi/specialSales/kit/stateTabs';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { specialOrders as handlers } from '../../server/handlers/specialSales/configured';
import { consignments, ship } from '../../server/world/ordering/consignments';
import { specialOrders } from '../../server/world/ordering/orders';
import { connectStandIn, open, tap } from '../standIn';

beforeAll(() => connectStandIn([handlers, independentOrders, orderOperations, organization], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const choice = (value: string, label = value) => ({ value, label });
const way = { delivery: { city: '上海市', longitude: 121.3 }, ship: { city: '苏州市', longitude: 120.9 } };
const without: LogisticsValues = { logistics: choice('NO_VEHICLE') };
const platform: LogisticsValues = { logistics: choice('KOLTAPAXEL') };
const boards: OrderLine = {
  id: '1',
  check: true,
  unitType: 'Quantity_Unit',
  shipmentsQuantity: 5,
  businessQuantity: 12,
  smallestUnitName: '张',
};
const paint: OrderLine = { ...boards, id: '2', unitType: 'Weight_Unit', shipmentsQuantity: 1.25 };

test.each<[string, string | undefined, LogisticsValues, OrderLine[]]>([
  ['needs no vehicle', undefined, without, [boards, paint]],
  ['needs a vehicle', '车辆信息不能为空', { logistics: choice('ECTOCYST') }, [boards]],
  ['counts in whole units', '发货量为11位以下的正整数', without, [{ ...boards, shipmentsQuantity: 1.5 }]],
  ['has five decimals', '发货量为11位以下的数字(四位小数)', without, [{ ...paint, shipmentsQuantity: 1.00001 }]],
  [
    'asks too much of what is left out',
    '发货量不能大于最大发货量12张',
    without,
    [boards, { ...boards, check: false, shipmentsQuantity: 13 }],
  ],
  [
    'has ticked nothing that goes',
    '请勾选需要发货的商品',
    platform,
    [
      { ...boards, shipmentsQuantity: 0 },
      { ...paint, check: false },
    ],
  ],
  ['lacks the unit of its transport', '发货量单位不能为空', platform, [boards]],
])('a shipment that %s', (_case, fault, form, lines) => {
  expect(configuredFault(way, form, lines)).toBe(fault);
});

test('a shipment names the first order, and each end of the way where the server looks for it', () => {
  const order = { purchaseEnterpriseId: '7', customerId: '8', productList: [boards, { ...paint, shipmentsQuantity: 0 }] };
  const chartered = { ...platform, shipType: choice('Charter', '包车'), shipUnit: choice('件') };
  const body = shipmentBody(way, chartered, [order, { customerId: '9', productList: [{ ...paint, shipVolume: 0.5 }] }], 'sale_customer');
  expect(body).toMatchObject({
    customerId: '8',
    customerEnterpriseId: '7',
    supplierEnterpriseId: '7',
    toLng: 121.3,
    fromLng: 120.9,
    toMarket: '苏州市',
    volume: '0.50',
  });
  expect(shipmentBody(way, chartered, [{ ...order, supplierEnterpriseId: '3' }], 'supplier')).toMatchObject({
    customerEnterpriseId: '7',
    supplierEnterpriseId: '3',
  });
  expect(body.orderMerchandiseDTOS.map(({ id }) => id)).toEqual(['1', '2']);
  expect(body.shipperPubDTO).toMatchObject({ transType: 1, unit: '件' });
  const inBuckets = { ...paint, smallestUnitName: undefined, unitId: '4', unitName: '桶', baseUnitName: '千克' };
  const [shipped] = shipmentBody(way, chartered, [{ productList: [inBuckets] }], 'sale_customer').orderMerchandiseDTOS;
  expect(shipped).toMatchObject({ shipmentsUnitId: '4', shipmentsUnitName: '桶' });
  expect(body).not.toHaveProperty('numberPlate');
  expect(shipmentBody(way, without, [order], 'sale_customer').shipperPubDTO).toEqual({});
  const hired = { logistics: choice('ECTOCYST'), vehicle: { value: { plateNumber: '沪A·1', phone: '13700000001' } } };
  expect(shipmentBody(way, hired, [order], 'sale_customer')).toMatchObject({
    numberPlate: '沪A·1',
    driverPhone: '13700000001',
    shipperPubDTO: {},
  });
});

const confirmed = (title: string, value: string, businessStatus: SpecialQuery['businessStatus']): StateTab => ({
  ...inState('ACCEPT_ORDER_STATUS'),
  title,
  value,
  query: { orderStatus: 'ACCEPT_ORDER_STATUS', businessStatus },
});
const tabs = [
  confirmed('技术待确认', '0', 'Wait_Submit'),
  confirmed('技术已确认', '1', 'Submit_Complete'),
  inState('ON_THE_WAY_ORDER_STATUS'),
  { ...inState('MAKING_ORDER_STATUS'), query: { orderStatusArray: ['PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS'] } },
];

test.each([
  ['1', { orderStatus: 'ACCEPT_ORDER_STATUS', businessStatus: 'Submit_Complete' } as const],
  ['MAKING_ORDER_STATUS', { orderStatus: 'PENDING_ORDER_STATUS' }],
  ['ON_THE_WAY_ORDER_STATUS', { orderStatus: 'ON_THE_WAY_ORDER_STATUS', deliveryApplyNo: 'TY1' }],
  // An order is not a consignment, even if all its goods have left.
  [undefined, { orderStatus: 'ON_THE_WAY_ORDER_STATUS' }],
])('under tab %s stands what is in its state', (value, standing) => {
  expect(tabOf(tabs, standing)?.value).toBe(value);
});

test('details that a notice has opened return to their list once the order is submitted', async () => {
  const order = specialOrders.find(
    ({ orderCategory, orderStatus, payTerm }) =>
      orderCategory === 'SENIOR_CONFIGURED_ORDER' && orderStatus === 'Wait_Submit' && payTerm !== 'UnKnown',
  )!;
  const navigate = open(VodidiSaleAdvancedConfigOrderDetail, { dispatchNo: order.orderNo });
  await tap('提交');
  await tap('确认');
  await waitFor(() => expect(navigate.mock.calls[0]?.[0]).toBe('VodidiSaleAdvancedConfigOrder'));
  expect(order.orderStatus).toBe('PENDING_REVIEW_ORDER_STATUS');
  screen.unmount();
});

test('when a product has gone, what belongs to it can still be shipped', async () => {
  const order = specialOrders.find(
    ({ orderCategory, orderStatus }) => orderCategory === 'CONFIGURED_ORDER' && orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS',
  )!;
  ship({
    orderMerchandiseDTOS: order.orderMerchandiseDTO.map(({ id, businessQuantity }) => ({ id, shipmentsQuantity: businessQuantity })),
  });
  const parts = order.orderMerchandiseDTO.flatMap(({ orderMerchandiseDTOList }) => orderMerchandiseDTOList as OrderLine[]);
  open(VodidiSaleConfigOrderDetail, { dispatchNo: order.orderNo, tabValue: order.orderStatus });
  await tap('代客发货');
  const quantities = await screen.findAllByLabelText('数量');
  expect(quantities.map(({ props }) => Number(props['value']))).toEqual(parts.map(({ businessQuantity }) => businessQuantity));
  screen.unmount();
});

test('after a refusal, a shipment shows what colleagues have left, and what was typed', async () => {
  const order = specialOrders.findLast(
    ({ orderCategory, orderStatus }) => orderCategory === 'CONFIGURED_ORDER' && orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS',
  )!;
  const [{ id, businessQuantity }] = order.orderMerchandiseDTO as [OrderLine];
  open(VodidiSaleConfigOrderDetail, { dispatchNo: order.orderNo, tabValue: order.orderStatus });
  await tap('代客发货');
  const quantities = () => screen.getAllByLabelText('数量').map(({ props }) => Number(props['value']));
  await screen.findAllByLabelText('数量');
  // Two lines may differ in their material alone. The detail and the dialog both name it.
  expect(screen.getAllByText(/白橡木/)).toHaveLength(2);
  const [, , ...others] = quantities();
  fireEvent.changeText(screen.getAllByLabelText('数量')[1]!, '5');
  ship({ orderMerchandiseDTOS: [{ id, shipmentsQuantity: 10 }] });
  act(documentsChanged);
  await waitFor(() => expect(quantities()).toEqual([Number(businessQuantity) - 10, 5, ...others]));
  screen.unmount();
});

test('a card names what is left of a product that has gone', () => {
  const hinges = { productName: '铰链', businessQuantity: 96 };
  const order = { orderMerchandiseDTO: [{ ...boards, businessQuantity: 0, orderMerchandiseDTOList: [hinges] }, boards] };
  const lines = cardLines(order, inState('IN_THE_WAREHOUSE_ORDER_STATUS'));
  expect(lines.map(({ quantity }) => parseInt(String(quantity), 10))).toEqual([96, 12]);
});

test('an order that has moved on is found, and so are the goods of which a work task speaks', async () => {
  const order = specialOrders.find(
    ({ orderCategory, orderStatus }) => orderCategory === 'CONFIGURED_ORDER' && orderStatus === 'INVALID_ORDER_STATUS',
  )!;
  open(VodidiSaleConfigOrderDetail, { orderNo: order.orderNo, tabValue: 'PENDING_REVIEW_ORDER_STATUS' });
  await screen.findByText(new RegExp(order.orderNo));
  screen.unmount();
  const { deliveryApplyNo } = consignments.find((bill) => bill['orderCategory'] === 'CONFIGURED_ORDER')!;
  open(VodidiSaleConfigOrderDetail, { _sourceType: 'workTasks', auditState: 'Already_Ratify', businessNo: deliveryApplyNo });
  await screen.findByText(`托运单号：${deliveryApplyNo}`);
  screen.unmount();
  const returned = consignments.find((bill) => bill['orderCategory'] === 'CONFIGURED_ORDER' && bill['returnApplyNo'])!;
  open(VodidiSaleConfigOrderDetail, { returnApplyNo: returned['returnApplyNo'], tabValue: 'RETURN_ORDER_STATUS' });
  await screen.findByText(`退货单号：${returned['returnApplyNo']}`);
});
