import Constants from 'expo-constants';
import { getRandomString } from '@/core/unit/random';

export const getBrand = (): string => '';
export const getSystemName = (): string => 'Web';
export const getVersion = (): string => Constants.expoConfig?.version ?? '';
export const getDeviceName = async (): Promise<string> => '浏览器';

/** Kept by the browser, which does not say which device it runs on. */
export async function getUniqueId(): Promise<string> {
  const id = localStorage.getItem('device.id') ?? getRandomString();
  localStorage.setItem('device.id', id);
  return id;
}
