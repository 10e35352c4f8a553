import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { Toast } from '@/core/overlay/Toast';
import { VodidiStockinCommodity, VodidiStockinProduce } from '@/screens/vodidi/receiving/stockInScreens';
import { organization } from '../../server/handlers/organization';
import { receivingProduction } from '../../server/handlers/receiving/production';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { documents, receive } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([receiving, receivingProduction, organization]));
afterEach(() => Toast.hide());

/** Opens the first product of the first plan: 2400 tiles. */
async function openTiles(): Promise<void> {
  open(VodidiStockinProduce);
  await tap('入库');
  await press(/^仓库名称/);
  await pick('成品仓');
  await press(/^货品信息/);
  await press(/^抛光砖 600×600/);
}

async function place(area: string): Promise<void> {
  await press(/^库区/);
  await pick(area);
  await press(/^库位/);
  await pick('01架');
}

test('materials are picked for what comes in, not for the whole plan', async () => {
  await openTiles();
  await type(/^入库量/, '1000');
  await place('A区');
  await press(/^自动领料/);
  await screen.findByText('领料量：500千克');
  await press(/^普通硅酸盐水泥.*去指定$/);
  await tap('确定', -1);
  await screen.findByText('使用量：500千克');
  await tap('确定', -1);
  // Another line uses more material.
  await type(/^入库量/, '200');
  await place('B区');
  await tap('确定', -1);
  await screen.findByText('入库量已改变，请重新指定自动领料仓库');
});

test('another warehouse drops what was placed only if the user says so', async () => {
  await openTiles();
  await place('A区');
  await tap('确定', -1);
  await tap('确定', -1);
  const change = async (): Promise<void> => {
    await press(/^仓库名称/);
    // The other warehouse takes all goods, but the entered lines lie in the first one.
    await pick('原材料仓');
    await screen.findByText(/^更换仓库后/);
  };
  await change();
  // The phone's back key doesn't answer the question.
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(screen.getByLabelText('仓库名称 成品仓')).toBeOnTheScreen();
  expect(screen.getByText('去修改')).toBeOnTheScreen();
  await change();
  await tap('确认');
  await press('仓库名称 原材料仓');
  expect(screen.queryByText('去修改')).toBeNull();
});

test('a clerk answers for one warehouse, and comes back with it', async () => {
  open(VodidiStockinProduce);
  await tap('入库');
  const choose = async (warehouse: string): Promise<void> => {
    await press(/^仓库名称/);
    await pick(warehouse);
  };
  await choose('成品仓');
  await press(/^仓管员/);
  await pick('宋玉兰 ZH0021');
  await choose('原材料仓');
  await screen.findByLabelText(/^仓管员 请选择/);
  await choose('成品仓');
  await screen.findByLabelText('仓管员 宋玉兰 ZH0021');
});

test('what a colleague has put away is not offered again, neither at first nor after a refusal', async () => {
  open(VodidiStockinCommodity, { tabIndex: '已到货' });
  await screen.findAllByText('派工');
  const inboundCategory = 'COMMODITY_STORAGE';
  const isListed = (plan: (typeof documents)[number]): boolean =>
    plan.kind === 'plan' && plan.status === 'ARRIVED' && plan.inboundCategory === inboundCategory;
  /** Puts away one piece of the last product in the first plan. Returns the text that the list shows then. */
  const takeOne = (): RegExp => {
    const { storageInputPlanId, items } = documents.find(isListed)!;
    const { storageInputPlanItemId, noInboundQuantity } = items.at(-1)!;
    receive({ inboundCategory, storageInputPlanId, items: [{ storageInputPlanItemId, warehouseId: '80010101', qualifiedQuantity: 1 }] });
    return new RegExp(`未入库量：${Number(noInboundQuantity) - 1}\\D`);
  };
  const first = takeOne();
  await tap('入库');
  await press(/^货品信息/, -1);
  await screen.findByText(first);
  await press(/去入库$/, -1);
  await press(/^库位/);
  for (const name of ['成品仓', 'A区', '01架', '01位']) await tap(name);
  for (let dialogs = 2; dialogs > 0; dialogs -= 1) await tap('确定', -1);
  const second = takeOne();
  await tap('确定', -1);
  await screen.findByText(/入库量不能大于/);
  await press(/^货品信息/, -1);
  await screen.findByText(second);
});

test('whoever closes a plan reads what has not come in yet', async () => {
  open(VodidiStockinProduce);
  await tap('结案');
  await screen.findByText('您确认已完成结案了吗?\n未入库：抛光砖 600×600 2400片');
});
