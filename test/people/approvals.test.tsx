import { screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { appStore } from '@/core/store/appStore';
import { approvalTarget } from '@/documents/opening/approvalTarget';
import { VodidiDailyApprovalList } from '@/screens/vodidi/people/approvals/approvalScreens';
import { approvalNotice, openBusiness } from '@/screens/yavel/chat/openBusiness';
import { handOver, waitingFor } from '../../server/chat/mailboxes';
import { addUser, users } from '../../server/chat/state';
import { managedDocuments as documentMethods } from '../../server/handlers/administration/documents';
import { otherMatters } from '../../server/handlers/administration/otherMatters';
import { approvedBills } from '../../server/handlers/approvedBills';
import type { Body } from '../../server/handlers/handler';
import { departmentPlans } from '../../server/handlers/administration/plans';
import { crmMarketRecords } from '../../server/handlers/crm/market';
import { deviceUpkeep } from '../../server/handlers/equipment/maintenance';
import { equipmentOrders as equipment } from '../../server/handlers/finance/equipmentOrders';
import { groupManagement } from '../../server/handlers/group/management';
import { lesMaterial } from '../../server/handlers/les/material';
import { momReporting } from '../../server/handlers/mom/reporting';
import { approvals, tellOfApprovals } from '../../server/handlers/people/approvals';
import { employment } from '../../server/handlers/people/employment';
import { leave } from '../../server/handlers/people/leave';
import { conferences } from '../../server/handlers/people/meetings';
import { organization } from '../../server/handlers/organization';
import { installationProjects } from '../../server/handlers/issuing/installation';
import { localTransfers } from '../../server/handlers/issuing/transferLocal';
import { maintenance } from '../../server/handlers/specialSales/maintenance';
import { approveReturn } from '../../server/world/afterSale/returnCourse';
import { returns } from '../../server/world/afterSale/returns';
import { matters } from '../../server/world/administration/otherMatters';
import { approvalsOf, askFor, decide, serve } from '../../server/world/approvals';
import { managedDocuments } from '../../server/world/administration/documents';
import { expenses } from '../../server/world/crm/market';
import { repairs } from '../../server/world/equipment/maintenance';
import { equipmentOrders } from '../../server/world/finance/equipmentOrders';
import { managerSales } from '../../server/world/group/sales';
import { requisitions } from '../../server/world/issuing/installation';
import { plans } from '../../server/world/issuing/transferLocal';
import { requests } from '../../server/world/les/requests';
import { isDecided, reportedHours } from '../../server/world/mom/approvals';
import { leaves, type StoredLeave } from '../../server/world/people/leave';
import { probations } from '../../server/world/people/employment';
import { meetings } from '../../server/world/people/meetings';
import { findStaff } from '../../server/world/staff';
import { orders } from '../../server/world/ordering/orders';
import { independentOrders } from '../../server/world/saleProjects/independent';
import { applications, approve as approveProject } from '../../server/world/saleProjects/project';
import { approveDemand, submitDemand } from '../../server/world/saleProjects/demand';
import { enterPurchaseDemand } from '../../server/world/purchasing/demand';
import { approveSample, samples } from '../../server/world/saleProjects/samples';
import { equipmentServices } from '../../server/world/specialSales/maintenance';
import { approve as approveCost, costs } from '../../server/world/trade/costs';
import { connectStandIn, open, outcome, pick, press, tap } from '../standIn';

const authorities = authoritiesOf(menuTables);
const moduleId = authorities.find(({ accessUrl }) => accessUrl === '/vodidi/overtime-manage')!.authorityId;

beforeEach(() => appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authorities }));
afterEach(() => Toast.hide());

/** Connects a server that gives this answer for every record. */
const answering = (answer: object | undefined) =>
  connectStandIn([{ common: { getPageConfigByBusType: () => answer ?? Promise.reject('服务器开小差了') } }]);

const onComputer = '该模块暂不支持跳转，请到电脑端操作！';
const seckill = 'VodidiSalePolicySeckillGroupDetail';

