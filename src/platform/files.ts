import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import { uploadReferer } from '@/core/unit/files';
import { fetchFile, nameOnDevice } from './fetchFile';

/** Saves a file in the device's downloads and, on iOS, opens the system's preview; Android's download manager shows a notice instead. */
export async function download(url: string, name: string): Promise<string> {
  const { DocumentDir, LegacyDownloadDir } = BlobUtil.fs.dirs;
  if (Platform.OS === 'ios') {
    const path = await fetchFile(url, { path: `${DocumentDir}/${nameOnDevice(name)}` });
    await BlobUtil.ios.openDocument(path);
    return path;
  }
  // Only old Android versions need this permission; newer ones answer at once.
  await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE');
  const manager = { useDownloadManager: true, notification: true, path: `${LegacyDownloadDir}/${nameOnDevice(name)}`, title: name };
  // Android's download manager handles errors of the server and lost connections itself.
  return (await BlobUtil.config({ addAndroidDownloads: manager }).fetch('GET', url, { referer: uploadReferer() })).path();
}
