import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import type { Order } from '@/api/records/ordering/orders';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { Layer } from '@/core/overlay/Layer';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { askFor, dialog } from '@/documents/ask';
import { documentsVersion } from '@/documents/changes';
import type { FormField } from '@/components/form/formField';
import type { LineValues } from '@/orders/entry/draftRecords';
import { entryQuestions } from '@/orders/entry/entryQuestions';
import { NewLineForm, toNewLine } from '@/orders/entry/NewLineForm';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import { OrderLines } from '@/orders/entry/OrderLines';
import { packingField } from '@/orders/entry/entryFields';
import { noOffer, type ProductOffer } from '@/orders/entry/productOffer';
import type { Product } from '@/orders/entry/orderSide';
import { packingChoices } from '@/orders/goods/packing';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { Calculation } from '@/orders/goods/dialogs/Calculation';
import { TyingDialog } from '@/orders/goods/dialogs/TyingDialog';
import { VodidiPurchaseDomesticCart } from '@/screens/vodidi/purchasing/cart/cartScreens';
import { ordering } from '../../server/handlers/ordering/entry';
import { cartEntry, carts } from '../../server/world/purchasing/cart';
import { findGoods } from '../../server/world/goods';
import { lineOf, orders, placeOrder } from '../../server/world/ordering/orders';
import { couponsFor } from '../../server/world/ordering/vouchers';
import VodidiMallShopCart from '@/screens/vodidi/ordering/mall/VodidiMallShopCart';
import { type CartRow, mallRecord } from '@/screens/vodidi/ordering/mall/mallRecord';
import { closeKeyboard, connectStandIn, open, press, readRefusal, tap, type } from '../standIn';

beforeAll(() => connectStandIn([ordering], 'wang'));
afterAll(() => Toast.hide());

const granted = (rel: string) => ({ check: true, rel });
const rel = {
  perSearchRel: granted('116,1'),
  perAddRel: granted('116,2'),
  perEditRel: granted('116,4'),
  perDelRel: granted(''),
  perSwitchRel: granted(''),
};

function openForm(onDone = (): void => {}, order?: Order): void {
  render(<OverlayHost />);
  act(() => void askFor(dialog(OrderEntryForm, { rel, pageId: 116, order }), onDone));
}

async function choose(row: RegExp, option: RegExp): Promise<void> {
  await press(row);
  await tap(option);
}

it('enters an order line by line, as the server prices it, and places it once', async () => {
  const onDone = jest.fn();
  openForm(onDone);
  await choose(/^供应商/, /青禾建材/);
  await screen.findByText(/您当前可用下单信用限额为/);
  await choose(/^商品信息/, /抛光砖/);
  // The product's only packing is chosen by itself.
  await screen.findByLabelText('包装规格 4片/箱');
  await type('业务量', '100');
  fireEvent.press(screen.getByLabelText('添加'));
  await screen.findByText(/7,030\.00/);
  expect(screen.getByText('满400享9.5折')).toBeTruthy();

  // A typed quantity counts although its field still has the focus.
  fireEvent.changeText(screen.getByLabelText('抛光砖 600×600 业务量'), '101');
  const before = orders.length;
  fireEvent.press(screen.getByText('提交'));
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText('操作成功');
  expect(orders.length - before).toBe(1);
  expect(orders[0]).toMatchObject({ supplierName: '青禾建材', orderDealTotalPrice: 7100.3, createUser: 'wang' });
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('提交')).toBeNull();
});

it('shows that a partner has no warehouse yet, without which nothing can be ordered', async () => {
  jest.spyOn(ordering.account, 'downLimit').mockReturnValueOnce({ storageWarehouseList: [], limitFlag: 'LIMIT_YES' });
  openForm();
  await choose(/^供应商/, /石桥五金/);
  await press(/^仓库/);
  await screen.findByText('暂无可选项');
  act(() => Layer.closeAll());
});

