import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Documents and videos are kept apart. */
export type Material = 'FILE' | 'VIDEO';

/** Public, or only for the author. */
export type FileStatus = 'FULLY_OPEN' | 'SHARE';

/** A document or video on the server, which was written in the application or uploaded. */
export interface WorkFile {
  fileId: Id;
  fileName?: string;
  /** "EDIT": written in the application. */
  fileType?: string;
  /** Only for files of a customer, which have no `fileType`: "CAN" was written in the application, "NOT_ALLOWED" was uploaded. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED';
  fileStatus?: FileStatus;
  /** "CAN": the file may still be deleted. */
  whetherOrNot?: string;
  createDate?: WrittenDate;
  createUser?: string;
  /** The stored path of the cover picture. */
  coverPath?: string;
  /** The stored path of the uploaded file. */
  filePath?: string;
  /** The written text. Lists may leave it out. */
  writeContent?: string;
  /** Whether the user has opened it. */
  readOrNot?: 'READ' | 'UNREAD';
}

export interface WorkFolder {
  /** For a customer's folder, this is the customer's id. */
  folderId: Id;
  folderName?: string;
  filesQuantity?: number;
  /** Whether the user may add and change the files of a customer. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED';
}

export interface WorkFileQuery {
  documentType: 'MY_FILE' | 'PUBLIC_FILE' | 'CUSTOMER_FILE';
  materialType: Material;
  /** Only files that can still be put into this folder. */
  folderId?: Id;
  /** Only files of this customer. */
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
