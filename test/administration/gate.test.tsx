import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { SupplyState, VehiclePlan, VehicleWay } from '@/api/records/administration/gate';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import {
  VodidiSafeCarTurnover,
  VodidiSafeEvent,
  VodidiSafeStaffTurnover,
  VodidiSafeUse,
  VodidiSafeUseDetail,
} from '@/screens/vodidi/administration/gate/gateScreens';
import { addSupply, shownSupply, type SupplyForm } from '@/screens/vodidi/administration/gate/supplyLines';
import { addVehicleLine, type VehicleLine, vehicleOf } from '@/screens/vodidi/administration/gate/vehicleLines';
import { gate } from '../../server/handlers/administration/gate';
import { organization } from '../../server/handlers/organization';
import { collarUse } from '../../server/handlers/receiving/collarUse';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

/** A line of goods from an order, as the form adds it. */
const goods = (label: string, productId: string, number: string, order: VehiclePlan = {}, planned = 60) => ({
  connectOrder: { label, value: label, ...order },
  goodMess: { productId, unitType: 'Quantity_Unit', planQuantity: planned, planCount: planned },
  number: { value: number },
});

const add = (way: VehicleWay, lines: VehicleLine[], entered: ReturnType<typeof goods>, phone = '13800001111'): VehicleLine[] | string => {
  try {
    return addVehicleLine(way, lines, entered, { phone: { value: phone } });
  } catch (refusal) {
    return refusal as string;
  }
};

const consignment = { type: 'IN_CONSIGNMENT_RECEIPT' };
const [international, lease] = [{ sourceType: 'Inter' }, { sourceType: 'HIRE' }];
const apart = '国际业务托运单不能和其他单号合并添加';

test.each<[string, VehicleWay, ReturnType<typeof goods>, string]>([
  ['all that was planned', 'ARRIVAL', goods('A', '2', '60'), ''],
  ['nothing yet', 'ARRIVAL', goods('A', '2', '0'), ''],
  ['a part of a piece, where that was planned', 'DEPARTURE', goods('A', '2', '0.5', {}, 0.5), ''],
  ['any other part of a piece', 'ARRIVAL', goods('A', '2', '0.5'), '来货量格式不正确'],
  ['the same goods of another order', 'ARRIVAL', goods('B', '1', '5'), ''],
  ['more than was planned', 'ARRIVAL', goods('A', '2', '60.5'), '来货量不能大于计划量'],
  ['less than nothing', 'ARRIVAL', goods('A', '2', '-1'), '来货量不能小于零'],
  ['no number', 'ARRIVAL', goods('A', '2', '约50'), '来货量只能输入数字'],
  ['the same goods of the same order', 'ARRIVAL', goods('A', '1', '5'), '相同单号下的相同商品不能重复添加'],
  ['a consignment beside another order', 'ARRIVAL', goods('B', '2', '5', consignment), apart],
  ['an international order beside another', 'DEPARTURE', goods('B', '2', '60', international), apart],
  ['a lease beside another order', 'DEPARTURE', goods('B', '2', '60', lease), '租赁单不能和其他单号合并添加'],
])('a vehicle with goods of order A also takes %s', (_what, way, entered, refusal) => {
  const lines = add(way, [], goods('A', '1', '10')) as VehicleLine[];
  expect(add(way, lines, entered)).toEqual(refusal || [...lines, expect.anything()]);
});

test('the driver can be called', () => {
  expect(add('ARRIVAL', [], goods('A', '1', '10'), '15400001111')).toBe('请输入正确的手机号');
  expect(add('ARRIVAL', [], goods('A', '1', '10'), '16400001111')).toHaveLength(1);
});

test.each([
  ['ARRIVAL', consignment],
  ['DEPARTURE', international],
  ['DEPARTURE', lease],
] as const)('no other order joins one that goes alone: %s %j', (way, order) => {
  const lines = add(way, [], goods('A', '1', '10', order)) as VehicleLine[];
  expect(add(way, lines, goods('B', '2', '10'))).toMatch(/不能和其他单号合并添加/);
  expect(add(way, lines, goods('A', '2', '10', order))).toHaveLength(2);
});

test('goods are sent by their plans, of which an order can have several', () => {
  const second = { ...goods('A', '4', '2'), connectOrder: { label: 'A', value: 'A2' } };
  const lines = [goods('A', '1', '10'), goods('B', '2', '5'), goods('A', '3', '1'), second].reduce<VehicleLine[]>(
    (all, entered) => add('ARRIVAL', all, entered) as VehicleLine[],
    [],
  );
  const head = { driverName: {}, carSn: {}, phone: {}, connectCustomer: { value: '7', label: '青禾' } };
  const sent = vehicleOf({ head, lines }).orderList.map(({ planId, orderNo, items }) => [
    planId,
    orderNo,
    items?.map((item) => item.productId),
  ]);
  expect(sent).toEqual([
    ['A', 'A', ['1', '3']],
    ['B', 'B', ['2']],
    ['A2', 'A', ['4']],
  ]);
});

