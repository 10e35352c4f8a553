import Constants from 'expo-constants';
import { getRandomString } from '@/core/unit/random';

export const getBrand = (): string => '';
export const getSystemName = (): string => 'Web';
export const getVersion = (): string => Constants.expoConfig?.version ?? '';
export const getDeviceName = async (): Promise<string> => '浏览器';

/** A random id that the browser keeps, since browsers don't identify the device. */
export async function getUniqueId(): Promise<string> {
  const id = localStorage.getItem('device.id') ?? getRandomString();
  localStorage.setItem('device.id', id);
  return id;
}
