import { get, group, json } from './endpoint';

const files = group(
  'crmCommon',
  { getFilePage: json(), getFileDetail: get(), addUpload: json(), addEdit: json(), updateFile: json(), deleteFile: get() },
  'crm/app/file/',
);

const folders = group(
  'crmCommon',
  {
    getFileFolder: json(),
    getFileFolderDetail: json(),
    getFileDown: json(),
    addFolder: json(),
    updateFolder: json(),
    deleteFolder: json(),
    addFileToFolder: json(),
  },
  'crm/app/filefolder/',
);

const customerFile = 'crm/app/customerFile/';

const customerFiles = group('crmCommon', {
  getCustomerFile: json(customerFile + 'getCustomerFile'),
  customerFileGetFilePage: json(customerFile + 'getFilePage'),
  customerFileGetFileDetail: get(customerFile + 'getFileDetail'),
  customerFileAddUpload: json(customerFile + 'addUpload'),
  customerFileAddEdit: json(customerFile + 'addEdit'),
  customerFileUpdateFile: json(customerFile + 'updateFile'),
  customerFileDeleteFile: get(customerFile + 'deleteFile'),
});

const tasks = group('crmCommon', { getCrmTasks: get(), getCrmTaskStatus: get(), getTaskInfoNews: get() }, 'crm/app/task/');

export const crmCommon = { ...files, ...folders, ...customerFiles, ...tasks };