test.each([
  ['no page', { moduleId: undefined }, {}, '单据号B1异常，请联系运营人员解决！'],
  ['a page that the user lacks', { moduleId: 99 }, {}, onComputer],
  ['a look-up that fails', {}, undefined, onComputer],
  ['a decided record that has no screen', { auditState: 'Already_Fail' }, {}, '非待审状态暂不支持跳转，请到电脑端操作！'],
  ['a record that is gone', {}, { pageConfig: { url: '/a' } }, '当前数据在业务方未查到，请确认后重试！'],
  ['a waiting record without a screen of its own', {}, { pageConfig: { pageState: 'WAIT' } }, ['VodidiOvertimeManageDetail', 'WAIT']],
  [
    'details that are not those of its page',
    {},
    { pageConfig: { url: '/a', busType: 'AgencyCompanyApproval' }, busData: { status: 'CONDUCT' } },
    ['VodidiSalaryWithholdAgentDetail', 'CONDUCT'],
  ],
  [
    'a policy with a state of its own',
    {},
    { pageConfig: { url: '/a', pageName: seckill }, busData: { status: 'ALREADY_RATIFY' } },
    ['VodidiOvertimeManageDetail', 'ALREADY_VALID'],
  ],
  [
    'such a policy that still waits',
    {},
    { pageConfig: { url: '/a', pageName: seckill }, busData: { status: 'WAIT_AUDIT' } },
    ['VodidiOvertimeManageDetail', 'WAIT_AUDIT'],
  ],
])('an approval with %s', async (_what, row, answer, expected) => {
  answering(answer);
  const asked = { moduleId, dispatchNo: 'B1', auditState: 'Wait_Audit', ...row };
  const found = await approvalTarget(asked, 'VodidiDailyApprovalList').catch((reason: unknown) => reason);
  expect(Array.isArray(found) ? [found[0], found[1]._status] : found).toEqual(expected);
});

test.each([
  ['BranchWaitAudit', '分支待审批'],
  ['SOMETHING_NEW', '审批历史'],
])('the list begins where the server says: %s', async (approvalEnum, title) => {
  connectStandIn([{ vodidiControl: { approvalSearchChoose: () => ({ approvalEnum }) } }, approvals, organization]);
  open(VodidiDailyApprovalList);
  await screen.findByRole('tab', { name: title, selected: true });
});

test('where nothing waits for the user, what waits for others is still within reach', async () => {
  const nothing = () => ({ itemList: [] });
  const chosen = () => ({ approvalEnum: 'PersonalWaitAudit' });
  connectStandIn([{ vodidiControl: { approvalSearchChoose: chosen, approvalForWaitAuditSearch: nothing } }, approvals, organization]);
  open(VodidiDailyApprovalList);
  await screen.findByText('暂无数据');
  await tap('分支待审批');
  await screen.findAllByText(/^申请单号：/);
});

test('whoever has looked somebody up in the history still sees all that waits', async () => {
  connectStandIn([approvals, organization]);
  open(VodidiDailyApprovalList, { tabIndex: 'ApprovaledHistory' });
  await press('搜索');
  await press('申请人 请选择');
  await pick(/^王芳/);
  await tap('确定');
  await screen.findByText('条件：王芳 ZH0004');
  await tap('待我审批');
  await waitFor(() => expect(screen.getAllByText(/^共有/)).toHaveLength(2));
  expect(screen.getAllByText('条件：王芳 ZH0004')).toHaveLength(1);
});

/** The people whose new notices a test reads. Earlier notices are left out. */
const readers = (names: string[]) =>
  names.map((userName) => {
    const known = users.find((user) => user.userName === userName);
    if (known) handOver(known.chatUserId, () => true);
    return known ?? addUser({ userName, nikeName: userName, headPortrait: '', phone: '', companyName: '' });
  });

/** Acts as one user, and returns the titles of the notices that each of these people gets. */
function actAs(userName: string, people: ReturnType<typeof readers>, act: () => unknown): unknown[] {
  serve(userName);
  const refusal = outcome(act);
  tellOfApprovals();
  serve('');
  const titles = people.map(({ chatUserId }) => waitingFor(chatUserId).map(({ message }) => message['title']));
  for (const { chatUserId } of people) handOver(chatUserId, () => true);
  return [refusal, ...titles];
}

