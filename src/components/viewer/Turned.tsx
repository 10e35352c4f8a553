import React from 'react';
import { type LayoutRectangle, StyleSheet, View, type ViewStyle } from 'react-native';

/** Fills its box. It can be turned sideways, for drawings on a phone that is held upright. The children keep their state. */
export function Turned({ isTurned, children }: React.PropsWithChildren<{ isTurned: boolean }>): React.ReactNode {
  const [box, measure] = React.useState<LayoutRectangle>();
  const { width = 0, height = 0 } = box ?? {};
  const across: ViewStyle = {
    position: 'absolute',
    width: height,
    height: width,
    left: (width - height) / 2,
    top: (height - width) / 2,
    transform: [{ rotate: '90deg' }],
  };
  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}>
      <View style={isTurned && box ? across : styles.box}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });
