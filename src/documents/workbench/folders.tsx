import React from 'react';
import { call } from '@/api/endpoint';
import type { Material, WorkFile, WorkFolder } from '@/api/records/people/workFiles';
import { vodidiControl } from '@/api/vodidiControl';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import type { PageProps } from '@/components/page/pageProps';
import { withRel } from '@/components/page/permissions';
import { Select } from '@/components/picker/Select';
import { pictures } from '@/components/pictures';
import { listOf } from '@/documents/screens';
import { form, type Question } from '../ask';
import { type CardProps, type Kind, noDetail, operationsOf, type Tab, tab } from '../kind';
import { operation, type Page } from '../operation';
import { buttonsOf } from '../run';
import { adding, deleting } from '../usual';
import { addFile, editFile, own, removeOf } from './fileOperations';
import { asFiles, readingRoute } from './files';
import { ItemCard } from './ItemCard';

const units: Record<Material, string> = { FILE: '篇', VIDEO: '个' };

/** A folder opens a list of its own, under the permissions of the page on which it stands. */
const cardOf = (route: string, material: Material) =>
  function FolderCard({ doc, tab: shown, page }: CardProps<WorkFolder>): React.ReactNode {
    const { authorityId, pointList } = page.routeParams;
    return (
      <ItemCard
        picture={pictures.folder}
        name={doc.folderName || '-'}
        text={`${doc.filesQuantity ?? 0}${units[material]}`}
        buttons={buttonsOf(operationsOf(shown, doc), doc, page)}
        onPress={() => page.openRoute(route, { ...doc, material, authorityId, pointList })}
      />
    );
  };

const asFolders = (name: string) =>
  ({
    detail: noDetail,
    total: (count: number) => `共有${count}个文件夹`,
    caption: ({ folderName }: WorkFolder) => ({ left: folderName }),
    search: (): FormField[] => [{ type: 'input', title: name, name: 'folderName' }],
  }) satisfies Partial<Tab<WorkFolder>>;

interface FolderForm {
  folderName: Choice;
}

const nameFields: FormField<FolderForm>[] = [
  { type: 'input', title: '文件夹名称', name: 'folderName', required: true, attr: { placeholder: '请输入', maxLen: 20 } },
];

/** The folders in which the user keeps files together. */
export function ownFolders(title: string, materialType: Material): Tab<WorkFolder> {
  const entryOf = ({ folderName }: FolderForm) => ({ folderName: textOf(folderName), folderType: materialType });
  return tab<WorkFolder>({
    ...asFolders('文件夹名称'),
    title,
    value: 'myFolder',
    list: call(vodidiControl.listMyFolderPage, { materialType }),
    Card: cardOf('VodidiDailyDocFolder', materialType),
    add: adding({
      ...own,
      ask: () => form('新增文件夹', nameFields),
      send: (values: FolderForm) => call(vodidiControl.saveFolder, entryOf(values)),
    }),
    operations: [
      operation({
        ...own,
        point: '修改',
        title: '编辑',
        ask: ({ folderName }: WorkFolder) => form('编辑文件夹', nameFields, { folderName }),
        send: ({ folderId }, values: FolderForm) => call(vodidiControl.updateFolder, { ...entryOf(values), folderId }),
      }),
      operation({
        ...deleting,
        ...own,
        allows: ({ filesQuantity }: WorkFolder) => !filesQuantity,
        send: ({ folderId }) => call(vodidiControl.removeFolder, { folderId }),
      }),
    ],
  });
}

/** A folder for each customer, with what is kept about them: documents and videos in one. */
export const customerFolders = (title: string): Tab<WorkFolder> =>
  tab<WorkFolder>({
    ...asFolders('客户名称'),
    title,
    value: 'Customer_Info',
    list: call(vodidiControl.listCustomerFolderPage, {}),
    Card: cardOf('VodidiDailyDocCustomer', 'VIDEO'),
  });

/** What a folder's screen is opened with. */
type Opened = WorkFolder & { material: Material };

/** Asks for one of the user's files that is not in the folder yet. */
const candidate =
  ({ folderId, material }: Opened, { permissions }: Page): Question<Choice> =>
  ({ onSubmit, close }) => (
    <Select
      title={material === 'VIDEO' ? '添加视频' : '添加文档'}
      list={choices(vodidiControl.listWorkbenchesFilePage, 'fileName', 'fileId', {
        documentType: 'MY_FILE' as const,
        materialType: material,
        folderId,
      })}
      searchName="fileName"
      params={withRel({}, permissions.perSearchRel)}
      onPress={onSubmit}
      onClose={close}
    />
  );

const filesIn = (folder: Opened): Tab<WorkFile> => ({
  ...asFiles,
  title: '文件',
  list: call(vodidiControl.listFolderSubordinateByFolderId, { folderId: folder.folderId, materialType: folder.material }),
  add: adding({
    ...own,
    ask: (page) => candidate(folder, page),
    send: ({ value: fileId }) => call(vodidiControl.saveFolderSubordinate, { folderId: folder.folderId, fileId }),
    wait: '正在加载中...',
    done: '添加成功',
  }),
  operations: [
    operation({
      ...own,
      point: '删除',
      title: '移出',
      send: ({ fileId }: WorkFile) => call(vodidiControl.removeFolderSubordinate, { folderId: folder.folderId, fileId }),
      wait: '正在加载中...',
      done: '删除成功',
    }),
  ],
});

const filesOf = (folder: Opened): Tab<WorkFile> => ({
  ...asFiles,
  title: '文件',
  list: call(vodidiControl.listWorkbenchesFilePage, {
    customerId: folder.folderId,
    customerName: folder.folderName,
    documentType: 'CUSTOMER_FILE',
    materialType: 'FILE',
  }),
  ...(folder.editOrNot === 'CAN' && { add: addFile(undefined, folder), operations: [...editFile('FILE'), removeOf(folder)] }),
});

/** The list of what one folder holds. */
const screenOf = (tabOf: (folder: Opened) => Tab<WorkFile>) =>
  function FolderScreen(props: PageProps<Opened>): React.ReactNode {
    const [List] = React.useState(() => {
      const folder = { ...props.route.params } as Opened;
      const kind: Kind<WorkFile> = { title: folder.folderName ?? '文件夹', detailRoute: readingRoute, tabs: [tabOf(folder)] };
      return listOf(kind);
    });
    return <List {...props} />;
  };

export const FolderScreen = screenOf(filesIn);
export const CustomerScreen = screenOf(filesOf);
