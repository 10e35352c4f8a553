import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** What is numbered: documents and contracts, and their versions. */
export type CodeType = 'DOCUMENT_CODE' | 'DOCUMENT_VERSION_CODE' | 'CONTRACT_NUMBER' | 'CONTRACT_VERSION_NUMBER';

/** Files, regulations, labour contracts, and all other contracts. */
export type CodeCategory = 'FILE' | 'SYSTEM' | 'LABOUR' | 'OTHER';

/** The state of something that becomes valid when it is published. */
export type ReleaseState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'WAIT_RELEASE' | 'ALREADY_RELEASE' | 'INVALID';

/** One part of a number. */
export interface CodeSegment {
  segmentsNumber?: number;
  segmentsType?: string;
  segmentsName?: string;
}

interface CodeRuleBase {
  codeType?: CodeType;
  codeCategory?: CodeCategory;
  codeCategoryName?: string;
  /** The version of the rule itself. */
  codeVersion?: string;
  codeSegmentsList?: CodeSegment[];
  /** How many digits the running number at the end has. For versions, the first number. */
  suffixPlaces?: number;
  suffixDecimalPlaces?: number;
  codeUrl?: string;
}

/** A rule by which the server makes numbers. */
export interface NumberingRule extends CodeRuleBase {
  codeRuleId?: Id;
  codeStatus?: ReleaseState;
  billNo?: string;
  approvalNo?: string;
  /** The types of documents for which the rule is used. */
  ruleScopeList?: { typeName?: string }[];
  createUser?: string;
  createDate?: WrittenDate;
}

export type NumberingRuleEntry = CodeRuleBase & { moduleId: number };

export type RuleQuery = Pick<NumberingRule, 'codeType' | 'codeStatus' | 'codeCategoryName'>;