it('tells of goods from another warehouse what they cost more, and price and stock in units that fit the quantity', async () => {
  const elsewhere = { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101' };
  const lines = [lineOf(findGoods('7003')!, 20), lineOf(findGoods('7001')!, 200)].map((line) => ({ ...line, ...elsewhere }));
  const orderMerchandiseDTO = [...lines, lineOf(findGoods('7004')!, 30)];
  openForm(undefined, placeOrder({ customerId: '3001', orderMerchandiseDTO }, 'Purchase', { createUser: 'wang' }));
  await screen.findByText('¥12.8000/千克');
  screen.getByText('异地仓加价：0.60元/千克');
  screen.getByText('当前在库量：960 片（240箱）');
  // These are neither packed nor from elsewhere.
  screen.getByText('¥36.0000');
  screen.getByText(/^当前在库量：\d+ 把$/);
  act(() => Layer.closeAll());
});

it('brings back the line that was begun when another supplier was chosen by mistake', async () => {
  openForm();
  await choose(/^供应商/, /青禾建材/);
  await choose(/^商品信息/, /抛光砖/);
  await screen.findByLabelText('包装规格 4片/箱');
  await type('业务量', '100');
  await choose(/^供应商/, /石桥五金/);
  await screen.findByLabelText('商品信息 请选择');
  await choose(/^供应商/, /青禾建材/);
  await screen.findByLabelText('包装规格 4片/箱');
  expect(screen.getByLabelText('业务量')).toHaveProp('value', '100');
  fireEvent.press(screen.getByLabelText('添加'));
  await screen.findByText(/7,030\.00/);
  act(() => Layer.closeAll());
});

it.each([
  ['got no answer', '网络连接失败，请检查网络后重试'],
  ['was refused', '库存不足'],
])('orders the quantity that was typed last, also when its price %s at first', async (_case, refusal) => {
  openForm(
    undefined,
    placeOrder({ customerId: '3001', orderMerchandiseDTO: [lineOf(findGoods('7004')!, 30)] }, 'Purchase', { createUser: 'wang' }),
  );
  fireEvent.changeText(await screen.findByLabelText('瓷砖切割刀 业务量'), '3');
  jest.spyOn(vodidiOrder, 'orderAddition').mockRejectedValueOnce(refusal);
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText(refusal);
  await readRefusal();
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText('操作成功');
  expect(orders[0]?.orderMerchandiseDTO).toMatchObject([{ orderQuantity: 3 }]);
});

it('keeps a refused quantity with its line when another line changes all prices', async () => {
  const lines = [lineOf(findGoods('7004')!, 30), lineOf(findGoods('7001')!, 100)];
  openForm(undefined, placeOrder({ customerId: '3001', orderMerchandiseDTO: lines }, 'Purchase', { createUser: 'wang' }));
  const { orderAddition } = ordering.vodidiOrder;
  const price = jest.spyOn(ordering.vodidiOrder, 'orderAddition').mockImplementationOnce(() => {
    throw '库存不足';
  });
  fireEvent.changeText(await screen.findByLabelText('瓷砖切割刀 业务量'), '3');
  closeKeyboard();
  await screen.findByText('库存不足');
  screen.getByText('总额：-');
  await readRefusal();
  price.mockImplementation((body) => {
    const answer = orderAddition(body);
    return { ...answer, orderMerchandiseDTO: answer['orderMerchandiseDTO'].map((line: object) => ({ ...line, totalTax: 1 })) };
  });
  fireEvent.changeText(screen.getByLabelText('抛光砖 600×600 业务量'), '200');
  closeKeyboard();
  await waitFor(() => expect(price).toHaveLastReturnedWith(expect.anything()));
  await waitFor(() => expect(screen.queryByText(/^数据加载中/)).toBeNull());
  expect(screen.getByLabelText('瓷砖切割刀 业务量')).toHaveDisplayValue('3');
  price.mockRestore();
  act(() => Layer.closeAll());
});

it('places a line that was entered but not added, and no order while a refused quantity stands there', async () => {
  openForm();
  await choose(/^供应商/, /青禾建材/);
  await choose(/^商品信息/, /抛光砖/);
  await screen.findByLabelText('包装规格 4片/箱');
  await type('业务量', '100');
  fireEvent.press(screen.getByLabelText('添加'));
  const quantity = await screen.findByLabelText('抛光砖 600×600 业务量');
  fireEvent.changeText(quantity, '0');
  closeKeyboard();
  await readRefusal();
  fireEvent.press(screen.getByText('提交'));
  await readRefusal();
  expect(quantity).toHaveDisplayValue('0');
  fireEvent.changeText(quantity, '100');

  await choose(/^商品信息/, /内墙乳胶漆/);
  await screen.findByLabelText(/^包装规格 20千克/);
  const before = orders.length;
  await type('业务量', '0');
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText(/^业务量(>0|不能小于)/);
  expect(orders.length).toBe(before);
  await type('业务量', '30');
  fireEvent.press(screen.getByText('提交'));
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(orders.length - before).toBe(1));
  expect(orders[0]!.orderMerchandiseDTO.map(({ orderQuantity }) => orderQuantity)).toEqual([100, 30]);
});

