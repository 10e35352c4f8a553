import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import type { CourseKind } from './study';

export type MaterialState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'LISTED' | 'UNDERCARRIAGE' | 'ALREADY_FAIL';

/** What is kept of a file that staff contribute for others to learn from. */
export interface StudyMaterialEntry {
  fileName: string;
  /** Stored paths of the file, and of the picture that stands for it. */
  filePath: string;
  coverPath: string;
  uploadFileSize: string | number;
  /** The page on which it was entered. */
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
  /** Of the application, and once it is approved of the approval. */
  approveNo?: string;
  businessNo?: string;
  approvalNo?: string;
  createDate?: WrittenDate;
}
