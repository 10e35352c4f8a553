import React from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { unit } from '@/core/unit';
import { role } from '../theme';

/** What a dialog was opened for: it covers the card, or lies over its name. */
export interface Subject {
  /** Empty if it is for no document. */
  document: string;
  goods?: string;
}

export const About = React.createContext<Subject>({ document: '' });

/** The line that says so. */
export function AboutLine({ subject, style }: { subject: Subject; style?: StyleProp<TextStyle> }): React.ReactNode {
  const text = unit.getFormatShowName([subject.document, subject.goods]);
  return (
    text !== '' && (
      <Text numberOfLines={4} style={[styles.line, style]}>
        {text}
      </Text>
    )
  );
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, lineHeight: 20, color: role.ink, backgroundColor: role.chosen },
});
