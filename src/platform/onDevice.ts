import { fileDownload } from '@/core/services/fileDownload';
import { fetchFile } from './fetchFile';

/** Fetches a picture and returns its path on the device. The album and the code reader send no referer, and the server refuses that. */
export async function onDevice(address: string): Promise<string> {
  if (!address.startsWith('http')) return address;
  const appendExt = /\.(\w+)$/.exec(address)?.[1] ?? 'jpg';
  return 'file://' + (await fetchFile(fileDownload.formatUrl(address), { fileCache: true, appendExt }));
}