test('only who is asked decides, and whoever it concerns gets a notice', () => {
  const { vacationAdd, vacationList, vacationBatchSubmit, vacationGeneralCancel, vacationBatchUpdateStatus: decide } = leave.vodidiHuman;
  const people = readers(['zhaomingxuan', 'wangfang', 'zhoujianguo']);
  const as = (userName: string, act: () => unknown) => actAs(userName, people, act);
  as('zhaomingxuan', () => vacationAdd({ type: 'thing_leave' } as Parameters<typeof vacationAdd>[0], 'zhaomingxuan'));
  const [{ vacationId }] = leaves as [StoredLeave];
  const verdict = { ids: [vacationId], status: 'RATIFY', approvalRemark: '' } as Parameters<typeof decide>[0];
  const refused = ['单据状态已变更，请刷新后重试', [], [], []];
  expect(as('zhaomingxuan', () => vacationBatchSubmit({ ids: [vacationId] } as Parameters<typeof vacationBatchSubmit>[0]))).toEqual([
    undefined,
    [],
    ['请假待审批'],
    [],
  ]);
  for (const userName of ['zhaomingxuan', 'zhoujianguo']) {
    expect(as(userName, () => decide(verdict, userName))).toEqual(refused);
    serve(userName);
    expect(vacationList({ status: 'CONDUCT' }, userName).records[0]).toMatchObject({ vacationId, isAudit: false });
  }
  expect(as('wangfang', () => decide(verdict, 'wangfang'))).toEqual([undefined, ['请假已通过'], [], []]);
  // Somebody still has the card of a waiting application before them.
  expect(as('zhaomingxuan', () => vacationGeneralCancel({ vacationId }, 'zhaomingxuan'))).toEqual(refused);
  serve('');
});

test("a trading partner isn't told what the company's managers say about an order", () => {
  const { orderNo } = orders.find(({ orderType, orderStatus }) => orderType === 'Purchase' && orderStatus === 'ACCEPT_ORDER_STATUS')!;
  const steps = (userName: string) => approvals.vodidiControl.auditStaffSearch({ billNo: orderNo }, userName);
  expect(steps('wangfang')).toMatchObject([{ staffName: '沈国平' }]);
  expect(steps('qinghe_trade')).toEqual([]);
});

test('whom an author has chosen to decide is asked, and their leader is not', () => {
  const people = readers(['cuiyongsheng', 'zhoujianguo']);
  const { addOtherData, updateBatchSubmit, updateApproval, approveList } = otherMatters.vodidiPersonal;
  const { staffName: approvalUser, staffId: approvalUserId } = findStaff('zhoujianguo')!;
  const entry = { approvalUser, approvalUserId, title: '现场照片' } as Parameters<typeof addOtherData>[0];
  actAs('tanqiming', people, () => addOtherData(entry, 'tanqiming'));
  const { id, approveNo } = matters[0]!;
  expect(actAs('tanqiming', people, () => updateBatchSubmit({ ids: [id], moduleId }))).toEqual([undefined, [], ['其他事务待审批']]);
  expect(approvalsOf(approveNo)).toMatchObject([{ staffName: approvalUser }]);
  const verdicts = [{ id, workflowFlag: 'Approval_Agree' }] as Parameters<typeof approveList>[0];
  const decideAs = (userName: string) => actAs(userName, people, () => approveList(verdicts, userName))[0];
  expect(decideAs('cuiyongsheng')).toBe('单据状态已变更，请刷新后重试');
  // The author chooses somebody else before it is decided.
  const { staffName: other, staffId: otherId } = findStaff('cuiyongsheng')!;
  const changed = { ...entry, id, approvalUser: other, approvalUserId: otherId };
  expect(actAs('tanqiming', people, () => updateApproval(changed))).toEqual([undefined, ['其他事务待审批'], []]);
  expect(['zhoujianguo', 'cuiyongsheng'].map(decideAs)).toEqual(['单据状态已变更，请刷新后重试', undefined]);
});

test('a bill of a new kind waits for whoever is asked, and no state that nobody knows says that it was approved', () => {
  const rows: Body[] = [{ id: '1', billNo: 'XS1', status: 'WAIT_SUBMIT', createUser: 'sunjiayi' }];
  const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' };
  const kind = { type: 'NEW_KIND', name: '新单据', path: 'VodidiOvertimeManage' };
  const course = approvedBills({ rows, id: 'id', billNo: 'billNo', state: 'status', states, kind });
  const listed = () =>
    approvals.vodidiControl
      .approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 10_000 })
      .itemList.find(({ approvalType }) => approvalType === kind.type);
  serve('wangfang');
  expect(listed()).toBeUndefined();
  course.submit('1');
  const asked = listed()?.auditSeeDtoList;
  expect(asked).toHaveLength(1);
  // Whoever has sent it back is asked again, and named once.
  course.decide('1', 'ALREADY_REJECT', 'wangfang');
  course.submit('1');
  expect(listed()?.auditSeeDtoList).toEqual(asked);
  rows[0]!['status'] = 'LAID_ASIDE';
  expect(listed).toThrow('LAID_ASIDE');
  rows.pop();
  serve('');
});

