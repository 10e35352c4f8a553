import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { RepairLine } from '@/api/records/afterSale/repairs';
import type { DepartmentNode } from '@/api/records/people/departments';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiSaleComplaint } from '@/screens/vodidi/afterSale/complaints/complaintScreens';
import { addHandled, handlingRule } from '@/screens/vodidi/afterSale/complaints/handling';
import { dispatchBody, type DispatchValues, groupsOf } from '@/screens/vodidi/afterSale/repairs/dispatch';
import { formatItem } from '@/screens/vodidi/afterSale/repairs/repairBills';
import { VodidiPurchaseComplaint } from '@/screens/vodidi/purchasing/complaints/purchaseComplaintScreens';
import { complaints } from '../../server/handlers/afterSale/complaints';
import { frame } from '../../server/handlers/frame';
import { ordering } from '../../server/handlers/ordering/entry';
import { returnable } from '../../server/handlers/afterSale/returnable';
import { approveComplaint, complaints as stored, enterComplaint, inspect } from '../../server/world/afterSale/complaints';
import { approveReturn } from '../../server/world/afterSale/returnCourse';
import { returns } from '../../server/world/afterSale/returns';
import { serve } from '../../server/world/approvals';
import { sendAway } from '../../server/world/ordering/consignments';
import { setState } from '../../server/world/ordering/orders';
import { placePurchase } from '../../server/world/ordering/partnerOrders';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

const names = ['查询', '新增', '修改', '删除', '停启用'];
const page = { authorityId: 803_020, pointList: pointsOf(names) };

/** A complaint of our company about weighed goods, which waits for its approval. */
const ours = stored.find(
  ({ returnWorkflowFlag, saleEnterpriseId }) => returnWorkflowFlag === 'PURCHASE_COMPLAINTS_PENDING' && saleEnterpriseId === '2003',
)!;

