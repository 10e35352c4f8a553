import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { LabellingLine } from '@/api/records/scanning/labelling';
import { Toast } from '@/core/overlay/Toast';
import { readRegions } from '@/core/regions';
import { excessFault, productLabel, quantityFault } from '@/screens/vodidi/scanning/labelling/pieces';
import { VodidiStorageScanLabeling, VodidiStorageScanNonStandard } from '@/screens/vodidi/scanning/labelling/labellingScreens';
import { productFault, toDefinition, toProduct } from '@/screens/vodidi/scanning/nonStandard/definedProducts';
import { originName } from '@/screens/vodidi/scanning/trace/originName';
import { labelling } from '../../server/handlers/scanning/labelling';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { findLabel } from '../../server/world/scanning/labels';
import { nonStandardRecords } from '../../server/world/scanning/labelling';
import { stocks } from '../../server/world/stock';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([receiving, labelling]));
afterEach(() => Toast.hide());

const pointList = pointsOf(['查询', '新增']);

const counted: LabellingLine = { unitType: 'Quantity_Unit', noInboundQuantity: 10 };
const measured: LabellingLine = { unitType: 'Weight_Unit', noInboundQuantity: 0.3 };

test.each<[LabellingLine, string, string | undefined]>([
  [counted, '12', undefined],
  [counted, '0', '整数'],
  [counted, '1.5', '整数'],
  [counted, '123456789012', '整数'],
  [measured, '12.3456', undefined],
  [measured, '0', '入库量应为大于零11位以下的数字(四位小数)'],
  [measured, '0.00001', '入库量应为大于零11位以下的数字(四位小数)'],
])('%j takes %s: %s', (line, quantity, fault) => expect(quantityFault(line, { quantity }, '整数')).toBe(fault));

test('the pieces of a plan line come to no more than it awaits', () => {
  const pieces = [{ quantity: '4' }, { quantity: '5' }];
  expect(excessFault(counted, pieces, { quantity: '1' })).toBeUndefined();
  expect(excessFault(counted, pieces, { quantity: '2' })).toBe('入库量不能大于计划量:10');
  expect(excessFault(measured, [{ quantity: '0.1' }], { quantity: '0.2' })).toBeUndefined();
});

test('a product without a name is called by its parts', () => {
  const parts = { brandName: '禾砖', goodsName: '地砖', className: '瓷砖', sizeValue: '600', sizeName: '大', colorName: ' ' };
  expect(productLabel(parts)).toBe('禾砖 瓷砖 大');
  expect(productLabel({ ...parts, productName: '抛光砖' })).toBe('抛光砖');
});

test.each([
  ['110100', '北京市'],
  ['110101', '东城区'],
  ['500200', '重庆市'],
  [330100, '杭州市'],
  ['330199', ''],
  [undefined, ''],
])('the region %s is called "%s"', (code, name) => {
  const regions = readRegions('110000北京市0100市辖区01东城区330000浙江省0100杭州市500000重庆市0200县');
  expect(originName(regions, code)).toBe(name);
});

const pipe = { value: '1', label: '方管' };
test.each([
  ['Quantity_Unit', '0', '数量请输入正整数'],
  ['Quantity_Unit', '0.5', '数量请输入正整数'],
  ['Weight_Unit', '0.5', undefined],
  ['Weight_Unit', '0.0000', '数量为大于0且最大保留4位小数的值'],
  ['Weight_Unit', '2.0', '请勿重复添加'],
  ['Weight_Unit', '12345678.91', undefined],
  ['Weight_Unit', '12345678.912', '数量11位以内'],
  [undefined, '0', undefined],
])('of a product in %s, %s can be defined: %s', (baseUnitType, value, fault) => {
  const product = toProduct({ productInformation: pipe, quantity: { value }, codeType: { value: '产品码' } });
  expect(productFault({ baseUnitType }, product, [{ productId: '1', unitBarcodeName: '产品码', quantity: '2' }])).toBe(fault);
});

