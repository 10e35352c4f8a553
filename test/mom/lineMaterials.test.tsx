import { act, screen, waitFor } from '@testing-library/react-native';
import type { CollectedItem } from '@/api/records/mom/collections';
import type { FeedingLine } from '@/api/records/mom/feeding';
import type { ShelfItem } from '@/api/records/mom/shelves';
import { readPage } from '@/components/list/readPage';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { addCollected, changedCollection, collectionBody } from '@/screens/mom/operations/collection/collected';
import { MomProductionUnqualifiedCollect } from '@/screens/mom/operations/collection/collectionScreens';
import { MomProductionFeeding, MomProductionFeedingDetail } from '@/screens/mom/operations/feeding/feedingScreens';
import { feedByHand, fedQuantity, feedFromPack, lineOf, plannedRest } from '@/screens/mom/operations/feeding/feeds';
import { batchesOf } from '@/screens/mom/operations/loading/batches';
import { MomScanUnloading } from '@/screens/mom/operations/loading/loadingScreens';
import { placeText, transferred } from '@/screens/mom/operations/shelves/shelving';
import { momCollections } from '../../server/handlers/mom/collection';
import { momFeedingPlans } from '../../server/handlers/mom/feeding';
import { momRework } from '../../server/handlers/mom/rework';
import { momStationLoadings } from '../../server/handlers/mom/loading';
import { collections, findBox, review } from '../../server/world/mom/collection';
import { loadingRecords } from '../../server/world/mom/loading';
import { connectStandIn, open, outcome, pick, pointsOf, press, readRefusal, tap, type } from '../standIn';

afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
});

const share = (id: string, planUse: number, alreadyUse: number) => ({
  feedingManagementId: `M${id}`,
  feedingManagementItemId: id,
  planUse,
  alreadyUse,
});

test.each<[planUse: number, alreadyUse: number, quantity: number, proposed: string, byHand: number, byScan: number, orders: string[]]>([
  [10, 4, 6, '6', 0, 0, ['b']],
  [0.3, 0.1, 0.3, '0.2', 0.1, 0.1, ['b']],
  // An earlier surplus counts only for packs. After that, all orders share the new material.
  [10, 12, 3, '0', 3, 5, ['a', 'b']],
])('of a plan of %p with %p used, feeding %p', (planUse, alreadyUse, quantity, proposed, byHand, byScan, orders) => {
  const line: FeedingLine = { planUse, alreadyUse, orderSnInfoDtoList: [share('a', 1, 2), share('b', 3, 3)] };
  expect(plannedRest(line)).toBe(proposed);
  expect(feedByHand(line, quantity)).toMatchObject({ overUse: byHand, feedingManagementIdItemList: orders });
  const pack = { barcodeNum: 'YL1', materialId: '1', unitName: '千克', oldUnitName: '公斤', packagingCode: '袋', quantity: 25 };
  const scanned = feedFromPack(line, pack, quantity);
  expect(scanned).toMatchObject({ overUse: byScan, quantity, unitName: '公斤', packageInfo: '0千克/袋', scanMaterialId: '1' });
});

test('a record counts its own material alone, for all of its orders', () => {
  const used = (materialName: string, planUse: number, alreadyUse: number) => ({ materialName, planUse, alreadyUse });
  const record = { materialName: '釉料', feedingManagementItemDtoList: [used('釉料', 10, 4), used('釉料', 5, 0), used('高岭土', 80, 0)] };
  expect(lineOf(record)).toMatchObject({ planUse: 15, alreadyUse: 4 });
});

test('material is fed where it was begun, and what a colleague was faster with is refused', async () => {
  connectStandIn([momFeedingPlans]);
  const {
    records: [row],
  } = momFeedingPlans.momProduction.getFeedingManagementPage({ feedingState: 'TO_BEGIN' });
  open(MomProductionFeedingDetail, { ...row, tabValue: 'TO_BEGIN', pointList: pointsOf(['查询', '停启用及审批']) });
  await tap('开始');
  await tap('确认');
  await tap('投料');
  await screen.findByLabelText('投料量');
  momFeedingPlans.momProduction.feedingByManual({ ...feedByHand(row!, 100) });
  await type('投料量', '30');
  await tap('确定');
  await screen.findByText('投料量已变更，请核对后再投料');
  await readRefusal();
  await tap('确定');
  await screen.findByText('总投料量超过10千克，是否继续投料');
});

