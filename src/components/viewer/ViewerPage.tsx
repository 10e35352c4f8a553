import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '../base/Header';
import { SafeBottom } from '../base/SafeBottom';
import { role } from '../theme';

interface Props extends React.PropsWithChildren {
  title?: string;
  onClose?: () => void;
  right?: React.ReactNode;
  /** A black background, for films and pictures. */
  dark?: boolean;
  /** Buttons under the file. */
  bar?: React.ReactNode;
}

/** A full page for one file, with its name and a way back. */
export const ViewerPage = ({ title, onClose, right, dark, bar, children }: Props): React.ReactNode => (
  <View style={[styles.page, dark && styles.dark]}>
    <Header
      title={title}
      onBack={onClose}
      right={right}
      barStyle={dark ? 'light-content' : 'dark-content'}
      headerStyle={dark ? styles.dark : styles.header}
      titleStyle={dark ? undefined : styles.title}
    />
    {children}
    {bar ?? <SafeBottom />}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  dark: { backgroundColor: role.dark },
  header: { backgroundColor: role.surface },
  title: { color: role.ink },
});
