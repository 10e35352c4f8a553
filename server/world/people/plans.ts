import type { AssignedState, AssignedTask, PlanItem, PlanReport, PlanType } from '@/api/records/people/plans';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** Tasks that leaders assign, and the parts of plans. `userName` is the person who does the work. */

export interface StoredTask extends AssignedTask {
  userName: string;
  assignedStatus: AssignedState;
  leaderId: string;
  createDate: string;
}

const nextTask = idsAfter(8100);

function assign(leader: string, userName: string, days: number, assignedContent: string, own: Partial<StoredTask> = {}): StoredTask {
  const id = nextTask();
  const { staffId: leaderId, staffName: leaderName } = findStaff(leader)!;
  return {
    id,
    userName,
    leaderId,
    leaderName,
    assignedContent,
    canUpdate: true,
    itemList: [],
    assignedNo: billNumber('JB', id, daysAgo(days)),
    createDate: dateTime(daysAgo(days)),
    startDate: inDays(-days),
    endDate: inDays(7 - days),
    assignedStatus: 'TO_BE_IMPLEMENTED',
    ...own,
  };
}

const underWay = { assignedStatus: 'UNDER_IMPLEMENTATION' } as const;
const results = (...given: string[]): Partial<StoredTask> => ({
  ...underWay,
  itemList: given.map((result, index) => ({ businessTime: dateTime(daysAgo(index + 1, '17:20')), result })),
});

export const assignedTasks: StoredTask[] = [
  assign('shenguoping', 'wangfang', 1, '整理上半年华东区客户的回款情况，周五例会上汇报'),
  assign('chenjing', 'wangfang', 0, '陪同春晖装饰的采购负责人参观工厂', { endDate: undefined }),
  // The user can't begin this task, since another person has to allow it.
  assign('shenguoping', 'wangfang', 2, '筹备秋季展会', { canUpdate: false }),
  assign('shenguoping', 'wangfang', 5, '与财务部一起核对经销商返利，逐家确认差异的原因，并把需要调整的政策列成清单交总经办讨论', {
    ...results('已核对十二家，差异集中在运费补贴', '收齐经销商的对账单'),
  }),
  assign('chenjing', 'wangfang', 9, '拟定新员工带教办法', underWay),
  assign('chenjing', 'wangfang', 12, '更新报价模板', {
    ...results('模板已发各组试用'),
    leaderName: undefined,
    startDate: undefined,
    itemList: undefined,
  }),
  assign('wangfang', 'zhaomingxuan', 1, '回访松江片区的五金店'),
  assign('chenjing', 'zhoujianguo', 1, '清理三号库的呆滞物料'),
  assign('shenguoping', 'chenjing', 3, '准备年中经营分析', underWay),
];

export interface StoredPlan extends PlanItem {
  type: PlanType;
  userName: string;
  staffId: string;
  createDate: string;
  concreteTasksItem: NonNullable<PlanItem['concreteTasksItem']> & { concreteTasksItemReportList: PlanReport[] };
  /** The limits of the next progress, if they don't follow from the last one. */
  scope?: { least: number | undefined; most: number };
}

const nextPlan = idsAfter(8300);

function plan(type: PlanType, userName: string, days: number, taskContent: string, ...speeds: number[]): StoredPlan {
  const workExecutionId = nextPlan();
  const { staffId, staffName, departmentName } = findStaff(userName)!;
  const month = `${daysAgo(days).getMonth() + 1}月`;
  const reports = speeds.map((speed, index) => ({
    speed,
    debriefing: '按计划进行',
    debriefingDate: dateTime(daysAgo(Math.max(0, days - 2 * index - 1), '18:00')),
  }));
  return {
    type,
    workExecutionId,
    userName,
    staffId,
    staffName,
    departmentName,
    createDate: dateTime(daysAgo(days)),
    planNo: billNumber(type === 'MONTHLY_PLAN' ? 'YJH' : 'XJH', workExecutionId, daysAgo(days)),
    planName: type === 'MONTHLY_PLAN' ? `${departmentName}${month}计划` : '经销商门户上线',
    status: speeds.length ? 'UNDER_WAY' : 'WAIT_START',
    concreteTasksItem: {
      concreteTasksItemId: nextPlan(),
      taskContent,
      startDate: inDays(-days),
      endDate: inDays(20 - days),
      concreteTasksItemReportList: reports.toReversed(),
    },
  };
}

export const planItems: StoredPlan[] = [
  plan('MONTHLY_PLAN', 'wangfang', 3, '拜访重点客户二十家'),
  plan('MONTHLY_PLAN', 'wangfang', 8, '签订下半年框架合同', 10, 35),
  { ...plan('MONTHLY_PLAN', 'wangfang', 9, '催收逾期货款', 20), scope: { least: 20, most: 50 } },
  // A plan without limits for its progress
  {
    ...plan('MONTHLY_PLAN', 'wangfang', 10, '收集竞品价格', 5),
    scope: { least: undefined, most: 0 },
    planName: undefined,
    planNo: undefined,
  },
  { ...plan('MONTHLY_PLAN', 'wangfang', 30, '清点展厅样品', 60, 100), status: 'CLOSED' },
  // Plans of other people, which the user can only view
  plan('MONTHLY_PLAN', 'zhaomingxuan', 3, '开发新经销商三家', 30),
  plan('MONTHLY_PLAN', 'sunjiayi', 3, '布置商场专柜'),
  plan('PROJECT_PLAN', 'wangfang', 6, '收集经销商对下单页面的意见'),
  plan('PROJECT_PLAN', 'wangfang', 15, '组织试点经销商培训，讲解下单、对账和退换货的办法，并整理常见问题', 40),
  plan('PROJECT_PLAN', 'zhoujianguo', 15, '核对库存接口的数据'),
];
