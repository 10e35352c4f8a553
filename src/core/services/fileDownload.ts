import { decode } from '../fileKinds';
import { unit } from '@/core/unit';
import { download } from '@/platform/files';

/** A decoded address in two parts: up to its last "/", and the file's name. */
function split(url: string): [folder: string, name: string] {
  const address = decode(url);
  const start = address.lastIndexOf('/') + 1;
  return [address.slice(0, start), address.slice(start)];
}

export const fileDownload = {
  getFilename: (url: string): string => split(url)[1],

  /** The address with its file name encoded, whether it was encoded before or not. */
  formatUrl(url: string): string {
    const [folder, name] = split(url);
    return folder + encodeURIComponent(name);
  },

  /** Saves the file on the device, tells the user where, and answers its path. */
  async downloadFile(url?: string): Promise<string> {
    if (!url) throw new Error('文件不存在');
    const path = await download(fileDownload.formatUrl(url), fileDownload.getFilename(url));
    unit.Toast.show('文件已保存在 ' + path, { duration: unit.Toast.Toast.durations.LONG });
    return path;
  },
};
