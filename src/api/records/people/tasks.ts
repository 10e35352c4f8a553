import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '../../endpoint';

export type TaskView = 'PERSONAL_TASK' | 'DEPARTMENT_TASK';
export type TaskState = 'WAIT_START' | 'UNDER_WAY' | 'CLOSED';

export interface TaskQuery extends PageQuery<'current' | 'size'> {
  taskViewType: TaskView;
  unifyStatus?: TaskState | 'ALL';
}

export interface TaskCountQuery extends Omit<TaskQuery, 'current' | 'size'> {
  taskSiftType: 'SYSTEM_TASK' | 'ARRANGE_TASK';
}

/** The number of tasks in each state. */
export interface TaskCounts {
  toBeProcessed?: number;
  inProgress?: number;
  completed?: number;
  overdue?: number;
}

/** A task for the user that belongs to a business record. */
export interface SystemTask {
  taskName?: string;
  /** The type of the record. Older tasks have it in `taskType`. */
  sourceType?: string;
  taskType?: string;
  sourceFromId?: Id;
  businessNo?: string;
  /** The state of the record when the task was created. `statusShow` is its name. */
  status?: string;
  statusShow?: string;
  businessTime?: WrittenDate;
  taskStartDate?: WrittenDate;
  taskEndDate?: WrittenDate;
  /** The record's number, what the task is about, and a remark. */
  itemList?: { label?: string; content?: string }[];
}

/** A task that a department has given to an employee. */
export interface ArrangedTask {
  arrangeTaskId: Id;
  taskNo?: string;
  taskName?: string;
  taskContent?: string;
  classificationName?: string;
  unifyStatus?: TaskState;
  taskStartDate?: WrittenDate;
  taskEndDate?: WrittenDate;
  createDate?: WrittenDate;
  /** The employee who has created the task. */
  taskCreateName?: string;
  headId?: Id;
  headName?: string;
  /** The next step: 'REPORT' for another report, any other value for the acceptance. */
  operateType?: string;
  /** The newest report comes first. */
  taskReportRecordList?: TaskReport[];
  checkScore?: Amount;
  acceptanceInstructions?: string;
}

export interface TaskReport {
  /** In percent. */
  thisReportSchedule: Typed;
  reportContent: string;
  createDate?: WrittenDate;
}

export interface NewTask extends Pick<ArrangedTask, 'taskName' | 'taskContent' | 'taskStartDate' | 'taskEndDate' | 'headId' | 'headName'> {
  headNo?: string;
  classificationId?: Id;
}

export interface TaskClass {
  classificationId: Id;
  classificationName: string;
}
