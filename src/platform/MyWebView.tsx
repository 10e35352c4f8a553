import React from 'react';
import { WebView } from 'react-native-webview';
import type { MyWebViewProps } from './myWebViewProps';

/** A page whose text the application holds. Links lead out of it, into the browser. */
export const MyWebView = ({ source, ...rest }: MyWebViewProps): React.ReactNode => (
  <WebView {...rest} source={source} originWhitelist={['about:*']} />
);
