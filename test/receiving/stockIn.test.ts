import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import type { Weighing } from '@/api/records/receiving/weighing';
import { permissionFor } from '@/components/page/granted';
import type { Authority } from '@/core/store/records';
import { type Kind, operationsOf, type Tab, valueOf } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { inTab } from '@/documents/standing';
import { buttonsOf } from '@/documents/run';
import {
  backStockFault,
  backStockRefusal,
  type BackStockRow,
  leftToGoBack,
  rowsLeft,
} from '@/screens/vodidi/receiving/commodity/backStock';
import { commodity } from '@/screens/vodidi/receiving/commodity/commodity';
import { sourceOrderText } from '@/screens/vodidi/receiving/commodity/commodityLines';
import { returnBody, returnFault } from '@/screens/vodidi/receiving/commodity/returnLogistics';
import { crewIsFull } from '@/screens/vodidi/issuing/exchange/ExchangeOutDialog';
import { goodsName } from '@/stock/productLabel';
import { addHelper, addJob, type Job, toWorkers } from '@/stock/dispatch/roles';
import { picking } from '@/screens/vodidi/receiving/installation/picking';
import { production } from '@/screens/vodidi/receiving/production/production';
import { transfer } from '@/screens/vodidi/receiving/transfer/transfer';
import { emptied, readWeight, weighingFault } from '@/screens/vodidi/receiving/weighing/weights';

type CommodityTab = Tab<StockInDocument>;
const tab = (value: string) => commodity.tabs.find((entry) => valueOf(entry) === value)!;
const inList = { isDetail: false } as Page;
const onDetail: Page = { ...inList, isDetail: true, routeParams: {} };
const documentText = (document: StockInDocument, { caption }: CommodityTab) => caption?.(document)?.left;
const totalText = (document: StockInDocument, { sum }: CommodityTab) => sum?.(document, inList);
const detailQuery = ({ detail }: CommodityTab, route: object) => detail(route).body;

const numbers = { warehousingPlanSnHead: '托运单号', warehousingPlanSn: 'TY1', inStockPlanSnHead: '入库计划单号', inStockPlanSn: 'RJ1' };
const vehicle = { ...numbers, logisticsCompanyType: 'ECTOCYST' };

test.each<[string, string, StockInDocument, string]>([
  ['without a vehicle yet', 'INTEND', vehicle, '入库计划单号:  RJ1'],
  ['with its vehicle', 'INTEND', { ...vehicle, carSn: '沪A·1' }, '托运单号:  TY1'],
  ['that needs none', 'INVALID', { ...numbers, logisticsCompanyType: 'EXPRESS_DELIVERY' }, '托运单号:  TY1'],
  ['of goods in consignment', 'INTEND', { ...vehicle, type: 'IN_CONSIGNMENT_RECEIPT' }, '托运单号:  TY1'],
  ['that has arrived', 'ARRIVED', vehicle, '托运单号:  TY1'],
  ['without a number', 'RETURNED', {}, ':  '],
])('a plan %s is known by the right number', (_case, value, plan, text) => {
  expect(documentText(plan, tab(value))).toBe(text);
});

test('a total is exact, and no number where nobody knows all of it', () => {
  expect(totalText({ items: [{ planQuantity: 0.1 }, { planQuantity: '0.2' }] }, tab('INTEND'))).toBe('合计：0.3');
  expect(totalText({ items: [{ planQuantity: 0 }] }, tab('INTEND'))).toBe('合计：0');
  expect(totalText({ items: [{ planQuantity: 5 }, {}] }, tab('INTEND'))).toBe('合计：-');
});

test('a detail tells how far its goods are', () => {
  const rows = (value: string, item: StockInItem) =>
    tab(value)
      .onDetail?.lines?.({ items: [item] }, onDetail)[0]
      ?.expandList?.map((row) => `${row.label} ${String(row.value)}`);
  expect(rows('ARRIVED', { inboundQuantity: 10, scrapQuantity: 2 })).toContain('入库量 8');
  expect(rows('ARRIVED', {})).toContain('入库量 -');
  const received = { warehouseName: '成品仓', scrapQuantity: 1, inboundDate: '2026-12-01 08:00:00' };
  expect(rows('已入库', received)).toEqual(['仓库 成品仓、废品仓', '批号 ', '次品 -', '废品 1', '生产日期 2026.12.01']);
  expect(rows('已入库', {})).toHaveLength(4);
});

test('goods that an inspector has sorted out are told from the good ones beside them', () => {
  const shown = (stockTypeMean: string) => tab('已检验').lines?.({ items: [{ stockTypeMean }] }, inList)[0]?.productExtendList;
  expect(['合格品', '次品'].map(shown)).toEqual([[], ['次品']]);
});

test('the name of goods says each fact once', () => {
  const tiles = { productName: '抛光砖 600×600', specificationName: '600×600', brandName: '禾砖', gradeName: '合格品', colorName: '无' };
  expect(goodsName({ ...tiles, stockTypeMean: '合格品' })).toBe('抛光砖 600×600 禾砖 合格品');
});

