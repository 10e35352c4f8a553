import { screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import type { Page } from '@/documents/operation';
import {
  VodidiControlApprovalExport,
  VodidiControlOverdueOrderApproval,
  VodidiControlOverdueOrderApprovalDetail,
} from '@/screens/vodidi/administration/approvals/approvalScreens';
import { businessFacts } from '@/screens/vodidi/administration/approvals/overdueOrders';
import { addRequisitionLine, requisitionEntry, toForm } from '@/screens/vodidi/administration/requisitions/requisitionLines';
import { VodidiControlReceive, VodidiControlReceiveDetail } from '@/screens/vodidi/administration/requisitions/requisitionScreens';
import { approvals } from '../../server/handlers/people/approvals';
import { departmentRequisitions } from '../../server/handlers/administration/requisitions';
import { officeApprovals } from '../../server/handlers/administration/approvals';
import { orderSettings } from '../../server/handlers/afterSale/orderSettings';
import { organization } from '../../server/handlers/organization';
import { requisitions } from '../../server/world/administration/requisitions';
import { heldOrders } from '../../server/world/administration/heldOrders';
import { exportRequests } from '../../server/world/administration/approvals';
import { orders } from '../../server/world/ordering/orders';
import { plans } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, tap } from '../standIn';

beforeAll(() => connectStandIn([departmentRequisitions, officeApprovals, orderSettings, organization, approvals], 'wangfang'));
afterEach(() => Toast.hide());

const granted = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
const buttons = () => screen.queryAllByRole('button', { name: /^(取消|修改|提交|审批|删除)$/ });
const approve = async (result: '同意' | '不同意'): Promise<void> => {
  await tap('审批');
  await tap('审批结果');
  await tap(result);
  await tap('确定');
  await screen.findByText('操作成功');
};

describe('requisitions', () => {
  const goods = (inputCount: string, unitType = 'Quantity_Unit') => ({
    goodMess: { value: '1', productId: '1', productName: '手套', baseUnitName: '双', pic1: 'gloves.png', packageJsonValue: '[]', unitType },
    inputCount: { value: inputCount },
  });

  test.each([
    ['2.5', 'Quantity_Unit', false],
    ['0', 'Quantity_Unit', false],
    ['2.5', 'Weight_Unit', true],
    ['2.12345', 'Weight_Unit', false],
    ['123456789012', 'Quantity_Unit', false],
  ])('%s of what has a %s', (count, unitType, isTaken) => {
    const add = () => addRequisitionLine([], goods(count, unitType));
    if (isTaken) expect(add()).toHaveLength(1);
    else expect(add).toThrow('计划量格式错误');
  });

  test('one that is changed keeps pictures, packings and quantities of its lines', () => {
    const kept = { productId: '1', shopNum: 4, shopPic: 'gloves.png', unitJson: '[]', smallUnitName: '双', unitType: 'Quantity_Unit' };
    const { lines } = toForm({ receiveShopList: [kept] });
    const head = { department: { label: '生产部', value: [{ label: '生产部', value: '5' }] } };
    const entry = requisitionEntry({ head, lines: addRequisitionLine(lines, goods('2')) });
    expect(entry).toMatchObject({ pageId: 363, receiveDepartId: '5', receiveShopList: [{ ...kept, shopNum: 6 }] });
    expect(entry).not.toHaveProperty('correlationNo');
    expect(addRequisitionLine([], goods('6'))).toMatchObject([{ unitJson: '[]' }]);
  });

  test('nobody decides on one of which the server does not say that they may', async () => {
    const { receiveNo } = requisitions.find(({ status, isAudit }) => status === 'Wait_Audit' && !isAudit)!;
    open(VodidiControlReceiveDetail, { ...granted, receiveNo, tabValue: 'Wait_Audit' });
    await screen.findByText(receiveNo);
    expect(buttons().map(({ props }) => props['accessibilityState'].disabled)).toEqual([true, true]);
  });

  test('among all of them they are only looked at', async () => {
    const { receiveNo } = requisitions.find(({ status }) => status === 'WAIT_SUBMIT')!;
    open(VodidiControlReceive, granted);
    await screen.findByText(receiveNo);
    expect(buttons()).toEqual([]);
    open(VodidiControlReceiveDetail, { ...granted, receiveNo, tabValue: 'total' });
    await screen.findAllByText('业务信息');
    expect(buttons()).toEqual([]);
  });

  test('what was approved waits in the warehouse', async () => {
    const { receiveNo } = requisitions.find(({ isAudit }) => isAudit)!;
    open(VodidiControlReceiveDetail, { ...granted, dispatchNo: receiveNo, _sourceType: 'approval', auditState: 'Wait_Audit' });
    await approve('同意');
    expect(plans.find(({ sourceFromNumber }) => sourceFromNumber === receiveNo)).toMatchObject({ planType: 'USE' });
  });
});

describe('sales to customers who owe money', () => {
  const page = {} as Page;
  const labels = (order: Parameters<typeof businessFacts>[0]) =>
    businessFacts(order, page).map((fact) => (Array.isArray(fact) ? fact : [fact.label, fact.value]));

  test.each([
    [0, '该客户有超期账款0元'],
    ['12.50', '该客户有超期账款12.50元'],
    [undefined, undefined],
    [undefined, undefined],
  ])('a debt of %s', (timeoutAccount, warning) => {
    expect(labels({ timeoutAccount }).find(([label]) => label === '应收预警')?.[1]).toBe(warning);
  });

  test('a contract is called by what is known of it', () => {
    const contractOf = (contractEditDTO?: object) => labels({ contractEditDTO }).find(([label]) => label === '合同')?.[1];
    expect([contractOf({ contractNo: 'HT1' }), contractOf()]).toEqual(['HT1', '无']);
  });

  test('one that was released goes on among all sales', async () => {
    const { order } = heldOrders.find(({ more }) => more.timeoutAccount === 0)!;
    expect(orders).not.toContain(order);
    open(VodidiControlOverdueOrderApprovalDetail, {
      ...granted,
      dispatchNo: order.orderNo,
      _sourceType: 'approval',
      auditState: 'Wait_Audit',
    });
    await approve('同意');
    expect(orders).toContain(order);
    open(VodidiControlOverdueOrderApproval, { ...granted, tabIndex: '已批准' });
    await screen.findByText(new RegExp(order.orderNo));
  });
});

test('an export that was refused has lapsed', async () => {
  open(VodidiControlApprovalExport, granted);
  const [request] = exportRequests;
  await screen.findByText(request!.exportNo);
  await approve('不同意');
  expect(request!.status).toBe('ABATE');
});
