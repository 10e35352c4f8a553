import React from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MenuTile } from '@/components/card/MenuTile';
import { color, role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { MenuEntry } from '@/core/menus/menu';
import { isBuilt } from './isBuilt';

interface Props {
  cards: MenuEntry[];
  onPress: (card: MenuEntry) => void;
}

const MARGIN = 8;

/** Everybody's daily tasks, five on a page. */
export const HomeCards = React.memo(function HomeCards({ cards, onPress }: Props): React.ReactNode {
  const window = useWindowDimensions();
  // In landscape, the phone's own buttons may take a part of the window's width.
  const [width, setWidth] = React.useState(window.width - 2 * MARGIN);
  const [page, setPage] = React.useState(0);
  const pages = unit.chunk(cards, 5) as MenuEntry[][];
  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={(event) => setPage(Math.round(event.nativeEvent.contentOffset.x / width))}
      >
        {pages.map((entries, index) => (
          <View key={index} style={[styles.page, { width }]}>
            {entries.map((card) => (
              <MenuTile
                key={card.name}
                name={card.name}
                icon={card.icon}
                size={44}
                look={{ borderRadius: 22, color: color.white, backgroundColor: card.color }}
                nameStyle={styles.name}
                isSoon={!isBuilt(card)}
                onPress={() => onPress(card)}
                style={styles.card}
              />
            ))}
          </View>
        ))}
      </ScrollView>
      {pages.length > 1 && (
        <View style={styles.dots}>
          {pages.map((_entries, index) => (
            <View key={index} style={[styles.dot, index === page && styles.current]} />
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { height: 115, marginHorizontal: MARGIN, borderRadius: 12, backgroundColor: role.surface, overflow: 'hidden' },
  page: { flexDirection: 'row', height: 115 },
  card: { width: '20%' },
  name: { marginTop: 8, fontSize: 14, lineHeight: 18 },
  dots: { position: 'absolute', bottom: 6, alignSelf: 'center', flexDirection: 'row', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: role.line },
  current: { backgroundColor: color.main },
});
