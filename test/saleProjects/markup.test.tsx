import { fireEvent, screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { addMarkups, type MarkupForm, markupBody, markupUnit, toMarkups } from '@/screens/vodidi/saleProjects/markup/markupLines';
import { VodidiSaleWarehouseMarkup } from '@/screens/vodidi/saleProjects/markup/markupScreens';
import { markups } from '../../server/handlers/saleProjects/markup';
import { ordering } from '../../server/handlers/ordering/entry';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { samples } from '../../server/handlers/saleProjects/samples';
import { placeOrder } from '../../server/world/ordering/orders';
import { markupLists } from '../../server/world/saleProjects/markup';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

const points = ['查询', '新增', '修改'];
const opened = { authorityId: 7, pointList: pointsOf(points) };
afterEach(() => Toast.hide());

const tile = { productCode: 'CZ', productId: '1', baseUnitName: '片', price: '18.5' };
const paint = { productCode: 'TL', productId: '2', baseUnitName: '千克' };
const enter = (markup: string, ...value: object[]): MarkupForm => ({ product: { value }, orderNum: { value: markup } });

test.each(['0', '12', '0.5', '3.25'])('%j is a markup', (markup) =>
  expect(addMarkups([], enter(markup, tile))).toMatchObject([{ markup, unitPrice: '18.5' }]),
);
test.each(['', '01', '12.', '1.234', '-1', '1,5'])('%j is no markup', (markup) =>
  expect(() => addMarkups([], enter(markup, tile))).toThrow('大于等于0,两位小数'),
);

test('a markup is stated in the unit that all products have', () => {
  expect([markupUnit(enter('', tile, tile)), markupUnit(enter('', tile, paint)), markupUnit({})]).toEqual(['元/片', '元/单位', '元/单位']);
});

test('a product that is added again takes the new markup', () => {
  const lines = addMarkups(addMarkups([], enter('1', tile, paint)), enter('2', tile));
  expect(lines.map(({ product, markup }) => [product.productCode, markup])).toEqual([
    ['CZ', '2'],
    ['TL', '1'],
  ]);
});

test('a price list that is changed keeps its company, its warehouse and its products', () => {
  const list = {
    purchaseEnterpriseId: '5',
    purchaseCompanyName: '上海春晖装饰有限公司',
    purchaseCompanyShortName: '春晖装饰',
    warehouseId: '8',
    storageWarehouse: { warehouseName: '华东中转仓' },
    merchandiseList: [{ merchandise: { productName: '抛光砖' }, merchandiseCode: 'CZ', merchandiseId: '1', makeUpPrice: undefined }],
  };
  expect(markupBody(toMarkups(list), 9)).toMatchObject({
    purchaseEnterpriseId: '5',
    purchaseCompanyName: '上海春晖装饰有限公司',
    purchaseCompanyShortName: '春晖装饰',
    warehouseId: '8',
    warehouseName: '华东中转仓',
    moduleId: 9,
    merchandiseList: [{ productObject: { productName: '抛光砖' }, merchandiseCode: 'CZ', unitPrice: '0', makeUpPrice: '0' }],
  });
});

test('a markup is part of the next order from that warehouse', async () => {
  connectStandIn([markups, samples, saleDemands, ordering]);
  const order = () => {
    const line = { materialId: '7001', orderQuantity: 100, warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101' };
    return placeOrder({ customerId: '2101', orderMerchandiseDTO: [line] }, 'Sale', { createUser: 'wangfang' }).orderMerchandiseDTO[0];
  };
  expect(order()).toMatchObject({ makeUpPrice: 0 });
  open(VodidiSaleWarehouseMarkup, opened);
  await press('新增');
  await press(/^客户名称/);
  await tap('春晖装饰', -1);
  await press(/^仓库名称/);
  await tap(/^华东中转仓 /);
  await press(/^商品名称/);
  await screen.findByText('云彩 内墙乳胶漆');
  await tap('石匠 瓷砖切割刀', -1);
  await tap('禾砖 抛光砖 600×600', -1);
  await tap('确定(2)');
  fireEvent.changeText(screen.getByLabelText('加价'), '1.2');
  await tap('确定');
  // One product already has a markup in this warehouse. So nothing is added, and no entry is lost.
  await screen.findByText(/瓷砖切割刀在此仓库已有加价/);
  await press(/^商品名称/);
  await screen.findByText('云彩 内墙乳胶漆');
  await tap('石匠 瓷砖切割刀', -1);
  await tap('确定(1)');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(order()).toMatchObject({ makeUpPrice: 1.2, totalMakeUpPrice: 120 });
});

test('what a colleague has added to a price list since it was read stays there', async () => {
  connectStandIn([markups, samples, saleDemands, ordering]);
  open(VodidiSaleWarehouseMarkup, opened);
  await screen.findAllByText('修改');
  const [list] = markupLists;
  const added = { merchandise: { productName: '橡胶锤' }, merchandiseId: '1', merchandiseCode: 'CZ', unitPrice: 9, makeUpPrice: 0.3 };
  list!.merchandiseList = [...(list!.merchandiseList ?? []), added];
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  await tap('修改');
  jest.mocked(Date.now).mockRestore();
  await tap('确定');
  await screen.findByText('操作成功');
  expect(list!.merchandiseList.at(-1)).toMatchObject({ merchandiseCode: 'CZ', makeUpPrice: '0.3' });
});
