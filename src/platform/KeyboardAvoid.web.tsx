import type React from 'react';
import { StyleSheet, View } from 'react-native';

/** The browser itself makes room for its keyboard. */
export const KeyboardAvoid = ({ children }: React.PropsWithChildren): React.ReactNode => <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
