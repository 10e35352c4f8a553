import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagerProps } from './pagerProps';

/** In browsers, only the tabs change the page. */
export const Pager = ({ pages, index }: PagerProps): React.ReactNode => (
  <View style={styles.pager}>
    {pages.map((page, place) => (
      <View key={place} style={place === index ? styles.pager : styles.hidden} aria-hidden={place !== index}>
        {page}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ pager: { flex: 1 }, hidden: { display: 'none' } });
