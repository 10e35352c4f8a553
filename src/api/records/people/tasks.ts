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

/** How many tasks are how far. */
export interface TaskCounts {
  toBeProcessed?: number;
  inProgress?: number;
  completed?: number;
  overdue?: number;
}

/** Something that a business record has the user do. */
export interface SystemTask {
  taskName?: string;
  /** What kind of record it is; older tasks name it as their type. */
  sourceType?: string;
  taskType?: string;
  sourceFromId?: Id;
  businessNo?: string;
  /** The state that the record was in when the task was made, and what it is called. */
  status?: string;
  statusShow?: string;
  businessTime?: WrittenDate;
  taskStartDate?: WrittenDate;
  taskEndDate?: WrittenDate;
  /** The record's number, what the task is about, and a remark. */
  itemList?: { label?: string; content?: string }[];
}

/** Something that a department has one of its people do. */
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
  /** Who arranged it. */
  taskCreateName?: string;
  headId?: Id;
  headName?: string;
  /** Its next step: another report, or with any other value its acceptance. */
  operateType?: string;
  /** The newest first. */
  taskReportRecordList?: TaskReport[];
  checkScore?: Amount;
  acceptanceInstructions?: string;
}

export interface TaskReport {
  /** In per cent. */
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
