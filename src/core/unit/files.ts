import { config } from '@/core/config/config';

function addressOf(base: string, path: string | null | undefined): string {
  if (!path || /^[a-z][\w+.-]*:/i.test(path)) return path ?? '';
  return base.replace(/\/$/, '') + '/' + path.replace(/^\//, '');
}

/** Where a stored file is to be had; an address stays as it is. */
export const getUploadUrl = (path: string | null | undefined): string => addressOf(config.urls.upload, path);

/** The same for a file in object storage. */
export const getOssUrl = (path: string | null | undefined): string => addressOf(config.oss[config.environment].baseUrl, path);

/** What the file server wants to read as the referer of a request. */
export const uploadReferer = (): string => config.urls.upload.slice(0, -1);
