import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

/** The phone's brand, in the maker's own spelling. */
export const getBrand = (): string => Device.brand ?? '';

/** "Android", "iOS" or "iPadOS". */
export const getSystemName = (): string => Device.osName ?? '';

/** The installed application's version, such as "2.3.10". */
export const getVersion = (): string => Application.nativeApplicationVersion ?? '';

export const getDeviceName = async (): Promise<string> => Device.deviceName ?? Device.modelName ?? '';

/** Stays the same as long as the application is installed. */
export const getUniqueId = async (): Promise<string> =>
  Platform.OS === 'ios' ? ((await Application.getIosIdForVendorAsync()) ?? '') : Application.getAndroidId();
