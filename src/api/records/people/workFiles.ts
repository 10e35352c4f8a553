import type { Id } from '../../endpoint';

type Text = string | null;

/** Documents and videos are kept apart. */
export type Material = 'FILE' | 'VIDEO';

/** Public, or only for whoever made it. */
export type FileStatus = 'FULLY_OPEN' | 'SHARE';

/** Something kept on the server to be read: written in the application, or uploaded. */
export interface WorkFile {
  fileId: Id;
  fileName?: Text;
  /** "EDIT": written in the application. */
  fileType?: Text;
  /** The same for files of a customer, whose type says nothing: "CAN" was written, "NOT_ALLOWED" uploaded. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED' | null;
  fileStatus?: FileStatus | null;
  /** "CAN": it may still be deleted. */
  whetherOrNot?: Text;
  createDate?: string | number | null;
  createUser?: Text;
  /** Stored path of the picture that stands for it. */
  coverPath?: Text;
  /** Stored path of what was uploaded. */
  filePath?: Text;
  /** What was written. Lists may leave it out. */
  writeContent?: Text;
  /** Whether the user has opened it. */
  readOrNot?: 'READ' | 'UNREAD' | null;
}

export interface WorkFolder {
  /** A customer's is the customer's own. */
  folderId: Id;
  folderName?: Text;
  filesQuantity?: number | null;
  /** Whether the user may add to a customer's files and change them. */
  editOrNot?: 'CAN' | 'NOT_ALLOWED' | null;
}

export interface WorkFileQuery {
  documentType: 'MY_FILE' | 'PUBLIC_FILE' | 'CUSTOMER_FILE';
  materialType: Material;
  /** Those that can still go into this folder. */
  folderId?: Id;
  /** Those of this customer. */
  customerId?: Id;
  customerName?: Text;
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
