import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Welfare } from '@/api/records/people/welfare';
import { KtImage, type PictureSource } from '@/components/base/KtImage';
import { role } from '@/components/theme';

/** The settings in which coupons, red envelopes and exchange vouchers differ. */
export interface WelfareLook {
  ground: PictureSource;
  /** The picture. Undefined if a sign for money is shown. */
  picture: (item: Welfare) => PictureSource | undefined;
  name: (item: Welfare) => string | undefined;
  /** The lines below the name and the value. */
  lines: (item: Welfare) => string[];
  /** The text below the card's picture. */
  foot?: (item: Welfare) => string;
}

export function WelfareCard({ item, look }: { item: Welfare; look: WelfareLook }): React.ReactNode {
  const { ground, picture: pictureOf, name, lines, foot } = look;
  const { disabled, couponPrice } = item;
  const picture = pictureOf(item);
  const pale = disabled && styles.pale;
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <KtImage source={ground} contentFit="fill" style={[StyleSheet.absoluteFill, pale]} />
        <View style={styles.left}>
          {picture ? (
            <KtImage source={picture} contentFit="contain" style={[styles.picture, pale]} />
          ) : (
            <View style={[styles.picture, styles.box]}>
              <Text style={[styles.sign, disabled && styles.quiet]}>¥</Text>
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={[styles.name, disabled && styles.quiet]}>
            {name(item)}
          </Text>
          <Text style={[styles.value, disabled && styles.quiet]}>价值{couponPrice ?? 0}元</Text>
          {lines(item).map((line) => (
            <Text key={line} style={[styles.line, disabled && styles.quiet]}>
              {line}
            </Text>
          ))}
        </View>
      </View>
      {foot && <Text style={[styles.foot, disabled && styles.quiet]}>{foot(item)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  top: { minHeight: 108, flexDirection: 'row', alignItems: 'center' },
  // The width of the left part, where the background has its perforation.
  left: { width: '27%', alignItems: 'center' },
  picture: { width: 64, height: 64, borderRadius: 6 },
  box: { alignItems: 'center', justifyContent: 'center', backgroundColor: role.surface },
  sign: { fontSize: 30, fontWeight: '600', color: role.amount },
  texts: { flex: 1, paddingVertical: 12, paddingHorizontal: 12 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  value: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.amount },
  line: { fontSize: 14, lineHeight: 20, color: role.ink },
  foot: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderColor: role.line,
    fontSize: 14,
    lineHeight: 20,
    color: role.ink,
  },
  pale: { opacity: 0.5 },
  quiet: { color: role.quiet },
});
