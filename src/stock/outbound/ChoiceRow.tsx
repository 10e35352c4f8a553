import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import { role } from '@/components/theme';

interface Props {
  title: string;
  /** Says whether anything was entered in the other dialog. */
  state: string;
  /** Names what was entered, if that is short. */
  entered?: string;
  required?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A row of a dialog that leads to another dialog. */
export const ChoiceRow = ({ title, state, entered, required, disabled, onPress }: Props): React.ReactNode => (
  <ListItem
    accessibilityLabel={[title, state, entered].filter(Boolean).join(' ')}
    disabled={disabled}
    onPress={onPress}
    left={
      <>
        {required && <Text style={styles.required}>*</Text>}
        <Text style={styles.text}>{title}:</Text>
      </>
    }
    center={
      <>
        <Text style={[styles.state, disabled && styles.disabled]}>{state}</Text>
        {Boolean(entered) && <Text style={styles.entered}>{entered}</Text>}
      </>
    }
    right={<Icon name="back" style={styles.forward} />}
    style={[styles.row, disabled && styles.locked]}
  />
);

const styles = StyleSheet.create({
  // Title and state stand in the columns of the form above.
  row: { paddingHorizontal: 12, paddingVertical: 8, gap: 12 },
  locked: { backgroundColor: role.page },
  text: { minWidth: 84, fontSize: 14, color: role.quiet },
  required: { position: 'absolute', left: 4, fontSize: 14, color: role.danger },
  state: { fontSize: 16, color: role.action },
  entered: { fontSize: 14, color: role.ink },
  disabled: { color: role.quiet },
  forward: { fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});
