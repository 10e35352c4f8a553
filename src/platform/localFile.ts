import type { PickedFile } from './upload';

/** A file on the device, ready to be uploaded under this name. */
export async function localFile(path: string, name: string, type = 'application/octet-stream'): Promise<PickedFile> {
  const hasScheme = /^[a-z]+:/.test(path);
  return { uri: hasScheme ? path : 'file://' + path, name, type };
}
