import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import { fetchFile, nameOnDevice } from './fetchFile';

export interface Document {
  /** URL-encoded, ready to be fetched. */
  url: string;
  name: string;
  type: string;
}

const mimeTypes: Record<string, string> = {
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  pdf: 'application/pdf',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  heic: 'image/heic',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  txt: 'text/plain',
  csv: 'text/csv',
  zip: 'application/zip',
};

/** Fetches each document and opens it in the system's viewer. */
export async function openDocuments(documents: Document[]): Promise<void> {
  for (const { url, name, type } of documents) {
    const path = await fetchFile(url, { path: `${BlobUtil.fs.dirs.CacheDir}/${nameOnDevice(name)}` });
    if (Platform.OS === 'ios') await BlobUtil.ios.openDocument(path);
    else await BlobUtil.android.actionViewIntent(path, mimeTypes[type] ?? 'application/octet-stream');
  }
}
