import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CodeRule } from '../saleProjects/contracts';
import type { ReleaseState } from './codeRules';

export type DocumentFamily = 'FILE' | 'SYSTEM';

/** The state of a change to a published document. Each change is a separate record. */
export type ChangeState = 'CHANGE_WAIT_EDIT' | 'CHANGE_WAIT_AUDIT' | 'CHANGE_WAIT_RELEASE' | 'CHANGE_ALREADY_AUDIT' | 'CHANGE_INVALID';

export type DocumentState = ReleaseState | ChangeState;

/** A department and position that a document concerns. */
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
  /** For a change, the id of the document that is changed. */
  oldId?: Id;
  modifyContent?: string;
}

/** A document under the company's control. */
export interface ManagedDocument extends DocumentBase {
  managementId?: Id;
  billNo?: string;
  documentStatus?: DocumentState;
  /** The differences between a change and the original document. */
  differenceList?: { position?: string; differenceTypeName?: string; content?: string }[];
  createUser?: string;
  createDate?: WrittenDate;
}

export interface DocumentEntry extends DocumentBase {
  /** The rules by which the document's numbers were made. */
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
