import type { PickedFile } from './upload';

export interface LocalFile {
  name: string;
  size: number;
  /** Where it lies on the device; a browser gives an address that it alone understands. */
  path: string;
  /** What an upload sends. */
  content: PickedFile;
}

/** Lets the user choose a file of any kind; nothing when they leave without one. */
export async function pickFile(): Promise<LocalFile | undefined> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const { assets } = await getDocumentAsync({ copyToCacheDirectory: true });
  const file = assets?.[0];
  if (!file) return undefined;
  const { name, size = 0, uri, mimeType = 'application/octet-stream' } = file;
  return { name, size, path: uri, content: file.file ?? { uri, name, type: mimeType } };
}
