/*
 * Lays out `emoticonList` as a scrolling grid of buttons and passes the name of the pressed one to
 * `onPress`. That name is also its text in a message. Where there is no picture, the name is
 * itself the character to draw.
 */
import React from 'react';
import { Image, ScrollView, StyleSheet, Text } from 'react-native';
import { Touch } from '../base/Touch';
import { role } from '../theme';
import { emoticonList } from './emoticonList';

/**
 * With "always", a tap reaches the emoticon even while the keyboard is open, instead of just
 * closing it.
 */
export const EmoticonPanel = ({ onPress }: { onPress: (name: string) => void }): React.ReactNode => (
  <ScrollView style={styles.panel} contentContainerStyle={styles.list} keyboardShouldPersistTaps="always">
    {emoticonList.map(({ name, pic }) => (
      <Touch key={name} accessibilityRole="button" accessibilityLabel={name} onPress={() => onPress(name)} style={styles.emoticon}>
        {pic ? <Image source={pic} style={styles.picture} /> : <Text style={styles.character}>{name}</Text>}
      </Touch>
    ))}
  </ScrollView>
);

/**
 * A width of 12.5% puts eight in a row.
 */
const styles = StyleSheet.create({
  panel: { height: 220, backgroundColor: role.page },
  list: { flexDirection: 'row', flexWrap: 'wrap', padding: 8 },
  emoticon: { width: '12.5%', height: 48, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 30, height: 30 },
  character: { fontSize: 26, lineHeight: 34 },
});
