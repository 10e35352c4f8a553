/*
 * Holds task classes and assigned tasks in memory and moves a task from assignment through
 * progress reports to acceptance. Two fields carry the progress: unifyStatus goes from WAIT_START
 * over UNDER_WAY to CLOSED, while operateType turns from REPORT to CHECK once 100 is reported. The
 * samples at the end run through the same functions as later calls, so they have to satisfy the
 * same checks and come in the same order.
 */
import type { ArrangedTask, NewTask, TaskClass, TaskReport } from '@/api/records/people/tasks';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter, refuse } from '../record';
import { findStaff, staff } from '../staff';

/** Tasks that departments assign to their staff. */

export interface StoredTask extends ArrangedTask {
  createUser: string;
  taskReportRecordList: TaskReport[];
}

export const classes: TaskClass[] = ['生产', '客户', '仓储', '临时'].map((classificationName, index) => ({
  classificationId: String(4101 + index),
  classificationName,
}));
const nextClass = idsAfter(4200);
const nextTask = idsAfter(4300);
export const arrangedTasks: StoredTask[] = [];

export function addClass(classificationName: string): void {
  // Four classes exist at the start, so two more fit. The code relies on refuse not returning,
  // otherwise the push below would still run.
  if (classes.length >= 6) refuse('任务分类最多6个');
  if (classes.some((entry) => entry.classificationName === classificationName)) refuse('分类名称已存在');
  classes.push({ classificationId: nextClass(), classificationName });
}

export function arrange(entry: NewTask, userName: string, date = new Date()): StoredTask {
  // The class id and headNo are taken out of the stored task. Only the name of the class is kept,
  // so a task does not depend on its class still being there later.
  const { classificationId, headNo: _headNo, ...task } = entry;
  const found = classes.find((each) => each.classificationId === classificationId) ?? refuse('任务分类不存在或已被删除');
  const arrangeTaskId = nextTask();
  const added: StoredTask = {
    ...task,
    arrangeTaskId,
    taskNo: billNumber('RW', arrangeTaskId, date),
    classificationName: found.classificationName,
    unifyStatus: 'WAIT_START',
    operateType: 'REPORT',
    taskReportRecordList: [],
    createUser: userName,
    taskCreateName: findStaff(userName)?.staffName,
    createDate: dateTime(date),
  };
  // The newest task goes to the front, so the samples seeded last come first in the list.
  arrangedTasks.unshift(added);
  return added;
}

export const findTask = (id: unknown): StoredTask =>
  arrangedTasks.find(({ arrangeTaskId }) => arrangeTaskId === String(id)) ?? refuse('任务不存在或已被删除');

/** Reports the progress of a task. A finished task waits for its acceptance. */
export function report(id: unknown, { thisReportSchedule, reportContent }: TaskReport, userName: string, date = new Date()): void {
  const task = findTask(id);
  // An unknown user yields undefined, which differs from any string, so the report is refused even
  // if the task has no headId.
  if (String(task.headId) !== findStaff(userName)?.staffId) refuse('只有负责人可以汇报进度');
  if (task.operateType !== 'REPORT') refuse('任务已完成，请等待验收');
  // Reports are kept newest first, so entry 0 is the last one. After a report of 30, another 30 is
  // refused and 31 passes; a first report has to exceed 0.
  if (Number(thisReportSchedule) <= Number(task.taskReportRecordList[0]?.thisReportSchedule ?? 0)) refuse('当前进度必须大于上次汇报进度');
  task.taskReportRecordList.unshift({ thisReportSchedule, reportContent, createDate: dateTime(date) });
  task.unifyStatus = 'UNDER_WAY';
  if (Number(thisReportSchedule) >= 100) task.operateType = 'CHECK';
}

export function accept(id: unknown, result: Pick<ArrangedTask, 'checkScore' | 'acceptanceInstructions'>, userName: string): void {
  const task = findTask(id);
  // operateType stays CHECK after the acceptance, so the test for CLOSED is what stops a second
  // one.
  if (task.unifyStatus === 'CLOSED' || task.operateType === 'REPORT') refuse('任务状态已变更，请刷新后重试');
  if (task.createUser !== userName) refuse('只有安排人可以验收');
  Object.assign(task, result, { unifyStatus: 'CLOSED' });
}

const seed = (taskName: string, head: string, by: string, days: number, ends: number, place = 0): StoredTask => {
  const { staffId: headId, staffName: headName } = findStaff(head)!;
  // Both values count from today: days 12 and ends -6 give a task that started 12 days ago and
  // ended 6 days ago.
  const dates = { taskStartDate: `${inDays(-days)} 00:00:00`, taskEndDate: `${inDays(ends)} 23:59:59` };
  const { classificationId } = classes[place]!;
  return arrange(
    { taskName, taskContent: `${taskName}，完成后在群里说明结果`, ...dates, headId, headName, classificationId },
    by,
    daysAgo(days),
  );
};

const closed = seed('整理展厅样品', 'wangfang', 'chenjing', 12, -6, 1);
report(closed.arrangeTaskId, { thisReportSchedule: '100', reportContent: '样品已全部上架，价签已更换' }, 'wangfang', daysAgo(7));
accept(closed.arrangeTaskId, { checkScore: '92.5', acceptanceInstructions: '完成得很好' }, 'chenjing');
const done = seed('核对四季度客户对账单', 'zhaomingxuan', 'wangfang', 6, 1, 1);
report(done.arrangeTaskId, { thisReportSchedule: '100', reportContent: '已核对，两家客户有差异，见邮件' }, 'zhaomingxuan', daysAgo(1));
const begun = seed('回访本月新开发的工程客户并整理他们对交货时间的意见', 'wangfang', 'chenjing', 4, 3, 1);
report(begun.arrangeTaskId, { thisReportSchedule: '30', reportContent: '已回访三家' }, 'wangfang', daysAgo(2));
// A late task, and one whose class was deleted
seed('更新客户资料', 'wangfang', 'chenjing', 9, -1);
// The fields are cleared afterwards because arrange refuses a task without an existing class.
Object.assign(seed('准备年会', 'zhoujianguo', 'wangfang', 1, 5, 3), { classificationName: undefined, taskContent: undefined });
// Many tasks, so that the list has several pages
for (const { userName } of staff.slice(8, 20)) seed('填写安全责任书', userName, 'wangfang', 2, 8, 3);
