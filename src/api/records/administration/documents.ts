import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CodeRule } from '../saleProjects/contracts';
import type { ReleaseState } from './codeRules';

export type DocumentFamily = 'FILE' | 'SYSTEM';

/** A change of a published document is a record of its own. */
export type ChangeState = 'CHANGE_WAIT_EDIT' | 'CHANGE_WAIT_AUDIT' | 'CHANGE_WAIT_RELEASE' | 'CHANGE_ALREADY_AUDIT' | 'CHANGE_INVALID';

export type DocumentState = ReleaseState | ChangeState;

/** Whom a document concerns. */
export interface Station {
  deptId?: Id;
  deptName?: string;
  stationId?: Id;
  stationName?: string;
}

interface DocumentBase {
  managementType?: DocumentFamily;
  documentName?: string;
  documentType?: string;
  versionNumber?: string;
  documentCode?: string;
  confidentialityLevel?: string;
  publisherId?: Id;
  publisherName?: string;
  publisherNo?: string;
  sourceType?: string;
  documentUrl?: string;
  stationList?: Station[];
  /** The document that is changed. */
  oldId?: Id;
  modifyContent?: string;
}

/** A document under the company's control. */
export interface ManagedDocument extends DocumentBase {
  managementId?: Id;
  billNo?: string;
  documentStatus?: DocumentState;
  /** In what a change differs from the document that it is of. */
  differenceList?: { position?: string; differenceTypeName?: string; content?: string }[];
  createUser?: string;
  createDate?: WrittenDate;
}

export interface DocumentEntry extends DocumentBase {
  /** By which rules its numbers were made. */
  codeRuleList: CodeRule[];
}

export type DocumentQuery = Pick<ManagedDocument, 'managementType' | 'documentStatus' | 'documentName'>;

export interface DocumentType {
  typeId?: Id;
  documentTypeName?: string;
}

/** A department with its positions. */
export interface DepartmentPositions {
  departmentId?: Id;
  departmentName?: string;
  positionVOList?: { positionId?: Id; positionName?: string }[];
}
