import { screenInFront } from '../overlay/waitFor';
import type { UploadEntry } from './formField';

interface Thumbnail {
  fileUrl?: string;
  snapshotImageUrl?: string;
}

/** The stored path of an uploaded file, whichever of its three forms the record holds. */
export function pathOf(entry: UploadEntry): string {
  if (typeof entry === 'string') return entry;
  const url = entry?.url as string | Thumbnail | undefined;
  return typeof url === 'object' ? (url.fileUrl ?? '') : (url ?? '');
}

/** The preview picture of an uploaded file, if it has its own. */
export function snapshotOf(entry: UploadEntry): string | undefined {
  const url = typeof entry === 'string' ? undefined : (entry?.url as Thumbnail | undefined);
  return typeof url === 'object' ? url.snapshotImageUrl : undefined;
}

/** The stored paths of the entries that hold a file. */
export const filePaths = (entries: UploadEntry[] = []): string[] => entries.filter(Boolean).map(pathOf).filter(Boolean);

/** The paths in a text that joins them with ",". A file name may contain a ",", too, but never a "/". */
export const pathsIn = (joined = ''): string[] => joined.split(joined.includes('/') ? /,(?=[^,]*\/)/ : ',').filter(Boolean);

/** The pickers that are uploading a file, each with the screen that needs it. */
const underWay = new Map<object, string | undefined>();

export const noteUpload = (picker: object): void => void underWay.set(picker, screenInFront());
export const endUpload = (picker: object): void => void underWay.delete(picker);

/** Whether the screen in front is still uploading a file. What it sends now would lack that file. */
export const isUploading = (): boolean => [...underWay.values()].includes(screenInFront());
