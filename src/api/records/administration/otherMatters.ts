import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '../../endpoint';

export type OtherMatterState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Approval_Wait' | 'Approval_Agree' | 'Approval_Refuse';

/** Whether the request is also there as a page that is filled in from a template. */
export type TemplateState = 'TAKE_EFFECT' | 'LOSE_EFFICACY';

/** Something that one of the staff asks a colleague to agree to, in their own words. */
export interface OtherMatter {
  id: Id;
  approveNo?: string;
  title?: string;
  content?: string;
  /** Who decides on it. */
  approvalUser?: string;
  approvalUserNo?: string;
  approvalUserId?: Id;
  enableTemplate?: TemplateState;
  /** The paths of its pictures: a list as JSON text. */
  imageUrl?: string;
  workflowFlag?: OtherMatterState;
  /** It may still be cancelled. */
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
