import React from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { WebFailure } from '@/platform/webFrameProps';
import { color } from '../theme';

const messages: Record<string, string | undefined> = {
  'net::ERR_INTERNET_DISCONNECTED': '您当前网络信号欠佳，请稍后再试',
  'net::ERR_NAME_NOT_RESOLVED': '连接服务器异常，请稍后再试',
};

interface Props {
  error?: WebFailure;
  onPress?: () => void;
}

/** Stands in place of a web page that failed to load. */
export const WebViewError = ({ error = {}, onPress }: Props): React.ReactElement => (
  <Pressable accessibilityRole="button" accessibilityLabel="刷新页面" onPress={onPress} style={styles.page}>
    <Text style={styles.message}>{messages[error.description ?? ''] ?? '无法打开页面，请稍后再试'}</Text>
    <Text style={styles.hint}>请点击空白处刷新</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: color.white, alignItems: 'center', justifyContent: 'center', gap: 10 },
  message: { fontSize: 14, color: color.gray1 },
  hint: { fontSize: 12, color: color.gray3 },
});
