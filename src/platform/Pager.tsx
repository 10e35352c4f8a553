import React from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';
import type { PagerProps } from './pagerProps';

/** For so many milliseconds after a change of page, the pager may still report an earlier page. */
const patience = 1500;

/**
 * Pages side by side, changed by swiping or through `index`. The pager reports both changes, and on a busy screen it does so late. If such
 * a late report counted as a swipe, two tabs that are pressed quickly would replace each other without end.
 */
export function Pager({ pages, index, onSwipe, locked }: PagerProps): React.ReactNode {
  const pager = React.useRef<PagerView>(null);
  const reported = React.useRef(index);
  const told = React.useRef<{ page: number; at: number }>(undefined);
  React.useEffect(() => {
    // The user has swiped to this page, so the pager already shows it.
    if (index === reported.current && !told.current) return;
    told.current = { page: index, at: Date.now() };
    pager.current?.setPage(index);
  }, [index]);
  const select = (page: number): void => {
    const last = told.current;
    if (last && last.page !== page && Date.now() - last.at < patience) return;
    told.current = undefined;
    reported.current = page;
    onSwipe(page);
  };
  return (
    <PagerView
      ref={pager}
      style={styles.pager}
      initialPage={index}
      scrollEnabled={!locked}
      onPageSelected={(event) => select(event.nativeEvent.position)}
    >
      {pages.map((page, place) => (
        <View key={place} style={styles.pager}>
          {page}
        </View>
      ))}
    </PagerView>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