it('places no order without what was tied to it before the user has read that it is gone', async () => {
  const paint = findGoods('7003')!;
  const rollers = { ...lineOf(findGoods('7005')!, 2), policyType: 'Tying' };
  const body = { customerId: '3001', orderMerchandiseDTO: [{ ...lineOf(paint, 20), orderMerchandiseDTOList: [rollers] }] };
  const order = placeOrder(body, 'Purchase', { createUser: 'wang' });
  openForm(undefined, order);
  fireEvent.changeText(await screen.findByLabelText('内墙乳胶漆 业务量'), '8');
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText('搭售已相应调整：滚筒刷已取消');
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
  expect(order.orderMerchandiseDTO[0]).toMatchObject({ orderQuantity: 20, orderMerchandiseDTOList: [{ orderQuantity: 2 }] });
  await readRefusal();
  fireEvent.press(screen.getByText('提交'));
  await screen.findByText('操作成功');
  expect(order.orderMerchandiseDTO[0]).toMatchObject({ orderQuantity: 8, orderMerchandiseDTOList: [] });
});

it('ties to the line that was ticked, also once its price is new or another one is removed', async () => {
  const body = {
    customerId: '3003',
    orderMerchandiseDTO: [lineOf(findGoods('7001')!, 10), { ...lineOf(findGoods('7003')!, 20), selectedPolicyList: ['Tying'] }],
  };
  openForm(undefined, placeOrder(body, 'Purchase', { createUser: 'wang' }));
  fireEvent.press(await screen.findByLabelText('为内墙乳胶漆搭售'));
  fireEvent.changeText(screen.getByLabelText('内墙乳胶漆 业务量'), '40');
  closeKeyboard();
  await screen.findByText(/总额：¥10,980\.00/);
  fireEvent.press(screen.getByLabelText('删除抛光砖 600×600'));
  await screen.findByText(/总额：¥10,240\.00/);
  expect(screen.getByLabelText('为内墙乳胶漆搭售')).toBeChecked();
  fireEvent.press(screen.getAllByText('搭售').at(-1)!);
  await screen.findByLabelText(/^搭售商品/);
  act(() => Layer.closeAll());
});

