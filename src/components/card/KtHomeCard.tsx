import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { colorUtils } from '../colorUtils';
import { color, role } from '../theme';
import { RowItem } from './RowItem';

export interface HomeTile {
  name: string;
  icon?: string;
  /** How many tasks wait there. Undefined while that is unknown. */
  values?: number | string;
}

interface Props<Tile extends HomeTile> {
  list: readonly Tile[];
  onPress: (tile: Tile) => void;
  taskName?: string;
  /** "light": separate tiles on the page, in place of one white card. */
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
        const { name, icon, values = '--' } = item;
        const tint = colors[index % colors.length]!;
        return (
          <Touch
            accessibilityRole="button"
            accessibilityLabel={`${name} ${values}个${taskName}`}
            onPress={() => onPress(item)}
            style={[styles.tile, theme === 'light' && styles.lightTile]}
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
          </Touch>
        );
      }}
    />
  );
}

/** Replaces the tiles while they are loaded for the first time. */
export const HomeCardSkeleton = (): React.ReactNode => (
  <RowItem
    dataSource={colors}
    style={styles.light}
    renderItem={({ item: tint }) => (
      <View style={[styles.tile, styles.lightTile]}>
        <View style={[styles.icon, { backgroundColor: tint }]}>
          <Icon style={styles.glyph} />
        </View>
        <View style={styles.texts}>
          <View style={styles.line} />
          <View style={[styles.line, styles.shortLine]} />
        </View>
      </View>
    )}
  />
);

const styles = StyleSheet.create({
  card: { margin: 8, borderRadius: 12, backgroundColor: role.surface },
  light: { paddingHorizontal: 4 },
  tile: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, minHeight: 72 },
  lightTile: { margin: 4, borderRadius: 12, backgroundColor: role.surface },
  icon: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  glyph: { fontSize: 20, color: color.white },
  texts: { flex: 1 },
  name: { fontSize: 14, lineHeight: 19, color: role.ink },
  count: { fontSize: 12, lineHeight: 20, color: role.quiet },
  line: { height: 12, marginVertical: 4, borderRadius: 6, backgroundColor: role.line },
  shortLine: { width: '60%' },
  number: { fontSize: 16, fontWeight: '600', color: role.ink },
});
