import type { PickedFile } from './upload';

/** A picked file, ready to be uploaded under this name. In browsers, `path` is a URL that the browser made for it. */
export async function localFile(path: string, name: string, type = 'application/octet-stream'): Promise<PickedFile> {
  const content = await (await fetch(path)).blob();
  return new File([content], name, { type });
}
