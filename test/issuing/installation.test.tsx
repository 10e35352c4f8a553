import { fireEvent, screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { type Goods, pickingFault } from '@/screens/vodidi/issuing/installation/pickedGoods';
import { used } from '@/screens/vodidi/issuing/installation/ProjectCloseDialog';
import { addLine, type EnteredGoods, projectBody } from '@/screens/vodidi/issuing/installation/projectLines';
import { VodidiStockoutInstall } from '@/screens/vodidi/issuing/stockOutScreens';
import { installationProjects } from '../../server/handlers/issuing/installation';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { stock } from '../../server/handlers/stock';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { plans, records } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([installationProjects, receiving, organization, stock, stockOut]));
afterEach(() => Toast.hide());

const elsewhere = { placeId: '2', warehouseName: '', quantity: 6, sourceProductId: 'other' };
const kilos: Goods = { remainingStockOutCount: 10, unitType: 'Weight_Unit' };
/** 10 pieces are 3.6 square metres. */
const tiles: Goods = { unitType: 'Quantity_Unit', convertRatio: 0.36, convertPlanNum: 36, convertOutPlanCount: 3.6 };
const format = '请输入正确格式的数量（固定资产为正整数，其余至多四位小数）';

it.each<[string, Goods, string, Parameters<typeof pickingFault>[2], string | undefined]>([
  ['no quantity', kilos, '0', {}, format],
  ['the whole rest of a location', kilos, '1.123456', { stock: 1.123456 }, undefined],
  ['half an asset', { ...kilos, subjectName: '固定资产' }, '0.5', {}, format],
  ['half a piece', { ...kilos, unitType: 'Quantity_Unit' }, '0.5', {}, '出库量请输入正整数'],
  ['a locked location, before its stock', kilos, '5', { isLock: true, stock: 1 }, '该仓库已锁定，不能出库'],
  ['more than is planned beside other locations', kilos, '4.5', { stock: 90 }, '出库量不能大于剩余计划量：4'],
  ['more than is there', kilos, '3', { stock: 2.5 }, '出库量不能大于剩余库存量：2.5'],
  ['what another product leaves there', kilos, '2.5', { warehouseId: '2', stock: 2.5 }, undefined],
  ['a location whose stock is unknown', kilos, '4', {}, undefined],
  ['the stock in the second unit', tiles, '3.7', { stock: 10 }, '出库量不能大于剩余库存量：3.600000'],
  ['whole second units only', { ...tiles, convertUnitType: 'Quantity_Unit' }, '4', { stock: 10 }, '出库量不能大于剩余库存量：3'],
  ['a second unit without stock', tiles, '1', {}, '出库量不能大于剩余库存量：0.000000'],
])('issuing %s', (_what, goods, quantity, place, fault) => {
  expect(pickingFault(goods, quantity, place, goods === kilos ? [elsewhere] : [])).toBe(fault);
});

const entered = (value: string, number: string, unitType = 'Weight_Unit'): EnteredGoods => ({
  product: { value, label: '瓷砖胶', unitType },
  number: { value: number },
});

it.each<[string, EnteredGoods, string | undefined]>([
  ['a part of a kilo', entered('2', '0.5'), undefined],
  ['too many decimals', entered('2', '1.23456'), '允许输入数字(可保留四位小数)'],
  ['no pieces', entered('2', '0', 'Quantity_Unit'), '允许输入大于零的整数'],
  ['the same goods again', entered('1', '3'), '请勿重复添加'],
])('asking for %s', (_what, goods, fault) => {
  const lines = addLine([], entered('1', '2'));
  if (fault) expect(() => addLine(lines, goods)).toThrow(fault);
  else expect(projectBody({ lines: addLine(lines, goods) }, 7).outItemList).toMatchObject([{ planCount: 2 }, { planCount: 0.5 }]);
});

it('what a closed project has used is rounded half up', () => {
  expect(used({ planCount: 10, remainingStockOutCount: 2.5 }).value).toBe('8');
});

const pointList = pointsOf(['查询', '新增', '修改', '停启用']);

it('goods leave from several locations of the warehouse that was chosen last', async () => {
  const [tilesLine] = plans.find(({ sourceType }) => sourceType === 'PROJECT_INSTALLATION')!.storageOutPlanItemList;
  open(VodidiStockoutInstall, { authorityId: 7, pointList });
  await tap('待出库');
  await tap('出库');
  await press(/^仓库名称/);
  await tap('原材料仓');
  await press(/^商品信息/);
  fireEvent.changeText(await screen.findByLabelText(/^抛光砖 600×600.*出库量$/), '5');
  await press(/^仓库位置/);
  for (const place of ['A区', '02架', '01位']) await tap(place);
  await tap('确定', -1);
  await screen.findByText('该仓库已锁定，不能出库');
  await tap('返回', -1);

  // The line is removed only if the user confirms it.
  for (const answer of ['取消', '确认']) {
    await press('仓库名称 原材料仓');
    await tap('成品仓');
    await tap(answer);
  }
  await press(/^商品信息/);
  // A refused line isn't added before it is corrected.
  await press(/^仓库位置/);
  for (const place of ['A区', '01架', '01位']) await tap(place);
  fireEvent.changeText(screen.getByLabelText(/^抛光砖 600×600.*出库量$/), '999');
  await press(/^抛光砖 600×600.*从多个位置出库$/);
  await screen.findByLabelText(/^出库量/);
  await tap('确定', -1);
  await screen.findByText('出库量不能大于剩余计划量：60');
  fireEvent.changeText(screen.getByLabelText(/^出库量/), '20');
  await press('添加');
  fireEvent.changeText(screen.getByLabelText(/^出库量/), '40');
  await press(/^仓库位置/, -1);
  for (const place of ['B区', '03架', '04位']) await tap(place);
  await press('添加');
  for (const sign of ['成品仓 B区 03架 04位 × 40片', '已添加', '操作成功']) {
    await tap('确定', -1);
    await screen.findByText(sign);
  }
  expect(tilesLine).toMatchObject({ outPlanCount: 60, remainingStockOutCount: 0 });
  expect(records[0]!.storageOutItemList.map(({ placeId, outPlanCount }) => [placeId, outPlanCount])).toEqual([
    ['8001010101', 20],
    ['8001020304', 40],
  ]);
});
