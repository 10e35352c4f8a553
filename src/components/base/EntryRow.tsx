import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { SoonSign } from '@/components/card/SoonSign';
import { color, role } from '@/components/theme';

interface Props {
  icon: string;
  name: string;
  color: string;
  /** The row begins a new block. */
  flg?: boolean;
  count?: number;
  /** The feature behind this row cannot be used yet. */
  isSoon?: boolean;
  onPress?: () => void;
}

export const Badge = ({ count = 0 }: { count?: number }): React.ReactNode =>
  count > 0 && (
    <Text allowFontScaling={false} style={styles.badge}>
      {count > 99 ? '99+' : count}
    </Text>
  );

/** A row that opens a screen, with an icon and the number of unread items there. */
export const EntryRow = ({ icon, name, color: tint, flg, count, isSoon, onPress }: Props): React.ReactNode => (
  <View style={flg && styles.apart}>
    <ListItem
      onPress={onPress}
      disabled={!onPress}
      accessibilityLabel={name}
      left={
        <View style={[styles.icon, { backgroundColor: tint.slice(0, 7) }]}>
          <Icon name={icon} style={styles.glyph} />
          {isSoon && <SoonSign />}
        </View>
      }
      center={<Text style={[styles.name, isSoon && styles.waiting]}>{name}</Text>}
      right={
        <>
          <Badge count={count} />
          <Icon name="back" style={styles.forward} />
        </>
      }
      style={styles.row}
    />
  </View>
);

const styles = StyleSheet.create({
  apart: { marginTop: 10 },
  row: { minHeight: 56 },
  icon: { width: 34, height: 34, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
  glyph: { fontSize: 18, color: color.white },
  name: { marginLeft: 12, fontSize: 16, color: role.ink },
  waiting: { color: role.quiet },
  forward: { marginLeft: 8, fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
  badge: {
    minWidth: 20,
    height: 20,
    lineHeight: 20,
    paddingHorizontal: 6,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: 12,
    textAlign: 'center',
    color: color.white,
    backgroundColor: role.danger,
  },
});
