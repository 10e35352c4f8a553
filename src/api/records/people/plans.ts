import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type AssignedState = 'TO_BE_IMPLEMENTED' | 'UNDER_IMPLEMENTATION';

/** What a leader has handed to one of the staff. */
export interface AssignedTask {
  id?: Id;
  assignedNo?: string;
  assignedContent?: string;
  leaderName?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  assignedStatus?: AssignedState;
  /** The user may start it, and report on it. */
  canUpdate?: boolean;
  itemList?: { businessTime?: WrittenDate; result?: string }[];
}

export interface PlanReport {
  debriefingDate?: WrittenDate;
  /** How much is done, in per cent. */
  speed?: Amount;
  debriefing?: string;
}

/** One of the things that a plan has somebody do. */
interface PlannedTask {
  concreteTasksItemId?: Id;
  taskContent?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  concreteTasksItemReportList?: PlanReport[];
}

export type PlanType = 'MONTHLY_PLAN' | 'PROJECT_PLAN';

/** The same with its plan. A list has the thing itself in a record of its own, a detail has its fields beside the others. */
export interface PlanItem extends PlannedTask {
  workExecutionId?: Id;
  planNo?: string;
  /** The month or the project. */
  planName?: string;
  staffName?: string;
  departmentName?: string;
  status?: 'WAIT_START' | 'UNDER_WAY' | 'CLOSED';
  /** The user may start it, and report on it. */
  clickStart?: boolean;
  concreteTasksItem?: PlannedTask;
}
