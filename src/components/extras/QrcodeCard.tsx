import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { UserAvatar } from '../base/UserAvatar';
import { lazyComponent } from '../lazyComponent';
import { role } from '../theme';

const QrCode = lazyComponent(async () => (await import('./QrCodeView')).QrCodeView);

interface Props {
  /** The text in the code. */
  value: string;
  title?: string;
  avatar?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** A QR code, with the name and the picture of its owner. */
export const QrcodeCard = ({ value, title, avatar, size = 220, style }: Props): React.ReactNode => (
  <View style={[styles.card, style]}>
    {Boolean(title || avatar) && (
      <View style={styles.owner}>
        <UserAvatar url={avatar} title={title} width={44} height={44} />
        <Text style={styles.title}>{title}</Text>
      </View>
    )}
    <View accessible accessibilityRole="image" accessibilityLabel="二维码" style={{ width: size, height: size }}>
      <QrCode text={value} size={size} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', padding: 24, gap: 20, borderRadius: 14, backgroundColor: role.surface },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 12, alignSelf: 'stretch' },
  title: { flex: 1, fontSize: 18, fontWeight: '600', color: role.ink },
});