test('whoever feeds from the list begins with what colleagues have left, and feeds its row', async () => {
  const feed = jest.spyOn(momFeedingPlans.momProduction, 'feedingByManual');
  const { getFeedingManagementRecordPage: recordOf } = momFeedingPlans.momProduction;
  // A feeding record has an id of its own, which isn't that of the list's row.
  const records = { momProduction: { getFeedingManagementRecordPage: (asked: any) => ({ ...recordOf(asked), id: '1' }) } };
  connectStandIn([records, momFeedingPlans]);
  open(MomProductionFeeding, { pointList: pointsOf(['查询', '停启用及审批']) });
  await tap('进行中');
  await screen.findAllByText('投料');
  const [row] = momFeedingPlans.momProduction.getFeedingManagementPage({ feedingState: 'TO_BE_FED' }).records;
  momFeedingPlans.momProduction.feedingByManual(feedByHand(row!, 7));
  await tap('投料');
  expect((await screen.findByLabelText('投料量')).props.value).toBe(String(Number(plannedRest(row!)) - 7));
  await tap('确定');
  await waitFor(() => expect(feed).toHaveBeenLastCalledWith(expect.objectContaining({ id: row!.id, mainId: row!.id }), expect.anything()));
});

test('what was fed whole waits to be closed, also where its record does not say so', async () => {
  const {
    records: [row],
  } = momFeedingPlans.momProduction.getFeedingManagementPage({ feedingState: 'TO_BE_FED' });
  const list = { records: [{ ...row, tabValue: 'HAS_FED' as const }] };
  connectStandIn([{ momProduction: { getFeedingManagementPage: () => list } }, momFeedingPlans]);
  const navigate = open(MomProductionFeeding, { pointList: pointsOf(['查询', '停启用及审批']) });
  await tap('进行中');
  await tap(row!.productName!, -1);
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const [, route] = navigate.mock.calls[0];
  screen.unmount();
  open(MomProductionFeedingDetail, route);
  await screen.findByText('结案');
  expect(screen.queryByText('扫码投料')).toBeNull();
});

test.each<[text: string, unitType: string, taken: unknown]>([
  ['8.5', 'Weight_Unit', 8.5],
  ['8.6', 'Weight_Unit', '投料量不能大于物料剩余量8.5千克'],
  ['1,5', 'Weight_Unit', '投料量大于零11位以下的数字(最多六位小数)'],
  ['1.5', 'Quantity_Unit', '投料量大于零11位以下的正整数'],
])('of a pack with 8.5 left, %p by %s', (text, unitType, taken) => {
  expect(outcome(() => fedQuantity(text, unitType, 8.5, '千克'))).toBe(taken);
});

test.each<[item: ShelfItem, text: string, taken: string]>([
  [{ unitType: 'Quantity_Unit', quantity: 12 }, '12', '12'],
  [{ unitType: 'Quantity_Unit', quantity: 12 }, '13', '数量不能超过当前存量'],
  [{ unitType: 'Quantity_Unit' }, '01', '数量请输入正整数'],
  [{ unitType: 'Weight_Unit', quantity: undefined }, '12.3456', '12.3456'],
  [{ unitType: 'Weight_Unit' }, '1.23456', '数量大于零11位以下的数字(最多4位小数)'],
  [{ unitType: 'Weight_Unit' }, '123456789012', '数量大于零11位以下的数字(最多4位小数)'],
  [{}, ' ', '数量不能为空'],
])('from a shelf with %p, %p leaves', (item, text, taken) => {
  expect(outcome(() => transferred(item, { quantity: { value: text } }, item.quantity))).toBe(taken);
});

test('a place without a layer still has a name', () => {
  expect(placeText({ layerNumber: 2, warehouseLocation: 7 })).toBe('2层 007号');
  expect(placeText({})).toBe('0层 00-号');
});

