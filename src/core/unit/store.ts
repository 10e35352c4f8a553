import AsyncStorage from '@react-native-async-storage/async-storage';
import { warn } from './warn';

/** What was written since the start, and null for what was removed. A full device refuses both, and the application goes on. */
const written = new Map<string, string | null>();

const discard = (key: string): Promise<void> => AsyncStorage.removeItem(key).catch((error: unknown) => warn('store remove', key, error));

/** Texts that stay on the device. Anyone who holds the device can read them: secrets go to `@/platform/secrets`. */
export const store = {
  /** Null when there is none. */
  async get(key: string): Promise<string | null> {
    const text = written.get(key);
    return text === undefined ? AsyncStorage.getItem(key) : text;
  },
  /** False if the device has no room. The text then lasts until the application is closed. */
  async set(key: string, text: string): Promise<boolean> {
    written.set(key, text);
    try {
      await AsyncStorage.setItem(key, text);
      return true;
    } catch (error) {
      warn('store set', key, error);
      // The next start would take an older text for this one.
      await discard(key);
      return false;
    }
  },
  remove(key: string): Promise<void> {
    written.set(key, null);
    return discard(key);
  },
};
