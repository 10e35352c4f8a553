import { fileDownload } from '@/core/services/fileDownload';
import { fetchFile } from './fetchFile';

/** The place of a picture on the device, for whoever can't fetch it: album and code reader name no referer, and are refused. */
export async function onDevice(address: string): Promise<string> {
  if (!address.startsWith('http')) return address;
  const appendExt = /\.(\w+)$/.exec(address)?.[1] ?? 'jpg';
  return 'file://' + (await fetchFile(fileDownload.formatUrl(address), { fileCache: true, appendExt }));
}
