import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The state of a document until it is issued. */
export type PublishState = 'WAIT_APPROVE' | 'PASS_APPROVE' | 'PASS_SIGNED' | 'INVALID' | 'ALREADY_REJECT';
/** The state of a document at the company that has received it. */
export type HandleState = 'WAIT_EDIT' | 'WAIT_SIGN' | 'DEAL_WITH';

/** An official document of the group for its companies. */
export interface OfficialDocument {
  publishId?: Id;
  /** The id of the copy that a company has to handle. */
  dealWithId?: Id;
  applyNo?: string;
  billNo?: string;
  officialDocumentType?: string;
  title?: string;
  content?: string;
  fileUrl?: string;
  /** The companies that receive the document, and which of them have read it. */
  receiveCompanyList?: { companyName?: string; isRead?: boolean }[];
  status?: PublishState | HandleState;
  /** What the company has done with the document. */
  dealWithContent?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

export type OfficialQuery = Pick<OfficialDocument, 'status' | 'officialDocumentType'>;
