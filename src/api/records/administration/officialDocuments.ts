import type { Id } from '../../endpoint';
import type { Text } from '../people/hrRecord';

/** How far a document is before it is issued. */
export type PublishState = 'WAIT_APPROVE' | 'PASS_APPROVE' | 'PASS_SIGNED' | 'INVALID' | 'ALREADY_REJECT';
/** And how far the company that received it is with it. */
export type HandleState = 'WAIT_EDIT' | 'WAIT_SIGN' | 'DEAL_WITH';

/** What the group tells its companies in writing. */
export interface OfficialDocument {
  publishId?: Id;
  /** Of the copy that a company is to handle. */
  dealWithId?: Id;
  applyNo?: Text;
  billNo?: Text;
  officialDocumentType?: Text;
  title?: Text;
  content?: Text;
  fileUrl?: Text;
  /** The companies that receive it, and which of them have read it. */
  receiveCompanyList?: { companyName?: Text; isRead?: boolean | null }[] | null;
  status?: PublishState | HandleState;
  /** What was done with it. */
  dealWithContent?: Text;
  createUser?: string;
  createDate?: Text;
}

export type OfficialQuery = Pick<OfficialDocument, 'status' | 'officialDocumentType'>;
