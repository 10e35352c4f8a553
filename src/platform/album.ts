import * as MediaLibrary from 'expo-media-library';
import BlobUtil from 'react-native-blob-util';

/** Fetches a picture that lies on a server; the album takes only files of the device. */
async function onDevice(address: string): Promise<string> {
  if (!address.startsWith('http')) return address;
  const extension = /\.(\w+)$/.exec(address)?.[1] ?? 'jpg';
  const saved = await BlobUtil.config({ fileCache: true, appendExt: extension }).fetch('GET', address);
  return 'file://' + saved.path();
}

export async function saveToAlbum(file: string): Promise<void> {
  const permission = await MediaLibrary.requestPermissionsAsync(true);
  if (!permission.granted) throw new Error('没有相册权限');
  await MediaLibrary.Asset.create(await onDevice(file));
}
