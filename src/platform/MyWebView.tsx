import React from 'react';
import { WebView } from 'react-native-webview';
import type { MyWebViewProps } from './myWebViewProps';

/** Shows HTML that the application holds. Links open in the browser. */
export const MyWebView = ({ source, ...rest }: MyWebViewProps): React.ReactNode => (
  <WebView {...rest} source={source} originWhitelist={['about:*']} />
);
