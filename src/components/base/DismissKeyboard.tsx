import React from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';
import { leaveInput } from '@/platform/keyboard';
import { Touch } from './Touch';

/** Closes the keyboard when its empty area is pressed. */
export const DismissKeyboard = ({ style, children }: React.PropsWithChildren<{ style?: StyleProp<ViewStyle> }>): React.ReactNode => (
  <Touch accessible={false} onPress={leaveInput} style={style}>
    {children}
  </Touch>
);
