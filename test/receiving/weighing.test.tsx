import { act, fireEvent, screen } from '@testing-library/react-native';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Toast } from '@/core/overlay/Toast';
import { StompClient } from '@/core/socket';
import { VodidiStockinCommodity, VodidiStockinCommodityDetail } from '@/screens/vodidi/receiving/stockInScreens';
import { VodidiStockoutWeigh } from '@/screens/vodidi/issuing/weighing/weighingScreens';
import VodidiStorageinWeigh from '@/screens/vodidi/receiving/weighing/VodidiStorageinWeigh';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { installation } from '../../server/handlers/receiving/installation';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { documents } from '../../server/world/receiving/stockIn';
import { weighings } from '../../server/world/receiving/weighing';
import { connectStandIn, open, pick, press, readRefusal, tap } from '../standIn';

beforeAll(() => connectStandIn([receiving, organization, installation, orderOperations, stockOut]));
afterEach(() => Toast.hide());

let loseLine: (error: unknown) => void;

/** Connects a scale. The returned function puts a weight on it. */
function connectScale(): (weight: number) => void {
  const listeners: ((message: { body: string }) => void)[] = [];
  jest.spyOn(StompClient.prototype, 'connect').mockImplementation((_headers, onConnect, onError) => {
    loseLine = onError;
    onConnect();
  });
  jest.spyOn(StompClient.prototype, 'subscribe').mockImplementation((_topic, listener) => void listeners.push(listener));
  return (weight) => act(() => listeners.forEach((listener) => listener({ body: JSON.stringify({ code: '0', data: { weight } }) })));
}

it('another vehicle takes over nothing of the one before, even when its customers cannot be read', async () => {
  open(VodidiStorageinWeigh);
  await press('新增');
  await press(/^车牌号/);
  await pick('沪B·06K17');
  await screen.findByLabelText(/^货品名称 普通硅酸盐水泥/);
  jest.spyOn(vodidiStorage, 'getConnectOrderAddIn').mockRejectedValueOnce('网络不给力');
  await press(/^车牌号/);
  await pick('沪A·D8356');
  await screen.findByText('网络不给力');
  await screen.findByText('请先选择车牌号');
  await screen.findByText('请先选择托运单号');
  await tap('返回');
  screen.unmount();
});

it('a delivery is weighed, arrives, and is received', async () => {
  const weigh = connectScale();
  open(VodidiStorageinWeigh);
  await tap('过磅');
  weigh(12_860);
  await screen.findByDisplayValue('12860');
  await tap('确定');
  await tap('过磅中');
  await screen.findByText('12860千克');
  await tap('过磅', -1);
  weigh(4_460);
  await screen.findByDisplayValue('8400');
  // The user subtracts the weight of the packing.
  fireEvent.changeText(screen.getByDisplayValue('8400'), '8300');
  await press(/^仓库/);
  await tap('成品仓');
  await tap('确定');
  await screen.findByText('8300千克');
  // Another vehicle is on the scale by now.
  weigh(5_000);
  await tap('修改', -1);
  await screen.findByDisplayValue('4460');
  weigh(5_100);
  fireEvent.changeText(screen.getByDisplayValue('4460'), '4470');
  expect(screen.getByDisplayValue('8300')).toBeOnTheScreen();
  await tap('返回');
  await tap('确认', -1);
  await tap('确认', 1);
  await tap('确认', -1);
  await screen.findByText('操作成功');
  screen.unmount();

  open(VodidiStockinCommodity, { tabIndex: 'ARRIVED' });
  await screen.findByText('杭州青禾建材有限公司');
  await tap('入库');
  await press('叉车司机 去添加');
  await press(/^叉车司机 请选择/);
  await tap(/^许大勇/);
  await press('添加');
  await tap('确定', -1);
  await press(/^货品信息/);
  await press(/^普通硅酸盐水泥.*去入库/);
  await press(/^库位/);
  for (const place of ['原材料仓', 'B区', '02架', '03位']) await tap(place);
  await screen.findByLabelText(/03位$/);
  // Each dialog hands over to the one below.
  for (let dialogs = 3; dialogs > 0; dialogs -= 1) await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(documents[0]).toMatchObject({
    kind: 'order',
    dispatchs: [{ staffName: '许大勇', dispatchType: 'FORKLIFT' }],
    items: [{ warehouseTopId: '8002', warehouseId: '8002020203', qualifiedQuantity: 12_000 }],
  });
  screen.unmount();
});

const { now } = Date;

