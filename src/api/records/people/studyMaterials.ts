import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import type { CourseKind } from './study';

export type MaterialState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'LISTED' | 'UNDERCARRIAGE' | 'ALREADY_FAIL';

/** The data of a file that staff share, so that others can learn from it. */
export interface StudyMaterialEntry {
  fileName: string;
  /** The stored paths of the file and of its cover picture. */
  filePath: string;
  coverPath: string;
  uploadFileSize: string | number;
  /** The id of the page on which the file was entered. */
  moduleId: number;
  sysId: string;
}

export interface StudyMaterial {
  id: Id;
  profileStatus?: MaterialState;
  materialType?: CourseKind;
  fileName?: string;
  filePath?: string;
  coverPath?: string;
  uploadFileSize?: string | number;
  /** The number of the application. `businessNo` is the number of its approval. */
  approveNo?: string;
  businessNo?: string;
  approvalNo?: string;
  createDate?: WrittenDate;
}