it('leaves out no line of which only the price was typed', async () => {
  const form = React.createRef<NewLineForm>();
  const add = jest.fn(async () => true);
  const fields: FormField<LineValues>[] = [
    { type: 'input', title: '单价', name: 'price', number: 'byScreen' },
    { type: 'input', title: '下单量', name: 'orderNum', required: true, number: 'byScreen' },
  ];
  render(<NewLineForm ref={form} load={jest.fn()} fields={() => fields} toLine={toNewLine} onAdd={add} />);
  expect(await form.current?.settle()).toBe(true);
  await type('单价', '9');
  expect(await act(async () => form.current?.settle())).toBe(false);
  await type('下单量', '3');
  expect(await act(async () => form.current?.settle())).toBe(true);
  expect(add).toHaveBeenCalledTimes(1);
});

it('keeps the day on which all goods are wanted, and takes it for no line by itself', async () => {
  const form = React.createRef<NewLineForm>();
  const add = jest.fn(async () => true);
  const fields: FormField<LineValues>[] = [
    {
      type: 'select',
      title: '商品信息',
      name: 'product',
      required: true,
      attr: {
        list: [
          { label: '滚筒刷', value: '1' },
          { label: '美纹纸', value: '2' },
        ],
      },
    },
    { type: 'input', title: '业务量', name: 'orderNum', required: true, number: 'byScreen' },
    { type: 'date', title: '需求到达时间', name: 'demandDeliveryTime' },
  ];
  render(
    <>
      <NewLineForm
        ref={form}
        load={async () => noOffer}
        fields={() => fields}
        toLine={toNewLine}
        onAdd={add}
        kept={['demandDeliveryTime']}
      />
      <OverlayHost />
    </>,
  );
  await choose(/^商品信息/, /滚筒刷/);
  act(() => form.current?.set({ demandDeliveryTime: '2027-01-15' }));
  await type('业务量', '3');
  expect(await act(async () => form.current?.settle())).toBe(true);
  expect(await act(async () => form.current?.settle())).toBe(true);
  await choose(/^商品信息/, /滚筒刷/);
  await choose(/^商品信息/, /美纹纸/);
  await type('业务量', '4');
  expect(await act(async () => form.current?.settle())).toBe(true);
  const asked = { demandDeliveryTime: '2027-01-15 00:00:00' };
  expect(add.mock.calls).toMatchObject([[{ ...asked, quantity: '3' }], [{ ...asked, quantity: '4' }]]);
});

it('brings back a quantity with its product and its packing, and orders none in a packing of another product', async () => {
  const form = React.createRef<NewLineForm>();
  const packings = packingChoices([
    { packageValue: '4', smallUnitName: '片', bigUnitName: '箱' },
    { packageValue: '2', smallUnitName: '片', bigUnitName: '袋' },
  ]);
  const products = [
    { label: '抛光砖', value: '1' },
    { label: '美纹纸', value: '2' },
  ];
  const fields = (offer: ProductOffer): FormField<LineValues>[] => [
    { type: 'select', title: '商品信息', name: 'product', required: true, attr: { list: products } },
    packingField(offer),
    { type: 'input', title: '业务量', name: 'orderNum', required: true, number: 'byScreen' },
  ];
  const load = async (product: Product): Promise<ProductOffer> => ({ ...noOffer, product, packings });
  const add = jest.fn(async () => true);
  render(
    <>
      <NewLineForm ref={form} load={load} fields={fields} toLine={toNewLine} onAdd={add} />
      <OverlayHost />
    </>,
  );
  await choose(/^商品信息/, /抛光砖/);
  await choose(/^包装规格/, /片\/箱/);
  await type('业务量', '5');
  await choose(/^商品信息/, /美纹纸/);
  await choose(/^商品信息/, /抛光砖/);
  await screen.findByLabelText('包装规格 4片/箱');
  await choose(/^商品信息/, /美纹纸/);
  await type('业务量', '7');
  await choose(/^商品信息/, /抛光砖/);
  expect(screen.getByLabelText('业务量')).toHaveProp('value', '');
  await screen.findByLabelText('包装规格 请选择');
  await choose(/^包装规格/, /片\/袋/);
  await type('业务量', '6');
  await choose(/^商品信息/, /美纹纸/);
  await choose(/^商品信息/, /抛光砖/);
  expect(await act(async () => form.current?.settle())).toBe(true);
  expect(add.mock.calls).toMatchObject([[{ quantity: '6', packings: [{ bigUnitName: '袋' }] }]]);
});

