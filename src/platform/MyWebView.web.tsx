import React from 'react';
import { View } from 'react-native';
import type { MyWebViewProps } from './myWebViewProps';

/** The page may run its scripts, but has no access to the application. */
export const MyWebView = ({ source, style }: MyWebViewProps): React.ReactNode => (
  <View style={[{ flex: 1 }, style]}>
    <iframe
      title="网页"
      srcDoc={source.html}
      sandbox="allow-scripts allow-popups"
      style={{ border: 0, flex: 1, width: '100%', height: '100%' }}
    />
  </View>
);
