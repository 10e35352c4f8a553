import { config } from '@/core/config/config';

/** Stored paths hold names as people write them: "2#窑.png", "返利5%.png". What is encoded already stays as it is. */
const encodeName = (path: string): string => path.replace(/%(?![\da-f]{2})/gi, '%25').replaceAll('#', '%23');

function addressOf(base: string, path: string | null | undefined): string {
  if (!path || /^[a-z][\w+.-]*:/i.test(path)) return path ?? '';
  return base.replace(/\/$/, '') + '/' + encodeName(path.replace(/^\//, ''));
}

/** The address of a stored file. A path that is an address already stays as it is. */
export const getUploadUrl = (path: string | null | undefined): string => addressOf(config.urls.upload, path);

/** The address of a file in object storage. */
export const getOssUrl = (path: string | null | undefined): string => addressOf(config.oss[config.environment].baseUrl, path);

/** The referer that the file server expects in a request. */
export const uploadReferer = (): string => config.urls.upload.slice(0, -1);
