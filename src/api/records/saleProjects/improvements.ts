import type { Id } from '../../endpoint';

/** A request is entered, submitted, approved and closed, or it is no longer valid. */
export type ImprovementState = 'Submit_Wait' | 'WAIT_AUDIT' | 'APPROVED_AUDIT' | 'CLOSED' | 'INVALID_AUDIT';

export type ImprovementTopic =
  | 'purpose_of_requirements'
  | 'requirements_details'
  | 'desired_results'
  | 'existing_system_interfaces'
  | 'other_restrictions'
  | 'resource_description'
  | 'annex_note';

/** A text on one of the topics, or an attachment with its name. */
export interface ImprovementItem {
  detailType?: ImprovementTopic;
  content?: string;
  attachment?: string;
  url?: string;
}

type ImprovementText =
  | 'customerName'
  | 'projectName'
  | 'system'
  | 'module'
  | 'managerName'
  | 'phone'
  | 'email'
  | 'demandType'
  | 'demandOther'
  | 'priority'
  | 'planCompletionTime';

/** A customer's request for development work. */
export type Improvement = { [Name in ImprovementText]?: string } & {
  id?: Id;
  /** The number of the request. `projectNo` is the number of the project that it becomes. */
  approveNo?: string;
  projectNo?: string;
  tabValue?: ImprovementState;
  customerId?: Id;
  itemDTOS?: ImprovementItem[];
  /** Stored path of the request as a document. */
  wordPath?: string;
  /** What the user may do with the request. */
  deleteSign?: boolean;
  isStart?: boolean;
  isAudit?: boolean;
};

/** A request that is entered. If it already has an id, the existing request is changed. */
export type ImprovementEntry = Record<ImprovementText, string> & { id?: Id; customerId: Id; itemDTOS: ImprovementItem[] };

export interface ImprovementQuery {
  tabValue: ImprovementState;
  projectName?: string;
  managerName?: string;
  priority?: string;
}

export interface ImprovementNumbers {
  approveNos: (string | undefined)[];
}

export interface ImprovementApproval extends ImprovementNumbers {
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}