const transfer = plans.find(({ status }) => status === 'PENDING')!;
const goingBack = returns.find(({ state }) => state === 'Purchase_Return_Pending')!;
const sample = samples.find(({ status }) => status === 'Approval_Wait')!;
const demand = enterPurchaseDemand({});
submitDemand(demand.approveNo);
const service = equipmentServices.find(({ satus }) => satus === 1)!;
const cost = costs.find(({ status }) => status === 'Wait_Audit')!;

test.each<[string, object, (userName: string) => void]>([
  [
    'a transfer',
    transfer,
    (userName) =>
      localTransfers.vodidiStorage.warehouseTransferReview(
        { warehouseTransferIds: [transfer.warehouseTransferId!], review: 'Agree', approvalRemark: '' },
        userName,
      ),
  ],
  ['a return', goingBack, (userName) => approveReturn(goingBack.returnNo, userName, 'Already_Ratify')],
  ['what a department needs', demand, (userName) => approveDemand(demand.approveNo, userName, 'Already_Ratify')],
  ['samples', sample, (userName) => approveSample(sample.billNo, userName, 'Already_Ratify')],
  [
    'a service',
    service,
    (userName) =>
      maintenance.vodidiOrder.maintenanceserviceBatchAudit(
        { data: [{ ext: '2', strKey: service.id, strValue: service.version, approvalRemark: '' }] },
        userName,
      ),
  ],
  ['the costs of an import', cost, (userName) => approveCost(cost, userName, 'Already_Audit')],
])('whoever is not asked about %s changes nothing', (_name, bill, approve) => {
  serve('sunjiayi');
  const before = { ...bill };
  expect(before).toMatchObject({ isAudit: false });
  expect(outcome(() => approve('sunjiayi'))).toBe('您不是该单据的审批人');
  expect(bill).toEqual(before);
  serve('wangfang');
  expect(outcome(() => approve('wangfang'))).toBeUndefined();
  serve('');
});

test('whoever decides on a request that was sent back reads why it was', () => {
  const billNo = 'QJ202601050001';
  decide(billNo, 'wangfang', 'Already_Reject', new Date(), '请附出生证明');
  askFor(billNo);
  expect(approvalsOf(billNo)).toMatchObject([
    { auditState: 'ALREADY_REJECT', approvalRemark: '请附出生证明' },
    { auditState: 'WAIT_AUDIT' },
  ]);
  decide(billNo, 'wangfang', 'Already_Ratify');
  expect(approvalsOf(billNo).map(({ auditState }) => auditState)).toEqual(['ALREADY_REJECT', 'ALREADY_RATIFY']);
});

test('a fault that becomes a repair waits for whoever is asked, and not for who has seen to it', () => {
  const { reportRepairHandle, getRepairApproval } = deviceUpkeep.vodidiProduction;
  const { repairId, id } = repairs.find(({ repairStatus }) => repairStatus === 'REPORT')!;
  const approve = (userName: string) =>
    actAs(userName, [], () => getRepairApproval({ ids: [id], approvalOperate: 'Agree', approvalRemark: '' }, userName));
  actAs('cuiyongsheng', [], () => reportRepairHandle({ repairId, handleFlag: true, arrRepairRecord: [], pageId: 1 }));
  expect(['cuiyongsheng', 'sunjiayi', 'shenguoping'].flatMap(approve)).toEqual([
    '单据状态已变更，请刷新后重试',
    '单据状态已变更，请刷新后重试',
    undefined,
  ]);
});

