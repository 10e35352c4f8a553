import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** What a tablet tells web pages that know phones only. Other devices keep their own text. */
export async function phoneUserAgent(): Promise<string | undefined> {
  if (Platform.OS !== 'ios' || !Platform.isPad) return undefined;
  return (await Constants.getWebViewUserAgentAsync())?.replace('iPad', 'iPhone');
}
