import type { Material } from '@/api/records/people/workFiles';
import type { Kind } from '@/documents/kind';
import { detailOf, listOf } from '@/documents/screens';
import { ownFiles, publicFiles, reading, readingRoute } from '@/documents/workbench/files';
import { CustomerScreen, customerFolders, FolderScreen, ownFolders } from '@/documents/workbench/folders';

const workbenchOf = (title: string, material: Material): Kind => ({
  title,
  subject: { value: material },
  detailRoute: readingRoute,
  tabs: [
    ownFiles(`我的${title}`, material),
    publicFiles(`公开${title}`, material),
    ownFolders('我的文件夹', material),
    customerFolders('客户资料'),
  ],
});

/** Everything that people keep on the server to be read. */
export const VodidiDailyDocWorkbench = listOf([workbenchOf('文档', 'FILE'), workbenchOf('视频', 'VIDEO')]);
export const VodidiDailyDocWorkbenchDetail = detailOf(reading);
export const VodidiDailyDocFolder = FolderScreen;
export const VodidiDailyDocCustomer = CustomerScreen;

export const VodidiUserDocumentList = listOf({
  title: '我的文档',
  detailRoute: readingRoute,
  tabs: [ownFiles('文档', 'FILE'), { ...ownFiles('视频', 'VIDEO'), value: 'VIDEO' }],
});
