import { screen, waitFor } from '@testing-library/react-native';
import { numberMessage } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import { ungranted } from '@/components/page/permissions';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { depreciationFields } from '@/screens/vodidi/administration/vehicles/ownVehicles';
import { refuellingRows } from '@/screens/vodidi/administration/vehicles/refuelling';
import { refuellingOf, toForm } from '@/screens/vodidi/administration/vehicles/refuellingEntry';
import { reportOf } from '@/screens/vodidi/administration/vehicles/repairReport';
import { addPayment, paymentFields, purchaseOf } from '@/screens/vodidi/administration/vehicles/vehiclePurchase';
import {
  VodidiControlCarService,
  VodidiControlSelfishVehicle,
  VodidiControlSelfishVehicleDetail,
  VodidiControlVehicleBestow,
  VodidiControlVehicleRefueling,
  VodidiControlVehicleRepair,
} from '@/screens/vodidi/administration/vehicles/vehicleScreens';
import { feeUnitHandlers } from '../../server/handlers/administration/feeUnits';
import type { Handlers } from '../../server/handlers/handler';
import { organization } from '../../server/handlers/organization';
import { ownVehicles } from '../../server/handlers/administration/vehicles';
import { vehicles } from '../../server/world/administration/vehicles';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

/** The requests to the server, by the method's name. */
let sent: [name: string, body: any][];
const watched = { ...ownVehicles.vodidiControl } as Record<string, (body: any, userName: string) => unknown>;
const vodidiControl = Object.fromEntries(
  Object.entries(watched).map(([name, answer]) => [
    name,
    (body: unknown, userName: string) => {
      sent.push([name, body]);
      return answer(body, userName);
    },
  ]),
);
const bodyOf = async (name: string) => {
  await waitFor(() => expect(sent.map(([method]) => method)).toContain(name));
  return sent.findLast(([method]) => method === name)![1];
};

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

beforeEach(() => {
  sent = [];
  connectStandIn([{ ...ownVehicles, vodidiControl } as Handlers, feeUnitHandlers, organization]);
});
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const entry = (value: unknown) => ({ value, label: String(value) });
const car = { carType: entry('CAR'), carInfo: { value: '1', vehicleName: '星辰轿车' } };
const forklift = { ...car, carType: entry('FORKLIFT') };
const payment = (item: string, money: string) => ({
  project: entry(item),
  unitName: { value: '9', label: '天工' },
  unitNameFee: entry(money),
});

test.each<[string, () => unknown, string]>([
  ['a car without kilometres', () => reportOf(car, 1), '请填写完公里数！'],
  ['half a kilometre', () => reportOf({ ...car, driveKm: entry('12.5') }, 1), '非法公里数，请填写正整数'],
  ['twelve digits', () => reportOf({ ...car, driveKm: entry('123456789012') }, 1), '非法公里数，请填写正整数'],
  ['a purchase without its price', () => purchaseOf({}, addPayment([], payment('交强险', '950')), 1), '车款为必选付款项目'],
])('%s is refused', (_name, rule, fault) => expect(rule).toThrow(fault));

test.each<[string, FormField[], FormValues, string]>([
  ['a free litre', refuellingRows({}, ungranted), { refuelVolume: entry('0.00') }, '非法加油量，请保留两位小数'],
  ['a price with three decimals', refuellingRows({}, ungranted), { unitPrice: entry('7.125') }, '非法单价，请保留两位小数'],
  ['a payment with three decimals', paymentFields(), { unitNameFee: entry('12.345') }, '非法金额'],
  ['no residual value', depreciationFields, { salvage: entry('0') }, '残值率大于0小于100(保留两位小数)'],
  ['half a month', depreciationFields, { depreciationYear: entry('12.5') }, '折旧年限只能输入整数'],
])('%s is none that its row takes', (_name, rows, values, fault) => expect(numberMessage(rows, values)).toBe(fault));

test('a forklift has neither kilometres nor a price', () => {
  // The form of an earlier report begins with 0.
  for (const driveKm of [undefined, entry('0')]) expect(reportOf({ ...forklift, driveKm }, 1).finishMileage).toBeUndefined();
  const stale = { driveKm: entry('x'), unitPrice: entry('x'), company: { value: '9', label: '加油站' } };
  expect(refuellingOf({ ...forklift, ...stale, refuelVolume: entry('60') }, 1)).toEqual({
    vehicleType: 'FORKLIFT',
    vehiclePlateName: '星辰轿车',
    // It may replace a vehicle that has them.
    vehiclePlateNo: '',
    assetId: '',
    assetNumber: '',
    refuelingQuantity: '60',
    moduleId: 1,
  });
});

test('what a claim for fuel left out is still out when it is changed', () => {
  const values = toForm({ vehicleType: 'CAR', finishMileage: 0, refuelingUnitPrice: '0.00', totalPrice: '412.65' });
  expect(refuellingOf(values, 1)).toMatchObject({ finishMileage: undefined, refuelingUnitPrice: undefined, totalPrice: '412.65' });
});

test('a vehicle is bought from whoever gets its price, and nothing is paid twice', () => {
  const payments = addPayment(
    addPayment([], { ...payment('上牌费', '0'), unitName: { value: '3', label: '车管所' } }),
    payment('车款', '158000'),
  );
  expect(addPayment(payments, payment('车款', '1'))).toBe(payments);
  expect(purchaseOf({ carInfo: entry('轿车'), carType: entry('CAR') }, payments, 7)).toMatchObject({
    vehicleName: '轿车',
    vehicleType: 'CAR',
    clientId: '9',
    clientName: '天工',
    moduleId: 7,
    vehiclePurchaseList: [{ paymentItem: '上牌费', money: '0' }, { paymentItem: '车款' }],
  });
});

