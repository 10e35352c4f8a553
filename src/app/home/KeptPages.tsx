import React from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import type { ActionBill } from '@/api/account';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { MenuTile } from '@/components/card/MenuTile';
import { color, role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import type { Changes } from './changing';
import { isBuilt } from './isBuilt';

type KeptPage = MenuEntry & ActionBill;

interface Props {
  pages: KeptPage[];
  /** A press on a page removes it, and each page has a sign that says so. */
  isEditing: boolean;
  changes?: Changes;
  onPress: (page: KeptPage) => void;
}

interface SignProps {
  changes: Changes;
  page?: string;
  name: string;
  style: StyleProp<TextStyle>;
}

/** A sign on a page that shows what a press does. While the page is being changed, it is a spinner. */
export function ChangeSign({ changes, page, name, style }: SignProps): React.ReactNode {
  const isChanging = React.useSyncExternalStore(changes.listen, () => changes.isChanging(page));
  return isChanging ? <ActivityIndicator size={16} color={role.action} style={style} /> : <Icon name={name} style={style} />;
}

/** The user's chosen pages in their order. */
export const KeptPages = ({ pages, isEditing, changes, onPress }: Props): React.ReactNode => (
  <View style={styles.pages}>
    {pages.map((page) => (
      <MenuTile
        key={page.path}
        accessibilityLabel={isEditing ? `移除 ${page.name}` : page.name}
        name={page.name}
        icon={page.icon}
        size={40}
        look={styles.icon}
        lines={2}
        isSoon={!isBuilt(page)}
        onPress={() => onPress(page)}
        style={styles.page}
      >
        {isEditing && changes && <ChangeSign changes={changes} page={page.path} name="delete" style={styles.mark} />}
      </MenuTile>
    ))}
  </View>
);

/** An empty frame below the chosen pages, which leads to adding others. */
export const AddPages = ({ onPress }: { onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="button" onPress={onPress} style={styles.add}>
    <Icon name="add" style={styles.addIcon} />
    <Text style={styles.addText}>添加功能</Text>
  </Touch>
);

const styles = StyleSheet.create({
  pages: { flexDirection: 'row', flexWrap: 'wrap' },
  // The icons of a row stay level, whether their names take one line or two.
  page: { width: '25%', minHeight: 84, justifyContent: 'flex-start', paddingTop: 4, paddingHorizontal: 4 },
  icon: { borderRadius: 20, color: color.white, backgroundColor: role.action },
  mark: { position: 'absolute', top: 0, right: '18%', fontSize: 16, color: role.quiet },
  add: {
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 8,
    borderWidth: 1,
    borderStyle: 'dotted',
    borderRadius: 6,
    borderColor: role.edge,
  },
  addIcon: { fontSize: 22, color: role.action },
  addText: { fontSize: 14, color: role.action },
});
