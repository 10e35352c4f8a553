import React from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** Room for the phone's own buttons: below what can be pressed, and at the end of what scrolls to the screen's edge. */
export const SafeBottom = (): React.ReactNode => <View style={{ height: useSafeAreaInsets().bottom }} />;

/** Around what ends at a bar, which leaves that room itself. */
export function AboveBar({ children }: React.PropsWithChildren): React.ReactNode {
  const insets = useSafeAreaInsets();
  const above = React.useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return <SafeAreaInsetsContext.Provider value={above}>{children}</SafeAreaInsetsContext.Provider>;
}
