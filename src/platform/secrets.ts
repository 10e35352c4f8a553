import * as SecureStore from 'expo-secure-store';

export const getSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key);
export const setSecret = (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value);
export const removeSecret = (key: string): Promise<void> => SecureStore.deleteItemAsync(key);

/** The device's key store guards what is kept here, passwords included. */
export const keepsPasswords = true;
