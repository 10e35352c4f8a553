import type { ImageRequireSource } from 'react-native';
import { fileTypeIcons } from '../fileTypeIcons';
import { extensionOf, type FileKind, getFileType as viewerOf } from '@/core/fileKinds';
import { fileViewer } from './fileViewer';
import { ImageZoomViewer } from './ImageZoomViewer';

/** Extensions that are shown as pictures. */
export const imgPrefix: readonly string[] = ['jpg', 'jpeg', 'png', 'gif', 'webp'];

/** Extensions of files that may be attached to an order from a phone. */
export const acceptedAttachments: readonly string[] = [
  ...imgPrefix,
  'pdf',
  'doc',
  'docx',
  'xls',
  'xlsx',
  'ppt',
  'pptx',
  'txt',
  'mp4',
  'mov',
];

export const isPicture = (path?: string): boolean => imgPrefix.includes(extensionOf(path));

/** The picture that stands for a file of this kind. */
export const getFileType = (path?: string): ImageRequireSource => fileTypeIcons.getFileIcon(path);

interface Previewable {
  imgPrefix?: readonly string[];
  filePrefix?: readonly FileKind[];
}

/** Opens a file in the viewer for its kind. Refuses with a text for the user. */
export async function PreviewOrDownloadFile(url: string, options: Previewable = {}): Promise<void> {
  const { imgPrefix: pictures = imgPrefix, filePrefix = ['pdf', 'video', 'office'] } = options;
  if (pictures.includes(extensionOf(url))) ImageZoomViewer.show(url, { index: 0 });
  else if (filePrefix.includes(viewerOf(url))) fileViewer.show({ url });
  else throw '暂不支持预览此文件';
}
