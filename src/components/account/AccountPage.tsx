import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';

interface Props extends React.PropsWithChildren {
  title: string;
  text: string;
}

/** The page of the first steps: the product's name above a card with the form. */
export function AccountPage({ title, text, children }: Props): React.ReactNode {
  const insets = useSafeAreaInsets();
  return (
    <KeyboardScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <View style={[styles.head, { paddingTop: insets.top + 56 }]}>
        <Image source={pictures.loginBackground} style={styles.background} resizeMode="cover" />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{text}</Text>
      </View>
      <View style={[styles.card, { marginBottom: insets.bottom + 24 }]}>{children}</View>
    </KeyboardScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  content: { flexGrow: 1 },
  head: { height: 260, paddingHorizontal: 28, backgroundColor: role.action, overflow: 'hidden' },
  background: { position: 'absolute', left: 0, top: 0, right: 0, bottom: 0, width: '100%', height: '100%' },
  title: { fontSize: 30, lineHeight: 40, fontWeight: '700', color: color.white },
  text: { marginTop: 6, fontSize: 16, lineHeight: 22, color: 'rgba(255, 255, 255, 0.9)' },
  card: {
    width: '92%',
    maxWidth: 460,
    alignSelf: 'center',
    marginTop: -56,
    paddingHorizontal: 22,
    paddingVertical: 18,
    borderRadius: 18,
    backgroundColor: role.surface,
    boxShadow: '0 8px 28px rgba(15, 60, 55, 0.10)',
  },
});
