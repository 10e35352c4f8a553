import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** How far a document is before it is issued. */
export type PublishState = 'WAIT_APPROVE' | 'PASS_APPROVE' | 'PASS_SIGNED' | 'INVALID' | 'ALREADY_REJECT';
/** And how far the company that received it is with it. */
export type HandleState = 'WAIT_EDIT' | 'WAIT_SIGN' | 'DEAL_WITH';

/** What the group tells its companies in writing. */
export interface OfficialDocument {
  publishId?: Id;
  /** Of the copy that a company is to handle. */
  dealWithId?: Id;
  applyNo?: string;
  billNo?: string;
  officialDocumentType?: string;
  title?: string;
  content?: string;
  fileUrl?: string;
  /** The companies that receive it, and which of them have read it. */
  receiveCompanyList?: { companyName?: string; isRead?: boolean }[];
  status?: PublishState | HandleState;
  /** What was done with it. */
  dealWithContent?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

export type OfficialQuery = Pick<OfficialDocument, 'status' | 'officialDocumentType'>;