test('what one person has made badly in a procedure is one entry, and each number stands in the box once', () => {
  const polishing = { procedureName: '抛光', procedureNo: 'GX-2' };
  const maker = { groupName: { groupId: '1' }, procedureName: polishing, staffName: { staffName: '蒋春生' } };
  const numbers = (...texts: string[]) => ({ ...maker, sortNo: { value: texts.map((sortNo) => ({ sortNo })) } });
  const first = addCollected([], numbers('A1', 'A2'), {});
  const elsewhere = { ...numbers('A2', 'A3'), staffName: { staffName: '陈静' } };
  expect([numbers('A2', 'A3'), elsewhere].map((entry) => outcome(() => addCollected(first, entry, {})))).toEqual(['A2已添加', 'A2已添加']);
  const lines = addCollected(first, numbers('A3'), {});
  expect(lines).toHaveLength(1);
  expect(addCollected(lines, { ...maker, number: { value: '1' } }, {})).toHaveLength(2);
  const others = [{ staffName: { staffName: '陈静' } }, { procedureName: { ...polishing, procedureNo: 'GX-3' } }];
  const counted = others.reduce((entries, other) => addCollected(entries, { ...maker, ...other, number: { value: '1' } }, {}), lines);
  const body = collectionBody({ head: { collectSn: { value: ' HZ1 ' } }, lines: counted });
  expect(body).toMatchObject({ collectSn: 'HZ1', sumCollectQuantity: 5 });
  expect(body.prodRejectsCollectItemDtoList[0]?.prodRejectsCollectSortDtoList).toEqual([
    { sortNo: 'A1' },
    { sortNo: 'A2' },
    { sortNo: 'A3' },
  ]);
});

test('an entry that is taken out and entered again with another quantity keeps its order and what was found', () => {
  const made = { groupId: '1', procedureName: '抛光', staffName: '蒋春生' };
  const cracked = { ...made, id: '1', manufactureOrderId: 'Z1', selfInspectionJudgment: '裂纹', collectQuantity: 5 };
  const chipped = { ...made, id: '2', manufactureOrderId: 'Z2', selfInspectionJudgment: '缺角', collectQuantity: 2 };
  const maker = { groupName: { groupId: '1' }, procedureName: { procedureName: '抛光' }, staffName: { staffName: '蒋春生' } };
  const enter = (items: CollectedItem[], text: string, productId = '7') => {
    const box = { productId: '7', prodRejectsCollectItemDtoList: [cracked, chipped] };
    return addCollected(items, { ...maker, number: { value: text } } as never, { productName: { productId } as never }, box);
  };
  const corrected = enter([chipped], '4');
  expect(corrected).toEqual([chipped, { ...cracked, collectQuantity: 4 }]);
  expect(enter(corrected, '1')).toEqual([{ ...chipped, collectQuantity: 3 }, corrected[1]]);
  expect(enter([], '1', '8')).toEqual([{ ...made, collectQuantity: 1 }]);
  // Its pieces were counted, and are now chosen by their numbers.
  const numbered = { ...maker, sortNo: { value: [{ sortNo: 'A1' }] } } as never;
  const box = { productId: '7', prodRejectsCollectItemDtoList: [cracked] };
  expect(addCollected([], numbered, { productName: { productId: '7' } as never }, box)).toEqual([
    { ...cracked, collectQuantity: 1, prodRejectsCollectSortDtoList: [{ sortNo: 'A1' }] },
  ]);
});

test('a team with one procedure and one worker leaves only its pieces to be chosen', async () => {
  const product = { productId: '7006', productName: '角磨机' };
  const offered = { momProduction: { selectCollectProductName: () => ({ records: [product], current: 1, pages: 1, total: 1 }) } };
  connectStandIn([offered, momCollections, momRework]);
  open(MomProductionUnqualifiedCollect, { pointList: pointsOf(['查询', '新增']) });
  await screen.findByText('HZ2001');
  await press('新增');
  await type('周转箱编号', 'HZ3001');
  await press('产品名称 请选择');
  await pick('角磨机');
  await press('生产班组 请选择');
  await pick('返修组');
  await press('序列号 请选择');
  await tap('P7006-002');
  await tap('确定(1)');
  await tap('确定', -1);
  await waitFor(() => expect(collections[0]).toMatchObject({ collectSn: 'HZ3001', items: [{ collectQuantity: 1, staffName: '程小龙' }] }));
});

test('whoever adds to a box finds what colleagues have put into it since', async () => {
  connectStandIn([momCollections, momRework]);
  open(MomProductionUnqualifiedCollect, { pointList: pointsOf(['查询', '修改']) });
  await screen.findByText('HZ2001');
  const box = findBox('HZ2001');
  box.items.push({ ...box.items[0]!, id: 'N1', staffId: '637', staffName: '蒋春生' });
  await tap('修改', collections.indexOf(box));
  await screen.findByText('蒋春生');
  box.items.pop();
});

