import { extensionOf } from '@/core/fileKinds';
import { fileDownload } from '@/core/services/fileDownload';
import { unit } from '@/core/unit';
import { isFull } from '@/core/unit/texts';
import { openDocuments } from '@/platform/documents';

interface StoredFile {
  url: string;
  fileNameOptional?: string;
}

const accepted = ['xls', 'ppt', 'pptx', 'doc', 'xlsx', 'docx', 'png', 'jpg', 'pdf', 'mp4', 'txt'];

/** Hands files to the device's own document viewer. Refuses with a text for the user; without `ofAnyKind`, also what isn't `accepted`. */
export async function openFile(files: StoredFile[], { ofAnyKind = false } = {}): Promise<void> {
  if (!Array.isArray(files)) throw '打开文件失败！';
  const documents = files.map(({ url, fileNameOptional }) => {
    const address = unit.getUploadUrl(fileDownload.formatUrl(url));
    return { url: address, name: fileNameOptional || fileDownload.getFilename(url), type: extensionOf(address) };
  });
  if (!ofAnyKind && documents.some(({ type }) => !accepted.includes(type))) throw 'app端暂不支持此种格式附件预览，请去pc端预览';
  await openDocuments(documents).catch((error: unknown) => {
    throw isFull(error) ? error : '打开文件失败！';
  });
}
