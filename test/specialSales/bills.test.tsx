import { act, screen, waitFor } from '@testing-library/react-native';
import type { SoldLine } from '@/api/records/specialSales/billOrders';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { addEntry, entryFault, toEntered, totalOf } from '@/screens/vodidi/specialSales/bills/billLines';
import { issuedLines, stockOut } from '@/screens/vodidi/specialSales/bills/billOperations';
import { VodidiSaleBillOrderSale, VodidiSaleBillOrderSaleDetail } from '@/screens/vodidi/specialSales/bills/billScreens';
import { toEntry } from '@/screens/vodidi/saleProjects/kit/productLine';
import { billOrders } from '../../server/handlers/specialSales/bills';
import { organization } from '../../server/handlers/organization';
import { ordering } from '../../server/handlers/ordering/entry';
import { vehicleSales } from '../../server/handlers/issuing/vehicleSale';
import { bills } from '../../server/world/specialSales/bills';
import { stockOf } from '../../server/world/stock';
import { closeKeyboard, connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const updatePrice = jest.fn(billOrders.vodidiOrder.updatePrice);
const answers = { vodidiOrder: { ...billOrders.vodidiOrder, updatePrice } };

beforeAll(() => connectStandIn([answers, organization, vehicleSales]));
afterEach(() =>
  act(() => {
    Layer.closeAll();
    Toast.hide();
  }),
);

const box = { label: '10个/盒', value: '1', packageValue: 10, packingName: '盒', bigUnitName: '盒', bigUnitId: 'b' };
const carton = { label: '5盒/箱', value: '2', packageValue: 5, packingName: '箱', bigUnitName: '箱', bigUnitId: 'c' };
const product = { label: '螺丝', value: '7', productId: '7', baseUnitName: '个', baseUnitId: 'a' };

const enter = (orderNum: string, price: string, unitName?: string) =>
  toEntry(
    { product, price: { value: price }, orderNum: { value: orderNum } },
    { product, packings: [box], chain: [box, carton], policies: [], unitName },
  );

test.each([
  ['箱', { unitId: 'c', packageValueList: '10个/盒 5盒/箱' }, 300],
  ['盒', { unitId: 'b', packageValueList: '10个/盒' }, 60],
  ['个', { unitId: 'a', packageValueList: '', packingUnitDTOList: [] }, 6],
])('three of the unit %s count by what it holds', (unitName, line, total) => {
  const lines = addEntry([], enter('3', '2', unitName));
  expect(lines).toMatchObject([{ unitName, smallUnitName: '个', ...line }]);
  expect(JSON.parse(lines[0]!.producePackageJson!)).toHaveLength(2);
  expect(totalOf(lines)).toBe(total);
});

test('a product stands once for each price and packing, also in an order that is read back', () => {
  const [stored] = addEntry([], enter('3', '2.50', '盒'));
  const { quantity: orderQuantity, packingUnitDTOList, ...line } = stored!;
  const read = toEntered({ ...line, orderQuantity, packageJsonValue: JSON.stringify(packingUnitDTOList) });
  const lines = [enter('1', '2.5', '盒'), enter('1', '2.5', '箱'), enter('1', '2.6', '盒')].reduce(addEntry, [read]);
  expect(lines.map(({ quantity }) => quantity)).toEqual([4, 1, 1]);
});

test.each([
  ['1'.repeat(21), '1', '单价格式不正确'],
  ['0.00', '1', '单价应大于0'],
  ['1.234', '1', '单价请保留2位小数'],
  ['0.5', '1.5', '下单量为0以上11位以下的正整数'],
  ['0.5', '1', undefined],
])('at a price of %s, %s of it can be sold, or not', (price, quantity, fault) => expect(entryFault(enter(quantity, price), 2)).toBe(fault));

const line = (id: string, more?: Partial<SoldLine>): SoldLine => ({ id, orderQuantity: 9, dealPrice: 1, stockQuantity: 5, ...more });
const lines = [line('1'), line('2'), line('3')];

test.each<[string, number[], string[]]>([
  ['nothing is ticked', [], ['1', '2', '3']],
  ['two lines are ticked', [0, 2], ['1', '3']],
])('when %s, the right lines leave', (_case, ticked, ids) => {
  const page = { chosen: <Line,>(all: Line[]) => all.filter((_line, index) => ticked.includes(index)) };
  expect(stockOut(issuedLines({ merchandiseList: lines }, page)).outputList).toEqual(ids.map((id) => ({ id })));
});

test('of a single line no more leaves than is there, where that is known', () => {
  const leave = (value: string, own?: Partial<SoldLine>) =>
    stockOut([line('1', { smallUnitName: '个', ...own })], { stockOutQuantity: { value } });
  expect(leave('5')).toEqual({ outputList: [{ id: '1', stockOutQuantity: '5' }] });
  expect(() => leave('6')).toThrow('出库量不能大于订单当前在库量:5个');
  expect(() => leave('0')).toThrow('出库量为0以上11位以下的正整数');
  expect(leave('6', { stockQuantity: undefined }).outputList).toHaveLength(1);
});

test('the card of a stock-out counts what has left', async () => {
  const [issued, ...others] = bills.filter(({ businessStatus }) => businessStatus === 'Stock_Out');
  const [left] = issued!.merchandiseList;
  Object.assign(left!, { orderQuantity: 50, stockOutQuantity: 7, smallUnitName: '把' });
  others.forEach(({ merchandiseList: [own] }) => Object.assign(own!, { stockOutQuantity: undefined }));
  open(VodidiSaleBillOrderSale, { authorityId: 7, pointList: pointsOf(['查询']), tabIndex: 'Stock_Out' });
  await screen.findByText('x7把');
  expect(screen.queryByText(/undefined/)).toBeNull();
});

test('the card of a paid order says what has left already', async () => {
  const bill = bills.find(({ businessStatus }) => businessStatus === 'Payment_Received')!;
  Object.assign(bill.merchandiseList[0]!, { stockOutQuantity: 4, smallUnitName: '把' });
  open(VodidiSaleBillOrderSale, { authorityId: 7, pointList: pointsOf(['查询']), tabIndex: 'Payment_Received' });
  await screen.findByText('已出库量：4把');
});

test('a price is typed with its decimals, a wrong one is refused, an emptied one kept, and the receipt begins with the new total', async () => {
  const bill = bills.find(({ businessStatus, merchandiseList }) => businessStatus === 'Wait_Receive' && merchandiseList.length === 2)!;
  const pointList = pointsOf(['查询', '提交']);
  open(VodidiSaleBillOrderSaleDetail, { id: bill.id, tabValue: 'Wait_Receive', authorityId: 7, pointList });
  await screen.findByLabelText(/^抛光砖.*单价/);
  for (const wrong of ['36.12345', '12,5', '１２', '-5']) {
    await type(/^瓷砖切割刀.*单价/, wrong);
    await tap('收款');
    expect(await screen.findByText(/单价请保留.位小数/)).toBeTruthy();
    expect(screen.queryByText('收款金额')).toBeNull();
    act(() => Toast.hide());
  }
  await type(/^抛光砖.*单价/, '12.5');
  await type(/^瓷砖切割刀.*单价/, '');
  await tap('收款');
  await waitFor(() => expect(screen.getByDisplayValue('222')).toBeTruthy());
  expect(bill.merchandiseList.map(({ dealPrice }) => dealPrice)).toEqual([12.5, 36]);
});

test('a price that could not be sent stays while others are accepted, and is sent before the receipt', async () => {
  const bill = bills.find(({ businessStatus, merchandiseList }) => businessStatus === 'Wait_Receive' && merchandiseList.length === 2)!;
  open(VodidiSaleBillOrderSaleDetail, { id: bill.id, tabValue: 'Wait_Receive', authorityId: 7, pointList: pointsOf(['查询', '提交']) });
  await screen.findByLabelText(/^抛光砖.*单价/);
  updatePrice.mockImplementationOnce(() => {
    throw '系统繁忙';
  });
  await type(/^抛光砖.*单价/, '17');
  closeKeyboard();
  await screen.findByText('系统繁忙');
  await type(/^瓷砖切割刀.*单价/, '30');
  closeKeyboard();
  await waitFor(() => expect(bill.merchandiseList[1]!.dealPrice).toBe(30));
  // The order was read again.
  await screen.findByText('¥210.00');
  expect(screen.getByLabelText(/^抛光砖.*单价/)).toHaveProp('value', '17');
  await tap('收款');
  await screen.findByText('收款金额');
  expect(screen.getByText(/ 总额：¥264\.00 /)).toBeTruthy();
  expect(bill.merchandiseList.map(({ dealPrice }) => dealPrice)).toEqual([17, 30]);
});

test('what a colleague has left of a line is proposed once more', async () => {
  const bill = bills.find(({ businessStatus, merchandiseList }) => businessStatus === 'Payment_Received' && merchandiseList.length === 1)!;
  const [line] = bill.merchandiseList;
  open(VodidiSaleBillOrderSaleDetail, { id: bill.id, tabValue: 'Payment_Received', authorityId: 7, pointList: pointsOf(['查询', '提交']) });
  await tap('出库');
  expect(await screen.findByLabelText('出库量')).toHaveProp('value', String(line!.stockQuantity));
  line!.stockQuantity = 3;
  const inStock = stockOf(line!.materialId);
  await act(async () => documentsChanged());
  await waitFor(() => expect(screen.getByLabelText('出库量')).toHaveProp('value', '3'));
  await tap('确定');
  await waitFor(() => expect(line!.stockQuantity).toBe(0));
  expect(stockOf(line!.materialId)).toBe(inStock - 3);
});

test('a line that was begun comes back when another customer was chosen by mistake', async () => {
  connectStandIn([answers, organization, vehicleSales, ordering]);
  open(VodidiSaleBillOrderSale, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  const choose = async (row: RegExp, option: string): Promise<void> => {
    await press(row, -1);
    await tap(option, -1);
  };
  await choose(/^客户名称/, '北岸商行');
  await choose(/^商品信息/, '瓷砖切割刀');
  await type('下单量', '10');
  await choose(/^客户名称/, '江湾酒店');
  expect(screen.getByLabelText('下单量')).toHaveProp('value', '');
  await choose(/^客户名称/, '北岸商行');
  expect(screen.getByLabelText('下单量')).toHaveProp('value', '10');
  screen.unmount();
});

test('an order that is changed stays with the customer that only the list tells', async () => {
  const { prepareQueryDetailInfo: read, prepareUpdate: save } = billOrders.vodidiOrder;
  const prepareUpdate = jest.fn(save);
  const prepareQueryDetailInfo = (asked: Parameters<typeof read>[0]) => {
    const { purchaseEnterpriseId: _company, purchaseId: _id, purchaseName: _name, ...bill } = read(asked)!;
    return bill;
  };
  connectStandIn([{ vodidiOrder: { ...billOrders.vodidiOrder, prepareQueryDetailInfo, prepareUpdate } }, organization, vehicleSales]);
  open(VodidiSaleBillOrderSale, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('修改', 1);
  await tap('确定');
  await waitFor(() => expect(prepareUpdate.mock.calls[0]?.[0]).toMatchObject({ purchaseId: '3106', purchaseName: '和顺装饰' }));
  screen.unmount();
});

test('whoever changes an order is told before the change of a colleague is taken back', async () => {
  open(VodidiSaleBillOrderSale, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('修改', 1);
  const { id } = bills.filter(({ businessStatus }) => businessStatus === 'Wait_Submit')[1]!;
  answers.vodidiOrder.prepareUpdateOrderRemarks({ id, orderRemarks: '急用' });
  await tap('确定');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
});
