import type { Id } from '../../endpoint';

type Text = string | null;

export type AssignedState = 'TO_BE_IMPLEMENTED' | 'UNDER_IMPLEMENTATION';

/** What a leader has handed to one of the staff. */
export interface AssignedTask {
  id?: Id;
  assignedNo?: Text;
  assignedContent?: Text;
  leaderName?: Text;
  startDate?: Text;
  endDate?: Text;
  assignedStatus?: AssignedState;
  /** The user may start it, and report on it. */
  canUpdate?: boolean | null;
  itemList?: { businessTime?: Text; result?: Text }[] | null;
}

export interface PlanReport {
  debriefingDate?: Text;
  /** How much is done, in per cent. */
  speed?: Id | null;
  debriefing?: Text;
}

/** One of the things that a plan has somebody do. */
interface PlannedTask {
  concreteTasksItemId?: Id;
  taskContent?: Text;
  startDate?: Text;
  endDate?: Text;
  concreteTasksItemReportList?: PlanReport[] | null;
}

export type PlanType = 'MONTHLY_PLAN' | 'PROJECT_PLAN';

/** The same with its plan. A list has the thing itself in a record of its own, a detail has its fields beside the others. */
export interface PlanItem extends PlannedTask {
  workExecutionId?: Id;
  planNo?: Text;
  /** The month or the project. */
  planName?: Text;
  staffName?: Text;
  departmentName?: Text;
  status?: 'WAIT_START' | 'UNDER_WAY' | 'CLOSED';
  /** The user may start it, and report on it. */
  clickStart?: boolean | null;
  concreteTasksItem?: PlannedTask | null;
}
