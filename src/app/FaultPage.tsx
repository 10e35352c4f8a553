import { useNavigation } from '@react-navigation/native';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { role } from '@/components/theme';
import { ErrorBoundary } from '@/core/ErrorBoundary';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import type { Screen } from '@/core/route';

/** Milliseconds until a screen that could not be loaded is tried again. */
const pause = 10_000;

/** Replaces a screen that can't be drawn or loaded. The user can try again or go back. */
function FaultPage({ reason, onRetry }: { reason?: string; onRetry: () => void }): React.ReactNode {
  const navigation = useNavigation();
  React.useEffect(() => {
    if (!reason) return undefined;
    const timer = setTimeout(onRetry, pause);
    return () => clearTimeout(timer);
  }, [reason, onRetry]);
  return (
    <View style={styles.page}>
      <Header title={reason ? '加载失败' : '页面无法显示'} onBack={navigation.canGoBack() ? navigation.goBack : undefined} />
      <View style={styles.body}>
        <Text style={styles.text}>{reason ?? '这个页面暂时无法显示，问题已上报。您可以重试，或先使用其他功能。'}</Text>
        <Button title="重试" onPress={onRetry} />
      </View>
    </View>
  );
}

/** If the screen can't be drawn, a `FaultPage` replaces it, and the rest of the application still works. */
export const guarded = (name: string, Page: Screen): Screen =>
  function GuardedScreen(props) {
    // A quick second tap on the button that opened this screen would press something on the new screen.
    React.useEffect(() => catchSecondTap(), []);
    return (
      <ErrorBoundary place={name} fallback={(tryAgain, reason) => <FaultPage reason={reason} onRetry={tryAgain} />}>
        <Page {...props} />
      </ErrorBoundary>
    );
  };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  body: { flex: 1, justifyContent: 'center', padding: 32, paddingBottom: 96, gap: 16 },
  text: { fontSize: 16, lineHeight: 24, color: role.ink, textAlign: 'center' },
});
