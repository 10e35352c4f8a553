import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '../base/Icon';
import { colorUtils } from '../colorUtils';
import { color, surface } from '../theme';
import { RowItem } from './RowItem';

export interface HomeTile {
  name: string;
  icon?: string;
  /** How many tasks wait there. */
  values?: number | string;
}

interface Props<Tile extends HomeTile> {
  list: readonly Tile[];
  onPress: (tile: Tile) => void;
  taskName?: string;
  /** "light": tiles of their own on the page, in place of one white card. */
  theme?: 'light';
}

const colors = colorUtils.getMomHomeColor();

/** The tasks of a system's home screen, with how many of each wait. */
export function KtHomeCard<Tile extends HomeTile>({ list, onPress, taskName = '任务', theme }: Props<Tile>): React.ReactNode {
  return (
    <RowItem
      dataSource={list}
      numColumns={2}
      style={theme === 'light' ? styles.light : styles.card}
      renderItem={({ item, index }) => {
        const { name, icon, values = 0 } = item;
        const tint = colors[index % colors.length]!;
        return (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${name} ${values}个${taskName}`}
            onPress={() => onPress(item)}
            style={({ pressed }) => [styles.tile, theme === 'light' && styles.lightTile, pressed && styles.pressed]}
          >
            <View style={[styles.icon, { backgroundColor: tint }]}>
              <Icon name={icon} style={styles.glyph} />
            </View>
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.name}>
                {name}
              </Text>
              <Text style={styles.count}>
                <Text style={styles.number}>{values}</Text> 个{taskName}
              </Text>
            </View>
          </Pressable>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  card: { margin: 12, borderRadius: 12, backgroundColor: color.white },
  light: { paddingHorizontal: 8 },
  tile: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, minHeight: 72 },
  lightTile: { margin: 4, borderRadius: 12, backgroundColor: color.white },
  pressed: { backgroundColor: surface.page },
  icon: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  glyph: { fontSize: 20, color: color.white },
  texts: { flex: 1 },
  name: { fontSize: 14, lineHeight: 19, color: color.black2 },
  count: { fontSize: 12, lineHeight: 20, color: color.gray2 },
  number: { fontSize: 16, fontWeight: '600', color: color.black2 },
});