it('has nothing priced any more once it was left, not even a quantity that was typed last', () => {
  jest.useFakeTimers();
  const draft = {
    rows: [{ productName: '抛光砖', isMain: true, orderQuantity: 100 }],
    unitOf: () => '片',
    summedQuantity: () => 100,
    validateOrderNum: () => undefined,
  } as unknown as OrderDraft;
  const change = jest.fn();
  render(<OrderLines draft={draft} change={change} expand={() => []} />);
  fireEvent.changeText(screen.getByLabelText('抛光砖 业务量'), '120');
  closeKeyboard();
  screen.unmount();
  jest.advanceTimersByTime(1000);
  jest.useRealTimers();
  expect(change).not.toHaveBeenCalled();
});

it.each([
  ['a line that was begun', false, '业务量'],
  ['a quantity that was typed last', true, / 业务量$/],
])('asks before it gives up %s', async (_what, isKnown, field) => {
  openForm(undefined, isKnown ? orders.find(({ orderType }) => orderType === 'Purchase') : undefined);
  const [quantity] = await screen.findAllByLabelText(field);
  fireEvent.changeText(quantity!, '120');
  fireEvent.press(screen.getByLabelText('返回'));
  fireEvent.press(await screen.findByText('确认'));
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
});

it('takes back the choice of a product whose packings cannot be had', async () => {
  jest.spyOn(product, 'getAuthorizedProductUnit').mockRejectedValueOnce('包装规格查询失败');
  openForm();
  await choose(/^供应商/, /青禾建材/);
  await choose(/^商品信息/, /抛光砖/);
  await screen.findByText('包装规格查询失败');
  await waitFor(() => expect(screen.getByLabelText(/^商品信息/)).toHaveTextContent(/请选择/));
  act(() => Layer.closeAll());
});

it('gives up a changed quantity only after a question, but an order that was looked at without one', async () => {
  const order = orders.find(
    ({ orderType, orderMerchandiseDTO: [line] }) => orderType === 'Purchase' && line?.productName === '抛光砖 600×600',
  );
  openForm(undefined, order);
  await screen.findByText(/^共[\d.]+件商品/);
  fireEvent.press(screen.getByLabelText('返回'));
  await waitFor(() => expect(screen.queryByText('修改')).toBeNull());

  act(() => void askFor(dialog(OrderEntryForm, { rel, pageId: 116, order }), () => {}));
  await screen.findByText(/^共[\d.]+件商品/);
  fireEvent.changeText(screen.getByLabelText('抛光砖 600×600 业务量'), '77');
  fireEvent.press(screen.getByLabelText('返回'));
  await screen.findByText(/确认放弃吗/);
  fireEvent.press(screen.getByText('确认'));
  await waitFor(() => expect(screen.queryByText('修改')).toBeNull());
});

it('does not leave an order open as an empty one when it cannot be read', async () => {
  const read = jest.spyOn(ordering.vodidiOrder, 'pusrchaseUpdateSearch').mockImplementationOnce(() => {
    throw '订单已被锁定';
  });
  openForm(
    undefined,
    orders.find(({ orderType }) => orderType === 'Purchase'),
  );
  await screen.findByText('修改');
  await screen.findByText('订单已被锁定');
  await waitFor(() => expect(screen.queryByText('修改')).toBeNull());
  expect(read).toHaveBeenCalledTimes(1);
});

it('has the cart read again when an order of it is left, with what was changed there only when the user says so', async () => {
  open(VodidiPurchaseDomesticCart, cartEntry(carts[0]!));
  await screen.findByText(/^共[\d.]+件商品/);
  const before = documentsVersion();
  const [quantity] = await screen.findAllByLabelText(/ 业务量$/);
  fireEvent.changeText(quantity!, '120');
  await tap('取消');
  await tap('确认');
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
  expect(documentsVersion()).toBeGreaterThan(before);
});

