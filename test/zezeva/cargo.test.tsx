import { screen, waitFor } from '@testing-library/react-native';
import { connectApi } from '@/api/endpoint';
import { Layer } from '@/core/overlay/Layer';
import { appStore } from '@/core/store/appStore';
import {
  Zezeva2PurchaseAvailableOrderList,
  Zezeva2PurchaseBalance,
  Zezeva2PurchaseCut,
} from '@/screens/zezeva/account/balances/balanceScreens';
import { cargoFacts, reachedAt, stateText } from '@/screens/zezeva/account/cargo/cargoFacts';
import { Zezeva2PurchaseCargoFlow, Zezeva2SaleCargoFlow } from '@/screens/zezeva/account/cargo/cargoScreens';
import { cargoFlow } from '../../server/handlers/zezeva/cargo';
import { frame } from '../../server/handlers/frame';
import { supplierAccounts } from '../../server/handlers/zezeva/balances';
import { cargoOf } from '../../server/world/zezeva/cargo';
import { connectStandIn, open, pick, press, tap } from '../standIn';

afterEach(() => Layer.closeAll());

const times = { createDate: '2022-03-01 08:00:00', carOnTheWay: '2022-03-04 17:30:00', carSuccess: undefined };

test.each([
  ['car_onTheWay', '车在途 2022年03月04日', times.carOnTheWay],
  ['car_success', '已完成', undefined],
  ['car_untake', '车未定', times.createDate],
  ['car_unknow', '未知状态', times.createDate],
  ['car_weighing', '', times.createDate],
  [undefined, '', times.createDate],
])('cargo whose vehicle is in state %s reads "%s"', (logisticsStatus, text, time) => {
  expect(stateText({ ...times, logisticsStatus })).toBe(text);
  expect(reachedAt({ ...times, logisticsStatus })).toBe(time);
});

test('each direction asks for its own cargo', async () => {
  const post = jest.fn(async (..._request: unknown[]) => ({ itemList: [] }));
  connectApi({ get: post, post });
  open(Zezeva2SaleCargoFlow);
  expect(post.mock.lastCall![1]).toEqual({ type: 'go', cargoType: 'order', logisticsStatus: '', currentPage: 1, pageSize: 20 });
  open(Zezeva2PurchaseCargoFlow);
  expect(post.mock.lastCall![1]).toMatchObject({ type: 'come', cargoType: 'order', isLogis: true });
  await waitFor(() => expect(screen.getByText('暂无数据')).toBeTruthy());
});

test('cargo is found by its plate, and its seller sees the same', async () => {
  const [first, wanted] = cargoOf('zhuhe_trade', 'come').filter(({ numberPlate }) => numberPlate);
  connectStandIn([cargoFlow], 'zhuhe_trade');
  open(Zezeva2PurchaseCargoFlow);
  await screen.findByText(first!.deliveryApplyNo!);
  expect(cargoFacts(first!)).toContainEqual(['收货地', expect.any(String)]);
  await press('搜索');
  await press('车牌号 请选择');
  await pick(wanted!.numberPlate!);
  await tap('确定');
  await waitFor(() => expect(screen.queryByText(first!.deliveryApplyNo!)).toBeNull());
  expect(screen.getByText(wanted!.deliveryApplyNo!)).toBeTruthy();

  const sold = cargoOf('qinghe_trade', 'go').find(({ customerName }) => customerName === '筑和建材');
  expect(cargoOf('zhuhe_trade', 'come').map(({ deliveryApplyNo }) => deliveryApplyNo)).toContain(sold!.deliveryApplyNo);
});

test.each([
  ['zhuhe_trade', /青禾建材/, '¥3,000.00'],
  ['chunhui_trade', /筑和建材/, '¥1,200.00'],
  ['qinghe_trade', '暂无数据', undefined],
])('%s sees what its own suppliers owe', async (userName, text, amount) => {
  connectStandIn([supplierAccounts], userName);
  open(Zezeva2PurchaseCut);
  await screen.findByText(text);
  if (amount) expect(screen.getAllByText(amount)).not.toHaveLength(0);
});

test('a balance that nobody knows is no 0', async () => {
  connectStandIn([supplierAccounts], 'zhuhe_trade');
  open(Zezeva2PurchaseBalance);
  await tap('可用发货');
  await screen.findByText('--');
  expect(screen.getByText('¥0.00')).toBeTruthy();
});

test('a main account, which has no staff record, reads prices with the decimals of its company', async () => {
  connectStandIn([supplierAccounts, frame], 'zhuhe_trade');
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { cid: '1001', adminFlag: '0' } });
  open(Zezeva2PurchaseAvailableOrderList);
  expect((await screen.findAllByText('¥42.00')).length).toBeGreaterThan(0);
  appStore.dispatch({ type: 'SET_LOGOUT' });
});
