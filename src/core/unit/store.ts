import AsyncStorage from '@react-native-async-storage/async-storage';
import { warn } from './warn';

/** Texts that stay on the device. Anyone who holds the device can read them: secrets go to `@/platform/secrets`. */
export const store = {
  /** Null when there is none. */
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key).catch((error: unknown) => warn('store remove', key, error)),
};