it('places an order without the coupon that a colleague has used meanwhile', async () => {
  const onDone = jest.fn();
  openForm(onDone);
  await choose(/^供应商/, /青禾建材/);
  await choose(/^商品信息/, /抛光砖/);
  await type('业务量', '20');
  await press('添加');
  await tap('抵用券');
  await tap('瓷砖满减券');
  await tap('确认');
  await screen.findByText('¥1,430.00');
  const body = {
    customerId: '3001',
    orderMerchandiseDTO: [lineOf(findGoods('7001')!, 20)],
    policyCouponInfoDTOList: couponsFor('2001', 1480),
  };
  placeOrder(body, 'Purchase', { createUser: 'wangfang' });
  await tap('提交');
  await screen.findByText('优惠劵“瓷砖满减券”已被使用');
  await screen.findByText('¥1,480.00');
  await readRefusal();
  await tap('提交');
  await waitFor(() => expect(onDone).toHaveBeenCalled());
  expect(orders[0]).toMatchObject({ orderDealTotalPrice: 1480, policyCouponInfoDTOList: [] });
});

it('leaves the cart as it was when the terms of the order cannot be had, or a red packet has expired', async () => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  const cardInfo: CartRow[] = [{ materialId: '7001', productName: '抛光砖', orderQuantity: 40, isMain: true, m_companyId: '2001', com }];
  await mallRecord.saveStore({ com, cardInfo });
  open(VodidiMallShopCart);
  jest.spyOn(ordering.vodidiSale, 'payKindSearchByCondition').mockImplementationOnce(() => {
    throw '付款方式查询失败';
  });
  await tap('去下单 (1)');
  await screen.findByText('付款方式查询失败');
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
  await tap('去下单 (1)');
  await screen.findByText(/共1件商品/);
  jest.spyOn(ordering.vodidiOrder, 'orderAddition').mockImplementationOnce(() => {
    throw '红包已失效，请重新选择';
  });
  await press('增加');
  await screen.findByText('红包已失效，请重新选择');
  await readRefusal();
  expect((await mallRecord.getStore()).cardInfo).toEqual(cardInfo);
  act(() => Layer.closeAll());
});

it('says from whom the goods of the cart are ordered, since others may sell the same', async () => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  await mallRecord.saveStore({ com, cardInfo: [{ materialId: '7004', orderQuantity: 1, isMain: true, m_companyId: '2001', com }] });
  open(VodidiMallShopCart);
  await screen.findByText('青禾建材');
  await tap('去下单 (1)');
  // The cart lies behind the form.
  await waitFor(() => expect(screen.getAllByText('青禾建材')).toHaveLength(2));
  act(() => Layer.closeAll());
});

it('orders nothing of the cart before its prices of today could be read', async () => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  await mallRecord.saveStore({ com, cardInfo: [{ materialId: '7004', orderQuantity: 1, isMain: true, m_companyId: '2001', com }] });
  open(VodidiMallShopCart);
  const before = orders.length;
  jest.spyOn(vodidiOrder, 'orderAddition').mockRejectedValueOnce('网络连接失败，请检查网络后重试');
  await tap('去下单 (1)');
  await screen.findByText('网络连接失败，请检查网络后重试');
  screen.getByText('总额：-');
  await readRefusal();
  await tap('提交');
  await screen.findByText('请核对总额后再提交');
  await screen.findByText('¥36.00');
  expect(orders.length).toBe(before);
  await readRefusal();
  await tap('提交');
  await waitFor(() => expect(orders.length).toBe(before + 1));
  await screen.findByText('购物车还是空的');
});

