import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Documents and videos are kept apart. */
export type Material = 'FILE' | 'VIDEO';

/** Public, or only for whoever made it. */
export type FileStatus = 'FULLY_OPEN' | 'SHARE';

/** Something kept on the server to be read: written in the application, or uploaded. */
export interface WorkFile {
  fileId: Id;
  fileName?: string;
  /** "EDIT": written in the application. */
  fileType?: string;
  /** The same for files of a customer, whose type says nothing: "CAN" was written, "NOT_ALLOWED" uploaded. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED';
  fileStatus?: FileStatus;
  /** "CAN": it may still be deleted. */
  whetherOrNot?: string;
  createDate?: WrittenDate;
  createUser?: string;
  /** Stored path of the picture that stands for it. */
  coverPath?: string;
  /** Stored path of what was uploaded. */
  filePath?: string;
  /** What was written. Lists may leave it out. */
  writeContent?: string;
  /** Whether the user has opened it. */
  readOrNot?: 'READ' | 'UNREAD';
}

export interface WorkFolder {
  /** A customer's is the customer's own. */
  folderId: Id;
  folderName?: string;
  filesQuantity?: number;
  /** Whether the user may add to a customer's files and change them. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED';
}

export interface WorkFileQuery {
  documentType: 'MY_FILE' | 'PUBLIC_FILE' | 'CUSTOMER_FILE';
  materialType: Material;
  /** Those that can still go into this folder. */
  folderId?: Id;
  /** Those of this customer. */
  customerId?: Id;
  customerName?: string;
}

interface WrittenFile {
  fileName: string;
  filePath: '';
  editOrNot: 'CAN';
  coverPath: string;
  writeContent: string;
}

interface UploadedFile {
  fileName: string;
  filePath: string;
  editOrNot: 'NOT_ALLOWED';
  coverPath: string;
}

export type NewWorkFile = (WrittenFile | UploadedFile) & { customerId?: Id };
export type RewrittenFile = WrittenFile & Pick<WorkFile, 'fileId'>;

export interface FolderEntry {
  folderName: string;
  folderType: Material;
}
