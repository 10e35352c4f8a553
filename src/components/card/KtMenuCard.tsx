import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { color, role } from '../theme';
import { MenuTile } from './MenuTile';

export interface MenuItem {
  name: string;
  icon?: string;
  /** Undefined if the account may not open this entry. */
  authorityId?: number;
}

interface Props<Item extends MenuItem> {
  data: readonly { name: string; children?: Item[] }[];
  onPress: (item: Item) => void;
  /** Whether an entry can be used already. The others have a small clock. */
  isBuilt?: (item: Item) => boolean;
  /** True: entries that the account may not open are left out. */
  isAuth?: boolean;
  /** Shows the title of a group without entries. */
  emptyShowTitle?: boolean;
  /** Drawn in a group without entries, below its title. */
  empty?: React.ReactNode;
  titleRightComponent?: () => React.ReactNode;
  numColumns?: number;
}

const tints = [color.menuBg1, color.menuBg2, color.menuBg3, color.menuBg4, role.action];

/** Groups of menu entries, each in a card of its own. */
export function KtMenuCard<Item extends MenuItem>(props: Props<Item>): React.ReactNode {
  const { data, onPress, isBuilt = () => true, isAuth = false, emptyShowTitle = false, empty, titleRightComponent, numColumns = 4 } = props;
  return data.map(({ name, children = [] }, place) => {
    const items = isAuth ? children.filter((item) => item.authorityId) : children;
    if (!items.length && !emptyShowTitle) return null;
    return (
      <View key={name + place} style={styles.card}>
        <View style={styles.title}>
          <Text accessibilityRole="header" style={styles.titleText}>
            {name}
          </Text>
          {place === 0 && titleRightComponent?.()}
        </View>
        {!items.length && empty}
        <View style={styles.items}>
          {items.map((item, index) => {
            const tint = tints[index % tints.length]!;
            return (
              <MenuTile
                key={index}
                name={item.name}
                icon={item.icon}
                size={42}
                look={{ borderRadius: 12, color: tint, backgroundColor: `${tint}1A` }}
                lines={2}
                isSoon={!isBuilt(item)}
                onPress={() => onPress(item)}
                style={[styles.item, { width: `${100 / numColumns}%` }]}
              />
            );
          })}
        </View>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginBottom: 8, paddingBottom: 8, borderRadius: 12, backgroundColor: role.surface },
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  titleText: { fontSize: 16, fontWeight: '600', color: role.ink },
  items: { flexDirection: 'row', flexWrap: 'wrap' },
  // Icons stay in one row, whether their names have one line or two.
  item: { minHeight: 80, justifyContent: 'flex-start', paddingTop: 4, paddingHorizontal: 4 },
});