test('goods sent for repair keep the number under which their detail was opened', () => {
  const route = { sourceRelationOrderSnHead: '采购订单', sourceRelationOrderSn: 'CG9' };
  expect(sourceOrderText({ sourceRelationOrderTypeMean: '返修单', sourceRelationOrderSn: 'FX1' }, route)).toBe('返修单：CG9');
  expect(sourceOrderText({ sourceRelationOrderTypeMean: '销售订单', sourceRelationOrderSn: 'XS1' }, route)).toBe('销售订单：XS1');
  expect(sourceOrderText({}, route)).toBe('采购订单：CG9');
});

test('a work task opens its closed plan by its own numbers', () => {
  const task = { _sourceType: 'workTasks', sourceFromId: '7', dispatchNo: 'D1' };
  expect(detailQuery(tab('CLOSED'), task)).toEqual({ status: 'CLOSED', storageInputPlanId: '7', businessNo: 'D1' });
  expect(detailQuery(tab('ARRIVED'), { storageInputPlanId: '3' })).toEqual({ status: 'ARRIVED', storageInputPlanId: '3' });
});

test('an express delivery can be closed before it has come, also where the server leaves out the state that was asked for', () => {
  const planned = tab('INTEND');
  const closing = operationsOf(planned, {}).find(({ title }) => title === '结案');
  expect(closing?.allows?.(inTab(commodity, planned, { logisticsCompanyType: 'EXPRESS_DELIVERY' }), inList)).toBe(true);
});

const page = (...names: string[]): Page => {
  const routeParams = { authorityId: 7, pointList: names.map((authorityName) => ({ authorityName, authorityNum: 1 }) as Authority) };
  return { ...inList, routeParams };
};

test.each([
  [['查询'], []],
  [['新增'], ['入库']],
  [['停启用'], ['结案']],
  [['修改'], ['派工']],
  [[], []],
])('on a page with the points %j all can be pressed, and the server hears of the permission for %j', (points, granted) => {
  const operations = operationsOf(tab('ARRIVED'), {});
  const shown = page(...points);
  expect(buttonsOf(operations, {}, shown).map(({ title, disabled }) => !disabled && title)).toEqual(['入库', '结案', '派工']);
  expect(operations.filter(({ point }) => permissionFor(shown.routeParams, point).rel).map(({ title }) => title)).toEqual(granted);
});

test.each([
  [['查询'], []],
  [['出库'], ['出库']],
])('material for installations leaves on a page with the points %j by %j', (points, pressable) => {
  const buttons = buttonsOf(operationsOf(picking.tabs[0]!, {}), {}, page(...points));
  expect(buttons.filter(({ disabled }) => !disabled).map(({ title }) => title)).toEqual(pressable);
});

test.each<[string, Kind<StockInDocument>, number | undefined]>([
  ['finished goods tells how many there are', production, 2],
  ['moved goods does not', transfer, undefined],
])('closing a plan of %s', (_source, { tabs }, commodityQuantity) => {
  const closing = operationsOf(tabs[0]!, {}).find(({ title }) => title === '结案');
  expect(closing?.send?.({ storageInputPlanId: '3', items: [{}, {}] }, undefined, inList).body).toEqual({
    storageInputPlanId: '3',
    closeStatus: 'NORMAL',
    inboundCategory: expect.any(String),
    commodityQuantity,
  });
});

test.each<[string, StockInDocument, StockInItem[], string | undefined]>([
  ['nothing', {}, [], '请选择'],
  ['financed goods', { warehousingPlanType: 'IN_FINANCING' }, [{}], '实物融资不支持退库'],
  ['one custom product among others', {}, [{}, { orderCategory: 'CUSTOM' }], '定制订单不支持退库'],
  ['ordinary goods', {}, [{}], undefined],
])('of an order, %s can leave the stock or not', (_goods, order, chosen, refusal) => {
  expect(backStockRefusal(order, chosen)).toBe(refusal);
});

test('what has gone back whole cannot go back again', () => {
  const [gone, half, unknown] = [{ qualifiedQuantity: 0 }, { qualifiedQuantity: 1.5 }, {}];
  expect(leftToGoBack({}, [gone, half, unknown])).toEqual([half, unknown]);
  expect(() => leftToGoBack({}, [gone])).toThrow('没有可退库的货品');
});

test('what a colleague has taken back whole meanwhile is out of the way, unless nothing else is left', () => {
  const rows = ['1', '2'].map((storageInputItemId) => ({ storageInputItemId, qualifiedQuantity: 20, returnNumber: '8' }));
  const [gone, half] = rows.map((row, index) => ({ ...row, qualifiedQuantity: index * 10 }));
  expect(rowsLeft(rows, [gone!, half!])).toEqual([half]);
  expect(rowsLeft([rows[0]!], [gone!])).toEqual([gone]);
});

