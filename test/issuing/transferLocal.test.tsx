import { fireEvent, screen } from '@testing-library/react-native';
import React from 'react';
import type { LocalTransferItem } from '@/api/records/issuing/localTransfers';
import type { Choice } from '@/components/picker/choice';
import { ungranted } from '@/components/page/permissions';
import { Toast } from '@/core/overlay/Toast';
import type { BatchStock } from '@/stock/outbound/stock';
import { LineDialog } from '@/screens/vodidi/issuing/transferLocal/LineDialog';
import { addMove, type Move, toMovedItem } from '@/screens/vodidi/issuing/transferLocal/moves';
import { VodidiStorageTransferLocal, VodidiStorageTransferLocalDetail } from '@/screens/vodidi/issuing/transferLocal/transferLocalScreens';
import { localTransfers } from '../../server/handlers/issuing/transferLocal';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { remoteTransfers } from '../../server/handlers/issuing/transferRemote';
import { stock } from '../../server/handlers/stock';
import { plans } from '../../server/world/issuing/transferLocal';
import { connectStandIn, open, press, tap } from '../standIn';

afterEach(() => Toast.hide());

const place = (value: string, stock = 10): Choice => ({ label: `A区 / 01架 / ${value}`, value: [{ value: 'A' }, { value, stock }] });
const drivers = (...names: string[]): Choice => ({ value: names.map((label) => ({ label, value: label })) });

const entry = (quantity: string, out = place('1'), into = place('9'), who = drivers('许大勇'), batchNo?: BatchStock) => ({
  moveNumber: { value: quantity },
  outLocation: out,
  inLocation: into,
  staffName: who,
  batchNo,
});

const pieces: LocalTransferItem = { unitType: 'Quantity_Unit', planQuantity: 10, remainingQuantity: 10 };
const numbered: BatchStock[] = [
  { batch: 'B1', stock: 6 },
  { batch: 'B2', stock: 4 },
];

type Entry = ReturnType<typeof entry>;

test.each<[string, LocalTransferItem, BatchStock[], Entry[], string | number[]]>([
  ['more than was planned', pieces, [], [entry('11', place('1', 20))], '移库量不能大于计划量'],
  ['more than remains', { ...pieces, remainingQuantity: 4 }, [], [entry('5', place('1', 6))], '移库量不能大于剩余计划量：4'],
  ['more than lies there', { ...pieces, remainingQuantity: 4 }, [], [entry('5', place('1', 3))], '移库量不能大于仓库库存量3'],
  ['half a piece', pieces, [], [entry('1.5')], '移库量输入格式不正确'],
  ['half a kilogram', { ...pieces, unitType: 'Weight_Unit' }, [], [entry('0.5')], [0.5]],
  ['without the batch', pieces, numbered, [entry('1')], '有批号的库存，请选择批号移库'],
  ['what has no batch', pieces, [...numbered, { stock: 2 }], [entry('2')], [2]],
  ['more than the batch has', pieces, numbered, [entry('5', place('1'), place('9'), drivers(), numbered[1])], '移库量不能大于仓库库存量4'],
  // The location also holds other grades.
  ['more than there is of the grade', pieces, [{ stock: 2 }], [entry('3')], '移库量不能大于仓库库存量2'],
  ['the same way again', pieces, [], [entry('3'), entry('2')], [5]],
  ['with another driver', pieces, [], [entry('3'), entry('2', place('1'), place('9'), drivers('韩磊'))], [3, 2]],
  ['from three locations', pieces, [], [entry('3'), entry('2', place('2')), entry('1', place('3'))], [3, 2, 1]],
  [
    'more than remains, in two goes',
    { ...pieces, remainingQuantity: 4 },
    [],
    [entry('3'), entry('2', place('2'))],
    '移库量不能大于剩余计划量：4',
  ],
  [
    'more than lies there, in two goes',
    pieces,
    [],
    [entry('3', place('1', 4)), entry('2', place('1', 4), place('8'))],
    '移库量不能大于仓库库存量4',
  ],
])('moving %s', (_case, item, batches, entries, result) => {
  const move = (): Move[] => entries.reduce<Move[]>((moves, values) => addMove(item, moves, { ...values, batches }), []);
  if (typeof result === 'string') expect(move).toThrow(result);
  else expect(move().map(({ quantity }) => quantity)).toEqual(result);
});

test('lines of the same goods share what a location holds', () => {
  const others = addMove(pieces, [], entry('7'));
  expect(addMove(pieces, [], entry('3'), others)).toMatchObject([{ quantity: 3 }]);
  expect(() => addMove(pieces, [], entry('4'), others)).toThrow('移库量不能大于仓库库存量10');
});

test('a place is sent with the first stroke of its name taken out', () => {
  const [move] = addMove(pieces, [], entry('1'));
  expect(toMovedItem({ warehouseTransferProductId: '7' }, move!)).toMatchObject({
    warehouseTransferProductId: '7',
    batch: null,
    warehouseOutId: '1',
    warehouseOutName: 'A区 01架 / 1',
    dispatches: [{ type: 'FORKLIFT', staffId: '许大勇' }],
  });
});

