import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { RowItem } from '@/components/card/RowItem';
import { SoonSign } from '@/components/card/SoonSign';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import { isBuilt } from './isBuilt';

const quickMenuIcons = pictures.quickMenu;

interface Props {
  entries: MenuEntry[];
  /** Only users who work with the menus may open them. */
  canOpen: boolean;
  groupsDisabled: boolean;
  onPress: (entry: MenuEntry) => void;
}

/** Applications, approvals, plans, reports and documents: a tile for each group, and beside it what belongs to it. */
export const QuickMenu = React.memo(function QuickMenu({ entries, canOpen, groupsDisabled, onPress }: Props): React.ReactNode {
  const renderEntry = (entry: MenuEntry, tint: string): React.ReactNode => (
    <Touch
      accessibilityRole="button"
      accessibilityState={{ disabled: !canOpen }}
      disabled={!canOpen}
      onPress={() => onPress(entry)}
      style={styles.entry}
    >
      <View style={[styles.icon, { backgroundColor: tint + '20' }]}>
        <Icon name={entry.icon} style={{ fontSize: 18, color: tint }} />
        {!isBuilt(entry) && <SoonSign />}
      </View>
      <Text numberOfLines={1} style={[styles.name, !(canOpen && isBuilt(entry)) && styles.waiting]}>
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
});

const styles = StyleSheet.create({
  group: {
    flexDirection: 'row',
    marginHorizontal: 8,
    marginBottom: 8,
    borderRadius: 12,
    backgroundColor: role.surface,
    overflow: 'hidden',
  },
  tile: { width: 76, justifyContent: 'flex-start', padding: 8, paddingLeft: 12 },
  groupName: { fontSize: 18, lineHeight: 24, fontWeight: '700', color: color.white },
  subName: { fontSize: 12, lineHeight: 16, color: color.white },
  picture: { position: 'absolute', right: 0, bottom: 0, width: 32, height: 32, opacity: 0.2 },
  entries: { flex: 1 },
  entry: { minHeight: 56, alignItems: 'center', gap: 2, paddingHorizontal: 2 },
  icon: { width: 30, height: 30, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 12, lineHeight: 16, color: role.ink },
  waiting: { color: role.quiet },
});
