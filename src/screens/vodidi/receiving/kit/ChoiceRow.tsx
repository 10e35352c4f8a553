/*
 * Draws a pressable row with a title on the left and a state text with an arrow on the right. It
 * keeps no state of its own: the caller supplies the text and handles the press.
 */
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { role } from '@/components/theme';

interface Props {
  title: string;
  /** Whether anything was entered behind the row. */
  state: string;
  /**
   * Draws the asterisk and checks nothing.
   */
  required?: boolean;
  /**
   * Greys the state text; the title keeps its colour.
   */
  disabled?: boolean;
  onPress: () => void;
}

/** A row of a dialog that leads to another dialog. */
export const ChoiceRow = ({ title, state, required, disabled, onPress }: Props): React.ReactNode => (
  <ListItem
    accessibilityLabel={`${title} ${state}`}
    disabled={disabled}
    onPress={onPress}
    left={
      <>
        {required && <Text style={styles.required}>*</Text>}
        <Text style={styles.text}>{title}:</Text>
      </>
    }
    right={
      <>
        <Text style={[styles.state, disabled && styles.disabled]}>{state}</Text>
        <Icon name="back" style={styles.forward} />
      </>
    }
  />
);

/**
 * `required` is positioned absolutely so that the asterisk does not shift the title.
 */
const styles = StyleSheet.create({
  text: { fontSize: 16, color: role.ink },
  required: { position: 'absolute', left: 7, fontSize: 16, color: role.danger },
  state: { fontSize: 16, color: role.action },
  disabled: { color: role.edge },
  forward: { marginLeft: 8, fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});
