import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type {
  ActivityDetail,
  ActivityEntry,
  ActivityGoods,
  Assessment,
  BudgetLine,
  StaffDivision,
  TaskBudget,
  TaskExpense,
  TaskFile,
  TaskUse,
} from '@/api/records/crm/tasks';
import { KtTextList } from '@/components/card/KtTextList';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { toRow } from '@/documents/facts';
import { type CardProps, type Fact, noDetail, type Owner, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { phoneText } from '../../customers/kit/CustomerCard';
import { withStaff } from '../../customers/visits/visits';
import { addFile, claimExpense, handleProject, takeGoods } from '../entries/entries';
import { FileRow, NamedFileRow } from './FileRow';
import { alone, daysText, subjectOf, taskIdOf, taskOf } from './kit';
import { leads, orders, purchases } from './records';
import { customerActivity, marketActivity, memberActivity, type TaskKind } from './taskKinds';

type Activity = TaskKind & Required<Pick<TaskKind, 'activityType'>>;

/** The parameters that all requests about an activity share. */
const named = (page: Page, task: Activity) => ({
  marketingActivityId: taskIdOf(page, task),
  activityType: task.activityType,
  activityNo: taskOf(page).activityNo,
});

const entries = (task: Activity, detailType: ActivityDetail) => (page: Page) =>
  call(crmCustomerVisit.getActivityUserPageList, { ...named(page, task), detailType });

const member = ({ staff, createDate }: Assessment | StaffDivision): Owner => ({
  person: { ...staff, staffName: staff?.staffName || '-', tel: staff?.phone, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});

// Information about an activity

const participants = (task: Activity) =>
  tab<ActivityEntry>({
    title: '参加人员',
    list: entries(task, 'JOIN_USER'),
    detail: noDetail,
    complete: withStaff,
    total: (count) => `共有${count}个参加人员`,
    owner: ({ staff, staffName }) => ({ person: { staffName: staffName || '-', avatar: staff?.avatar } }),
    facts: ({ departName, phone }) => [
      ['部门', departName],
      ['手机号', phoneText(phone)],
    ],
  });

const contact = ({ concatName, phone }: ActivityEntry): Fact[] => [['联系方式', unit.getFormatShowName([concatName, phoneText(phone)])]];

const customers = (task: Activity) =>
  tab<ActivityEntry>({
    title: '活动客户',
    list: entries(task, 'ACTIVITY_CUSTOMER'),
    detail: noDetail,
    total: (count) => `共有${count}个活动客户`,
    owner: ({ customerName }) => ({ company: { name: customerName } }),
    facts: contact,
  });

const goals = (task: Activity) =>
  tab<ActivityEntry>({
    title: '活动目的',
    list: entries(task, 'ACTIVITY_GOAL'),
    detail: noDetail,
    total: (count) => `本次活动共有${count}个目的`,
    facts: ({ checkName }) => [['活动目的', checkName]],
  });

type Check = NonNullable<Assessment['dtoList']>[number];

/** "正考核 满50000元 800元": the money for reaching a threshold, or the loss below it. */
export function checkText({ checkName, checkType, checkKpi, checkMoney }: Check): string {
  const isGain = checkType === 'POSITIVE_CHECK';
  const threshold = `${isGain ? '满' : '不满'}${checkKpi ?? ''}${checkName === '销售额' ? '元' : '个'}`;
  return `${isGain ? '正考核' : '负考核'} ${threshold} ${checkMoney ?? ''}元`;
}

const assessments = (task: Activity) =>
  tab<Assessment>({
    title: '考核办法',
    list: entries(task, 'CHECK_WAY'),
    detail: noDetail,
    complete: withStaff,
    total: (count) => `共有${count}个业务员参与考核`,
    owner: member,
    facts: ({ dtoList }) => (dtoList ?? []).map((check): Fact => [check.checkName ?? '', checkText(check)]),
  });

const divisions = (task: Activity) =>
  tab<StaffDivision>({
    title: '人员分工',
    detail: noDetail,
    complete: withStaff,
    list: (page: Page) => call(crmCustomerVisit.getActivityUserDisPageList, { ...named(page, task), detailType: 'USER_DISTRIBUTION' }),
    total: (count) => `共有${count}个区域参加活动`,
    owner: member,
    facts: ({ customerList, projectList }) => [
      ...(task === customerActivity ? [] : [['负责客户', customerList?.join(' ')] satisfies Fact]),
      ['负责项目', projectList?.join(' ')],
    ],
  });

const goods = (task: Activity) =>
  tab<ActivityGoods>({
    title: '活动商品',
    list: entries(task, 'ACTIVITY_GOODS'),
    detail: noDetail,
    total: (count) => `共有${count}款商品`,
    lines: (product) => [{ productName: getDistinctProductName(product), picture: unit.getUploadUrl(product.pic) }],
    facts: ({ orderStartDate, orderEndDate }) => [['限定下单时间', daysText(orderStartDate, orderEndDate)]],
  });

const budgetFacts = (lines: BudgetLine[]): Fact[] => [
  ['01 活动补贴', withUnitName(lines[0]?.activitySubsidy, '元')],
  ['02 物品支持', withUnitName(lines[0]?.goodsSupport, '元')],
  ['03 物品名称', `${lines.length}款`],
  ...lines.map((line): Fact => [
    getDistinctProductName(line),
    unit.getFormatShowName([withUnitName(line.money, '元'), withUnitName(line.quantity, line.baseUnitName)]),
  ]),
];

/** The planned and the actual budget. The server has the same figures for both. */
const Budget = ({ doc: { addCostList } }: CardProps<TaskBudget>): React.ReactNode => {
  const lines = addCostList ?? [];
  const sum = lines[0]?.sumMoney;
  const total = isKnown(sum) ? `${unit.math.divide(sum, 10_000)}万元` : '--';
  return ['总预算', '结算'].map((title) => <KtTextList key={title} title={`${title}：${total}`} list={budgetFacts(lines).map(toRow)} />);
};

const budget = (task: Activity) =>
  tab<TaskBudget>({
    title: '活动预算',
    detail: noDetail,
    total: () => '',
    Card: Budget,
    complete: async (found) => found.filter(({ addCostList }) => addCostList?.length),
    list: (page: Page) => alone(call(crmCustomerVisit.getActivityGoodsBudget, { marketingActivityId: taskIdOf(page, task) })),
  });

const files = (title: string, isPlanned: boolean, more: Partial<Tab<TaskFile>> = {}) =>
  tab<TaskFile>({
    title,
    detail: noDetail,
    Card: isPlanned ? NamedFileRow : FileRow,
    list: (page: Page) => call(crmCustomerVisit.getActivityFilePage, { ...named(page, marketActivity), isPlanned }),
    total: (count) => `共有${count}个${title}`,
    ...more,
  });

// Records of an activity

const canSign = ({ signinType }: ActivityEntry): boolean => signinType === 'no_sign_in' || signinType === 'to_start';

const signIn = operation({
  point: '修改',
  needed: 'never',
  title: '签到',
  icon: 'task-manage',
  isSilent: true,
  isFor: canSign,
  allows: (_customer: ActivityEntry, { routeParams }) => routeParams.tabValue === 'Have_inHand',
  send: ({ id }) => call(crmCustomerVisit.signActivityCustomer, { id }),
});

const signIns = (task: Activity) =>
  tab<ActivityEntry>({
    ...customers(task),
    title: '客户签到',
    facts: (customer) => [...contact(customer), ...(canSign(customer) ? [] : [['签到', '已签到'] satisfies Fact])],
    operations: [signIn],
  });

const projects = (task: Activity) =>
  tab<ActivityEntry>({
    title: '活动项目',
    list: entries(task, 'USER_DISTRIBUTION'),
    detail: noDetail,
    complete: withStaff,
    total: (count) => `共有${count}个活动项目`,
    owner: member,
    facts: ({ checkName, handlingResults }) => [
      ['项目名称', checkName],
      ['办理结果', handlingResults],
    ],
    operations: ({ handlingResults }) => [{ ...handleProject(task), title: handlingResults ? '修改' : '办理' }],
  });

const uses = (task: Activity) =>
  tab<TaskUse>({
    title: '物品领用',
    detail: noDetail,
    add: takeGoods(task),
    list: (page: Page) => call(crmCustomerVisit.getMarketTaskUseByNo, { ...named(page, task), detailType: 'ACTIVITY_GOODS' }),
    total: (count) => `共有${count}款领用物品`,
    lines: (use) => [{ productName: getDistinctProductName(use), picture: unit.getUploadUrl(use.shopPic) }],
    facts: ({ customerName, shopNum, receiveShopNum, baseUnitName }) => [
      ...(customerName && task !== marketActivity ? [['客户名称', customerName] satisfies Fact] : []),
      ['计划量', withUnitName(shopNum, baseUnitName)],
      ['已领量', withUnitName(receiveShopNum, baseUnitName)],
    ],
  });

const expenses = (task: Activity) =>
  tab<TaskExpense>({
    title: '费用报销',
    detail: noDetail,
    add: claimExpense(task),
    list: (page: Page) =>
      call(crmCustomerVisit.getMarketTaskExpensePageList, {
        ...named(page, task),
        detailType: 'ACTIVITY_GOODS',
        taskType: 'Expense_Reimbursement',
      }),
    total: (count) => `共有${count}个报销信息`,
    caption: ({ approveNo, createDate }) => ({ left: `报销单号：${approveNo ?? ''}`, right: unit.formatDate(createDate, 'YYYY.MM.DD') }),
    facts: ({ customerName, subjectName, invoiceNumber, money, staffName }) => [
      ['单位名称', customerName],
      ['费用名称', subjectName],
      ['发票数量', invoiceNumber],
      ['金额', withUnitName(money, '元')],
      ['发起人', staffName],
    ],
  });

// Activities

export const marketActivityTask = [
  subjectOf('活动信息', [
    ...[participants, customers, goals, assessments, divisions, goods, budget].map((tabOf) => tabOf(marketActivity)),
    files('项目文档', true),
  ]),
  subjectOf(
    '活动任务',
    [
      signIns(marketActivity),
      projects(marketActivity),
      leads(marketActivity),
      orders(marketActivity, '客户订单'),
      uses(marketActivity),
      purchases(marketActivity),
      expenses(marketActivity),
      files('活动文档', false, { add: addFile }),
    ],
    { record: 'CrmMarketTaskActivityDetail', list: 'CrmMarketTaskActivity' },
  ),
];

export const customerActivityTask = [
  subjectOf(
    '活动信息',
    [participants, goals, assessments, divisions, goods, budget].map((tabOf) => tabOf(customerActivity)),
  ),
  subjectOf(
    '活动任务',
    [
      projects(customerActivity),
      orders(customerActivity, '客户订单'),
      uses(customerActivity),
      purchases(customerActivity),
      expenses(customerActivity),
    ],
    { record: 'CrmMarketTaskCustomerActivityDetail', list: 'CrmMarketTaskCustomerActivity' },
  ),
];

export const memberActivityTask = [
  subjectOf(
    '活动信息',
    [participants, customers, goals, divisions].map((tabOf) => tabOf(memberActivity)),
  ),
  subjectOf(
    '活动任务',
    [projects, uses, purchases, expenses].map((tabOf) => tabOf(memberActivity)),
    { record: 'CrmLoyaltyTaskMemberActivityDetail', list: 'CrmLoyaltyTaskMemberActivity' },
  ),
];
