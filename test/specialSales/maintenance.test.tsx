import { act, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import type { ServiceItem, SubProject } from '@/api/records/specialSales/maintenance';
import { numberMessage } from '@/components/form/entries';
import type { PageProps } from '@/components/page/pageProps';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { itemFields } from '@/screens/vodidi/specialSales/maintenance/itemFields';
import { VodidiSaleMaintenanceOrder, VodidiSaleProjectServiceDetail } from '@/screens/vodidi/specialSales/maintenance/maintenanceScreens';
import { addItem, headOf, orderBody } from '@/screens/vodidi/specialSales/maintenance/orderEntry';
import { partFacts, spendingOf } from '@/screens/vodidi/specialSales/maintenance/subProjects';
import { maintenance } from '../../server/handlers/specialSales/maintenance';
import { organization } from '../../server/handlers/organization';
import { saleProjects } from '../../server/handlers/saleProjects/project';
import { equipmentServices, projectServices } from '../../server/world/specialSales/maintenance';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const names = ['查询', '新增', '修改', '删除', '停启用'];
const page = { authorityId: 206, pointList: pointsOf(names) };

beforeAll(() => connectStandIn([maintenance, organization, saleProjects], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const items: ServiceItem[] = [{ project: '更换轴承', preferentialPrice: 100.1 }];

test('a project is there once', () =>
  expect(() => addItem([], { project: { value: '更换轴承' }, price: { value: '5' } }, items)).toThrow('请勿添加重复数据'));

test.each(['5.555', '-5'])('a project costs no %s', (value) =>
  expect(numberMessage(itemFields(), { price: { value } })).toBe('价格格式不正确,请保留2位小数'),
);

test('a changed order keeps its tax rate and its prices', () => {
  const head = headOf({ serviceGoodsId: '7', serviceGoodsName: '检修', taxRate: 0.07, customerId: '1', equiId: '2', serialNo: 'SB-2' });
  expect(head.product?.taxRate).toBe(7);
  expect(orderBody(head, items, 12)).toMatchObject({
    serviceGoodsId: '7',
    taxRate: 0.07,
    customerId: '1',
    equiId: '2',
    serialNo: 'SB-2',
    totalAmount: 0,
    billType: 12,
    itemDtoList: [{ project: '更换轴承', unitPrice: 100.1 }],
  });
  // A tax rate that the server leaves out is unknown, not 0.
  expect(orderBody(headOf({ serviceGoodsId: '7' }), items, 12).taxRate).toBeUndefined();
});

test('what an order is about is settled as long as it has a project', async () => {
  const count = equipmentServices.length;
  open(VodidiSaleMaintenanceOrder, { ...page, subject: '12' });
  // A cancelled change leaves no values in the form.
  await tap('修改');
  await tap('返回', -1);
  await press('新增');
  expect(await screen.findByLabelText('设备名称 请选择')).toBeDisabled();
  await press('服务商品 请选择');
  await tap('涂装设备检修');
  await press('客户名称 请选择');
  await tap('上海江湾酒店有限公司');
  await press('设备名称 请选择');
  await tap('叉车充电桩 2号');
  await press('维修项目 请选择');
  await tap('季度保养');
  await type('价格', '100.1');
  await press('添加');
  expect(await screen.findByLabelText('客户名称 上海江湾酒店有限公司')).toBeDisabled();
  await press('删除第1行');
  await waitFor(() => expect(screen.getByLabelText('客户名称 上海江湾酒店有限公司')).toBeEnabled());
  await press('客户名称 上海江湾酒店有限公司');
  await tap('宁波北岸商行有限公司');
  expect(screen.getByLabelText('设备名称 请选择')).toBeEnabled();
  await press('设备名称 请选择');
  await tap('配电柜 2号');
  await tap('确定', -1);
  await waitFor(() => expect(equipmentServices).toHaveLength(count + 1));
  expect(equipmentServices[0]).toMatchObject({ billType: 12, satus: 1, customerName: '宁波北岸商行有限公司', taxRate: 0.25 });
});

const outside: SubProject = { implementWays: 2, unitName: '宏宇建设', budgetAmount: 100, receiveExpense: 30, outExpense: 20 };

test.each([
  ['待开始', undefined, ['预算金额', '子项目周期', '施工单位', '本单位负责人']],
  ['作业中', '支出金额150.00元', ['子项目周期', '施工单位', '本单位负责人']],
  ['已结束', '总金额150.00元', ['子项目周期', '施工单位', '本单位负责人']],
])('a part of a project under %s', (title, sum, labels) => {
  const spending = spendingOf(outside, title);
  expect(spending && spending.label + spending.total).toBe(sum);
  expect(partFacts(outside, title).map(({ label }) => label)).toEqual(labels);
});

test('whoever goes on after a colleague’s change saves their own', async () => {
  open(VodidiSaleMaintenanceOrder, { ...page, subject: '11' });
  await tap('修改');
  const order = equipmentServices.find(({ billType, satus }) => billType === 11 && satus === 1)!;
  Object.assign(order, { version: Number(order.version) + 1, serialNo: 'SB-NEW' });
  await tap('确定');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
  await tap('确定');
  await screen.findByText('操作成功');
  screen.unmount();
});

test('the company’s own part hides its period once it runs, and unknown amounts explain nothing', () => {
  const part: SubProject = { implementWays: 1, departmentName: '工程部', budgetAmount: '', receiveExpense: '', outExpense: undefined };
  expect(partFacts(part, '作业中')).toEqual([{ label: '施工部门', value: '工程部-内部施工' }]);
  expect(spendingOf(part, '作业中')?.parts).toEqual([]);
});

test('a detail starts the one part that is chosen', async () => {
  const project = projectServices.find(({ projectName }) => projectName === '江湾酒店电梯安装')!;
  open(VodidiSaleProjectServiceDetail, { ...page, subject: '21', id: project.id, tabValue: '待开始' });
  const [first, second] = project.children;
  await tap('开始', -1);
  await screen.findByText('请至少勾选一项开始');
  await press(`子项目单号${first?.sonProjectNo}`);
  await press(`子项目单号${second?.sonProjectNo}`);
  await tap('开始', -1);
  await tap('确认');
  await waitFor(() => expect(project.children.map(({ satus }) => satus)).toEqual([2, 4, 4]));
});

test('a detail that a work task of another subject opens anew shows that one', async () => {
  const [project] = projectServices;
  const service = equipmentServices.find(({ satus }) => satus === 4)!;
  let openAnew = (_params: object): void => {};
  const Reopened = ({ route, ...props }: PageProps): React.ReactNode => {
    const [params, setParams] = React.useState<object>(route.params!);
    openAnew = setParams;
    return <VodidiSaleProjectServiceDetail {...props} route={{ ...route, params }} />;
  };
  open(Reopened, { ...page, subject: '22', id: project!.id, tabValue: '待开始' });
  await screen.findByText(project!.billNo!);
  const approvalType = 'SERVICE_ORDER_EQUIPMENT_OPERATION_AND_MAINTENANCE';
  await act(async () => openAnew({ ...page, _sourceType: 'workTasks', approvalType, dispatchNo: service.billNo }));
  await screen.findByText(service.billNo);
  expect(screen.queryByText(project!.billNo!)).toBeNull();
});