test('whoever has asked for goods can take that back, but not agree to it; nobody else can do either', () => {
  const { addInstallationProject: add, updateInstallationProjectStatus: move } = installationProjects.vodidiStorage;
  const as = (userName: string, act: () => unknown) => actAs(userName, [], act)[0];
  as('yaojinlong', () => add({ outItemList: [] } as unknown as Parameters<typeof add>[0], 'yaojinlong'));
  const { installationId, billNo } = requisitions[0]!;
  const moveTo = (status: 'APPROVE' | 'INVALID', userName: string) =>
    as(userName, () => move({ installationId, status, moduleId }, userName));
  const others = [moveTo('INVALID', 'chenjing'), moveTo('APPROVE', 'yaojinlong')];
  expect(others).toEqual(['您不是该单据的审批人', '您不是该单据的审批人']);
  expect([moveTo('INVALID', 'yaojinlong'), approvalsOf(billNo)]).toEqual([undefined, []]);
});

const expense = expenses.find(
  ({ status, money, createUser }) => status === 'WAIT_APPROVAL' && Number(money) < 5e4 && createUser !== 'wangfang',
)!;
const request = requests.find(({ status }) => status === 'WAIT_AUDIT')!;
const hours = reportedHours().find((each) => !isDecided(each))!;
const sale = managerSales.find(({ status, payCategory }) => status === 'PENDING_APPROVAL' && payCategory !== 'Installment')!;
const device = equipmentOrders.find(({ orderStatus, createUser }) => createUser && orderStatus === 'PENDING_REVIEW_ORDER_STATUS')!;
const agreed = { approvalRemark: '', moduleId: 1 };

test.each<[notice: string, author: string, approve: (userName: string) => unknown]>([
  [
    '广告宣传费用已通过',
    expense.createUser,
    (userName) =>
      crmMarketRecords.crmMarket.approvalCost(
        {
          approvals: [
            { approvalNo: expense.applyNo, auditStateEnum: 'Already_Ratify', approvalTypeEnum: 'CrmAdvertisingPublicityApproval' },
          ],
        },
        userName,
      ),
  ],
  [
    '工序补料申请已通过',
    request.createUser,
    (userName) => lesMaterial.lesNon.approvalReplenishMaterial({ ...request, ...agreed, status: 'ALREADY_RATIFY' }, userName),
  ],
  [
    '工序工时已通过',
    hours.createUser,
    (userName) =>
      momReporting.momProduction.approveProcessHours({ id: hours.id, approvalResult: 'Already_Ratify', approvalRemark: '' }, userName),
  ],
  [
    '集团销售已通过',
    sale.createUser,
    (userName) => groupManagement.groupGm.approvalManagerSale({ id: sale.id, ...agreed, approvalFeedbackStatus: 'AGREE' }, userName),
  ],
  [
    '设备采购已通过',
    device['createUser'],
    (userName) =>
      equipment.vodidiOrder.fixedAssetsEquipmentApprovalOrder(
        { orderDTOList: [{ orderNo: device['orderNo'] }], approvalEnum: 'Already_Ratify' } as any,
        userName,
      ),
  ],
])('%s: so its author reads once somebody who is asked has decided', (notice, author, approve) => {
  const people = readers([author]);
  expect(actAs('maqiang', people, () => approve('maqiang'))).toEqual(['您不是该单据的审批人', []]);
  expect(actAs('wangfang', people, () => approve('wangfang'))).toEqual([undefined, [notice]]);
});

const finds = (userName: string, billNo: string): boolean => {
  serve(userName);
  const { itemList } = approvals.vodidiControl.approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 1000 });
  return itemList.some(({ dispatchNo }) => dispatchNo === billNo);
};

test('a large order with typed prices waits for the general manager alone once it was approved', () => {
  const { sourceBillNo } = independentOrders().find(({ isApprovedOnce }) => isApprovedOnce)!;
  expect(['wangfang', 'shenguoping'].map((userName) => finds(userName, sourceBillNo))).toEqual([false, true]);
  serve('');
});

test('a project is decided on by one after the other, each of whom is told and finds it among what waits', () => {
  const application = applications.find(({ workflowFlag, editStatus }) => workflowFlag === 'TO_BE_PROJECT' && editStatus === 'HAS_EDIT')!;
  const { projectNo, createUser } = application;
  const people = readers(['luwenbo', createUser!]);
  const agree = (userName: string) =>
    actAs(userName, people, () => approveProject(application, 'PROJECT_APPLY_APPROVAL', { userName, approvalResult: 'AGREE' }));
  const whoFinds = () => ['wangfang', 'luwenbo'].filter((userName) => finds(userName, projectNo));
  expect(whoFinds()).toEqual(['wangfang']);
  expect(agree('wangfang')).toEqual([undefined, [expect.stringContaining('立项待审批')], []]);
  expect(whoFinds()).toEqual(['luwenbo']);
  expect(agree('luwenbo')).toEqual([undefined, [], [expect.stringContaining('立项已通过')]]);
  serve('');
});

