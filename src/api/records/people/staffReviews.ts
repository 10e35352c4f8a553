import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
interface Reviewed<State> {
  id: Id;
  billNo?: string;
  status?: State;
  createDate?: WrittenDate;
  remark?: string;
}

export type RepunchState = 'WAIT' | 'RATIFY' | 'ABATE';

/** An employee's request to enter a punch that they forgot. */
export interface Repunch extends Reviewed<RepunchState> {
  punchDate?: WrittenDate;
  punchTime?: WrittenDate;
  currentShift?: string;
}

export type AssessmentState = 'CONDUCT' | 'ADOPT' | 'ABATE';

/** A fault in an employee's work that the system has found, and the deduction from their pay. */
export interface SystemAssessment extends Reviewed<AssessmentState> {
  assessName?: string;
  money?: Amount;
}

/** Searches records by state, person and time. */
export interface ReviewQuery<State> {
  status?: State;
  staffId?: string;
  id?: Id;
  billNo?: string;
}
