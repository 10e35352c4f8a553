import { api } from '@/api';
import { connectApi } from '@/api/endpoint';

const sent = jest.fn(async (..._request: unknown[]) => 'answer');
connectApi({ get: (...request) => sent('get', ...request), post: (...request) => sent('post', ...request) });

const { lesTake, rdsStorefront, vodidiFixedAssets, vodidiOrder, yavelCommon, yavelFriend, yavelGroup } = api;
const inspections = 'rdsdistributor/app/storefrontManage/';

test.each<[string, () => Promise<unknown>, unknown[]]>([
  [
    'a method without a path',
    () => vodidiOrder.getDemandLastPrice({ productId: '1', orderType: 'Sale' }),
    ['post', 'vodidiOrder/app/getDemandLastPrice', { productId: '1', orderType: 'Sale' }],
  ],
  [
    'one of a part of a group',
    () => vodidiFixedAssets.assets.getCarInfoList(),
    ['post', 'vodidiFixedAssets/assets/app/getCarInfoList', {}],
  ],
  ['one under the base of its group', () => lesTake.listTakeOverPage(), ['get', 'les/take/over/app/listTakeOverPage', {}]],
  ['one beside it', () => yavelFriend.queryUserBatch(), ['post', '/chat/user/queryUserBatch', {}]],
  ['no argument', () => vodidiOrder.queryDetail(), ['post', 'vodidiOrder/app/queryDetail', {}]],
  ['no argument where the server wants a list', () => yavelCommon.offlineSuccess(), ['post', '/chat/message/offlineSuccess', []]],
  ['a list', () => yavelCommon.offlineSuccess(['7']), ['post', '/chat/message/offlineSuccess', ['7']]],
  ['arguments that do not count', () => (yavelGroup.queryUserCompany as any)({ a: 1 }), ['post', '/chat/user/queryUserCompany', {}]],
  ['an id', () => rdsStorefront.updateStorefrontInspect({ a: 1 }, '7'), ['post', inspections + 'updateStorefrontInspect/7', { a: 1 }]],
  [
    'an id of odd characters',
    () => rdsStorefront.cancelStorefrontInspect({}, '../a?b'),
    ['post', inspections + 'cancelStorefrontInspect/..%2Fa%3Fb', {}],
  ],
  [
    'a page that is asked for under two names',
    () => api.account.dealingsUnitListSearch({ type: 'Bank', currentPage: 2, pageSize: 20 }),
    ['post', expect.any(String), { type: 'Bank', currentPage: 2, pageIndex: 2, pageSize: 20 }],
  ],
  ['an id left out', () => rdsStorefront.cancelStorefrontInspect(), ['post', inspections + 'cancelStorefrontInspect/', {}]],
])('calling with %s', async (_, call, request) => {
  await expect(call()).resolves.toBe('answer');
  expect(sent.mock.lastCall!.slice(0, 3)).toEqual(request);
});

test('messaging and manufacturing keep to their own systems', async () => {
  await api.yavelCommon.messageRead();
  expect(sent.mock.lastCall![3]).toMatchObject({ sysId: 7, raw: true });
  await api.momCommon.selectMyTaskNew();
  expect(sent.mock.lastCall![3]).toMatchObject({ sysId: 16 });
  await api.vodidiAi.getChatPage();
  expect(sent.mock.lastCall![3]).toMatchObject({ sysId: undefined, url: 'aiApi' });
});
