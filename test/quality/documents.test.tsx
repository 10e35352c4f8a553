import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ManufactureLine } from '@/api/records/quality/deliveryTests';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentBody, type DocumentForm } from '@/screens/vodidi/quality/documents/documentEntry';
import { VodidiQualityInspectionDocuments } from '@/screens/vodidi/quality/documents/documentScreens';
import { VodidiQualityExecutionStandard } from '@/screens/vodidi/quality/standards/standardScreens';
import { VodidiQualityTeststock, VodidiQualityTeststockDetail } from '@/screens/vodidi/quality/stock/stockScreens';
import { orderProducts } from '@/screens/vodidi/quality/submissions/orderProducts';
import { sampleBody, type SampleForm } from '@/screens/vodidi/quality/submissions/sampleEntry';
import { VodidiQualityScanInspection, VodidiQualityTestSample } from '@/screens/vodidi/quality/submissions/sampleScreens';
import { samplesHandedIn } from '../../server/handlers/quality/submissions';
import { executionStandards } from '../../server/handlers/quality/standards';
import { inspectionDocuments } from '../../server/handlers/quality/documents';
import { inspectionStandards } from '../../server/handlers/quality/inspectionStandards';
import { organization } from '../../server/handlers/organization';
import { stockTests } from '../../server/handlers/quality/stock';
import { deliveryTests } from '../../server/world/quality/submissions';
import { documents } from '../../server/world/quality/documents';
import { stockTests as testedStock } from '../../server/world/quality/stock';
import { stocks } from '../../server/world/stock';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 120, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
const tables = [executionStandards, inspectionDocuments, samplesHandedIn, stockTests, inspectionStandards, organization];

beforeEach(() => connectStandIn(tables, 'sumin'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const pieces = { unitType: 'Quantity_Unit', scheduleQuantity: '240.0000' };
const weighed = { unitType: 'Weight_Unit', scheduleQuantity: 5.5 };
const sample = (product: ManufactureLine, quantity: string): SampleForm => ({
  manufactureSn: { value: 'ZL1', groupId: '5', groupName: '甲班' },
  product: { ...product, label: '砖', value: '7' },
  applyNum: { value: quantity },
});

test.each([
  [pieces, '0', '11位以下的正整数'],
  [pieces, '1.5', '11位以下的正整数'],
  [pieces, '-2', '11位以下的正整数'],
  [pieces, '241', '不能大于订单量：240.0000'],
  [pieces, '240', undefined],
  [weighed, '0.0000', '11位以下的数字(四位小数)'],
  [weighed, '1.00001', '11位以下的数字(四位小数)'],
  [weighed, '5.5', undefined],
])('a sample %o of %s', (product, quantity, fault) => {
  const body = () => sampleBody(sample(product, quantity));
  if (fault) expect(body).toThrow(fault);
  else
    expect(body()).toEqual({
      manufactureNo: 'ZL1',
      productId: '7',
      productName: '砖',
      batchNo: '',
      planNum: quantity,
      groupId: '5',
      groupName: '甲班',
    });
});

test('a product on two lines is offered once, with what both are for', () => {
  const items = [
    { productId: '1', orderSn: 'A', scheduleQuantity: '2' },
    { productId: '1', orderSn: 'B', scheduleQuantity: 3.5 },
    { productId: '2', orderSn: 'B', scheduleQuantity: 9 },
  ];
  const offered = (orderSn?: string) =>
    orderProducts({ items }, orderSn).map(({ productId, scheduleQuantity }) => [productId, scheduleQuantity]);
  expect(offered()).toEqual([
    ['1', '5.5000'],
    ['2', 9],
  ]);
  expect(offered('B')).toEqual([
    ['1', 3.5],
    ['2', 9],
  ]);
});

test.each([
  ['60', undefined],
  ['61', '检验量不能大于待检验量'],
])('%s samples of 60 pieces', (quantity, fault) => {
  const entered = { customer: {}, orderNo: {}, product: { quantity: 60 }, inspectionQuantity: { value: quantity } } as DocumentForm;
  if (fault) expect(() => documentBody(entered)).toThrow(fault);
  else expect(documentBody(entered).inspectionQuantity).toBe(quantity);
});

/** Types a set of readings, and adds it. */
async function addSet(readings: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(readings)) await type(label, text);
  await tap('下一个');
  // Phones draw the typed texts before they handle the press.
  await waitFor(() => Object.keys(readings).forEach((label) => expect(screen.getByLabelText(label)).toHaveDisplayValue('')));
}

test('a document whose results were refused is read again, and approved', async () => {
  const [doc] = documents.filter(({ businessType, status }) => businessType === 'PURCHASED_INSPECTION' && status === 'HANDLE_NO');
  open(VodidiQualityInspectionDocuments, { ...page, subject: 'PURCHASED_INSPECTION' });
  await tap('检验');
  const readings = { '粘度 23℃ ≤ 85KU': '80', '粘度 50℃ ≤ 60KU': '55', '尺寸 粒径  0.8±0.1mm': '0.75' };
  await screen.findByText('定量检验');
  // Each item already has two readings, as many as there are samples.
  await addSet(readings);
  await tap('确定');
  await screen.findByText('定量检验次数必须和填写的次数保持一致');
  await tap('重置');
  await tap('确认');
  await addSet(readings);
  await addSet({ ...readings, '粘度 23℃ ≤ 85KU': '81' });
  await tap('确定');
  await waitFor(() => expect(doc).toMatchObject({ status: 'WAIT_AUDIT', judge: '合格', operateName: '苏敏' }));
  expect(doc!.itemBOList![0]).toMatchObject({ avgResult: 80.5, purchaseTestedItemBOList: [{ result: '80' }, { result: '81' }] });
  await tap('待审批');
  await tap('审批');
  await tap('审批结果');
  await tap('不同意');
  await tap('确定');
  await waitFor(() => expect(doc!.status).toBe('HANDLE_NO'));
});

test('a sample that was handed over is opened by its code, once', async () => {
  const handed = deliveryTests.find(({ status, productId }) => status === 'TESTING' && productId === '7104')!;
  const waiting = deliveryTests.find(({ status }) => status === 'PENDING_TESTED')!;
  open(VodidiQualityScanInspection, page);
  const read = (code?: string | null): void => {
    fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });
  };
  await screen.findByText(handed.barcodeNum!);
  read(waiting.barcodeNum);
  await screen.findByText('请先去送检');
  read(handed.barcodeNum);
  await screen.findByText('定量检验');
  await type('检验量', '2');
  for (const [label, text] of [
    ['尺寸 长度  600±0.8mm', '600'],
    ['宽度  600±0.8mm', '600.1'],
    ['厚度  0.8±0.1mm', '0.8'],
    ['单件重量 ≥0.1kg', '0.2'],
  ] as const)
    await type(label, text);
  await press('检验判定 请选择');
  await tap('不合格');
  await tap('确定');
  // The batch number is locked. Its field only shows it and holds no value.
  await waitFor(() => expect(handed).toMatchObject({ status: 'TESTED', testNum: 2, batchNo: 'M1207', judgment: 'WASTE' }));
  read(handed.barcodeNum);
  await screen.findByText('该数据已检验');
});