it('counts up what comes from the cart, through quantities that are too small, and takes nothing out of it unasked', async () => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  const cart = ['7001', '7004'].map((materialId) => ({ materialId, orderQuantity: 1, isMain: true, m_companyId: '2001', com }));
  await mallRecord.saveStore({ com, cardInfo: cart });
  open(VodidiMallShopCart);
  await tap('去下单 (2)');
  await screen.findByText(/共2件商品/);
  fireEvent.changeText(screen.getAllByLabelText('数量')[0]!, '38');
  await press('增加');
  await screen.findByText(/抛光砖.*：业务量不能小于最低下单量40片/);
  expect(screen.getAllByLabelText('数量')[0]).toHaveDisplayValue('39');
  screen.getByText('总额：-');
  await press('增加');
  await screen.findByText('¥776.00');
  await press(/^删除抛光砖/);
  await tap('取消');
  expect(screen.getByText(/共2件商品/)).toBeTruthy();
  await press(/^删除抛光砖/);
  await tap('确认');
  await screen.findByText(/共1件商品/);
  // The quantity 0 isn't changed to 1.
  fireEvent.changeText(screen.getByLabelText('数量'), '0');
  await tap('提交');
  await screen.findByText('业务量为0以上11位以下的正整数');
  expect(screen.getByLabelText('数量')).toHaveDisplayValue('0');
  // On the way back to the cart, the quantity becomes 1, since a 0 would keep all other goods out of it.
  await readRefusal();
  fireEvent.press(screen.getAllByLabelText('返回').at(-1)!);
  await waitFor(async () => expect((await mallRecord.getStore()).cardInfo).toMatchObject([{ materialId: '7004', orderQuantity: 1 }]));
  act(() => Layer.closeAll());
});

it.each([
  ['7004', '¥36.00'],
  // At least 40 pieces of this product must be ordered.
  ['7001', '¥18.50'],
])('keeps in the cart what was counted up of %s just before the order was left', async (materialId, price) => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  await mallRecord.saveStore({ com, cardInfo: [{ materialId, orderQuantity: 1, isMain: true, m_companyId: '2001', com }] });
  open(VodidiMallShopCart);
  await tap('去下单 (1)');
  await screen.findAllByText(price);
  await press('增加');
  fireEvent.press(screen.getAllByLabelText('返回').at(-1)!);
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
  expect((await mallRecord.getStore()).cardInfo).toMatchObject([{ orderQuantity: 2, businessQuantity: 2 }]);
  act(() => Layer.closeAll());
});

it('orders goods of the cart again only if the user says so, also after the application was closed without an answer', async () => {
  const com = { companyId: '2001', companyName: '青禾建材', supplierCompanyId: '3001', connectionFlag: 'connect' as const };
  const row = { orderQuantity: 40, isMain: true, m_companyId: '2001', com };
  const cardInfo: CartRow[] = [
    { ...row, materialId: '7001', productName: '抛光砖' },
    { ...row, materialId: '7004', productName: '乳胶漆' },
  ];
  await mallRecord.saveStore({ com, cardInfo });
  const placed = jest.spyOn(ordering.vodidiOrder, 'insertPurchaseInfo').mockImplementationOnce(() => {
    throw '网络连接失败，请检查网络后重试';
  });
  /** Changes the tick of a product, and orders the one that is ticked then. */
  const order = async (ticked: string): Promise<void> => {
    await press(ticked);
    await tap('去下单 (1)');
    await screen.findByText(/共1件商品/);
    await tap('提交');
  };
  Layer.closeAll();
  open(VodidiMallShopCart);
  await order('乳胶漆');
  await screen.findByText(/^没有收到服务器的回复/);
  screen.unmount();
  Layer.closeAll();

  open(VodidiMallShopCart);
  await order('抛光砖');
  await waitFor(() => expect(placed).toHaveBeenCalledTimes(2));
  await waitFor(() => expect(screen.queryByText('乳胶漆')).toBeNull());
  await order('抛光砖');
  await screen.findByText(/^上次提交没有收到回复/);
  expect(placed).toHaveBeenCalledTimes(2);
  await tap('再次提交');
  await screen.findByText('购物车还是空的');
  expect(placed).toHaveBeenCalledTimes(3);
  expect((await mallRecord.getStore()).inDoubt).toEqual([]);
});

