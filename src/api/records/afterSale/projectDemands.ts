import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Waits for approval, to be handled, to be conducted; "VALID" once it is over, however it ended. */
export type ProjectDemandState = 'Approval_Wait' | 'Approval_Agree' | 'Handle_Wait' | 'VALID';

/** One thing that a customer's project needs, and what has become of it. */
export interface ProjectDemandLine {
  demandName?: string;
  demandDesc?: string;
  /** Who has handled it, and what they said. */
  staffId?: Id;
  staffName?: string;
  dealView?: string;
  /** What came of it. */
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
  /** Login name of who is to handle it. */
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

/** Its lines with what was done about them. */
export type ProjectDemandWork = Pick<ProjectDemand, 'id'> & { itemDTOS: ProjectDemandLine[] };

export interface ProjectDemandApproval {
  approveNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail';
  approvalRemark: string;
}
