import type { PickedFile } from './upload';

/** What an upload sends of a file on the device, under the name that it is to have there. */
export async function localFile(path: string, name: string, type = 'application/octet-stream'): Promise<PickedFile> {
  const hasScheme = /^[a-z]+:/.test(path);
  return { uri: hasScheme ? path : 'file://' + path, name, type };
}
