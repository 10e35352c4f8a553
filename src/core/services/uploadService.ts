import { config } from '@/core/config/config';
import { sessionEnds } from '@/core/requests/requestClient';
import { endSession } from '@/core/requests/sessionEnd';
import { appStore } from '@/core/store/appStore';
import { localFile } from '@/platform/localFile';
import { type PickedFile, signedOut, upload, type UploadWatch } from '@/platform/upload';

export interface FileToUpload {
  path: string;
  filename?: string;
  size?: number;
  content?: PickedFile;
}

/** A stored path; with a thumbnail, the paths of the file and of its picture. */
export type StoredAddress = string | { fileUrl: string; snapshotImageUrl: string };

export interface StoredFile {
  filename: string;
  size: number;
  /** A list when several addresses were asked for. */
  url: StoredAddress | StoredAddress[];
}

interface Answer {
  code: string;
  msg?: string;
  data?: { urls?: string[]; fileUrls?: StoredAddress[] };
}

function read(text: string): Answer {
  try {
    return JSON.parse(text) as Answer;
  } catch {
    throw new Error('文件服务没有正确应答，请稍后再试');
  }
}

interface UploadOptions extends UploadWatch {
  thumbnail?: boolean;
  multiple?: boolean;
}

async function store(file: FileToUpload, fileType: string, { thumbnail, multiple, ...watch }: UploadOptions): Promise<StoredFile> {
  const { path, filename = path.slice(path.lastIndexOf('/') + 1), size = 0, content } = file;
  const { token, sysId } = appStore.getState().account;
  const name = filename.replaceAll('-', '');
  const body = new FormData();
  body.append('fileType', fileType);
  body.append('file', (await localFile(path, name, content?.type)) as File);
  if (thumbnail) body.append('snapshot', 'true');

  const headers = { Authorization: `Bearer ${token}`, sysId: String(sysId) };
  const url = config.urls.uploadApi + uploadService.getUploadPath();
  const { code, msg, data } = read(await upload({ method: 'POST', url, headers, body, ...watch }));
  const end = sessionEnds[code];
  if (end) {
    endSession(end.reason, token);
    throw new Error(signedOut);
  }
  const addresses = thumbnail ? data?.fileUrls : data?.urls;
  if (code !== '0' || !addresses?.[0]) throw new Error(msg || '文件没有保存成功');
  return { filename: name, size, url: multiple ? addresses : addresses[0] };
}

/** The platform's file service. */
export const uploadService = {
  getUploadEnv: (): 'cos' | 'local' => (config.uploadCos.includes(config.environment) ? 'cos' : 'local'),

  getUploadPath: (): string => (uploadService.getUploadEnv() === 'cos' ? 'zuul/fileUpload/cos/upload' : 'zuul/fileUpload/upload'),

  /** Rejects, like the calls of the API, with a text for the user. */
  uploadFile: (file: FileToUpload, fileType = 'image', options: UploadOptions = {}): Promise<StoredFile> =>
    store(file, fileType, options).catch((error: Error) => Promise.reject(error.message)),
};
