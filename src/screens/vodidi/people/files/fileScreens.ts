import { detailOf, listOf } from '@/documents/screens';
import { ownFiles, reading, readingRoute } from '@/documents/workbench/files';
import { CustomerScreen, FolderScreen } from '@/documents/workbench/folders';
import { workbenchOf } from '@/documents/workbench/workbench';

/** Files for the staff to read. */
export const VodidiDailyDocWorkbench = listOf([workbenchOf('文档', 'FILE'), workbenchOf('视频', 'VIDEO')]);
export const VodidiDailyDocWorkbenchDetail = detailOf(reading);
export const VodidiDailyDocFolder = FolderScreen;
export const VodidiDailyDocCustomer = CustomerScreen;

export const VodidiUserDocumentList = listOf({
  title: '我的文档',
  detailRoute: readingRoute,
  tabs: [ownFiles('文档', 'FILE'), { ...ownFiles('视频', 'VIDEO'), value: 'VIDEO' }],
});
