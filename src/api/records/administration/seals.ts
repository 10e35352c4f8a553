import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type SealState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'Wait_Audit'
  /** A superior decides on the application, too. */
  | 'Wait_Up_Audit'
  | 'Already_Audit'
  | 'Use'
  | 'Invalid';

/** An application to use seals of the company. */
export interface SealUse {
  sealApprovalId?: Id;
  sqBillNo?: string;
  /** The number that the application gets with its approval. */
  gzsyBillNo?: string;
  sealApprovalTypeList?: { sealType?: string }[];
  useInfo?: string;
  useExplain?: string;
  fileUrl?: string;
  fileName?: string;
  approvalState?: SealState;
  createUser?: string;
  createDate?: WrittenDate;
  updateDate?: WrittenDate;
}

export interface SealUseEntry {
  pageId: number;
  sealApprovalTypeList: string[];
  useInfo: string;
  useExplain: string;
  fileUrl: string;
  fileName: string;
}

export type SealQuery = Pick<SealUse, 'sealApprovalId' | 'sqBillNo' | 'approvalState'>;

/** A name that the company offers for its seal applications. */
export interface SealWord {
  sealType?: string;
  useInfo?: string;
}
export type SealWordQuery = SealWord;

/** Changes the state of an application. The whole application is sent with the new state. */
export type SealStep = Omit<SealUse, 'createDate' | 'updateDate'> & { approvalStateFinal: 'Use' | 'Invalid' };

export interface SealVerdict {
  stateEnum: 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT';
  idList: SealUse['sealApprovalId'][];
  approvalRemark: string;
}
