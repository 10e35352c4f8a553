import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ActivityProduct, ActivityType } from '@/api/records/purchasing/limitedGoods';
import { documentsVersion } from '@/documents/changes';
import { countFault, groupProgress, lowestPrice, mostOf, promises } from '@/screens/vodidi/purchasing/limited/activityGoods';
import { VodidiPurchaseLimitedGoodsDetail } from '@/screens/vodidi/purchasing/limited/limitedScreens';
import { connectStandIn, open, readRefusal, tap } from '../standIn';

test.each<[string, ActivityType, ActivityProduct, number]>([
  ['what a flash sale leaves of the limit', 'secondkill', { limitQuantity: 5, hasBuyQuantity: 2 }, 3],
  ['nothing once the limit is reached', 'secondkill', { limitQuantity: 5, limit: 5, hasBuyQuantity: 0 }, 0],
  ['exactly what is left of measured goods', 'secondkill', { unitType: 'Weight_Unit', limitQuantity: 5.6, limit: 3.4 }, 2.2],
  ['all there is where a group buy limits nobody', 'abulk', { limitQuantity: 0, totalQuantity: 80, hasBuyQuantity: 9 }, 80],
])('one may order %s', (_case, type, product, most) => expect(mostOf(product, type)).toBe(most));

test('a group buy without tiers keeps its price, and never sells more than all', () => {
  const product = { originalPrice: 36, limitQuantity: 10, groupPurchaseQuantity: 90, unitName: '把', gradeList: undefined };
  expect(lowestPrice(product)).toBe(36);
  expect(groupProgress(product)).toMatchObject({ percent: 100, prices: ['¥36.00'], sold: '90把已售' });
  expect(promises({ ...product, limitQuantity: 0 }, 'abulk')).toEqual(['单人不限购']);
  expect(lowestPrice({ gradeList: [{ price: 9 }, { price: 8 }] })).toBe(8);
  expect(lowestPrice({ gradeList: [{ price: 9 }, {}] })).toBeUndefined();
});

test('goods are ordered once, and after a lost answer only if the user says so', async () => {
  const order = jest.fn().mockRejectedValueOnce('网络连接失败，请检查网络后重试');
  connectStandIn([{ vodidiPurchase: { killGetInfo: () => ({ limitQuantity: 5 }), addActivityOrder: order } }]);
  const leadsTo = open(VodidiPurchaseLimitedGoodsDetail, { supplierId: 1, policyNo: 'MS1' });
  const before = documentsVersion();
  await tap('立即下单');
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  // The user checks the orders, which are read again.
  expect(documentsVersion()).toBeGreaterThan(before);
  await tap('立即下单');
  await tap('取消');
  expect(order).toHaveBeenCalledTimes(1);
  await tap('立即下单');
  await tap('再次提交');
  await waitFor(() => expect(leadsTo).toHaveBeenCalled());
  expect(order).toHaveBeenCalledTimes(2);
});

test('of measured goods no more is ordered than is left', async () => {
  const order = jest.fn();
  const left = { unitType: 'Weight_Unit', limitQuantity: 1, limit: 0.5 };
  connectStandIn([{ vodidiPurchase: { killGetInfo: () => left, addActivityOrder: order } }]);
  open(VodidiPurchaseLimitedGoodsDetail, { supplierId: 1, policyNo: 'MS1' });
  await tap('立即下单');
  await waitFor(() => expect(order).toHaveBeenCalledWith(expect.objectContaining({ count: 0.5 }), expect.anything()));
});

test('more than can be had is refused with each press, and stands there until it is corrected', async () => {
  const order = jest.fn();
  connectStandIn([{ vodidiPurchase: { killGetInfo: () => ({ limitQuantity: 5, unitName: '片' }), addActivityOrder: order } }]);
  open(VodidiPurchaseLimitedGoodsDetail, { supplierId: 1, policyNo: 'MS1' });
  fireEvent.changeText(await screen.findByLabelText('数量'), '99');
  for (let press = 0; press < 2; press++) {
    await tap('立即下单');
    await screen.findByText('下单量不能大于5片');
    await readRefusal();
  }
  expect(order).not.toHaveBeenCalled();
  fireEvent.changeText(screen.getByLabelText('数量'), '4');
  await tap('立即下单');
  await waitFor(() => expect(order.mock.calls[0]![0]).toMatchObject({ count: 4 }));
});

test.each([
  [1.5, undefined, '下单量为0以上11位以下的正整数'],
  [1.255, 'Weight_Unit', '下单量>0且最大保留2位小数的值'],
  [1.25, 'Weight_Unit', undefined],
])('%s of %s: %s', (count, unitType, fault) => expect(countFault(count, { unitType })).toBe(fault));
