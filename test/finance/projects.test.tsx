import { screen, waitFor } from '@testing-library/react-native';
import type { HandlingItem, ImplementWay, ProjectState, ProjectType } from '@/api/records/finance/constructionProjects';
import { numberMessage } from '@/components/form/entries';
import { settingsOf } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';
import type { ChoiceLoader } from '@/components/picker/choice';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { assetFields } from '@/screens/vodidi/finance/projects/AcceptanceDialog';
import { equipmentSettlement, projectSettlement, toSettle, withAmount } from '@/screens/vodidi/finance/projects/acceptance';
import {
  VodidiAssetsProjectDetail,
  VodidiAssetsProjectRequisition,
  VodidiAssetsProjectTaskDetail,
} from '@/screens/vodidi/finance/projects/projectScreens';
import { addMaterial, toBody } from '@/screens/vodidi/finance/projects/requisitionLines';
import { endOf, handlerOf } from '@/screens/vodidi/finance/projects/taskWork';
import { constructionProjects as handlers } from '../../server/handlers/finance/projects';
import { fixedAssets } from '../../server/handlers/finance/assets';
import { organization } from '../../server/handlers/organization';
import { unitConversions } from '../../server/handlers/equipment/unitConversions';
import { constructionProjects, findProject } from '../../server/world/finance/projects';
import { ledgerAssets } from '../../server/world/finance/assets';
import { requisitions } from '../../server/world/finance/projectRequisitions';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const granted = { authorityId: 1, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

beforeAll(() => connectStandIn([handlers, organization]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const projectIn = (type: ProjectType, state: ProjectState, parts: number) =>
  constructionProjects.find((each) => each.projectType === type && each.projectState === state && each.parts.length === parts)!;

describe('cancelling on the details of a building', () => {
  const show = (project: ReturnType<typeof projectIn>) =>
    open(VodidiAssetsProjectDetail, {
      ...granted,
      applyNo: project.applyNo,
      subject: project.projectType,
      tabValue: project.projectState,
      path: 'VodidiAssetsProject',
    });

  test('takes the ticked part alone, and leaves the others open', async () => {
    const project = projectIn('constructionProject', 'CONFIRM', 3);
    const [, second] = project.parts;
    const leave = show(project);
    await tap('取消');
    await screen.findByText('请至少勾选一项取消');
    await press(`子项目单号${second!.sonProjectNo}`);
    await tap('取消');
    // On its card, and in the question.
    expect(await screen.findAllByText(second!.sonProjectNo!)).toHaveLength(2);
    await tap('确认');
    await waitFor(() => expect(screen.queryByText(second!.sonProjectNo!)).toBeNull());
    expect(project).toMatchObject({ projectState: 'CONFIRM', parts: { length: 2 } });
    expect(leave).not.toHaveBeenCalled();
  });

  test('takes the whole project where there is one part, also after a rejection', async () => {
    const project = projectIn('constructionProject', 'CONFIRM', 1);
    project.projectState = 'ALREADY_REJECT';
    const leave = show(project);
    await press(`子项目单号${project.parts[0]!.sonProjectNo}`);
    await tap('取消');
    await tap('确认');
    await waitFor(() => expect(leave).toHaveBeenCalled());
    expect(project.projectState).toBe('CANCEL');
  });
});

test('own work ends with its last item, and the project with its last work', async () => {
  const project = projectIn('finacingEquipment', 'CONFIRM', 1);
  const [part] = project.parts;
  const params = { projectId: project.projectId, subject: 'finacingEquipment-INSIDE_WAYS', path: 'VodidiAssetsProjectTask' };
  open(VodidiAssetsProjectTaskDetail, { ...granted, ...params, tabValue: 'CONFIRM' });
  await tap('开始');
  await tap('确认');
  await waitFor(() => expect(project.projectState).toBe('UNDERWAY'));
  const end = async (item: string, isLast: boolean): Promise<void> => {
    open(VodidiAssetsProjectTaskDetail, { ...granted, ...params, tabValue: 'UNDERWAY' });
    await screen.findByLabelText(`选择${item}`);
    await tap('结束');
    await screen.findByText('请至少勾选一项结束');
    await press(`选择${item}`);
    await tap('结束');
    await tap('确定');
    await screen.findByText('请选择负责人', { exact: true });
    // Those who were done before are named once more when all of them end.
    expect(screen.queryAllByLabelText(/ 沈国平/)).toHaveLength(isLast ? 2 : 0);
    await press(new RegExp(`^${item}`), -1);
    await pick(/^沈国平/);
    await tap('确定');
    const done = { employeeName: '沈国平', departmentType: 1 };
    await waitFor(() => expect(part!.items.find(({ content }) => content === item)).toMatchObject(done));
    expect(project.projectState).toBe(isLast ? 'END' : 'UNDERWAY');
    screen.unmount();
  };
  screen.unmount();
  await end('现场勘测', false);
  await end('竣工清理', false);
  await end('基础施工', true);
  expect(findProject(project.projectId).parts[0]!.state).toBe('END');
});

test('what was built is an asset from its acceptance on, of the kind that was chosen', async () => {
  connectStandIn([handlers, fixedAssets, unitConversions, organization]);
  const { applyNo, parts } = projectIn('installProject', 'END', 1);
  open(VodidiAssetsProjectDetail, { ...granted, applyNo, subject: 'installProject', tabValue: 'END' });
  await tap('验收');
  await press(/^资产类别/);
  expect(screen.queryByText('负债')).toBeNull();
  await tap('房屋建筑物');
  await tap('生产用房');
  await press(/^资产名称/);
  await pick('仓库');
  await press(/^单位/);
  await pick('片');
  await type('残值率', '5');
  await type('使用年限', '240');
  await press(/^使用部门/);
  await pick('销售部');
  await press(/^责任人/);
  await pick(/^王芳/);
  await type(`${parts[0]!.sonProjectNo}结算金额`, '50000.5');
  await tap('确定');
  await screen.findByText('操作成功');
  const [built] = ledgerAssets();
  expect(built).toMatchObject({
    assetsName: '仓库',
    assetsCategory: 'HOUSE',
    useStatus: 'ACCEPTED',
    originValue: 59_801,
    departmentName: '销售部',
  });
  open(VodidiAssetsProjectDetail, { ...granted, applyNo, subject: 'installProject', tabValue: 'ACCEPT' });
  await screen.findByText('房屋建筑物');
});

test('a requisition keeps what its head says', async () => {
  requisitions[0]!.userName = undefined;
  open(VodidiAssetsProjectRequisition, granted);
  await tap('修改');
  await screen.findByLabelText(/抛光砖.*计划量$/);
  expect(screen.getByRole('button', { name: /^项目单号/, disabled: true })).toBeTruthy();
  expect(screen.getByRole('button', { name: '领用人 请选择', disabled: false })).toBeTruthy();
  expect(screen.getByRole('button', { name: /^物料信息/, disabled: false })).toBeTruthy();
});

test('what was typed for tiles is not drawn of paint', async () => {
  open(VodidiAssetsProjectRequisition, granted);
  await tap('修改');
  await press(/^物料信息/);
  await pick(/仿古砖/);
  await type('计划量', '77');
  await press(/^物料信息/);
  await pick(/内墙乳胶漆/);
  await waitFor(() => expect(screen.queryByDisplayValue('77')).toBeNull());
});

const tiles = { value: '1', productId: '1', unitType: 'Quantity_Unit' };
const paint = { value: '2', productId: '2', unitType: 'Weight_Unit' };

test.each([
  [tiles, '1.5', '数量计量单位，不能输入小数'],
  [paint, '1.23456', '请输入合法计划量'],
  [paint, '01', '请输入合法计划量'],
  [paint, '1e3', '请输入合法计划量'],
  [paint, '1.5', 1.5],
  [tiles, '5.', 5],
  [paint, '0', 0],
])('of %o %s can be planned, or not: %s', (product, text, planned) => {
  const add = () => addMaterial([], { product, planNum: { value: text } });
  if (typeof planned === 'string') expect(add).toThrow(planned);
  else expect(add()).toMatchObject([{ planNum: planned }]);
});

test('more of a material adds to what was typed into its line, and what is no number is never sent', () => {
  const [line] = addMaterial([], { product: tiles, planNum: { value: '2' } });
  const lines = addMaterial([{ ...line!, planNum: '4' }], { product: tiles, planNum: { value: '1' } });
  expect(lines).toMatchObject([{ planNum: 5 }]);
  expect(() => toBody({ head: {}, lines: [{ ...line!, planNum: '..' }] }, 1)).toThrow('请输入合法计划量');
});

test.each<[rate: string, months: string, amount: string, way: ImplementWay, expected: string | object]>([
  ['5', '36', '0', 'OTHER_WAYS', '决算金额为1-11位的数字(最多两位小数)'],
  ['0.50', '36', '88000.5', 'OTHER_WAYS', { residualsRate: '0.005', useTime: '36', closeAmount: '88000.50' }],
  ['5', '36', '', 'INSIDE_WAYS', { residualsRate: '0.05' }],
])('equipment with a residual rate of %s%% after %s months, settled at "%s", %s', (rate, months, amount, way, expected) => {
  const settle = () =>
    equipmentSettlement({ salvageRate: { value: rate }, useYear: { value: months }, sumCloseAmount: { value: amount } }, way);
  if (typeof expected === 'string') expect(settle).toThrow(expected);
  else expect(settle()).toMatchObject(expected);
  if (way === 'INSIDE_WAYS') expect(settle()).not.toHaveProperty('closeAmount');
});

test.each([
  ['0', '36', '残值率为大于0小于100的浮点型'],
  ['5', '0', '使用年限为非零正整数'],
  ['5', '1.5', '使用年限为非零正整数'],
])('a residual rate of %s%% after %s months is refused', (rate, months, fault) =>
  expect(numberMessage(assetFields(), { salvageRate: { value: rate }, useYear: { value: months } })).toBe(fault),
);

test('the last of many departments can get what was built, too', async () => {
  const departments = Array.from({ length: 25 }, (_nothing, index) => ({ departmentId: `${index}`, departmentName: `生产${index + 1}部` }));
  const selectDepartmentListByOrganizationStructure = ({ pageSize = 25 }) => departments.slice(0, pageSize);
  connectStandIn([{ vodidiHuman: { selectDepartmentListByOrganizationStructure } }]);
  const { list } = settingsOf(assetFields().find(({ name }) => name === 'department')!);
  const found = (list as ChoiceLoader)({ current: 1, size: 20, departmentName: '25' });
  expect(readPage(await found).rows).toMatchObject([{ label: '生产25部' }]);
});

test('only the parts that others have built are paid for', () => {
  const [own, others] = (['INSIDE_WAYS', 'OTHER_WAYS'] as const).map((implementWays) => toSettle({ implementWays }));
  const settle = (text: string) =>
    projectSettlement({ salvageRate: { value: '5' }, useYear: { value: '36' } }, [own!, withAmount(others!, text)]).implementSettlements;
  expect(settle('1a2.5')).toMatchObject([{ settlementMoney: '0.00' }, { settlementMoney: '12.50' }]);
  expect(() => settle('1.2.5')).toThrow('结算金额为1-11位的数字(最多两位小数)');
});

test('whoever is linked to an item is proposed, also when only the id says who', () => {
  const staff = [{ staffId: '7', staffName: '任志远', staffNo: 'ZH0007' }];
  const proposed = (item: HandlingItem) => handlerOf(item, staff)?.staffName;
  expect([{ staffId: '7' }, { staffId: '7', employeeId: '8', employeeName: '崔永胜' }, { staffId: '9' }, {}].map(proposed)).toEqual([
    '任志远',
    '崔永胜',
    undefined,
    undefined,
  ]);
});

test('who has done an item is named with the number of their kind of department', () => {
  const subject = { projectType: 'constructionProject', implementWays: 'INSIDE_WAYS' } as const;
  const person = { value: '7', staffId: '7', staffName: '任志远' };
  const end = (departmentType: string | number) =>
    endOf(subject, {}, [{ conductId: '1' }], { item0: { ...person, departmentType } }).arrConductContent[0]!.departmentType;
  expect([end('manage'), end(12), end('12')]).toEqual([1, 12, '12']);
  expect(() => endOf(subject, {}, [{ conductId: '1' }, { conductId: '2' }], { item0: person })).toThrow('请选择负责人');
});
