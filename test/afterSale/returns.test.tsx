import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { GoodsReturn } from '@/api/records/afterSale/returns';
import type { GoodsResult } from '@/api/records/quality/goodsInspections';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import type { Authority } from '@/core/store/records';
import { addReturned, type EnteredLine, type EnteredReturn, toEntry, toGiven } from '@/screens/vodidi/afterSale/returns/returnEntry';
import { VodidiPurchaseReturn, VodidiSaleReturn } from '@/screens/vodidi/afterSale/returns/returnScreens';
import { boughtReturns, soldReturns } from '@/screens/vodidi/afterSale/returns/returnSides';
import type { Handlers } from '../../server/handlers/handler';
import { ordering } from '../../server/handlers/ordering/entry';
import { returnable } from '../../server/handlers/afterSale/returnable';
import { returns } from '../../server/handlers/afterSale/returns';
import { deliveries } from '../../server/world/afterSale/deliveries';
import { approveReturn, currentReturns, toRecord } from '../../server/world/afterSale/returnCourse';
import { addReturn, returns as stored } from '../../server/world/afterSale/returns';
import { decideReview, inspectGoods, reviews, waitingGoods } from '../../server/world/quality/goods';
import { arrive, documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pick, press, tap } from '../standIn';

const tables: Handlers[] = [returns, returnable, ordering];
beforeEach(() => connectStandIn(tables));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const granted = (...names: string[]) => ({
  authorityId: 8,
  pointList: names.map((authorityName, index): Authority => ({ authorityName, authorityNum: index + 1 }) as Authority),
});

const line: EnteredLine = { materialCode: 'A', businessDealPrice: 5, businessQuantity: 8, unitType: 'Quantity_Unit', quantity: '3' };
const entered = (more: Partial<EnteredReturn['head']> = {}, lines = [line], reason: EnteredReturn['reason'] = {}): EnteredReturn => ({
  head: { customer: { value: '7' }, returnMethod: { value: 'Return_Goods' }, order: { value: 'CG1' }, ...more },
  lines,
  reason,
});

test.each<[string, EnteredReturn, string]>([
  ['without goods', entered({}, []), '请添加商品信息'],
  ['without its order', entered({ order: undefined }), '不选采购单号的只能做割账退货'],
  ['of more than there is', entered({}, [line, { ...line, quantity: '6' }]), '退货量不能大于商品信息带出的退货量8'],
  ['with half a reason', entered({}, [line], { message: { value: '开裂' } }), '投诉项目、不良信息不能同时为空'],
])('a return is refused %s', (_case, given, fault) => expect(() => toEntry(given, soldReturns, 1)).toThrow(fault));

test.each([
  [soldReturns, [5]],
  [boughtReturns, ['3', '2']],
])('more of a product joins its line, unless another line of a purchase is meant (%#)', (side, quantities) => {
  const more = { product: { ...line, itemId: '9' }, price: { ...line, itemId: '9', value: 5 }, orderNum: { value: '2' } };
  expect(addReturned([line], more, side).map(({ quantity }) => quantity)).toEqual(quantities);
  expect(() => addReturned([line], { ...more, orderNum: { value: '9' } }, side)).toThrow('退货量8');
});

test.each([
  [soldReturns, { saleProductId: '7' }],
  [boughtReturns, { purchaseProductId: '8' }],
])('goods that go back are those that were chosen, at a price without a limit, too (%#)', (side, named) => {
  const product = { materialCode: 'A', materialId: '7', purchaseProductId: '8', unitType: 'Quantity_Unit' };
  const price = { value: 5, businessDealPrice: 5, saleProductId: '1', purchaseProductId: '2' };
  const lines = addReturned([], { product, price, orderNum: { value: '900' } }, side);
  expect(toEntry(entered({}, lines), side, 1).returnOfGoodsBillDetailDTOList).toEqual([
    { materialCode: 'A', returnPrice: 5, plannedReturnQuantity: '900', businessQuantity: undefined, ...named },
  ]);
});

