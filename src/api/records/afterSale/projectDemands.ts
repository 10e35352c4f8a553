import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The demand waits for approval, for handling, or for the work. "VALID": it has ended, with any result. */
export type ProjectDemandState = 'Approval_Wait' | 'Approval_Agree' | 'Handle_Wait' | 'VALID';

/** One thing that a customer's project needs, and what was done about it. */
export interface ProjectDemandLine {
  demandName?: string;
  demandDesc?: string;
  /** The employee who has handled the demand. */
  staffId?: Id;
  staffName?: string;
  dealView?: string;
  /** The result. `handleDesc` describes it. */
  handleResult?: string;
  handleDesc?: string;
}

/** What a customer's project needs. */
export interface ProjectDemand {
  id?: Id;
  approveNo?: string;
  demandStatus?: ProjectDemandState;
  createDate?: WrittenDate;
  customerId?: Id;
  customerName?: string;
  /** The login name of the employee who has to handle the demand. */
  dealUser?: string;
  itemDTOS?: ProjectDemandLine[];
}

export interface ProjectDemandQuery {
  demandStatus: ProjectDemandState;
  customerId?: Id;
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

export type ProjectDemandEntry = Pick<ProjectDemand, 'customerId' | 'customerName'> & { itemDTOS: ProjectDemandLine[]; moduleId: number };

/** The lines of a project demand, with what was done about them. */
export type ProjectDemandWork = Pick<ProjectDemand, 'id'> & { itemDTOS: ProjectDemandLine[] };

export interface ProjectDemandApproval {
  approveNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail';
  approvalRemark: string;
}
