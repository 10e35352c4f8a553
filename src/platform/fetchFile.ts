import BlobUtil from 'react-native-blob-util';
import { uploadReferer } from '@/core/unit/files';

/** On Android the library itself waits without end for a file of which nothing more comes. */
const patience = 60_000;

/** Fetches a file and answers its path on the device. A refusal of the server must not be kept as the file. */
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

/** A file's name on the device. Both systems take a path for an address at times, and then look for another file. */
export const nameOnDevice = (name: string): string => name.replace(/[/#?%]/g, '_');
