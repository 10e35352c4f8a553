import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiControlCodeRule } from '@/screens/vodidi/administration/documents/documentScreens';
import { ruleOf } from '@/screens/vodidi/administration/office/delayRules';
import {
  VodidiControlCardRecharge,
  VodidiControlCompanyNotice,
  VodidiControlWorkPlan,
  VodidiControlWorkPlanDetail,
} from '@/screens/vodidi/administration/office/officeScreens';
import { VodidiControlDonation } from '@/screens/vodidi/administration/donations/donationScreens';
import { VodidiControlSelfishVehicle, VodidiControlVehicleRepair } from '@/screens/vodidi/administration/vehicles/vehicleScreens';
import { VodidiControlOfficeSupplies } from '@/screens/vodidi/administration/purchases/purchaseScreens';
import { donations } from '../../server/handlers/administration/donations';
import { ownVehicles } from '../../server/handlers/administration/vehicles';
import { departmentPlans } from '../../server/handlers/administration/plans';
import { officeRecords } from '../../server/handlers/administration/office';
import { organization } from '../../server/handlers/organization';
import { projectPlans } from '../../server/world/administration/plans';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

describe('a plan', () => {
  const approved = jest.fn();
  let isComplete: () => boolean;
  const decide = async (type: string, verdict: string): Promise<void> => {
    const watched = { monthlyPlanApproval: approved, projectPlanApproval: approved, judgeSetAllDepartmentEmployees: () => isComplete() };
    connectStandIn([{ vodidiControl: watched }, departmentPlans, organization]);
    const id = type === 'MONTHLY_PLAN' ? { monthlyPlanId: '7922' } : { projectPlanId: '7942' };
    open(VodidiControlWorkPlanDetail, { ...everything, ...id, subject: type });
    await tap('审批');
    await tap('审批结果');
    await tap(verdict, -1);
    await tap('确定', -1);
  };
  const question = '部门员工月度计划未完全制定，是否确认提交?';
  beforeEach(() => approved.mockClear());

  test.each([
    ['some have none yet', () => false],
    [
      'nobody can say so',
      () => {
        throw '服务器繁忙';
      },
    ],
  ])('of a department is approved after a question while %s', async (_why, answer) => {
    isComplete = answer;
    await decide('MONTHLY_PLAN', '同意');
    await screen.findByText(question);
    await tap('取消', -1);
    expect(approved).not.toHaveBeenCalled();
    await tap('确定', -1);
    await screen.findByText(question);
    await tap('确认');
    await waitFor(() => expect(approved.mock.lastCall?.[0]).toMatchObject({ approvalOperate: 'Agree', ids: ['7922'] }));
  });

  test('of a project that has only an end is asked for its period anew', async () => {
    const plan = projectPlans.find(({ projectPlanId }) => projectPlanId === '7941')!;
    plan.planStartTime = undefined;
    connectStandIn([departmentPlans, organization]);
    open(VodidiControlWorkPlanDetail, { ...everything, projectPlanId: '7941', subject: 'PROJECT_PLAN' });
    await tap('修改');
    await tap('确定', -1);
    await screen.findByText('“项目周期”不能为空！');
  });

  test.each([
    ['MONTHLY_PLAN', '不同意', 'Refuse'],
    ['PROJECT_PLAN', '同意', 'Agree'],
  ])('%s is decided on at once: %s', async (type, verdict, approvalOperate) => {
    isComplete = () => false;
    await decide(type, verdict);
    await waitFor(() => expect(approved.mock.lastCall?.[0]).toMatchObject({ approvalOperate }));
  });
});

test.each([
  ['plan', VodidiControlWorkPlan, undefined],
  ['recharge', VodidiControlCardRecharge, undefined],
  ['rule for contracts', VodidiControlCodeRule, 'CONTRACT_NUMBER'],
  ['purchase of office supplies', VodidiControlOfficeSupplies, undefined],
])('without the permission nobody adds a %s', async (_what, Screen, subject) => {
  connectStandIn([{ vodidiControl: { monthlyPlanPage: () => ({}), listCardRecharge: () => ({}) } }]);
  open(Screen, { authorityId: 7, pointList: pointsOf(['查询']), subject });
  await press('新增');
  expect(await screen.findByText('没有新增权限')).toBeTruthy();
});

test.each([
  ['a donation', VodidiControlDonation, '新增'],
  ['a vehicle', VodidiControlSelfishVehicle, '新增'],
  ['a fault of one', VodidiControlVehicleRepair, '报修'],
  ['a notice', VodidiControlCompanyNotice, '新增'],
])('the server alone decides who enters %s', async (_what, Screen, button) => {
  connectStandIn([officeRecords, donations, ownVehicles, organization]);
  open(Screen, { authorityId: 7, pointList: pointsOf(['查询']) });
  await press(button);
  await screen.findByText('确定');
});

test('a recharge is added only where its row shows that it was', async () => {
  connectStandIn([officeRecords, organization]);
  const adds: string[] = [];
  for (const tab of ['全部', '待提交', '审批中', '已生效', '已失效']) {
    open(VodidiControlCardRecharge, { ...everything, tabIndex: tab });
    await screen.findByText(/^共有|^暂无/);
    if (screen.queryByLabelText('新增')) adds.push(tab);
    screen.unmount();
  }
  expect(adds).toEqual(['全部', '待提交']);
});

test('a report is missing no sooner than it is late', () => {
  const rule = (delay: string, deletion: string) =>
    ruleOf({ reportType: { value: 'DAILY' }, delayDate: { value: delay }, deletionDate: { value: deletion } });
  expect(rule('ZERO', 'SEVEN')).toEqual({ reportType: 'DAILY', delayDate: 'ZERO', deletionDate: 'SEVEN' });
  expect(() => rule('THREE', 'TWO')).toThrow('缺失时间不能早于延迟时间');
});

test('a notice to the whole company names no department when it is corrected, whatever that of its author', async () => {
  const sent = jest.fn();
  connectStandIn([{ vodidiControl: { updateNotice: sent } }, officeRecords, organization]);
  open(VodidiControlCompanyNotice, { ...everything, tabIndex: '待提交' });
  await tap('修改');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(sent.mock.calls[0]![0]).toMatchObject({ noticeName: '元旦放假安排' });
  expect(sent.mock.calls[0]![0]).not.toHaveProperty('departmentId');
});
