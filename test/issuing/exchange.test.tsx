import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ExchangeDocument } from '@/api/records/issuing/exchanges';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { Toast } from '@/core/overlay/Toast';
import { listOf } from '@/documents/screens';
import { outFault } from '@/screens/vodidi/issuing/exchange/ExchangeOutDialog';
import {
  type BillNumber,
  closedHead,
  closedNumber,
  type NumberOf,
  outPlanNumber,
  saleNumber,
} from '@/screens/vodidi/issuing/exchange/exchangeNumbers';
import { purchaseReturns } from '@/screens/vodidi/issuing/exchange/purchaseReturns';
import { SendBackDialog } from '@/screens/vodidi/issuing/exchange/SendBackDialog';
import { shippingBody } from '@/screens/vodidi/issuing/exchange/ShippingDialog';
import { getDispatchItem } from '@/stock/dispatch/getDispatchItem';
import { exchanges } from '../../server/handlers/issuing/exchange';
import { organization } from '../../server/handlers/organization';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { stock } from '../../server/handlers/stock';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([receiving, organization, orderOperations, stock, stockOut, exchanges]));
afterEach(() => Toast.hide());

const own = { billName: '托运单', billNo: 'TY1' };
const order = { sourceBillName: '换货单号', sourceFromNumber: 'HH1' };

it.each<[NumberOf, ExchangeDocument, BillNumber]>([
  [outPlanNumber, { ...own, ...order }, ['托运单', 'TY1']],
  [outPlanNumber, { ...own, ...order, logisticsCompanyType: 'KOLTARUNDO' }, ['换货单号', 'HH1']],
  [outPlanNumber, { ...own, ...order, billName: '出库单' }, ['换货单号', 'HH1']],
  [closedNumber, { ...own, ...order, logisticsCompanyType: 'NO_VEHICLE' }, ['托运单', 'TY1']],
  [closedHead, { ...own, ...order, logisticsCompanyType: 'NO_VEHICLE' }, ['换货单号', 'HH1']],
  [saleNumber, { warehousingPlanSnHead: '入库计划单号', warehousingPlanSn: 'RJ1', sourceRelationOrderSn: 'TH1' }, ['入库计划单号', 'RJ1']],
  [saleNumber, { ...own, ...order }, ['托运单', 'TY1']],
  [saleNumber, order, ['换货单号', 'HH1']],
])('%p of %j', (numberOf, doc, expected) => {
  expect(numberOf(doc)).toEqual(expected);
});

it.each([
  [{ staffType: 'SCRAPER' }, 'FORKLIFT'],
  [{ staffType: 'STEVEDORING' }, 'LOADER'],
  [{ dispatchType: 'STORAGE' }, 'STORAGE'],
] as const)('whoever was sent as %j moves the goods as %s', (record, role) => {
  expect(getDispatchItem(record)).toMatchObject({ dispatchType: role });
});

const brushes = { remainingStockOutCount: 10, unitName: '把', unitType: 'Quantity_Unit' };
const at = (placeId: string, quantity: number) => ({ placeId, quantity, warehouseName: '' });

it.each([
  ['4', 'B', 5, [at('A', 6)], undefined],
  ['5', 'B', 5, [at('A', 6)], '出库量不能大于未出库量10把'],
  ['1', 'A', 6, [at('A', 6)], '出库量不能大于仓库储存量6把'],
  // Which fault is reported first depends on whether a line was entered before.
  ['11', 'A', 6, [], '出库量不能大于未出库量10把'],
  ['11', 'A', 6, [at('B', 1)], '出库量不能大于仓库储存量6把'],
  ['1.5', 'A', 6, [], '出库量输入格式不正确'],
])('%s from %s, which holds %d, beside %j', (text, value, held, lines, fault) => {
  expect(outFault(text, brushes, { value, stock: held }, lines)).toBe(fault);
});

