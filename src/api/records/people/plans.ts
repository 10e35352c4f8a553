import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type AssignedState = 'TO_BE_IMPLEMENTED' | 'UNDER_IMPLEMENTATION';

/** A task that a leader has given to an employee. */
export interface AssignedTask {
  id?: Id;
  assignedNo?: string;
  assignedContent?: string;
  leaderName?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  assignedStatus?: AssignedState;
  /** Whether the user may start the task and report on it. */
  canUpdate?: boolean;
  itemList?: { businessTime?: WrittenDate; result?: string }[];
}

export interface PlanReport {
  debriefingDate?: WrittenDate;
  /** The progress in percent. */
  speed?: Amount;
  debriefing?: string;
}

/** A task of a plan. */
interface PlannedTask {
  concreteTasksItemId?: Id;
  taskContent?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  concreteTasksItemReportList?: PlanReport[];
}

export type PlanType = 'MONTHLY_PLAN' | 'PROJECT_PLAN';

/** A task with its plan. In lists, `concreteTasksItem` has the fields of the task. In details, they are beside the other fields. */
export interface PlanItem extends PlannedTask {
  workExecutionId?: Id;
  planNo?: string;
  /** The month or the project of the plan. */
  planName?: string;
  staffName?: string;
  departmentName?: string;
  status?: 'WAIT_START' | 'UNDER_WAY' | 'CLOSED';
  /** Whether the user may start the task and report on it. */
  clickStart?: boolean;
  concreteTasksItem?: PlannedTask;
}