test.each([
  ['of a line that it names', { itemId: '9' }, [{ itemId: '8', businessQuantity: 1 }, { itemId: '9' }]],
  ['of a line that it does not name', {}, [{ itemId: '8', businessQuantity: 3 }]],
  ['of a line that its price does not name', { itemId: '9' }, [{ businessQuantity: 3 }]],
  ['at a price without a limit', {}, [{}]],
])('a return that is changed can be sent as it was: %s', async (_case, own, rows) => {
  const sold = { materialCode: 'A', purchaseProductId: '7' };
  const prices = rows.map((row) => ({ ...sold, purchaseProductId: '2', businessDealPrice: 5, ...row }));
  connectStandIn([{ vodidiOrder: { queryCanAfterSaleMerchandiseQuantity: () => prices } }, ...tables]);
  const items = [{ ...sold, ...own, returnPrice: 5, plannedReturnQuantity: 3 }];
  const changed: GoodsReturn = { orderNo: 'CG1', returnOfGoodsType: 'Exchange_Goods', returnOfGoodsBillDetailDTOList: items };
  const given = await toGiven(changed, boughtReturns, { check: true, rel: '' }, 2);
  expect(toEntry(given, boughtReturns, 1).returnOfGoodsBillDetailDTOList).toMatchObject([
    { purchaseProductId: '7', plannedReturnQuantity: 3 },
  ]);
});

test('two lines of a purchase stay apart, whether their products or their prices name them', () => {
  const enter = (lines: EnteredLine[], itemId: string) =>
    addReturned(
      lines,
      { product: { materialCode: 'A', itemId }, price: { value: 5, businessDealPrice: 5 }, orderNum: { value: '2' } },
      boughtReturns,
    );
  expect(enter(enter([], '1'), '2').map(({ itemId }) => itemId)).toEqual(['1', '2']);
});

test('weighed goods go back by parts of their unit, also if only their price says that they are weighed', () => {
  const price = { value: 5, businessDealPrice: 5, unitType: 'Weight_Unit' };
  expect(addReturned([], { product: { materialCode: 'A' }, price, orderNum: { value: '2.5' } }, soldReturns)).toHaveLength(1);
});

test('bought goods without a kind of unit go back by parts of it, as they were added', () => {
  const added = addReturned([], { product: { materialCode: 'A' }, price: { value: 5 }, orderNum: { value: '2.5' } }, boughtReturns);
  expect(toEntry(entered({}, added), boughtReturns, 1).returnOfGoodsBillDetailDTOList).toMatchObject([{ plannedReturnQuantity: '2.5' }]);
});

test('only what is settled with the account needs no order', () => {
  const cut = entered({ order: undefined, returnMethod: { value: 'Cut_Account_Return_Of_Goods' } });
  expect(toEntry(cut, boughtReturns, 1)).toMatchObject({ saleEnterpriseId: '7', returnOfGoodsType: 'Cut_Account_Return_Of_Goods' });
});

test('goods with a certified invoice go back under its number', async () => {
  open(VodidiSaleReturn, granted('查询', '新增'));
  await press('新增');
  await tap('客户名称', -1);
  // A long list draws only its first rows, so the customer is searched for.
  fireEvent.changeText(await screen.findByPlaceholderText('搜索'), '和顺');
  await tap('和顺装饰');
  await tap('退货方式', -1);
  await tap('退货', -1);
  await tap('订单号', -1);
  const { orderNo } = returnable.vodidiOrder.pageQueryDeliveredOrder({ orderType: 'Sale', purchaserId: '2106' }).records[1]!;
  await tap(orderNo);
  await screen.findByText('04471201');
  await tap('商品信息', -1);
  await pick('石匠 瓷砖切割刀');
  await screen.findByDisplayValue('10');
  // After a refusal the form can still be changed.
  fireEvent.changeText(screen.getByPlaceholderText('请填写投诉项目'), '外观');
  await tap('确定', -1);
  await screen.findByText('投诉项目、不良信息不能同时为空');
  expect(screen.getByDisplayValue('10')).toBeEnabled();
  fireEvent.changeText(screen.getByPlaceholderText('请填写不良信息'), '开裂');
  await tap('确定', -1);
  await waitFor(() => expect(stored[0]).toMatchObject({ orderNo, kind: 'Certified_Invoice_Return_Goods', invoiceNo: '04471201' }));
  expect(stored[0]!.lines).toMatchObject([{ price: 36, quantity: 10 }]);
});

