import type { Id } from '../../endpoint';
import type { Text } from '../people/hrRecord';

export type SealState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'Wait_Audit'
  /** Somebody further up decides on it, too. */
  | 'Wait_Up_Audit'
  | 'Already_Audit'
  | 'Use'
  | 'Invalid';

/** An application to use seals of the company. */
export interface SealUse {
  sealApprovalId?: Id;
  sqBillNo?: Text;
  /** Its number once it is approved. */
  gzsyBillNo?: Text;
  sealApprovalTypeList?: { sealType?: Text }[] | null;
  useInfo?: Text;
  useExplain?: Text;
  fileUrl?: Text;
  fileName?: Text;
  approvalState?: SealState;
  createUser?: string;
  createDate?: Text;
  updateDate?: Text;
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

/** Names that the company offers for its applications. */
export interface SealWord {
  sealType?: Text;
  useInfo?: Text;
}
export type SealWordQuery = SealWord;

/** The whole application goes back with the state to which it moves. */
export type SealStep = Omit<SealUse, 'createDate' | 'updateDate'> & { approvalStateFinal: 'Use' | 'Invalid' };

export interface SealVerdict {
  stateEnum: 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT';
  idList: SealUse['sealApprovalId'][];
  approvalRemark: string;
}
