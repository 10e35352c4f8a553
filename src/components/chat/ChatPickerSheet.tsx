/*
 * Shows a searchable list whose rows can be ticked, and hands the ticked ids to `onSubmit` when
 * the user confirms. The choice and the search text are local state, so a newly mounted sheet
 * starts with neither. The choice is kept by id, apart from the filter: people whom a search hides
 * stay chosen and stay in the count on the button. The sheet does not remove itself; its owner has
 * to do that after `onClose` and after `onSubmit`.
 */
import React from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { TextButton } from '../base/TextButton';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { UserAvatar } from '../base/UserAvatar';
import { role, yavelColor } from '../theme';

/**
 * The `id` has to be unique in the list, as it is both the row's key and what the choice
 * remembers.
 */
interface Entry {
  id: string;
  name: string;
  /**
   * An empty string counts as none. `Boolean` in the row turns it into false, so that no bare
   * string is drawn outside a `Text`.
   */
  desc?: string;
  avatar?: string;
}

interface Props {
  title: string;
  list: Entry[];
  /** Above the list: further ways to choose. */
  headerEntries?: { name: string; icon: string; color: string; onPress: () => void }[];
  /**
   * Called by the cancel button and by a press on the shade above the sheet; the choice is not
   * passed on.
   */
  onClose: () => void;
  /**
   * Gets the ids in the order in which they were ticked, not in the order of the list. The button
   * is disabled while nothing is chosen.
   */
  onSubmit: (ids: string[]) => void;
}

/** A sheet with people, of whom several are chosen. */
export function ChatPickerSheet({ title, list, headerEntries = [], onClose, onSubmit }: Props): React.ReactNode {
  // The ids of the ticked people. The array is replaced on each change and not altered in place,
  // so that React notices.
  const [chosen, setChosen] = React.useState<string[]>([]);
  // Compared with names only, upper and lower case being different. It is trimmed first, so blanks
  // alone show the whole list.
  const [searched, setSearched] = React.useState('');
  // The bottom inset becomes padding of the sheet, which keeps the last row clear of the system's
  // bar.
  const insets = useSafeAreaInsets();
  // With ["a", "b"] chosen, a press on "a" gives ["b"], and another press gives ["b", "a"]:
  // someone ticked again goes to the end.
  const toggle = (id: string): void => setChosen(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  return (
    <View style={styles.shade}>
      <Touch accessibilityLabel="关闭" style={styles.rest} onPress={onClose} />
      <View style={[styles.sheet, { paddingBottom: insets.bottom }]}>
        <View style={styles.header}>
          <TextButton title="取消" onPress={onClose} />
          <Text style={styles.title}>{title}</Text>
          <TextButton
            title={`确定${chosen.length ? `(${chosen.length})` : ''}`}
            disabled={!chosen.length}
            onPress={() => onSubmit(chosen)}
          />
        </View>
        <Input accessibilityLabel="搜索" placeholder="搜索" value={searched} onChangeText={setSearched} style={styles.search} />
        {headerEntries.map(({ name, icon, color, onPress }) => (
          <Touch key={name} accessibilityRole="button" onPress={onPress} style={styles.row}>
            <View style={[styles.square, { backgroundColor: color }]}>
              <Icon name={icon} style={styles.squareIcon} />
            </View>
            <Text style={styles.name}>{name}</Text>
          </Touch>
        ))}
        <FlatList
          data={list.filter(({ name }) => name.includes(searched.trim()))}
          extraData={chosen}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item: { id, name, desc, avatar } }) => {
            // The row depends on `chosen` as well as on its item, which is why the list gets
            // `chosen` as `extraData`.
            const isChosen = chosen.includes(id);
            return (
              <Touch accessibilityRole="checkbox" aria-checked={isChosen} onPress={() => toggle(id)} style={styles.row}>
                <Tick isChosen={isChosen} />
                <UserAvatar url={avatar} title={name} width={36} height={36} />
                <View style={styles.texts}>
                  <Text style={styles.name}>{name}</Text>
                  {Boolean(desc) && <Text style={styles.desc}>{desc}</Text>}
                </View>
              </Touch>
            );
          }}
        />
      </View>
    </View>
  );
}

/**
 * The pressable strip above takes a quarter of the height and the sheet fills the rest. In the
 * search input, a radius of 22 is half the height of 44, which makes the ends round.
 */
const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: role.shade },
  rest: { height: '25%' },
  sheet: { flex: 1, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: yavelColor.white },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 52, paddingHorizontal: 4 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  search: {
    height: 44,
    marginHorizontal: 16,
    marginBottom: 8,
    paddingHorizontal: 14,
    borderRadius: 22,
    fontSize: 16,
    backgroundColor: role.page,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingHorizontal: 16 },
  square: { width: 36, height: 36, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  squareIcon: { fontSize: 20, color: yavelColor.white },
  texts: { flex: 1 },
  name: { fontSize: 16, color: role.ink },
  desc: { fontSize: 12, color: role.quiet },
});
