import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';
import { RowItem } from './RowItem';
import { SoonSign } from './SoonSign';

export interface MenuItem {
  name: string;
  icon?: string;
  /** Absent: the account may not open it. */
  authorityId?: number;
}

interface Props<Item extends MenuItem> {
  data: readonly { name: string; children?: Item[] }[];
  onPress: (item: Item) => void;
  /** Entries that cannot be used yet bear a sign. */
  isBuilt?: (item: Item) => boolean;
  /** True: entries that the account may not open are left out. */
  isAuth?: boolean;
  /** Shows the title of a group without entries. */
  emptyShowTitle?: boolean;
  /** Below that title. */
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
        <RowItem
          dataSource={items}
          numColumns={numColumns}
          renderItem={({ item, index }) => {
            const tint = tints[index % tints.length];
            return (
              <Touch accessibilityRole="button" onPress={() => onPress(item)} style={styles.item}>
                <View style={[styles.icon, { backgroundColor: `${tint}1A` }]}>
                  <Icon name={item.icon} style={{ fontSize: 22, color: tint }} />
                  {!isBuilt(item) && <SoonSign />}
                </View>
                <Text numberOfLines={2} style={[styles.name, !isBuilt(item) && styles.waiting]}>
                  {item.name}
                </Text>
              </Touch>
            );
          }}
        />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginBottom: 8, paddingBottom: 8, borderRadius: 12, backgroundColor: role.surface },
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  titleText: { fontSize: 16, fontWeight: '600', color: role.ink },
  // Names of one and of two lines leave their icons in a row.
  item: { minHeight: 80, alignItems: 'center', justifyContent: 'flex-start', paddingTop: 4, paddingHorizontal: 4, gap: 4 },
  icon: { width: 42, height: 42, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 12, lineHeight: 16, color: role.ink, textAlign: 'center' },
  waiting: { color: role.quiet },
});
