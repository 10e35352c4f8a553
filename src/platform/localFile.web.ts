import type { PickedFile } from './upload';

/** A browser's paths are addresses of what the user picked. */
export async function localFile(path: string, name: string, type = 'application/octet-stream'): Promise<PickedFile> {
  const content = await (await fetch(path)).blob();
  return new File([content], name, { type });
}
