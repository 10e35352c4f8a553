import React from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';

interface Props {
  states: string[];
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** The states of a line: the first one, or `text` in its place. A press shows all. */
export const StateCell = ({ states, text = states[0], style }: Props): React.ReactNode =>
  states.length ? (
    <TextTips
      value={text}
      placement="top-end"
      style={style}
      textStyle={styles.link}
      TipsComponent={() => (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.tips}>
          {states.map((state, index) => (
            <Text key={index} style={styles.state}>
              {state}
            </Text>
          ))}
        </ScrollView>
      )}
    />
  ) : (
    <Text style={styles.state}>--</Text>
  );

const styles = StyleSheet.create({
  link: { color: role.action },
  tips: { maxHeight: 200 },
  state: { fontSize: 14, lineHeight: 24, color: role.ink },
});