test('other goods come in their own quantity, whatever was typed for the last ones', async () => {
  connectStandIn([gate, organization, receiving]);
  open(VodidiSafeCarTurnover);
  await press('新增');
  for (const [row, choice] of [
    ['客户名称', '苏州石桥五金有限公司'],
    ['单号', /^TY/],
    ['商品信息', /滚筒刷/],
  ] as const) {
    await press(new RegExp(`^${row}`));
    await pick(choice);
  }
  await type('来货量', '5');
  await press(/^商品信息/);
  await pick(/瓷砖切割刀/);
  await waitFor(() => expect(screen.getByLabelText('来货量').props['value']).toBe('24'));
});

test('a delivery that has arrived can be received by the warehouse', async () => {
  connectStandIn([gate, organization]);
  const plan = documents.find(
    ({ kind, status, inboundCategory }) => kind === 'plan' && status === 'INTEND' && inboundCategory === 'COMMODITY_STORAGE',
  )!;
  open(VodidiSafeCarTurnover);
  // The second vehicle is still on the road.
  expect(await screen.findAllByText('已到')).toHaveLength(1);
  await tap('已到');
  await tap('确认');
  await waitFor(() => expect(plan.status).toBe('ARRIVED'));
});

test('whoever comes back by themselves names neither car nor driver', async () => {
  const asked = jest.fn();
  connectStandIn([{ tarvixSafe: { getTurnoverStaffReturnBack: asked } }, gate, organization]);
  open(VodidiSafeStaffTurnover);
  await tap('已出厂');
  await tap('已回');
  await tap('确定');
  const nothing = { returnedCarId: '', returnedCarSn: '', returnedDriverId: '', returnedDriverName: '' };
  await waitFor(() => expect(asked.mock.lastCall?.[0]).toMatchObject(nothing));
});

test('at the gate a safety event is submitted, and another one entered, whatever the permissions of the page', async () => {
  connectStandIn([gate, organization]);
  open(VodidiSafeEvent, { tabIndex: '待提交' });
  await tap('提交');
  await tap('确认');
  await screen.findByText('操作成功');
  await press('新增');
  await screen.findByText('确定');
});

test('safety supplies that are asked for twice make one line, and come whole if they are counted', () => {
  const asked = (number: string, unitType?: string): SupplyForm => ({
    product: { value: '7', productName: '防护油', unitType },
    number: { value: number },
  });
  expect(addSupply(addSupply([], asked('2')), asked('0.5'))).toMatchObject([{ productId: '7', quantity: 2.5 }]);
  for (const text of ['0', '0.5', '两个', '6901234567892'])
    expect(() => addSupply([], asked(text, 'Quantity_Unit'))).toThrow('数量大于零11位以下的正整数');
});

test('supplies of a request that is changed come whole, too', async () => {
  connectStandIn([gate, organization, collarUse]);
  open(VodidiSafeUse);
  await tap('修改');
  fireEvent.changeText(await screen.findByLabelText('滚筒刷数量'), '2.5');
  await tap('确定');
  expect(await screen.findByText('数量大于零11位以下的正整数')).toBeTruthy();
});

test.each<[string, SupplyState, number]>([
  ['as long as it waits', 'PENDING', 1],
  ['no more once it was sent back', 'ALREADY_REJECT', 0],
])('whoever comes from the approvals can withdraw a request for supplies %s', async (_when, status, buttons) => {
  connectStandIn([{ tarvixSafe: { safeUseList: () => ({ records: [{ safeUseId: '7', billNo: 'YP7', status }] }) } }, organization]);
  open(VodidiSafeUseDetail, { dispatchNo: 'YP7', _sourceType: 'approval', auditState: 'Wait_Audit' });
  await screen.findByText('YP7');
  expect(screen.queryAllByText('取消')).toHaveLength(buttons);
});

test.each([
  ['PENDING', '6顶'],
  ['CLOSED', '3顶'],
] as const)('a request that is %s counts %s', (status, quantity) => {
  const line = { productName: '安全帽', unitName: '顶', planQuantity: 6, outQuantity: 5, returnQuantity: 2 };
  expect(shownSupply({ status })(line).quantity).toBe(quantity);
});