test('nobody scans samples without the permission', async () => {
  open(VodidiQualityScanInspection, { ...page, pointList: pointsOf(['查询']) });
  await waitFor(() => expect(screen.getByRole('button', { name: '扫码检验' })).toBeDisabled());
  expect(screen.queryByLabelText('条码')).toBeNull();
});

test('a changed sample knows how much of its product is made', async () => {
  open(VodidiQualityTestSample, page);
  await tap('修改');
  await screen.findByLabelText('产品 仿古砖 800×800');
  await type('送检量', '241');
  await tap('确定');
  await screen.findByText('不能大于订单量：240');
  // Another order has other products.
  await press(/^制令单号 ZL/);
  await tap(/^ZL\d+0702$/, -1);
  expect(await screen.findByLabelText('产品 请选择')).toBeTruthy();
});

test('stock that is judged on its details leads back to the list', async () => {
  const [test] = testedStock;
  const leadsTo = open(VodidiQualityTeststockDetail, { ...page, inventoryTestId: test!.inventoryTestId });
  await tap('判定');
  await tap('确定');
  await screen.findByText('“库存判定”不能为空！');
  await tap('库存判定');
  await tap('不合格');
  await tap('确定');
  await waitFor(() => expect(leadsTo).toHaveBeenCalledWith('VodidiQualityTeststock', expect.anything(), expect.anything()));
  expect(test).toMatchObject({ status: 'JUDGED', testedjudgmentenum: 'WASTE' });
});

test('goods without a standard cannot be inspected', async () => {
  const count = testedStock.length;
  open(VodidiQualityTeststock, page);
  await press('新增');
  await press('仓库 请选择');
  await tap('成品仓', -1);
  await press(/^商品 /);
  await tap(/^抛光砖/, -1);
  await screen.findByText('定性检验');
  await press(/^商品 /);
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, '三节抽屉滑轨 500mm');
  await tap(/^三节抽屉滑轨 500mm/, -1);
  await screen.findByText('请到属性管理添加检验属性');
  expect(screen.queryByText('定性检验')).toBeNull();
  await tap('确定');
  expect(testedStock).toHaveLength(count);
});

test('goods that left the stock meanwhile are no longer said to be there', async () => {
  const held = stocks.find(({ topId, productId, stock }) => topId === '8001' && productId === '7001' && stock > 1)!;
  open(VodidiQualityTeststock, page);
  await press('新增');
  await press('仓库 请选择');
  await tap('成品仓', -1);
  await press(/^商品 /);
  await tap(new RegExp(`^抛光砖.* ${held.batch}$`), -1);
  const waiting: string = (await screen.findByLabelText('待检验量')).props.value;
  await type('检验量', waiting);
  // Another warehouse, by mistake.
  for (const name of ['原材料仓', '成品仓']) {
    await press(/^仓库 /);
    await tap(name, -1);
  }
  expect(await screen.findByLabelText('检验量')).toHaveProp('value', waiting);
  for (const reading of screen.getAllByPlaceholderText('0.0000')) fireEvent.changeText(reading, '1');
  await press(/^检验判定/);
  await screen.findByText('取消');
  await tap('合格', -1);
  held.stock -= 1;
  await tap('确定');
  await screen.findByDisplayValue(String(Number(waiting) - 1));
  held.stock += 1;
});

test('a standard that is changed keeps its products on offer', async () => {
  open(VodidiQualityExecutionStandard, page);
  await tap('修改');
  await press(/^产品信息 釉面砖/);
  expect(await screen.findByRole('checkbox', { name: '釉面砖 300×600' })).toBeTruthy();
});
