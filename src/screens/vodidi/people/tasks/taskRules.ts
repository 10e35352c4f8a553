import type { ArrangedTask, NewTask, TaskReport } from '@/api/records/people/tasks';
import type { Chosen, DateRange } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { textOf } from '@/components/form/entries';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';

export interface TaskForm {
  taskName?: Choice;
  taskContent?: Choice;
  taskDate?: DateRange;
  classify?: Choice;
  head?: Chosen<{ staffName: string; staffNo: string }>;
}

/** The entered task. Throws what is wrong with it. */
export function newTask(entered: TaskForm, today = unit.formatDate(new Date(), 'YYYY-MM-DD')): NewTask {
  const { taskDate, classify, head } = entered;
  const [taskName, taskContent] = [textOf(entered.taskName), textOf(entered.taskContent)];
  if (!taskName) throw '任务名称不能为空';
  if (!taskContent) throw '任务内容不能为空';
  if (!taskDate?.startTime || !taskDate.endTime) throw '请选择时间';
  if (!classify?.value) throw '请选择分类';
  if (!head?.value) throw '请选择负责人';
  if (taskDate.endTime.slice(0, 10) < today) throw '结束时间不可在本日之前';
  return {
    taskName,
    taskContent,
    taskStartDate: taskDate.startTime,
    taskEndDate: taskDate.endTime,
    headId: head.value,
    headName: head.staffName,
    headNo: head.staffNo,
    classificationId: classify.value,
  };
}

export interface StepForm {
  contentInput?: Choice;
  contentTextarea?: Choice;
}

/** The titles of the rows for a report, and for an acceptance. */
export const stepNames = {
  report: { number: '当前进度', text: '汇报内容' },
  acceptance: { number: '验收评分', text: '验收说明' },
} as const;

const lastProgress = ({ taskReportRecordList }: ArrangedTask): number => Number(taskReportRecordList?.[0]?.thisReportSchedule ?? 0);

/** The typed number and text of a step. Throws what is wrong with them. */
function checked(entered: StepForm, names: { number: string; text: string }, above?: number): [number: string, text: string] {
  const [number, text] = [textOf(entered.contentInput), textOf(entered.contentTextarea)];
  if (!number) throw `${names.number}不能为空`;
  const isReport = above !== undefined;
  if (isReport && !isNumber(number, { decimals: 2 })) throw '请输入大于0的数字（两位小数）';
  if (!isReport && !isNumber(number, { decimals: 2, from0: true })) throw '请输入数字（两位小数）';
  if (isReport && Number(number) <= above) throw `${names.number}必须大于上次汇报进度`;
  if (Number(number) > 100) throw `${names.number}不能大于100`;
  if (!text) throw `${names.text}不能为空`;
  return [number, text];
}

export function newReport(task: ArrangedTask, entered: StepForm): TaskReport {
  const [thisReportSchedule, reportContent] = checked(entered, stepNames.report, lastProgress(task));
  return { thisReportSchedule, reportContent };
}

export function acceptanceOf(entered: StepForm): Pick<ArrangedTask, 'checkScore' | 'acceptanceInstructions'> {
  const [checkScore, acceptanceInstructions] = checked(entered, stepNames.acceptance);
  return { checkScore, acceptanceInstructions };
}