it.each([
  ['before the line was lost', () => loseLine('closed')],
  ['an hour ago', () => void jest.spyOn(Date, 'now').mockImplementation(() => now() + 3_600_000)],
])('a vehicle is not weighed by what stood on the bridge %s', async (_when, pass) => {
  const weigh = connectScale();
  open(VodidiStorageinWeigh, { tabIndex: 'WEIGHING' });
  await screen.findByText('18460千克');
  weigh(7000);
  pass();
  await tap('过磅', -1);
  await screen.findByText('确定');
  expect(screen.queryByDisplayValue('7000')).toBeNull();
  weigh(7000);
  await screen.findByDisplayValue('11460');
  await tap('返回');
  screen.unmount();
  Date.now = now;
});

it('a vehicle is weighed by the last reading, until somebody corrects it', async () => {
  const weigh = connectScale();
  const weighed = jest.spyOn(vodidiStorage as any, 'weighed').mockRejectedValue('过磅单已锁定');
  open(VodidiStorageinWeigh, { tabIndex: 'WEIGHING' });
  await screen.findByText('18460千克');
  weigh(7000);
  await tap('过磅', -1);
  await screen.findByDisplayValue('11460');
  // The user presses the button while the field still has the focus.
  fireEvent.changeText(screen.getByDisplayValue('7000'), '7100');
  weigh(7000);
  await press(/^仓库/);
  await tap('成品仓');
  await tap('确定');
  await screen.findByText('过磅单已锁定');
  expect(weighed.mock.calls[0]![0]).toMatchObject({ grossWeight: 18_460, tare: '7100', netWeight: 11_360, warehouseName: '成品仓' });
  weigh(7200);
  await screen.findByDisplayValue('11260');
  // The user subtracts the weight of the packing. The scale's value varies, and the tare is corrected once more.
  fireEvent.changeText(screen.getByDisplayValue('11260'), '11250');
  weigh(7201);
  fireEvent.changeText(await screen.findByDisplayValue('7201'), '7190');
  await tap('确定');
  expect(weighed.mock.calls[1]![0]).toMatchObject({ tare: '7190', netWeight: '11250' });
  await tap('返回');
  await tap('确认', -1);
  screen.unmount();
});

it('a vehicle that leaves the bridge before its answer has come is sent again by the same weight', async () => {
  const weigh = connectScale();
  jest.spyOn(vodidiStorage as any, 'weighed').mockRejectedValueOnce('网络连接失败，请检查网络后重试');
  open(VodidiStorageinWeigh, { tabIndex: 'WEIGHING' });
  await screen.findByText('18460千克');
  weigh(7000);
  await tap('过磅', -1);
  await press(/^仓库/);
  await tap('成品仓');
  await tap('确定');
  await screen.findByText(/^没有收到服务器的回复/);
  weigh(0);
  expect(screen.getByDisplayValue('11460')).toBeOnTheScreen();
  await tap('返回');
  await tap('确认', -1);
  screen.unmount();
});

it('a vehicle that comes back to the bridge is weighed anew', async () => {
  const weigh = connectScale();
  const weighing = weighings.find(({ type, status }) => type === 'OUT' && status === 'WEIGHING')!;
  Object.assign(weighing, { tare: 4620, grossWeight: 20_500, netWeight: 15_880 });
  open(VodidiStockoutWeigh, { tabIndex: 'WEIGHING' });
  await screen.findByText('20500千克');
  weigh(20_000);
  await tap('过磅', -1);
  await screen.findByDisplayValue('20500');
  weigh(20_000);
  await screen.findByDisplayValue('20000');
  await screen.findByDisplayValue('15380');
  await tap('返回');
  screen.unmount();
});

it('whoever weighs a vehicle is told that a colleague has done so meanwhile, before it is undone', async () => {
  const weigh = connectScale();
  const weighing = weighings.find(({ type, status }) => type === 'INPUT' && status === 'WEIGHING')!;
  open(VodidiStorageinWeigh, { tabIndex: 'WEIGHING' });
  await tap('过磅', -1);
  weigh(7000);
  await press(/^仓库/);
  await tap('成品仓');
  Object.assign(weighing, { tare: 7020, netWeight: 11_400 });
  await tap('确定');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
  expect(weighing['tare']).toBe(7020);
  await tap('返回');
  screen.unmount();
});

