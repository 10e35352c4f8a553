import React from 'react';
import { type RefreshControlProps, ScrollView, StyleSheet, View } from 'react-native';
import { renewRights } from '@/api/ownRights';
import { Header } from '@/components/base/Header';
import { PullControl } from '@/components/base/PullControl';
import { SafeBottom } from '@/components/base/SafeBottom';
import { color, role } from '@/components/theme';
import { KtHomeHeader } from './KtHomeHeader';

interface Props extends React.PropsWithChildren {
  refreshControl?: React.ReactElement<RefreshControlProps>;
}

/** The user and their company, on a coloured background that also shows when the page is pulled down. */
export const HomeTop = (): React.ReactNode => (
  <>
    <View style={styles.top} />
    <KtHomeHeader />
  </>
);

/** The spinner of a home that was pulled down. Rights may have been granted or taken meanwhile, so they are asked for before all else. */
export const HomePull = ({ onRefresh, ...props }: Partial<React.ComponentProps<typeof PullControl>>): React.ReactNode => (
  <PullControl
    {...props}
    onRefresh={() => renewRights().then(onRefresh)}
    tintColor={color.white}
    colors={[color.white]}
    progressBackgroundColor={color.main}
  />
);

/** The frame of all homes: the user and their company at the top, the content below. */
export const HomeFrame = ({ refreshControl, children }: Props): React.ReactNode => (
  <View style={styles.page}>
    <Header headerStyle={styles.noBar} />
    <ScrollView keyboardShouldPersistTaps="handled" refreshControl={refreshControl}>
      <HomeTop />
      {children}
      <SafeBottom />
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  noBar: { height: 0 },
  top: { position: 'absolute', top: -400, left: 0, right: 0, height: 524, backgroundColor: role.action },
});