test('goods move location by location, and what is left can follow', async () => {
  connectStandIn([localTransfers, stock, receiving]);
  const { warehouseTransferId } = plans.find(({ items }) => items?.some(({ gradeProductId }) => gradeProductId))!;
  open(VodidiStorageTransferLocalDetail, {
    warehouseTransferId,
    tabValue: 'APPROVED',
    authorityId: 1,
    pointList: [{ authorityName: '修改', authorityNum: 2 }],
  });
  await tap('移库');
  await tap('确定');
  await screen.findByText('请先添加移库数据');
  // Presses the second of two lines that differ only in their length.
  await press(/^镀锌钢管 DN25.*去移库$/, 1);
  await press(/^移出库位/);
  for (const name of ['A区', '01架', '01位']) await tap(name);
  await screen.findByDisplayValue('40');
  fireEvent.changeText(screen.getByLabelText('移库量'), '15');
  await press(/^移入库位/);
  for (const name of ['B区', '02架', '03位']) await tap(name);
  await tap('确定', -1);
  await screen.findByText('去修改');
  await tap('确定');
  await screen.findByText(/剩余量：25/);
});

test.each([
  ['the list', VodidiStorageTransferLocal],
  ['a detail that was left open', VodidiStorageTransferLocalDetail],
])('what a colleague has moved meanwhile is not offered again on %s', async (_case, Screen) => {
  connectStandIn([localTransfers, stock, receiving]);
  const place = plans.findIndex(({ status, items: [line] = [] }) => status === 'APPROVED' && line?.remainingQuantity);
  const plan = plans[place]!;
  const [line, ...others] = plan.items!;
  const pointList = [{ authorityName: '修改', authorityNum: 2 }];
  open(Screen, { authorityId: 1, pointList, warehouseTransferId: plan.warehouseTransferId, tabValue: 'APPROVED' });
  if (Screen === VodidiStorageTransferLocal) await tap('待移库');
  await screen.findAllByText('移库');
  const left = Number(line!.remainingQuantity) - 1;
  plans[place] = { ...plan, items: [{ ...line, remainingQuantity: left }, ...others] };
  const { now } = Date;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 60_000);
  await tap('移库', 0);
  await screen.findAllByText('去移库');
  screen.getAllByText(new RegExp(`剩余量：${left}\\b`));
  expect(screen.queryByText(new RegExp(`剩余量：${left + 1}\\b`))).toBeNull();
  clock.mockRestore();
  await tap('返回');
});

test('a location whose batches are unknown has to be chosen again', async () => {
  const failing = {
    vodidiStorage: {
      getCanInventoryLossBatchStock: () => {
        throw '网络异常';
      },
    },
  };
  connectStandIn([failing, localTransfers, stock]);
  const onSubmit = jest.fn();
  const from = [{ label: 'A区', value: '1', stock: 10 }];
  open(() => <LineDialog item={pieces} places={{ from, to: from }} rel={ungranted} moves={[]} onSubmit={onSubmit} close={jest.fn()} />);
  await press(/^移出库位/);
  await tap('A区');
  await screen.findByText('网络异常');
  await screen.findByLabelText('移出库位 请选择');
});

test('an automatic warehouse takes good ones, whatever their grade', async () => {
  // The list behind the form is empty, so its rows can't be mistaken for the form's choices.
  const nothing = { vodidiStorage: { warehouseTransferListSearch: () => ({ records: [], total: 0 }) } };
  connectStandIn([nothing, localTransfers, remoteTransfers]);
  open(VodidiStorageTransferLocal, { authorityId: 1, pointList: [{ authorityName: '新增', authorityNum: 2 }] });
  await press('新增');
  await press(/^商品信息/);
  await screen.findByText('请先选择移出仓');
  await press(/^移出仓/);
  await tap('成品仓');
  await press(/^移入仓/);
  await tap('立体仓');
  await press(/^商品信息/);
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, '镀锌钢管');
  await tap(/宏图 镀锌钢管/);
  await screen.findByText('合格品');
  expect(screen.queryByText('等级/分组')).toBeNull();
  expect(Number(screen.getByLabelText('数量').props['value'])).toBeGreaterThan(0);
});

test('what goes to a warehouse without locations goes to the warehouse itself', async () => {
  connectStandIn([localTransfers, stock, receiving]);
  const { warehouseTransferId } = plans.find(({ warehouseInputName }) => warehouseInputName === '临时仓')!;
  const pointList = [{ authorityName: '修改', authorityNum: 2 }];
  open(VodidiStorageTransferLocalDetail, { warehouseTransferId, tabValue: 'APPROVED', authorityId: 1, pointList });
  await tap('移库');
  await press(/^抛光砖.*去移库$/);
  await press(/^移入库位/);
  await tap('临时仓', -1);
  await screen.findByLabelText('移入库位 临时仓');
});

test('a plan that is changed keeps its goods, whatever inspectors have found', async () => {
  connectStandIn([localTransfers, remoteTransfers, stock, receiving]);
  const plan = plans.find(({ status }) => status === 'PENDING')!;
  plan.items = [...plan.items!, { ...plan.items![0], planQuantity: 7, stockType: 'SCRAP' }];
  const kept = plan.items.map(({ planQuantity, stockType }) => [Number(planQuantity), stockType]);
  open(VodidiStorageTransferLocalDetail, { warehouseTransferId: plan.warehouseTransferId, tabValue: 'PENDING' });
  await tap('修改');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(plan.items.map(({ planQuantity, stockType }) => [Number(planQuantity), stockType])).toEqual(kept);
});
