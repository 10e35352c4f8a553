import React from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';
import type { PagerProps } from './pagerProps';

/** Pages side by side, changed by swiping or from outside. */
export function Pager({ pages, index, onSwipe, locked }: PagerProps): React.ReactNode {
  const pager = React.useRef<PagerView>(null);
  React.useEffect(() => pager.current?.setPage(index), [index]);
  return (
    <PagerView
      ref={pager}
      style={styles.pager}
      initialPage={index}
      scrollEnabled={!locked}
      onPageSelected={(event) => onSwipe(event.nativeEvent.position)}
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
