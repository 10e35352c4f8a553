import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '../../endpoint';

export type OtherMatterState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Approval_Wait' | 'Approval_Agree' | 'Approval_Refuse';

/** Whether the request also has a page that is filled in from a template. */
export type TemplateState = 'TAKE_EFFECT' | 'LOSE_EFFICACY';

/** An employee's request in their own words, which a colleague approves. */
export interface OtherMatter {
  id: Id;
  approveNo?: string;
  title?: string;
  content?: string;
  /** The colleague who decides on the request. */
  approvalUser?: string;
  approvalUserNo?: string;
  approvalUserId?: Id;
  enableTemplate?: TemplateState;
  /** The paths of the pictures: a list as JSON text. */
  imageUrl?: string;
  workflowFlag?: OtherMatterState;
  /** Whether the request can still be cancelled. */
  canCel?: boolean;
  createDate?: WrittenDate;
}

export interface OtherMatterQuery extends PageQuery<'current' | 'size'> {
  workflowFlag?: OtherMatterState;
  moduleState: 'admin_center';
  staffId?: string;
}

export interface OtherMatterEntry {
  approvalUser: string;
  approvalUserId: Id;
  approvalUserNo?: string;
  pageId: number;
  title: string;
  content: string;
  enableTemplate: TemplateState;
  moduleState: 'admin_center';
  imageUrl: string;
}

export interface OtherMatterVerdict {
  id: Id;
  workflowFlag: OtherMatterState;
  approveExplain: string;
}