it('packs and counts a product that is tied in the place of another anew', async () => {
  const tying = ['滚筒刷', '美纹纸'].map((productName, index) => ({ productName, materialId: String(index), maxTyNum: 100, ratio: 1 }));
  jest
    .spyOn(vodidiSale, 'salePolicyMerchandiseQuery')
    .mockResolvedValue({ merchandiseDTOList: [{ materialId: '7003', optionPolicyList: { Tying: tying } }] });
  const boxes = [{ packageValue: '10', smallUnitName: '个', bigUnitName: '箱' }];
  let answer = (_boxes: object[]): void => {};
  const packingsOf = jest
    .fn()
    .mockResolvedValueOnce(boxes)
    .mockReturnValueOnce(new Promise((resolve) => void (answer = resolve)));
  const main = { materialId: '7003', businessQuantity: 50 };
  render(<OverlayHost />);
  act(() => void askFor(dialog(TyingDialog, { rows: [main], main, customer: {}, rel: rel.perSearchRel, packingsOf }), jest.fn()));
  await choose(/^搭售商品/, /滚筒刷/);
  await screen.findByLabelText('包装规格 10个/箱');
  await type('业务量', '3');
  await choose(/^搭售商品/, /美纹纸/);
  await waitFor(() => expect(packingsOf).toHaveBeenCalledTimes(2));
  expect(screen.queryByLabelText('包装规格 10个/箱')).toBeNull();
  expect(screen.queryByDisplayValue('3')).toBeNull();
  await act(async () => answer([]));
});

it('keeps further presses away while it finds out what a partner wants as the first payment', async () => {
  let answer = (_first: number): void => {};
  const firstPayment = () => new Promise<number>((resolve) => void (answer = resolve));
  const draft = new OrderDraft({ ...purchaseSide((params) => params), firstPayment });
  const done = async () => true;
  const questions = entryQuestions({ draft, rel, couponName: '', maxPayCount: 5, change: done, settle: done, onUpdate: () => {} });
  render(<OverlayHost />);
  act(() => questions.onInstalments());
  await screen.findByText('数据加载中...');
  await act(async () => answer(0));
  expect(await screen.findAllByText('付款条件')).not.toHaveLength(0);
  expect(screen.queryByText('数据加载中...')).toBeNull();
});

it('has instalments agreed on for the amount of the quantity that was typed last', async () => {
  const firstPayment = jest.spyOn(vodidiOrder, 'querySupplierPaymentAmount');
  openForm(
    undefined,
    placeOrder({ customerId: '3003', orderMerchandiseDTO: [lineOf(findGoods('7004')!, 10)] }, 'Purchase', { createUser: 'wang' }),
  );
  fireEvent.changeText(await screen.findByLabelText('瓷砖切割刀 业务量'), '20');
  fireEvent.press(screen.getByText('定义'));
  await waitFor(() => expect(firstPayment).toHaveBeenCalledWith(expect.objectContaining({ orderAmount: 720 })));
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
});

it('takes no delivery date that comes once its calculation was closed', async () => {
  let answer = (_date: { deliveryDate: string }): void => {};
  jest.spyOn(vodidiOrder, 'queryDeliveryTime').mockReturnValue(new Promise((resolve) => void (answer = resolve)));
  const onChange = jest.fn();
  render(<Calculation selected={{}} uuid="a" onChange={onChange} />);
  screen.unmount();
  await act(async () => answer({ deliveryDate: '2026-12-30' }));
  expect(onChange).not.toHaveBeenCalled();
});
