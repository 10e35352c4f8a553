import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextTips, type TextTipsProps } from '@/components/base/TextTips';
import { role } from '@/components/theme';

interface Props extends Pick<TextTipsProps, 'tipsColor' | 'pressType' | 'placement' | 'numberOfLines' | 'TipsComponent'> {
  text?: string;
  /** What the bubble lists. A single entry is the text itself and needs none. */
  list?: string[];
}

/** A line that stands for several, which a press shows. */
export function TextEllipsis({
  text,
  list = [],
  placement = 'top-end',
  numberOfLines = 1,
  TipsComponent,
  ...tips
}: Props): React.ReactNode {
  if (list.length === 1) {
    return (
      <Text numberOfLines={numberOfLines} style={styles.text}>
        {text}
      </Text>
    );
  }
  const lines = (): React.ReactNode => (
    <View>
      {list.map((line, index) => (
        <Text key={index} style={styles.line}>
          {line}
        </Text>
      ))}
    </View>
  );
  return (
    <TextTips value={text} TipsComponent={TipsComponent ?? (list.length ? lines : undefined)} {...{ placement, numberOfLines, ...tips }} />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  line: { fontSize: 14, lineHeight: 22, color: role.ink },
});
