import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { role } from '../theme';
import { headerHeight, type MenuEntry, MenuRow } from './MenuRow';
import { Touch } from './Touch';

const List = ({ list, onClose }: { list: MenuEntry[]; onClose: () => void }): React.ReactNode => (
  <View style={[StyleSheet.absoluteFill, { top: useSafeAreaInsets().top + headerHeight }]}>
    <Touch accessibilityLabel="关闭菜单" style={[StyleSheet.absoluteFill, styles.shade]} onPress={onClose} />
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.list} accessibilityRole="menu" bounces={false}>
      {list.map((entry, index) => (
        <MenuRow key={index} entry={entry} onClose={onClose} />
      ))}
    </ScrollView>
  </View>
);

let shown: LayerHandle | undefined;

function close(): void {
  shown?.close();
  shown = undefined;
}

/** Entries over the whole width below the header, one such list at a time. Choosing an entry closes it. */
export const TopListLayer = {
  show(list: MenuEntry[]): void {
    close();
    shown = Layer.show(() => <List list={list} onClose={close} />);
  },
  close,
};

const styles = StyleSheet.create({
  shade: { backgroundColor: role.shade },
  list: { flexGrow: 0, maxHeight: '70%', backgroundColor: role.surface },
});
