import React from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { role } from '../theme';

/** Which document a dialog was opened for: it covers the card, or lies over its name. Empty if it is for none. */
export const About = React.createContext('');

/** The line that says so. */
export const AboutLine = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }): React.ReactNode =>
  text !== '' && (
    <Text numberOfLines={4} style={[styles.line, style]}>
      {text}
    </Text>
  );

const styles = StyleSheet.create({
  line: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, lineHeight: 20, color: role.ink, backgroundColor: role.chosen },
});
