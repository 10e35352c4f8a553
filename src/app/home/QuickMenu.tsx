import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Touch } from '@/components/base/Touch';
import { MenuTile } from '@/components/card/MenuTile';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import { isBuilt } from './isBuilt';

const quickMenuIcons = pictures.quickMenu;

interface Props {
  entries: MenuEntry[];
  /** Only users who work with the menus may open the entries. */
  canOpen: boolean;
  groupsDisabled: boolean;
  onPress: (entry: MenuEntry) => void;
}

/** Applications, approvals, plans, reports and documents: a tile for each group, with its entries beside it. */
export const QuickMenu = React.memo(function QuickMenu({ entries, canOpen, groupsDisabled, onPress }: Props): React.ReactNode {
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
            // The tile opens the group's first page, which most people want.
            onPress={() => onPress(members.find(({ path }) => path) ?? members[0] ?? group)}
            style={[styles.tile, { backgroundColor }]}
          >
            <Image source={quickMenuIcons[icon as keyof typeof quickMenuIcons]} style={styles.picture} />
            <Text style={styles.groupName}>{name}</Text>
            <Text style={styles.subName}>{subName}</Text>
          </Touch>
          <View style={styles.entries}>
            {members.map((entry) => (
              <MenuTile
                key={entry.name}
                name={entry.name}
                icon={entry.icon}
                size={30}
                look={{ borderRadius: 6, color: backgroundColor, backgroundColor: `${backgroundColor}20` }}
                isSoon={!isBuilt(entry)}
                disabled={!canOpen}
                onPress={() => onPress(entry)}
                style={styles.entry}
              />
            ))}
          </View>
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
  entries: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  entry: { width: `${100 / 3}%`, minHeight: 56, paddingHorizontal: 2 },
});
