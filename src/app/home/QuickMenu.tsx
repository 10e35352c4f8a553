import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { RowItem } from '@/components/card/RowItem';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';

const quickMenuIcons = pictures.quickMenu;

interface Props {
  entries: MenuEntry[];
  /** Only users who work with the menus may open them. */
  canOpen: boolean;
  groupsDisabled: boolean;
  onPress: (entry: MenuEntry) => void;
}

/** Applications, approvals, plans, reports and documents: a tile for each group, and beside it what belongs to it. */
export function QuickMenu({ entries, canOpen, groupsDisabled, onPress }: Props): React.ReactNode {
  const renderEntry = (entry: MenuEntry, tint: string): React.ReactNode => (
    <Touch
      accessibilityRole="button"
      accessibilityState={{ disabled: !canOpen }}
      disabled={!canOpen}
      onPress={() => onPress(entry)}
      style={[styles.entry, !entry.path && styles.closed]}
    >
      <View style={[styles.icon, { backgroundColor: tint + '20' }]}>
        <Icon name={entry.icon} style={{ fontSize: 20, color: tint }} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {entry.name}
      </Text>
    </Touch>
  );
  return entries
    .filter(({ level }) => level === 1)
    .map((group) => {
      const { code, name, subName, icon = '', backgroundColor = role.action, disabled } = group;
      const members = entries.filter(({ parent }) => parent === code);
      return (
        <View key={code} style={styles.group}>
          <Touch
            accessibilityRole="button"
            disabled={Boolean(disabled) || !canOpen || groupsDisabled}
            // The tile leads to what most people want of the group.
            onPress={() => onPress(members.find(({ path }) => path) ?? group)}
            style={[styles.tile, { backgroundColor }]}
          >
            <Image source={quickMenuIcons[icon as keyof typeof quickMenuIcons]} style={styles.picture} />
            <Text style={styles.groupName}>{name}</Text>
            <Text style={styles.subName}>{subName}</Text>
          </Touch>
          <RowItem
            dataSource={members}
            numColumns={3}
            style={styles.entries}
            renderItem={({ item }) => renderEntry(item, backgroundColor)}
          />
        </View>
      );
    });
}

const styles = StyleSheet.create({
  group: {
    flexDirection: 'row',
    marginHorizontal: 12,
    marginBottom: 10,
    borderRadius: 12,
    backgroundColor: role.surface,
    overflow: 'hidden',
  },
  tile: { width: 92, paddingVertical: 14, paddingHorizontal: 12 },
  groupName: { fontSize: 18, lineHeight: 24, fontWeight: '700', color: color.white },
  subName: { fontSize: 12, lineHeight: 16, color: 'rgba(255, 255, 255, 0.88)' },
  picture: { position: 'absolute', right: 2, bottom: 2, width: 40, height: 40, opacity: 0.4 },
  entries: { flex: 1, paddingVertical: 6 },
  entry: { minHeight: 72, alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 2 },
  closed: { opacity: 0.45 },
  icon: { width: 36, height: 36, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 12, lineHeight: 16, color: role.ink },
});