test('of a box that two people change at once, both their entries stay, but not the same one twice', () => {
  const made = (staffName: string, collectQuantity: number, id?: string) => ({ id, staffName, collectQuantity });
  const box = (...items: CollectedItem[]) => ({ id: '9', productId: '7', prodRejectsCollectItemDtoList: items });
  const [first, second] = [made('陈静', 2, '1'), made('程小龙', 1, '2')];
  const changed = (lines: CollectedItem[], now: CollectedItem[], productId = '7') =>
    outcome(() => changedCollection(box(first, second), { head: { productName: { productId } as never }, lines }, box(...now)));
  const colleague = made('蒋春生', 4, '3');
  const own = made('王芳', 3);
  expect(changed([made('陈静', 5, '1'), own], [first, second, colleague])).toMatchObject({
    sumCollectQuantity: 12,
    prodRejectsCollectItemDtoList: [colleague, { staffName: '陈静', collectQuantity: 5 }, own],
  });
  const refused = '该周转箱的内容已有变化，请返回核对后重新添加';
  expect(changed([first, second, own], [first, second, { ...own, id: '4' }])).toBe(refused);
  expect(changed([first], [first, { ...second, collectQuantity: 6 }])).toBe(refused);
  expect(changed([own], [first, second, colleague], '8')).toBe(refused);
});

test('what a review decides about a box opens by itself, once all of it was reviewed', async () => {
  connectStandIn([momCollections]);
  const [first, ...others] = findBox('HZ2002').items;
  review(first!.id, [
    { rejectsApprovalResult: 'REWORK', approveQuantity: 1 },
    { rejectsApprovalResult: 'SCRAP', approveQuantity: 1 },
  ]);
  expect(outcome(() => momCollections.momProduction.cancelRejectsCollect({ id: first!.id }))).toBe('该收集已审理，请刷新列表');
  for (const { id, collectQuantity } of others) review(id, [{ rejectsApprovalResult: 'REFORM', approveQuantity: collectQuantity }]);
  const navigate = open(MomProductionUnqualifiedCollect, { pointList: pointsOf(['查询']) });
  await tap('已审理');
  await press('查看报废 1片');
  const opened = { rejectsApprovalResult: 'SCRAP', approveQuantity: 1, path: 'MomProductionUnqualifiedCollect' };
  expect(navigate).toHaveBeenCalledWith('MomProductionUnqualifiedCollectDetail', expect.objectContaining(opened));
});

test('after an entry the next one begins empty, and a batch that was typed can be chosen where there is no other', async () => {
  connectStandIn([{ momScan: { getBatchNo: () => undefined } }, momStationLoadings]);
  open(MomScanUnloading, { pointList: pointsOf(['查询', '新增']) });
  const count = loadingRecords.length;
  await press('下料', -1);
  await press('来源单号 请选择');
  expect(await screen.findByText('请先选择制令单号')).toBeTruthy();
  await press('生产线名称 请选择');
  await pick('一号线');
  await press('制令单号 请选择');
  await pick(/^ZL/);
  await press('来源单号 请选择');
  await pick(/0011$/);
  expect(await screen.findByText('仿古砖 800×800')).toBeTruthy();
  await press('类型 请选择');
  await tap('合格品');
  await press('工位 请选择');
  await pick('2号工位');
  await press('批次 请选择');
  await press('新增');
  await type('批次', 'H01');
  await tap('确定', -1);
  await pick('H01');
  await tap('继续');
  expect(await screen.findByText('产量不能为空')).toBeTruthy();
  await type('产量', '12.5');
  await tap('继续');
  await screen.findByLabelText('生产线名称 请选择');
  expect(loadingRecords).toHaveLength(count + 1);
  expect(loadingRecords[0]).toMatchObject({ batchNo: 'H01', productionQuantity: '12.5', sortNo: 'P7002-001', productId: '7002' });
  expect(screen.getByLabelText('产量').props['value']).toBe('');

  const offered = async (productId: string) => readPage(await batchesOf(() => ({ productId }))({ pageIndex: 1 })).rows;
  expect(await offered('7002')).toEqual([{ label: 'H01', value: 'H01' }]);
  expect(await offered('7003')).toEqual([]);
  // Somebody else takes the phone.
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'wangfang' } });
  expect(await offered('7002')).toEqual([]);
});