test.each([
  ['wangfang', 2],
  ['shenguoping', 0],
])('plans of the staff wait only for those who may decide on them: for %s %i', (userName, count) => {
  serve(userName);
  const { records } = departmentPlans.vodidiControl.staffPlanPage({ type: 'MONTHLY_PLAN', status: 'CONDUCT', current: 1, size: 20 });
  const { itemList } = approvals.vodidiControl.approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 10_000 });
  expect(itemList.filter(({ approvalType }) => approvalType === 'StaffMonthlyPlan')).toHaveLength(count);
  expect(records.filter(({ isAudit, isApprovalStaff }) => isAudit !== false && isApprovalStaff !== false)).toHaveLength(count);
  serve('');
});

test('a notice opens records that are known by more than their number, also those of other systems', async () => {
  connectStandIn([approvals, documentMethods]);
  const opened = async (menuName: string, billNo: string): Promise<unknown[]> => {
    const navigate = jest.fn();
    openBusiness(approvalNotice, { menuName, billNo }, navigate);
    await waitFor(() => expect(navigate).toHaveBeenCalled());
    return navigate.mock.lastCall!;
  };
  const [file] = managedDocuments;
  expect(await opened('文件管理', file!.billNo!)).toMatchObject([
    'VodidiControlDocumentManagementDetail',
    { managementId: file!.managementId },
  ]);
  expect(await opened('广告宣传费用', expense.applyNo)).toMatchObject([
    'CrmMarketAdvertisingPublicityDetail',
    { id: expense.id, auditState: 'Already_Ratify' },
  ]);
});

test('a bill for the general manager alone is told to nobody else', () => {
  const people = readers(['wangfang', 'shenguoping']);
  serve('shenguoping');
  const { applyNo = '' } = repairs.find(
    ({ isAudit, isStart, repairStatus }) => repairStatus === 'PENDING' && isStart === false && isAudit,
  )!;
  expect(actAs('cuiyongsheng', people, () => askFor(applyNo))).toEqual([undefined, [], [expect.stringContaining('待审批')]]);
});

test('whoever is to come to a meeting, or to repair something, hears of it', () => {
  const people = readers(['zhaomingxuan', 'zhongjianhua']);
  const meeting = meetings.find(({ createUser, status }) => createUser === 'linjianjun' && status === 'CONDUCT')!;
  const { staffId, staffName, staffNo } = findStaff('zhaomingxuan')!;
  meeting.departmentsAndStaffs.push({ staffId, staffName, staffNo });
  const conferenceIds = [meeting.conferenceId];
  const approveMeeting = () => conferences.vodidiHuman.conferenceApprove({ conferenceIds, status: 'RATIFY' }, 'wangfang');
  expect(actAs('wangfang', people, approveMeeting)).toEqual([undefined, ['临时会议邀请'], []]);

  const { repairId } = repairs.find(({ repairStatus, repairWays }) => repairStatus === 'APPROVED' && repairWays === 'INSIDE_REPAIR')!;
  const principals = [{ employeeId: findStaff('zhongjianhua')!.staffId }];
  const dispatch = () => deviceUpkeep.vodidiProduction.getRepairDispatch({ repairId, principals });
  expect(actAs('cuiyongsheng', people, dispatch)).toEqual([undefined, [], ['设备维修待处理']]);
});

test('nobody on probation gives themselves the marks of their superior', () => {
  const { probationId, billNo } = probations.find(({ status }) => status === 'MARK')!;
  const mark = () => employment.vodidiHuman.saveProbationScore({ probationId, scoreList: [], isSubmit: true });
  expect(actAs('duqiuju', [], mark)).toEqual(['您不能为该员工评分']);
  expect(actAs('dongweidong', [], mark)).toEqual([undefined]);
  expect(approvalsOf(billNo)).toMatchObject([{ auditState: 'WAIT_AUDIT' }]);
});
