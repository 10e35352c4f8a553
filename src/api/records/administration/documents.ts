import type { Id } from '../../endpoint';
import type { Text } from '../people/hrRecord';
import type { CodeRule } from '../saleProjects/contracts';
import type { ReleaseState } from './codeRules';

export type DocumentFamily = 'FILE' | 'SYSTEM';

/** A change of a published document is a record of its own. */
export type ChangeState = 'CHANGE_WAIT_EDIT' | 'CHANGE_WAIT_AUDIT' | 'CHANGE_WAIT_RELEASE' | 'CHANGE_ALREADY_AUDIT' | 'CHANGE_INVALID';

export type DocumentState = ReleaseState | ChangeState;

/** Whom a document concerns. */
export interface Station {
  deptId?: Id;
  deptName?: Text;
  stationId?: Id;
  stationName?: Text;
}

interface DocumentBase {
  managementType?: DocumentFamily;
  documentName?: Text;
  documentType?: Text;
  versionNumber?: Text;
  documentCode?: Text;
  confidentialityLevel?: Text;
  publisherId?: Id;
  publisherName?: Text;
  publisherNo?: Text;
  sourceType?: Text;
  documentUrl?: Text;
  stationList?: Station[] | null;
  /** The document that is changed. */
  oldId?: Id | null;
  modifyContent?: Text;
}

/** A document under the company's control. */
export interface ManagedDocument extends DocumentBase {
  managementId?: Id;
  billNo?: Text;
  documentStatus?: DocumentState;
  /** In what a change differs from the document that it is of. */
  differenceList?: { position?: Text; differenceTypeName?: Text; content?: Text }[] | null;
  createUser?: string;
  createDate?: Text;
}

export interface DocumentEntry extends DocumentBase {
  /** By which rules its numbers were made. */
  codeRuleList: CodeRule[];
}

export type DocumentQuery = Pick<ManagedDocument, 'managementType' | 'documentStatus' | 'documentName'>;

export interface DocumentType {
  typeId?: Id;
  documentTypeName?: Text;
}

/** A department with its positions. */
export interface DepartmentPositions {
  departmentId?: Id;
  departmentName?: Text;
  positionVOList?: { positionId?: Id; positionName?: Text }[] | null;
}
