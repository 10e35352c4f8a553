import type React from 'react';
import { StyleSheet } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';

/** Keeps what stands at the bottom above the keyboard. */
export const KeyboardAvoid = ({ children }: React.PropsWithChildren): React.ReactNode => (
  <KeyboardAvoidingView behavior="padding" style={styles.fill}>
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
