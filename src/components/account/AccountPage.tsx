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

/** The page of a sign-in: the product's name above a card with the form. */
export function AccountPage({ title, text, children }: Props): React.ReactNode {
  const insets = useSafeAreaInsets();
  return (
    <KeyboardScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={[styles.head, { paddingTop: insets.top + 40, height: insets.top + 264 }]}>
        <View style={styles.picture}>
          <Image source={pictures.loginBackground} style={styles.drawing} />
        </View>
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
  head: { paddingHorizontal: 24, backgroundColor: role.action, overflow: 'hidden' },
  // The picture's sky ends in the colour of the head, and its lorry drives along the card's upper edge.
  picture: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 414 / 320 },
  drawing: { width: '100%', height: '100%' },
  title: { fontSize: 30, lineHeight: 40, fontWeight: '700', color: color.white },
  text: { marginTop: 4, fontSize: 16, lineHeight: 24, color: color.white },
  card: {
    width: '92%',
    maxWidth: 460,
    alignSelf: 'center',
    marginTop: -56,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
});
