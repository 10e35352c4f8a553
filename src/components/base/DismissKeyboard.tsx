import React from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { leaveInput } from '@/platform/keyboard';

/** Closes the keyboard when its empty area is pressed. */
export const DismissKeyboard = ({ style, children }: React.PropsWithChildren<{ style?: StyleProp<ViewStyle> }>): React.ReactNode => (
  <Pressable accessible={false} onPress={leaveInput} style={style}>
    {children}
  </Pressable>
);