beforeAll(() => connectStandIn([complaints, returnable, ordering, frame], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const price = { materialCode: 'A', businessDealPrice: 10, businessQuantity: 30 };

test.each([
  ['1.25', 'Weight_Unit', undefined],
  ['1.255', 'Weight_Unit', '处理量>0且请保留2位小数'],
  ['00.5', 'Weight_Unit', '处理量>0且请保留2位小数'],
  ['0.00', undefined, '处理量>0且请保留2位小数'],
  ['1.25', undefined, undefined],
  ['1.5', 'Quantity_Unit', '处理量为0以上11位以下的正整数'],
  ['0', 'Quantity_Unit', '处理量为0以上11位以下的正整数'],
  ['31', 'Quantity_Unit', '处理量不能大于商品带出的处理量30'],
])('%s of goods in %s can be dealt with, unless: %s', (quantity, unitType, fault) => {
  const add = () => addHandled([], { price: { ...price, unitType }, number: { value: quantity } }, handlingRule(2));
  if (fault) expect(add).toThrow(fault);
  else expect(add()).toHaveLength(1);
});

test('goods whose two invoices belong together go back as a whole, and on purpose when these are new', async () => {
  const complaint = stored.find(({ complaintBillDetailDTOList: [line] }) => line?.complaintItem === '掉毛')!;
  stored.splice(0, stored.length, complaint);
  open(VodidiSaleComplaint, page);
  await tap('待处理');
  await tap('处理');
  await press('处理方式 请选择');
  await tap('退货');
  await screen.findByText('发票为本月已认证确定是否添加?');
  await tap('取消', -1);
  await press('发票号码 请选择');
  await tap('04471207/04471208');
  await tap('确认');
  expect(await screen.findByDisplayValue('24')).toBeDisabled();
  // Whoever cancels another choice keeps all entries.
  await press(/^发票号码/);
  await tap('04471207/04471208', -1);
  await tap('取消', -1);
  expect(screen.getByLabelText('发票号码 04471207/04471208')).toBeTruthy();
  expect(screen.getByDisplayValue('24')).toBeDisabled();
  await tap('确定', -1);
  await screen.findByText('请添加数据');
  await press('添加');
  await screen.findByLabelText('删除第1行');
  await tap('确定', -1);
  await waitFor(() => expect(complaint.returnWorkflowFlag).toBe('SALE_HAS_DONE'));
  expect(returns[0]).toMatchObject({
    sourceComplaintBillNo: complaint.complaintBillNo,
    kind: 'Certified_Invoice_Return_Goods',
    invoiceNo: '04471207/04471208',
    lines: [{ quantity: 24, price: 15 }],
  });
});

test('weighed goods go back to their supplier once somebody has approved the complaint', async () => {
  stored.splice(0, stored.length, ours);
  open(VodidiPurchaseComplaint, page);
  await tap('审批');
  await press('审批结果 请选择');
  await tap('同意');
  await tap('确定', -1);
  await waitFor(() => expect(ours.returnWorkflowFlag).toBe('PURCHASE_QUALITY_CONTROL_PENDING'));
  await tap('待处理');
  await tap('处理');
  await press('处理方式 请选择');
  await tap('退货');
  const quantity = await screen.findByDisplayValue('200.5');
  fireEvent.changeText(quantity, '');
  await tap('确定', -1);
  await screen.findByText('“处理量”不能为空！');
  fireEvent.changeText(quantity, '2.12345');
  await press('添加');
  await screen.findByText('处理量>0且最大保留4位小数的值');
  fireEvent.changeText(quantity, '2.1234');
  await press('添加');
  await screen.findByLabelText('删除第1行');
  // Then the rest is proposed.
  await press(/^成交价/);
  await tap('¥8.2000', -1);
  await screen.findByDisplayValue('198.3766');
  await press('添加');
  await tap('确定', -1);
  await waitFor(() => expect(ours.returnWorkflowFlag).toBe('PURCHASE_HAS_DONE'));
  expect(returns[0]).toMatchObject({ orderType: 'Purchase', partnerId: '2003', lines: [{ quantity: 200.5, price: 8.2 }] });
  // If the return is refused, the complaint waits for another answer.
  approveReturn(returns[0]!.returnNo, 'shenguoping', 'Already_Fail');
  expect(ours).toMatchObject({ returnWorkflowFlag: 'PURCHASE_QUALITY_CONTROL_PASS', complaintBillDetailDTOList: [{ dealWithFalg: 0 }] });
  expect(ours.returnOfGoodsType).toBeUndefined();
});

test('nobody can complain about what was not delivered', async () => {
  open(VodidiSaleComplaint, page);
  await press('新增');
  await press('客户名称 请选择');
  await tap('北岸商行');
  await screen.findByText('没有可投诉的订单');
  expect(screen.getByLabelText('订单号 请选择')).toBeDisabled();
});

test('a customer complains about what has arrived, the seller hears of it once that is approved, and the customer of the answer', () => {
  const line = { materialId: '7001', orderQuantity: 40, unitPrice: 18.5 };
  const order = placePurchase({ customerId: '1001-2101', orderMerchandiseDTO: [line] }, { createUser: 'chunhui_trade' });
  setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
  sendAway(order, 'THE_ARRIVAL_ORDER_STATUS');
  const { orderNo } = order;
  serve('chunhui_trade');
  const delivered = returnable.vodidiOrder.pageQueryDeliveredOrder({ orderType: 'Purchase', supplierId: '1001' });
  expect(delivered.itemList).toEqual([{ orderNo }]);
  enterComplaint({ orderType: 'Purchase', orderNo, complaintBillDetailBOList: [{ materialCode: 'CZ-600', complaintItem: '色差' }] });
  approveComplaint(stored[0]!.complaintBillNo, 'chunhui_trade', 'Already_Ratify');
  serve('');
  expect(stored[0]).toMatchObject({
    orderNo,
    orderType: 'Sale',
    returnWorkflowFlag: 'SALE_COMPLAINTS_PENDING',
    purchaseEnterpriseId: '2101',
  });
  inspect();
  const lines = [{ materialCode: 'CZ-600', businessDealPrice: 18.5, plannedReturnQuantity: 2 }];
  const answer = { returnOfGoodsType: 'Exchange_Goods', returnOfGoodsBillDetailBOList: lines } as const;
  complaints.vodidiOrder.saleProductComplaintDealWith(
    { ...answer, sourceComplaintBillId: stored[0]!.id, orderNo, moduleId: 1 },
    'wangfang',
  );
  expect(stored[1]).toMatchObject({ returnWorkflowFlag: 'PURCHASE_HAS_DONE', returnOfGoodsType: 'Exchange_Goods' });
  approveReturn(returns[0]!.returnNo, 'shenguoping', 'Already_Fail');
  expect(stored[1]!.returnWorkflowFlag).toBe('PURCHASE_QUALITY_CONTROL_PASS');
});

const tree: DepartmentNode[] = [
  {
    value: '1',
    label: '生产部',
    children: [
      { value: '11', label: '一车间', children: [{ value: '111', label: '甲班' }] },
      { value: '12', label: '返修组', children: [] },
    ],
  },
  { value: '2', label: '设备部' },
];

test.each([
  [['1'], ['甲班', '返修组']],
  [['1', '11'], ['甲班']],
  [['2'], []],
  [[], []],
])('the groups of the department at %j', (path, groups) =>
  expect(groupsOf(tree, { value: path.map((value) => ({ value })) }).map(({ label }) => label)).toEqual(groups),
);

const people = (count: number): DispatchValues['storage'] => ({
  value: Array.from({ length: count }, (_none, index) => ({ staffId: String(index) })),
});

test('up to three keepers and three controllers are sent', () => {
  const date = { value: '2027-01-05' };
  const scheduling = { shiftTimeId: '7', currentShift: '早班', startTime: '08:00', endTime: '16:00' };
  const full = { date, scheduling, storage: people(3), qualityControl: people(3) };
  const body = dispatchBody(full);
  expect(body).toMatchObject({ startWorkTime: '2027-01-05 08:00', endWorkTime: '2027-01-05 16:00', schedulingId: '7' });
  expect(body.dispatchs).toHaveLength(6);
  expect(dispatchBody({ date, scheduling: { startTime: '08:00' } }).endWorkTime).toBe('2027-01-05 ');
  expect(() => dispatchBody({ ...full, storage: people(4) })).toThrow('最多只能勾选3个保管');
  expect(() => dispatchBody({ ...full, qualityControl: people(4) })).toThrow('最多只能勾选3个品管');
});

test('a repair counts what has come as far as its state', () => {
  const line: RepairLine = { plannedRepairQuantity: 5, saleFinallyReturnNum: 4 };
  expect(formatItem(line, 'Sale_Return_Repaired')).toMatchObject({ quantity: 0 });
  expect(formatItem(line, 'Sale_Return_Already_Return_Second')).toMatchObject({ quantity: 4, expandList: [{ label: '返修量', value: 5 }] });
});
