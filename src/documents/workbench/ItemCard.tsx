import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtImage, type PictureSource } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { role } from '@/components/theme';

interface Props extends React.PropsWithChildren {
  picture: PictureSource;
  /** The colour behind the picture, which then stands smaller. */
  ground?: string;
  name: string;
  /** Stands out before the text. */
  mark?: string;
  text: string;
  buttons: ButtonProps[];
  /** Nothing can be read without it. */
  onPress?: () => void;
}

/** A file or a folder, with what can be done with it. What stands in it can be pressed by itself. */
export const ItemCard = ({ picture, ground, name, mark, text, buttons, onPress, children }: Props): React.ReactNode => (
  <View style={styles.card}>
    <Touch accessibilityRole="button" accessibilityLabel={`查看${name}`} disabled={!onPress} onPress={onPress} style={styles.body}>
      <View style={[styles.tile, ground && { padding: 8, backgroundColor: ground }]}>
        <KtImage source={picture} contentFit="contain" style={styles.picture} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {mark && <Text style={styles.mark}>{mark} </Text>}
          {text}
        </Text>
      </View>
    </Touch>
    {children}
    {buttons.length > 0 && <KtButtonGroup list={buttons} />}
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  body: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  tile: { width: 56, height: 56, borderRadius: 6, overflow: 'hidden' },
  picture: { flex: 1 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  mark: { fontWeight: '600', color: role.action },
});
