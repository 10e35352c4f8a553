import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { WebFailure } from '@/platform/webFrameProps';
import { Touch } from '../base/Touch';
import { role } from '../theme';

const messages: Record<string, string | undefined> = {
  'net::ERR_INTERNET_DISCONNECTED': '您当前网络信号欠佳，请稍后再试',
  'net::ERR_NAME_NOT_RESOLVED': '连接服务器异常，请稍后再试',
};

interface Props {
  error?: WebFailure;
  onPress?: () => void;
}

/** Replaces a web page that failed to load. */
export const WebViewError = ({ error = {}, onPress }: Props): React.ReactElement => (
  <Touch accessibilityRole="button" accessibilityLabel="刷新页面" onPress={onPress} style={styles.page}>
    <Text style={styles.message}>{messages[error.description ?? ''] ?? '无法打开页面，请稍后再试'}</Text>
    <Text style={styles.hint}>请点击空白处刷新</Text>
  </Touch>
);

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: role.surface, alignItems: 'center', justifyContent: 'center', gap: 10 },
  message: { fontSize: 14, color: role.ink },
  hint: { fontSize: 12, color: role.quiet },
});
