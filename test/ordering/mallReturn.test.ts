import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus, DeviceEventEmitter, RefreshControl } from 'react-native';
import { holdsWork } from '@/components/overlay/openWork';
import VodidiCheckInIndex from '@/screens/vodidi/ordering/mall/VodidiCheckInIndex';
import VodidiCollection from '@/screens/vodidi/ordering/mall/VodidiCollection';
import VodidiMallSupplierList from '@/screens/vodidi/ordering/mall/VodidiMallSupplierList';
import { mallRecord } from '@/screens/vodidi/ordering/mall/mallRecord';
import { mall } from '../../server/handlers/ordering/mall';
import { ordering } from '../../server/handlers/ordering/entry';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

test('the choice of a supplier leads back to the mall that is open, whichever of its routes that has', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  const leave = open(VodidiCollection, { authorityId: 7, pointList: pointsOf(['查询']) });
  await press('更换供应商');
  const [route, params] = leave.mock.lastCall as [string, object];
  expect(route).toBe('VodidiMallSupplierList');
  const goBack = open(VodidiMallSupplierList, params);
  await tap('无锡白塔包装有限公司', -1);
  await waitFor(() => expect(goBack.mock.lastCall?.[0]).toBe('screen'));
});

test('a shop whose terms could not be had is read again with a pull, and says until then that nobody knows them', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  const fails = () => {
    throw '服务繁忙';
  };
  jest.spyOn(ordering.vodidiSale, 'payKindSearchByCondition').mockImplementationOnce(fails);
  jest.spyOn(mall.vodidiSale, 'userSignInCheck').mockImplementationOnce(fails);
  open(VodidiCollection, { authorityId: 7, pointList: pointsOf(['查询']) });
  const buttons = () => screen.findAllByLabelText(/加入购物车$/);
  expect((await buttons())[0]).toBeDisabled();
  await press('签到');
  await screen.findByText('加载失败，请下拉重试');
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await waitFor(async () => expect((await buttons())[0]).toBeEnabled());
});

test('whoever wants to sign in before there is any supplier reads that one has to be chosen', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  await mallRecord.clearStore();
  jest
    .spyOn(ordering.vodidiPurchase, 'purchaseAuthorizeCompanyInfoFilter')
    .mockReturnValueOnce({ records: [], current: 1, pages: 0, total: 0 } as never);
  open(VodidiCollection, { authorityId: 7, pointList: pointsOf(['查询']) });
  await screen.findByText('暂无数据');
  await press('签到');
  await screen.findByText('请先选择供应商');
});

test('whoever has signed in yesterday, and left the page open, can sign in again', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  await mallRecord.saveStore({ com: { companyId: '2001', companyName: '青禾建材' } });
  const getUserSignIn = jest.spyOn(mall.vodidiSale, 'getUserSignIn');
  open(VodidiCheckInIndex);
  await waitFor(() => expect(getUserSignIn).toHaveBeenCalledTimes(1));
  const turnTo = (state: AppStateStatus): void =>
    (AppState.addEventListener as jest.Mock).mock.calls.forEach(([, listener]) => listener(state));
  const clock = jest.spyOn(Date, 'now');
  await act(async () => turnTo('background'));
  clock.mockReturnValue(Date.now() + 12 * 3_600_000);
  await act(async () => turnTo('active'));
  clock.mockRestore();
  expect(getUserSignIn).toHaveBeenCalledTimes(2);
});

test('whoever goes back from the choice of a policy can still add goods', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  await mallRecord.clearStore();
  const basePolicyDTOS = [{ policyType: 'Tying' }, { policyType: 'Quantity' }];
  const list = { records: [{ productId: '7004', productName: '瓷砖切割刀', basePolicyDTOS }], current: 1, pages: 1, total: 1 };
  jest.spyOn(mall.product, 'queryConnectionProductByCondition').mockReturnValue(list as never);
  open(VodidiCollection, { authorityId: 7, pointList: pointsOf(['查询']) });
  const cart = () => screen.findByLabelText(/加入购物车$/);
  await waitFor(async () => expect(await cart()).toBeEnabled());
  for (let times = 0; times < 2; times += 1) {
    await press(/加入购物车$/);
    await screen.findByText('当前有两个政策，请选择');
    act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  }
});

test('leaving the mall asks about a cart that was filled, or emptied, on a page above it', async () => {
  connectStandIn([mall, ordering], 'wangfang');
  await mallRecord.clearStore();
  open(VodidiCollection, { authorityId: 7, pointList: pointsOf(['查询']) });
  await screen.findAllByLabelText(/加入购物车$/);
  for (const cardInfo of [[{ materialId: '7004' }], []]) {
    await act(async () => {
      await mallRecord.updateStore({ cardInfo });
    });
    expect(await holdsWork()).toBe(cardInfo.length > 0);
  }
});
