import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** For web pages that only support phones: an iPad claims to be an iPhone. Undefined for other devices, which keep their own text. */
export async function phoneUserAgent(): Promise<string | undefined> {
  if (Platform.OS !== 'ios' || !Platform.isPad) return undefined;
  return (await Constants.getWebViewUserAgentAsync())?.replace('iPad', 'iPhone');
}
