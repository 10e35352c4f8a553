import { act, fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import type { DispatchRecord } from '@/api/records/receiving/dispatch';
import type { FormField, FormValues } from '@/components/form/formField';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { VodidiStockoutCommodity } from '@/screens/vodidi/issuing/stockOutScreens';
import { VodidiStockinCommodity } from '@/screens/vodidi/receiving/stockInScreens';
import { LinesForm } from '@/components/form/LinesForm';
import { OutboundModal } from '@/stock/outbound/OutboundModal';
import { OutboundProductItemModal } from '@/stock/outbound/OutboundProductItemModal';
import { OutboundProductModal } from '@/stock/outbound/OutboundProductModal';
import { ReturnModal } from '@/stock/outbound/ReturnModal';
import { ReturnProductItemModal } from '@/stock/outbound/ReturnProductItemModal';
import { formatFault, openToIssue, openToReturn, type OutItem, type StockLine } from '@/stock/outbound/stockOut';
import { StorageScannerPerson } from '@/stock/outbound/StorageScannerPerson';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { stock } from '../../server/handlers/stock';
import { documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pick, press, readRefusal, tap } from '../standIn';

beforeAll(() => connectStandIn([receiving, organization, stock, stockOut]));
afterEach(() => Toast.hide());

const rel = { check: true, rel: '1,2' };
const line = (placeId: string, batchNo: string, quantity: number): StockLine => ({ placeId, batchNo, quantity, warehouseName: '' });

describe('what can still be issued from a location', () => {
  const kilos: OutItem = { remainingStockOutCount: 10, unitType: 'Weight_Unit' };
  const pieces: OutItem = { ...kilos, unitType: 'Quantity_Unit' };
  it.each<[string, OutItem, number, StockLine[], number]>([
    ['the stock', kilos, 6, [], 6],
    ['the plan', kilos, 60, [], 10],
    ['a line there', kilos, 6, [line('1', 'B1', 4)], 2],
    ['a line of another batch there', kilos, 6, [line('1', 'B2', 3)], 6],
    ['lines elsewhere, which the plan counts too', kilos, 8, [line('2', 'B1', 7)], 3],
    ['more than is left', kilos, 6, [line('1', 'B1', 9)], 0],
    ['six decimals', kilos, 1.23456789, [], 1.234568],
    ['whole pieces', pieces, 2.1, [], 3],
  ])('is bounded by %s', (_bound, item, held, lines, open) => {
    const { planned, stocked } = openToIssue(item, held, lines, { placeId: '1', batchNo: 'B1' });
    expect(Math.min(planned, stocked)).toBe(open);
  });
});

it.each<[OutItem, StockLine[], number]>([
  [{ outPlanCount: 10, untreadCount: 4, swapScale: 2 }, [], 6],
  [{ outPlanCount: 10, untreadCount: 4 }, [line('1', '', 4), line('2', '', 3)], 0],
  [{ outPlanCount: 10, convertRatio: 5, convertOutPlanCount: 0.3, convertUntreadCount: 0.1 }, [], 0.2],
])('what can come back of %j', (item, lines, open) => {
  expect(openToReturn(item, lines)).toBe(open);
});

it('counted goods are entered whole, others with up to six decimals', () => {
  expect(formatFault('出库', '2.5', { unitType: 'Quantity_Unit' })).toBe('出库量请输入正整数');
  expect(formatFault('出库', '2.1234567', {})).toBe('出库量请输入数字（可保留6位小数）');
  expect(formatFault('出库', '2.123456', {})).toBeUndefined();
});

const goods = { sourceProductId: '7003', productName: '内墙乳胶漆', unitType: 'Weight_Unit' };

const show = (dialog: React.ReactElement): void =>
  void render(
    <>
      {dialog}
      <OverlayHost />
    </>,
  );

describe('a form that is filled in again and again', () => {
  const fields = [
    { type: 'input' as const, title: '库位', name: 'place', required: true },
    { type: 'input' as const, title: '入库量', name: 'number', required: true },
  ];
  const add = (values: FormValues, lines: string[], take: (lines: string[]) => void): void => {
    const quantity = Number(values['number']?.value);
    if (quantity > 5) Toast.show('入库量太大');
    else take([...lines, `${quantity} in ${values['place']?.value}`]);
  };

  const places = ['A', 'B'].map((value) => ({ label: value, value }));
  const chosen = { ...fields[0]!, type: 'picker' as const, attr: { items: places } };

  it.each<[string, { place?: string; number?: string; proposed?: string }, string[], string[] | string]>([
    ['what the user left untouched adds nothing', { proposed: '5' }, [], []],
    ['what was typed counts', { place: 'B', number: '4' }, ['1 in A'], ['1 in A', '4 in B']],
    ['what was typed and cannot be added is not dropped', { place: 'B', number: '6' }, ['1 in A'], '入库量太大'],
    ['nor is what is not complete', { number: '4' }, ['1 in A'], '“库位”不能为空！'],
    ['a choice with the proposed figure is the first line', { place: 'B', proposed: '5' }, [], ['5 in B']],
    ['and later one that is asked about', { place: 'B', proposed: '5' }, ['1 in A'], '还有一条内容没有添加，要一起提交吗？'],
    ['as is a choice alone', { place: 'B' }, [], '还有一条内容没有添加，要一起提交吗？'],
    ['and one whose figure was emptied again', { place: 'B', number: '', proposed: '5' }, [], '还有一条内容没有添加，要一起提交吗？'],
  ])('%s', async (_rule, { place, number, proposed }, selected, expected) => {
    const form = React.createRef<LinesForm<string>>();
    const submitted = jest.fn();
    show(<LinesForm ref={form} fields={[chosen, fields[1]!]} valuesFor={() => ({ number: proposed })} selected={selected} add={add} />);
    if (place) {
      await press(/^库位/);
      await pick(place);
    }
    if (number !== undefined) fireEvent.changeText(screen.getByLabelText(/^入库量/), number);
    act(() => form.current?.submit(submitted));
    if (typeof expected === 'string') await screen.findByText(expected);
    expect(submitted.mock.calls).toEqual(typeof expected === 'string' ? [] : [[expected]]);
    screen.unmount();
  });

  it('a figure that was typed into a span is not dropped either', async () => {
    const form = React.createRef<LinesForm<string>>();
    const submitted = jest.fn();
    show(<LinesForm ref={form} fields={[chosen, { ...fields[1]!, type: 'range' }]} selected={['1 in A']} add={add} />);
    fireEvent.changeText(screen.getByLabelText('入库量最小值'), '4');
    fireEvent(screen.getByLabelText('入库量最小值'), 'blur');
    act(() => form.current?.submit(submitted));
    await screen.findByText('“库位”不能为空！');
    expect(submitted).not.toHaveBeenCalled();
    screen.unmount();
  });

  it.each([
    ['counts as the first line', [], false, ['5 in B']],
    ['but not where an empty list is refused', [], true, []],
    ['nor beside others', ['1 in A'], false, ['1 in A']],
    ['nor after these were taken out', ['1 in A'], false, []],
  ])('what is proposed whole, and nobody has touched, %s', (_rule, selected, refusesNone, expected) => {
    const form = React.createRef<LinesForm<string>>();
    const submitted = jest.fn();
    show(<LinesForm ref={form} fields={fields} valuesFor={() => ({ place: 'B', number: '5' })} selected={selected} add={add} />);
    if (selected.length > expected.length) fireEvent.press(screen.getByLabelText(/删除/));
    act(() => form.current?.submit(submitted, refusesNone));
    expect(submitted).toHaveBeenCalledWith(expected);
    screen.unmount();
  });

  it('a refused choice does not keep the others from being submitted', async () => {
    const form = React.createRef<LinesForm<string>>();
    const submitted = jest.fn();
    const addOnce = ({ place }: FormValues, lines: string[], take: (lines: string[]) => void): void => {
      if (lines.includes(place?.value)) throw '已存在';
      take([...lines, place?.value]);
    };
    show(<LinesForm ref={form} fields={[chosen]} selected={['A']} add={addOnce} />);
    for (const place of ['B', 'A']) {
      await press(/^库位/);
      await pick(place);
      act(() => form.current?.submit(submitted));
    }
    await screen.findByText('已存在');
    act(() => form.current?.submit(submitted));
    expect(submitted.mock.calls).toEqual([[['A', 'B']], [['A']]]);
    screen.unmount();
  });

  it.each([
    ['proposes again what a deleted line had taken', undefined, '5'],
    ['leaves what was typed', '2', '2'],
  ])('%s', async (_rule, typed, held) => {
    const left = (lines: string[]) => ({ number: String(5 - lines.length) });
    show(<LinesForm fields={fields} valuesFor={left} selected={['1 in A']} add={add} />);
    if (typed) fireEvent.changeText(screen.getByDisplayValue('4'), typed);
    await press('删除');
    await screen.findByDisplayValue(held);
    screen.unmount();
  });
});

it('a plan is issued from the batches of its locations', async () => {
  const onSubmit = jest.fn();
  const batchParams = { stockType: 'QUALIFIED', updateType: 'CUSTOMER_STOCK' };
  const settings = { rel, planType: 'SALES_ORDER', showBatch: true, moduleEnum: 'PRODUCT_OUTBOUND', batchParams };
  const storageOutPlanItemList = [{ ...goods, storageOutPlanItemId: '1', remainingStockOutCount: 1800 }];
  const sendStaffList = [{ dispatchType: 'FORKLIFT' as const, staffId: '9', staffName: '许大勇', staffNo: 'ZH0020' }];
  const plan = { storageOutPlanId: '5', storageOutPlanItemList, sendStaffList };
  show(<OutboundModal title="出库" plan={plan} {...settings} onSubmit={onSubmit} close={() => {}} />);
  await press('叉车司机 已添加 许大勇 ZH0020');
  await tap('返回', -1);

  await tap('确定');
  await screen.findByText('请先添加要出库的商品信息');
  await press(/^仓库名称/);
  await tap('成品仓');
  await press('商品信息 去添加');
  await press(/去添加 >$/);
  await press(/^仓库位置/);
  for (const place of ['A区', '01架', '01位']) await tap(place);
  // This location has two batches. The user chooses one, and may change the choice.
  await press(/^批号/);
  await tap('B1202');
  await press('批号 B1202');
  await tap('清除所选批号');
  await press('批号 请选择');
  await tap('B1201');
  await screen.findByDisplayValue('1740');
  await press('添加');
  await screen.findByText('成品仓 A区 01架 01位');

  // The last 60 come from another location, which has only one batch.
  await press(/^仓库位置/);
  for (const place of ['B区', '03架', '04位']) await tap(place);
  await screen.findByDisplayValue('60');
  fireEvent.changeText(screen.getByDisplayValue('60'), '61');
  await press('添加');
  await screen.findByText('出库量不能大于剩余计划量：60');
  fireEvent.changeText(screen.getByDisplayValue('61'), '60');
  for (let dialogs = 3; dialogs > 0; dialogs -= 1) await tap('确定', -1);

  expect(onSubmit).toHaveBeenCalledWith({
    storageOutPlanId: '5',
    planType: 'SALES_ORDER',
    sendStaffList: [expect.objectContaining({ staffId: '9', staffName: '许大勇', dispatchType: 'FORKLIFT' })],
    storageOutItemList: [
      expect.objectContaining({
        storageOutPlanItemId: '1',
        warehouseId: '8001',
        placeId: '8001010101',
        batchNo: 'B1201',
        outPlanCount: 1740,
      }),
      expect.objectContaining({ warehouseId: '8001', placeId: '8001020304', batchNo: 'B1203', outPlanCount: 60 }),
    ],
  });
  screen.unmount();
});

it('goods that leave one warehouse are listed beside those of the next', async () => {
  const tiles = { sourceProductId: '7001', productName: '抛光砖', unitType: 'Quantity_Unit' };
  const storageOutPlanItemList = [
    { ...goods, selected: [line('1', 'B1', 4)] },
    tiles,
    { ...goods, sourceProductId: '7002', productName: '仿古砖' },
  ];
  const warehouse = { label: '样品仓', value: '8009', sourceProductIdList: ['7001'] };
  jest.spyOn(stock.vodidiStorage, 'getStockAll').mockResolvedValueOnce({ records: [warehouse] } as never);
  show(
    <OutboundModal title="出库" plan={{ storageOutPlanItemList }} rel={rel} warehouse={warehouse} onSubmit={() => {}} close={() => {}} />,
  );
  await press('商品信息 已添加');
  await screen.findByLabelText('内墙乳胶漆 已添加 >');
  screen.getByLabelText('抛光砖 去添加 >');
  expect(screen.queryByLabelText(/^仿古砖/)).toBeNull();
  await tap('返回', -1);
  screen.unmount();
});

it('whoever was refused reads how much colleagues have left', async () => {
  const item = { ...goods, storageOutPlanItemId: '1', remainingStockOutCount: 6 };
  // Of the second line, nothing is left: it isn't in the plan any more.
  const readGoods = async () => [{ ...item, remainingStockOutCount: 2 }];
  const about = {
    plan: { storageOutPlanItemList: [item, { ...item, storageOutPlanItemId: '2' }] },
    warehouse: { label: '成品仓', value: '8001' },
    readGoods,
    rel,
  };
  show(<OutboundModal title="出库" {...about} onSubmit={() => {}} close={() => {}} />);
  await screen.findByLabelText('商品信息 去添加');
  await act(async () => documentsChanged());
  await press('商品信息 去添加');
  await screen.findByText('剩余计划量：2');
  screen.getByText('剩余计划量：0');
  await tap('返回', -1);
  screen.unmount();
});

describe('another product that leaves in place of the planned one', () => {
  const other = { sourceProductId: '7013', productName: '外墙乳胶漆' };
  const item = { ...goods, remainingStockOutCount: 60, classGoods: [goods, other] };
  const data = [{ label: '01位', value: '1', stockMap: { 7003: 40, 7013: 90 } }];
  const fieldsOf = (): FormField[] => [
    { type: 'cascader', title: '仓库位置', name: 'warehouse', required: true, attr: { data } },
    { type: 'select', title: '批号', name: 'batchNo' },
    { type: 'input', title: '出库量', name: 'outPlanCount', required: true, number: 'byScreen' },
  ];
  const choose = async (name: string): Promise<void> => {
    await press(/^添加分类/);
    await pick(name);
  };
  const onSubmit = jest.fn();
  beforeEach(() =>
    show(<OutboundProductItemModal productItem={item} fieldsOf={fieldsOf} rel={rel} onSubmit={onSubmit} close={() => {}} />),
  );
  afterEach(() => screen.unmount());

  it('takes no more than what was added has left', async () => {
    await screen.findByDisplayValue('40');
    await press('添加');
    await choose('外墙乳胶漆');
    await screen.findByDisplayValue('20');
  });

  it('gives way to what was typed for the first one', async () => {
    fireEvent.changeText(await screen.findByDisplayValue('40'), '15');
    await choose('外墙乳胶漆');
    await screen.findByDisplayValue('60');
    await choose('内墙乳胶漆');
    await screen.findByDisplayValue('15');
  });

  it('leaves as proposed, also after the planned one was taken out again', async () => {
    await screen.findByDisplayValue('40');
    await press('添加');
    await press('删除');
    await choose('外墙乳胶漆');
    await screen.findByDisplayValue('60');
    await tap('确定');
    expect(onSubmit).toHaveBeenCalledWith([expect.objectContaining({ sourceProductId: '7013', quantity: 60 })]);
  });
});

it('goods that stand in a plan twice leave a location only as far as it has them', async () => {
  const place = { warehouseId: '1', warehouseName: '01位', stockMap: { 7003: 10 } };
  jest.spyOn(stock.vodidiStorage, 'getStockAll').mockResolvedValue({ records: [place] } as never);
  const list = ['1', '2'].map((storageOutPlanItemId) => ({ ...goods, storageOutPlanItemId, remainingStockOutCount: 6 }));
  show(<OutboundProductModal showBatch rowItem={{}} list={list} rel={rel} onSubmit={() => {}} close={() => {}} />);
  for (const quantity of ['6', '4']) {
    await press(/去添加 >$/);
    await screen.findByDisplayValue(quantity);
    await tap('确定', -1);
  }
  jest.restoreAllMocks();
  screen.unmount();
});

it('goods that come back to another warehouse are placed anew', async () => {
  const storageOutItemList = [{ ...goods, storageOutItemId: '3', outPlanCount: 10, selected: [line('1', '', 4)] }];
  const warehouse = { label: '原材料仓', value: '8002' };
  show(<ReturnModal title="退回" plan={{ storageOutItemList }} rel={rel} warehouse={warehouse} onSubmit={() => {}} close={() => {}} />);
  for (const [answer, state] of [
    ['取消', '已添加'],
    ['确认', '去添加'],
  ] as const) {
    await press(/^仓库名称/);
    await tap('成品仓');
    await tap(answer);
    await screen.findByLabelText(`商品信息 ${state}`);
  }
  screen.unmount();
});

it('issued goods go back to a location', async () => {
  const onSubmit = jest.fn();
  const storageOutItemList = [{ ...goods, storageOutItemId: '3', batchNo: 'B1201', outPlanCount: 10, untreadCount: 4 }];
  const plan = { storageOutPlanId: '5', storageOutItemList };
  show(<ReturnModal title="退回" plan={plan} rel={rel} planType="SALES_ORDER" showBatch onSubmit={onSubmit} close={() => {}} />);
  await press(/^仓库名称/);
  await tap('原材料仓');
  await press('商品信息 去添加');
  await press(/去添加 >$/);
  await press(/^仓库位置/);
  for (const place of ['A区', '01架', '01位']) await tap(place);
  await screen.findByDisplayValue('6');
  await screen.findByText('B1201');
  for (let dialogs = 3; dialogs > 0; dialogs -= 1) await tap('确定', -1);
  const [line] = onSubmit.mock.calls[0][0].storageOutItemList;
  expect(line).toMatchObject({ storageOutItemId: '3', warehouseId: '8002', placeId: '8002010101', batchNo: 'B1201', outQuantity: 6 });
  screen.unmount();
});

it('what is counted in pieces comes back in its second unit', async () => {
  const onSubmit = jest.fn();
  const tiles = { ...goods, unitType: 'Quantity_Unit', convertRatio: 0.36, convertUnitName: '㎡', convertOutPlanCount: 3.6 };
  const fieldsOf = (): FormField[] => [
    { type: 'cascader', title: '仓库位置', name: 'warehouse', required: true, attr: { data: [{ label: '01位', value: '1' }] } },
    { type: 'input', title: '退回量', name: 'outAmount', required: true, number: 'byScreen' },
  ];
  show(<ReturnProductItemModal productItem={tiles} fieldsOf={fieldsOf} rel={rel} onSubmit={onSubmit} close={() => {}} />);
  await screen.findByDisplayValue('3.6');
  await tap('确定', -1);
  expect(onSubmit).toHaveBeenCalledWith([expect.objectContaining({ quantity: 3.6 })]);
  screen.unmount();
});

it('a scanning job keeps the staff that it had, and gives new ones their role', async () => {
  const onSubmit = jest.fn();
  const loaders = [{ label: '曹刚 ZH0022', value: 22, type: 'LOADER' }];
  const list = [
    { type: 'select' as const, title: '叉车工', name: 'forklift' },
    { type: 'select' as const, title: '装卸工', name: 'loader', attr: { list: loaders } },
  ];
  const driver = { label: '许大勇', value: 9, staffName: '许大勇', dispatchType: 'FORKLIFT' as const };
  show(<StorageScannerPerson list={list} staff={{ forklift: [driver] }} onSubmit={onSubmit} close={() => {}} />);
  await press(/^装卸工/);
  await tap('曹刚 ZH0022');
  await tap('确定(1)');
  await tap('确定');
  expect(onSubmit).toHaveBeenCalledWith({ forklift: [driver], loader: [{ ...loaders[0], dispatchType: 'LOADER' }] });
});

it('drivers and loaders are sent to a plan that has arrived, once it is known who was sent before', async () => {
  jest.spyOn(receiving.vodidiStorage, 'getDispatchList').mockRejectedValueOnce('服务繁忙' as never);
  open(VodidiStockinCommodity, { tabIndex: 'ARRIVED' });
  await tap('派工');
  await screen.findByText('服务繁忙');
  expect(screen.queryByText('岗位')).toBeNull();
  await tap('派工');
  await tap('确定', -1);
  await screen.findByText('请添加数据');
  await press(/^岗位/);
  await tap('叉车司机');
  await tap('确定', -1);
  await press(/^姓名/);
  await tap(/^许大勇/);
  await press('添加');
  await press('删除许大勇');
  expect(screen.queryByLabelText('删除许大勇')).toBeNull();
  await press(/^岗位/);
  await tap('装卸工');
  await tap('确定', -1);
  await press(/^姓名/);
  await tap(/^曹刚/);
  await press('添加');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  const sent = documents.flatMap(({ kind, dispatchs }) => (kind === 'plan' ? (dispatchs as object[]) : []));
  expect(sent).toEqual([expect.objectContaining({ dispatchType: 'LOADER', staffName: '曹刚' })]);
});

it.each([
  ['comes', VodidiStockinCommodity, '已到货'],
  ['leaves', VodidiStockoutCommodity, '车已到'],
])(
  'whoever sends people to what %s is told that a colleague has sent others meanwhile, before they are taken off',
  async (_way, Screen, state) => {
    const read = jest.spyOn(receiving.vodidiStorage, 'getDispatchList');
    open(Screen, { tabIndex: state });
    await tap('派工');
    const [asked] = read.mock.lastCall!;
    const sent = (): string[] => (receiving.vodidiStorage.getDispatchList(asked) as DispatchRecord[]).map(({ staffName }) => staffName!);
    await press(/^岗位/);
    await pick('装卸工');
    await press(/^姓名/);
    await pick(/^邓小军/);
    await press('添加');
    const idName = asked['workloadSourceOrderType'] === 'OUTBOUND' ? 'storageOutPlanId' : 'storageInputPlanId';
    const items = [{ dispatchType: 'LOADER', staffId: '7', staffName: '韩磊' }];
    receiving.vodidiStorage.sendJob({ [idName]: asked['storageInputPlanId'], items });
    await tap('确定', -1);
    await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
    expect(sent()).toEqual(['韩磊']);
    await readRefusal();
    await tap('确定', -1);
    await screen.findByText('操作成功');
    expect(sent()).toContain('邓小军');
  },
);
