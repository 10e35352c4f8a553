import React from 'react';
import { type StatusBarStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { WebViewCore, type WebViewCoreProps } from '@/components/viewer/WebViewCore';
import { config } from '@/core/config/config';

interface Props extends WebViewCoreProps {
  /** The style of the area behind the status bar. */
  statusBarStyle?: StyleProp<ViewStyle>;
  barStyle?: StatusBarStyle;
}

/** A page of the web application as a screen: it fills all that lies below the status bar. */
export function WebViewPage({ statusBarStyle, barStyle, ...page }: Props): React.ReactNode {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <Header
        onBack={page.navigation?.goBack}
        headerStyle={styles.header}
        statusBarStyle={[styles.statusBar, statusBarStyle]}
        barStyle={barStyle}
      />
      <WebViewCore {...page} />
    </View>
  );
}

/** A screen for a page that only the web application has. */
export const webPage = (path: string) => (props: PageProps) => <WebViewPage {...props} url={`${config.webUrl}redirect?path=${path}`} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  header: { height: 0 },
  statusBar: { backgroundColor: role.action },
});
