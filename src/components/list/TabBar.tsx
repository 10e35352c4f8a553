import React from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Touch } from '../base/Touch';
import { role } from '../theme';

interface Props {
  titles: string[];
  index: number;
  onPress: (index: number) => void;
  /** Tabs wholly visible across the bar; further ones are reached by scrolling. */
  tabCount?: number;
  /** The tabs stand in a card: each is as wide as its title needs. */
  isNarrow?: boolean;
}

/** The row of tabs above a list. It scrolls the current tab into view. */
export function TabBar({ titles, index, onPress, tabCount = 4, isNarrow = false }: Props): React.ReactNode {
  const { width } = useWindowDimensions();
  const scroll = React.useRef<ScrollView>(null);
  // A tab that is cut at the edge shows that there are more.
  const minWidth = isNarrow ? 0 : width / (titles.length > tabCount ? tabCount + 0.4 : Math.max(1, titles.length));
  React.useEffect(() => {
    scroll.current?.scrollTo({ x: Math.max(0, (index - 1) * minWidth), animated: true });
  }, [index, minWidth]);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={scroll}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        accessibilityRole="tablist"
      >
        {titles.map((title, place) => {
          const selected = place === index;
          return (
            <Touch
              key={place}
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              aria-selected={selected}
              onPress={() => onPress(place)}
              style={[styles.tab, { minWidth }]}
            >
              <Text numberOfLines={1} style={[styles.title, selected && styles.selected]}>
                {title}
              </Text>
              <View style={[styles.mark, selected && styles.markSelected]} />
            </Touch>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, backgroundColor: role.surface, borderBottomWidth: 1, borderColor: role.line },
  tab: { height: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, color: role.quiet },
  selected: { color: role.action, fontWeight: '600' },
  mark: { position: 'absolute', bottom: 0, width: 28, height: 3, borderRadius: 2 },
  markSelected: { backgroundColor: role.action },
});
