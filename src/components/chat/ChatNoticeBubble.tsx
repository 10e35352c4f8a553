/*
 * Centres its content in a padded row. A string gets the small quiet text style; an element is
 * placed as it is and has to bring its own. Without content an empty row remains.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '../theme';

/** A notice between the messages of a conversation. */
export const ChatNoticeBubble = ({ content = '' }: { content?: string | React.ReactElement }): React.ReactNode => (
  <View style={styles.row}>{typeof content === 'string' ? <Text style={styles.text}>{content}</Text> : content}</View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingHorizontal: 40, paddingVertical: 8 },
  text: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: role.quiet },
});