test('a vehicle in use is looked for by what the server calls that', async () => {
  open(VodidiControlSelfishVehicle, { ...page, tabIndex: 'ENABLE' });
  await tap('修改');
  await screen.findByText('请先选择部门');
  expect(screen.queryByText('残值率')).toBeNull();
  expect(await bodyOf('selfishVehicleList')).toMatchObject({ applicationStatus: 'OPENED', makeUse: 'ENABLE' });
});

test('a payment is corrected as a colleague has left it', async () => {
  const vehicle = vehicles.find(({ applicationStatus, isStart }) => applicationStatus === 'CONDUCT' && isStart !== false)!;
  open(VodidiControlSelfishVehicleDetail, { ...page, tabValue: 'CONDUCT', selfishVehicleId: vehicle.selfishVehicleId });
  await screen.findByText('车款');
  vehicle.vehiclePurchaseList![0]!.money = '299000';
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  await tap('车款');
  jest.mocked(Date.now).mockRestore();
  await tap('确定');
  expect(await bodyOf('vehiclePurchaseUpdate')).toMatchObject({ paymentItem: '车款', money: '299000' });
});

describe('a request to use a vehicle', () => {
  const ask = async (vehicle: RegExp) => {
    open(VodidiControlVehicleBestow, page);
    await press('新增');
    await press(/^车辆信息/);
    await pick(vehicle);
  };
  const submit = async () => {
    await press(/^用车人/);
    await pick(/^王芳/);
    await type('用车事由', '接客户');
    await press(/^用车时间/);
    await tap('确定', -1);
    await tap('确定', -1);
    return bodyOf('vehicleBestowAdd');
  };

  test('proposes who usually drives it', async () => {
    await ask(/^重山厢式货车/);
    expect(await submit()).toMatchObject({
      driverName: '马强',
      selfishVehicleName: '重山厢式货车',
      plateNumber: '沪A·8K216',
      staffName: '王芳',
    });
  });

  test('looks for one among the assets that is known by its name alone', async () => {
    const look = jest.spyOn(ownVehicles.vodidiFixedAssets.assets, 'getCarInfoList');
    const found = { vehicleName: '和风七座商务接待车', assetId: '77', plateNumber: '沪C·1' };
    look.mockReturnValue({ itemList: [{ vehicleName: '和风七座商务接待车2' }, found] } as never);
    await ask(/^和风七座商务接待车$/);
    await press(/^司机/);
    await pick(/^陈静/);
    expect(await submit()).toMatchObject({ assetId: '77', plateNumber: '沪C·1' });
    expect(look.mock.calls[0]![0]).toMatchObject({ assetsCategory: 'TRANSPORT', selectData: '和风七座商务接待车' });
  });
});

test.each([
  ['REPORT', 'maintainReportCancel', ['vehicleMaintainId']],
  ['ADOPT', 'maintainUpdateStatus', ['maintainId', 'status']],
])('a maintenance in %s is cancelled by %s', async (tabIndex, method, names) => {
  open(VodidiControlCarService, { ...page, tabIndex });
  await tap('取消');
  await tap('确认');
  expect(Object.keys(await bodyOf(method))).toEqual(expect.arrayContaining(names));
});

test('another type of vehicle empties a refuelling, and the only payee is proposed', async () => {
  open(VodidiControlVehicleRefueling, page);
  await press('新增');
  await type('加油量', '50');
  await press(/^车辆类型/);
  await pick('轿车');
  await screen.findByText('长风加油站');
  expect(screen.getByDisplayValue('50')).toBeTruthy();
  await press(/^车辆类型/);
  await pick('叉车');
  await waitFor(() => expect(screen.queryByText('长风加油站')).toBeNull());
  expect(screen.queryByDisplayValue('50')).toBeNull();
});

test('a claim for fuel that is corrected keeps the tax rate of who was paid', async () => {
  open(VodidiControlVehicleRefueling, page);
  await tap('修改');
  await tap('确定', -1);
  expect(await bodyOf('updateVehicleRefuelingReimbursement')).toMatchObject({ customerName: '长风加油站', taxRate: 13 });
});

test('another vehicle has run another distance', async () => {
  const itemList = ['星辰轿车', '远途轿车'].map((vehicleName, selfishVehicleId) => ({ vehicleName, selfishVehicleId }));
  const offering: typeof vodidiControl = { ...vodidiControl, selfishVehicleManageListSearch: () => ({ itemList, totalPage: 1 }) };
  connectStandIn([{ ...ownVehicles, vodidiControl: offering } as Handlers, feeUnitHandlers, organization]);
  open(VodidiControlVehicleRefueling, page);
  await press('新增');
  await press(/^车辆类型/);
  await pick('轿车');
  await press(/^车辆信息/);
  await pick('远途轿车');
  await type('已行驶公里数', '48900');
  await press(/^车辆信息/);
  await pick('星辰轿车');
  await waitFor(() => expect(screen.queryByDisplayValue('48900')).toBeNull());
});

test('what somebody reports stands among their own reports and in the garage', async () => {
  open(VodidiControlVehicleRepair, page);
  expect(sent).toEqual([]);
  await press('报修');
  await press(/^车辆类型/);
  await pick('叉车');
  await press(/^车辆信息/);
  await pick(/^铁象柴油叉车/);
  await press(/^报修类型/);
  await pick('故障维修');
  await type('问题描述', '漏油');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  await tap('我的报修');
  await screen.findByText(/漏油/);
  await screen.findByText('待维修');
});