test('a quantity that is more than may go back is not sent as the one before', async () => {
  open(VodidiSaleReturn, granted('查询', '修改'));
  const returned = stored.find(({ state, complaintItem }) => state === 'Sale_Return_Pending' && complaintItem)!;
  await screen.findByText(returned.returnNo);
  fireEvent.press(screen.getAllByText('修改')[0]!);
  const { quantity } = returned.lines[0]!;
  fireEvent.changeText(await screen.findByDisplayValue(String(quantity)), '500');
  await tap('确定', -1);
  await screen.findByText(/^退货量不能大于商品信息带出的退货量/);
  expect(screen.getByDisplayValue('500')).toBeTruthy();
  expect(returned.lines[0]!.quantity).toBe(quantity);
});

test.each([
  ['Return_Goods', 'GJ-01', undefined],
  ['Certified_Invoice_Return_Goods', 'CZ-800', '04471215'],
] as const)('of an order that is invoiced in part, a return as %s can be changed', async (invoiceStatus, materialCode, invoiceNo) => {
  const { orderNo, price } = deliveries().find(
    ({ partnerId, product }) => partnerId === '2109' && product['materialCode'] === materialCode,
  )!;
  const lines = [{ materialCode, price, quantity: 2 }];
  const added = addReturn(
    { orderType: 'Sale', partnerId: '2109', orderNo, method: 'Return_Goods', invoiceStatus, invoiceNo, lines },
    'wangfang',
  );
  const { head } = await toGiven(toRecord(added), soldReturns, { check: true, rel: '' }, 2);
  expect([head.invoiceStatus?.value, head.taxNo?.value]).toEqual([invoiceStatus, invoiceNo]);
});

test('two lines of one product at one price each keep the purchase from which they can go back', async () => {
  const sold = { materialCode: 'A', businessDealPrice: 5 };
  const left = [
    { ...sold, itemId: '1', businessQuantity: 3 },
    { ...sold, itemId: '2', businessQuantity: 8 },
  ];
  jest.spyOn(vodidiOrder, 'queryCanAfterSaleMerchandiseQuantity').mockResolvedValueOnce(left);
  const items = ['2', '7'].map((plannedReturnQuantity) => ({ materialCode: 'A', returnPrice: 5, plannedReturnQuantity }));
  const changed = { returnOfGoodsType: 'Return_Goods', returnOfGoodsBillDetailDTOList: items } as GoodsReturn;
  const { lines } = await toGiven(changed, boughtReturns, { check: true, rel: '' }, 2);
  expect(lines.map(({ itemId, businessQuantity }) => [itemId, businessQuantity])).toEqual([
    ['1', 3],
    ['2', 8],
  ]);
});

test('an order whose invoices cannot be looked up is not taken for one without', async () => {
  open(VodidiSaleReturn, granted('查询', '新增'));
  await press('新增');
  await tap('客户名称', -1);
  fireEvent.changeText(await screen.findByPlaceholderText('搜索'), '宏宇');
  await pick('宏宇建设');
  await tap('退货方式', -1);
  await tap('退货', -1);
  const { orderNo } = deliveries().find(({ invoiceNo }) => invoiceNo === '04471166')!;
  const choose = async () => {
    await tap('订单号', -1);
    await pick(orderNo);
  };
  const numbers = jest.spyOn(vodidiOrder, 'getTaxNo').mockRejectedValue('网络不给力');
  await choose();
  await screen.findByText('网络不给力');
  const chosen = () => screen.queryByLabelText(`订单号 ${orderNo}`);
  expect(chosen()).toBeNull();
  numbers.mockRestore();
  const types = jest.spyOn(vodidiOrder, 'getTaxType').mockRejectedValue('服务器开小差了');
  await choose();
  await screen.findByText('服务器开小差了');
  // The second attempt goes on without an answer.
  await choose();
  await waitFor(() => expect(chosen()).toBeTruthy());
  types.mockRestore();
});

