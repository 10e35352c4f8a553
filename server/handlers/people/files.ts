import type { Material, WorkFile } from '@/api/records/people/workFiles';
import { customers } from '../../world/partners';
import { addFolder, files, folders, keep, type KeptFile, pictureOf } from '../../world/people/files';
import { collection, isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const allFiles = collection(files, 'fileId');
const allFolders = collection(folders, 'folderId');

const week = 8 * 24 * 3600 * 1000;
const isDeletable = ({ createDate, isLongDeletable }: KeptFile): boolean => isLongDeletable || Date.now() - createDate < week;

/** A file as lists show it: without its text. */
const listed =
  (userName: string) =>
  ({ readers, writeContent: _text, isLongDeletable, ...file }: KeptFile): WorkFile => ({
    ...file,
    whetherOrNot: isDeletable({ readers, isLongDeletable, ...file }) ? 'CAN' : 'NOT_ALLOWED',
    readOrNot: readers.includes(userName) ? 'READ' : 'UNREAD',
  });

/** One page of files, the newest first. */
const pageOf = (rows: KeptFile[], { fileName, ...asked }: Body, userName: string) =>
  page(
    search(rows, { fileName })
      .filter(isWithin(asked))
      .sort((one, other) => other.createDate - one.createDate)
      .map(listed(userName)),
    asked,
  );

const ownFiles = (userName: string, materialType?: Material): KeptFile[] =>
  files.filter((file) => file.createUser === userName && !file.customerId && (!materialType || file.materialType === materialType));

const mayChange = (customerId: string): boolean => Number(customerId) % 2 === 1;

/** A file that the user may change. */
function changeable(fileId: unknown, userName: string): KeptFile {
  const file = allFiles.find(fileId);
  const isAllowed = file.customerId ? mayChange(file.customerId) : file.createUser === userName;
  return isAllowed ? file : refuse('您没有修改该文件的权限');
}

function ownFolder(folderId: unknown, userName: string) {
  const folder = allFolders.find(folderId);
  return folder.createUser === userName ? folder : refuse('您没有修改该文件夹的权限');
}

function checkName(folderName: string, userName: string, folderId?: unknown): void {
  const isTaken = folders.some(
    (folder) => folder.folderName === folderName && folder.createUser === userName && folder.folderId !== String(folderId),
  );
  if (isTaken) refuse('文件夹名称已存在');
}

function remove(fileId: unknown, userName: string): void {
  const file = changeable(fileId, userName);
  if (!file.customerId && !isDeletable(file)) refuse('文件已超过7天，不能删除');
  files.splice(files.indexOf(file), 1);
  for (const folder of folders) folder.fileIds = folder.fileIds.filter((id) => id !== file.fileId);
}

/** Files that people keep on the server for others to read. */
export const workFiles = {
  common: { geneDocumentToPng: ({ title, content }) => pictureOf(title, content) },
  vodidiControl: {
    listWorkbenchesFilePage: ({ documentType, materialType, folderId, customerId, customerName: _name, ...asked }, userName) => {
      const inFolder = folderId ? ownFolder(folderId, userName).fileIds : [];
      const rows = {
        MY_FILE: () => ownFiles(userName, materialType).filter(({ fileId }) => !inFolder.includes(fileId)),
        PUBLIC_FILE: () =>
          files.filter(
            (file) =>
              file.fileStatus === 'FULLY_OPEN' && file.createUser !== userName && !file.customerId && file.materialType === materialType,
          ),
        CUSTOMER_FILE: () => files.filter((file) => file.customerId === String(customerId)),
      }[documentType]();
      return pageOf(rows, asked, userName);
    },
    appGetFiles: ({ selectData, materialType, ...asked }, userName) =>
      pageOf(ownFiles(userName, materialType), { fileName: selectData, ...asked }, userName),
    getFileInformation: ({ fileId }, userName) => {
      const file = allFiles.find(fileId);
      const isSeen = file.customerId ?? (file.createUser === userName || file.fileStatus === 'FULLY_OPEN');
      return isSeen ? { ...listed(userName)(file), writeContent: file.writeContent } : refuse('该文件未公开');
    },
    saveFileReadLog: ({ fileId }, userName) => {
      const { readers } = allFiles.find(fileId);
      if (!readers.includes(userName)) readers.push(userName);
    },

    saveFile: ({ customerId, ...file }, userName) => {
      if (customerId && !mayChange(String(customerId))) refuse('您没有修改该客户资料的权限');
      keep({ ...file, ...(customerId && { customerId: String(customerId), fileType: undefined, fileStatus: undefined }) }, userName);
    },
    updateWriteFileInformation: ({ fileId, ...changed }, userName) => void Object.assign(changeable(fileId, userName), changed),
    updateFileName: ({ fileId, fileName }, userName) => void (changeable(fileId, userName).fileName = fileName),
    updateFileViewPermissions: ({ fileId, fileStatus }, userName) => void (changeable(fileId, userName).fileStatus = fileStatus),
    removeFileInformation: ({ fileIds }, userName) => fileIds.forEach((fileId) => remove(fileId, userName)),

    listMyFolderPage: ({ folderName, materialType, ...asked }: Body, userName) =>
      page(
        search(folders, { folderName, materialType })
          .filter((folder) => folder.createUser === userName)
          .map(({ fileIds, ...folder }) => ({ ...folder, filesQuantity: fileIds.length })),
        asked,
      ),
    listCustomerFolderPage: ({ folderName, ...asked }: Body) =>
      page(
        search(customers, { companyName: folderName }).map(({ companyId, companyName }) => ({
          folderId: companyId,
          folderName: companyName,
          editOrNot: mayChange(companyId) ? 'CAN' : 'NOT_ALLOWED',
          filesQuantity: files.filter(({ customerId }) => customerId === companyId).length,
        })),
        asked,
      ),
    listFolderSubordinateByFolderId: ({ folderId, materialType: _type, ...asked }, userName) => {
      const { fileIds } = ownFolder(folderId, userName);
      return pageOf(
        files.filter(({ fileId }) => fileIds.includes(fileId)),
        asked,
        userName,
      );
    },
    saveFolder: ({ folderName, folderType }, userName) => {
      checkName(folderName, userName);
      addFolder(folderName, folderType, userName);
    },
    updateFolder: ({ folderId, folderName }, userName) => {
      checkName(folderName, userName, folderId);
      ownFolder(folderId, userName).folderName = folderName;
    },
    removeFolder: ({ folderId }, userName) => {
      const folder = ownFolder(folderId, userName);
      if (folder.fileIds.length) refuse('文件夹中还有文件，不能删除');
      folders.splice(folders.indexOf(folder), 1);
    },
    saveFolderSubordinate: ({ folderId, fileId }, userName) => {
      const { fileIds } = ownFolder(folderId, userName);
      const file = changeable(fileId, userName);
      if (fileIds.includes(file.fileId)) refuse('该文件已在文件夹中');
      fileIds.push(file.fileId);
    },
    removeFolderSubordinate: ({ folderId, fileId }, userName) => {
      const folder = ownFolder(folderId, userName);
      folder.fileIds = folder.fileIds.filter((id) => id !== String(fileId));
    },
  },
} satisfies Handlers;
