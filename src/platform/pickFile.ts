import type { PickedFile } from './upload';

export interface LocalFile {
  name: string;
  size: number;
  /** Where it lies on the device; a browser gives an address that it alone understands. */
  path: string;
  /** What an upload sends. */
  content: PickedFile;
}

/** What lies in a cloud may not be had just now. A second press finds the picker open, and needs no word. */
function refuse({ code }: { code?: string }): never {
  throw code === 'ERR_PICKING_IN_PROGRESS' ? '' : '文件无法读取，请重新选择';
}

/** Lets the user choose a file of any kind; nothing when they leave without one. Rejects with a text for them. */
export async function pickFile(): Promise<LocalFile | undefined> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const { assets } = await getDocumentAsync({ copyToCacheDirectory: true }).catch(refuse);
  const file = assets?.[0];
  if (!file) return undefined;
  const { name, size, uri, mimeType } = file;
  // Android says null where it doesn't know, and sends nothing without a type.
  return { name, size: size ?? 0, path: uri, content: file.file ?? { uri, name, type: mimeType ?? 'application/octet-stream' } };
}