test('a defined product is sent without what only the record of it says', () => {
  const sent = { productId: '1', productName: '水管', quantity: 4, unitBarcodeName: '产品码' };
  const listed = { ...sent, unitName: '根', baseUnitName: '根', itemId: '9' };
  expect(toDefinition({}, [listed]).items).toEqual([sent]);
});

/** Opens the delivery of paint. Its supplier has two deliveries, and this one has a single order. */
async function openDelivery(Screen: React.ComponentType<any>): Promise<void> {
  open(Screen, { authorityId: 7, pointList });
  await press(/^供应商/);
  await tap('无锡恒泰陶瓷有限公司');
  // The supplier's plans are loaded first.
  await waitFor(() => expect(screen.getByLabelText('入库计划 请选择')).toBeEnabled());
  await press('入库计划 请选择');
  await tap(/^TY/, -1);
  await screen.findByText('内墙乳胶漆');
}

async function choosePlace(): Promise<void> {
  await press(/^仓库/);
  await tap('原材料仓');
  await waitFor(() => expect(screen.getByLabelText('库区 请选择')).toBeEnabled());
  await press('库区 请选择');
  await tap('B区');
  await press('库位 请选择');
  await tap('01架 02位');
}

const enter = (title: string, text: string): void => fireEvent.changeText(screen.getByLabelText(title), text);

test('goods come in with a label on each of their packs, and are found by it', async () => {
  await openDelivery(VodidiStorageScanLabeling);
  await tap('入库');
  await choosePlace();
  // A wrong choice doesn't lose the chosen place.
  await press(/^仓库/);
  await tap('成品仓');
  await waitFor(() => expect(screen.getByLabelText('库区 请选择')).toBeEnabled());
  await press(/^仓库/);
  await tap('原材料仓');
  await press(/^包装单位/);
  await tap('20千克/桶');
  enter('入库量', '999');
  await tap('确定');
  await screen.findByText('内墙乳胶漆入库量不能大于310');
  enter('入库量', '50');
  enter('批号', 'B31');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(stocks.at(-1)).toMatchObject({ productId: '7003', placeId: '8002020102', batch: 'B31', stock: 50 });

  await tap('已办作业');
  await tap('打印标签');
  await press(/^标签/);
  const codes = (await screen.findAllByText(/^BX7003-/)).map((text) => text.props['children'] as string);
  expect(codes.map((code) => findLabel(code)?.goods)).toMatchObject([20, 20, 10].map((num) => [{ num, placeId: '8002020102' }]));

  const print = jest.spyOn(labelling.vodidiBarcode, 'printlabelingWarehousingCode');
  await tap(codes[2]!);
  await tap('确定(1)');
  await press(/^打印机/);
  await tap('收货区打印机 P-02');
  await tap('确定');
  await waitFor(() => expect(print).toHaveBeenCalled());
  expect(print.mock.lastCall).toMatchObject([
    { barcodeKeyList: [codes[2]], linePrinterConnectionDto: { printerNo: 'P-02' } },
    expect.anything(),
  ]);
});

test('pieces that differ come to one place, which can be changed again once there are none', async () => {
  await openDelivery(VodidiStorageScanNonStandard);
  await tap('入库');
  await tap('确定');
  await screen.findByText('请添加数据');
  await choosePlace();
  enter('入库量', '80');
  enter('自定义属性', ' 深蓝 ');
  await press('添加');
  await screen.findByText('80 千克');
  expect(screen.getByLabelText('仓库 原材料仓')).toBeDisabled();
  await press('删除01');
  expect(screen.getByLabelText('仓库 原材料仓')).toBeEnabled();
  await press('添加');
  // The last piece may have been corrected, or another one typed.
  enter('入库量', '0.5');
  await tap('确定');
  await tap('添加', -1);
  await screen.findByText('操作成功');
  expect(nonStandardRecords[0]?.items).toMatchObject([
    { storageQuantity: '80', diameterRangeStr: '深蓝' },
    { storageQuantity: '0.5', diameterRangeStr: '深蓝' },
  ]);
});