test('a return is withdrawn even if its invoice cannot be let go of', async () => {
  const release = jest.fn(() => {
    throw '发票已冲红';
  });
  connectStandIn([{ vodidiOrder: { updateReturnGoodsInvoiceOnNumber: release } }, ...tables]);
  const { returnNo } = stored.find(({ orderType, kind }) => orderType === 'Purchase' && kind === 'Certified_Invoice_Return_Goods')!;
  open(VodidiPurchaseReturn, granted('查询', '停启用'));
  await screen.findByText(returnNo);
  fireEvent.press(screen.getAllByText('取消')[0]!);
  await tap('确认');
  await waitFor(() => expect(stored.find((each) => each.returnNo === returnNo)?.state).toBe('Purchase_Return_Expired'));
  expect(release).toHaveBeenCalledTimes(1);
});

test('a return that a colleague has approved meanwhile keeps its invoice', async () => {
  open(VodidiSaleReturn, granted('查询', '停启用'));
  const first = stored.find(({ state }) => state === 'Sale_Return_Pending')!;
  expect(first.kind).toBe('Certified_Invoice_Return_Goods');
  await screen.findByText(first.returnNo);
  first.state = 'Sale_Return_Waiting_Return';
  fireEvent.press(screen.getAllByText('取消')[0]!);
  await screen.findByText('单据不存在或已被处理');
  expect(first.invoiceNo).toBeTruthy();
});

test.each([
  [false, '合计：¥108.00'],
  [true, '合计：***'],
])('the list says why goods come back, and what they come to unless that is secret (%s)', async (isSecret, sum) => {
  connectStandIn([{ vodidiSale: { checkUserSecrecy: () => isSecret } }, ...tables]);
  open(VodidiSaleReturn, granted('查询'));
  await screen.findByText('刀柄开裂，三把无法使用');
  expect(screen.getAllByText(sum)).not.toHaveLength(0);
});

test('a search for a customer says that it only offers those of its tab', async () => {
  open(VodidiSaleReturn, granted('查询'));
  await press('搜索');
  await press('客户名称 请选择');
  await screen.findByText('客户名称（待审批）');
  fireEvent.changeText(await screen.findByPlaceholderText('搜索'), '北岸');
  await screen.findByText('此标签页中没有，请到其他标签页查找');
});

test('a return that is scrapped ends with nothing in stock', () => {
  const returned = stored.find(({ state, lines }) => state === 'Sale_Return_Pending' && lines[0]!.product['materialId'] === '7002')!;
  approveReturn(returned.returnNo, 'wangfang', 'Already_Ratify');
  arrive(documents.find(({ sourceRelationOrderSn }) => sourceRelationOrderSn === returned.returnNo)!);
  const waiting = waitingGoods('refund').find(({ purchaseSnList }) => purchaseSnList?.includes(returned.returnNo))!;
  const [goods] = waiting.items!;
  const testQuantity = goods!.pendingQuantity;
  inspectGoods('refund', { ...waiting, ...goods, testQuantity, judgment: 'WASTE', itemList: [{}] } as GoodsResult, 'weizihan');
  currentReturns();
  expect(returned).toMatchObject({
    state: 'Sale_Return_Tested',
    lines: [{ counted: { newQualifiedQuantity: 0, newFailedQuantity: testQuantity } }],
  });
  decideReview({ id: reviews[0]!.id, opinion: 'SCRAP', processedVolume: Number(testQuantity) });
  currentReturns();
  expect(returned).toMatchObject({ state: 'Sale_Return_Warehousing', lines: [{ counted: { actualStorageQuantity: 0 } }] });
});
