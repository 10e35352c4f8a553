import * as MediaLibrary from 'expo-media-library';
import { onDevice } from './onDevice';

export async function saveToAlbum(file: string): Promise<void> {
  const permission = await MediaLibrary.requestPermissionsAsync(true);
  if (!permission.granted) throw '没有相册权限，请在系统设置中开启';
  await MediaLibrary.Asset.create(await onDevice(file));
}
