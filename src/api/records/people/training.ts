import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { RequestState } from './leave';
import type { StaffRecord } from './staff';

export type TrainingState = RequestState | 'FINISH';
export type Attendance = 'ATTEND' | 'ABSENCE';

export interface TrainedStaff extends Pick<StaffRecord, 'staffId' | 'staffName' | 'staffNo' | 'departmentId' | 'departmentName'> {}

/** A participant, and how the training went. The two kinds of training have different names for the participant's id. */
export interface Participant extends TrainedStaff {
  trainingStaffId?: Id;
  researchTrainingStaffId?: Id;
  /** Undefined until it is known. */
  status?: Attendance;
  score?: Amount;
}

interface TrainingPlan {
  principalId?: Id;
  principalName?: string;
  principalNo?: string;
  /** The department of the responsible employee. */
  departmentId?: Id;
  departmentName?: string;
  staDate?: WrittenDate;
  endDate?: WrittenDate;
  trainingAddress?: string;
  trainingProjectsId?: Id;
  trainingProjectsName?: string;
}

/** A training of the staff, or one for research. */
export interface Training extends TrainingPlan {
  staffTrainingId?: Id;
  researchTrainingId?: Id;
  sqBillNo?: string;
  status?: TrainingState;
  createDate?: WrittenDate;
  projectNo?: string;
  trainingStaffList?: Participant[];
  researchTrainingStaffList?: Participant[];
}

export interface StaffTrainingBody extends TrainingPlan {
  staffTrainingId?: Id;
  trainingStaffList: TrainedStaff[];
  pageId: number;
}

export interface ResearchTrainingBody extends TrainingPlan {
  researchTrainingId?: Id;
  researchTrainingStaffList: TrainedStaff[];
  projectNo?: string;
  /** Only sent with a change. */
  pageId?: number;
}

export interface TrainingQuery {
  status?: TrainingState;
  principalId?: string;
}

export interface TrainingProject {
  trainingProjectsId: Id;
  trainingProjectsName?: string;
}

export interface StaffMark {
  score: Typed;
  status: Attendance;
  staffTrainingId?: Id;
  trainingStaffId?: Id;
}

export interface ResearchMark {
  /** Null for participants who were absent. */
  score?: number | null;
  status: Attendance;
  researchTrainingId?: Id;
  researchTrainingStaffId?: Id;
}