it('received goods leave the stock again, and travel back', async () => {
  open(VodidiStockinCommodity, { tabIndex: '已入库' });
  await tap('退库');
  await screen.findByText('退库量');
  fireEvent.changeText(screen.getAllByLabelText(/退库量$/)[0]!, '2000');
  await tap('确定');
  await screen.findByText('操作成功');
  const [returned] = documents;
  expect(returned).toMatchObject({ kind: 'return', status: 'RETURNED', items: [{ returnQuantity: 2000 }] });
  screen.unmount();

  open(VodidiStockinCommodity, { tabIndex: 'RETURNED' });
  await tap('退回');
  await press('请选择收货人');
  // An outside person has become the receiver there.
  await tap('编辑');
  fireEvent.changeText(await screen.findByLabelText(/^收货人/), '陈师傅');
  await tap('保存');
  await screen.findByText('修改成功');
  await tap(/^浙江省杭州市/);
  await press(/^物流类别/);
  await tap('快递');
  await press(/^预计到达时间/);
  await tap('确定', -1);
  await tap('提交');
  await screen.findByText('操作成功');
  expect(returned).toMatchObject({ logisticsCompanyType: 'EXPRESS_DELIVERY', childrenStatus: 'RETURN_RETURNED', receiverName: '陈师傅' });
});

it('what an inspector has sorted out is no good part after a refusal, and nothing is left of what came in meanwhile', async () => {
  const { items } = documents.find(
    ({ kind, inboundCategory, isInspect }) => kind === 'inspection' && inboundCategory === 'COMMODITY_STORAGE' && isInspect,
  )!;
  const [good] = items;
  items.push({ ...good!, stockTypeMean: '次品', canInboundQuantity: 20, qualifiedQuantity: 0, defectiveQuantity: 20 });
  const stockInput = jest
    .spyOn(vodidiStorage as any, 'stockInput')
    .mockRejectedValueOnce('库位已锁定')
    .mockRejectedValueOnce('库位已锁定');
  open(VodidiStockinCommodity, { tabIndex: '已检验' });
  await tap('入库');
  await press(/^货品信息/);
  await press(/次品.*去入库$/);
  await press(/^库位/);
  for (const name of ['原材料仓', 'B区', '02架', '03位']) await tap(name);
  for (let dialogs = 2; dialogs > 0; dialogs -= 1) await tap('确定', -1);
  for (const times of [1, 2]) {
    await tap('确定', -1);
    await screen.findByText('库位已锁定');
    await readRefusal();
    expect(stockInput).toHaveBeenCalledTimes(times);
    expect(stockInput).toHaveBeenLastCalledWith(
      expect.objectContaining({ items: [expect.objectContaining({ qualifiedQuantity: 0, defectiveQuantity: 20 })] }),
    );
    if (times === 1) items.shift();
  }
  await press(/^货品信息/);
  await screen.findByText(/未入库量：0千克/);
  for (let dialogs = 2; dialogs > 0; dialogs -= 1) await tap('返回', -1);
  await tap('确认', -1);
  screen.unmount();
  items.splice(0, 1, good!);
});

it('inspected goods come in as far as the inspectors have let them through, in as many steps as it takes', async () => {
  const { items } = documents.find(({ kind, inboundCategory }) => kind === 'inspection' && inboundCategory === 'COMMODITY_STORAGE')!;
  const [paint] = items;
  // The plan's remaining quantity is not that of the inspected goods.
  paint!['noInboundQuantity'] = undefined;
  open(VodidiStockinCommodity, { tabIndex: '已检验' });
  await tap('入库');
  await press(/^货品信息/);
  await press(/^外墙乳胶漆.*去入库/);
  fireEvent.changeText(await screen.findByDisplayValue('260.5'), '100.25');
  await press(/^库位/);
  for (const place of ['原材料仓', 'B区', '02架', '03位']) await tap(place);
  for (let dialogs = 3; dialogs > 0; dialogs -= 1) await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(paint).toMatchObject({ canInboundQuantity: 160.25 });
  screen.unmount();

  open(VodidiStockinCommodity, { tabIndex: '已检验' });
  await tap('入库');
  await press(/^货品信息/);
  await press(/^外墙乳胶漆.*去入库/);
  await screen.findByDisplayValue('160.25');
  screen.unmount();
});

it('the next label can be printed before the order was read again', async () => {
  const order = documents.find(({ kind, items }) => kind === 'order' && items.length > 1)!;
  open(VodidiStockinCommodityDetail, { tabValue: '已入库', storageInputId: order['storageInputId'] });
  await screen.findAllByText('打码');
  jest.spyOn(vodidiStorage, 'storageInputListDetail').mockReturnValue(new Promise(() => {}));
  const printed = jest.spyOn(receiving.vodidiStorage, 'warehousingPlanCoding');
  for (const line of [0, 1]) {
    await tap('打码', line);
    await press(/^打印机/);
    await pick(/^成品仓打印机/);
    await tap('确定', -1);
    await tap('确认');
    await screen.findByText('操作成功');
    Toast.hide();
  }
  expect(printed).toHaveBeenCalledTimes(2);
  screen.unmount();
});
