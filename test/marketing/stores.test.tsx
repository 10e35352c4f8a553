import { fireEvent, screen } from '@testing-library/react-native';
import { connectApi } from '@/api/endpoint';
import type { Promotion } from '@/api/records/marketing/stores';
import type { RouteParams } from '@/components/page/pageProps';
import { Toast } from '@/core/overlay/Toast';
import { standingOf } from '@/documents/standing';
import { promotions } from '@/screens/vodidi/marketing/stores/promotions';
import { givenPromotion, isOpen, reductions, tiersOf } from '@/screens/vodidi/marketing/stores/promotionEntry';
import { discountOf } from '@/screens/vodidi/marketing/stores/storeGoods';
import { getWarehouseList } from '@/screens/vodidi/marketing/stores/storeLookups';
import { VodidiSaleStoreDiscount } from '@/screens/vodidi/marketing/stores/storeScreens';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { stores } from '../../server/handlers/marketing/stores';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

afterEach(() => Toast.hide());

const unit = { rate: 0.85 };

test.each(['85', '100'])('a discount of %s%% can be authorised', (value) => expect(discountOf({ value }, unit)).toBe(value));
test('a discount of 84% is refused', () => expect(() => discountOf({ value: '84' }, unit)).toThrow('折扣不能低于85.00%'));

test('whoever changes an activity chooses anew what its record does not name', () => {
  const { values } = givenPromotion({ storeId: '1', sendProductId: '2', productId: '3', productDTO: { productName: '切割刀' } });
  expect([values.storeName, values.giveProduct, values.product]).toEqual([
    undefined,
    undefined,
    expect.objectContaining({ productId: '3' }),
  ]);
});

const tier = (full: string, reduce: string) => ({ full, reduce });

test('only complete steps of a reduction count, in their order, with what was typed of a number', () => {
  expect(reductions([tier('100', '9.'), tier('', ''), tier('300.5', '30')])).toEqual([
    { fullPrice: 100, subtractPrice: 9 },
    { fullPrice: 300.5, subtractPrice: 30 },
  ]);
  const half = [tier('200', '0'), tier('', '5'), tier('100', '')];
  for (const steps of [[], half]) expect(() => reductions(steps)).toThrow('请填写活动规则');
  for (const step of half) expect(() => reductions([tier('100', '10'), step])).toThrow('请填写活动规则');
  expect(() => reductions([tier('1oo', '5'), tier('', ''), tier('', '')])).toThrow('活动规则请输入大于0的金额');
  expect(() => reductions([tier('20', '100')])).toThrow('减免金额要小于订单金额');
});

test.each([
  ['once the one before it is complete', tiersOf([{ fullPrice: 100, subtractPrice: 10 }]), [true, true, false]],
  ['as long as it holds something', [tier('100', '10'), tier('', ''), tier('900', '100')], [true, true, true]],
])('a step is open %s', (_when, steps, open) => expect(steps.map((_step, place) => isOpen(steps, place))).toEqual(open));

test.each<[RouteParams, Partial<Promotion>, string]>([
  [{ auditState: 'Wait_Audit', _sourceType: 'approval' }, {}, 'PENDING'],
  [{ auditState: 'Wait_Up_Audit', _sourceType: 'workTasks' }, { tabValue: 'PENDING' }, 'Approval_Wait'],
  // The activity was approved on this screen, and was read again.
  [{ auditState: 'Wait_Audit', _sourceType: 'approval' }, { tabValue: 'ENABLED' }, 'ENABLED'],
  [{ tabValue: 'EXPIRED' }, {}, 'EXPIRED'],
])('an activity opened with %j stands in its state', (route, activity, state) =>
  expect(standingOf({ kind: promotions[0]!, route }, activity).tab.value).toBe(state),
);

test('a store sells from no warehouse that is closed to it, whatever is searched', async () => {
  const warehouses = [
    { warehouseName: 'A1仓', warehouseId: '1', type: 'GENERAL_WAREHOUSE' },
    { warehouseName: 'A2报废仓', warehouseId: '2', type: 'SCRAP' },
    { warehouseName: 'B仓', warehouseId: '3', type: 'GENERAL_WAREHOUSE' },
  ];
  const answer = async () => warehouses;
  connectApi({ get: answer, post: answer } as unknown as Parameters<typeof connectApi>[0]);
  const page = await getWarehouseList()({ warehouse: 'a' });
  expect(page).toMatchObject({ totalPage: 1, totalNumber: 1, itemList: [{ label: 'A1仓', value: '1' }] });
});

async function choose(store: string): Promise<void> {
  await press(/^门店名称/);
  // This text appears only in the picker, not on the page behind it.
  await screen.findByText(/筹备中/);
  await tap(store, -1);
}

test('a discount is authorised for two stores, and changed for one', async () => {
  const points = pointsOf(['查询', '新增', '修改']);
  connectStandIn([stores, saleDemands]);
  open(VodidiSaleStoreDiscount, { authorityId: 7, pointList: points });
  await press('新增');
  await press(/^商品名称/);
  await tap('禾砖 抛光砖 600×600');
  await tap('确定(1)');
  await press(/^销售单位/);
  await tap('4片/箱');
  await choose('闵行莘庄店');
  fireEvent.changeText(screen.getByLabelText('折扣率'), '84');
  await tap('添加');
  await choose('闵行莘庄店');
  await tap('添加');
  await screen.findByText('请勿添加重复数据');
  // A chosen store that was not added counts, too.
  await choose('嘉定安亭店');
  await tap('确定');
  await screen.findByText('折扣不能低于85.00%');
  fireEvent.changeText(screen.getByLabelText('折扣率'), '91');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(await screen.findAllByText('91%')).toHaveLength(2);
  await tap('修改');
  fireEvent.changeText(screen.getByLabelText('折扣率'), '96');
  await tap('确定');
  await screen.findByText('96%');
  expect(screen.getAllByText('91%')).toHaveLength(1);
});
