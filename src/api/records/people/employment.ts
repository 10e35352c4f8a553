import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CodeRule } from '../saleProjects/contracts';
import type { CommonState, NamedStaff, HrRecord } from './hrRecord';

// The end of a probation

/** The state of a probation. After the application, the employee reviews the time first, then the department, and finally the reviewers. */
export type ProbationState = 'WAIT_SUBMIT' | 'SELF_REVIEW' | 'MARK' | 'CONDUCT' | 'ADOPT' | 'ABATE';

export interface Probation extends HrRecord<ProbationState> {
  probationId: Id;
  positionName?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** Whether the next reviewer is the last one. */
  isLastReview?: boolean;
}

/** A criterion by which an employee is judged. */
export interface ProbationStandard {
  standardId: Id;
  standardName?: string;
  explanation?: string;
  fullScore?: number;
  selfScore?: number;
  score?: number;
}

export type ProbationConclusion = 'AGREE' | 'SUGGEST_DISMISSAL';

export interface ProbationReview {
  staffName?: string;
  explanation?: string;
  conclusion?: ProbationConclusion;
  createDate?: WrittenDate;
}

/** All reviews of a probation. */
export interface ProbationForm {
  summary?: string;
  standardList?: ProbationStandard[];
  reviewList?: ProbationReview[];
}

export interface ProbationMarks {
  probationId: Id;
  scoreList: { standardId: Id; score: number }[];
  /** If false, the marks are saved but not submitted. */
  isSubmit: boolean;
}

// Resignations

export type ResignationState = CommonState | 'RATIFY';

export interface Resignation extends HrRecord<ResignationState> {
  resignId: Id;
  /** Stored path of the report that was handed in. */
  resignReport?: string;
  /** The employee who takes over the work. */
  handoverStaffId?: Id;
  handoverStaffName?: string;
}

export interface ResignationEntry extends NamedStaff {
  resignReport: string;
  pageId: number;
}

/** The remaining tasks for an employee who leaves. */
export interface LeavingStaff extends HrRecord<'CONDUCT' | 'ADOPT'> {
  resignId: Id;
  handoverStaffName?: string;
  itemList?: LeavingItem[];
}

export interface LeavingItem {
  itemId: Id;
  itemName?: string;
}

// Things that are borrowed

/** The state of a borrowed thing. After the approval it is handed out, and then it must be returned. */
export type BorrowingState = CommonState | 'RATIFY' | 'NOTPAID' | 'REVERT';

export interface Borrowing extends HrRecord<BorrowingState> {
  borrowId: Id;
  productName?: string;
  /** The code of the borrowed thing. */
  productCodeStr?: string;
  number?: Amount;
  unitName?: string;
  /** Whether the borrowing can be cancelled after its approval. */
  isDefault?: boolean;
}

export interface BorrowingEntry extends NamedStaff {
  productName: string;
  productCodeStr: string;
  number: number;
  unitName: string;
  pageId: number;
}

// Labour contracts

export type AgreementState = CommonState | 'ADOPT';

export interface Agreement extends HrRecord<AgreementState> {
  agreementId: Id;
  contractNumber?: string;
  /** 0: a copy was uploaded; 1: made from a template. */
  sourceType?: number;
  contractName?: string;
  version?: string;
  templateId?: Id;
  /** Stored path of the copy. */
  agreementImg?: string;
  signTime?: WrittenDate;
  signAddress?: string;
  staTime?: WrittenDate;
  /** The last moment at which the contract is valid. */
  endTime?: WrittenDate;
}

/** A template from which a contract is made. */
export interface AgreementTemplate {
  templateId: Id;
  contractName?: string;
  version?: string;
}

export interface AgreementEntry extends NamedStaff {
  sourceType: 0 | 1;
  contractNumber: string;
  signTime: string;
  signAddress: string;
  staTime: string;
  endTime: string;
  version: string;
  contractName?: string;
  templateId?: Id;
  agreementImg?: string;
  /** The rule by which the number was made. */
  codeRuleDTO?: CodeRule;
  pageId: number;
}