it('what is known already is changed, and what is not is added', () => {
  const ship = { value: 1, contactName: '沈立', phone: '13800002001', label: '杭州市' };
  const bodyFor = (doc: ExchangeDocument) => shippingBody({ storageOutPlanId: '7', ...doc }, 'ship', { ship }, {});
  expect(bodyFor({ senderAddress: '上海市' })).toMatchObject({ storageOutPlanId: '7', receiverAddress: '杭州市' });
  expect(bodyFor({ senderAddress: '上海市' })).not.toHaveProperty('updateType');
  expect(bodyFor({ areaName: '苏州市' })).toMatchObject({ updateType: 'RECEIVING' });
  const form = { logistics: { value: 'KOLTAPAXEL' }, shipType: { label: '包车', value: 'Charter' }, shipUnit: { value: '吨' } };
  expect(shippingBody({ storageOutPlanId: '7' }, 'logistics', {}, form)).toMatchObject({ transType: 1, unitTransType: '吨' });
});

it.each([
  ['CUSTOMER', { receiverName: '李工', customerId: '7' }],
  ['SUPPLIER', { deliverName: '李工', supplierId: '7' }],
])('an address to which a %s has goods back is kept under their own id', (customerTypeEnum, expected) => {
  const dialog = new SendBackDialog({ order: { customerId: '7', customerTypeEnum }, onSubmit: () => {}, close: () => {} });
  expect(dialog.getShipParams({ contactName: '李工', phone: '13800138000', province: '上海市' })).toMatchObject(expected);
});

const pointList = pointsOf(['查询', '新增', '修改', '停启用']);

/** Confirms one dialog after the other. Each hands its entry to the one below, which then shows one of these signs. */
async function confirm(...signs: string[]): Promise<void> {
  act(() => Toast.hide());
  for (const sign of [...signs, '操作成功']) {
    await tap('确定', -1);
    await screen.findAllByText(sign);
  }
}

it('goods go back to a supplier, and what replaces them is inspected and received', async () => {
  const [, exchange] = purchaseReturns;
  open(listOf(exchange!), { authorityId: 7, pointList });
  await tap('出库');
  await press(/^仓库名称/);
  await tap('成品仓');
  await press(/^货品信息/);
  await press(/^瓷砖切割刀/);
  // The form proposes the first location.
  await screen.findByLabelText(/^仓库位置 .*01位$/);
  for (const quantity of ['1', '1']) {
    fireEvent.changeText(await screen.findByLabelText(/^出库量/), quantity);
    await press('添加');
    // The next line may leave the same location.
    await screen.findByLabelText(/^仓库位置 .*01位$/);
  }
  await confirm('去修改 >', '去修改');
  const [plan] = documents;
  expect(plan).toMatchObject({ returnType: 'Purchase', status: 'ARRIVED', items: [{ productId: '7004', planQuantity: 2 }] });

  await tap('已检验');
  await tap('入库', -1);
  await press(/^仓库名称/);
  await tap('成品仓');
  await press(/^货品信息/);
  await press(/^瓷砖切割刀.*去入库/);
  await screen.findByLabelText(/^库位 .*01位$/);
  await confirm('去修改', '去修改');
  expect(plan).toMatchObject({ status: 'CLOSED', items: [{ inboundQuantity: 2 }] });
  // The keeper of the area becomes the clerk.
  expect(documents[0]).toMatchObject({ items: [{ warehouseId: '8001010101', clerkName: '郑海' }] });
  screen.unmount();
});

it('whoever turns from exchanges to returns stays in the tab of that name, and begins anew where there is none', async () => {
  open(listOf(purchaseReturns), { authorityId: 7, pointList, subject: 'HUANHUO' });
  const turn = (place: number): void => act(() => void screen.UNSAFE_getAllByType(KtHeaderMenu)[0]!.props.onPress({}, place));
  const isChosen = (name: string): boolean => screen.getByRole('tab', { name }).props.accessibilityState.selected;
  await tap('已到货');
  turn(0);
  expect(isChosen('计划')).toBe(true);
  await tap('已结案');
  turn(1);
  expect(isChosen('已结案')).toBe(true);
  await screen.findByText(/^共有\d+条/);
});
