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

/** Somebody forgot to clock in or out, and asks to have that entered. */
export interface Repunch extends Reviewed<RepunchState> {
  punchDate?: WrittenDate;
  punchTime?: WrittenDate;
  currentShift?: string;
}

export type AssessmentState = 'CONDUCT' | 'ADOPT' | 'ABATE';

/** What the system has found about somebody's work, and takes off their pay for it. */
export interface SystemAssessment extends Reviewed<AssessmentState> {
  assessName?: string;
  money?: Amount;
}

/** What is looked for, by state, person and time. */
export interface ReviewQuery<State> {
  status?: State;
  staffId?: string;
  id?: Id;
  billNo?: string;
}
