import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil, { type FetchBlobResponse } from 'react-native-blob-util';

/** Android's download manager has seen to the status itself and reports none. */
function pathOf(saved: FetchBlobResponse): string {
  const { status } = saved.info();
  if (status && status !== 200) throw new Error(String(status));
  return saved.path();
}

/** Saves a file in the device's downloads and, on iOS, opens the system's preview; Android's download manager shows a notice instead. */
export async function download(url: string, name: string): Promise<string> {
  const { DocumentDir, LegacyDownloadDir } = BlobUtil.fs.dirs;
  if (Platform.OS === 'ios') {
    const path = pathOf(await BlobUtil.config({ path: `${DocumentDir}/${name}` }).fetch('GET', url));
    await BlobUtil.ios.openDocument(path);
    return path;
  }
  // Only old versions need it; the others answer at once.
  await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE');
  const manager = { useDownloadManager: true, notification: true, path: `${LegacyDownloadDir}/${name}`, title: name };
  return pathOf(await BlobUtil.config({ addAndroidDownloads: manager }).fetch('GET', url));
}
