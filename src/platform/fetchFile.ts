import BlobUtil from 'react-native-blob-util';
import { uploadReferer } from '@/core/unit/files';

/** The longest time without new data. On Android, the library itself would wait forever. */
const patience = 60_000;

/** Fetches a file and returns its path on the device. Throws if the server refuses: its error page must not pass for the file. */
export async function fetchFile(url: string, place: { path: string } | { fileCache: true; appendExt: string }): Promise<string> {
  const fetching = BlobUtil.config(place).fetch('GET', url, { referer: uploadReferer() });
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = (): void => {
    clearTimeout(timer);
    timer = setTimeout(() => void fetching.cancel(), patience);
  };
  wait();
  void fetching.progress(wait);
  try {
    const saved = await fetching;
    const { status } = saved.info();
    if (status !== 200) throw new Error(String(status));
    return saved.path();
  } finally {
    clearTimeout(timer);
  }
}

/** A file name without the special characters of URLs: Android and iOS sometimes read a path as a URL, and then miss the file. */
export const nameOnDevice = (name: string): string => name.replace(/[/#?%]/g, '_');
