import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { pictures } from '../pictures';
import { role } from '../theme';

interface Props {
  /** What the user can do about the failure. */
  desc?: string;
  /** What the server or the network said. */
  reason?: string;
  isSmall?: boolean;
}

/** Replaces data that could not be loaded. It must not look like an empty list. */
export const KtListFailedView = ({ desc = '加载失败，请下拉重试', reason, isSmall }: Props): React.ReactNode => (
  <View style={[styles.view, isSmall && styles.small]} accessibilityRole="alert">
    <Image source={pictures.offline} style={[styles.picture, isSmall && styles.smallPicture]} />
    <Text style={styles.text}>{desc}</Text>
    {Boolean(reason) && <Text style={styles.reason}>{reason}</Text>}
  </View>
);

const styles = StyleSheet.create({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  picture: { width: 93, height: 112 },
  small: { padding: 12 },
  smallPicture: { width: 62, height: 75 },
  text: { marginTop: 12, fontSize: 16, color: role.ink, textAlign: 'center' },
  reason: { marginTop: 4, fontSize: 14, color: role.quiet, textAlign: 'center' },
});
