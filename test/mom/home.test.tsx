import { act, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { Provider } from 'react-redux';
import { DailyTasks, tilesOf, type TaskTile, withChange } from '@/app/home/dailyTasks';
import MomHome from '@/app/home/MomHome';
import MomMenuList from '@/app/home/MomMenuList';
import type { PageProps } from '@/components/page/pageProps';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { mom } from '@/core/menus/mom';
import { Toast } from '@/core/overlay/Toast';
import { socket } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { MomOverviewProductionMonitor, MomOverviewScheduledTask } from '@/screens/mom/reporting/monitors/monitors';
import { donePercent, filledPercent, percentOf } from '@/screens/mom/reporting/monitors/percent';
import { taskRows } from '@/screens/mom/reporting/monitors/taskKinds';
import MomOverview from '@/screens/mom/reporting/overview/MomOverview';
import { frame } from '../../server/handlers/frame';
import { momHome } from '../../server/handlers/mom/home';
import { momMonitors } from '../../server/handlers/mom/monitors';
import { organization } from '../../server/handlers/organization';
import { homeBillsOf, serveIn } from '../../server/world/homeBills';
import { procedures, report } from '../../server/world/mom/production';
import { raiseCall } from '../../server/world/mom/shifts';
import { openTasks, taskChanges } from '../../server/world/mom/tasks';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, press, tap } from '../standIn';

const allow = (routes?: string[]): void => void appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf([mom], routes) });

/** The live connection of the home, with all calls to it. */
const live = { connect: jest.fn(), subscribe: jest.fn(), disconnect: jest.fn() };

beforeAll(() => {
  appStore.dispatch({ type: 'SET_SYSID', sysId: 16 });
  serveIn(16);
  jest.spyOn(socket, 'momClientSocket').mockReturnValue(live as never);
});
beforeEach(() => {
  allow();
  connectStandIn([frame, momHome, momMonitors, organization], 'chenjing');
});
afterEach(() => {
  homeBillsOf('chenjing').length = 0;
  jest.clearAllMocks();
  Toast.hide();
});

const Home = (props: PageProps): React.ReactNode => (
  <Provider store={appStore}>
    <MomHome {...props} />
  </Provider>
);

const defaults = '整线报产 工序报产 预防式保养 点检 离散工序检验 产品换型 呼叫处理 现场呼叫 产线次品返工 工序次品返工 工装更换 交接班';

describe('the tasks on the home', () => {
  const numbered = Array.from({ length: 15 }, (_, index) => `任务${index}`);

  test.each([
    ['nobody has chosen', [], defaults.split(' ')],
    [
      'are some of the usual ones',
      ['点检', '投料管理', '交接班', '巡检', '扫码上料'],
      [
        '点检',
        '投料管理',
        '交接班',
        '巡检',
        '扫码上料',
        '整线报产',
        '工序报产',
        '预防式保养',
        '离散工序检验',
        '产品换型',
        '呼叫处理',
        '现场呼叫',
      ],
    ],
    ['are too many', numbered, numbered.slice(0, 12)],
  ])('when those of the user %s', (_how, chosen, shown) => {
    expect(tilesOf(chosen.map((name) => ({ name }))).map(({ name }) => name)).toEqual(shown);
  });

  const tiles: TaskTile[] = [{ name: '点检', values: 0 }, { name: '巡检' }];
  test.each([
    [{ name: '点检', values: 2 }, 2],
    [{ name: '点检', values: -1 }, 0],
    [{ name: '呼叫处理', values: 1 }, 0],
    [{ name: '点检' }, 0],
    [{}, 0],
  ])('are counted on by %j', (change, count) => expect(withChange(tiles, change)).toEqual([{ name: '点检', values: count }, tiles[1]]));

  test('a bill without a route gets it once, even if the server forgets it; one that the menu lacks stays', async () => {
    const authId = authoritiesOf([mom], ['MomScanLoading']).find(({ authorityType }) => authorityType === 'MID_MENU')!.authorityId;
    homeBillsOf('chenjing').push({ id: '1', name: '扫码上料', authId }, { id: '2', name: '工序巡查', authId: 1 });
    const keep = jest.spyOn(frame.account, 'addMomActionBillsByUid').mockReturnValue(undefined);
    const tasks = new DailyTasks(jest.fn());
    await tasks.read();
    expect(keep.mock.calls.map(([{ actionBills }]) => actionBills)).toEqual([
      [{ url: 'MomScanLoading', path: '/mom/scan-loading', name: '扫码上料', authId, sort: 0 }],
    ]);
    expect(tasks.tiles.slice(0, 2).map(({ name, path, values }) => [name, path, values])).toEqual([
      ['扫码上料', 'MomScanLoading', 0],
      ['工序巡查', undefined, 0],
    ]);
    keep.mockRestore();
  });

  test('open under their authority, and not without', async () => {
    allow(['MomWorkRecord', 'MomProcedureReport']);
    homeBillsOf('chenjing').push({ id: '1', name: '更换零组件记录', url: 'MomWorkRecord', authId: 1 });
    const navigate = open(Home);
    await tap('更换零组件记录');
    const points = expect.arrayContaining([expect.objectContaining({ authorityName: '查询' })]);
    const params = { menuName: '更换零组件记录', buttonName: '记事', reportName: '更换零组件记录' };
    expect(navigate).toHaveBeenLastCalledWith('MomWorkRecord', expect.objectContaining({ params, pointList: points }));
    await tap('点检');
    await screen.findByText('您没有该模块的使用权限，请联系管理员');
    expect(navigate).toHaveBeenCalledTimes(1);
  });

  test('follow live messages over one connection, and are read again after it was lost', async () => {
    const [{ values: count } = { values: 0 }] = openTasks('chenjing', ['工序报产']);
    open(Home);
    await screen.findByLabelText(`工序报产 ${count}个任务`);
    const [, connected] = live.connect.mock.calls[0];
    connected();
    const [, hear] = live.subscribe.mock.calls[0];
    act(() => ['{"data":{"name":"工序报产","values":2}}', 'no JSON', 'null', '{}'].forEach((body) => hear({ body })));
    await screen.findByLabelText(`工序报产 ${count + 2}个任务`);
    connected();
    await screen.findByLabelText(`工序报产 ${count}个任务`);
    expect(live.connect).toHaveBeenCalledTimes(1);
    screen.unmount();
    expect(live.disconnect).toHaveBeenCalledTimes(1);
  });

  test('whoever works changes the counts of all', () => {
    const changes = taskChanges(findStaff('yuanliqun')!.userAccountId);
    const order = procedures.find(({ reportedBy, waitProductionQuantity }) => reportedBy === 'line' && waitProductionQuantity === 36)!;
    report(order, { qualifiedQuantity: 36 }, 'chenjing');
    expect([changes(), changes()]).toEqual([[{ name: '整线报产', values: -1 }], []]);
  });

  test('a call for help waits for all who can handle it, and with its caller', () => {
    const count = (userName: string): number[] => openTasks(userName, ['呼叫处理', '现场呼叫']).map(({ values }) => values);
    const [open = 0] = count('chenjing');
    raiseCall({ callTypeName: '缺料' }, 'chenjing');
    expect([count('chenjing'), count('yuanliqun')]).toEqual([
      [open + 1, 1],
      [open + 1, 0],
    ]);
  });

  test('are exchanged, also one that the menu lacks by now; a new one comes last', async () => {
    const left = { id: '2', name: '巡检', authId: 2, sort: 1 };
    homeBillsOf('chenjing').push({ id: '1', name: '工序巡查', authId: 1, sort: 0 }, left);
    open(MomMenuList);
    await press('移出本日任务 工序巡查');
    await waitFor(() => expect(homeBillsOf('chenjing')).toEqual([left]));
    await press('加入本日任务 投料管理');
    const chosen = { name: '投料管理', url: 'MomProductionFeeding', sort: 2 };
    await waitFor(() => expect(homeBillsOf('chenjing')).toMatchObject([left, chosen]));
  });
});

