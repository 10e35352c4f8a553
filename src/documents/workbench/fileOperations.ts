import { common } from '@/api/common';
import { type Call, call, type Change, prepared } from '@/api/endpoint';
import type { FileStatus, Material, WorkFile, WorkFolder } from '@/api/records/people/workFiles';
import { vodidiControl } from '@/api/vodidiControl';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { pathOf, snapshotOf } from '@/components/form/uploads';
import { getFileType } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import type { LocalFile } from '@/platform/pickFile';
import { confirmation, dialog, form, oneOf } from '../ask';
import { type Operation, operation } from '../operation';
import { adding, deleting } from '../usual';
import { checkFileName, deletionText, isWritten, titleOf, withoutExtension } from './fileRules';
import { WritingDialog, type Written } from './WritingDialog';

/** What people keep for themselves needs no permission. */
export const own = { needed: 'never' } as const;

/** A text is kept with its picture, which stands for it in lists. */
const withCover = <Body extends { coverPath: string }>(method: Change<Body>, body: Body, { name, content }: Written): Call =>
  prepared(async () => call(method, { ...body, coverPath: (await common.geneDocumentToPng({ title: name, content })) ?? '' }));

const writing = { filePath: '', editOrNot: 'CAN' } as const;
const waiting = '文件处理中，请耐心等待片刻...';

interface UploadForm {
  file?: UploadEntry[];
}

/** Videos lie apart from everything else, so a file of the wrong kind would land where nobody looks for it. */
const uploadField = (material?: Material): FormField<UploadForm> => ({
  type: 'upload',
  title: material === 'VIDEO' ? '视频' : '文件',
  name: 'file',
  required: true,
  attr: {
    fileType: 'all',
    onlyFiles: material === 'VIDEO',
    num: 1,
    options: { thumbnail: true },
    beforeRead: ({ name }: LocalFile) => {
      const isRight = !material || (getFileType(name) === 'video') === (material === 'VIDEO');
      if (!isRight) unit.Toast.show(material === 'VIDEO' ? '请选择视频文件' : '视频请在“视频”中上传');
      return isRight;
    },
  },
});

/** Writes a document, or uploads a file: one's own of a material, or one that is kept for a customer. */
export const addFile = (material?: Material, customer?: WorkFolder): Operation<undefined> => {
  const upload = form<UploadForm>(material === 'VIDEO' ? '上传视频' : '上传文件', [uploadField(material)]);
  const write = dialog(WritingDialog, { title: '文档新增' });
  const given = customer && { customerId: customer.folderId };
  return adding<Written | UploadForm>({
    ...own,
    ask: () =>
      material === 'VIDEO'
        ? upload
        : oneOf<Written | UploadForm>('新增', [
            { label: '写文档', value: () => write },
            { label: '上传文件', value: () => upload },
          ]),
    // A customer's files keep their names as they are.
    send: (answer) => {
      if ('content' in answer) {
        const text = { ...answer, name: customer ? answer.name : titleOf(answer.name) };
        return withCover(
          vodidiControl.saveFile,
          { ...given, fileName: text.name, ...writing, coverPath: '', writeContent: text.content },
          text,
        );
      }
      const [file = ''] = (answer as UploadForm).file ?? [];
      const name = typeof file === 'string' ? file : (file.filename ?? '');
      return call(vodidiControl.saveFile, {
        ...given,
        fileName: customer ? name : withoutExtension(name),
        filePath: pathOf(file),
        editOrNot: 'NOT_ALLOWED',
        coverPath: snapshotOf(file) ?? '',
      });
    },
    wait: waiting,
    done: (answer) => ('content' in answer || customer ? '添加成功' : '上传成功'),
  });
};

const rewrite = operation({
  ...own,
  point: '修改',
  title: '编辑',
  overwrites: true,
  isFor: isWritten,
  ask: async ({ fileId, fileName }: WorkFile, page) => {
    // Without the text that is there already, saving would wipe it.
    const { writeContent } = (await page.read(call(vodidiControl.getFileInformation, { fileId }))) ?? {};
    if (typeof writeContent !== 'string') throw '文档内容加载失败，请重试';
    return dialog(WritingDialog, { title: '文档编辑', given: { name: fileName ?? '', content: writeContent } });
  },
  send: ({ fileId, coverPath }, text) => {
    const body = { fileId, fileName: text.name, ...writing, coverPath: coverPath ?? '', writeContent: text.content };
    return text.isChanged
      ? withCover(vodidiControl.updateWriteFileInformation, body, text)
      : call(vodidiControl.updateWriteFileInformation, body);
  },
  wait: waiting,
  done: '修改成功',
});

/** Of an uploaded file only the name can be changed. */
const rename = (material: Material) => {
  const title = material === 'VIDEO' ? '视频名称' : '文件名称';
  return operation({
    ...own,
    point: '修改',
    title: '编辑',
    isFor: (file: WorkFile) => !isWritten(file),
    ask: ({ fileName }) =>
      form<{ fileName?: Choice }>(`编辑${title}`, [{ type: 'input', title, name: 'fileName', isMarked: true }], { fileName }),
    send: ({ fileId }, values) => {
      const fileName = textOf(values.fileName);
      checkFileName(title, fileName);
      return call(vodidiControl.updateFileName, { fileId, fileName });
    },
    done: '修改成功',
  });
};

export const editFile = (material: Material): Operation<WorkFile>[] => [rewrite, rename(material)];

const share = (title: string, fileStatus: FileStatus) =>
  operation({
    ...own,
    point: '修改',
    title,
    type: 'white',
    isFor: (file: WorkFile) => (file.fileStatus === 'FULLY_OPEN') === (fileStatus === 'SHARE'),
    ask: () => confirmation(`您确认要${title}所选文件吗？`, '是', '否'),
    send: ({ fileId }) => call(vodidiControl.updateFileViewPermissions, { fileId, fileStatus }),
  });

export const shareFile = [share('私享', 'SHARE'), share('公开', 'FULLY_OPEN')];

export const removeFile = operation({
  ...deleting,
  ...own,
  ask: (file: WorkFile) => confirmation(deletionText(file), '确定'),
  send: ({ fileId }) => call(vodidiControl.removeFileInformation, { fileIds: [fileId] }),
  done: '删除成功',
});

/** A customer's files are deleted from their folder, at any time as long as the user may change it. */
export const removeOf = ({ folderId }: WorkFolder) =>
  operation({
    ...deleting,
    ...own,
    send: ({ fileId }: WorkFile) => call(vodidiControl.removeFileInformation, { folderId, fileIds: [fileId] }),
    done: '删除成功',
  });
