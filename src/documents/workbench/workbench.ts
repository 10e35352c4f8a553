import type { Material } from '@/api/records/people/workFiles';
import type { Kind, Tab } from '../kind';
import { ownFiles, publicFiles, readingRoute } from './files';
import { customerFolders, ownFolders } from './folders';

interface Contents {
  /** Whether the folders about customers stand there. */
  hasCustomers?: boolean;
  others?: Tab<any>[];
}

/** The documents or the videos that people keep on the server. */
export const workbenchOf = (title: string, material: Material, { hasCustomers = true, others = [] }: Contents = {}): Kind => ({
  title,
  subject: { value: material },
  detailRoute: readingRoute,
  tabs: [
    ownFiles(`我的${title}`, material),
    publicFiles(`公开${title}`, material),
    ownFolders('我的文件夹', material),
    ...(hasCustomers ? [customerFolders('客户资料')] : []),
    ...others,
  ],
});
