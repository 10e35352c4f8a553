import { act, screen } from '@testing-library/react-native';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { checkText } from '@/screens/crm/market/tasks/activities';
import { sizeText } from '@/screens/crm/market/tasks/FileRow';
import {
  CrmLoyaltyTaskMemberActivityDetail,
  CrmLoyaltyTaskServiceDetail,
  CrmMarketingTaskActivityDetail,
  CrmMarketingTaskActivitySub,
  CrmMarketingTaskDevelopmentDetail,
  CrmMarketTaskActivityDetail,
  CrmMarketTaskActivitySub,
} from '@/screens/crm/market/tasks/taskScreens';
import { crmTasks } from '../../server/handlers/crm/tasks';
import { organization } from '../../server/handlers/organization';
import { opportunities } from '../../server/world/crm/opportunities';
import { type StoredTask, taskCustomers, taskLeads, taskOrders, taskPurchases, tasks } from '../../server/world/crm/tasks';
import { connectStandIn, open, tap, type } from '../standIn';

const running = { MARKETING_ACTIVITY: 'UNDERWAY', MARKET_DEVELOPMENT: 'UNDERWAY' } as Record<string, string>;

/** The parameters with which the list opens a running task. */
const opened = (kind: StoredTask['type']) => {
  const {
    customerIds: _customers,
    productIds: _products,
    people: _people,
    type: _type,
    ...task
  } = tasks.find((each) => each.type === kind && each.status === (running[kind] ?? 'Have_inHand'))!;
  return { ...task, tabValue: task.status };
};

const inTask = <Entry extends { taskId: string }>(entries: Entry[], { taskId }: { taskId: string }): Entry =>
  entries.find((entry) => entry.taskId === taskId)!;

beforeEach(() => connectStandIn([crmTasks, organization], 'chenjing'));

it.each([
  ['销售额', 'POSITIVE_CHECK', '正考核 满50元 8元'],
  ['销售额', 'NEGATIVE_CHECK', '负考核 不满50元 8元'],
  ['新客户', 'POSITIVE_CHECK', '正考核 满50个 8元'],
] as const)('%s as %s is judged by "%s"', (checkName, checkType, text) =>
  expect(checkText({ checkName, checkType, checkKpi: 50, checkMoney: 8 })).toBe(text),
);

it.each([
  [5120, '0.01MB'],
  [2_306_867, '2.20MB'],
])('a file of %s bytes has %s', (bytes, text) => expect(sizeText(bytes)).toBe(text));

describe('a task', () => {
  it('takes entries and signs customers in while it is running only', async () => {
    const task = opened('MARKET_ACTIVITY');
    const customer = taskCustomers.find(
      ({ taskId, signinType }) => taskId === task.taskId && /^(no_sign_in|to_start)$/.test(signinType ?? ''),
    )!;
    open(CrmMarketTaskActivitySub, { ...task, subject: '活动任务', tabValue: 'Has_ended' });
    await tap('签到');
    expect(customer.signinType).not.toBe('signed_in');
    await tap('线索客户');
    await screen.findByText('共有3个线索客户信息');
    expect(screen.queryByLabelText('新增')).toBeNull();
    screen.unmount();

    open(CrmMarketTaskActivitySub, { ...task, subject: '活动任务' });
    await tap('签到');
    expect(customer.signinType).toBe('signed_in');
    expect(screen.queryByLabelText('新增')).toBeNull();
    await tap('线索客户');
    expect(await screen.findByLabelText('新增')).toBeTruthy();
  });

  it('begins with the first tab of what was done in it, whatever was read of it before', async () => {
    open(CrmMarketingTaskActivitySub, opened('MARKETING_ACTIVITY'));
    await tap('考核目标');
    const { list, onPress } = screen.UNSAFE_getByType(KtHeaderMenu).props;
    act(() => void onPress(list[1]!, 1));
    await screen.findByText(/^共有\d+个线索客户信息/);
  });

  it('counts nothing where the server has no figure', async () => {
    const getProductCount = () => ({ orderNumber: undefined, sales: undefined });
    connectStandIn([{ crmCustomerVisit: { ...crmTasks.crmCustomerVisit, getProductCount } }], 'chenjing');
    open(CrmMarketingTaskActivitySub, opened('MARKETING_ACTIVITY'));
    expect(await screen.findByText('共有0款商品，共下单金额0元')).toBeTruthy();
  });

  it('shows no opportunity of an unknown type', async () => {
    const { taskId, ...task } = opened('MARKETING_ACTIVITY');
    const entry = { relationId: taskId, source: 'MEETING' };
    opportunities.unshift(
      { ...entry, opportunityType: 'PURCHASE_INFO', opportunityContent: '酒店翻新' },
      { ...entry, opportunityType: 'SOMETHING_ELSE', opportunityContent: '不认识' },
    );
    open(CrmMarketingTaskActivitySub, { ...task, subject: '活动任务' });
    await tap('商机');
    expect(await screen.findByText(/酒店翻新/)).toBeTruthy();
    expect(screen.queryByText(/不认识/)).toBeNull();
  });
});

describe('what was recorded in a task', () => {
  const lead = (task: { taskId: string }) => ({ companyName: inTask(taskLeads, task).companyName });
  const order = (task: { taskId: string }) => ({ orderNo: inTask(taskOrders, task).orderNo });
  const purchase = (task: { taskId: string }) => ({ dispatchNo: inTask(taskPurchases, task).dispatchNo });

  it.each([
    ['MARKETING_ACTIVITY', '0', CrmMarketingTaskActivityDetail, lead],
    ['MARKETING_ACTIVITY', '2', CrmMarketingTaskActivityDetail, order],
    ['MARKET_DEVELOPMENT', '1', CrmMarketingTaskDevelopmentDetail, order],
    ['MARKET_ACTIVITY', '2', CrmMarketTaskActivityDetail, lead],
    ['MARKET_ACTIVITY', '5', CrmMarketTaskActivityDetail, purchase],
    ['MEMBER_ACTIVITY', '2', CrmLoyaltyTaskMemberActivityDetail, purchase],
  ] as const)('in %s opens from tab %s', async (kind, tabValue, Detail, record) => {
    const routeData = opened(kind);
    const named = record(routeData);
    open(Detail, { ...named, tabValue, routeData });
    expect((await screen.findAllByText(new RegExp(Object.values(named)[0]!))).length).toBeGreaterThan(0);
    expect(screen.getByText(record === lead ? '客户类别' : /总额/)).toBeTruthy();
  });
});

it('a service is handled by those who take part, without a word', async () => {
  open(CrmLoyaltyTaskServiceDetail, { ...opened('OTHER_SERVICE'), subject: '1' });
  await tap('办理');
  await type(/办理结果/, '已上门');
  await tap('确定', -1);
  expect(await screen.findByText('已上门')).toBeTruthy();
  expect(screen.queryByText('操作成功')).toBeNull();
});
