import { screen } from '@testing-library/react-native';
import type { DismantlingProduct } from '@/api/records/production/rework';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { dispatchBody } from '@/screens/vodidi/afterSale/repairs/dispatch';
import { defectiveRepair } from '@/screens/vodidi/production/rework/defectiveRepair';
import { type DismantledEntry, dismantledBody } from '@/screens/vodidi/production/rework/dismantled';
import { VodidiProdReworkDefective, VodidiProdTaskDismantlingDetail } from '@/screens/vodidi/production/rework/reworkScreens';
import { addGoods, type WorkLine } from '@/screens/vodidi/production/rework/workGoods';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { repairs } from '../../server/handlers/afterSale/repairs';
import { rework } from '../../server/handlers/production/rework';
import { waitingGoods } from '../../server/world/quality/goods';
import { defectiveOrders, dismantlings, floorTasks } from '../../server/world/production/rework';
import { stocksOf } from '../../server/world/stock';
import { documents, receive } from '../../server/world/receiving/stockIn';
import { issue, plans } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, press, readRefusal, tap, type } from '../standIn';

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除']) };

beforeAll(() => connectStandIn([rework, repairs, organization, receiving], 'dongweidong'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test.each([
  ['1', '3', 'Quantity_Unit', undefined],
  ['1', '0', 'Quantity_Unit', '数量：大于零11位以下的正整数'],
  ['1', '2.5', 'Quantity_Unit', '数量：大于零11位以下的正整数'],
  ['1', '123456789012', 'Quantity_Unit', '数量：大于零11位以下的正整数'],
  ['1', '2.5', 'Weight_Unit', undefined],
  ['1', '2.55555', undefined, '数量：大于零11位以下的数字(四位小数)'],
  ['7', '3', 'Quantity_Unit', '不能重复添加'],
])('product %s, %s of it in %s, is added unless: %s', (sourceProductId, quantity, unitType, fault) => {
  const before: WorkLine[] = [{ productId: '7', quantity: 1 }];
  const add = () => addGoods(before, { product: { productId: 'stock', sourceProductId, unitType }, planNum: { value: quantity } });
  if (fault) expect(add).toThrow(fault);
  else expect(add().at(-1)).toMatchObject({ productId: sourceProductId, quantity });
});

test.each([
  [undefined, '次品返工'],
  ['REPAIR', '返修'],
  ['SCRAP', undefined],
])('a task of the type %s is listed, and called: %s', (workType, name) =>
  expect(defectiveRepair.tabs[0]!.caption!({ billNo: '1', workType: workType as 'REPAIR' })).toEqual({ left: '1', right: name }),
);

const people = (count: number) => ({ value: Array.from({ length: count }, (_none, index) => ({ staffId: String(index) })) });

test('of four in each position the keepers are told first; drivers and maintenance come before them in what is sent', () => {
  const all = (count: number) => ({
    forklift: people(count),
    maintain: people(count),
    storage: people(count),
    qualityControl: people(count),
  });
  expect(() => dispatchBody(all(4))).toThrow('最多只能勾选3个保管');
  expect(() => dispatchBody({ ...all(3), forklift: people(4), maintain: people(4) })).toThrow('最多只能勾选3个叉车工');
  expect(dispatchBody(all(1)).dispatchs?.map((person) => person.type)).toEqual(['FORKLIFT', 'MAINTAIN', 'STORAGE', 'QUALITY_CONTROL']);
});

const scrap = (planNum: number, receiveNum: number, produceNum: number, unitType = 'Quantity_Unit'): DismantlingProduct => ({
  dismantlingProductId: String(planNum),
  planNum,
  receiveNum,
  produceNum,
  unitType,
});
const parts: WorkLine[] = [{ productId: '5', quantity: '9' }];

test.each([
  ['6', [scrap(20, 10, 4)], parts, 20],
  ['7', [scrap(20, 10, 4)], parts, '拆解量不能大于6'],
  ['0.2', [scrap(1, 0.3, 0.1, 'Weight_Unit')], parts, 1],
  ['2.5', [scrap(20, 10, 4)], parts, '大于零11位以下的正整数'],
  ['', [scrap(20, 10, 4)], parts, '拆解量不能为空'],
  ['6', [scrap(20, 10, 4)], [], '请先添加已拆解货品信息'],
  ['1', [scrap(20, 10, 10)], parts, '未出库'],
  ['1', [scrap(5, 5, 5)], parts, '可拆解量为0'],
  // Finished lines, and lines that were not issued yet, don't block the others.
  ['1', [scrap(5, 5, 5), scrap(8, 0, 0), scrap(12, 3, 0)], parts, 12],
])('%s are taken apart of %j', (produceNum, product, lines, result) => {
  const entry: DismantledEntry = { head: { produceNum: { value: produceNum } }, lines };
  const body = () => dismantledBody({ product }, entry);
  if (typeof result === 'string') expect(body).toThrow(result);
  else expect(body()).toMatchObject({ dismantlingProductId: String(result), produceNum, dtos: [{ productId: '5', planNum: '9' }] });
});

/** Issues all planned goods from the warehouses. */
function issueAll(number: unknown, stockType?: 'DEFECTIVE'): void {
  const plan = plans.find(({ sourceFromNumber }) => sourceFromNumber === number)!;
  const storageOutItemList = plan.storageOutPlanItemList.map(({ storageOutPlanItemId, sourceProductId, planCount }) => {
    const { placeId, batch: batchNo } = stocksOf(stockType).find(
      ({ productId, stock }) => productId === sourceProductId && stock >= planCount,
    )!;
    return { storageOutPlanItemId, placeId, batchNo, outPlanCount: planCount };
  });
  issue({ storageOutPlanId: plan.storageOutPlanId, storageOutItemList });
}

const awaited = (number: unknown) => documents.find(({ warehousingPlanSn }) => warehousingPlanSn === number);

test('defective goods are entered, get a group for the night, leave the warehouse and return to it', async () => {
  defectiveOrders.splice(0);
  open(VodidiProdReworkDefective, page);
  await press('新增');
  await press('货品信息 请选择');
  await tap(/闭门器/);
  await type('数量', '2');
  await tap('确定', -1);
  await tap('派工');
  await press('生产部门 请选择');
  await tap('生产部', -1);
  await tap('二车间');
  await tap('确定', -1);
  // This workshop has several teams, or one below it, so the team is still to be chosen.
  await screen.findByLabelText('班组 请选择');
  await press('生产部门 生产部 / 二车间');
  await tap('返修组', -1);
  await screen.findByLabelText('班组 返修组');
  const [order] = defectiveOrders;
  expect(order).toMatchObject({ tabValue: 'WAIT_DISPATCHED', products: [{ productId: '7207', planNum: '2' }] });

  const products = order!.products!.map(({ defectiveProductId }) => defectiveProductId!);
  const night = { date: { value: '2026-12-31' }, scheduling: { startTime: '23:30', endTime: '07:30' } };
  const dispatched = { ...dispatchBody(night), groupId: '50603', groupName: '返修组', products };
  expect(dispatched).toMatchObject({ startWorkTime: '2026-12-31 23:30', endWorkTime: '2027-01-01 07:30' });
  rework.vodidiProduction.defectiveDispatched(dispatched);
  const progress = () => floorTasks().find(({ billNo }) => billNo === order!.defectiveNo)?.tabValue;
  expect(progress()).toBe('DISPATCHED');
  issueAll(order!.defectiveNo, 'DEFECTIVE');
  expect(progress()).toBe('PRODUCE');
  const plan = awaited(order!.defectiveNo)!;
  const items = plan.items.map(({ storageInputPlanItemId, planQuantity: qualifiedQuantity }) => ({
    storageInputPlanItemId,
    qualifiedQuantity,
    warehouseId: '8001010101',
  }));
  receive({ ...plan, items });
  expect(progress()).toBe('CLOSED');
});

test('what comes out of scrap waits for its inspector, and no more is taken apart than has left the warehouse', () => {
  const task = dismantlings.find(({ tabValue, isStart }) => tabValue === 'WAIT_DISPATCHED' && isStart)!;
  const { dispatched, dismantling, dismantlingDetail } = rework.vodidiProduction;
  dispatched({ products: task.productBOS!.map(({ dismantlingProductId }) => dismantlingProductId) });
  const read = () => dismantlingDetail({ dismantlingId: task.dismantlingId });
  const step = (produceNum: string) =>
    dismantledBody(read(), { head: { produceNum: { value: produceNum } }, lines: [{ productId: '7211', quantity: '40' }] });
  expect(() => step('1')).toThrow('未出库');
  issueAll(task.dismantlingNo);
  const first = step('5');
  dismantling(first);
  expect(waitingGoods('dismantled')).toContainEqual(expect.objectContaining({ businessNo: task.dismantlingNo }));
  expect(() => dismantling({ ...first, produceNum: '8' })).toThrow('拆解量不能大于出库量');
});

test('whoever is refused reads how much a colleague has left to be taken apart', async () => {
  const { dismantlingId, product } = dismantlings.find((task) => task.product?.some(({ produceNum }) => produceNum === '4.5'))!;
  open(VodidiProdTaskDismantlingDetail, { ...page, dismantlingId, tabValue: 'DISPATCHED' });
  await tap('拆解');
  await screen.findByText('5.5千克');
  product![1]!.produceNum = 7.5;
  await type('拆解量', '5');
  await press('拆出货品 请选择');
  await tap(/抛光砖/);
  await type('数量', '2');
  await tap('确定', -1);
  await screen.findByText('拆解量不能大于出库量');
  await screen.findByText('2.5千克');
  await readRefusal();
  await tap('确定', -1);
  await screen.findByText('拆解量不能大于2.5');
});
