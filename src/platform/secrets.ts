import * as SecureStore from 'expo-secure-store';

export const getSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key);
export const setSecret = (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value);
export const removeSecret = (key: string): Promise<void> => SecureStore.deleteItemAsync(key);

/** Passwords may be kept: the device's key store protects them. */
export const keepsPasswords = true;
