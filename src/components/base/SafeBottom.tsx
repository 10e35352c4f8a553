import React from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** Room for the phone's own buttons: below a bar of buttons, and at the end of a page that scrolls to the screen's edge. */
export const SafeBottom = (): React.ReactNode => <View style={{ height: useSafeAreaInsets().bottom }} />;

/** For content above a bar: the bar leaves room for the phone's buttons, so the content must not. */
export function AboveBar({ children }: React.PropsWithChildren): React.ReactNode {
  const insets = useSafeAreaInsets();
  const above = React.useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return <SafeAreaInsetsContext.Provider value={above}>{children}</SafeAreaInsetsContext.Provider>;
}
