/*
 * Draws a pressable row with a fixed title, marked as required, and a state text with an arrow. It
 * keeps no state and checks nothing; the caller decides what the text says and what a press opens.
 */
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { color, surface } from '@/components/theme';

interface Props {
  /** Whether goods were entered. */
  state: string;
  onPress: () => void;
}

/** The row of a stock-in dialog that leads to its goods. */
export const GoodsRow = ({ state, onPress }: Props): React.ReactNode => (
  <ListItem
    accessibilityLabel={`货品信息 ${state}`}
    onPress={onPress}
    left={
      <Text style={styles.text}>
        <Text style={styles.required}>*</Text>货品信息:
      </Text>
    }
    right={
      <>
        <Text style={styles.state}>{state}</Text>
        <Icon name="back" style={styles.forward} />
      </>
    }
  />
);

/**
 * The asterisk is nested in the title's text, so it takes its size from `text` and sets only its
 * colour.
 */
const styles = StyleSheet.create({
  text: { fontSize: 15, color: color.gray1 },
  required: { color: surface.danger },
  state: { fontSize: 15, color: color.main },
  forward: { marginLeft: 8, fontSize: 16, color: color.gray, transform: [{ rotate: '180deg' }] },
});
