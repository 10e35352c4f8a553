import { screen } from '@testing-library/react-native';
import type { LineDevice } from '@/api/records/production/lines';
import { Toast } from '@/core/overlay/Toast';
import { detailOf, listOf } from '@/documents/screens';
import { addDevice, checkCapacity, lineBody, type LineHead, teamsOf, toLineEntry } from '@/screens/vodidi/production/lines/lineEntry';
import { productionLines } from '@/screens/vodidi/production/lines/productionLines';
import { approvals } from '../../server/handlers/people/approvals';
import { organization } from '../../server/handlers/organization';
import { productionLineHandlers } from '../../server/handlers/production/lines';
import { productionLines as lines } from '../../server/world/production/lines';
import { departmentTree } from '../../server/world/staff';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const choice = (value: string, label = value) => ({ value, label });
const tree = departmentTree('product');
const thrownBy = (rule: () => unknown): unknown => {
  try {
    return rule();
  } catch (reason) {
    return reason;
  }
};

test.each([
  ['a department with others below it', ['506'], ['一车间', '二车间', '返修组']],
  ['one further down', ['506', '50601'], ['一车间']],
  ['a team', ['506', '50601', '5060102'], ['乙班']],
  ['nothing', [], []],
])('teams: %s', (_name, path, names) =>
  expect(teamsOf(tree, { value: path.map((value) => ({ value })) }).map(({ label }) => label)).toEqual(names),
);

describe('the devices of a line', () => {
  const device = (fixedId: string) => ({ deviceName: choice('压砖机'), deviceNum: { ...choice('YZ-01'), fixedId, assetsName: '压砖机' } });
  const there: LineDevice[] = [{ deviceId: '1', deviceNum: 'YZ-01' }];
  test.each<[string, Parameters<typeof addDevice>, unknown]>([
    ['no device', [[], {}], '关联设备名称不能为空'],
    ['no number', [[], { deviceName: choice('压砖机') }], '编号不能为空'],
    ['twice', [there, device('1')], '不能重复添加'],
  ])('%s', (_name, given, fault) => expect(thrownBy(() => addDevice(...given))).toBe(fault));
  test('the same number on another one is taken', () => expect(addDevice(there, device('2'))).toHaveLength(2));
});

test.each<[string, LineHead, string]>([
  [
    'a part of a piece',
    { productionClassify: { ...choice('1'), unitType: 'Quantity_Unit' }, productionCapacity: choice('0.5') },
    '大于零11位以下的正整数',
  ],
  ['nothing', {}, '大于零11位以下的数字(四位小数)'],
])('no line makes %s', (_name, head, fault) => expect(thrownBy(() => checkCapacity(head))).toBe(fault));

test('a line that is changed offers its own teams, and those of other departments stay there', () => {
  const line = lines.find(({ productionLineName }) => productionLineName === '装配线')!;
  const { head, lines: devices } = toLineEntry(line, tree);
  const offered = teamsOf(tree, head.department, line);
  expect(offered.map(({ label }) => label)).toEqual(['甲班', '乙班', '返修组']);
  const [first] = line.groups!;
  const { groups } = lineBody({ head: { ...head, group: { value: offered } }, lines: devices }, line);
  expect(groups).toEqual([first, { ...first, groupId: '5060102', groupName: '乙班' }, line.groups![1]]);
});

test('a line that is changed keeps its name, and its department is found by its team', () => {
  const [line] = lines;
  const entry = toLineEntry(line!, tree);
  expect(entry.head.department?.label).toBe('生产部 / 一车间');
  const { productionLineName, productionClassifyId, groups } = line!;
  expect(lineBody(entry, line)).toMatchObject({ productionLineName, productionClassifyId, groups, productionCapacity: '1200' });
  expect(thrownBy(() => lineBody({ ...entry, head: {} }, line))).toBe('请选择部门名称');
});

test('a line keeps a department that is offered no more', () => {
  const [line] = lines;
  const groups = line!.groups!.map((team) => ({ ...team, departmentId: '99999', departmentName: '旧车间' }));
  const given = { ...line!, groups };
  const entry = toLineEntry(given, tree);
  expect(entry.head.department?.label).toBe('旧车间');
  expect(teamsOf(tree, entry.head.department, given).map(({ value }) => value)).toEqual(groups.map(({ groupId }) => groupId));
  expect(lineBody(entry, given).groups).toEqual(groups);
});

describe('a line in force', () => {
  const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
  const sent = jest.fn();
  const watched = {
    vodidiProduction: Object.fromEntries(
      (['productionLineUpdate', 'productionLineUpdateGroup'] as const).map((name) => [name, (body: object) => sent(name, body)]),
    ),
  };
  beforeEach(() => {
    sent.mockClear();
    connectStandIn([watched, productionLineHandlers, organization, approvals], 'dongweidong');
  });
  afterEach(() => Toast.hide());
  const change = async (): Promise<void> => {
    await tap('修改');
    await screen.findByLabelText('产能');
    expect(screen.queryByLabelText('生产线名称')).toBeNull();
    await type('产能', '950');
    await tap('确定');
    await screen.findByText('操作成功');
  };

  test('stays so when it is changed in its list', async () => {
    open(listOf(productionLines), { ...everything, tabIndex: '已生效' });
    await change();
    const { businessTime } = lines[0]!;
    expect(sent.mock.calls).toEqual([
      ['productionLineUpdateGroup', expect.objectContaining({ approvalStatus: 'ALREADY_RATIFY', businessTime, productionCapacity: '950' })],
    ]);
  });

  test('is changed like any other in its details', async () => {
    open(detailOf(productionLines), { ...everything, productionLineId: lines[0]!.productionLineId, tabValue: 'ALREADY_RATIFY' });
    await change();
    expect(sent.mock.calls).toEqual([['productionLineUpdate', expect.not.objectContaining({ approvalStatus: expect.anything() })]]);
  });

  test('one that was sent back says why', async () => {
    const { productionLineId } = lines.find(({ approvalStatus }) => approvalStatus === 'ALREADY_REJECT')!;
    open(detailOf(productionLines), { ...everything, productionLineId, tabValue: 'WAIT_SUBMIT' });
    await screen.findByText('请核对后重新提交');
  });

  test('is entered with its devices alone, and what was typed stays', async () => {
    open(listOf(productionLines), everything);
    await press('新增');
    await type('生产线名称', '六号线');
    await press('生产分类 请选择');
    await tap('涂料调配');
    await type('产能', '900');
    await tap('确定');
    await screen.findByText('请添加数据');
    expect(screen.getByDisplayValue('六号线')).toBeTruthy();
  });
});