test.each<[string, Partial<BackStockRow>, string | undefined]>([
  ['1.5', { unitType: 'Quantity_Unit' }, '退库量格式不正确'],
  ['1.5', {}, undefined],
  ['1.23456', {}, '退库量格式不正确'],
  ['0', {}, '退库量格式不正确'],
  ['10.1', {}, '退库量不能大于已入库合格品量'],
])('taking back %s of 10', (returnNumber, row, fault) => {
  const good = { returnNumber: '10', qualifiedQuantity: 10 };
  expect(backStockFault([good, { ...good, ...row, returnNumber }])).toBe(fault);
});

describe('sending goods back', () => {
  const order = {
    storageReturnOrderId: '5',
    customerId: '2',
    items: [
      { storageReturnOrderItemId: '51', goodsName: '砖' },
      { storageReturnOrderItemId: '52', goodsName: '漆' },
    ],
  };
  const selected = { ship: { contactName: '沈立', provinceName: '浙江省', address: '1号' }, time: { value: '2026-12-30' } };
  const by = (value: string, more = {}) => ({ logistics: { value }, ...more });

  test.each([
    ['ECTOCYST', {}, '车辆信息不能为空'],
    ['EXPRESS_DELIVERY', {}, undefined],
    ['KOLTARUNDO', {}, '请选择发货量单位'],
    ['KOLTARUNDO', { shipUnit: { value: '吨' } }, undefined],
  ])('by %s needs what belongs to it', (category, more, fault) => {
    expect(returnFault(selected, by(category, more))).toBe(fault);
  });

  test('takes the whole order along', () => {
    expect(returnBody(selected, by('NO_VEHICLE'), order)).toMatchObject({
      receiverAddress: '浙江省1号',
      arrivalTime: '2026-12-30',
      carId: '',
      driverId: '',
      orderList: [{ storageReturnOrderId: '5', storageReturnOrderItemId: ['51', '52'] }],
    });
    const vehicle = { value: { vehicleId: '4', id: '9' } };
    expect(returnBody(selected, by('ECTOCYST', { vehicle }), order)).toMatchObject({ carId: '4', driverId: '9' });
    expect(returnBody(selected, by('KOLTAPAXEL', { shipUnit: { value: '吨' } }), order)).toMatchObject({
      customerId: '2',
      goodsName: '砖,漆',
    });
  });
});

test('the weighbridge fills in what the empty vehicle leaves', () => {
  expect(emptied('30.5', readWeight('{"code":"0","data":{"weight":12.25}}')!)).toEqual({ tare: 12.25, netWeight: 18.25 });
  expect(readWeight('{"code":"1","data":{"weight":3}}')).toBeUndefined();
  expect(readWeight('{"code":"0"}')).toBeUndefined();
  expect(readWeight('{"code":"0","data":{"weight":null}}')).toBeUndefined();
});

test.each<[Weighing, string | undefined]>([
  [{ grossWeight: '30', tare: '30', netWeight: '0' }, '皮重必须小于毛重'],
  [{ grossWeight: '30.12345', tare: '10', netWeight: '20' }, '毛重大于0可保留4位小数'],
  [{ grossWeight: '30', tare: '0', netWeight: '30' }, '皮重0可保留4位小数'],
  [{ grossWeight: '30', tare: '10', netWeight: '' }, '净重0可保留4位小数'],
  [{ grossWeight: '30.5', tare: '10', netWeight: '20.5' }, undefined],
  [{ grossWeight: 12000, tare: 4620, netWeight: '7380.5' }, '净重不能大于毛重减去皮重'],
  [{ grossWeight: 12000, tare: 4620, netWeight: '7300' }, undefined],
])('weights %j', (weighing, fault) => {
  expect(weighingFault(weighing)).toBe(fault);
});

test('a stock-in has up to three forklift drivers and six loaders, each once', () => {
  const people = ['1', '2', '3', '4', '5', '6'].map((value) => ({ label: `王 ${value}`, value }));
  const other = { label: '李 7', value: '7' };
  expect(addHelper('FORKLIFT', people.slice(0, 2), other)).toHaveLength(3);
  expect(addHelper('FORKLIFT', people.slice(0, 3), other)).toBe('叉车工最多添加三个');
  expect(addHelper('LOADER', people, other)).toBe('装卸工最多添加六个');
  expect(addHelper('LOADER', people, other, crewIsFull)).toBe('装卸工最多只能添加6人');
  expect(addHelper('LOADER', [other], other)).toBe('装卸工已存在');
  expect(toWorkers('LOADER', [other])).toEqual([{ staffId: '7', staffName: '李', dispatchType: 'LOADER' }]);
});

test('the limits of a dispatch count each role, and nobody has two', () => {
  const drivers = ['1', '2', '3'].map((staffId): Job => ({ staffId, dispatchType: 'FORKLIFT' }));
  expect(addJob(drivers, { staffId: '4', dispatchType: 'FORKLIFT' })).toBe('叉车工最多添加三位');
  expect(addJob(drivers, { staffId: '4', dispatchType: 'LOADER' })).toHaveLength(4);
  expect(addJob(drivers, { staffId: '1', dispatchType: 'LOADER' })).toBe('已存在');
});
