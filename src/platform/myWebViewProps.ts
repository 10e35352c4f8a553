import type { StyleProp, ViewStyle } from 'react-native';

export interface MyWebViewProps {
  source: { html: string };
  cacheEnabled?: boolean;
  mixedContentMode?: 'never' | 'always' | 'compatibility';
  style?: StyleProp<ViewStyle>;
}