test.each([
  [0.004, 1, 0.4],
  [1.234, 100, 123.4],
  [0.0004, 1, 0.1],
  [0.876, 88, 87.6],
  [0.9996, 99, 99.9],
  [undefined, 0, 0],
])('%p fills %p%% of a ring, and reads %p%%', (share, filled, text) =>
  expect([filledPercent(share), percentOf(share)]).toEqual([filled, text]),
);

test('what nobody had planned is done', () => expect([donePercent(3, 0), donePercent(0, 0), donePercent(1, 3)]).toEqual([100, 0, 33.3]));

test('a line has a row for each kind of task that it has any of', () => {
  const done = { totalNum: 4, alreadyNum: 1, notNum: 3 };
  const rows = taskRows([
    {
      groupName: '甲班',
      stopCheckDto: { ...done, stopCheckRate: 0.25 },
      inspectDto: { ...done, stopCheckRate: 0.5 },
      replaceRegularlyDto: undefined,
    },
    { groupName: '乙班', stopCheckDto: { totalNum: 0 } },
  ]);
  expect(rows.map(({ name, rate }) => [name, rate])).toEqual([
    ['点检', 25],
    ['工序检验', 50],
  ]);
});

describe('a monitor', () => {
  test('counts lines, and shows those that make something', async () => {
    const lines = [
      { prodLineName: '空线', productItems: [] },
      { prodLineName: '满线', productItems: [{ productName: '抛光砖' }] },
    ];
    jest.spyOn(momMonitors.momQuality, 'ProductionLineMonitoring').mockReturnValueOnce({ records: lines, total: 2 } as never);
    open(MomOverviewProductionMonitor);
    await screen.findByText('当前共有2条生产线');
    expect([screen.queryByText('空线'), screen.queryByText('满线')]).toEqual([null, expect.anything()]);
  });

  test('does not round up to what is done', async () => {
    const line = { prodLineName: '一号线', productItems: [{ productName: '抛光砖', productionQuantity: 2989, planQuantity: 3000 }] };
    jest.spyOn(momMonitors.momQuality, 'ProductionLineMonitoring').mockReturnValueOnce({ records: [line], total: 1 } as never);
    open(MomOverviewProductionMonitor);
    await screen.findByText('99.6%');
  });

  test('tells of the past from when to when it reaches', async () => {
    const line = { stopCheckDto: { totalNum: 1 }, startTime: '2024-05-01 00:00:00', endTime: '2024-05-31 23:59:59' };
    jest.spyOn(momMonitors.momQuality, 'scheduledTaskMonitoringHistory').mockReturnValueOnce([line] as never);
    open(MomOverviewScheduledTask);
    await tap('历史记录');
    await screen.findByText('当前共有1条定时任务,2024.05.01~2024.05.31');
  });
});

test('a part of the overview that fails leaves the others', async () => {
  jest.spyOn(momMonitors.momCommon, 'selectCustomerOrderCounts').mockImplementationOnce(() => {
    throw '系统繁忙';
  });
  const navigate = open(MomOverview);
  await screen.findByText('待制');
  await waitFor(() => expect(screen.getAllByText('--')).toHaveLength(6));
  await tap('7日内未交付');
  expect(navigate).toHaveBeenLastCalledWith('MomOverviewOrderSeven');
  await press('更多生产线OEE');
  expect(navigate).toHaveBeenLastCalledWith('MomOverviewProductLineOee', expect.objectContaining({ authorityName: '生产线OEE' }));
});
