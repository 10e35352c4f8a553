import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { Toast } from '@/core/overlay/Toast';
import { Zezeva2PurchaseMaterialSupplier } from '@/screens/zezeva/account/files/fileScreens';
import { Zezeva2PurchaseLimitedSupplierDetail, Zezeva2PurchaseLimitedSupplierList } from '@/screens/zezeva/account/limited/limitedScreens';
import { Zezeva2UserWelfare } from '@/screens/zezeva/account/welfare/welfareScreens';
import { organization } from '../../server/handlers/organization';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { tradingFiles } from '../../server/handlers/zezeva/files';
import { partnerOrders } from '../../server/world/ordering/orders';
import { changeWithinLimit, orderActivity } from '../../server/world/purchasing/limited';
import { connectStandIn, open, press, tap } from '../standIn';

afterEach(() => Toast.hide());

test('whoever has no suppliers is shown no activities, and none are asked for', async () => {
  const asked = jest.fn();
  connectStandIn([{ vodidiPurchase: { getActivityGoods: asked, getPurchaseOrderList: asked } }, purchasing], 'qinghe_trade');
  open(Zezeva2PurchaseLimitedSupplierList);
  await screen.findByText('暂无数据');
  await tap('订单管理');
  await waitFor(() => expect(screen.getAllByText('暂无数据')).toHaveLength(2));
  expect(asked).not.toHaveBeenCalled();
});

test('a sale says who sells', async () => {
  connectStandIn([purchasing, organization], 'chunhui_trade');
  open(Zezeva2PurchaseLimitedSupplierList);
  await screen.findByText('杭州青禾建材有限公司');
});

test.each(['0', '012', '123456789012'])('%s pieces are not ordered', async (typed) => {
  const order = jest.fn();
  connectStandIn([{ vodidiPurchase: { addActivityOrder: order } }, purchasing], 'zhuhe_trade');
  open(Zezeva2PurchaseLimitedSupplierDetail, { supplierId: '2001', policyNo: 'HD1', tabValue: 'secondkill' });
  fireEvent.changeText(await screen.findByLabelText('数量'), typed);
  await tap('立即下单');
  await screen.findByText('下单量为0以上11位以下的正整数');
  expect(order).not.toHaveBeenCalled();
});

test('the amount follows what is typed, and two colours are told apart', async () => {
  const product = { productName: '抛光砖', brandName: '禾砖', colorName: '雪白', unitName: '片', secKillPrice: 14.8, limitQuantity: 50 };
  connectStandIn([{ vodidiPurchase: { killGetInfo: () => product } }, purchasing], 'zhuhe_trade');
  open(Zezeva2PurchaseLimitedSupplierDetail, { supplierId: '2001', policyNo: 'HD1', tabValue: 'secondkill' });
  await screen.findByText(/禾砖 抛光砖 雪白 片/);
  fireEvent.changeText(screen.getByLabelText('数量'), '10');
  await screen.findByText('¥148.00');
});

test('who changes an order gets no more than the limit of its activity', () => {
  orderActivity({ supplierId: '2001', policyNo: 'HD1', count: 30 }, 'chunhui_trade');
  const [order] = partnerOrders;
  const change = (orderQuantity: number): void =>
    changeWithinLimit({
      orderNo: order!.orderNo,
      customerId: '2001-2101',
      orderMerchandiseDTO: [{ materialId: '7001', orderQuantity, unitPrice: 14.8 }],
    });
  expect(() => change(51)).toThrow('超过活动限购数量');
  change(50);
  expect(order!.orderMerchandiseDTO).toMatchObject([{ businessQuantity: 50 }]);
});

test('a product that could not be read is there after a pull, and one that is gone is not waited for', async () => {
  const read = jest.fn<object | undefined, []>(() => undefined).mockRejectedValueOnce('网络已断开' as never);
  connectStandIn([{ vodidiPurchase: { killGetInfo: read } }, purchasing], 'zhuhe_trade');
  open(Zezeva2PurchaseLimitedSupplierDetail, { supplierId: '2001', policyNo: 'HD1', tabValue: 'secondkill' });
  const pull = (): void => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await screen.findByText('加载失败，请下拉重试');
  pull();
  await screen.findByText('暂无数据');
  read.mockReturnValue({ productName: '抛光砖', secKillPrice: 14.8, limitQuantity: 5 });
  pull();
  await screen.findByText('每人限购5');
});

test('a paper on quality is looked up once at a time, and a file that was never stored not at all', async () => {
  let answer = (_path?: string): void => {};
  const find = jest.fn(() => new Promise<string | undefined>((resolve) => void (answer = resolve)));
  connectStandIn([{ vodidiInspection: { getFactoryIPString: find } }, tradingFiles], 'zhuhe_trade');
  open(Zezeva2PurchaseMaterialSupplier);
  await press('预览仿古砖 800×800');
  await press('预览仿古砖 800×800');
  expect(find).toHaveBeenCalledTimes(1);
  await act(async () => answer());
  await screen.findByText('该格式文件暂不支持预览内容');
  await press('预览橡胶锤');
  expect(find).toHaveBeenCalledTimes(2);
  await act(async () => answer('drawing.dwg'));
  await screen.findByText('暂不支持预览此文件');
  await tap('合同');
  await press('预览五金框架协议');
  await screen.findByText('该格式文件暂不支持预览内容');
  expect(find).toHaveBeenCalledTimes(2);
});

test('only a contract about several orders has more to show than its line', async () => {
  connectStandIn([tradingFiles], 'zhuhe_trade');
  open(Zezeva2PurchaseMaterialSupplier, { tabIndex: 1 });
  await screen.findByRole('button', { name: /^订单号: CG\d+，CG\d+，CG\d+$/ });
  expect(screen.getAllByText(/^订单号:( CG\d+)?$/)).toHaveLength(2);
  expect(screen.getAllByRole('button', { name: /^订单号/ })).toHaveLength(1);
});

test('a coupon says until when it holds only where that is known, the others always have the line', async () => {
  connectStandIn([tradingFiles], 'zhuhe_trade');
  open(Zezeva2UserWelfare);
  await screen.findByText('周年庆抵用券');
  expect(screen.queryByText('-')).toBeNull();
  await tap('兑换券');
  await screen.findByText('价值0元');
  screen.getByText('-');
});
