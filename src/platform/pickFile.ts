import type { PickedFile } from './upload';

export interface LocalFile {
  name: string;
  size: number;
  /** The file's path on the device. In browsers, a URL that only the browser understands. */
  path: string;
  /** The file as an upload sends it. */
  content: PickedFile;
}

/** A file in a cloud may be unavailable. If the user pressed twice, the picker is already open, and they are told nothing. */
function refuse({ code }: { code?: string }): never {
  throw code === 'ERR_PICKING_IN_PROGRESS' ? '' : '文件无法读取，请重新选择';
}

/** Lets the user choose a file of any type. Undefined if they choose none. Rejects with a text for the user. */
export async function pickFile(): Promise<LocalFile | undefined> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const { assets } = await getDocumentAsync({ copyToCacheDirectory: true }).catch(refuse);
  const file = assets?.[0];
  if (!file) return undefined;
  const { name, size, uri, mimeType } = file;
  // On Android, size and type can be null, and a file without a type is not sent.
  return { name, size: size ?? 0, path: uri, content: file.file ?? { uri, name, type: mimeType ?? 'application/octet-stream' } };
}
