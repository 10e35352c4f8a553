import { textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import { appRoutes } from '@/app/routes/appRoutes';
import { pendingRoutes } from '@/app/routes/pendingRoutes';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { detailPath } from '@/core/menus/menu';
import { menuPages, menuTables } from '@/core/menus/menuTables';
import { appStore } from '@/core/store/appStore';
import { taskSourceRoutes } from '@/documents/opening/taskSourceRoutes';
import { taskTarget } from '@/documents/opening/taskTarget';
import { acceptanceOf, newReport, newTask } from '@/screens/vodidi/people/tasks/taskRules';
import { VodidiCommonWorkTasks, VodidiCommonWorkTasksDetail } from '@/screens/vodidi/people/tasks/taskScreens';
import { organization } from '../../server/handlers/organization';
import { plans } from '../../server/handlers/people/plans';
import { tasks } from '../../server/handlers/people/tasks';
import { assignedTasks } from '../../server/world/people/plans';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

const signIn = (departmentProperty: string, auth = authoritiesOf(menuTables)) => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
  appStore.dispatch({ type: 'SET_STAFFINFO', info: { staffId: '603', staffName: '王芳', departmentProperty } });
};
beforeEach(() => signIn('sale'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const result = (step: () => unknown): unknown => {
  try {
    return step();
  } catch (reason) {
    return reason;
  }
};

/** The screen that a task opens, or the reason why it opens none. */
const opened = async (...task: Parameters<typeof taskTarget>) => (async () => taskTarget(...task))().catch((reason: unknown) => reason);

describe('a task that a record has made', () => {
  test('leads to a screen whose page is in a menu, whatever made it', () => {
    const routes = { ...pendingRoutes, ...appRoutes };
    const lost = Object.entries(taskSourceRoutes).filter(
      ([, entry]) => !entry || !menuPages.has(entry[0]) || !routes[entry[1] ?? detailPath(entry[0])],
    );
    expect(lost).toEqual([]);
  });

  test.each([
    [{ sourceType: 'COLLAR_USE' }, 'PERSONAL_TASK', 'VodidiStorageCollarUseDetail'],
    [{ sourceType: undefined, taskType: 'COLLAR_USE' }, 'PERSONAL_TASK', 'VodidiStorageCollarUseDetail'],
    [{ sourceType: 'MONTHLY_PLAN' }, 'PERSONAL_TASK', 'VodidiDailyPlanMonth'],
    [{ sourceType: 'BUSINESS_TRIP' }, 'PERSONAL_TASK', 'VodidiUserTravelCostDetail'],
    [{ sourceType: 'BUSINESS_TRIP' }, 'DEPARTMENT_TASK', 'VodidiEmployeeBusinessTripDetail'],
    [{ sourceType: 'SOMETHING' }, 'PERSONAL_TASK', '收货模块暂无详情，请到电脑端操作！'],
    [{ sourceType: 'PURCHASE_RECEIPT' }, 'PERSONAL_TASK', '收货需要登录用户是检验属性部门'],
  ] as const)('%j in %s opens %s', async (task, view, expected) => {
    const found = await opened({ taskName: '收货', businessNo: 'B1', ...task }, view);
    expect(Array.isArray(found) ? found[0] : found).toBe(expected);
    if (Array.isArray(found)) expect(found[1]).toMatchObject({ dispatchNo: 'B1', approvalType: task.sourceType ?? 'COLLAR_USE' });
  });

  test('opens under what its page grants, for inspectors too, and not without that page', async () => {
    signIn('inspect');
    const [route, params] = await taskTarget({ sourceType: 'PURCHASE_RECEIPT', status: 'ARRIVED', sourceFromId: '7' }, 'PERSONAL_TASK');
    expect([route, params.tabValue, params.sourceFromId]).toEqual(['VodidiStockinCommodityDetail', 'ARRIVED', '7']);
    expect(params.pointList?.map(({ authorityName }) => authorityName)).toContain('新增');
    signIn('inspect', authoritiesOf(menuTables, ['VodidiSaleOrder']));
    expect(await opened({ sourceType: 'PURCHASE_RECEIPT' }, 'PERSONAL_TASK')).toBe('账号暂无访问权限，请到电脑端授权！');
  });
});

const typed = (number: string, text = '说明') => ({ contentInput: textChoice(number), contentTextarea: textChoice(text) });
const reported = (last?: string) => ({
  arrangeTaskId: '1',
  taskReportRecordList: last ? [{ thisReportSchedule: last, reportContent: '' }] : undefined,
});

test.each([
  ['', undefined, '当前进度不能为空'],
  ['0', undefined, '请输入大于0的数字（两位小数）'],
  ['30.125', undefined, '请输入大于0的数字（两位小数）'],
  ['3O', undefined, '请输入大于0的数字（两位小数）'],
  ['30', '30', '当前进度必须大于上次汇报进度'],
  ['100.01', '30', '当前进度不能大于100'],
  ['30.5', '30', { thisReportSchedule: '30.5', reportContent: '说明' }],
  ['0.5', undefined, { thisReportSchedule: '0.5', reportContent: '说明' }],
])('a progress of %j after %j', (number, last, expected) => {
  expect(result(() => newReport(reported(last), typed(number)))).toEqual(expected);
});

test.each([
  ['0', '说明', { checkScore: '0', acceptanceInstructions: '说明' }],
  ['100.01', '说明', '验收评分不能大于100'],
  ['90', ' ', '验收说明不能为空'],
])('a score of %j with %j', (number, text, expected) => {
  expect(result(() => acceptanceOf(typed(number, text)))).toEqual(expected);
});

test('a task that ends today is accepted, one that ended yesterday refused', () => {
  const entered = {
    taskName: textChoice('盘点'),
    taskContent: textChoice('全部货架'),
    classify: textChoice('4101'),
    taskDate: { startTime: '2026-12-01 00:00:00', endTime: '2026-12-24 23:59:59' },
    head: { ...textChoice('604'), staffName: '赵明轩', staffNo: 'ZH0005' },
  };
  expect(newTask(entered, '2026-12-24')).toMatchObject({ headId: '604', classificationId: '4101', taskEndDate: '2026-12-24 23:59:59' });
  expect(result(() => newTask(entered, '2026-12-25'))).toBe('结束时间不可在本日之前');
  expect(result(() => newTask({ ...entered, classify: undefined }, '2026-12-24'))).toBe('请选择分类');
});

test('an assigned task waits until it is begun', () => {
  const counts = () => {
    const { toBeProcessed, inProgress } = tasks.vodidiPersonal.countTaskByStatus(
      { taskViewType: 'PERSONAL_TASK', taskSiftType: 'SYSTEM_TASK' },
      'zhaomingxuan',
    );
    return [toBeProcessed!, inProgress!];
  };
  const [waiting, begun] = counts();
  const { id } = assignedTasks.find(({ userName }) => userName === 'zhaomingxuan')!;
  plans.vodidiControl.updateAssignedStatus({ updateType: 'start', ids: [id!] }, 'zhaomingxuan');
  expect(counts()).toEqual([waiting! - 1, begun! + 1]);
});

test('whoever turns from their own tasks to those of the department stays among the arranged ones', async () => {
  connectStandIn([tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasks);
  await tap('安排任务');
  // The menu's entries need the measured position of the header, which only browsers and phones know.
  act(() => void screen.UNSAFE_getAllByType(KtHeaderMenu)[0]!.props.onPress({}, 1));
  await screen.findByText('新增');
});

test('among all arranged tasks, the overdue ones can be told', async () => {
  connectStandIn([tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasks, { tabIndex: 'ARRANGE' });
  await screen.findByText('整理展厅样品');
  expect(screen.getAllByText(/ 已逾期$/)).toHaveLength(1);
});

test('of the tasks that records have made, the unfinished ones are overdue', async () => {
  const records = ['待入库', '进行中', '已结案'].map((statusShow) => ({ statusShow, taskEndDate: '2020-01-05 23:59:59' }));
  connectStandIn([{ vodidiPersonal: { listSystemTask: () => ({ records }) } } as never, tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasks);
  await screen.findByText('已结案');
  // The figure above the list has the same name.
  expect(screen.getAllByText('已逾期')).toHaveLength(3);
});

test('a task that is done waits for its acceptance', async () => {
  connectStandIn([tasks, organization], 'zhaomingxuan');
  open(VodidiCommonWorkTasks, { tabIndex: 'ARRANGE' });
  await screen.findByText('待验收');
});

test('classes that could not be read are asked for again, without losing the task that was entered', async () => {
  const list = jest
    .fn()
    .mockRejectedValueOnce('网络连接失败')
    .mockResolvedValue([{ classificationId: '1', classificationName: '客户' }]);
  connectStandIn([{ vodidiPersonal: { listTaskClassification: list } } as never, tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasks, { subject: 'DEPARTMENT_TASK', tabIndex: 'ARRANGE' });
  await tap('新增');
  await type('任务名称', '盘点');
  await tap('加载失败，点击重试');
  await pick('客户');
  expect(screen.getByLabelText('任务名称').props.value).toBe('盘点');
});

test('the chosen class stays chosen when others come and go, and is taken back with itself', async () => {
  connectStandIn([tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasks, { subject: 'DEPARTMENT_TASK', tabIndex: 'ARRANGE' });
  await tap('新增');
  await pick('客户');
  const chosen = () => screen.queryAllByRole('radio', { checked: true });
  await tap('编辑分类');
  await type('分类名称', '展会布置组');
  await tap('创建');
  await screen.findByText('分类名称不能超过4个字');
  await type('分类名称', '展会');
  await tap('创建');
  await screen.findByRole('radio', { name: '展会' });
  await press('删除生产');
  await tap('确认');
  await waitFor(() => expect(screen.queryByRole('radio', { name: '生产' })).toBeNull());
  expect(chosen()).toEqual([screen.getByRole('radio', { name: '客户' })]);
  await press('删除客户');
  await tap('确认');
  await waitFor(() => expect(screen.queryByRole('radio', { name: '客户' })).toBeNull());
  expect(chosen()).toEqual([]);
});

test.each([
  ['PERSONAL_TASK', '王芳', undefined],
  ['DEPARTMENT_TASK', '王芳', undefined],
  ['DEPARTMENT_TASK', '赵明轩', true],
])('in %s, whoever heads a task reports on it, also where its id is not said: %s', async (subject, headName, disabled) => {
  const task = { arrangeTaskId: '1', taskName: '盘点', headName, operateType: 'REPORT' };
  connectStandIn([{ vodidiPersonal: { getArrangeTaskById: () => task } } as never, tasks, organization], 'wangfang');
  open(VodidiCommonWorkTasksDetail, { ...task, subject, tabValue: 'ARRANGE' });
  expect((await screen.findByRole('button', { name: '汇报' })).props.accessibilityState?.disabled || undefined).toBe(disabled);
});
