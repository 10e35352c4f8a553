import { screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { acceptanceOf } from '@/screens/vodidi/production/installation/acceptance';
import {
  VodidiProdInstallProject,
  VodidiProdInstallReceive,
  VodidiProdInstallTask,
} from '@/screens/vodidi/production/installation/installScreens';
import { addMaterial, type MaterialLine } from '@/screens/vodidi/production/installation/materials';
import { addMembers } from '@/screens/vodidi/production/installation/teamLines';
import { installationProjects } from '../../server/handlers/issuing/installation';
import { installManagement } from '../../server/handlers/production/installation';
import { organization } from '../../server/handlers/organization';
import { projects, receipts } from '../../server/world/production/installation';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([installManagement, installationProjects, organization]));
afterEach(() => Toast.hide());

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用', '开始', '报告进度']) };

test.each([
  ['AUTONOMOUS_INSTALL', {}, '订单单价不能为空！ '],
  ['AUTONOMOUS_INSTALL', { revisePrice: '0.00' }, '订单单价大于零11位以下的数字(最多2位小数)'],
  ['AUTONOMOUS_INSTALL', { revisePrice: '12.345' }, '订单单价大于零11位以下的数字(最多2位小数)'],
  ['AUTONOMOUS_INSTALL', { revisePrice: '123456789012' }, '订单单价大于零11位以下的数字(最多2位小数)'],
  // Values for another type of installation are not sent.
  ['AUTONOMOUS_INSTALL', { revisePrice: '12.3', settlement: '9' }, { revisePrice: '12.3', acceptanceOpinion: '' }],
  ['OUTSOURCE_INSTALL', { revisePrice: '12.3' }, '结算金额不能为空！ '],
  ['OUTSOURCE_INSTALL', { revisePrice: '12.3', settlement: '一千' }, '结算金额大于零11位以下的数字(最多2位小数) '],
  [
    'OUTSOURCE_INSTALL',
    { revisePrice: '12.3', settlement: '9' },
    { revisePrice: '12.3', acceptanceOpinion: '', settlement: '9', costName: '' },
  ],
] as const)('%s accepted with %j: %j', (installType, entered, expected) => {
  const values = Object.fromEntries(Object.entries(entered).map(([name, value]) => [name, { value }]));
  const accept = () => acceptanceOf({ installType }, values);
  if (typeof expected === 'string') expect(accept).toThrow(expected);
  else expect(accept()).toEqual(expected);
});

test('a material stands in one line, whose quantity its unit allows', () => {
  const words = { material: '材料信息', quantity: '计划量' };
  const add = (lines: MaterialLine[], planNum: string, unitType = 'Weight_Unit') =>
    addMaterial(lines, { material: { value: '1', productName: '瓷砖胶', unitType }, planNum: { value: planNum } }, words);
  expect(add(add([], '0.1'), '0.2')).toEqual([{ productId: '1', productName: '瓷砖胶', unitType: 'Weight_Unit', quantity: 0.3 }]);
  expect(() => add([], '')).toThrow('计划量不能为空');
  expect(() => add([], '1.23456')).toThrow('大于零11位以下的数字(四位小数)');
  expect(() => add([], '1.5', 'Quantity_Unit')).toThrow('大于零11位以下的正整数');
});

test('a team has each department once, and in it nobody twice', () => {
  const add = (lines: ReturnType<typeof addMembers>, department: string, ...staff: string[]) =>
    addMembers(lines, { departmentName: { value: department }, staff: { value: staff.map((staffId) => ({ staffId })) } });
  const lines = add(add([], '工程部', 'B'), '设备部', 'B');
  expect(() => add(lines, '工程部', 'A', 'B')).toThrow('请勿重复添加');
  const members = add(lines, '工程部', 'C').map(({ installTeamItemList }) => installTeamItemList?.map(({ staffId }) => staffId));
  expect(members).toEqual([['B', 'C'], ['B']]);
});

test('another customer takes back what was chosen of the first one', async () => {
  open(VodidiProdInstallProject, everything);
  await press('新增');
  await press('客户名称 请选择');
  await pick('春晖装饰');
  await press('项目名称 请选择');
  await pick('春晖装饰大堂翻新');
  await press('项目单号 请选择');
  await pick(/第1批/);
  await press('客户名称 春晖装饰');
  await pick('北岸商行');
  await press('项目名称 请选择');
  await pick(/^北岸商行/);
  expect(screen.getByLabelText('项目单号 请选择')).toBeTruthy();
  await tap('返回');
});

test('whoever looks at the other way of installing finds the staff as they left them', async () => {
  open(VodidiProdInstallProject, everything);
  await tap('修改');
  await press('删除第1行');
  await press(/^员工姓名/);
  await tap('沈国平 ZH0001');
  await tap('确定(1)');
  await press('安装方式 自主安装');
  await tap('外包安装', -1);
  await press('安装方式 外包安装');
  await tap('自主安装', -1);
  expect(screen.getAllByText(/^(姚金龙|卢广明) ZH/)).toHaveLength(1);
  expect(screen.getByLabelText(/^员工姓名 沈国平/)).toBeTruthy();
  await tap('返回');
  await tap('确认');
});

test('a receipt that is changed still offers what the list of materials of its project names', async () => {
  const receipt = receipts.find(({ status, productList }) => status === 'WAIT_SUBMIT' && productList?.[0]?.productId === '7402')!;
  open(VodidiProdInstallReceive, everything);
  await screen.findByText(receipt.projectName!);
  await tap('修改');
  await press(/^材料信息/);
  await pick(/^自攻螺钉 M4×25/);
  await type('计划量', '30');
  await tap('确定');
  await waitFor(() => expect(receipt.productList?.map(({ planQuantity }) => planQuantity)).toEqual([12.5, 30]));
});

test('an approved project is installed, reported and accepted', async () => {
  const project = projects.find(({ status, installType }) => status === 'WAIT_APPROVE' && installType === 'AUTONOMOUS_INSTALL')!;
  open(VodidiProdInstallProject, { ...everything, tabIndex: 'WAIT_APPROVE' });
  await screen.findByText(project.projectName!);
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(project.status).toBe('WAIT_START'));

  open(VodidiProdInstallTask, everything);
  await screen.findByText(project.projectName!);
  await tap('开始');
  await tap('确认');
  await waitFor(() => expect(project.status).toBe('INSTALL'));
  open(VodidiProdInstallTask, { ...everything, tabIndex: 'INSTALL' });
  await screen.findByText(project.projectName!);
  await tap('报告进度');
  await type('安装进度', '120');
  await tap('确定');
  await screen.findByText(/^安装进度为大于0且不超过100/);
  await type('安装进度', '100');
  await tap('确定');
  await waitFor(() => expect(project.status).toBe('ENDED'));

  open(VodidiProdInstallProject, { ...everything, tabIndex: 'ENDED' });
  await screen.findByText(project.projectName!);
  await tap('提交验收');
  await tap('确认');
  open(VodidiProdInstallProject, { ...everything, tabIndex: 'TO_BE_ACCEPTED' });
  await screen.findByText(project.projectName!);
  await tap('验收');
  await type('订单单价', '1280');
  await tap('确定');
  await waitFor(() => expect(project).toMatchObject({ status: 'ACCEPTED', revisePrice: '1280' }));
});
