import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from '../base/Button';
import { role } from '../theme';

interface Props {
  /** The first button stands rightmost; an empty record keeps a button's place free. */
  list?: ButtonProps[];
  style?: StyleProp<ViewStyle>;
}

const isSpacer = ({ title, children }: ButtonProps): boolean => !title && !children;

/** The operations of a card. */
export function KtButtonGroup({ list = [], style }: Props): React.ReactNode {
  if (!list.length) return <View />;
  return (
    <View style={[styles.bar, style]}>
      {list.map((button, index) =>
        isSpacer(button) ? (
          <View key={index} style={styles.spacer} />
        ) : (
          <Button key={index} font={14} {...button} isSmall style={[styles.button, button.style]} />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingHorizontal: 6,
    backgroundColor: role.surface,
    borderTopWidth: 1,
    borderColor: role.line,
  },
  button: { marginHorizontal: 6 },
  spacer: { width: 72 },
});
