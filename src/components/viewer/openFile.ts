import { unit } from '@/core/unit';
import { openDocuments } from '@/platform/documents';
import { decode, extensionOf } from '@/core/fileKinds';

interface StoredFile {
  url: string;
  fileNameOptional?: string;
}

const accepted = ['xls', 'ppt', 'pptx', 'doc', 'xlsx', 'docx', 'png', 'jpg', 'pdf', 'mp4', 'txt'];

/** Hands files to the device's own document viewer. Refuses with a text for the user. */
export async function openFile(files: StoredFile[]): Promise<void> {
  if (!Array.isArray(files)) throw '打开文件失败！';
  const documents = files.map(({ url, fileNameOptional }) => {
    const address = unit.getUploadUrl(decode(url));
    return { url: address, name: fileNameOptional, type: extensionOf(address) };
  });
  if (documents.some(({ type }) => !accepted.includes(type))) throw 'app端暂不支持此种格式附件预览，请去pc端预览';
  await openDocuments(documents).catch(() => {
    throw '打开文件失败！';
  });
}
